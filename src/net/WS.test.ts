import { beforeEach, expect, it, vi } from 'vitest';

import { ETransmitDataKey, SDK_REPORT_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { SC_STARTUP_INFO_NTF, TimeMgr } from '../core/TimeMgr';
import { G_TimerData } from '../core/TimerData';
import { UserTransmitData } from '../core/UserTransmitData';
import { headlessHost, setHost } from '../engine';
import { request, requestById } from './request';
import { CMD, serverproto } from './schema';
import { ScriptedServer, settled } from './scriptedServer';
import { transmitData, WS } from './WS';

const { CS_TRANSMIT_DATA_REQ, SC_TRANSMIT_DATA_ACK } = CMD;

let server: ScriptedServer;
/** What the server keeps; a key that is missing is refused. */
let kept: Record<string, string>;

beforeEach(async () => {
  kept = { WATCHED_STORYID: '10005', WATCHED_TRACK: '', WATCHED_LABOR: '3:20:false' };
  server = new ScriptedServer().on<serverproto.CSTransmitDataReq>(CS_TRANSMIT_DATA_REQ, (request, connection) => {
    if (request.opt === 2) kept[request.key] = request.value;
    const value = kept[request.key];
    const reply = value === undefined ? { error: 1 } : { value };
    setImmediate(() => connection.push(SC_TRANSMIT_DATA_ACK, serverproto.SCTransmitDataAck.create(reply)));
  });
  setHost(headlessHost({ sockets: server.connect }));
  WS.end();
  await new Promise<void>(resolve => WS.connect('ws://192.localhost:1', resolve));
});

const keys = () => server.received.map(({ message }) => (message as serverproto.CSTransmitDataReq).key);

it('entering the game reads four texts; one that is refused is absent', async () => {
  await UserTransmitData.init();
  expect(keys()).toEqual(['WATCHED_STORYID', 'WATCHED_DRAMA', 'WATCHED_TRACK', 'WATCHED_LABOR']);
  expect(UserTransmitData.get(ETransmitDataKey.WATCHED_DAYLABOR)).toBe('3:20:false');
  expect(UserTransmitData.get(ETransmitDataKey.WATCHED_DRAMA)).toBeUndefined();
});

it('a read that follows a save gets its own reply, and a lost connection ends all of them', async () => {
  UserTransmitData.save('WATCHED_DRAMA', '1001');
  expect(UserTransmitData.get('WATCHED_DRAMA')).toBe('1001');
  expect(await transmitData('WATCHED_STORYID', '', 1)).toBe('10005');
  const lost = [transmitData('WATCHED_STORYID', '', 1), transmitData('WATCHED_TRACK', '', 1)];
  await Promise.resolve();
  WS.end();
  expect(await Promise.allSettled(lost)).toEqual([
    { status: 'rejected', reason: 0 },
    { status: 'rejected', reason: 0 },
  ]);
  UserTransmitData.save('WATCHED_DRAMA', '1001,1002');
  await settled();
  await new Promise<void>(resolve => WS.connect('ws://server', resolve));
  await UserTransmitData.catchUp();
  expect(kept.WATCHED_DRAMA).toBe('1001,1002');
});

it('the first breakdown of a piece is reported once for each role', async () => {
  const reported = vi.fn();
  const target = {};
  EventMgr.Instance.GameEvent.Register(SDK_REPORT_MSG.track_play, reported, target);
  await UserTransmitData.init();
  UserTransmitData.DecompareEqiupFirst();
  UserTransmitData.DecompareEqiupFirst();
  await settled();
  await UserTransmitData.init();
  UserTransmitData.DecompareEqiupFirst();
  EventMgr.Instance.GameEvent.UnRegisterAll(target);
  expect(reported.mock.calls).toEqual([[true]]);
  expect(kept.WATCHED_TRACK).toBe('false');
});

it('the start-up notice sets the clock and asks for the time of the server zone', async () => {
  expect(SC_STARTUP_INFO_NTF).toBe(CMD.SC_STARTUP_INFO_NTF);
  const clock = serverproto.SCGetServerTimeAck.create({ serverTime: 1_700_000_000_000, timeOffset: 3600 });
  server.reply(CMD.CS_GET_SERVER_TIME_REQ, CMD.SC_GET_SERVER_TIME_ACK, clock);
  const times = { serverTime: '1700000000000', createTime: 5, serviceStartTime: 999 };
  server.last.push(CMD.SC_STARTUP_INFO_NTF, serverproto.SCStartupInfoNtf.create(times));
  await settled();
  await settled();
  expect(TimeMgr.Instance.serverTimeSec).toBe(1_700_000_000);
  expect([TimeMgr.Instance.createTime, TimeMgr.Instance.serviceStartTime]).toEqual([5, 0]);
  expect([G_TimerData.m_time, G_TimerData.m_timeOffset]).toEqual([1_700_000_000_000, 3600]);
});

it('a refusal is never taken for an answer, whatever the reply calls its code', async () => {
  const { CS_MAIL_LIST_REQ, SC_MAIL_LIST_ACK, CS_CROSS_ARENA_INFO_REQ, SC_CROSS_ARENA_INFO_RES } = CMD;
  server.reply(CS_MAIL_LIST_REQ, SC_MAIL_LIST_ACK, serverproto.SCMailListAck.create({ error: 5 }));
  await expect(request('MAIL_LIST')).rejects.toMatchObject({ code: 5 });
  const refused = serverproto.SCCrossArenaInfoRes.create({ errcode: 2825 });
  server.reply(CS_CROSS_ARENA_INFO_REQ, SC_CROSS_ARENA_INFO_RES, refused);
  await expect(requestById(CS_CROSS_ARENA_INFO_REQ, null, SC_CROSS_ARENA_INFO_RES)).rejects.toMatchObject({
    code: 2825,
  });
  server.reply(CS_CROSS_ARENA_INFO_REQ, SC_CROSS_ARENA_INFO_RES);
  await expect(requestById(CS_CROSS_ARENA_INFO_REQ, null, SC_CROSS_ARENA_INFO_RES)).resolves.toBeDefined();
  WS.end();
  await expect(request('MAIL_LIST')).rejects.toMatchObject({ code: 0 });
});
