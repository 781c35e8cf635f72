import { afterEach, expect, it, vi } from 'vitest';
import { seededRandom } from '../../../src/battle/sim/random';
import { EItemId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { HOUR, WEEK } from '../../game/calendar';
import { prepareRole } from '../../testing/prepareRole';
import { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, held, moveToMorning, tasksOfType, withRole, withWorld, ZONE } from '../../testing/work';
import { amounts, summed } from '../items';
import { players } from '../players';
import { todayOf } from './state';

let server: TestServer;
afterEach(() => server.stop());

const hours = (count: number) => server.controls!.moveClock(Math.ceil(count * 3600));

/** On a Monday at six in the morning, in a zone whose residents have had a week to grow. */
async function start(residents = false): Promise<void> {
  server = await testServer({ residents, random: seededRandom(1) });
  moveToMorning(server, 'nextWeek');
  server.controls!.setZone(ZONE, { openTime: server.game.clock.now() - WEEK });
}

const player = (account: string, commands: string[] = []) =>
  prepareRole(server, account, { level: 60, unlocked: ['guild', 'mail', 'mine'], commands });
const read = (who: TestClient) => who.ask(CMD.CS_BATTLE_STORM_PLAYER_INFO_REQ, CMD.SC_BATTLE_STORM_PLAYER_INFO_ACK);
const challenge = (who: TestClient, target: object) =>
  who.ask(CMD.CS_BATTLE_STORM_CHALLENGE_REQ, CMD.SC_BATTLE_STORM_CHALLENGE_ACK, target);
const report = async (who: TestClient, posIdx: number, posUid: string | number, battleResult = true) => {
  const message = { posIdx, posUid, battleResult };
  const reply = who.ask(CMD.CS_BATTLE_STORM_CHALLENGE_RESULT_REQ, CMD.SC_BATTLE_STORM_CHALLENGE_RESULT_ACK, message);
  return (await reply).error;
};
const holderOf = async (who: TestClient, id: number) =>
  String((await read(who)).playerPosData.find(({ posIdx }) => posIdx === id)?.ownerBrief?.uid);

it('believes a result only for the fight that was begun, once, while challenges last', async () => {
  await start();
  const [ann, bob] = [await player('ann'), await player('bob')];
  expect(await report(ann, 401, 3003)).not.toBe(0);
  for (const posIdx of [101, 999]) expect((await challenge(ann, { posIdx })).error).not.toBe(0);

  await challenge(ann, { posIdx: 401 });
  await challenge(bob, { posIdx: 401 });
  expect(await report(ann, 201, 3001)).not.toBe(0);
  expect(await report(ann, 401, 3003)).toBe(0);
  expect(held(server, ann, EItemId.mineBattleScore)).toBe(20);
  expect(await report(ann, 401, 3003)).not.toBe(0);
  // The guard that the second one beat has gone.
  expect(await report(bob, 401, 3003)).toBe(3650);
  expect((await challenge(bob, { posIdx: 401 })).fightInfo).toBeNull();
  expect(await holderOf(bob, 401)).toBe(ann.roleId);

  // All of bob's challenges are left.
  const next = async () => (await challenge(bob, { posIdx: 402 })).error || (await report(bob, 402, 3003, false));
  for (let left = 5; left > 0; left--) expect(await next()).toBe(0);
  expect(await next()).not.toBe(0);
  server.controls!.grant(bob.roleId, [{ key: EItemId.spar, value: 1000 }]);
  await bob.ask(CMD.CS_BATTLE_STORM_BUY_CHALLENGE_COUNT_REQ, CMD.SC_BATTLE_STORM_BUY_CHALLENGE_COUNT_ACK);
  expect(await next()).toBe(0);
  expect(await next()).not.toBe(0);
});

it('takes none of the day for a fight that was begun before it, or before an update that had it spent at once', async () => {
  await start();
  const ann = await player('ann');
  const freeLeft = () => withRole(server, ann.roleId, turn => todayOf(turn).freeLeft);
  await challenge(ann, { posIdx: 401 });
  hours(24);
  expect([await report(ann, 401, 3003, false), freeLeft()]).toEqual([0, 5]);

  const target = { position: 401, defender: '3003', isGuard: true };
  withRole(server, ann.roleId, ({ role }) =>
    Object.assign(role.parts, { 'fight/mine': { lastId: 2, open: { target } } }),
  );
  expect([await report(ann, 401, 3003, false), freeLeft()]).toEqual([0, 5]);
});

it('shares one reward time among the positions of a day, and settles day and week once', async () => {
  await start();
  const ann = await player('ann', ['addres 2 100']);
  await ann.ask(CMD.CS_CREATE_GUILD_REQ, CMD.SC_CREATE_GUILD_ACK, {
    guildName: '星火',
    banner: 1,
    slogan: '一起冒险',
    joinType: 2,
    joinLevel: 1,
  });
  await challenge(ann, { posIdx: 501 });
  hours(1);
  await challenge(ann, { posIdx: 201 });
  await report(ann, 201, 3001);
  hours(9);
  const evening = await read(ann);
  // The seconds of the move may cost the last minute.
  expect([60 * 5 + 180 * 30, 60 * 5 + 179 * 30]).toContain(evening.boxCount);
  expect([evening.leftTime, await holderOf(ann, 201)]).toEqual([0, 'undefined']);
  expect((await challenge(ann, { posIdx: 501 })).error).not.toBe(0);
  const done = withRole(server, ann.roleId, ({ role }) =>
    tasksOfType(role, serverproto.TaskType.BattleStorm).filter(({ state }) => state === 1),
  );

  const mails = async () => (await ann.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK)).mailList;
  hours(24);
  await read(ann);
  // The ranks of the day; tasks and guilds wait for the week's end.
  expect((await mails()).map(({ configId }) => configId).filter(id => id >= 18 && id <= 20)).toEqual([19]);
  hours(7 * 24);
  expect((await read(ann)).leftTime).toBe(4 * HOUR);
  const mailList = await mails();
  const paid = [18, 19, 20].map(id => mailList.filter(({ configId }) => configId === id));
  const { tables } = server.game;
  expect(paid).toMatchObject([
    [{ rewardList: summed(done.flatMap(({ id }) => amounts(tables.row('TaskCfg', id)!.Reward))) }],
    [{ rewardList: amounts(tables.rows('MineRankCfg')[0]!.Reward) }],
    [{ rewardList: amounts(tables.rows('MineGuildRankCfg')[0]!.Reward) }],
  ]);
});

