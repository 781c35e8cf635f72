import { expect, it } from 'vitest';
import { guilds } from '../../../server/features/guild';
import { rooms } from '../../../server/features/guildWar/rooms';
import { amounts } from '../../../server/features/items';
import { withWorld } from '../../../server/testing/work';
import { BattleMode } from '../../battle/BattleMode';
import { battleSources } from '../../battle/battleSources';
import { ownAttributes } from '../../challenge/testing/fights';
import {
  EHerosCanyonBattleArea as Area,
  BASE_ATTR,
  EGlobalId,
  EGuildSettingJoinVerify,
  EHerosCanyonMatchGuildType as Side,
} from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { host } from '../../engine';
import { tapEntrance } from '../../game/testing/activities';
import {
  answered,
  closed,
  dismiss,
  golden,
  opened,
  openPages,
  part,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { G_GuildData } from '../guild/GuildData';
import { MailData } from '../mail/MailData';
import { G_HerosCanyonData as war } from './HerosCanyonData';

const play = startPlay();
const { ErrorCode } = serverproto;
const [MAIN, MAP, LIST] = ['UI_HerosCanyon', 'UI_HerosCanyonBattle', 'UI_HerosCanyonBattleChoose'] as const;
const ENTRANCE = 1017;

/** A member of a guild whose leader, a resident, has signed it up. */
async function enterMap(): Promise<void> {
  await play.newPlayer({ level: 70, unlocked: ['guild', 'challenges', 'guildWar'], commands: ['joinguild 2'] });
  await pass(120);
  await play.command('guildwar 4');
  await tapEntrance(ENTRANCE);
  await tap(MAIN, 'btn_battle_enter');
  await shows(MAP, '/3');
}

const enemy = (area: Area) => war.getBattleMembersByArea(Side.TARGET, area);

function report(uid: string, slotId: number, hp: number, roomId = 1): Promise<number> {
  let code: number | undefined;
  request('CROSS_GUILD_BATTLE_FIGHT', { roomId, slotId, defender: { uid, hp } }).then(
    () => (code = 0),
    refusal => (code = refusal.code),
  );
  return until(() => code !== undefined, 'the reply').then(() => code!);
}

it('lets a leader sign up from ten members on, and walks the days up to the mail and the next war', async () => {
  await play.newPlayer({ level: 70, unlocked: 'all', items: { spar: 500 }, commands: ['guildwar 1'] });
  void G_GuildData.requestGuildCreate('峡谷之友', 1, '来', EGuildSettingJoinVerify.NONE, 1);
  const members = () => G_GuildData.getGuildMemberCount(G_GuildData.__selfGuildId__ ?? '').num;
  await tapEntrance(ENTRANCE);
  await until(members, 'the guild');
  await tap(MAIN, 'btn_rewards');
  await shows('UI_HerosCanyonRewards', '对决结算奖励将通过邮件发送');
  await tap('UI_HerosCanyonRewards', 'btn_close');
  await tap(MAIN, 'btn_signup');
  await tipped('公会成员达到10人才能报名');
  expect(golden(MAIN)).toEqual([]);
  void war.requestActivitySignUp(G_GuildData.__selfGuildId__!);
  await tipped('参数错误');
  while (members() < 10) await pass(20);
  expect(golden(MAIN)).toEqual(['btn_signup']);
  await tap(MAIN, 'btn_signup');
  await shows(MAIN, '已报名');

  await pass(war.getStateLeftTime() + 10);
  await shows(MAIN, '匹配中');
  await pass(2 * 3600);
  await shows(MAIN, '峡谷之友');
  await pass(24 * 3600);
  expect(war.getCurrentDay()).toBe(3);
  expect(war.getBattleGuildData(Side.TARGET)!.totalFlagNumber).toBeGreaterThan(0);
  await tap(MAIN, 'btn_rank');
  await pass(war.getStateLeftTime() + 10);
  await closed(MAIN);
  expect(openPages().filter(name => name.includes('Canyon'))).toEqual([]);
  expect(MailData.Instance.items.filter(({ configId }) => configId === 21 || configId === 22)).toHaveLength(1);

  await pass(4.2 * 24 * 3600);
  await tapEntrance(ENTRANCE);
  expect(texts(MAIN, 'root_buttons')).toEqual([]);
  await tap(MAIN, 'btn_signup');
  await shows(MAIN, '已报名');
}, 120_000);

it('shows the sign-up to a member who has the window open', async () => {
  await play.newPlayer({ level: 70, unlocked: 'all', commands: ['guildwar 1'] });
  const leader = await play.otherPlayer('leader', { level: 70, unlocked: 'all', items: { spar: 500 } });
  const { NONE } = EGuildSettingJoinVerify;
  leader.send(CMD.CS_CREATE_GUILD_REQ, {
    guildName: '峡谷之友',
    banner: 1,
    slogan: '来',
    joinType: NONE,
    joinLevel: 1,
  });
  await pass(600);
  const guildId = withWorld(play.server, world => guilds.of(world, leader.roleId)!.id);
  await answered(G_GuildData.requestGuildJoinApply(guildId));
  await tapEntrance(ENTRANCE);
  await shows(MAIN, '报名');
  await pass(1);
  leader.send(CMD.CS_CROSS_GUILD_BATTLE_SIGNUP_REQ, { guildId });
  await shows(MAIN, '已报名');

  await play.signIn();
  await tapEntrance(ENTRANCE);
  expect(texts(MAIN, 'root_buttons')).toEqual([]);
  await shows(MAIN, '已报名');
});

it('carries wounds into the next fight, pays flags, and gives the bonus of a cleared mine', async () => {
  await enterMap();
  withWorld(play.server, world => {
    const mine = rooms.read(world, 1)!.sides[1]!.fighters.filter(({ area }) => area === Area.IRON_MINE);
    for (const [i, fighter] of mine.entries()) fighter.lives = Number(i === 2);
  });
  const { uid, maxhp } = enemy(Area.IRON_MINE)[2]!.slotData;
  const wounded = Math.ceil(0.4 * maxhp);
  expect(await report(uid, Area.IRON_MINE, wounded)).toBe(0);
  expect(part(MAP, 'item_buff')).toBeUndefined();
  await tap(MAP, 'root_target/heros_canyon_guild_area_02/btn_challenge');
  await shows(LIST, '40%');

  ownAttributes('overwhelming');
  await tap(LIST, 'btn_challenge');
  await opened('Scene_Fight');
  expect(battleSources.canyon.rival()!.hp).toBe(wounded);
  await opened('UI_WinHerosCanyon', 90);
  expect(text('UI_WinHerosCanyon', 'txt_flag')).toBe('7');
  await dismiss('UI_WinHerosCanyon');
  expect(text(LIST, 'txt_challenge_num')).toBe('1');
  expect(golden(LIST)).toEqual([]);
  await tap(LIST, 'btn_challenge');
  await tipped('该玩家已被击败');
  await tap(LIST, 'btn_close');
  // Not that of the mine.
  expect(golden(MAP)).toHaveLength(3);
  await tap(MAP, 'item_buff/btn_click');
  await shows(MAP, '攻强 +20%');

  await tap(MAP, 'root_target/heros_canyon_guild_area_01/btn_challenge');
  ownAttributes('hopeless');
  await tap(LIST, 'btn_challenge');
  await opened('Scene_Fight');
  expect(BattleMode.manager!.getBuff()).toEqual({ [BASE_ATTR.multAtk]: 200 });
  await shows('UI_LostHerosCanyon', '对方剩余生命', 90);
  await dismiss('UI_LostHerosCanyon');
  await tap(LIST, 'btn_close');
  await tap(MAP, 'btn_close');
  await tap(MAIN, 'btn_battle_log');
  await shows('UI_HerosCanyonBattleLog', '获得了胜利');
  await tap('UI_HerosCanyonBattleLog', 'btn_close');
  await tap(MAIN, 'btn_rank');
  await pass(1);
  expect(text('UI_HerosCanyonRank', 'heros_canyon_rank_self_item/txt_num')).toBe('3');
  await tap('UI_HerosCanyonRank', 'tab_1/btn_off');
  // On a slow line the head that was tapped last counts.
  play.line.silence(2);
  await tap('UI_HerosCanyonRank', 'item_role_head[0]');
  await tap('UI_HerosCanyonRank', 'item_role_head[1]');
  await shows('UI_RoleInfo', texts('UI_HerosCanyonRank', 'txt_name')[1]!);
}, 60_000);

it('refuses reports of fights that cannot have been', async () => {
  await enterMap();
  const { uid } = enemy(Area.OUTPOST)[0]!.slotData;
  expect(await report(uid, Area.COMMANDERS_QUARTERS, 0)).toBe(ErrorCode.ERROR_CROSSBATTLE_PARAM_ERROR);
  expect(await report(uid, Area.OUTPOST, -1)).toBe(ErrorCode.ERROR_CROSSBATTLE_PARAM_ERROR);
  expect(await report(uid, Area.OUTPOST, 0, 2)).toBe(ErrorCode.ERROR_CROSSBATTLE_PARAM_ERROR);
  expect(await report(play.roleId, Area.OUTPOST, 0)).toBe(ErrorCode.ERROR_CROSSBATTLE_UNKNOW_PLAYER);
  for (let i = 0; i < 3; i++) expect(await report(uid, Area.OUTPOST, 0)).toBe(0);
  expect(war.getBattleMemberByUid(Side.SELF, play.roleId)!.slotData.flag).toBe(3 * 3);
  expect(await report(uid, Area.OUTPOST, 0)).toBe(ErrorCode.ERROR_CROSSBATTLE_NOT_LIVES);
  expect(await report(enemy(Area.OUTPOST)[1]!.slotData.uid, Area.OUTPOST, 0)).toBe(
    ErrorCode.ERROR_CROSSBATTLE_NOT_Battles,
  );
  expect([golden(MAP), war.rdpCheckEntrace()], 'what invites a player without challenges').toEqual([[], false]);
  await play.command('guildwar 5');
  expect(await report(uid, Area.OUTPOST, 0)).toBe(ErrorCode.ERROR_CROSSBATTLE_STATUE_ERROR);
});

it('ends with the membership: the map closes, and the server takes no report', async () => {
  await enterMap();
  const { uid } = enemy(Area.OUTPOST)[0]!.slotData;
  await tap(MAP, 'root_target/heros_canyon_guild_area_04/btn_challenge');
  await opened(LIST);
  void G_GuildData.requestGuildQuit();
  await tipped('加入公会后才能参战');
  await closed(LIST);
  await closed(MAP);
  expect(await report(uid, Area.OUTPOST, 0)).toBe(ErrorCode.ERROR_CROSSBATTLE_PARAM_ERROR);
});

it('keeps the enemy when a notice leaves that guild out, and shows the win also when the reply is lost', async () => {
  await enterMap();
  const { guildId } = war.getBattleGuildData(Side.SELF)!;
  const fieldData = { Captain: { members: [{ uid: play.roleId, lives: 3, battlesNumber: 3 }] } };
  const notice = new serverproto.SCCrossGuildBattleFightNtf({
    roomId: 1,
    guildData: [{ guildId, members: [], fieldData }],
  });
  EventMgr.Instance.NetEvent.Dispatch(CMD.SC_CROSS_GUILD_BATTLE_FIGHT_NTF, notice);
  expect([war.getRankData(Side.SELF).length, enemy(Area.IRON_MINE).length, war.getBattleBuff()]).toEqual([1, 3, []]);

  await tap(MAP, 'root_target/heros_canyon_guild_area_01/btn_challenge');
  play.controls.swallow('SC_CROSS_GUILD_BATTLE_FIGHT_ACK');
  ownAttributes('overwhelming');
  await tap(LIST, 'btn_challenge');
  await opened('Scene_Fight');
  await opened('UI_WinHerosCanyon', 90);
  await dismiss('UI_WinHerosCanyon');
  await shows(LIST, 'x2');
});

it('counts a fight once if the game is left before the answer, or before the server has heard of it', async () => {
  await enterMap();
  const attack = async () => {
    await tap(MAP, 'root_target/heros_canyon_guild_area_01/btn_challenge');
    ownAttributes('hopeless');
    await tap(LIST, 'btn_challenge');
    await opened('Scene_Fight');
    play.line.onSend = () => {};
    await play.start({ storage: host().storage });
    await play.enter();
    await tapEntrance(ENTRANCE);
    await tap(MAIN, 'btn_battle_enter');
    await shows(MAP, '/3');
    return war.getChallengesLeft();
  };
  play.line.onSend = id => id === CMD.CS_CROSS_GUILD_BATTLE_FIGHT_REQ && play.line.roam();
  expect(await attack()).toBe(2);
  play.controls.swallow('SC_CROSS_GUILD_BATTLE_FIGHT_ACK');
  expect(await attack()).toBe(1);
});

it('advertises the war once, and lists a bought gift last', async () => {
  await play.newPlayer({ level: 70, unlocked: ['guildWar'], commands: ['guildwar 1'], dailyPopups: true });
  // The state of the war comes later than the first offer of the day.
  await tap('UI_Moil', 'btn_close');
  await tap('UI_HerosCanyonAdv', 'btn_disable_tips');
  expect(war.isDisableAdv()).toBe(true);
  await tap('UI_HerosCanyonAdv', 'btn_battle_enter');
  await tap(MAIN, 'btn_signup');
  await tipped('加入公会后才能报名');
  await tap(MAIN, 'btn_gift');
  await shows('UI_HerosCanyonGift', '峡谷礼包1');
  await tap('UI_HerosCanyonGift', 'btn_purchase');
  await until(
    () => texts('UI_HerosCanyonGift').find(words => words.startsWith('峡谷礼包')) === '峡谷礼包2',
    'the list to change',
  );
});

it("matches two players' guilds, shows each other's attacks at once, and mails victory and defeat", async () => {
  const setup = { level: 70, unlocked: ['guild', 'challenges', 'guildWar'], items: { spar: 100 } } as const;
  await play.newPlayer({ ...setup, commands: ['guildwar 1'] });
  const rival = await play.otherPlayer('rival', setup);
  void G_GuildData.requestGuildCreate('峡谷之友', 1, '来', EGuildSettingJoinVerify.NONE, 1);
  await pass(1);
  rival.send(CMD.CS_CREATE_GUILD_REQ, { guildName: '高塔', banner: 2, slogan: '来', joinType: 2, joinLevel: 1 });
  await pass(10 * 60);
  const guildId = withWorld(play.server, world => guilds.of(world, rival.roleId)!.id);
  rival.send(CMD.CS_CROSS_GUILD_BATTLE_SIGNUP_REQ, { guildId });
  await tapEntrance(ENTRANCE);
  await tap(MAIN, 'btn_signup');
  await shows(MAIN, '已报名');
  await play.command('guildwar 4');
  await shows(MAIN, '高塔');
  await play.grant({ spar: 1000 });
  await answered(G_GuildData.requestGuildRename('峡谷之光'));

  // In the player's guild only the player is still alive, with one life.
  withWorld(play.server, world => {
    const own = rooms.read(world, 1)!.sides.find(side => side.guildId !== guildId)!;
    for (const fighter of own.fighters) fighter.lives = Number(fighter.uid === play.roleId);
  });
  const slotId = war.getBattleMemberInArea(Side.SELF, play.roleId);
  await tap(MAIN, 'btn_battle_log');
  await opened('UI_HerosCanyonBattleLog');
  rival.send(CMD.CS_CROSS_GUILD_BATTLE_FIGHT_REQ, { roomId: 1, slotId, defender: { uid: play.roleId, hp: 0 } });
  await shows('UI_HerosCanyonBattleLog', '败');
  await tap('UI_HerosCanyonBattleLog', 'btn_close');
  await tap(MAIN, 'btn_battle_result_failed');
  await tap(MAP, 'root_target/heros_canyon_guild_area_01/btn_challenge');
  await shows(LIST, 'x3');
  expect(part(LIST, 'btn_challenge')).toBeUndefined();
  const { uid } = enemy(Area.COMMANDERS_QUARTERS)[0]!.slotData;
  expect(await report(uid, Area.COMMANDERS_QUARTERS, 0)).toBe(ErrorCode.ERROR_CANYON_ALREADY_END);

  await play.command('guildwar 5');
  await closed(MAIN);
  rival.send(CMD.CS_MAIL_LIST_REQ, {});
  await pass(1);
  const results = (mails: readonly { configId: number }[]) =>
    mails.filter(({ configId }) => configId === 21 || configId === 22);
  const { tables } = play.server.game;
  expect([results(MailData.Instance.items), results(rival.last(CMD.SC_MAIL_LIST_ACK)!.mailList)]).toMatchObject([
    [{ configId: 22, rewardList: amounts(tables.global(EGlobalId.guildWarDefeatReward)) }],
    [{ configId: 21, rewardList: amounts(tables.global(EGlobalId.guildWarVictoryReward)) }],
  ]);
}, 60_000);
