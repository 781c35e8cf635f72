import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EGlobalId, EItemId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { prepareRole } from '../testing/prepareRole';
import type { TestClient } from '../testing/TestClient';
import { type TestServer, testServer } from '../testing/testServer';
import { caughtUp, held, withRole, withWorld } from '../testing/work';
import { adventureBoard } from './adventureRank';
import { arenaLadder, weekOf } from './arena/scores';
import { eventOf, scores } from './crossArena/rounds';
import { amounts, summed } from './items';
import { damageBoard } from './worldBoss/lair';

const { ErrorCode } = serverproto;
const HOUR = 3600;

let server: TestServer;
let client: TestClient;
let other: TestClient;

/** Two players on a Saturday noon, without residents: robots take the other seats. */
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-03-07T12:00:00+08:00'), shouldAdvanceTime: true });
  server = await testServer({ residents: false });
  const setup = { level: 95, unlocked: ['arena', 'tower', 'crossArena'] } as const;
  client = await prepareRole(server, 'first', setup);
  other = await prepareRole(server, 'second', setup);
});
afterEach(async () => {
  await server.stop();
  vi.useRealTimers();
});

const mails = async (of = client) =>
  (await of.ask(CMD.CS_MAIL_LIST_REQ, CMD.SC_MAIL_LIST_ACK)).mailList.filter(({ configId }) => configId > 1);
const best = <Table extends 'ArenaCfg' | 'PvpArenaRankCfg'>(table: Table) => server.game.tables.rows(table)[0]!;

it('the arena offers its weakest robot to a player who is weaker than all of them', async () => {
  for (const name of ['third', 'fourth'])
    await prepareRole(server, name, { level: 95, unlocked: ['arena', 'tower', 'crossArena'] });
  const beginner = await prepareRole(server, 'beginner', { level: 1, unlocked: ['arena', 'tower', 'crossArena'] });
  beginner.send(CMD.CS_ARENA_REQ);
  await caughtUp(beginner);
  const robots = beginner.last(CMD.SC_ARENA_MATCH_ACK)!.matchInfo.filter(({ isRobot }) => isRobot);
  expect(robots.map(({ rankInfo }) => Number(rankInfo!.briefInfo!.curFightPower) <= 110_000)).toEqual([true]);
});

it('both arenas pay the places that they showed last', async () => {
  await server.stop();
  server = await testServer();
  client = await prepareRole(server, 'first', { level: 95, unlocked: ['arena', 'tower', 'crossArena'] });
  server.controls!.moveClock(33 * HOUR - 60);
  withWorld(server, world => {
    const [week, { round }] = [weekOf(world.now), eventOf(world)];
    const lead = (places: { score: number }[]) => places[0]!.score + 2 - 1000;
    arenaLadder.move(world, week, client.roleId, lead(arenaLadder.during(week).all(world)));
    scores.move(world, round, client.roleId, lead(scores.all(world, round)));
  });
  server.controls!.moveClock(120);
  const { DayReward, WeekReward } = best('ArenaCfg');
  const rewards = [DayReward, WeekReward, best('PvpArenaRankCfg').Reward];
  expect((await mails()).map(({ rewardList }) => rewardList)).toMatchObject(rewards.map(amounts));
});

it('the race of a new zone and the world boss pay the places that they showed last', async () => {
  await server.stop();
  server = await testServer();
  const accounts = ['first', 'second', 'third', 'fourth', 'fifth', 'sixth'];
  const clients = await Promise.all(accounts.map(name => prepareRole(server, name, { unlocked: 'all' })));
  server.controls!.moveClock(6 * 24 * HOUR + 17 * HOUR - 60);
  const boards = [adventureBoard, damageBoard];
  const shown = withWorld(server, world =>
    boards.map(board => {
      for (const [i, { roleId }] of clients.entries()) board.set(world, roleId, board.all(world)[8 * i]!.score);
      return clients.map(({ roleId }) => board.placeOf(world, roleId)!.rank);
    }),
  );
  server.controls!.moveClock(120);
  const boxes = await Promise.all(clients.map(mails));
  const paid = (id: number) =>
    boxes.map(box => Number(box.findLast(({ configId }) => configId === id)?.paramList.at(-1)));
  expect([paid(15), paid(7)]).toEqual(shown);
});