it('gives everybody another hour once the flag is unlocked, even those who hold a position already', async () => {
  await start();
  const ann = await player('ann');
  await challenge(ann, { posIdx: 501 });
  hours(3);
  ann.command('minescore 300000');
  await caughtUp(ann);
  hours(1.5);
  expect(await holderOf(ann, 501)).toBe(ann.roleId);
  hours(5);
  const { leftTime, boxCount } = await read(ann);
  expect([leftTime, boxCount, await holderOf(ann, 501)]).toEqual([0, 5 * 60 * 5, 'undefined']);
});

it('fills the map with residents and leaves guards for the player', async () => {
  await start(true);
  const ann = await player('ann');
  hours(10);
  const { playerPosData } = await read(ann);
  expect(playerPosData.filter(({ ownerBrief }) => ownerBrief).length).toBeGreaterThan(0);
  expect(playerPosData.filter(({ ownerRobotId }) => ownerRobotId === 3003).length).toBeGreaterThanOrEqual(3);
  const guilds = await ann.ask(CMD.CS_BATTLE_STORM_GUILD_RANK_REQ, CMD.SC_BATTLE_STORM_GUILD_RANK_ACK);
  expect(guilds.rank.length).toBeGreaterThan(2);
});

it('rates its guards on the scale of players, the inner ones higher', async () => {
  await start();
  const ann = await player('ann');
  const { playerPosData } = await read(ann);
  const power = (id: number) => Number(playerPosData.find(({ posIdx }) => posIdx === id)!.robotFightPower);
  expect(power(401)).toBeGreaterThan(withWorld(server, world => players.power(world, ann.roleId)) / 2);
  expect(power(301)).toBeGreaterThan(power(401));
  expect(power(201)).toBeGreaterThan(power(301));
});

it('lets residents of similar power attack a tower once its protection is over', async () => {
  await start(true);
  // Partners make up for the equipment that the residents have.
  const ann = await player('ann', ['setpartner 102 300', 'setpartner 104 300', 'setpartner 108 300', 'setteam 150']);
  await challenge(ann, { posIdx: 405 });
  expect(await report(ann, 405, 3003)).toBe(0);
  const log = async () => (await ann.ask(CMD.CS_BATTLE_STORM_LOG_REQ, CMD.SC_BATTLE_STORM_LOG_ACK)).logList;
  hours(0.9);
  expect(await log()).toHaveLength(0);
  hours(3);
  expect((await log()).length).toBeGreaterThan(0);
});

it('tells a player who was away that the tower is lost, once', async () => {
  await start();
  const [ann, bob] = [await player('ann'), await player('bob')];
  await challenge(ann, { posIdx: 401 });
  await report(ann, 401, 3003);
  await ann.close();
  hours(1.1);
  await challenge(bob, { posIdx: 401 });
  expect(await report(bob, 401, ann.roleId)).toBe(0);
  const told = async () => (await TestClient.enter(server.port, 'ann')).last(CMD.SC_BATTLE_STORM_BE_CHALLENGED_NTF);
  expect((await told())?.isChallengerWin).toBe(true);
  expect(await told()).toBeUndefined();
});

it('lets a player whose position has left the tables come back, and ends the day for all', async () => {
  await start();
  const ann = await player('ann');
  await challenge(ann, { posIdx: 401 });
  expect(await report(ann, 401, 3003)).toBe(0);
  const row = server.game.tables.row.bind(server.game.tables);
  vi.spyOn(server.game.tables, 'row').mockImplementation((name, id) =>
    name === 'MineCfg' && id === 401 ? undefined : row(name, id),
  );
  const back = await TestClient.enter(server.port, 'ann');
  expect(back.last(CMD.SC_BATTLE_STORM_DATA_CHANG_NTF)!.selfPosData).toBeNull();
  await hours(24);
  expect((await read(back)).error).toBe(0);
});
