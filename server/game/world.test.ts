import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EItemId, EUnlockId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { features } from '../features';
import { growth } from '../features/growth';
import { give, holding, pay } from '../features/items';
import { privilege } from '../features/privileges';
import { refill } from '../features/refills';
import { retireTasks, startTasks } from '../features/tasks';
import { TestClient } from '../testing/TestClient';
import { type TestServer, testServer } from '../testing/testServer';
import { caughtUp, tasksOfType, withRole, withWorld } from '../testing/work';
import { calendar, DAY, HOUR, MINUTE } from './calendar';
import type { Feature, Features } from './Feature';
import { fightTickets } from './fights';
import type { Job } from './Jobs';
import { periods } from './periods';
import { part } from './Role';
import { daily } from './renewing';
import { Refusal, refuse, request, requestBy } from './requests';
import { shared } from './shared';

// The mechanisms that all features share, tried with features of the test's own.

const { ErrorCode, TaskType } = serverproto;
/** A Wednesday. */
const START = Date.parse('2026-03-04T12:00:00+08:00');
/** A request that no feature of the game answers. */
const { CS_GET_MAP_RANK_REQ: TRIAL, SC_GET_MAP_RANK_ACK: TRIAL_REPLY } = CMD;

const log = shared('testLog', () => ({ lines: [] as string[] }));
const local = (time: number) => new Date(time + 8 * HOUR).toISOString().slice(5, 16);

let server: TestServer;
let clients: TestClient[];

async function start(added: Features, players = 1): Promise<void> {
  server = await testServer({ features: { ...added, ...features }, residents: false });
  clients = [];
  for (let i = 0; i < players; i++) clients.push(await TestClient.enter(server.port, `player${i}`));
}

async function stayOff(milliseconds: number): Promise<void> {
  await server.restart();
  vi.setSystemTime(Date.now() + milliseconds);
  clients = [await TestClient.enter(server.port, 'player0')];
}