describe('the arena', () => {
  async function opponents(of = client) {
    of.send(CMD.CS_ARENA_REQ);
    await caughtUp(of);
    return of
      .last(CMD.SC_ARENA_MATCH_ACK)!
      .matchInfo.map(({ rankInfo, isRobot }) => ({ uid: String(rankInfo!.briefInfo!.uid), isRobot }));
  }
  const begin = (of: TestClient, uid: string) =>
    of.ask(CMD.CS_PLAYER_FIGHT_INFO_REQ, CMD.SC_PLAYER_FIGHT_INFO_ACK, { uid });
  const report = (targetUid: string, fightResult = 1) =>
    client.ask(CMD.CS_ARENA_RESULT_REQ, CMD.SC_ARENA_RESULT_ACK, { targetUid, fightResult });
  const beatRobot = async () => (await report((await opponents()).find(({ isRobot }) => isRobot)!.uid)).error;

  it('believes a result once, for a shown opponent, while tickets last', async () => {
    expect((await opponents()).map(({ isRobot }) => isRobot)).toEqual([false, true, true]);
    const shown = client.last(CMD.SC_ARENA_MATCH_ACK);
    await opponents();
    expect(client.last(CMD.SC_ARENA_MATCH_ACK), 'the opponents of a second look').toEqual(shown);
    expect((await report(other.roleId)).error).toBe(ErrorCode.ERROR_FAIL);
    await begin(client, client.roleId);
    expect((await report(client.roleId)).error).toBe(ErrorCode.ERROR_FAIL);
    await begin(client, other.roleId);
    expect((await report(other.roleId, 7)).error).toBe(ErrorCode.ERROR_FAIL);
    expect(await report(other.roleId)).toMatchObject({ score: 1012, targetScore: 994 });
    expect((await report(other.roleId)).error).toBe(ErrorCode.ERROR_FAIL);
    expect([await beatRobot(), await beatRobot(), await beatRobot()]).toEqual([
      0,
      0,
      ErrorCode.ERROR_ARENA_No_Challenge_Count,
    ]);
    for (const buyCount of [0, -1, 100, 99]) {
      expect((await client.ask(CMD.CS_ARENA_BUY_COUNT_REQ, CMD.SC_ARENA_BUY_COUNT_ACK, { buyCount })).error).not.toBe(
        0,
      );
    }
    server.controls!.moveClock(2 * HOUR + 1);
    expect(await beatRobot()).toBe(0);
    // The hour that is left over when a ticket comes counts towards the next one.
    for (const hours of [3, 1]) {
      server.controls!.moveClock(hours * HOUR);
      expect(await beatRobot()).toBe(0);
    }
  });

  it('other opponents cost gold', async () => {
    const renew = async () => (await client.ask(CMD.CS_ARENA_MATCH_REQ, CMD.SC_ARENA_MATCH_ACK)).error;
    expect(await renew()).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
    server.controls!.grant(client.roleId, amounts(server.game.tables.global(EGlobalId.arenaRefreshPrice)));
    expect([await renew(), await renew()]).toEqual([0, ErrorCode.ERROR_RES_NOT_ENOUGH]);
  });

  it('a paid refresh brings other players', async () => {
    for (const name of ['third', 'fourth', 'fifth'])
      await prepareRole(server, name, { level: 95, unlocked: ['arena'] });
    client.command('addres 1 3000');
    const people = async () => (await opponents()).filter(({ isRobot }) => !isRobot).map(({ uid }) => uid);
    let shown = await people();
    for (let i = 0; i < 5; i++) {
      await client.ask(CMD.CS_ARENA_MATCH_REQ, CMD.SC_ARENA_MATCH_ACK);
      const fresh = await people();
      expect(new Set([...shown, ...fresh]).size).toBe(4);
      shown = fresh;
    }
  });

  it('a beaten player finds the attack in the log and can avenge it once', async () => {
    await opponents();
    await begin(client, other.roleId);
    await report(other.roleId);
    const latest = async () =>
      (await other.ask(CMD.CS_ARENA_BAT_REPORT_LIST_REQ, CMD.SC_ARENA_BAT_REPORT_LIST_ACK)).report[0]!.report!;
    const avenge = async (entry: serverproto.ArenaBattleReport) => {
      await begin(other, client.roleId);
      return other.ask(CMD.CS_ARENA_BAT_REPORT_REVENGE_REQ, CMD.SC_ARENA_BAT_REPORT_REVENGE_ACK, {
        battleResult: 1,
        report: entry,
      });
    };
    const entry = await latest();
    expect(entry.battleLossScore).toBe(-6);
    expect(await avenge(entry)).toMatchObject({ score: 1007, report: { battleLossScore: 13 } });
    expect((await avenge(entry)).error).toBe(ErrorCode.ERROR_FAIL);

    // A player who was far ahead loses more than a win would bring, and gets all of it back.
    withWorld(server, world => arenaLadder.move(world, weekOf(world.now), other.roleId, 400));
    await opponents();
    await begin(client, other.roleId);
    await report(other.roleId);
    const fall = await latest();
    expect(fall.battleLossScore).toBeLessThan(-6);
    expect((await avenge(fall)).changeScore).toBe(-fall.battleLossScore);
  });

  it('pays each day and the week once, also after a break, and then begins anew', async () => {
    await beatRobot();
    server.controls!.moveClock(4 * 24 * HOUR);
    const { DayReward, WeekReward } = best('ArenaCfg');
    expect(await mails()).toMatchObject([
      { configId: 2, rewardList: amounts(DayReward) },
      { configId: 2, rewardList: amounts(DayReward) },
      { configId: 3, rewardList: amounts(WeekReward) },
    ]);
    await opponents();
    expect(client.last(CMD.SC_ARENA_RANK_LIST_ACK)).toMatchObject({ selfRank: 0, selfScore: 1000, rankList: [] });
  });

  it('pays the last rank of a band as its first', async () => {
    await beatRobot();
    withWorld(server, world => {
      for (let rank = 1; rank < 10; rank++) arenaLadder.during(weekOf(world.now)).set(world, String(rank), 2000);
    });
    server.controls!.moveClock(12 * HOUR);
    expect(await mails()).toMatchObject([
      { configId: 2, rewardList: amounts(server.game.tables.rows('ArenaCfg')[3]!.DayReward) },
    ]);
  });
});

