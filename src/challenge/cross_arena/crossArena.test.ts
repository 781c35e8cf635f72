import { expect, it } from 'vitest';
import { recordDuel } from '../../../server/features/crossArena/duels';
import { eventOf } from '../../../server/features/crossArena/rounds';
import { withWorld } from '../../../server/testing/work';
import { host, ScrollView } from '../../engine';
import {
  answered,
  closed,
  crystals,
  dismiss,
  opened,
  openPages,
  page,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  until,
} from '../../game/testing/play';
import { MailData } from '../../guild_social/mail/MailData';
import { UserData } from '../../login/UserData';
import { CMD } from '../../net/schema';
import { ownAttributes } from '../testing/fights';

const play = startPlay();
const BATTLE = 'UI_ActivityPvpArenaBattle';

async function openEvent(...commands: string[]): Promise<void> {
  await play.newPlayer({ level: 95, unlocked: ['challenges', 'arena', 'crossArena'], items: { spar: 1000 }, commands });
  await tap('UI_Main', 'challengeBtn');
  await tap('UI_LeaderList', 'btn_pvp_arena');
}

async function enterBattle(): Promise<void> {
  await tap('UI_ActivityPvpArena', 'btn_enter');
  await shows(BATTLE, '5/5');
}

async function challenge(): Promise<void> {
  ownAttributes('overwhelming');
  await tap(BATTLE, 'activity_pvpArena_battle_player_01/btn_challenge');
  await opened('Scene_Fight');
}

it('leads from the preview through a won fight to the end of the phase and its mail', async () => {
  await openEvent('crossarena 1');
  await opened('UI_ActivityPvpArenaPreview');
  await play.command('crossarena 2');
  await shows('UI_ActivityPvpArena', '活动倒计时：6天');
  await enterBattle();
  expect(texts(BATTLE, 'txt_win_score')).toEqual(['胜利积分：18', '胜利积分：12', '胜利积分：8']);

  await challenge();
  await opened('UI_WinPvpArena', 90);
  expect(text('UI_WinPvpArena', 'txt_add_score')).toBe('18');
  await dismiss('UI_WinPvpArena');
  expect([text(BATTLE, 'txt_self_score'), text(BATTLE, 'txt_battle_cost')]).toEqual(['1018', '4/5']);

  await tap(BATTLE, 'btn_battle_log');
  await shows('UI_ActivityPvpArenaBattleLog', '获得了胜利');
  await tap('UI_ActivityPvpArenaBattleLog', 'btn_close');
  await pass(7200);
  await shows(BATTLE, '5/5');

  await tap(BATTLE, 'btn_rewards');
  await until(() => texts('UI_ActivityPvpArenaRewards', 'activity_pvpArena_reward_cell').length, 'the rank rewards');
  await tap('UI_ActivityPvpArenaRewards', 'btn_close');

  await tap(BATTLE, 'btn_rank');
  await pass(1);
  await tap('UI_ActivityPvpArenaRank', 'item_role_head');
  await tap('UI_RoleInfo', 'btn_close');
  await play.command('crossarena 3');
  await shows('UI_ActivityPvpArenaPreview', '繁星渡口');
  expect(openPages().filter(name => name.includes('PvpArena'))).toEqual(['UI_ActivityPvpArenaPreview']);
  expect(MailData.Instance.items.filter(({ configId }) => configId === 23)).toHaveLength(1);
});

it('opens the event also for a player who has tapped before its state has come', async () => {
  await openEvent();
  play.controls.swallow('SC_CROSS_ARENA_INFO_RES');
  await play.start({ storage: host().storage });
  await play.enter();
  await tap('UI_Main', 'challengeBtn');
  await tap('UI_LeaderList', 'btn_pvp_arena');
  await opened('UI_ActivityPvpArenaPreview');
  await shows(BATTLE, '5/5');
});

