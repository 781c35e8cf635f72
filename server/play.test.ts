import { afterAll, beforeAll, expect, it } from 'vitest';
import { seededRandom } from '../src/battle/sim/random';
import { EItemId } from '../src/core/Enums';
import { EventMgr } from '../src/core/EventMgr';
import { TimeMgr } from '../src/core/TimeMgr';
import { G_TimerData } from '../src/core/TimerData';
import { game, setHost } from '../src/engine';
import { nodeHost } from '../src/engine/host/node/nodeHost';
import { CMD, classById, type MessageOf, type Properties, serverproto } from '../src/net/schema';
import { WsMgr } from '../src/net/WsMgr';
import type { Piece } from './features/pieces';
import { type TestServer, testServer } from './testing/testServer';

/** `CUTS=2000 npx vitest run server/play` for a long run; `SEED` repeats one. */
const cuts = Number(process.env['CUTS'] ?? 200);
const seed = Number(process.env['SEED'] ?? 1);

const { ERROR_OK, ERROR_ROLE_NOT_FOUND } = serverproto.ErrorCode;

let server: TestServer;
beforeAll(async () => {
  server = await testServer();
  setHost(nodeHost());
});
afterAll(() => server.stop());

/** The game's own socket client as the game uses it: a role that plays, and hooks that restore its connection. */
class Player {
  readonly ws = new WsMgr();
  roleId: string | undefined;
  session = '';
  dialogs = 0;
  readonly relinks: string[] = [];

  constructor(readonly openId: string) {
    EventMgr.Instance.NetEvent.Register(
      CMD.SC_STARTUP_INFO_NTF,
      (notice: serverproto.SCStartupInfoNtf) => {
        this.roleId = String(notice.roleBase!.id);
      },
      this,
    );
    this.ws.init({
      roleId: () => this.roleId,
      login: () => this.login(),
      resume: async () => {
        const { openId, roleId: uid, session } = this;
        return (
          (await this.ask(CMD.CS_RECONNECT_REQ, CMD.SC_RECONNECT_ACK, { openId, uid, session })) ?? Promise.reject()
        );
      },
      relinked: full => this.relinks.push(full ? 'login' : 'resume'),
      showWait: () => {},
      showLate: () => {},
      openErrorDialog: () => this.dialogs++,
      loginShown: () => false,
    });
  }

  async enter(): Promise<void> {
    await new Promise<void>((resolve, reject) => {
      this.ws.connect(`ws://127.0.0.1:${server.port}`, resolve, () => reject(new Error('No connection')));
    });
    if ((await this.login()).error === ERROR_ROLE_NOT_FOUND) {
      await this.ask(CMD.CS_CREATE_ROLE_REQ, CMD.SC_CREATE_ROLE_ACK, { jobId: 1 });
    }
  }

  async login(): Promise<serverproto.SCLoginAck> {
    const message = { openId: this.openId, selectZone: 12, client: this.ws.client };
    const reply = await this.ask(CMD.CS_LOGIN_REQ, CMD.SC_LOGIN_ACK, message);
    if (!reply) throw new Error('No reply');
    this.session = reply.session;
    return reply;
  }

  ask<Id extends CMD, Reply extends CMD>(id: Id, replyId: Reply, message: Properties<MessageOf<Id>> = {}) {
    return this.ws.sendMsg(id, classById(id)!.create(message as object) as MessageOf<Id>, replyId, () => {});
  }
}

/** Lets the game's clock run while the network does its work. */
async function playUntil(done: () => boolean | undefined, seconds = 60, speed = 50): Promise<boolean> {
  const end = game.time + seconds * 1000;
  while (!done() && game.time < end) {
    const begun = performance.now();
    await new Promise(resolve => setTimeout(resolve, 1));
    // A busy machine is not a slow network.
    game.step((Math.min(performance.now() - begun, 5) * speed) / 1000);
  }
  return Boolean(done());
}

const requestsOf = (player: Player, name: string) =>
  server.controls!.requests(player.roleId).filter(request => request.name === name);

it('a swallowed reply leads to a resumed session, and play goes on', async () => {
  const player = new Player('patient');
  const entered = player.enter();
  await playUntil(() => player.roleId !== undefined);
  await entered;
  server.controls!.swallow('SC_GET_SERVER_TIME_ACK');
  const begun = game.time;
  const lost = player.ask(CMD.CS_GET_SERVER_TIME_REQ, CMD.SC_GET_SERVER_TIME_ACK);
  expect(await playUntil(() => player.relinks.length > 0)).toBe(true);
  expect(game.time - begun).toBeGreaterThan(15_000);
  expect(game.time - begun).toBeLessThan(30_000);
  expect(await lost).toBeUndefined();
  expect(player.relinks).toEqual(['resume']);
  const next = player.ask(CMD.CS_GET_SERVER_TIME_REQ, CMD.SC_GET_SERVER_TIME_ACK);
  expect(await next).toMatchObject({ timeOffset: 28_800 });
  // Pings leave every five seconds, but not before there is a role.
  await playUntil(() => requestsOf(player, 'CS_PING_REQ').length > 5);
  expect(server.controls!.requests().filter(({ name, roleId }) => name === 'CS_PING_REQ' && !roleId)).toEqual([]);
  player.ws.end();
});

