import { afterAll, beforeAll, expect, it } from 'vitest';
import { seededRandom } from '../../../src/battle/sim/random';
import { CMD } from '../../../src/net/schema';
import { prepareRole } from '../../testing/prepareRole';
import { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { withRole, withWorld } from '../../testing/work';
import { petsOf } from '../pet/state';
import { seasonRecord } from './notice';
import { joinedSeason } from './progress';

const UNCLAIMED_MAIL = 16;
const RANK_MAIL = 17;

let server: TestServer;
let players = 0;

beforeAll(async () => {
  server = await testServer({ random: seededRandom(3), residents: false });
});
afterAll(() => server.stop());

function enter(type: number, ...commands: string[]): Promise<TestClient> {
  const first = [`season ${type}`, 'addpet 2405', 'addpet 2301'];
  return prepareRole(server, `player${++players}`, { unlocked: ['pets'], commands: [...first, ...commands] });
}

/** Sends the request of that name, whose reply has the same name. */
async function ask(client: TestClient, name: string, fields: object = {}) {
  const ids = CMD as unknown as Record<string, typeof CMD.SC_RO_SEASON_PET_REWARD_INFO_ACK>;
  return client.ask(ids[`CS_${name}_REQ`]!, ids[`SC_${name}_ACK`]!, fields);
}

const record = (client: TestClient) => withRole(server, client.roleId, seasonRecord);
const seatFirstPet = (client: TestClient) =>
  ask(client, 'RO_SEASON_PET_EXPEDITION', { bossId: 10011, expedition: true, pos: 0, petId: 1 });

async function expectRefused(client: TestClient, cases: [name: string, fields?: object][]): Promise<void> {
  const before = JSON.stringify(record(client));
  for (const [name, fields] of cases) {
    expect((await ask(client, name, fields)).error, `${name} ${JSON.stringify(fields)}`).toBeTruthy();
  }
  expect(JSON.stringify(record(client))).toBe(before);
}

it('the crusade refuses what is not open, owned, affordable or on offer', async () => {
  const stranger = await enter(1);
  const client = await enter(1, 'addres 177 10', 'addres 27 30000');
  await seatFirstPet(client);
  const priceOf = async (of: TestClient) => (await ask(of, 'RO_SEASON_PET_REWARD_INFO')).self!.price[177]!;
  const offer = { itemId: 177, itemCount: 10, priceUid: client.roleId, curPrice: await priceOf(client) };
  const seat = { bossId: 10011, expedition: true, pos: 0, petId: 2 };
  await expectRefused(client, [
    ...[10011, 10041, 0].map((bossId): [string, object] => ['RO_SEASON_PET_BOSS_UNLOCK', { bossId }]),
    ...[0, 3, 4, -1].map((pos): [string, object] => ['RO_SEASON_PET_POS_UNLOCK', { bossId: 10011, pos }]),
    ['RO_SEASON_PET_POS_UNLOCK', { bossId: 10012, pos: 1 }],
    ...[{}, { pos: 1 }, { bossId: 10012 }, { expedition: false }].map((change): [string, object] => [
      'RO_SEASON_PET_EXPEDITION',
      { ...seat, ...change },
    ]),
    ['RO_SEASON_PET_REWARD_DRAW'],
    ...[0, -1, 2, 10].map((count): [string, object] => ['RO_SEASON_PET_REWARD_BUY', { count }]),
    ...[
      { itemCount: 11 },
      { itemCount: -1 },
      { itemId: 2 },
      { curPrice: offer.curPrice + 1 },
      { priceUid: stranger.roleId, curPrice: await priceOf(stranger) },
    ].map((change): [string, object] => ['RO_SEASON_PET_REWARD_SUBMIT', { ...offer, ...change }]),
    ...[
      { count: 10, style: 1 },
      { count: -1, style: 1 },
      { count: 1, style: 2 },
    ].map((draw): [string, object] => ['ROLE_LIMIT_DRAW', draw]),
    ['SEASON_SILVER_PET_BATTLE', { position: 1, petId: 2 }],
  ]);
  expect((await ask(client, 'RO_SEASON_PET_REWARD_SUBMIT', offer)).error).toBe(0);
});

it('the guarantee empties the limited prizes, and none is drawn beyond its limit', async () => {
  const client = await enter(1, 'addres 27 8000000');
  const draw = async (tens: number) => {
    for (let i = 0; i < tens; i++) await ask(client, 'ROLE_LIMIT_DRAW', { count: 10, style: 1 });
    return record(client).pet!.drawData!.item;
  };
  const all = { 100101: 1, 100102: 2, 100103: 3 };
  expect([await draw(24), await draw(16)]).toEqual([all, all]);
});

it('a pet that is let go leaves its seat', async () => {
  const client = await enter(1);
  await seatFirstPet(client);
  withRole(server, client.roleId, ({ role }) => delete petsOf(role).owned[1]);
  expect(record(client).pet!.expedition).toEqual([]);
});

it('the pet schedule refuses locked positions, foreign pets and empty claims', async () => {
  await expectRefused(await enter(4), [
    ...[0, 2, 13].map((position): [string, object] => ['SEASON_SILVER_PET_BATTLE', { position, petId: 1 }]),
    ['SEASON_SILVER_PET_BATTLE', { position: 1, petId: 9 }],
    ['SEASON_SILVER_GET_PET_SCORE'],
    ['SEASON_SILVER_SOUL_EXCHANGE'],
  ]);
});

it('the pet schedule pays its income once', async () => {
  const client = await enter(4);
  await ask(client, 'SEASON_SILVER_PET_BATTLE', { position: 1, petId: 1 });
  server.controls!.moveClock(600);
  const { accScore } = record(client).silver!;
  expect(accScore).toBeGreaterThan(0);
  const errors = [await ask(client, 'SEASON_SILVER_GET_PET_SCORE'), await ask(client, 'SEASON_SILVER_GET_PET_SCORE')];
  expect(errors.map(({ error }) => error === 0)).toEqual([true, false]);
  expect(record(client).silver!.totalScore).toBe(accScore);
});

it.each([
  ['crusade', 1, seatFirstPet],
  ['schedule', 4, (client: TestClient) => ask(client, 'SEASON_SILVER_PET_BATTLE', { position: 1, petId: 1 })],
])('an absent player’s income counts for the ranks of the %s', async (_, type, place) => {
  const client = await enter(type);
  await place(client);
  const { roleId } = client;
  const season = withRole(server, roleId, turn => joinedSeason(turn)!);
  await client.close();
  expect(record(client).pet?.totalScore ?? record(client).silver?.totalScore).toBe(0);
  server.controls!.moveClock((season.end - withWorld(server, ({ now }) => now)) / 1000 + 60);
  const back = await TestClient.enter(server.port, `player${players}`);
  const { mailList } = await back.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK, {});
  expect(mailList.map(({ configId }) => configId)).toEqual(expect.arrayContaining([UNCLAIMED_MAIL, RANK_MAIL]));
});