it('keeps score, log and ranking up to date in open windows when another player attacks', async () => {
  await openEvent();
  await enterBattle();
  const rival = await play.otherPlayer('rival', { level: 95, unlocked: ['challenges', 'arena', 'crossArena'] });
  const attacked = (won: boolean) =>
    withWorld(play.server, world => recordDuel(world, eventOf(world).round, rival.roleId, play.roleId, 0, won));
  attacked(true);
  await until(() => Number(text(BATTLE, 'txt_self_score')) < 1000, 'the lower score');

  // The first page is full, and the next fight needs a second one.
  for (let fights = 1; fights < 20; fights++) attacked(true);
  await play.grant({ renameTicket: 1 });
  await answered(UserData.Instance.sendRenameReq('新名字'));
  await tap(BATTLE, 'btn_battle_log');
  const fights = () => texts('UI_ActivityPvpArenaBattleLog', 'rtxt_desc').length;
  await until(() => fights() === 20, 'the first page');
  expect(texts('UI_ActivityPvpArenaBattleLog')).not.toContain('胜');
  const asked = play.sent(CMD.CS_CROSS_ARENA_FIGHT_HISTORY_REQ);
  await pass(2);
  attacked(false);
  await until(() => play.sent(CMD.CS_CROSS_ARENA_FIGHT_HISTORY_REQ) > asked, 'the news');
  await pass(1);
  part('UI_ActivityPvpArenaBattleLog', 'root_list')!.get(ScrollView)!.scrollToBottom(0.5);
  await until(() => fights() === 21, 'the second page');
  const [newest, second] = texts('UI_ActivityPvpArenaBattleLog', 'rtxt_desc');
  expect(newest).not.toBe(second);
  await tap('UI_ActivityPvpArenaBattleLog', 'btn_close');

  await tap(BATTLE, 'btn_rank');
  const place = () => text('UI_ActivityPvpArenaRank', 'root_rank_self/txt_score');
  await until(() => place() === text(BATTLE, 'txt_self_score'), 'the same score');
  const before = place();
  attacked(true);
  await until(() => place() !== before && place() === text(BATTLE, 'txt_self_score'), 'the new score');
});

it('sells attacks and packs, and lists what is sold out last', async () => {
  await openEvent();
  await enterBattle();
  const before = crystals();
  await tap(BATTLE, 'btn_refresh_players');
  await tap(BATTLE, 'btn_battle_cost_buy');
  await tap('UI_ActivityPvpArenaGift', 'btn_cost_item');
  await dismiss('UI_GetItem');
  await shows('UI_ActivityPvpArenaGift', '每日限购：9');
  expect([before - crystals(), text(BATTLE, 'txt_battle_cost')]).toEqual([60, '6/5']);

  await tap('UI_ActivityPvpArenaGift', 'btn_purchase');
  await dismiss('UI_GetItem');
  await until(() => texts('UI_ActivityPvpArenaGift', 'txt_title')[1] === '扬名礼包', 'the bought pack to move');
  await tap('UI_ActivityPvpArenaGift', 'btn_close');

  await play.grant({ spar: 9 - crystals() });
  await tap(BATTLE, 'btn_refresh_players');
  await dismiss('UI_PropsGetWays');
  expect(play.sent(CMD.CS_CROSS_ARENA_MATCH_REQ), 'the one refresh that was paid').toBe(1);
});

it('shows no win that was refused, but one whose reply was lost, and goes on afterwards', async () => {
  await openEvent();
  await enterBattle();
  play.controls.refuse('CS_CROSS_ARENA_FIGHT_REQ');
  await challenge();
  await closed('Scene_Fight', 90);
  expect([page('UI_WinPvpArena'), text(BATTLE, 'txt_battle_cost')]).toEqual([undefined, '5/5']);

  play.controls.swallow('SC_CROSS_ARENA_FIGHT_RES');
  await challenge();
  await opened('UI_WinPvpArena', 90);
  await dismiss('UI_WinPvpArena');
  await shows(BATTLE, '4/5');
  await challenge();
  await opened('UI_WinPvpArena', 90);
  expect(play.sent(CMD.CS_CROSS_ARENA_FIGHT_REQ)).toBe(3);
});

it('shows bought attacks although the request for them failed at first', async () => {
  await openEvent();
  await enterBattle();
  await tap(BATTLE, 'btn_battle_cost_buy');
  play.controls.refuse('CS_CROSS_ARENA_FIGHT_INFO_REQ');
  await tap('UI_ActivityPvpArenaGift', 'btn_cost_item');
  await opened('UI_GetItem');
  expect(text(BATTLE, 'txt_battle_cost')).toBe('5/5');
  await shows(BATTLE, '6/5');
});
