import { afterEach, describe, expect, it } from 'vitest';
import { EItemId } from '../../../src/core/Enums';
import { ForbiddenWordCfg } from '../../../src/data/words/ForbiddenWordCfg';
import { CMD, serverproto } from '../../../src/net/schema';
import { prepareRole } from '../../testing/prepareRole';
import type { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, held, moveToMorning, withWorld } from '../../testing/work';
import { amounts, summed } from '../items';
import { guilds } from '.';
import { todayOf } from './records';

const { ErrorCode: E } = serverproto;
const blocked = ForbiddenWordCfg.find(word => /^[\u4e00-\u9fa5]{2,6}$/.test(word));
const charter = { guildName: '星火', banner: 2, slogan: '一起冒险', joinType: 2, joinLevel: 1 };

let server: TestServer;
afterEach(() => server.stop());

/** At six in the morning, so that the bargain shop is open and the day lasts. */
async function start(residents = false): Promise<void> {
  server = await testServer({ residents });
  moveToMorning(server, 'nextDay');
}

const player = (account: string, crystals = 1000) =>
  prepareRole(server, account, { level: 30, unlocked: ['guild'], items: { spar: crystals } });
const crystalsOf = (who: TestClient) => held(server, who, EItemId.spar);
const code = async (reply: Promise<{ error: number }>) => (await reply).error;

const own = (who: TestClient) => who.ask(CMD.CS_GET_SELF_GUILD_INFO_REQ, CMD.SC_GET_SELF_GUILD_INFO_ACK);
const create = (who: TestClient, changes = {}) =>
  code(who.ask(CMD.CS_CREATE_GUILD_REQ, CMD.SC_CREATE_GUILD_ACK, { ...charter, ...changes }));
const apply = (who: TestClient, guildId = '0') =>
  code(who.ask(CMD.CS_GUILD_APPLY_REQ, CMD.SC_GUILD_APPLY_ACK, { guildId }));
const quit = (who: TestClient) => code(who.ask(CMD.CS_QUIT_GUILD_REQ, CMD.SC_QUIT_GUILD_ACK));
const kick = (who: TestClient, { roleId: uid }: TestClient) =>
  code(who.ask(CMD.CS_KICK_GUILD_MEMBER_REQ, CMD.SC_KICK_GUILD_MEMBER_ACK, { uid }));
const appoint = (who: TestClient, { roleId: uid }: TestClient, title: number) =>
  code(who.ask(CMD.CS_GUILD_CHANGE_TITLE_REQ, CMD.SC_GUILD_CHANGE_TITLE_ACK, { uid, title }));
const accept = (who: TestClient, { roleId: applyId }: TestClient) =>
  code(who.ask(CMD.CS_GUILD_APPLY_HANDLE_REQ, CMD.SC_GUILD_APPLY_HANDLE_ACK, { applyId, handleType: 1 }));
const cut = (who: TestClient) => code(who.ask(CMD.CS_GUILD_DRUID_SHOP_CUT_REQ, CMD.SC_GUILD_DRUID_SHOP_CUT_ACK));
const buy = (who: TestClient) => code(who.ask(CMD.CS_GUILD_DRUID_SHOP_BUY_REQ, CMD.SC_GUILD_DRUID_SHOP_BUY_ACK));
const claim = (who: TestClient) => code(who.ask(CMD.CS_GUILD_ACTIVE_REWARD_REQ, CMD.SC_GUILD_ACTIVE_REWARD_ACK));
const idOf = async (who: TestClient) => String((await own(who)).guildInfo!.guildBase!.guildId);

