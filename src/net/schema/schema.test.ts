import { readdirSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import protobuf from 'protobufjs';
import { expect, it } from 'vitest';
import { loadSchema } from '../../../tools/build/schema';
import { seededRandom } from '../../battle/sim/random';
import { randomRecord } from './fuzz';
import {
  CMD,
  classById,
  classByName,
  className,
  classOf,
  type MessageClass,
  Reader,
  serverproto,
  Writer,
} from './index';

const names = Object.entries(CMD).filter((entry): entry is [string, number] => typeof entry[1] === 'number');

it.each([
  ['CS_LOGIN_REQ', 'CSLoginReq'],
  ['CS_W_BOSS_INFO_REQ', 'CSWBossInfoReq'],
  ['SS_ROLE_X8_SERVER_LOG_NTF', 'SSRoleX8ServerLogNtf'],
  ['SC_WISH_SLOT_REQ_ACK', 'SCWishSlotReqAck'],
  ['SC_FIGHT_POWER_CHAGNE_NTF', 'SCFightPowerChagneNtf'],
])('%s is carried by the class %s', (message, type) => {
  expect(className(message)).toBe(type);
});

it('every id has a class, except the marker and those whose class writes an abbreviation in capitals', () => {
  const without = names.filter(([, id]) => !classById(id)).map(([name]) => name);
  expect(without).toHaveLength(51);
  expect(without).toContain('MSG_BEGIN');
  expect(without).toContain('SC_GUILD_BATTLE_CP_RANK_ACK');
  expect(classByName('SCGuildBattleCPRankAck')).toBeDefined();
  expect(classById(24369)).toBe(serverproto.CSCrossGuildBattleRoomBattleHistoryRes);
});

it('enumerations answer both ways, and keep the numbers that peers know', async () => {
  const enums = (await loadSchema('proto')).nestedArray.filter(item => item instanceof protobuf.Enum);
  expect(enums.length).toBeGreaterThan(0);
  for (const { name, values, valuesById } of enums) {
    expect({ ...serverproto[name as keyof typeof serverproto] }, name).toEqual({ ...values, ...valuesById });
  }
  expect([CMD.SC_PING_ACK, CMD.SC_PAY_GUILD_BATTLE_SHOP_CHANGE_NTF]).toEqual([6001, 24414]);
  expect(serverproto.ErrorCode.ERROR_ROLE_NOT_FOUND).toBe(3);
});

it('what was not set reads as its zero', () => {
  const notice = serverproto.SCStartupInfoNtf.create({ roleBase: null, serverTime: undefined });
  expect(notice.roleBase).toBeNull();
  expect(notice.serverTime.toNumber()).toBe(0);
  expect(Object.keys(notice)).toEqual([]);
  const pet = serverproto.RolePet.decode(new Uint8Array());
  expect([pet.battlePet, pet.unlock, pet.helpLineup, pet.pet]).toEqual([0, false, [], {}]);
  pet.helpLineup.push(1);
  expect(new serverproto.RolePet().helpLineup).toEqual([]);
});

it('64-bit values stay exact, given as text, number or value', () => {
  const big = '9007199254740993123';
  const sent = serverproto.CSReconnectReq.create({ uid: big });
  const received = serverproto.CSReconnectReq.decode(serverproto.CSReconnectReq.encode(sent).finish());
  expect(received.uid.toString()).toBe(big);
  const again = serverproto.CSGetPlayerDetailReq.create({ uid: received.uid, targetUid: -5 });
  const detail = serverproto.CSGetPlayerDetailReq.decode(serverproto.CSGetPlayerDetailReq.encode(again).finish());
  expect([detail.uid.toString(), detail.targetUid.toNumber()]).toEqual([big, -5]);
});

it('maps are keyed by decimal text', () => {
  const sent = serverproto.RoleInvitation.create({ roleInvitation: { '9007199254740993123': 1, 0: 2 } });
  const received = serverproto.RoleInvitation.decode(serverproto.RoleInvitation.encode(sent).finish());
  expect(received.roleInvitation).toEqual({ '9007199254740993123': 1, '0': 2 });
});

it('a class without fields writes nothing and skips everything', () => {
  const CSMailListReq = classByName('CSMailListReq')!;
  expect(CSMailListReq.encode(CSMailListReq.create({ uid: 5 } as object)).finish()).toHaveLength(0);
  const bytes = serverproto.SCLoginAck.encode(serverproto.SCLoginAck.create({ error: 3, session: 'x' })).finish();
  expect(Object.keys(CSMailListReq.decode(bytes))).toEqual([]);
  expect(() => CSMailListReq.decode(bytes.subarray(0, bytes.length - 1))).toThrow();
});

it('decoding stops after the given length', () => {
  const writer = Writer.create();
  serverproto.SCLoginAck.encode(serverproto.SCLoginAck.create({ error: 3 }), writer);
  const length = writer.len;
  serverproto.SCLoginAck.encode(serverproto.SCLoginAck.create({ error: 19 }), writer);
  for (const type of [serverproto.SCLoginAck, classByName('CSMailListReq')!] as MessageClass[]) {
    const reader = Reader.create(writer.finish());
    type.decode(reader, length);
    expect(serverproto.SCLoginAck.decode(reader).error).toBe(19);
  }
});

it.each([
  ['a length past the end', [0x12, 5, 65]],
  ['an unknown wire type', [0x0f, 1]],
  ['a cut number', [0x08, 0x80]],
  ['field number 0', [0x00, 0]],
])('%s is no message', (_, bytes) => {
  expect(() => serverproto.SCLoginAck.decode(new Uint8Array(bytes))).toThrow();
});

it('the type address follows the prefix', () => {
  expect(serverproto.SCLoginAck.getTypeUrl('any/')).toBe('any//serverproto.SCLoginAck');
  expect(classOf(new serverproto.SCLoginAck())).toBe(serverproto.SCLoginAck);
  expect(classOf({ error: 1 })).toBeUndefined();
});

it('every class writes and reads the very bytes that protobufjs does', async () => {
  const schema = await loadSchema('proto');
  const random = seededRandom(7);
  const types = schema.nestedArray.filter(item => item instanceof protobuf.Type);
  expect(types.length).toBeGreaterThan(500);
  for (const type of types) {
    const ours = classByName(type.name)!;
    for (let i = 0; i < 5; i++) {
      const record = randomRecord(type, random);
      const bytes = Buffer.from(type.encode(type.fromObject(record)).finish());
      expect(Buffer.from(ours.encode(ours.create(record)).finish()).equals(bytes), type.name).toBe(true);
      expect(Buffer.from(ours.encode(ours.decode(bytes)).finish()).equals(bytes), type.name).toBe(true);
    }
  }
});

it('each file imports whatever it uses, and none imports itself by way of others, so that protoc reads them', () => {
  const files = readdirSync('proto').map(name => `proto/${name}`);
  const schema = new protobuf.Root().loadSync(files).lookup('serverproto') as protobuf.Namespace;
  const importsOf = (file: string) =>
    [...readFileSync(file, 'utf8').matchAll(/^import "(.*)";/gm)].map(([, name]) => `proto/${name}`);
  for (const type of schema.nestedArray.filter(item => item instanceof protobuf.Type)) {
    const used = type.fieldsArray.map(field => field.resolve().resolvedType?.filename ?? type.filename!);
    expect([type.filename, ...importsOf(type.filename!)], type.name).toEqual(expect.arrayContaining(used));
  }
  const follow = (file: string, before: string[]) => {
    expect(before).not.toContain(file);
    for (const next of importsOf(file)) follow(next, [...before, file]);
  };
  for (const file of files) follow(file, []);
});

it('docs/protocol.md names only messages that exist', () => {
  const named = readFileSync('docs/protocol.md', 'utf8').match(/\b(CS|SC)_\w+_(REQ|ACK|RES|NTF)\b/g) ?? [];
  expect(named.length).toBeGreaterThan(20);
  expect(named.filter(name => !(name in CMD))).toEqual([]);
});

it('the schema stays small enough to load fast', () => {
  const code = readFileSync(new URL('./generated/messages.js', import.meta.url));
  expect(gzipSync(code).length).toBeLessThan(250_000);
});
