import { afterAll, beforeAll, expect, it } from 'vitest';
import { seededRandom } from '../../../src/battle/sim/random';
import { EItemId } from '../../../src/core/Enums';
import { CARD_POOL } from '../../../src/mount_card/card/cardRules';
import { CMD, serverproto } from '../../../src/net/schema';
import { happen } from '../../game/events';
import { numberGroups } from '../../game/Tables';
import { prepareRole } from '../../testing/prepareRole';
import type { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, tasksOfType, withRole, withWorld } from '../../testing/work';
import { amounts, holding, pay, summed } from '../items';
import { privilege } from '../privileges';
import { announcedSeason } from './calendar';
import { seasonRecord } from './notice';

const { ErrorCode, TaskEvent, TaskType, PayGoodsType } = serverproto;
const DAY = 86_400;

let server: TestServer;
let players = 0;

beforeAll(async () => {
  server = await testServer({ random: seededRandom(3), residents: false });
});
afterAll(() => server.stop());

/** Templates of the mails at the end of a season. */
const [UNCLAIMED, RANK] = [16, 17];

const sumOf = (...cells: string[]) => summed(cells.flatMap(amounts));
const rewardsOf = (...tasks: number[]) => sumOf(...tasks.map(id => server.game.tables.row('TaskCfg', id)!.Reward));

/** What the mails with a template hold. */
async function mailed(client: TestClient, template: number): Promise<object[]> {
  const { mailList } = await client.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK);
  return mailList
    .filter(({ configId }) => configId === template)
    .map(({ rewardList }) => rewardList.map(({ key, value }) => ({ key, value })));
}

function enter(season: number, ...commands: string[]): Promise<TestClient> {
  return prepareRole(server, `player${++players}`, {
    unlocked: ['cards', 'cardBattles'],
    commands: [`season ${season}`, ...commands],
  });
}

const record = (client: TestClient) => withRole(server, client.roleId, seasonRecord);
const lineUp = (client: TestClient, ...lineup: number[]) =>
  client.ask(CMD.CS_CARD_VERSUS_SET_LINEUP_REQ, CMD.SC_CARD_VERSUS_SET_LINEUP_ACK, { lineup });
const fight = (client: TestClient) => client.ask(CMD.CS_CARD_VERSUS_FIGHT_REQ, CMD.SC_CARD_VERSUS_FIGHT_ACK, {});
const claim = (client: TestClient, level: number) =>
  client.ask(CMD.CS_SEASON_SILVER_GET_SCORE_REWARD_REQ, CMD.SC_SEASON_SILVER_GET_SCORE_REWARD_ACK, { level });
const openChest = (client: TestClient) =>
  client.ask(CMD.CS_SEASON_SILVER_GET_BOSS_REWARD_REQ, CMD.SC_SEASON_SILVER_GET_BOSS_REWARD_ACK, {});
const buy = (client: TestClient, goodsId: number) =>
  client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, {
    goodsId,
    count: 1,
    shopType: PayGoodsType.EPayType_SeasonGift,
  });

it('a lineup holds three different, owned and living cards', async () => {
  const client = await enter(2, 'setcard 10002 1 1');
  expect((await fight(client)).error).toBe(ErrorCode.ERROR_SEASON_CARD_LINEUP_NUM);
  for (const [lineup, error] of [
    [[10002], ErrorCode.ERROR_SEASON_CARD_LINEUP_NUM],
    [[10002, 10002, 0], ErrorCode.ERROR_SEASON_CARD_LINEUP_NUM],
    [[10002, 50001, 0], ErrorCode.ERROR_SEASON_CARD_NOT_EXIST],
    [[0, 10002, 0], ErrorCode.ERROR_OK],
  ] as const) {
    expect((await lineUp(client, ...lineup)).error).toBe(error);
  }
  const [score, drop] = (await fight(client)).fightReward;
  expect(score).toMatchObject({ key: 31, value: record(client).cardVersus!.score });
  expect(
    numberGroups(server.game.tables.rows('SeasonCardCfg')[0]!.BattleDrop).map(([, ...item]) => item),
  ).toContainEqual([drop!.key, drop!.value]);
  expect((await lineUp(client, 10002, 0, 0)).error).toBe(ErrorCode.ERROR_SEASON_CARD_DEAD);
  expect(withRole(server, client.roleId, turn => holding(turn, EItemId.seasonCardBattle))).toBe(9);
});

it('card calls are cheaper and earn score only while a card battle runs', async () => {
  const client = await enter(2);
  const discount = () =>
    withRole(server, client.roleId, turn => privilege(turn, serverproto.Privilege.Season_Card_Discount));
  const reply = await client.ask(CMD.CS_ROLE_SUMMON_ACTION_REQ, CMD.SC_ROLE_SUMMON_ACTION_ACK, {
    poolId: CARD_POOL,
    count: 1,
  });
  expect([reply.error, discount()]).toEqual([0, 80]);
  expect(record(client).cardVersus?.score).toBeGreaterThanOrEqual(40);
  await enter(6);
  expect([discount(), record(client).cardVersus, (await lineUp(client, 0, 0, 0)).error]).toEqual([
    0,
    undefined,
    ErrorCode.ERROR_SEASON_NOT_OPEN,
  ]);
});

