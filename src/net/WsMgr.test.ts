import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WebSocketServer } from 'ws';
import { seededRandom } from '../battle/sim/random';

import { EventMgr } from '../core/EventMgr';
import { TimeMgr } from '../core/TimeMgr';
import { game, type HeadlessHost, headlessHost, setHost } from '../engine';
import { nodeHost } from '../engine/host/node/nodeHost';
import { CMD, readFrame, serverproto, writeFrame } from './schema';
import { play, ScriptedServer, settled } from './scriptedServer';
import { type WsHooks, WsMgr, withoutSecrets } from './WsMgr';

const { CS_RENAME_REQ, SC_RENAME_ACK, CS_USE_ITEM_REQ, SC_USE_ITEM_ACK, CS_PING_REQ, SC_PING_ACK } = CMD;
const { CS_LOGIN_REQ, SC_LOGIN_ACK, CS_RECONNECT_REQ, SC_RECONNECT_ACK } = CMD;

let server: ScriptedServer;
let machine: HeadlessHost;
let ws: WsMgr;
let role: string | undefined;
let events: string[];

const logIn = (full: boolean) => async () => {
  const reply = full
    ? await ws.sendMsg(CS_LOGIN_REQ, new serverproto.CSLoginReq(), SC_LOGIN_ACK, () => {})
    : await ws.sendMsg(CS_RECONNECT_REQ, new serverproto.CSReconnectReq(), SC_RECONNECT_ACK, () => {});
  if (!reply) throw new Error('no reply');
  return reply;
};

const hooks: WsHooks = {
  roleId: () => role,
  login: logIn(true),
  resume: logIn(false),
  relinked: full => events.push(full ? 'logged in' : 'resumed'),
  showWait: shown => events.push(shown ? 'wait' : 'go on'),
  showLate: shown => events.push(shown ? 'late' : 'no longer late'),
  openErrorDialog: () => events.push('dialog'),
  loginShown: () => false,
};

beforeEach(async () => {
  events = [];
  role = undefined;
  server = new ScriptedServer()
    .reply(CS_LOGIN_REQ, SC_LOGIN_ACK)
    .reply(CS_RECONNECT_REQ, SC_RECONNECT_ACK)
    .on(CS_PING_REQ, (_, connection) =>
      connection.push(SC_PING_ACK, serverproto.SCPingAck.create({ curServerTime: 1_700_000_000_000 + game.time })),
    );
  machine = headlessHost({ sockets: server.connect });
  setHost(machine);
  ws = new WsMgr();
  ws.init(hooks);
  await new Promise<void>(resolve => ws.connect('ws://192.localhost:1', resolve));
});

afterEach(() => {
  ws.end();
  vi.restoreAllMocks();
});

const rename = (name: string) => serverproto.CSRenameReq.create({ name });
const sentIds = () => server.received.map(({ id }) => id);

it('frames are counted from 1, over connections too, and a request without a message is a bare header', async () => {
  const frames: Uint8Array[] = [];
  vi.spyOn(server.last, 'send').mockImplementation(frame => void frames.push(frame));
  ws.sendMsg(CMD.CS_ARENA_REQ);
  expect([...frames[0]!]).toEqual([0, 0, 24, 106, 0, 0, 0, 1, 0, 0]);
  ws.end();
  ws.connect('ws://192.localhost:1');
  await settled();
  ws.sendMsg(CS_RENAME_REQ, rename('a'));
  expect(server.received[0]).toMatchObject({ id: CS_RENAME_REQ, sequence: 2, connection: 1, message: { name: 'a' } });
});

it('replies go to the requests in the order of sending, even to one sent from inside a handler', async () => {
  let answered = 0;
  server.on(CS_RENAME_REQ, (_, connection) =>
    connection.push(SC_RENAME_ACK, serverproto.SCRenameAck.create({ error: ++answered })),
  );
  const got: string[] = [];
  const send = (name: string, then?: () => void) =>
    ws.sendMsg(CS_RENAME_REQ, rename(name), SC_RENAME_ACK, ({ error }) => {
      got.push(name + error);
      then?.();
    });
  const first = send('a', () => void send('c'));
  send('b');
  expect(await first).toMatchObject({ error: 1 });
  await settled();
  expect(got).toEqual(['a1', 'b2', 'c3']);
});

