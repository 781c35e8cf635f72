import { afterAll, beforeAll, expect, it } from 'vitest';
import { seededRandom } from '../../../src/battle/sim/random';
import { EItemId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { numberGroups } from '../../game/Tables';
import { prepareRole } from '../../testing/prepareRole';
import type { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { held, withWorld } from '../../testing/work';
import { players } from '../players';
import { residentsOf } from '../players/residents';

const { ErrorCode } = serverproto;
const unlocked = ['cards', 'cardBattles'] as const;

let server: TestServer;
beforeAll(async () => {
  server = await testServer({ random: seededRandom(5) });
});
afterAll(() => server.stop());

type Ask = (client: TestClient) => Promise<{ error: number }>;
const levelUp =
  (cardId: number): Ask =>
  client =>
    client.ask(CMD.CS_CARD_LEVEL_UP_REQ, CMD.SC_CARD_LEVEL_UP_ACK, { cardId });
const stageUp =
  (cardId: number): Ask =>
  client =>
    client.ask(CMD.CS_CARD_STAGE_UP_REQ, CMD.SC_CARD_STAGE_UP_ACK, { cardId });
const comboUp =
  (comboId: number): Ask =>
  client =>
    client.ask(CMD.CS_CARD_COMBO_UP_REQ, CMD.SC_CARD_COMBO_UP_ACK, { comboId });
const lineUp =
  (lineup: number[], lineupId = 0): Ask =>
  client =>
    client.ask(CMD.CS_CARD_EDIT_LINEUP_REQ, CMD.SC_CARD_EDIT_LINEUP_ACK, { lineupId, data: { lineup } });
const call = (client: TestClient, count: number, free = false) =>
  client.ask(CMD.CS_ROLE_SUMMON_ACTION_REQ, CMD.SC_ROLE_SUMMON_ACTION_ACK, { poolId: 1, count, free });

const cardsOf = (client: TestClient) => client.last(CMD.SC_CARD_CHANGE_NTF)!.card!;

it.each([
  ['an unknown card', levelUp(10009), ErrorCode.ERROR_CARD_CONFIG_NOT_FOUND],
  ['an activation with 19 pieces', levelUp(10002), ErrorCode.ERROR_RES_NOT_ENOUGH],
  ['level 12 with 29 pieces', levelUp(10003), ErrorCode.ERROR_RES_NOT_ENOUGH],
  ['a level above the last', levelUp(10001), ErrorCode.ERROR_CARD_LEVEL_BEYOND],
  ['a stage of a card that is not owned', stageUp(10002), ErrorCode.ERROR_CARD_NOT_FOUND],
  ['a stage above the last', stageUp(10001), ErrorCode.ERROR_CARD_NOT_FOUND_NEXT],
  ['a stage without rune stones', stageUp(20001), ErrorCode.ERROR_RES_NOT_ENOUGH],
  ['a combo with a card missing', comboUp(3), ErrorCode.ERROR_CARD_COLLECT_REWARD_LEVEL_LOW],
  ['an unknown combo', comboUp(14), ErrorCode.ERROR_CARD_NOT_FOUND_NEXT],
  ['a card twice in the lineup', lineUp([10001, 10001]), ErrorCode.ERROR_FAIL],
  ['a card that is not owned in the lineup', lineUp([10002]), ErrorCode.ERROR_CARD_NOT_FOUND],
  ['more cards than open slots', lineUp([10001, 20001]), ErrorCode.ERROR_CARD_SLOT_LOCK],
  ['another lineup', lineUp([10001], 1), ErrorCode.ERROR_FAIL],
  ['a five-call without the crystals', (client: TestClient) => call(client, 5), ErrorCode.ERROR_RES_NOT_ENOUGH],
  ['a free five-call', (client: TestClient) => call(client, 5, true), ErrorCode.ERROR_FAIL],
])('refuses %s', async (account, ask, error) => {
  const commands = ['setcard 10001 80 5', 'setcard 20001', 'setcard 10003 11'];
  const client = await prepareRole(server, account, {
    unlocked,
    level: 44,
    items: { 1101: 500, 1102: 19, 1103: 29, spar: 399 },
    commands,
  });
  const before = cardsOf(client);
  expect((await ask(client)).error).toBe(error);
  expect(cardsOf(client)).toBe(before);
  expect([held(server, client, EItemId.runeCard), held(server, client, EItemId.spar)]).toEqual([3, 399]);
});

it('a missing ticket costs crystals, and free calls come back the next day', async () => {
  const client = await prepareRole(server, 'thrifty', { unlocked, items: { spar: 600 } });
  await call(client, 5);
  expect((await call(client, 1)).reward).toHaveLength(1);
  expect([held(server, client, EItemId.runeCard), held(server, client, EItemId.spar)]).toEqual([0, 0]);
  const errors = [];
  for (let i = 0; i < 3; i++) errors.push((await call(client, 1, true)).error);
  expect(errors).toEqual([0, 0, ErrorCode.ERROR_AD_CONDITION_NOT_ENOUGH]);
  server.controls!.moveClock(24 * 3600);
  await client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK);
  expect((await call(client, 1, true)).error).toBe(0);
  expect(held(server, client, EItemId.runeCard)).toBe(0);
  expect(cardsOf(client)).toMatchObject({ freeSummon: 1, totalSummon: 9, guardCount: 9 });
});

it('the season of cards makes calls cheaper', async () => {
  const client = await prepareRole(server, 'timely', { unlocked, items: { spar: 600 }, commands: ['season 1002'] });
  await call(client, 5);
  expect(held(server, client, EItemId.spar)).toBe(600 - 2 * 160);
});

it('calls follow the odds and lists that players see, and every hundredth brings a mythic card', async () => {
  const draws = 4000;
  const client = await prepareRole(server, 'collector', { unlocked, items: { runeCard: draws } });
  const { tables } = server.game;
  const replies = await Promise.all(Array.from({ length: draws / 5 }, () => call(client, 5)));
  const drawn = replies.flatMap(({ reward }) => reward);
  const qualityOf = (piece: number) => tables.row('ItemCfg', piece)!.Quality;
  for (const { Level, Quality, IsCard, Probability, HeroShow } of tables.rows('CardProCfg')) {
    const matches = ({ key, value }: serverproto.KeyValueType) =>
      qualityOf(key) === Quality && value === (IsCard ? 20 : 1);
    const odds = Probability / 10000;
    expect(Math.abs(drawn.filter(matches).length / draws - odds)).toBeLessThan(4 * Math.sqrt(odds / draws));
    if (IsCard) continue;
    const atLevel = drawn.slice([0, 200, 1000][Level - 1], [200, 1000, draws][Level - 1]).filter(matches);
    const listed = numberGroups(HeroShow).flat();
    expect(atLevel.filter(({ key }) => !listed.includes(key))).toEqual([]);
    if (Level === 3) expect(new Set(atLevel.map(({ key }) => key)).size).toBe(listed.length);
  }
  const sure = replies.flatMap(({ guardReward }, i) =>
    guardReward.map(({ key, value }) => [(i + 1) % 20, qualityOf(key), value]),
  );
  expect(sure).toEqual(Array(draws / 100).fill([0, 5, 20]));
  expect(cardsOf(client)).toMatchObject({ summonLevel: 3, guardCount: 0, totalSummon: draws });
});

it('a call turns the pieces of a card at its last level into dust', async () => {
  const commands = ['setcard 50010 80', 'setcard 50009 79'];
  const client = await prepareRole(server, 'full', { unlocked, items: { 1510: 7, 1509: 7 }, commands });
  expect({ ...(await call(client, 1)).convertReward }).toEqual({ 7: 140 });
  expect([1510, 1509, 7].map(item => held(server, client, item))).toEqual([0, 7, 140]);
});

it('snapshots carry the lineup in the order of its slots; residents have cards and mounts too', async () => {
  const commands = ['setcard 10001 3 2', 'setcard 50004 1 7', 'setcard 20001'];
  const client = await prepareRole(server, 'fighter', { unlocked, level: 45, items: { 1101: 999 }, commands });
  expect((await levelUp(10001)(client)).error).toBe(0);
  await lineUp([50004, 10001])(client);
  withWorld(server, world => {
    expect(players.fight(world, client.roleId).card).toMatchObject([
      { configId: 50004, stage: 7 },
      { configId: 10001, stage: 2 },
    ]);
    const [veteran] = residentsOf(world, EUnlockId.mounts);
    expect(players.fight(world, veteran!.uid).card).not.toEqual([]);
    expect(players.brief(world, veteran!.uid).curMountId).toBeGreaterThan(0);
  });
});
