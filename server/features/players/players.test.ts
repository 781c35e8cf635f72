import { afterEach, beforeEach, expect, it } from 'vitest';
import { seededRandom } from '../../../src/battle/sim/random';
import { EUnlockId } from '../../../src/core/Enums';
import { ForbiddenWordUtil } from '../../../src/data/words/ForbiddenWordUtil';
import { CMD } from '../../../src/net/schema';
import type { Feature } from '../../game/Feature';
import { Refusal, refuse } from '../../game/requests';
import { shared } from '../../game/shared';
import { prepareRole } from '../../testing/prepareRole';
import { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, withWorld } from '../../testing/work';
import { features } from '..';
import { ranking, settleRanks } from '../rankings';
import { players, residentsOf } from '.';

const DAY = 86_400;
const visits = shared('testVisits', () => ({ count: 0 }));
const trial: Feature = {
  detail: role => ({ region: `home of ${role.name}` }),
  live(world, { uid, number }) {
    visits.edit(world, uid).count++;
    if (number === 0) refuse();
  },
};

let server: TestServer;
let client: TestClient;

beforeEach(async () => {
  server = await testServer({ features: { ...features, trial }, random: seededRandom(3) });
  client = await TestClient.enter(server.port, 'player');
});
afterEach(() => server.stop());

it('residents keep their names and looks over a restart, and grow with their zone', async () => {
  const briefs = () => withWorld(server, world => residentsOf(world).map(({ uid }) => players.brief(world, uid)));
  const young = briefs();
  expect(new Set(young.map(({ nickName }) => nickName)).size).toBe(young.length);
  expect(young.filter(({ nickName }) => ForbiddenWordUtil.findWords(nickName!))).toEqual([]);
  await server.restart();
  server.controls!.moveClock(30 * DAY);
  const old = briefs();
  const looks = (list: typeof old) =>
    list.map(({ uid, nickName, fashionId, headId }) => [uid, nickName, fashionId, headId]);
  expect(looks(old)).toEqual(looks(young));
  expect(Number(old[0]!.curFightPower)).toBeGreaterThan(3 * Number(young[0]!.curFightPower));
  // Some stay within reach of a newcomer.
  expect(old.filter(({ baseLevel }) => baseLevel! < 30).length).toBeGreaterThan(5);
});

it('roles and residents are described alike, and the stronger wins their battle', () => {
  withWorld(server, world => {
    const strongest = residentsOf(world)[0]!;
    const foreign = residentsOf(world.inZone(1))[0]!.uid;
    const { roleId } = client;
    expect(players.power(world, roleId)).toBe(Number(client.last(CMD.SC_STARTUP_INFO_NTF)!.roleBase!.fightPower));
    const detail = players.detail(world, strongest.uid);
    expect([Object.keys(detail.equip!).length, detail.region]).toEqual([12, `home of ${strongest.name}`]);
    expect(players.detail(world, foreign).serverName).toBe('初见森林');
    expect([
      players.battle(world, strongest.uid, roleId).win,
      players.battle(world, strongest.uid, foreign).win,
    ]).toEqual([true, false]);
    for (const uid of ['', '0', '-5', '12000000900000200', '99000000900000001']) {
      expect(() => players.brief(world, uid)).toThrow(Refusal);
    }
  });
});

it('opponents are near the wanted power and have the function', () => {
  withWorld(server, world => {
    const own = residentsOf(world)[60]!.uid;
    const power = players.power(world, own);
    const found = players.near(world, { power, count: 5, except: [own] });
    expect([new Set(found).size, found.includes(own)]).toEqual([5, false]);
    for (const uid of found) expect(Math.abs(players.power(world, uid) / power - 1)).toBeLessThan(0.2);
    const weakest = (unlock: number) => players.near(world, { power: 1, count: 300, unlock }).at(-1);
    expect(weakest(0)).toBe(client.roleId);
    expect(players.level(world, weakest(EUnlockId.arena)!)).toBeGreaterThanOrEqual(18);
  });
});

it('after a month only the last day of the residents is played; a refused visit undoes only itself', () => {
  server.controls!.moveClock(30 * DAY);
  const counts = withWorld(server, world => residentsOf(world).map(({ uid }) => visits.read(world, uid)?.count));
  expect([counts[0], new Set(counts.slice(1))]).toEqual([undefined, new Set([4])]);
});

it('residents attack a player in the arena on the day of a visit, not while the machine sleeps', async () => {
  await prepareRole(server, 'sleeper', { level: 95, unlocked: 'all' });
  client = await TestClient.enter(server.port, 'sleeper');
  client.send(CMD.CS_ARENA_REQ);
  await caughtUp(client);
  server.controls!.moveClock(6 * DAY);
  const { report } = await client.ask(CMD.CS_ARENA_BAT_REPORT_LIST_REQ, CMD.SC_ARENA_BAT_REPORT_LIST_ACK);
  expect(report.length).toBeGreaterThan(1);
  expect(report.length).toBeLessThan(8);
});

it('a board ranks equal scores by time, mixes in residents, and pays roles by mail', async () => {
  const other = await TestClient.enter(server.port, 'other');
  const board = ranking('test', (_, { number }) => (number < 2 ? 100 - 60 * number : 0));
  withWorld(server, world => {
    const [first, second] = residentsOf(world).map(({ uid }) => uid);
    board.set(world, other.roleId, 50);
    board.set(world, client.roleId, 50);
    board.set(world, other.roleId, 50);
    board.during(7).set(world, client.roleId, 999);
    expect(board.add(world, second!, 5)).toBe(45);
    expect(board.all(world).map(({ uid }) => uid)).toEqual([first, other.roleId, client.roleId, second]);
    const rows = [
      { Rank: '1:2', Reward: '2:100' },
      { Rank: '3:10', Reward: '2:10' },
    ];
    settleRanks(world, board, rows, 19);
  });
  await Promise.all([client, other].map(caughtUp));
  expect([other, client].map(one => one.last(CMD.SC_MAIL_CHANGE_NTF)!.addMailList[0])).toMatchObject([
    { configId: 19, paramList: ['2'], rewardList: [{ value: 100 }] },
    { configId: 19, paramList: ['3'], rewardList: [{ value: 10 }] },
  ]);
});

it('the adventure ranking is full from the first day and follows the player', async () => {
  const ask = (page: number) => client.ask(CMD.CS_PLAYER_RANK_REQ, CMD.SC_PLAYER_RANK_ACK, { style: 2, page });
  expect(await ask(2)).toMatchObject({ total: 10, self: { rank: 0 }, rank: { length: 20, 0: { rank: 21 } } });
  client.command('skiprl 90010');
  const { self, rank } = await ask(1);
  expect([self!.rank, String(rank[0]!.briefInfo!.uid)]).toEqual([1, client.roleId]);
  expect((await ask(-1)).error).not.toBe(0);
});