it('a numbered reply goes to the request that it names, even when another reply was lost', async () => {
  server.reply(CS_LOGIN_REQ, SC_LOGIN_ACK, serverproto.SCLoginAck.create({ numbered: true }));
  await hooks.login();
  const got: string[] = [];
  for (const name of ['a', 'b']) {
    ws.sendMsg(CS_RENAME_REQ, rename(name), SC_RENAME_ACK, ({ error }) => got.push(name + error));
  }
  const numbers = server.received.slice(1).map(({ sequence }) => sequence);
  // The reply to another request comes first, and nothing waits for it.
  for (const number of [1, numbers[1]!, numbers[0]!]) {
    server.last.deliver(writeFrame(SC_RENAME_ACK, number, serverproto.SCRenameAck.create({ error: number })));
    await settled();
  }
  expect(got).toEqual([`b${numbers[1]}`, `a${numbers[0]}`]);
});

it('the promise ends only after the handler has done its work, and after one that fails', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  server.reply(CS_RENAME_REQ, SC_RENAME_ACK).reply(CS_USE_ITEM_REQ, SC_USE_ITEM_ACK);
  let done = false;
  await ws.sendMsg(CS_RENAME_REQ, rename('a'), SC_RENAME_ACK, async () => {
    await settled();
    done = true;
  });
  expect(done).toBe(true);
  await ws.sendMsg(CS_USE_ITEM_REQ, null, SC_USE_ITEM_ACK, () => {
    throw new Error('broken window');
  });
  expect(log).toHaveBeenCalledOnce();
});

it('a send that cannot leave ends with its reason', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const reasons: string[] = [];
  const send = (message: { name: string }) =>
    ws.sendMsg(CS_RENAME_REQ, message, SC_RENAME_ACK, undefined, reason => reasons.push(reason));
  expect(await send({ name: 'a plain record' })).toBeUndefined();
  ws.end();
  expect(await send(rename('a'))).toBeUndefined();
  expect(reasons).toEqual(['invalid', 'closed']);
  expect(server.received).toEqual([]);
});

it('messages that nobody waits for go to the network bus with their number, and so do replies without a handler', async () => {
  const heard: unknown[] = [];
  const target = {};
  EventMgr.Instance.NetEvent.Register(CMD.SC_FUN_UNLOCK_NTF, (...args: unknown[]) => heard.push(args), target);
  EventMgr.Instance.NetEvent.Register(SC_RENAME_ACK, (...args: unknown[]) => heard.push(args), target);
  server.last.push(CMD.SC_FUN_UNLOCK_NTF, serverproto.SCFunUnlockNtf.create({ data: 13 }));
  server.reply(CS_RENAME_REQ, SC_RENAME_ACK);
  await ws.sendMsg(CS_RENAME_REQ, rename('a'), SC_RENAME_ACK);
  EventMgr.Instance.NetEvent.UnRegisterAll(target);
  expect(heard).toEqual([
    [{ data: 13 }, 1],
    [{}, 2],
  ]);
});

it('frames that are short, unknown or cut change nothing but end the request they would have answered', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const good = writeFrame(SC_RENAME_ACK, 1, serverproto.SCRenameAck.create({ error: 300 }));
  for (const bytes of [good.subarray(0, 9), writeFrame(17, 1), writeFrame(CMD.SC_GUILD_BATTLE_CP_RANK_ACK, 1)]) {
    server.last.deliver(bytes);
  }
  server.on(CS_RENAME_REQ, (_, connection) => connection.deliver(good.subarray(0, good.length - 1)));
  let reason = '';
  await ws.sendMsg(CS_RENAME_REQ, rename('a'), SC_RENAME_ACK, undefined, why => {
    reason = why;
  });
  expect(reason).toBe('invalid');
  expect(log.mock.calls.map(([text]) => text)).toEqual([
    '协议decode失败或解析后执行出错',
    'SCGuildBattleCpRankAck协议decode失败或解析后执行出错',
    'SCRenameAck协议decode失败或解析后执行出错',
  ]);
  expect(ws.isConnected()).toBe(true);
});

it('heartbeats begin when the role is known and follow five seconds after each reply', async () => {
  await play(8);
  expect(sentIds()).toEqual([]);
  role = '9007199254740993123';
  await play(13);
  expect(sentIds()).toEqual([CS_PING_REQ, CS_PING_REQ, CS_PING_REQ]);
  const [first, second, third] = server.received.map(({ time }) => time);
  expect([second! - first!, third! - second!]).toEqual([5000, 5000]);
  expect(server.received[0]!.message).toEqual({ openId: role });
  expect(TimeMgr.Instance.serverTime).toBeCloseTo(1_700_000_000_000 + game.time);
  role = undefined;
  await play(10);
  expect(sentIds()).toHaveLength(3);
});

