import { describe, expect, it } from 'vitest';
import { guilds } from '../../../server/features/guild';
import { join } from '../../../server/features/guild/membership';
import { jobOf, newGuild } from '../../../server/features/guild/records';
import { residentsOf } from '../../../server/features/players';
import { happen } from '../../../server/game/events';
import type { TestClient } from '../../../server/testing/TestClient';
import { withRole, withWorld } from '../../../server/testing/work';
import { EGuildJob, EGuildSettingJoinVerify, EItemId, EShopShowType } from '../../core/Enums';
import { TimeMgr } from '../../core/TimeMgr';
import { player } from '../../data/player';
import { EditBox, Sprite } from '../../engine';
import {
  answered,
  closed,
  crystals,
  dismiss,
  enterText,
  opened,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  until,
} from '../../game/testing/play';
import { CMD } from '../../net/schema';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { openUI } from '../../ui/page/opening';
import { E_FUNCTION } from '../../ui/page/PageConfigs';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { G_GuildData } from './GuildData';
import { correctedName, correctedNotice } from './guildRules';

const setup = { level: 30, unlocked: ['guild'], items: { spar: 5000 } } as const;
const charter = { guildName: '星火', banner: 2, slogan: '一起冒险', joinType: 2, joinLevel: 1 };
const hasBadge = (of: PageName, button: string) => Boolean(part(of, `${button}/item_redpoint`));