const lines = () => withWorld(server, world => log.read(world)?.lines ?? []);

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: START }));
afterEach(async () => {
  await server?.stop();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it.each([
  ['stores and announces all three', false, 100],
  ['stores and announces nothing when it is refused at its end', true, 0],
])('a request that gives to three roles, its sender among them, %s', async (_, refused, coins) => {
  const share = request(TRIAL, TRIAL_REPLY, turn => {
    for (const id of ids) give(turn.other(id), [{ key: EItemId.coin, value: 100 }]);
    log.edit(turn).lines.push('shared');
    turn.tellAll(ids, CMD.SC_FUN_UNLOCK_NTF, { data: 99 });
    turn.schedule('later', '', turn.now + HOUR);
    turn.afterReply(CMD.SC_PAY_FOR_GOODS_NTF, { goodsId: 1 });
    return refused ? refuse() : undefined;
  });
  await start(
    { trial: { requests: [share], jobs: { later: { run: world => log.edit(world).lines.push('job') } } } },
    3,
  );
  const ids = clients.map(({ roleId }) => roleId);
  for (const client of clients) {
    await caughtUp(client);
    client.received.length = 0;
  }

  await clients[0]!.ask(TRIAL, TRIAL_REPLY);
  await Promise.all(clients.map(caughtUp));
  const notices = refused ? [] : ['SC_ROLE_BASE_INFO_NTF', 'SC_FUN_UNLOCK_NTF'];
  expect(clients.map(({ names }) => names.slice(0, -1))).toEqual([
    [...notices, CMD[TRIAL_REPLY], ...(refused ? [] : ['SC_PAY_FOR_GOODS_NTF'])],
    notices,
    notices,
  ]);
  await stayOff(2 * HOUR);
  expect(ids.map(id => withRole(server, id, turn => holding(turn, EItemId.coin)))).toEqual([coins, coins, coins]);
  expect(lines()).toEqual(refused ? [] : ['shared', 'job']);
});

it('after thirty days off every job has run once for each of its times, in order, despite one that fails', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const note = (name: string) => (world: Parameters<typeof log.edit>[0]) =>
    log.edit(world).lines.push(`${local(world.now)} ${name}`);
  const jobs: Feature['jobs'] = {
    testDaily: { at: { hour: 21 }, run: note('daily') },
    testWeekly: { at: { hour: 21, minute: 30, weekday: 0 }, run: note('weekly') },
    testRecent: { at: { hour: 9 }, catchUp: DAY, run: note('recent') },
    testOnce: { run: (world, key) => note(key)(world) },
    testSplit: {
      at: { hour: 10 },
      catchUp: DAY,
      mayRefuse: true,
      keys: () => ['first', 'refused', 'last'],
      run(world, key) {
        note(key)(world);
        if (key === 'refused') refuse();
      },
    },
    testBroken: {
      at: { hour: 20 },
      run(world) {
        note('broken')(world);
        throw new Error('broken');
      },
    },
  };
  await start({ trial: { jobs } });
  withWorld(server, world => {
    for (const key of ['moved', 'cancelled']) world.schedule('testOnce', key, START + HOUR);
    world.schedule('testOnce', 'moved', START + 10 * DAY);
    world.cancel('testOnce', 'cancelled');
  });
  await stayOff(30 * DAY);

  const expected = [
    ...Array.from({ length: 30 }, (_, day) => `${local(START + day * DAY + 9 * HOUR)} daily`),
    ...['03-08', '03-15', '03-22', '03-29'].map(sunday => `${sunday}T21:30 weekly`),
    '03-14T12:00 moved',
    '04-03T09:00 recent',
    '04-03T10:00 first',
    '04-03T10:00 last',
  ].sort();
  expect(lines()).toEqual(expected);
  expect(errors).toHaveBeenCalledTimes(30);
  await stayOff(HOUR);
  expect(lines()).toEqual(expected);
});

it.each([true, false])(
  'what opens by the day is announced at the login; the night had its jobs before: %s',
  async early => {
    const visit: Job = { at: { hour: 3 }, run: world => void world.other(roleId) };
    await start({ trial: { jobs: { testVisit: visit } } });
    const { roleId } = clients[0]!;
    withRole(server, roleId, ({ role }) => Object.assign(growth(role), { level: 60 }));
    await server.restart();
    vi.setSystemTime(START + 4 * DAY);
    if (early) server.game.runJobs();
    const back = await TestClient.enter(server.port, 'player0');
    await caughtUp(back);
    const told = back.received.flatMap(({ id, message }) =>
      id === CMD.SC_FUN_UNLOCK_NTF ? (message as serverproto.SCFunUnlockNtf).data : [],
    );
    expect(told).toContain(EUnlockId.mine);
  },
);

it('days turn at five and weeks on Monday, once and only forwards', async () => {
  const today = daily('testDaily', () => ({ used: 0 }));
  await start({
    trial: {
      newDay: (turn, days) => void log.edit(turn).lines.push(`day ${days}`),
      newWeek: turn => void log.edit(turn).lines.push('week'),
    },
  });
  const useAt = (time: string) => {
    vi.setSystemTime(Date.parse(`2026-${time}:00+08:00`));
    return withRole(server, clients[0]!.roleId, turn => ++today(turn).used);
  };
  const times = ['03-04T12:00', '03-05T04:59', '03-05T05:00', '03-04T12:00', '03-09T04:59', '03-09T05:00'];
  expect(times.map(useAt)).toEqual([1, 2, 1, 2, 1, 1]);
  expect(lines()).toEqual(['week', 'day 0', 'day 1', 'day 3', 'week', 'day 1']);
  expect([calendar.nextDay, calendar.nextWeek, calendar.thisMonth].map(begin => local(begin(START)))).toEqual([
    '03-05T05:00',
    '03-09T05:00',
    '03-01T05:00',
  ]);
});

it.each([0, 1, 2])('time never runs back for long, whatever the machine says; steps to a restart: %i', async most => {
  await start({});
  const YEAR = 365 * DAY;
  const steps: [what: string, machine: number, game: number][] = [
    ['a year ahead for an evening', YEAR, YEAR],
    ['put right', HOUR, YEAR],
    ['goes on from there', DAY + HOUR, YEAR + DAY],
    ['ahead again, which gains nothing', YEAR + 2 * DAY, YEAR + 2 * DAY],
    ['an empty battery', -30 * YEAR, YEAR + 2 * DAY],
    ['goes on from there', DAY - 30 * YEAR, YEAR + 3 * DAY],
    ['set by hand, a minute short', YEAR + 3 * DAY - MINUTE, YEAR + 3 * DAY - MINUTE],
  ];
  for (const [index, [what, machine, time]] of steps.entries()) {
    if (index % most === 0) await server.restart();
    vi.setSystemTime(START + machine);
    withWorld(server, world => expect(world.now - START, what).toBe(time));
  }
  server.game.moveClock(-YEAR);
  expect(server.game.clock.now() - START).toBe(3 * DAY - MINUTE);
});

it('periods follow one another without end, and one can be begun at once', async () => {
  const wars = periods('testWars', () => ({
    firstDay: 2,
    rounds: [
      { id: 7, phases: [DAY, DAY], pause: DAY },
      { id: 8, phases: [DAY] },
    ],
  }));
  const name = (period?: { id: number; phase: number }) => (period ? `${period.id}.${period.phase}` : '-');
  const jobs = wars.jobs((world, before, now) => {
    log.edit(world).lines.push(`${local(world.now)} ${name(before)} ${name(now)}`);
  }, 6 * DAY);
  await start({ trial: { jobs } });
  await stayOff(5 * DAY);
  withWorld(server, world => wars.begin(world, 8));
  await stayOff(DAY);
  expect(lines()).toEqual([
    '03-05T00:00 - 7.0',
    '03-06T00:00 7.0 7.1',
    '03-07T00:00 7.1 -',
    '03-08T00:00 - 8.0',
    '03-09T00:00 8.0 7.0',
    '03-09T12:00 7.0 8.0',
    '03-10T12:00 8.0 7.0',
  ]);
  // Now is 06-18T12:00. The first change that is not too old follows the last one that was told.
  await stayOff(100 * DAY);
  expect(lines()[7]).toBe('06-13T12:00 7.0 8.0');
});

it('a running round keeps its id when an earlier one leaves the plan', async () => {
  const rounds = [7, 8, 9].map(id => ({ id, phases: [DAY] }));
  const wars = periods('testRounds', () => ({ firstDay: 1, rounds }));
  await start({ trial: { jobs: wars.jobs(() => {}) } });
  const running = () => withWorld(server, world => wars.current(world)?.id);
  await stayOff(DAY);
  expect(running()).toBe(8);
  rounds.shift();
  expect(running()).toBe(8);
});

const handler = request(TRIAL, TRIAL_REPLY, () => undefined);
const rank = (styles: number[]) =>
  requestBy(CMD.CS_PLAYER_RANK_REQ, CMD.SC_PLAYER_RANK_ACK, 'style', styles, () => ({}));

it.each<[string, Feature, Feature?]>([
  ['request', { requests: [handler] }],
  ['value of a shared request', { requests: [rank([90, 91])] }, { requests: [rank([91])] }],
  ['received item', { receives: { 9001: () => {} } }],
  ['item class', { holds: { 9001: { show() {} } } }],
  ['job', { jobs: { same: { run() {} } } }],
  ['debug command', { commands: { same() {} } }, { textCommands: { same() {} } }],
])('two claims on one %s stop the start and name both features', async (_, first, second = first) => {
  await expect(start({ first, second })).rejects.toThrow(/both first and second/);
});

it('a stored name can be taken once', () => {
  expect(() => part('bag', () => ({}))).toThrow(/items\.ts.*world\.test\.ts/);
});

it('features may share a request by value and a start-up record by field', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const startup = () => ({ roleTask: { extra: 1 } }) as object;
  await start({ first: { requests: [rank([90])], startup } });
  const ask = (style: number) => clients[0]!.ask(CMD.CS_PLAYER_RANK_REQ, CMD.SC_PLAYER_RANK_ACK, { style, page: 1 });
  expect([(await ask(90)).error, (await ask(2)).style, (await ask(91)).error]).toEqual([0, 2, ErrorCode.ERROR_FAIL]);
  expect(clients[0]!.last(CMD.SC_STARTUP_INFO_NTF)!.roleTask!.taskList.length).toBeGreaterThan(0);
  await server.stop();

  await expect(start({ first: { startup }, second: { startup } })).rejects.toThrow();
  expect(String(errors.mock.calls[0]![1])).toMatch(/roleTask\.extra is claimed by both first and second/);
});

