import { expect, it } from 'vitest';
import { BattleMode } from '../../battle/BattleMode';
import { host, ScrollView } from '../../engine';
import {
  answered,
  closed,
  crystals,
  dismiss,
  opened,
  page,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { G_WorldBossData } from './WorldBossData';
import { shareText, stageAt } from './worldBossRules';

const play = startPlay();
const player = { level: 60, unlocked: 'all' as const, items: { spar: 500 } };

async function openBoss(): Promise<void> {
  await tap('UI_Main', 'challengeBtn');
  await tap('UI_LeaderList', 'btn_worldBoss');
  await opened('UI_WorldBoss');
  await pass(1);
}

it('fights stage after stage, ranks the damage and mails its reward', async () => {
  await play.newPlayer(player);
  await openBoss();
  await tap('UI_WorldBoss', 'btn_challenge');
  await until(() => Number(text('UI_Battle', 'txt_stage')) > 1, 'the third stage', 200);
  await opened('UI_WinWorldBoss', 300);
  await shows('UI_WinWorldBoss', '未加入公会');
  const damages = [Number(text('UI_WinWorldBoss', 'txt_damage'))];
  await pass(1);
  await dismiss('UI_WinWorldBoss');
  await shows('UI_WorldBoss', '今日挑战次数:2/3');
  await pass(1);
  await tap('UI_WorldBoss', 'btn_challenge');
  await opened('UI_WinWorldBoss', 300);
  damages.push(Number(text('UI_WinWorldBoss', 'txt_damage')));
  await pass(1);
  await dismiss('UI_WinWorldBoss');
  await shows('UI_WorldBoss', '今日挑战次数:1/3');

  // Residents have fought for some hours: the ranking has several pages.
  await pass(12 * 3600);
  const total = String(damages[0]! + damages[1]!);
  await tap('UI_WorldBoss', 'btn_rank');
  await until(() => text('UI_WorldBossRank', 'root_rank_self/txt_score') === total, 'the total damage');
  expect(G_WorldBossData.getDamamgeRankList()).toHaveLength(30);
  part('UI_WorldBossRank', 'root_list')!.first(ScrollView)!.scrollToBottom(0.3);
  await pass(2);
  const ranks = G_WorldBossData.getDamamgeRankList().map(({ rankBase }) => rankBase!.rank);
  expect(ranks.length).toBeGreaterThan(30);
  expect(ranks).toEqual(ranks.map((_, i) => i + 1));
  await answered(G_WorldBossData.requestGuildRank());
  expect(G_WorldBossData.getGuildRankList()[0]?.rankBase?.rank).toBe(1);

  await pass(5 * 3600 + 60);
  await shows('UI_WorldBossRank', '未上榜');
  expect(G_WorldBossData.getDamamgeRankList().length).toBeLessThan(30);
  await tap('UI_WorldBossRank', 'btn_close');
  await shows('UI_WorldBoss', '今日挑战次数:3/3');
  expect([part('UI_WorldBoss', 'root_guild'), part('UI_WorldBoss', 'btn_encourage')]).toEqual([
    expect.anything(),
    undefined,
  ]);
  await tap('UI_WorldBoss', 'btn_close');
  await tap('UI_Main', 'mailBtn');
  await shows('UI_Mail', '龙巢争霸个人伤害排名');
});

it('lets a defender encourage once, and leaves nobody stuck after a lost or refused reply', async () => {
  await play.newPlayer({ ...player, commands: ['joinguild 1', 'bossguild', 'bossanger 57'] });
  await openBoss();
  const before = crystals();
  const shield = G_WorldBossData.getBossHpProgress().curShield;
  await tap('UI_WorldBoss', 'btn_encourage');
  await shows('UI_ConfirmDialog', '添加5%怒火护盾');
  await tap('UI_ConfirmDialog', 'btn_confirm');
  await shows('UI_WorldBoss', '57%(+5)%');
  const { curShield, total } = G_WorldBossData.getBossHpProgress();
  expect([curShield - shield, before - crystals()]).toEqual([total / 20, 100]);
  await tap('UI_WorldBoss', 'btn_encourage');
  await tipped('今日鼓舞次数已用完');

  play.controls.swallow('SC_W_BOSS_START_BATTLE_ACK');
  play.controls.refuse('CS_W_BOSS_BATTLE_RESULT_REQ');
  await tap('UI_WorldBoss', 'btn_challenge');
  await play.reconnected();
  await opened('UI_Battle');
  await closed('UI_Battle', 300);
  expect([page('UI_WinWorldBoss'), BattleMode.manager]).toEqual([undefined, undefined]);
  await openBoss();
  await shows('UI_WorldBoss', '今日挑战次数:3/3');
});

it('names the guild that defends tomorrow, also when the boss falls before the player’s eyes', async () => {
  await play.newPlayer({ ...player, commands: ['joinguild 1', 'bossguild'] });
  await pass(4 * 3600);
  await openBoss();
  // Other guilds take the lead.
  for (const seconds of [9 * 3600, 12]) await pass(seconds);
  await play.command('bossanger 0');
  await shows('UI_WorldBoss', '明日防守公会');
  const forecast = text('UI_WorldBoss', 'txt_guild_next');
  await pass(4 * 3600);
  expect(forecast).toBe(`明日防守公会: ${text('UI_WorldBoss', 'txt_guild_name')}`);
});

it('counts a fight that the player leaves by starting the game anew, also when the boss has changed meanwhile', async () => {
  await play.newPlayer(player);
  await openBoss();
  const leave = async () => {
    await tap('UI_WorldBoss', 'btn_challenge');
    await opened('UI_Battle', 30);
    const { storage } = host();
    await play.start({ storage });
  };
  const returnToBoss = async () => {
    await play.enter();
    await openBoss();
  };
  const before = crystals();
  await leave();
  await returnToBoss();
  await shows('UI_WorldBoss', '今日挑战次数:2/3');
  const gained = crystals() - before;
  expect(gained).toBeGreaterThan(0);

  // It pays, but is none of the new day's.
  await leave();
  play.controls.moveClock(24 * 3600);
  await returnToBoss();
  await shows('UI_WorldBoss', '今日挑战次数:3/3');
  expect(crystals() - before).toBeGreaterThan(gained);
});

it('counts each fight once and shows its result, though the network changes as it is reported', async () => {
  await play.newPlayer(player);
  await openBoss();
  const { line, server } = play;
  const faults = server.game.faults!;
  const { beforeRequest } = faults;
  let changes = 0;
  const change = (id: CMD) => {
    if (id !== CMD.CS_W_BOSS_BATTLE_RESULT_REQ || !changes) return;
    changes--;
    line.roam();
  };
  const fight = async () => {
    await tap('UI_WorldBoss', 'btn_challenge');
    await opened('UI_WinWorldBoss', 400);
    expect(changes).toBe(0);
    const damage = Number(text('UI_WinWorldBoss', 'txt_damage'));
    await pass(1);
    await dismiss('UI_WinWorldBoss');
    return damage;
  };

  // The report is lost, and then its repetition.
  changes = 2;
  line.onSend = change;
  const first = await fight();
  await shows('UI_WorldBoss', '今日挑战次数:2/3');
  line.onSend = () => {};

  // The reply is lost.
  changes = 1;
  faults.beforeRequest = (role, id, message) => {
    beforeRequest?.(role, id, message);
    change(id);
  };
  const second = await fight();
  await shows('UI_WorldBoss', '今日挑战次数:1/3');
  faults.beforeRequest = beforeRequest;

  expect(Math.min(first, second)).toBeGreaterThan(0);
  await tap('UI_WorldBoss', 'btn_rank');
  await until(() => text('UI_WorldBossRank', 'root_rank_self/txt_score') === String(first + second), 'the sum of both');
});

it.each([
  [1000, { index: 0, done: 1000 }],
  [1001, { index: 1, done: 1 }],
  [9000, { index: 1, done: 2000 }],
])('puts %i damage into its stage', (damage, place) => {
  expect(stageAt([{ Damage: 1000 }, { Damage: 2000 }], damage)).toEqual(place);
});

it('rounds shares downwards', () => {
  expect([1234, 5000, 0, -1234].map(change => shareText(change, 100_000))).toEqual(['+1.23%', '+5%', '0%', '-1.24%']);
  expect(shareText(5, 0)).toBe('0%');
});