describe('the tower', () => {
  const begin = (towerLevel: number) =>
    client.ask(CMD.CS_CLIMBING_TOWER_BEGIN_REQ, CMD.SC_CLIMBING_TOWER_BEGIN_ACK, { towerLevel });
  const end = (towerLevel: number) =>
    client.ask(CMD.CS_CLIMBING_TOWER_END_REQ, CMD.SC_CLIMBING_TOWER_END_ACK, { towerLevel });
  const sweep = () => client.ask(CMD.CS_CLIMBING_TOWER_SWAP_REQ, CMD.SC_CLIMBING_TOWER_SWAP_ACK);
  const choose = (opType: number, towerLevel: number, more = {}) =>
    client.ask(CMD.CS_CLIMBING_TOWER_BUFF_SELECT_REQ, CMD.SC_CLIMBING_TOWER_BUFF_SELECT_ACK, {
      opType,
      towerLevel,
      ...more,
    });

  it('pays a floor that was begun, and its first reward only the first time', async () => {
    const crystals = async () => (await begin(1).then(() => end(1))).rewardList.filter(({ key }) => key === 2).length;
    expect((await end(1)).error).toBe(ErrorCode.ERROR_CLIMBING_TOWER_OUT_OF_TIME);
    expect((await begin(2)).error).toBe(ErrorCode.ERROR_CLIMBING_TOWER_NOT_CUR_TOWER);
    expect(await crystals()).toBe(1);
    expect((await end(1)).error).toBe(ErrorCode.ERROR_CLIMBING_TOWER_NOT_CUR_TOWER);
    server.controls!.moveClock(24 * HOUR);
    expect(await crystals()).toBe(0);
  });

  it('raises a buff that is held up to its last level', async () => {
    for (const level of [9, 10]) {
      withRole(server, client.roleId, ({ role }) => {
        const { state } = role.parts['towerRun'] as { state: object };
        Object.assign(state, { floor: 21, choiceFloor: 20, offers: [11], buffs: [{ id: 11, level }] });
      });
      expect((await choose(3, 20)).roleTower!.buffList).toMatchObject([{ buffLv: 10 }]);
    }
  });

  it('sweeps only far below the record, and refuses choices that were not offered', async () => {
    client.command('towerlevel 40 60');
    expect((await sweep()).error).toBe(ErrorCode.ERROR_FAIL);
    client.command('towerlevel 1 41');
    const swept = await sweep();
    expect(swept.roleTower).toMatchObject({ curTowerLevel: 21, selectBuff: { towerLevel: 10 } });
    const floors = server.game.tables.rows('TowerCfg').slice(0, 20);
    expect(swept.rewardList).toMatchObject(summed(floors.flatMap(({ LevelReward }) => amounts(LevelReward))));
    const refused = [choose(3, 20), choose(3, 10, { buffIndex: 3 }), choose(2, 10, { targetSlot: 1 }), choose(4, 10)];
    for (const reply of refused) expect((await reply).error).not.toBe(0);
    expect((await choose(3, 10)).roleTower).toMatchObject({
      buffList: [{ slotId: 1 }],
      selectBuff: { towerLevel: 20 },
    });
    expect((await choose(1, 20)).roleTower!.selectBuff!.selectList).toEqual([]);
    expect((await choose(3, 20)).error).not.toBe(0);
    server.controls!.moveClock(24 * HOUR);
    const { tower } = await client.ask(CMD.CS_CLIMBING_TOWER_INFO_REQ, CMD.SC_CLIMBING_TOWER_INFO_ACK);
    expect(tower).toMatchObject({ curTowerLevel: 1, maxTowerLevel: 41, buffList: [] });
  });
});