it('the ledger takes whole numbers from 0, stops at what a field carries, and tells its listeners', async () => {
  const events: string[] = [];
  await start({
    trial: {
      on: {
        gained: (_, item, count) => void events.push(`+${count} of ${item}`),
        spent: (_, item, count) => void events.push(`-${count} of ${item}`),
      },
    },
  });
  withRole(server, clients[0]!.roleId, turn => {
    // What the role got at its start is not looked at here.
    events.length = 0;
    for (const value of [-7, 0.5, Number.NaN, Number.POSITIVE_INFINITY]) {
      for (const book of [give, pay]) expect(() => book(turn, [{ key: EItemId.stamina, value }])).toThrow(Refusal);
    }
    expect(() => give(turn, [{ key: 100_101, value: 2e9 }])).toThrow(Refusal);
    for (const key of [1, 4, 109]) give(turn, [{ key, value: 3e9 }]);
    pay(turn, [{ key: EItemId.coin, value: 5 }]);
    expect([1, 4, 109].map(key => holding(turn, key))).toEqual([3e9 - 5, 2 ** 31 - 1, 2 ** 31 - 1]);
  });
  expect(events).toEqual(['+3000000000 of 1', '+3000000000 of 4', '+3000000000 of 109', '-5 of 1']);
});

it('a video finishes the one free task that it names, and no task of another kind', async () => {
  await start({});
  const [client] = clients as [TestClient];
  const rows = server.game.tables.rows('TaskCfg');
  const free = rows.find(({ TaskCondition }) => TaskCondition === '38:1')!.Id;
  const other = rows.find(({ TaskCondition }) => TaskCondition.startsWith('24:'))!.Id;
  const types = [TaskType.Daily, TaskType.Week];
  withRole(server, client.roleId, turn => {
    for (const type of types) startTasks(turn, type, [free, other]);
  });
  for (const taskId of [free, other]) client.send(CMD.CS_ROLE_FREE_TASK_FINISH_REQ, { taskId });
  await caughtUp(client);
  expect(client.last(CMD.SC_TASK_CHANGE_NTF)!.taskChangeList).toMatchObject([{ taskId: free, state: 1 }]);
  withRole(server, client.roleId, turn => {
    expect(types.flatMap(type => tasksOfType(turn.role, type).map(({ state }) => state))).toEqual([1, 0, 0, 0]);
    expect(types.map(type => retireTasks(turn, type).length > 0)).toEqual([true, false]);
  });
});

