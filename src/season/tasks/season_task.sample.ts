import '../card_battle/SeasonDataCardBattleData';
import { EventMgr } from '../../core/EventMgr';
import { CMD, serverproto } from '../../net/schema';
import { SeasonPetTaskCFGUtils } from '../core/SeasonCFGUtils';
import { enterSampleSeason, pageSample } from '../core/sampleSeason';

const style = serverproto.TaskType.SeasonCardVersus;
/** State and progress of the daily tasks. */
const states = [
  [2, 100],
  [1, 30],
  [0, 1],
  [0, 2],
  [0, 2],
] as const;

export default pageSample(() => {
  const task = [10021, 10022].map(configId => ({
    configId,
    style,
    task: SeasonPetTaskCFGUtils.getCFGTaskList(configId),
  }));
  enterSampleSeason(1002, { cardVersus: { task } });
  const taskChangeList = states.map(([state, value], i) => ({
    taskId: task[0]!.task[i]!,
    taskType: style,
    state,
    progress: [{ key: 1, value }],
  }));
  EventMgr.Instance.NetEvent.Dispatch(CMD.SC_TASK_CHANGE_NTF, new serverproto.SCTaskChangeNtf({ taskChangeList }));
});
