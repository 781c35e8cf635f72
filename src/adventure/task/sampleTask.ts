import type { TASK_STATE } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { Node } from '../../engine';
import { serverproto } from '../../net/schema';
import { TaskCell } from './TaskCell';

/** For pictures: fills a cell with a daily task. */
export function showSampleTask(cell: Node, Id: number, state: TASK_STATE, value: number): void {
  const type = serverproto.TaskType.Daily;
  const taskData = TableHelper.createTableRow('TaskCfg', Id)!;
  taskData.bind({ taskId: Id, taskType: type, taskEvent: taskData.condition.key, state, progress: [{ value }] });
  cell.get(TaskCell)!.UpdateContent({ Id, type, taskData });
}