describe('guilds on the server', () => {
  it('founds a guild only with a sound charter, and charges only then', async () => {
    await start();
    const [first, second, poor] = [await player('first'), await player('second'), await player('poor', 99)];
    expect(await create(first)).toBe(0);
    const cases: [object, number][] = [
      [{}, E.ERROR_GUILD_NAME_EXIST],
      [{ guildName: '' }, E.ERROR_GUILD_NAME_LEN],
      [{ guildName: '一二三四五六七' }, E.ERROR_GUILD_NAME_LEN],
      [{ guildName: '<b>a' }, E.ERROR_GUILD_NAME_LEN],
      [{ guildName: blocked }, E.ERROR_GUILD_NAME_SENSITIVE],
      [{ guildName: 'a', slogan: blocked }, E.ERROR_GUILD_NAME_SENSITIVE],
      [{ guildName: 'a', slogan: '长'.repeat(61) }, E.ERROR_GUILD_NOTICE_LEN],
      [{ guildName: 'a', banner: 11 }, E.ERROR_GUILD_ARGS_INVALIDATE],
      [{ guildName: 'a', joinType: 3 }, E.ERROR_GUILD_ARGS_INVALIDATE],
      [{ guildName: 'a', joinLevel: 0 }, E.ERROR_GUILD_ARGS_INVALIDATE],
    ];
    for (const [changes, refusal] of cases)
      expect([changes, await create(second, changes)]).toEqual([changes, refusal]);
    expect(await create(first, { guildName: 'a' })).toBe(E.ERROR_GUILD_IN_GUILD);
    expect(await create(poor, { guildName: 'a' })).toBe(E.ERROR_GUILD_BUILD_ITEM_NOT_ENOUGH);
    expect([first, second, poor].map(crystalsOf)).toEqual([900, 1000, 99]);
    expect(withWorld(server, guilds.ranked)).toHaveLength(1);
  });

  it('gives each job its rights and no more', async () => {
    await start();
    const [leader, vice, otherVice, member, stranger] = await Promise.all(
      ['a', 'b', 'c', 'd', 'e'].map(name => player(name)),
    );
    await create(leader!);
    for (const one of [vice!, otherVice!, member!]) await apply(one);
    for (const one of [vice!, otherVice!]) await appoint(leader!, one, 1);
    const settings = { ...charter, guildId: await idOf(leader!) };

    const forbidden = [
      accept(member!, stranger!),
      kick(vice!, otherVice!),
      appoint(vice!, member!, 2),
      code(vice!.ask(CMD.CS_GUILD_RENAME_REQ, CMD.SC_GUILD_RENAME_ACK, { guildName: 'mine' })),
      code(vice!.ask(CMD.CS_DISBAND_GUILD_REQ, CMD.SC_DISBAND_GUILD_ACK)),
      kick(member!, member!),
      code(member!.ask(CMD.CS_GUILD_APPLY_LIST_REQ, CMD.SC_GUILD_APPLY_LIST_ACK)),
      code(member!.ask(CMD.CS_GUILD_RE_NOTICE_REQ, CMD.SC_GUILD_RE_NOTICE_ACK, { guildNotice: 'x' })),
      code(member!.ask(CMD.CS_SET_GUILD_INFO_REQ, CMD.SC_SET_GUILD_INFO_ACK, settings)),
    ];
    expect(await Promise.all(forbidden)).toEqual(forbidden.map(() => E.ERROR_GUILD_NO_AUTHORITY));
    expect(await kick(vice!, leader!)).toBe(E.ERROR_GUILD_PRESIDENT_KICK);
    expect(await kick(stranger!, member!)).toBe(E.ERROR_GUILD_NOT_IN_GUILD);
    expect(await kick(leader!, stranger!)).toBe(E.ERROR_GUILD_NOT_FOUND_MEMBER);
    expect(await accept(leader!, stranger!)).toBe(E.ERROR_GUILD_APPLYLIST_NOT_FOUND);
    expect(await appoint(leader!, member!, 1)).toBe(E.ERROR_GUILD_VICE_PRESIDENT_MAX);
    expect(await appoint(leader!, leader!, 0)).toBe(E.ERROR_GUILD_ARGS_INVALIDATE);
    expect(await quit(leader!)).toBe(E.ERROR_GUILD_PRESIDENT_CANT_LEAVE);

    expect([await kick(vice!, member!), await appoint(leader!, vice!, 2)]).toEqual([0, 0]);
    expect((await own(leader!)).member.map(({ base }) => base!.title)).toEqual([0, 2, 1]);
    // Players who were kicked need not wait, however often, but applying at random does not bring them back.
    const { guildId } = settings;
    expect([await apply(member!, guildId), await kick(vice!, member!)]).toEqual([0, 0]);
    expect([await apply(member!), await apply(member!, guildId)]).toEqual([E.ERROR_GUILD_NOT_EXIST, 0]);
  });

  it('lets nobody into two guilds; leaving halves the contribution and means a wait from the second time', async () => {
    await start();
    const [one, two, guest] = [await player('one'), await player('two'), await player('guest')];
    await create(one, { joinType: 1 });
    await create(two, { joinType: 1, guildName: '高塔' });
    const veterans = await player('veterans');
    await create(veterans, { guildName: '老兵', joinLevel: 31 });
    expect(await apply(guest, await idOf(veterans))).toBe(E.ERROR_GUILD_ROLE_LEVEL_LOW);
    const [first, second] = [await idOf(one), await idOf(two)];
    expect(await apply(guest)).toBe(E.ERROR_GUILD_NOT_EXIST);
    expect([await apply(guest, first), await apply(guest, first), await apply(guest, second)]).toEqual([0, 506, 0]);
    expect([await accept(one, guest), await accept(two, guest)]).toEqual([0, E.ERROR_GUILD_IN_GUILD]);

    guest.command('guildexp 1100');
    expect((await own(guest)).guildInfo!.guildBase).toMatchObject({ guildLevel: 2 });
    await quit(guest);
    await apply(guest, second);
    await accept(two, guest);
    expect((await own(guest)).member[1]!.totalContribute).toBe(550);
    await quit(guest);
    expect([await apply(guest, first), await create(guest, { guildName: 'a' })]).toEqual([515, 515]);
    server.controls!.moveClock(3601);
    expect(await apply(guest, first)).toBe(0);
  });

  it('gives one cut, one pack and each box once a day, also across guilds, and never pays a negative price out', async () => {
    await start();
    const [host, guest] = [await player('host'), await player('guest')];
    await create(host);
    await apply(guest);
    expect([await buy(guest), await claim(guest)]).toEqual([E.ERROR_FAIL, E.ERROR_GUILD_ACTIVE_NOT_ENOUGH]);
    expect([await cut(guest), await cut(guest), await buy(guest)]).toEqual([0, 499, E.ERROR_RES_NOT_ENOUGH]);

    withWorld(server, world => {
      todayOf(world, guilds.of(world, guest.roleId)!).cuts[0]!.cutPrice = 3000;
    });
    const pack = server.game.tables.row('GuildDruidShopItemCfg', (await own(guest)).druidShop!.goodsId)!;
    const [{ key, value } = { key: 0, value: 0 }] = amounts(pack.Item);
    const before = held(server, guest, key);
    expect([await buy(guest), await buy(guest), crystalsOf(guest)]).toEqual([0, 499, 1000]);
    expect(held(server, guest, key) - before).toBe(value);
    // The day's pack may hold the same items as the boxes of 150 and 250 points.
    const boxItems = () => [100, 170].map(id => held(server, guest, id));
    const had = boxItems();
    guest.command('guildactive 250');
    expect([await claim(guest), await claim(guest)]).toEqual([0, E.ERROR_GUILD_ACTIVE_NOT_ENOUGH]);
    expect(boxItems().map((count, i) => count - had[i]!)).toEqual([2, 1]);

    await quit(guest);
    await create(guest, { guildName: '另起炉灶' });
    guest.command('guildactive 250');
    expect([await cut(guest), await claim(guest)]).toEqual([499, E.ERROR_GUILD_ACTIVE_NOT_ENOUGH]);
    const idler = await player('idler');
    await apply(idler, await idOf(guest));
    guest.command('guildactive 500');

    server.controls!.moveClock(21 * 3600);
    expect([(await own(host)).druidShop ?? undefined, await cut(host)]).toEqual([undefined, E.ERROR_FAIL]);
    server.controls!.moveClock(3 * 3600);
    expect([Number((await own(guest)).activePoint), await cut(guest)]).toEqual([0, 0]);
    // The boxes of 500 and 750 points were not opened.
    const boxes = server.game.tables.rows('GuildActiveCfg');
    const { mailList } = await guest.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
    expect(mailList.at(-1)!.rewardList).toMatchObject(summed(amounts(`${boxes[2]!.Reward};${boxes[3]!.Reward}`)));
    expect((await own(idler)).member).toHaveLength(2);
    const missed = (await idler.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK)).mailList;
    expect(missed.filter(({ title }) => title === '公会活跃奖励补发')).toEqual([]);
  });

  it.each([
    ['quits', 'guest'],
    ['is expelled', 'host'],
    ['sees the guild disbanded', 'disband'],
  ])('mails a member who %s the boxes that were not opened', async (_how, by) => {
    await start();
    const [host, guest] = [await player('host'), await player('guest')];
    await create(host);
    await apply(guest);
    guest.command('guildactive 150');
    expect(await claim(guest)).toBe(0);
    guest.command('guildactive 350');
    if (by === 'guest') await quit(guest);
    else if (by === 'host') await kick(host, guest);
    else await host.ask(CMD.CS_DISBAND_GUILD_REQ, CMD.SC_DISBAND_GUILD_ACK);
    const boxes = server.game.tables.rows('GuildActiveCfg');
    const rewards = async () =>
      (await guest.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK)).mailList
        .filter(({ title }) => title === '公会活跃奖励补发')
        .map(({ rewardList }) => rewardList);
    const due = [summed(amounts(`${boxes[1]!.Reward};${boxes[2]!.Reward}`))];
    expect(await rewards()).toMatchObject(due);
    // They remain the player's boxes of the day in another guild, too.
    await create(guest, { guildName: '另起炉灶' });
    guest.command('guildactive 500');
    expect(await claim(guest)).toBe(E.ERROR_GUILD_ACTIVE_NOT_ENOUGH);
    moveToMorning(server, 'nextDay');
    expect(await rewards()).toHaveLength(1);
  });

  it("has guilds of residents with room, and fills a player's guild for a war with residents who work and bargain", async () => {
    await start(true);
    const founder = await player('founder');
    const { data } = await founder.ask(CMD.CS_GUILD_LIST_REQ, CMD.SC_GUILD_LIST_ACK, { page: 1 });
    expect(data.map(({ guildInfo }) => guildInfo!.guildBase!.rank)).toEqual([1, 2, 3, 4, 5, 6]);
    for (const { memCount } of data) expect(memCount >= 10 && memCount < 20).toBe(true);

    await create(founder);
    server.controls!.moveClock(20 * 60);
    await caughtUp(founder);
    const { member, activePoint, druidShop } = await own(founder);
    expect(member).toHaveLength(16);
    expect(Number(activePoint)).toBeGreaterThanOrEqual(150);
    expect(druidShop!.cutLog.length).toBeGreaterThan(0);
  });
});
