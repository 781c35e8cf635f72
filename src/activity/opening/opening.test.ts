import { describe, expect, it } from 'vitest';
import { TaskData } from '../../adventure/TaskData';
import { openEntrance, takeReward, tapEntrance } from '../../game/testing/activities';
import { closed, opened, parts, pass, shows, startPlay, tap, text, texts, tips, until } from '../../game/testing/play';
import { MailData } from '../../guild_social/mail/MailData';
import { serverproto } from '../../net/schema';

const WINDOW = 'UI_ActivityOpening';
const RANK_MAIL = 15;

describe('the opening race', () => {
  const play = startPlay();

  it('ranks by cleared level, pays one task at a tap, and mails the rank reward at its end', async () => {
    await play.newPlayer({ unlocked: ['mail', 'activities'], commands: ['skiprl 90001'] });
    await openEntrance(1011, WINDOW);
    const levels = texts(WINDOW, 'root_list/txt_score').map(name => name.split('\n')[1]!.split('-').map(Number));
    const steps = levels.map(([chapter, order]) => chapter! * 10 + order!);
    expect([steps[0], steps]).toEqual([91, [...steps].sort((a, b) => b - a)]);
    expect(text(WINDOW, 'root_rank_self/txt_score')).toMatch(/9-1$/);

    await tap(WINDOW, 'toggle_reward');
    await shows(WINDOW, '奖励将在结束后以邮件发放');
    expect([parts(WINDOW, 'icon_medal').length, text(WINDOW, 'txt_rank')]).toEqual([3, '4~5']);

    await tap(WINDOW, 'tab_1');
    await tap(WINDOW, 'btn_reward');
    expect(await takeReward()).toHaveLength(2);
    expect(text(WINDOW, 'txt_title')).toBe('通关1-5');

    await pass(7 * 86_400);
    await closed(WINDOW);
    expect(MailData.Instance.items.filter(({ configId }) => configId === RANK_MAIL)).toMatchObject([
      { paramList: ['1'] },
    ]);
  });

  it('completes a task for a share by its share button', async () => {
    await play.newPlayer({ host: 'alipay', unlocked: ['activities'] });
    // No race task of the tables is a free one.
    const row = play.server.game.tables.row('TaskCfg', 50001)!;
    const { TaskCondition } = row;
    const task = TaskData.Instance.getTask(serverproto.TaskType.ServerOpening, 50001)!;
    Object.assign(row, { TaskCondition: '38:1:602' });
    Object.assign(task.config, { TaskCondition: row.TaskCondition, Ad: 602 });
    task.condition.key = serverproto.TaskEvent.Free_Task;
    try {
      await openEntrance(1011, WINDOW);
      await tap(WINDOW, 'tab_1');
      // The fourth share in a row always counts.
      for (let tries = 0; tries < 4 && !parts(WINDOW, 'btn_reward').length; tries++) {
        await tap(WINDOW, 'btn_task_share/btn_share');
        await pass(4);
      }
      expect([parts(WINDOW, 'btn_reward').length, parts(WINDOW, 'btn_task_share').length]).toEqual([1, 0]);
    } finally {
      Object.assign(row, { TaskCondition });
    }
  });

  it('opens nothing when the ranking is refused, and opens at the next tap, also when its reply is lost', async () => {
    await play.newPlayer({ unlocked: ['activities'] });
    play.controls.refuse('CS_PLAYER_RANK_REQ');
    await tapEntrance(1011);
    await until(() => tips().length, 'the refusal');
    play.controls.swallow('SC_PLAYER_RANK_ACK');
    await tapEntrance(1011);
    await play.reconnected();
    await opened(WINDOW);
    expect(text(WINDOW, 'root_rank_self/txt_score')).toBe('未上榜');
  });
});