it('a lost reply resumes the session on a new connection', async () => {
  ws.sendMsg(CS_RENAME_REQ, null, SC_RENAME_ACK);
  await play(1.9);
  expect(events).toEqual([]);
  await play(1.2);
  expect(events).toEqual(['late']);
  await play(10.9);
  expect(events).toEqual(['late']);
  await play(2.5);
  expect(events).toEqual(['late', 'wait', 'no longer late', 'resumed', 'go on']);
  expect(server.received.at(-1)).toMatchObject({ id: CS_RECONNECT_REQ, connection: 1 });
  await play(5);
  expect([ws.isConnected(), ws.reconnecting]).toEqual([true, false]);
});

it('the player sees that an answer is late until it comes or the connection is ended', async () => {
  server.on(CS_RENAME_REQ, async (_, connection) => {
    await game.wait(7000);
    connection.push(SC_RENAME_ACK, serverproto.SCRenameAck.create());
  });
  ws.sendMsg(CS_RENAME_REQ, null, SC_RENAME_ACK);
  await play(6);
  expect(events).toEqual(['late']);
  await play(1.5);
  expect(events).toEqual(['late', 'no longer late']);

  ws.sendMsg(CS_RENAME_REQ, null, SC_RENAME_ACK);
  await play(6);
  ws.end();
  await play(1.1);
  expect(events.slice(2)).toEqual(['late', 'no longer late']);
});

it.each([
  ['that serves none twice gets all of them again', true, ['1 a', '2 report', '3', '4 b', '7 late']],
  ['without a memory gets the reports of fights, and what had not left yet', false, ['2 report', '7 late']],
])('a request outlives its connection: a server %s', async (_, remembers, again) => {
  const welcome = serverproto.SCLoginAck.create({ remembers });
  const ends: string[] = [];
  const send = (name: string, id = CS_RENAME_REQ, replyId = SC_RENAME_ACK) =>
    ws.sendMsg(
      id,
      id === CS_RENAME_REQ ? rename(name) : null,
      replyId,
      () => ends.push(`${name} answered`),
      reason => ends.push(`${name} ${reason}`),
    );
  send('a');
  send('report', CMD.CS_W_BOSS_BATTLE_RESULT_REQ, CMD.SC_W_BOSS_BATTLE_RESULT_ACK);
  ws.sendMsg(CMD.CS_ARENA_REQ);
  send('b');
  send('time', CMD.CS_GET_SERVER_TIME_REQ, CMD.SC_GET_SERVER_TIME_ACK);
  server
    .reply(CS_RENAME_REQ, SC_RENAME_ACK)
    .reply(CMD.CS_W_BOSS_BATTLE_RESULT_REQ, CMD.SC_W_BOSS_BATTLE_RESULT_ACK)
    // A client that sends before its login has been answered is a stranger.
    .on(CS_LOGIN_REQ, (_, connection) => game.after(1000, () => connection.push(SC_LOGIN_ACK, welcome)));
  server.last.cut();
  await play(0.5);
  send('late');
  await play(0.25);
  expect(sentIds().slice(5)).toEqual([CS_LOGIN_REQ]);
  await play(2);
  const names: Record<number, string> = { [CMD.CS_W_BOSS_BATTLE_RESULT_REQ]: ' report', [CMD.CS_ARENA_REQ]: '' };
  const told = server.received.slice(6).map(({ id, sequence, message }) => {
    return sequence + (names[id] ?? ` ${(message as serverproto.CSRenameReq).name}`);
  });
  expect(told).toEqual(again);
  expect(ends).toEqual([
    'time reset',
    ...(remembers ? [] : ['a reset', 'b reset']),
    ...again.flatMap(name => (name === '3' ? [] : `${name.slice(2)} answered`)),
  ]);
  // What was answered is not sent a third time.
  const { length } = server.received;
  server.last.cut();
  await play(5);
  expect(sentIds().slice(length)).toEqual([CS_LOGIN_REQ]);
});

