import { prefab } from '../../engine';
import { EmptyState, List, Panel, Popup } from '../../ui/kit';
import { Deadline } from './parts';
import { UI_MineTask } from './UI_MineTask';

export default prefab(() => (
  <Popup name="UI_MineTask" use={UI_MineTask} title="txt_task" height="screen" gap={12}>
    <Deadline template="txt_mine_tips_28" />
    <Panel kind="inset" grow padding={10}>
      <List name="root_list" cell="mine_task_cell" gap={4} />
      <EmptyState name="root_empty" text="txt_mine_task_empty" margins={{ x: 0, y: 0 }} active={false} />
    </Panel>
  </Popup>
));
