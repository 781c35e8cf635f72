import { describe, expect, it, vi } from 'vitest';
import { startTasks } from '../../../server/features/tasks';
import { withRole } from '../../../server/testing/work';
import { prefabs } from '../../engine';
import { dismiss, page, pass, screen, startPlay, touch, until } from '../../game/testing/play';
import { serverproto } from '../../net/schema';
import { GuideData } from '../guide/GuideData';
import { TaskData } from '../TaskData';
import { TaskCell } from './TaskCell';

const { Daily } = serverproto.TaskType;
const [fightTask, freeTask] = [20001, 20004];

describe('a task cell', () => {
  const play = startPlay();

  it('leads to an open task, does a free one by a video that costs the connection, and claims it', async () => {
    await play.newPlayer({ host: 'wechat' });
    withRole(play.server, play.roleId, turn => startTasks(turn, Daily, [fightTask, freeTask]));
    await pass(0.3);
    const node = page('UI_Main')!.addChild((await prefabs.load('task_cell')).create());
    const cell = node.get(TaskCell)!;
    const heard = vi.spyOn(cell, 'CallBack');
    const show = (Id: number) => {
      cell.UpdateContent(TaskData.Instance.getTaskList([{ Id }], Daily)[0]!);
      return screen.texts(node).at(-1);
    };

    expect(show(fightTask)).toBe('前往');
    await touch(node.find('btn_goto')!);
    expect(GuideData.Instance.nowGroup).toBe(1);

    expect(show(freeTask)).toBe('免费');
    // Each button takes the place of the one before, and a second tap there must not mean it.
    await pass(1);
    let end = () => {};
    play.platform!.simulator.busy = new Promise<void>(resolve => (end = resolve));
    await touch(node.find('button_shareTask')!);
    // The platform ends the connection of a game that lies under a video.
    play.controls.cut();
    end();
    await until(() => show(freeTask) === '领取', 'the task to be done');
    await pass(1);
    await touch(node.find('btn_reward')!);
    await dismiss('UI_GetItem');
    expect([show(freeTask), heard.mock.calls]).toEqual(['已领取', [['goto'], ['rewards']]]);
  });
});