it('what the start-up notice makes the game ask for is asked for once on each connection, however many break', async () => {
  const welcome = serverproto.SCLoginAck.create({ remembers: true });
  server.on(CS_LOGIN_REQ, (_, connection) => {
    connection.push(SC_LOGIN_ACK, welcome);
    connection.push(CMD.SC_STARTUP_INFO_NTF);
  });
  const target = {};
  const fetch = () => void ws.sendMsg(CMD.CS_MAIL_LIST_REQ, null, CMD.SC_MAIL_LIST_ACK);
  EventMgr.Instance.NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, fetch, target);
  ws.sendMsg(CS_RENAME_REQ, rename('a'), SC_RENAME_ACK);
  for (let i = 0; i < 3; i++) {
    server.last.cut();
    await play(2);
  }
  EventMgr.Instance.NetEvent.UnRegisterAll(target);
  const again = [CS_LOGIN_REQ, CMD.CS_MAIL_LIST_REQ, CS_RENAME_REQ];
  expect(sentIds()).toEqual([CS_RENAME_REQ, ...again, ...again, ...again]);
});

it('a request that no connection brings a reply to is given up, and the game goes on', async () => {
  server.reply(CS_RECONNECT_REQ, SC_RECONNECT_ACK, serverproto.SCReconnectAck.create({ remembers: true }));
  let reason = '';
  ws.sendMsg(CS_RENAME_REQ, null, SC_RENAME_ACK, undefined, why => {
    reason = why;
  });
  await play(40);
  expect(reason).toBe('');
  await play(20);
  expect([reason, sentIds().filter(id => id === CS_RENAME_REQ).length]).toEqual(['timeout', 3]);
  expect([ws.isConnected(), ws.reconnecting]).toEqual([true, false]);
});

it.each([
  ['closes', () => server.last.cut()],
  ['fails', () => server.last.onError?.('broken')],
  ['is gone without an event', () => void (server.last.isOpen = false)],
])('an open connection that %s is restored by a full login', async (_, end) => {
  end();
  await play(2);
  expect(events).toEqual(['wait', 'logged in', 'go on']);
  expect(sentIds()).toEqual([CS_LOGIN_REQ]);
});

it('a connection that breaks right after it was restored covers the screen again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Whatever the game around makes of the news, the client goes on.
  ws.init({
    ...hooks,
    relinked() {
      throw new Error('broken screen');
    },
  });
  server.last.cut();
  await play(1);
  server.last.cut();
  await play(8);
  expect(events).toEqual(['wait', 'go on', 'wait', 'go on', 'go on']);
  expect([ws.isConnected(), ws.reconnecting, server.connections.length]).toEqual([true, false, 3]);
});

it.each<[string, (server: ScriptedServer) => void, number, number]>([
  ['a minute in which no connection opens', s => void (s.accepts = false), 20, 60],
  [
    'no role any more',
    s => void s.reply(CS_LOGIN_REQ, SC_LOGIN_ACK, serverproto.SCLoginAck.create({ error: 3 })),
    1,
    0,
  ],
  ['logins that are never answered', s => void s.on(CS_LOGIN_REQ, () => {}), 5, 75],
  ['connections that neither open nor fail', s => void (s.accepts = 'never'), 5, 75],
  ['a minute without a network', () => void (machine.online = false), 0, 60],
])('the error dialog opens after %s', async (_, prepare, attempts, seconds) => {
  role = '7';
  prepare(server);
  server.last.cut();
  if (seconds) await play(seconds - 1);
  expect(events).toEqual(seconds ? ['wait'] : []);
  await play(4);
  expect(events.at(-1)).toBe('dialog');
  expect(server.connections).toHaveLength(1 + attempts);
  await play(30);
  expect(server.connections).toHaveLength(1 + attempts);
});

it('five connections that break as soon as they are restored are enough', async () => {
  server.on(CS_LOGIN_REQ, (_, connection) => {
    connection.push(SC_LOGIN_ACK, serverproto.SCLoginAck.create());
    game.after(500, () => connection.cut());
  });
  server.last.cut();
  await play(60);
  expect([events.at(-1), server.connections.length]).toEqual(['dialog', 6]);
});

it('between two tunnels a moment with a network is enough', async () => {
  for (let tunnel = 0; tunnel < 2; tunnel++) {
    server.accepts = false;
    server.last.cut();
    await play(45);
    server.accepts = true;
    for (let tries = 0; tries < 40 && !ws.isConnected(); tries++) await play(0.1);
  }
  await play(4);
  expect(events).toEqual(['wait', 'logged in', 'go on', 'wait', 'logged in', 'go on', 'go on']);
});

it('the game goes on after a tunnel, even when the server has forgotten the session', async () => {
  server.reply(CS_RECONNECT_REQ, SC_RECONNECT_ACK, serverproto.SCReconnectAck.create({ error: 2 }));
  ws.sendMsg(CS_RENAME_REQ, null, SC_RENAME_ACK);
  await play(14);
  machine.online = false;
  await play(30);
  expect([events, server.connections.length]).toEqual([['late', 'wait', 'no longer late'], 1]);
  machine.online = true;
  await play(2);
  expect(events.slice(3)).toEqual(['logged in', 'go on']);
  expect(sentIds().slice(1)).toEqual([CS_RECONNECT_REQ, CS_LOGIN_REQ]);
});