it('new talents earn score in a training season, and an attack needs one that has not struck', async () => {
  const client = await enter(6);
  expect((await fight(client)).error).toBe(ErrorCode.ERROR_SEASON_TALENT_NOT_ENOUGH);
  const { Id, Num } = server.game.tables.rows('TalentCfg')[0]!;
  const earned = [10, 10, Num].map(value => {
    const before = record(client).talent!.score!;
    server.controls!.grant(client.roleId, [{ key: Id, value }]);
    return record(client).talent!.score! - before;
  });
  expect(earned, 'the book, a few pieces, and as many as a book').toEqual([100, 40, 100]);
  expect([(await fight(client)).error, record(client).talent?.score]).toEqual([0, 440]);
  expect((await fight(client)).error).toBe(ErrorCode.ERROR_SEASON_TALENT_NOT_ENOUGH);
  expect(withRole(server, client.roleId, turn => holding(turn, EItemId.seasonTalentBattle))).toBe(9);
});

it('schedule rewards and packs are given once, and only those of the running season', async () => {
  const client = await enter(1006, 'seasonscore 300');
  const errors = [
    await claim(client, 100701),
    await claim(client, 100602),
    await claim(client, 100601),
    await claim(client, 100601),
    await openChest(client),
    await buy(client, 100201),
    await buy(client, 100601),
    await buy(client, 100601),
  ].map(({ error }) => ErrorCode[error]!.replace(/ERROR_(SEASON_)?/, ''));
  expect(errors).toEqual([
    'PARAM_ERR',
    'SCORE_NOT_ENOUGH',
    'OK',
    'ALREADY_GET',
    'SCORE_NOT_ENOUGH',
    'PARAM_ERR',
    'OK',
    'ALREADY_GET',
  ]);
  // One that is sold each day, and one with a limit for the season.
  for (const [goodsId, price] of [
    [100602, 6],
    [100606, 128],
  ] as const) {
    const order = await buy(client, goodsId);
    expect(order.price).toBe(price);
    server.controls!.confirmPayment(String(order.cpOrderId));
  }
  const bought = () => record(client).medusa!.gift!.buy;
  expect(bought()).toHaveLength(3);
  server.controls!.moveClock(DAY);
  expect(bought()).toEqual([{ goodsId: 100606, count: 1 }]);
});

it('only the daily tasks begin anew in the morning', async () => {
  const client = await enter(2);
  const done = () =>
    withRole(server, client.roleId, ({ role }) =>
      tasksOfType(role, TaskType.SeasonCardVersus)
        .filter(({ state }) => state)
        .map(({ id }) => id),
    );
  withRole(server, client.roleId, turn => {
    happen(turn, TaskEvent.Card_Summon_No_Acc, 3);
    happen(turn, TaskEvent.Charge_Activity, 6);
  });
  expect(done()).toEqual([28004, 28006]);
  server.controls!.moveClock(DAY);
  await caughtUp(client);
  expect(done()).toEqual([28006]);
  expect(await mailed(client, UNCLAIMED)).toEqual([rewardsOf(28004)]);
  await enter(6);
  await caughtUp(client);
  expect(await mailed(client, UNCLAIMED)).toEqual([rewardsOf(28004), rewardsOf(28006)]);
});

it('at its end a season mails the schedule rewards that were reached and not claimed, and those of the rank', async () => {
  const rows = server.game.tables.rows('SeasonScheduleCfg').filter(({ SeasonId }) => SeasonId === 1006);
  const client = await enter(1006, `seasonscore ${numberGroups(rows[7]!.Limit)[0]![1]}`);
  for (const { Id } of rows.slice(0, 6)) expect((await claim(client, Id)).error).toBe(0);
  expect((await openChest(client)).error).toBe(0);
  await enter(1002);
  await caughtUp(client);
  expect(await mailed(client, UNCLAIMED)).toEqual([sumOf(rows[6]!.Reward, rows[7]!.Reward)]);
  const first = server.game.tables.rows('SeasonPetRankCfg').find(({ SeasonId }) => SeasonId === 1006)!;
  expect(await mailed(client, RANK)).toEqual([sumOf(first.Reward)]);
});

it('spent soul stones count for the pet schedule also when nobody exchanges them', async () => {
  const client = await enter(1004);
  server.controls!.grant(client.roleId, [{ key: EItemId.petrune, value: 450 }]);
  withRole(server, client.roleId, turn => pay(turn, [{ key: EItemId.petrune, value: 450 }]));
  await client.ask(CMD.CS_SEASON_SILVER_SOUL_EXCHANGE_REQ, CMD.SC_SEASON_SILVER_SOUL_EXCHANGE_ACK);
  server.controls!.moveClock(7 * DAY);
  await caughtUp(client);
  // Two hundred stones make 6000 points; the first were exchanged by hand.
  const rows = server.game.tables.rows('SeasonScheduleCfg').filter(({ SeasonId }) => SeasonId === 1004);
  const reached = rows.filter(({ Limit }) => numberGroups(Limit)[0]![1]! <= 12_000);
  expect(await mailed(client, UNCLAIMED)).toEqual([sumOf(...reached.flatMap(row => [row.Reward, row.SpecialReward]))]);
});

it('all types follow one another as the previews say, without end', async () => {
  await (await enter(1001)).close();
  const seen = Array.from({ length: 21 }, () => {
    const season = withWorld(server, announcedSeason)!;
    server.controls!.moveClock(7 * DAY);
    return season;
  });
  expect(new Set(seen.slice(0, 7).map(({ type }) => type)).size).toBe(7);
  expect(seen.slice(1).map(({ id }) => id)).toEqual(
    seen.slice(0, -1).map(({ id }) => server.game.tables.row('SeasonCfg', id)!.NextActivityId),
  );
  expect(seen[20]!.id).toBe(1001);
});