describe('the arena across servers', () => {
  const info = () => client.ask(CMD.CS_CROSS_ARENA_INFO_REQ, CMD.SC_CROSS_ARENA_INFO_RES);
  const report = () =>
    client.ask(CMD.CS_CROSS_ARENA_FIGHT_REQ, CMD.SC_CROSS_ARENA_FIGHT_RES, {
      opponentUid: other.roleId,
      fightResult: 1,
    });
  async function fight() {
    await client.ask(CMD.CS_CROSS_ARENA_FIGHT_INFO_REQ, CMD.SC_CROSS_ARENA_FIGHT_INFO_RES);
    await client.ask(CMD.CS_CROSS_ARENA_GET_FIGHT_INFO_REQ, CMD.SC_CROSS_ARENA_GET_FIGHT_INFO_RES, {
      targetUid: other.roleId,
    });
    return (await report()).errcode;
  }

  it('takes five fights that were begun, and sells another only to a player who can pay', async () => {
    expect(await fight()).toBe(0);
    const scores = [client, other].map(who =>
      who.ask(CMD.CS_CROSS_ARENA_FIGHT_INFO_REQ, CMD.SC_CROSS_ARENA_FIGHT_INFO_RES).then(reply => reply.fightScore),
    );
    const { AtkScore1, DefScore1 } = server.game.tables.rows('PvpArenaCfg')[0]!;
    expect(await Promise.all(scores)).toEqual([1000 + AtkScore1, 1000 - DefScore1]);
    expect(held(server, client, EItemId.petexp)).toBe(240);
    expect((await report()).errcode).toBe(ErrorCode.ERROR_FAIL);
    server.controls!.moveClock(60);
    for (let left = 4; left > 0; left--) await fight();
    expect(await fight()).toBe(ErrorCode.ERROR_ARENA_No_Challenge_Count);
    const { CS_CROSS_ARENA_FIGHT_HISTORY_REQ, SC_CROSS_ARENA_FIGHT_HISTORY_RES } = CMD;
    const log = async () =>
      (await client.ask(CS_CROSS_ARENA_FIGHT_HISTORY_REQ, SC_CROSS_ARENA_FIGHT_HISTORY_RES, { page: 1 })).fightHistory;
    const duels = await log();
    expect(Number(duels[0]!.AttackTime)).toBeGreaterThan(Number(duels[4]!.AttackTime));
    const order = { goodsId: 1000001, shopType: serverproto.PayGoodsType.EPayType_PVPArenaGift, count: 1 };
    const buy = async () => (await client.ask(CMD.CS_PAY_INFO_GET_REQ, CMD.SC_PAY_INFO_GET_ACK, order)).error;
    expect(await buy()).toBe(ErrorCode.ERROR_RES_NOT_ENOUGH);
    client.command('addres 2 1000');
    for (let bought = 0; bought < 10; bought++) expect(await buy()).toBe(0);
    expect([await buy(), await fight()]).toEqual([ErrorCode.ERROR_ARENA_No_By_Count, 0]);
    server.controls!.moveClock(24 * HOUR);
    expect(await buy()).toBe(0);
    server.controls!.moveClock(7 * 24 * HOUR);
    expect(await log(), 'the log of the next round').toEqual([]);
  });

  it('the opponent in the middle brings the score of that seat, even after a look at another one', async () => {
    await prepareRole(server, 'third', { level: 95, unlocked: ['arena', 'tower', 'crossArena'] });
    const shown = await client.ask(CMD.CS_CROSS_ARENA_FIGHT_INFO_REQ, CMD.SC_CROSS_ARENA_FIGHT_INFO_RES);
    const opponentUid = String(shown.normalPlayer!.briefInfo!.uid);
    const another = shown.strongPlayer ?? shown.weakPlayer;
    for (const targetUid of [opponentUid, another!.briefInfo!.uid]) {
      await client.ask(CMD.CS_CROSS_ARENA_GET_FIGHT_INFO_REQ, CMD.SC_CROSS_ARENA_GET_FIGHT_INFO_RES, { targetUid });
    }
    const fought = { opponentUid, fightResult: 1 };
    const { addScore } = await client.ask(CMD.CS_CROSS_ARENA_FIGHT_REQ, CMD.SC_CROSS_ARENA_FIGHT_RES, fought);
    expect(addScore).toBe(server.game.tables.rows('PvpArenaCfg')[0]!.AtkScore3);
  });

  it('a paid refresh brings other opponents', async () => {
    for (const name of ['third', 'fourth', 'fifth', 'sixth', 'seventh']) {
      await prepareRole(server, name, { level: 95, unlocked: ['arena', 'tower', 'crossArena'] });
    }
    client.command('addres 2 1000');
    const shown = await client.ask(CMD.CS_CROSS_ARENA_FIGHT_INFO_REQ, CMD.SC_CROSS_ARENA_FIGHT_INFO_RES);
    const fresh = await client.ask(CMD.CS_CROSS_ARENA_MATCH_REQ, CMD.SC_CROSS_ARENA_MATCH_RES);
    const seats = [shown, fresh].flatMap(reply => [reply.strongPlayer, reply.normalPlayer, reply.weakPlayer]);
    expect(new Set(seats.map(seat => String(seat!.briefInfo!.uid))).size).toBe(6);
  });

  it('walks its phases by the calendar, settles once and names the champion', async () => {
    await fight();
    const states = [];
    for (const hours of [33.5, 2, 1]) {
      server.controls!.moveClock(hours * HOUR);
      states.push((await info()).curState);
    }
    expect([states, await fight()]).toEqual([[3, 4, 1], ErrorCode.ERROR_ARENA_NOT_IN_SEASON]);
    expect(String((await info()).champions!.briefInfo!.uid)).toBe(client.roleId);
    server.controls!.moveClock(8 * 24 * HOUR);
    expect((await info()).curState).toBe(2);
    expect(await mails()).toMatchObject([{ configId: 23, rewardList: amounts(best('PvpArenaRankCfg').Reward) }]);
  });
});
