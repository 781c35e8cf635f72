import { expect, it } from 'vitest';
import { MainTaskCfg } from '../../../content/adventure/tasks';
import { FunUnlockCfg } from '../../../content/adventure/unlocks';
import { happen } from '../../../server/game/events';
import { withRole } from '../../../server/testing/work';
import { G_WorldBossData } from '../../challenge/world_boss/WorldBossData';
import { EUnlockId } from '../../core/Enums';
import {
  dismiss,
  opened,
  openPages,
  page,
  part,
  pass,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { G_GuildData } from '../../guild_social/guild/GuildData';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { GuideData } from '../guide/GuideData';
import { TaskData } from '../TaskData';

const play = startPlay();

it('the tracker catches up with a task whose notices were lost with the connection', async () => {
  await play.newPlayer({ level: 9, commands: ['setmtask 40'] });
  const shown = () => text('UI_Main', 'item_task/title');
  const before = shown();
  for (const lost of ['SC_TASK_CHANGE_NTF', 'SC_MAIN_TASK_CHANGE_NTF'] as const) play.controls.swallow(lost);
  await play.command('setmtask 50');
  await pass(1);
  expect(shown()).toBe(before);
  play.controls.cut();
  await play.reconnected();
  await pass(1);
  expect(shown()).not.toBe(before);
  expect(shown()).toBe(TaskData.Instance.getNowMainTask()!.title);
});

it('a function that opens by the day while the connection is lost is presented once', async () => {
  await play.newPlayer({ level: 60 });
  play.line.roam('event', 5);
  play.controls.cut();
  await pass(1);
  play.controls.moveClock(3 * 24 * 3600);
  await play.reconnected();
  await pass(1);
  expect(G_FunUnlockMgr.funUnlockIdList.filter(id => id === EUnlockId.mine)).toHaveLength(1);
});

it('after the last main task the tracker says so, and no finger points at it', async () => {
  await play.newPlayer({ unlocked: 'all', commands: [`setmtask ${MainTaskCfg.at(-1)!.Id}`] });
  const { taskEvent, showTaskTarget } = TaskData.Instance.getNowMainTask()!;
  withRole(play.server, play.roleId, turn => happen(turn, taskEvent!, showTaskTarget));
  await pass(1);
  expect(part('UI_Main', 'item_task/gleam'), 'the light over a task whose reward waits').toBeDefined();
  await tap('UI_Main', 'btn_task');
  await dismiss('UI_GetItem');
  expect(part('UI_Main', 'item_task/gleam')).toBeUndefined();
  const seen = async () => {
    await pass(5);
    return [texts('UI_Main', 'item_task'), GuideData.Instance.nowGroup];
  };
  const done = [['主线任务已全部完成，冒险仍在继续！'], 0];
  expect(await seen()).toEqual(done);
  await play.signIn();
  expect(await seen()).toEqual(done);
});

it('a main task that is tapped twice over a slow line pays before the function that it opens is presented', async () => {
  await play.newPlayer({ commands: ['setmtask 30'] });
  const { taskEvent, showTaskTarget } = TaskData.Instance.getNowMainTask()!;
  withRole(play.server, play.roleId, turn => happen(turn, taskEvent!, showTaskTarget));
  await pass(1);
  play.line.silence(1);
  for (const _tap of [1, 2]) await tap('UI_Main', 'btn_task');
  await tipped('正在领取奖励中');
  await until(() => page('UI_GetItem') ?? page('UI_FunUnlock'), 'a popup');
  expect(openPages()).not.toContain('UI_FunUnlock');
  await dismiss('UI_GetItem');
  await opened('UI_FunUnlock');
});

it.each([
  ['a change of server', () => tap('UI_Main', 'item_role_head').then(() => tap('UI_Settings', 'nav_7'))],
  ['a kick-out', () => Promise.resolve(play.controls.kick()).then(() => tap('UI_NetTipDialog', 'btn_confirm'))],
])('after %s nothing of the role is left for a role of another server', async (_, leave) => {
  await play.newPlayer({ level: 60, unlocked: 'all', commands: ['joinguild 1'] });
  const held = () => [G_GuildData.__selfGuildId__, G_WorldBossData.rdpCheckChallenge()].filter(Boolean).length;
  await until(() => held() === 2);
  await leave();
  await play.reachServers();
  expect([held(), G_GuildData.__selfGuildId__]).toEqual([0, undefined]);
  await play.enter();
  await until(() => held() === 2);
});

it('a closed challenge tells what opens it', async () => {
  await play.newPlayer({ unlocked: ['challenges'] });
  await tap('UI_Main', 'challengeBtn');
  await opened('UI_LeaderList');
  const entries = { btn_worldBoss: EUnlockId.worldBoss, btn_mine: EUnlockId.mine, btn_pvp_arena: EUnlockId.crossArena };
  for (const [entry, id] of Object.entries(entries)) {
    await tap('UI_LeaderList', entry);
    await tipped(G_FunUnlockMgr.getUnlockTip(id), 2);
  }
});

it('the icon of each new function has a button to fly to', async () => {
  await play.newPlayer({ level: 100, unlocked: 'all' });
  expect(FunUnlockCfg.filter(({ Path }) => Path && !part('UI_Main', Path))).toEqual([]);
});