it('tickets refill with time up to their limit, and keep the time that has begun', async () => {
  await start({});
  const after = (hours: number, spent: number) => {
    vi.setSystemTime(START + hours * HOUR);
    return withRole(server, clients[0]!.roleId, turn => {
      const next = refill(turn, EItemId.guildWarFlag, { every: 2 * HOUR, max: 3 });
      const held = holding(turn, EItemId.guildWarFlag);
      pay(turn, [{ key: EItemId.guildWarFlag, value: spent }]);
      return [held, next && (next - START) / HOUR];
    });
  };
  expect([after(0, 0), after(10, 3), after(13, 0), after(14, 0), after(99, 0)]).toEqual([
    [3, 0],
    [3, 0],
    [1, 14],
    [2, 16],
    [3, 0],
  ]);
});

it('of privileges the highest of each feature counts, and features add up', async () => {
  const granting = (...values: number[]): Feature => ({ privileges: () => values.map(value => [900, value] as const) });
  await start({ first: granting(5, 20, 10), second: granting(3) });
  expect(withRole(server, clients[0]!.roleId, turn => privilege(turn, 900))).toBe(23);
  expect(clients[0]!.last(CMD.SC_STARTUP_INFO_NTF)!.rolePrivilege!.privilege).toMatchObject({ 900: 23 });
});

it('the end of a fight is believed once, for the fight that was begun, and also the day after', async () => {
  const tickets = fightTickets<string>('test');
  await start({});
  const begin = (target: string) => withRole(server, clients[0]!.roleId, turn => tickets.begin(turn, target));
  const end = (id?: number) => () => withRole(server, clients[0]!.roleId, turn => tickets.end(turn, { id }));
  expect(end()).toThrow(Refusal);
  const [abandoned, id] = [begin('first'), begin('second')];
  expect(end(abandoned)).toThrow(Refusal);
  expect(end(id)()).toBe('second');
  expect(end(id)).toThrow(Refusal);
  begin('slow');
  vi.setSystemTime(START + 20 * HOUR);
  expect(end()()).toBe('slow');
});

it('watchers of a topic get its notices until their watch lapses', async () => {
  await start({}, 2);
  withRole(server, clients[0]!.roleId, turn => turn.watch('home/1', 15));
  withRole(server, clients[1]!.roleId, turn => turn.watch('home/2', 15));
  for (const data of [1, 2]) {
    withWorld(server, world => world.tellWatchers('home/1', CMD.SC_FUN_UNLOCK_NTF, () => ({ data })));
    vi.setSystemTime(START + 16_000);
  }
  await Promise.all(clients.map(caughtUp));
  expect(clients.map(client => client.last(CMD.SC_FUN_UNLOCK_NTF)?.data)).toEqual([1, undefined]);
});
