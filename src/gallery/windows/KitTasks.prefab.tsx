import { prefab } from '../../engine';
import { List, Panel } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { showTaskRow, TaskRow, type TaskView } from '../../ui/widgets/TaskRow';
import { UIbase } from '../../ui/window/UIbase';

const tasks: TaskView[] = [
  { title: '通关冒险关卡3次', progress: 3, target: 3, rewards: '2:50;4:200', state: 'claimable' },
  { title: '累计消耗金币', progress: 128_000, target: 500_000, rewards: '1:9;2:8;4:7;9:6;2:5;4:4;9:3', state: 'open' },
  { title: '在竞技场挑战5次', progress: 0, target: 5, rewards: '9:10', state: 'open' },
  { title: '每日登录', progress: 1, target: 1, rewards: '2:20;1:5000;9:2', state: 'claimed' },
];

class KitTaskCell extends InfiniteCell {
  override UpdateContent(task: TaskView): void {
    showTaskRow(this, task);
  }
}

class KitTasks extends UIbase {
  override async Show(): Promise<void> {
    this.part('root_list', InfiniteList).setRows(tasks);
  }
}

export default prefab(() => (
  <Panel name="KitTasks" kind="well" padding={10} use={KitTasks}>
    <List name="root_list">
      <TaskRow use={KitTaskCell} />
    </List>
  </Panel>
));