it('moving the clock reaches the client with the next heartbeat', async () => {
  const player = new Player('clockwatcher');
  const entered = player.enter();
  await playUntil(() => player.roleId !== undefined);
  await entered;
  const { Instance: clock } = TimeMgr;
  const before = clock.getOpenServerDays(G_TimerData.m_timeOffset);
  server.controls!.moveClock(86_400);
  const begun = game.time;
  expect(await playUntil(() => clock.getOpenServerDays(G_TimerData.m_timeOffset) === before + 1)).toBe(true);
  expect(game.time - begun).toBeLessThan(10_000);
  player.ws.end();
});

it('when the server stops, the client keeps trying for a minute before the player learns of it', async () => {
  const other = await testServer();
  const player = new Player('last');
  await new Promise<void>(resolve => player.ws.connect(`ws://127.0.0.1:${other.port}`, resolve));
  await player.login();
  const begun = game.time;
  await other.stop();
  expect(await playUntil(() => player.dialogs > 0, 80)).toBe(true);
  expect(game.time - begun).toBeGreaterThan(55_000);
  expect(game.time - begun).toBeLessThan(75_000);
});

it(`a connection cut at ${cuts} random moments loses nothing and does nothing twice`, {
  timeout: 600_000,
}, async () => {
  const random = seededRandom(seed);
  const player = new Player('unlucky');
  const entered = player.enter();
  await playUntil(() => player.roleId !== undefined);
  await entered;
  const roleId = player.roleId!;
  server.controls!.grant(roleId, [{ key: EItemId.stamina, value: 1_000_000 }]);

  let flag = 0;
  let keptFlag = 0;
  let brokenDown = 0;
  let unsettled = 0;
  let ended = false;
  const settled = async <T>(asked: Promise<T>) => {
    unsettled++;
    const reply = await asked;
    unsettled--;
    return reply;
  };
  const writeFlags = async () => {
    while (!ended) {
      const value = ++flag;
      const write = { key: 'WATCHED_LABOR', value: String(value), opt: 2 };
      const reply = await settled(player.ask(CMD.CS_TRANSMIT_DATA_REQ, CMD.SC_TRANSMIT_DATA_ACK, write));
      if (reply?.error === ERROR_OK) keptFlag = value;
      await game.wait(20);
    }
  };
  const fight = async () => {
    while (!ended) {
      const chest = await settled(player.ask(CMD.CS_OPEN_CHEST_REQ, CMD.SC_OPEN_CHEST_ACK, { style: 1, count: 1 }));
      for (const { id: equipId } of (chest?.equip ?? []) as unknown as Piece[]) {
        const reply = await settled(player.ask(CMD.CS_EQUIP_DECOMPOSE_REQ, CMD.SC_EQUIP_DECOMPOSE_ACK, { equipId }));
        if (reply?.error === ERROR_OK) brokenDown++;
      }
      await game.wait(20);
    }
  };
  const askTime = async () => {
    while (!ended) {
      await settled(player.ask(CMD.CS_GET_SERVER_TIME_REQ, CMD.SC_GET_SERVER_TIME_ACK));
      await game.wait(20);
    }
  };
  const work = Promise.all([writeFlags(), fight(), askTime()]);

  for (let cut = 0; cut < cuts; cut++) {
    const at = game.time + random() * 400;
    await playUntil(() => game.time >= at);
    server.controls!.cut();
    // Sometimes the next cut comes before the connection is back.
    if (cut % 3) await playUntil(() => !player.ws.reconnecting);
  }
  ended = true;
  await playUntil(() => unsettled === 0);
  expect(unsettled).toBe(0);
  player.ws.end();
  game.step(1);
  await work;

  const kept = Number(server.game.member('unlucky', 12)!.flags['WATCHED_LABOR']);
  expect([kept, keptFlag, player.dialogs]).toEqual([flag, flag, 0]);
  const { pieces, events } = server.game.roles.get(roleId)!.parts as {
    pieces: { lastId: number; fallen: Piece[] };
    events: Record<number, number>;
  };
  const decomposed = events[serverproto.TaskEvent.Decompose_Equip_Count] ?? 0;
  expect([decomposed, pieces.lastId, pieces.fallen]).toEqual([brokenDown, brokenDown, []]);
  expect(brokenDown).toBeGreaterThan(cuts / 10);
});