it('in the background nothing is tried, and the return begins anew', async () => {
  server.accepts = false;
  server.last.cut();
  await play(10);
  machine.hide();
  const tries = server.connections.length;
  await play(600);
  expect([events, server.connections.length]).toEqual([['wait'], tries]);
  machine.show();
  await play(12);
  expect(events).toEqual(['wait']);
  server.accepts = true;
  await play(3);
  expect(events).toEqual(['wait', 'logged in', 'go on']);
});

it('a connection that died in the sleep is given up soon after the return, and one that answers stays', async () => {
  role = '7';
  for (const isAlive of [true, false]) {
    if (!isAlive) vi.spyOn(server.last, 'send').mockImplementation(() => {});
    machine.hide();
    machine.show();
    await play(6);
    expect(events).toEqual(isAlive ? [] : ['wait', 'resumed', 'go on']);
  }
});

it('after an end on purpose only the player connects again', async () => {
  const waiting = ws.sendMsg(CS_RENAME_REQ, null, SC_RENAME_ACK);
  ws.end();
  expect(await waiting).toBeUndefined();
  ws.onGameShow();
  await play(20);
  expect(server.connections).toHaveLength(1);
  expect(events).toEqual([]);
  ws.connect('ws://192.localhost:1');
  await settled();
  expect(ws.isConnected()).toBe(true);
});

it('an end stops a reconnect that is under way', async () => {
  server.accepts = 'never';
  server.last.cut();
  await play(1);
  ws.end();
  server.accepts = true;
  ws.connect('ws://192.localhost:1');
  await play(20);
  expect(events).toEqual(['wait', 'go on']);
  expect(server.connections).toHaveLength(3);
  expect(ws.isConnected()).toBe(true);
});

it('whatever moment a connection is cut at, every request ends and the client is connected or says so', async () => {
  const random = seededRandom(5);
  role = '7';
  server.reply(CS_RENAME_REQ, SC_RENAME_ACK).reply(CMD.CS_GET_SERVER_TIME_REQ, CMD.SC_GET_SERVER_TIME_ACK);
  for (let round = 0; round < 200; round++) {
    let ended = 0;
    let handled = 0;
    const count = () => void handled++;
    const sent = 1 + Math.floor(random() * 5);
    for (let i = 0; i < sent; i++) {
      ws.sendMsg(CS_RENAME_REQ, rename(String(i)), SC_RENAME_ACK, count, count).then(() => ended++);
      if (random() < 0.4) await settled();
      if (random() < 0.3) server.last.cut();
      if (random() < 0.1) server.last.onError?.('broken');
    }
    server.accepts = random() > 0.1;
    await play(random() * 8);
    server.accepts = true;
    await play(10);
    expect([ended, handled]).toEqual([sent, sent]);
    if (!ws.isConnected()) {
      expect(events.at(-1)).toBe('dialog');
      await new Promise<void>(resolve => ws.connect('ws://192.localhost:1', resolve));
    }
  }
});

it('it talks to a real socket', async () => {
  const real = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  await once(real, 'listening');
  real.on('connection', socket =>
    socket.on('message', (data: Buffer) => {
      const { name } = serverproto.CSRenameReq.decode(readFrame(data)!.body);
      socket.send(writeFrame(SC_RENAME_ACK, 1, serverproto.SCRenameAck.create({ error: name.length })));
    }),
  );
  try {
    ws.end();
    setHost(nodeHost());
    const { port } = real.address() as AddressInfo;
    await new Promise<void>((open, fail) => ws.connect(`ws://127.0.0.1:${port}`, open, fail));
    // Longer than the length field of a frame can tell.
    const reply = await ws.sendMsg(CS_RENAME_REQ, rename('x'.repeat(70_000)), SC_RENAME_ACK);
    expect(reply?.error).toBe(70_000);
    real.close();
    for (const socket of real.clients) socket.terminate();
    await vi.waitFor(() => expect(ws.isConnected()).toBe(false));
  } finally {
    real.close();
  }
});

it('the log shows no token, password or session', () => {
  const login = serverproto.CSLoginReq.create({ openId: 'a', platformToken: 'secret' });
  expect(withoutSecrets(login)).toEqual({ openId: 'a', platformToken: '***' });
});