describe('the guild', () => {
  const play = startPlay();

  /** Sends a request of another player and lets its notices arrive, with what the game asks for then. */
  async function act(who: TestClient, id: CMD, message?: object): Promise<void> {
    who.send(id, message as never);
    await pass(0.5);
    await answered();
  }

  async function openGuild(expected: PageName): Promise<void> {
    await tap('UI_Main', 'nav_1');
    await opened(expected);
  }

  /** With `joinLevel` 300 no resident comes in between. */
  async function found(joinType: number, joinLevel = 1): Promise<void> {
    await play.newPlayer(setup);
    const { guildName, banner, slogan } = charter;
    void G_GuildData.requestGuildCreate(guildName, banner, slogan, joinType, joinLevel);
    await until(() => G_GuildData.__selfGuildId__, 'the guild');
    await openGuild('UI_Guild');
  }

  async function applicant(account: string): Promise<TestClient> {
    const other = await play.otherPlayer(account, setup);
    await act(other, CMD.CS_GUILD_APPLY_REQ, { guildId: G_GuildData.__selfGuildId__ });
    return other;
  }

  it('is founded for 100 crystals, takes an applicant, is renamed, and logs it', async () => {
    await play.newPlayer(setup);
    await openGuild('UI_GuildSearch');
    await tap('UI_GuildSearch', 'btn_create');
    await tap('UI_GuildCreate', 'btn_create');
    await tipped('公会名字不能为空');
    await enterText('UI_GuildCreate', 'editbox_name', '晨星骑士团');
    await tap('UI_GuildCreate', 'btn_create');
    await tipped('公会名字重复');
    await enterText('UI_GuildCreate', 'editbox_name', '星 火1');
    await tap('UI_GuildCreate', 'btn_switch_verify_left');
    await tap('UI_GuildCreate', 'btn_flag');
    await tap('UI_GuildFlagChoose', 'guild_flag_item[6]/btn_click');
    await tap('UI_GuildFlagChoose', 'btn_change');
    await tap('UI_GuildCreate', 'btn_create');
    await shows('UI_Guild', '1/20');
    await tap('UI_Guild', '=公会频道');
    await opened('UI_Chat');
    await tap('UI_Chat', 'btn_close');
    expect([crystals(), text('UI_Guild', 'txt_name'), page('UI_GuildSearch')]).toEqual([4900, '星火', undefined]);
    expect(G_GuildData.getGuildBanner(G_GuildData.__selfGuildId__)).toBe(7);

    expect(hasBadge('UI_Guild', 'btn_apply')).toBe(false);
    const guest = await applicant('guest');
    await until(() => hasBadge('UI_Guild', 'btn_apply'), 'the badge of the applications');
    await tap('UI_Guild', 'btn_apply');
    await tap('UI_GuildApplyList', 'btn_agree');
    await shows('UI_GuildApplyList', '暂无申请');
    await enterText('UI_GuildApplyList', 'editbox_level', '050');
    await tap('UI_GuildApplyList', 'btn_close');
    await tipped('入会设置已保存');
    expect([text('UI_Guild', 'txt_member'), G_GuildData.own!.guildInfo.joinLevel]).toEqual(['2/20', 50]);

    await tap('UI_Guild', 'btn_lounge');
    await tap('UI_GuildLounge', 'btn_rename');
    await enterText('UI_GuildRename', 'editbox_name', '燎原');
    await tap('UI_GuildRename', 'btn_rename');
    await closed('UI_GuildRename');
    expect([text('UI_GuildLounge', 'txt_name'), text('UI_Guild', 'txt_name')]).toEqual(['燎原', '燎原']);
    expect(4900 - crystals()).toBe(50);

    await tap('UI_GuildLounge', 'btn_manage');
    await tap('UI_GuildManage', 'btn_guild_notice_update');
    await enterText('UI_GuildNoticeUpdate', 'editbox_notice', '今晚集合：\n一、峡谷');
    await tap('UI_GuildNoticeUpdate', 'btn_update');
    await closed('UI_GuildNoticeUpdate');
    expect(text('UI_GuildLounge', 'txt_notice')).toBe('今晚集合： 一、峡谷');
    await tap('UI_GuildManage', 'btn_guild_log');
    await shows('UI_GuildLog', '2026-03-04');
    expect(texts('UI_GuildLog', 'rtxt_desc').map(line => line.endsWith('加入了公会'))).toEqual([true, true]);
    await act(guest, CMD.CS_QUIT_GUILD_REQ);
    await until(() => texts('UI_GuildLog', 'rtxt_desc').length === 3, 'the line of the member who has left');
    play.controls.refuse('CS_GUILD_LOG_INFO_REQ');
    await play.command('guildactive 1');
    await pass(1);
    expect(texts('UI_GuildLog', 'rtxt_desc'), 'what the player reads stays').toHaveLength(3);
  });

  it('has two vice leaders at most, and a leader who hands over becomes a member who may quit', async () => {
    await found(2);
    const others = [await applicant('a'), await applicant('b'), await applicant('c')];
    await tap('UI_Guild', 'btn_lounge');
    for (const row of [0, 1, 2]) {
      await tap('UI_GuildLounge', `btn_job_exchange[${row}]`);
      await tap('UI_GuildMemberChange', 'btn_vice_leader');
      if (row < 2) await closed('UI_GuildMemberChange');
    }
    await tipped('副会长数量已达上限');
    expect(play.sent(CMD.CS_GUILD_CHANGE_TITLE_REQ)).toBe(2);
    const isGrey = (name: string) => part('UI_GuildMemberChange', name)!.children[0]!.first(Sprite)!.grey;
    expect(['btn_leader', 'btn_vice_leader', 'btn_member'].map(isGrey)).toEqual([false, false, true]);

    await tap('UI_GuildMemberChange', 'btn_leader');
    await tap('UI_ConfirmDialog', 'btn_confirm');
    await tipped('职位变更成功');
    expect([parts('UI_GuildLounge', 'btn_job_exchange'), parts('UI_Guild', 'btn_apply')]).toEqual([[], []]);

    // As one of two vice leaders the player may expel the only simple member.
    const leaderId = withWorld(play.server, world => guilds.leaderOf(guilds.of(world, play.roleId)!));
    const leader = others.find(({ roleId }) => roleId === leaderId)!;
    const former = others.find(other => other !== leader)!;
    await act(leader, CMD.CS_GUILD_CHANGE_TITLE_REQ, { uid: former.roleId, title: 0 });
    await act(leader, CMD.CS_GUILD_CHANGE_TITLE_REQ, { uid: play.roleId, title: 1 });
    expect(parts('UI_GuildLounge', 'btn_kick_out')).toHaveLength(1);
    await tap('UI_GuildLounge', 'btn_manage');
    await tap('UI_GuildManage', 'btn_guild_quit');
    await tap('UI_ConfirmDialog', 'btn_confirm');
    await opened('UI_GuildSearch');
    expect(page('UI_Guild')).toBeUndefined();
  });

  it('changes the jobs of two members, however late the answers are, and leaves the window of the second alone', async () => {
    await found(2);
    const others = [await applicant('a'), await applicant('b')];
    await tap('UI_Guild', 'btn_lounge');
    play.line.silence(3);
    for (const row of [0, 1]) {
      await tap('UI_GuildLounge', `btn_job_exchange[${row}]`);
      await tap('UI_GuildMemberChange', 'btn_vice_leader');
      await tap('UI_GuildMemberChange', 'btn_close');
    }
    await tap('UI_GuildLounge', 'btn_job_exchange[1]');
    await pass(5);
    const jobs = () =>
      withWorld(play.server, world => others.map(({ roleId }) => jobOf(guilds.of(world, roleId)!, roleId)));
    expect([jobs(), page('UI_GuildMemberChange') !== undefined]).toEqual([[1, 1], true]);
  });

  it('shows who applies while the list is open, and takes the decisions, however late the answers are', async () => {
    await found(1, 30);
    const first = await applicant('a');
    await tap('UI_Guild', 'btn_apply');
    await opened('UI_GuildApplyList');
    await applicant('b');
    await applicant('c');
    await until(() => parts('UI_GuildApplyList', 'btn_agree').length === 3, 'the later applicants');
    play.line.silence(3);
    await tap('UI_GuildApplyList', 'btn_agree[0]');
    await tap('UI_GuildApplyList', 'btn_decline[1]');
    await tap('UI_GuildApplyList', 'btn_agree[2]');
    await shows('UI_GuildApplyList', '暂无申请');
    await shows('UI_Guild', '3/20');
    expect(withWorld(play.server, world => guilds.of(world, first.roleId))).toBeDefined();
  });

  it('leaves the rename window open when it was opened again before the answer to the last renaming', async () => {
    await found(2);
    await tap('UI_Guild', 'btn_lounge');
    await tap('UI_GuildLounge', 'btn_rename');
    await enterText('UI_GuildRename', 'editbox_name', '燎原');
    play.line.silence(2);
    await tap('UI_GuildRename', 'btn_rename');
    await tap('UI_GuildRename', 'btn_close');
    await tap('UI_GuildLounge', 'btn_rename');
    await pass(4);
    expect([text('UI_GuildLounge', 'txt_name'), page('UI_GuildRename') !== undefined]).toEqual(['燎原', true]);
  });

  it('asks no further about a member who has left', async () => {
    await found(2);
    const member = await applicant('guest');
    await tap('UI_Guild', 'btn_lounge');
    await tap('UI_GuildLounge', 'btn_job_exchange');
    await tap('UI_GuildMemberChange', 'btn_leader');
    await opened('UI_ConfirmDialog');
    await act(member, CMD.CS_QUIT_GUILD_REQ);
    await pass(1);
    expect([page('UI_GuildMemberChange'), page('UI_ConfirmDialog')]).toEqual([undefined, undefined]);
  });

  it('keeps the notice that one officer writes while another edits the declaration, and saves the join settings', async () => {
    await play.newPlayer(setup);
    const leader = await play.otherPlayer('leader', setup);
    await act(leader, CMD.CS_CREATE_GUILD_REQ, { ...charter, joinLevel: 30 });
    const id = withWorld(play.server, world => guilds.of(world, leader.roleId)!.id);
    await answered(G_GuildData.requestGuildJoinApply(id));
    await act(leader, CMD.CS_GUILD_CHANGE_TITLE_REQ, { uid: play.roleId, title: 1 });
    await openGuild('UI_Guild');
    await tap('UI_Guild', 'btn_lounge');
    await tap('UI_GuildLounge', 'btn_notice_update');
    await opened('UI_GuildNoticeUpdate');
    // Both save at the same moment, before either has heard of the other.
    play.line.silence(2);
    await act(leader, CMD.CS_GUILD_RE_NOTICE_REQ, { guildNotice: '今晚八点集合' });
    await enterText('UI_GuildNoticeUpdate', 'editbox_announce', '欢迎新人');
    await tap('UI_GuildNoticeUpdate', 'btn_update');
    await closed('UI_GuildNoticeUpdate');
    expect([G_GuildData.getGuildNotice(id), G_GuildData.getGuildAnnounce(id)]).toEqual(['今晚八点集合', '欢迎新人']);

    await tap('UI_GuildLounge', 'btn_close');
    await tap('UI_Guild', 'btn_apply');
    await opened('UI_GuildApplyList');
    await enterText('UI_GuildApplyList', 'editbox_level', '050');
    await tap('UI_GuildApplyList', 'btn_close');
    await tipped('入会设置已保存');
    expect(G_GuildData.getGuildJoinLevel(id)).toBe(50);
  });

  it('expels nobody but the member named in the question', async () => {
    await play.newPlayer(setup);
    const [leader, named, next] = await Promise.all(['a', 'b', 'c'].map(name => play.otherPlayer(name, setup)));
    await act(leader!, CMD.CS_CREATE_GUILD_REQ, { ...charter, joinLevel: 30 });
    const guild = () => withWorld(play.server, world => guilds.of(world, leader!.roleId)!);
    for (const who of [named!, next!]) await act(who, CMD.CS_GUILD_APPLY_REQ, { guildId: guild().id });
    await answered(G_GuildData.requestGuildJoinApply(guild().id));
    await act(leader!, CMD.CS_GUILD_CHANGE_TITLE_REQ, { uid: play.roleId, title: 1 });
    await openGuild('UI_Guild');
    await tap('UI_Guild', 'btn_lounge');
    await tap('UI_GuildLounge', 'btn_kick_out[0]');
    await opened('UI_ConfirmDialog');
    // The next one moves up into that row.
    await act(named!, CMD.CS_QUIT_GUILD_REQ);
    await tap('UI_ConfirmDialog', 'btn_confirm');
    await pass(1);
    expect(guild().members.map(({ uid }) => uid)).toContain(next!.roleId);
  });

  it.each([
    ['公会已解散', CMD.CS_DISBAND_GUILD_REQ],
    ['已被踢出公会', CMD.CS_KICK_GUILD_MEMBER_REQ],
  ])('is found by its number, follows what its leader does, and ends with "%s"', async (tip, ending) => {
    await play.newPlayer(setup);
    const leader = await play.otherPlayer('leader', setup);
    await act(leader, CMD.CS_CREATE_GUILD_REQ, { ...charter, joinType: 1 });
    await openGuild('UI_GuildSearch');
    await enterText('UI_GuildSearch', 'editbox_search', '星火');
    await tap('UI_GuildSearch', 'btn_search');
    await tipped('请使用公会编号查询');
    await enterText('UI_GuildSearch', 'editbox_search', '1200007');
    await tap('UI_GuildSearch', 'btn_search');
    await shows('UI_GuildSearchResult', '一起冒险');
    await tap('UI_GuildSearchResult', 'btn_apply');
    await tipped('已申请，请耐心等待！');
    expect(part('UI_GuildSearchResult', 'btn_apply')).toBeUndefined();
    await act(leader, CMD.CS_GUILD_APPLY_HANDLE_REQ, { applyId: play.roleId, handleType: 1 });
    await tipped('恭喜加入星火!');
    await opened('UI_Guild');
    expect(part('UI_Guild', 'btn_apply')).toBeUndefined();
    // The notices of both changes are lost.
    play.line.roam('event');
    await act(leader, CMD.CS_GUILD_CHANGE_TITLE_REQ, { uid: play.roleId, title: 1 });
    await tap('UI_Guild', 'btn_apply');
    await opened('UI_GuildApplyList');
    play.line.roam('event');
    await act(leader, CMD.CS_GUILD_CHANGE_TITLE_REQ, { uid: play.roleId, title: 0 });
    await closed('UI_GuildApplyList');
    expect(part('UI_Guild', 'btn_apply')).toBeUndefined();

    await Promise.all([act(leader, ending, { uid: play.roleId }), tipped(tip)]);
    await opened('UI_GuildSearch');
    expect([page('UI_Guild'), hasBadge('UI_Main', 'nav_1')]).toEqual([undefined, false]);
  });

  it.each([
    ['公会商店', EShopShowType.GUILD, false],
    ['风暴商店', EShopShowType.MINE, true],
  ])('takes its shop away from a member who is expelled, and no other: %s', async (name, type, stays) => {
    await play.newPlayer({ ...setup, unlocked: ['guild', 'mine'] });
    const leader = await play.otherPlayer('leader', setup);
    await act(leader, CMD.CS_CREATE_GUILD_REQ, charter);
    await answered(G_GuildData.requestGuildJoinApply('1200007'));
    await openGuild('UI_Guild');
    void openUI('UI_ExchangeShop', type);
    await shows('UI_ExchangeShop', name);
    await tap('UI_ExchangeShop', 'item_shop/btn_buy');
    await opened('UI_ShopBuyConfim');
    await act(leader, CMD.CS_KICK_GUILD_MEMBER_REQ, { uid: play.roleId });
    await opened('UI_GuildSearch');
    expect(Boolean(page('UI_ExchangeShop'))).toBe(stays);
    expect(Boolean(page('UI_ShopBuyConfim'))).toBe(stays);
  });

  it('of residents refuses a level that is too low, and accepts an application after a moment', async () => {
    await play.newPlayer(setup);
    await openGuild('UI_GuildSearch');
    await shows('UI_GuildSearch', '月下酒馆');
    const applyTo = (name: string) =>
      tap('UI_GuildSearch', `guild_item[${texts('UI_GuildSearch', 'txt_name').indexOf(name)}]/btn_apply`);
    await applyTo('晨星骑士团');
    await tipped('入会等级不足');
    await applyTo('月下酒馆');
    await shows('UI_GuildSearch', '已申请');
    await opened('UI_Guild', 20);
    expect([text('UI_Guild', 'txt_name'), play.sent(CMD.CS_GUILD_APPLY_REQ)]).toEqual(['月下酒馆', 1]);
  });

  it('sends a player without a guild from the guild tasks to the search, and from there into a random guild', async () => {
    await play.newPlayer(setup);
    void openUI('UI_GuildTask');
    await tipped('还未加入公会');
    await tap('UI_GuildSearch', 'btn_join_random');
    await tipped('恭喜加入');
    await tap('UI_Guild', 'btn_task');
    await shows('UI_GuildTask', '0/50');
    // The way past the guild's hall ends with the membership, too.
    await UIFramework.popGroup(E_FUNCTION.GUILD);
    await openUI('UI_GuildTask');
    void G_GuildData.requestGuildQuit();
    await opened('UI_GuildSearch');
    await closed('UI_GuildTask');
  });

  it('pays all finished tasks with one tap, and opens the first box at 150 points', async () => {
    await found(1, 300);
    withRole(play.server, play.roleId, turn => happen(turn, 3, 100));
    await play.command('guildactive 130');
    await tap('UI_Guild', 'btn_task');
    await shows('UI_GuildTask', '100/100');
    expect(texts('UI_GuildTask', 'txt_title').slice(0, 3)).toEqual(['切磋50次', '切磋100次', '竞技场挑战1次']);
    await tap('UI_GuildTask', 'btn_box');
    expect(part('UI_GuildTask', 'guild_activity_reward_item_tips')).toBeDefined();

    await tap('UI_GuildTask', 'btn_rewards');
    await dismiss('UI_GetItem');
    expect([player.ownNum(EItemId.guildCoin), text('UI_GuildTask', 'txt_points')]).toEqual([400, '150']);
    expect([parts('UI_GuildTask', 'sp_glow').length, part('UI_GuildTask', 'guild_activity_reward_item_tips')]).toEqual([
      1,
      undefined,
    ]);
    await tap('UI_GuildTask', 'btn_box');
    await dismiss('UI_GetItem');
    expect([parts('UI_GuildTask', 'sp_received').length, hasBadge('UI_Guild', 'btn_task')]).toEqual([1, false]);

    await pass(86_400);
    expect([text('UI_GuildTask', 'txt_points'), parts('UI_GuildTask', 'sp_received')]).toEqual(['0', []]);
    expect(texts('UI_GuildTask', 'txt_progress').slice(0, 2)).toEqual(['0/1', '0/50']);
  });

  it('does not call the list of guilds empty before it has come', async () => {
    await play.newPlayer(setup);
    await answered(G_GuildData.requestGuildJoinApply());
    await openGuild('UI_Guild');
    play.controls.swallow('SC_GUILD_LIST_ACK');
    await answered(G_GuildData.requestGuildQuit());
    await opened('UI_GuildSearch');
    await pass(1);
    expect(part('UI_GuildSearch', 'root_empty')).toBeUndefined();
    await shows('UI_GuildSearch', '申请');
  });

  it('cuts one price for all members and sells the pack once, also when a reply is lost', async () => {
    await found(2);
    const other = await applicant('other');
    await tap('UI_Guild', 'btn_druid_shop');
    await opened('UI_GuildDruidShop');
    const price = () => Number(text('UI_GuildDruidShop', 'txt_new_price'));
    const full = price();
    await act(other, CMD.CS_GUILD_DRUID_SHOP_CUT_REQ);
    expect(price()).toBeLessThanOrEqual(full - 400);
    await shows('UI_GuildDruidShop', '再砍信不信');
    await tap('UI_GuildDruidShop', 'btn_unbargain_members');
    await opened('UI_GuildDruidShopUnBargainMembers');
    expect(texts('UI_GuildDruidShopUnBargainMembers', 'txt_name')).toEqual([text('UI_Main', 'nickName')]);
    await tap('UI_GuildDruidShopUnBargainMembers', 'btn_close');
    await tap('UI_GuildDruidShop', 'btn_bargain');
    await shows('UI_GuildDruidShop', '当前2/2人累计砍价');
    expect(part('UI_GuildDruidShop', 'btn_bargain')).toBeUndefined();

    const late = await applicant('late');
    await tap('UI_GuildDruidShop', 'btn_buy');
    await opened('UI_ConfirmDialog');
    const offered = price();
    await act(late, CMD.CS_GUILD_DRUID_SHOP_CUT_REQ);
    expect(price()).toBeLessThan(offered);
    await shows('UI_ConfirmDialog', `花费${price()}晶石`);

    const left = crystals() - price();
    play.controls.swallow('SC_GUILD_DRUID_SHOP_BUY_ACK');
    await tap('UI_ConfirmDialog', 'btn_confirm');
    await play.reconnected();
    await dismiss('UI_GetItem');
    await tap('UI_GuildDruidShop', 'btn_has_buy');
    expect([crystals(), page('UI_GetItem')]).toEqual([left, undefined]);
  });

  it.each([
    ['', 0],
    [', also when the next pack is on sale', 4 * 3600],
  ])('says that the shop has closed to a player who was still deciding about the pack%s', async (_, later) => {
    await found(2);
    await tap('UI_Guild', 'btn_druid_shop');
    await tap('UI_GuildDruidShop', 'btn_bargain');
    await tap('UI_GuildDruidShop', 'btn_buy');
    await opened('UI_ConfirmDialog');
    await pass((G_GuildData.getGuildDruidShopEndTime()! - TimeMgr.Instance.serverTime) / 1000 + 5 + later);
    await tap('UI_ConfirmDialog', 'btn_confirm');
    await tipped('限时商店关闭啦');
    expect(part('UI_GuildDruidShop', 'btn_bargain')!.first(Sprite)!.grey).toBe(!later);
  });

  it('offers no bargain to a player who has cut a price in another guild today, until the next morning', async () => {
    await found(2, 300);
    expect(hasBadge('UI_Guild', 'btn_druid_shop')).toBe(true);
    await answered(G_GuildData.requestDruidShopBargain());
    await until(() => !G_GuildData.rdpCheckDruidShop(), 'the cut');
    expect(part('UI_Guild', 'btn_druid_shop')).toBeDefined();

    await answered(G_GuildData.requestGuildDismiss());
    await opened('UI_GuildSearch');
    await answered(G_GuildData.requestGuildCreate('另起炉灶', 1, '来', EGuildSettingJoinVerify.NONE, 300));
    await opened('UI_Guild');
    expect([part('UI_Guild', 'btn_druid_shop'), G_GuildData.rdpCheckDruidShop()]).toEqual([undefined, false]);
    await pass(86_400);
    expect(hasBadge('UI_Guild', 'btn_druid_shop')).toBe(true);
  });

  it('tells a leader at the next login of an application that came in the meantime', async () => {
    await found(1, 30);
    const guildId = G_GuildData.__selfGuildId__;
    await play.start();
    const guest = await play.otherPlayer('guest', setup);
    await act(guest, CMD.CS_GUILD_APPLY_REQ, { guildId });
    await play.fillForm('player');
    await play.enter();
    await until(() => G_GuildData.rdpCheckApplyList(), 'the red point of the applications');
  });

  it('leads to its home after a founding whose reply was lost', async () => {
    await play.newPlayer(setup);
    await openGuild('UI_GuildSearch');
    await tap('UI_GuildSearch', 'btn_create');
    await enterText('UI_GuildCreate', 'editbox_name', '星火');
    await enterText('UI_GuildCreate', 'editbox_level', 'abc');
    part('UI_GuildCreate', 'editbox_level')!.get(EditBox)!.pressEnter();
    expect(part('UI_GuildCreate', 'editbox_level')!.get(EditBox)!.text).toBe('1');
    play.controls.swallow('SC_CREATE_GUILD_ACK');
    await tap('UI_GuildCreate', 'btn_create');
    await play.reconnected();
    await shows('UI_Guild', '星火');
    expect(crystals()).toBe(4900);
  });

  it('ranks more guilds than a page holds, page by page', async () => {
    await found(1, 300);
    withWorld(play.server, world => {
      const free = residentsOf(world).filter(({ uid }) => !guilds.of(world, uid));
      for (const { uid, name } of free.slice(0, 24)) join(world, newGuild(world, { name }), uid, EGuildJob.LEADER);
    });
    await tap('UI_Guild', 'btn_rank');
    await shows('UI_GuildRank', '晨星骑士团');
    expect(G_GuildData.getGuildListData()).toHaveLength(30);
    for (let pull = 0; pull < 3; pull++) {
      part('UI_GuildRank', 'root_list')!.get(InfiniteList)!.ScrollToCell(0, 0.2);
      await pass(1);
    }
    expect(texts('UI_GuildRank', 'root_list/txt_rank')).toContain('31');
    expect([text('UI_GuildRank', 'self_guild_item/txt_name'), play.sent(CMD.CS_GUILD_LIST_REQ)]).toEqual(['星火', 2]);

    const reopen = async () => {
      await tap('UI_GuildRank', 'btn_close');
      await tap('UI_Guild', 'btn_rank');
      await opened('UI_GuildRank');
    };
    await reopen();
    await pass(1);
    play.line.silence(3);
    part('UI_GuildRank', 'root_list')!.get(InfiniteList)!.ScrollToCell(0, 0.2);
    await pass(1);
    await reopen();
    await pass(4);
    expect([play.sent(CMD.CS_GUILD_LIST_REQ), G_GuildData.getGuildListData().length]).toEqual([5, 31]);
  });

  it('words how long a member has been away, up to seven days', async () => {
    await play.newPlayer();
    const words = [0, 59, 60, 86_399, 9 * 86_400].map(seconds => G_GuildData.convertGuildMemberOfflineTime(seconds));
    expect(words).toEqual(['在线', '59秒前', '1分钟前', '23小时前', '7天前']);
  });
});

it.each([
  [correctedName, 'a b1', 'ab1'],
  [correctedName, 'ab1', 'ab'],
  [correctedName, '一二三四五六七', '一二三四五六'],
  [correctedName, 'abcdef', undefined],
  [correctedNotice, ' hi ', undefined],
  [correctedNotice, '  ', ''],
  [correctedNotice, '长'.repeat(61), '长'.repeat(60)],
])('corrects what is typed, one rule at a time (%#)', (correct, typed, corrected) => {
  expect(correct(typed)).toBe(corrected);
});
