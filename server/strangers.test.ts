import protobuf from 'protobufjs';
import { expect, it, vi } from 'vitest';
import { seededRandom } from '../src/battle/sim/random';
import { EItemId } from '../src/core/Enums';
import { CMD, className } from '../src/net/schema';
import { features } from './features';
import { give, pay } from './features/items';
import { pick } from './game/chance';
import { request } from './game/requests';
import type { Turn } from './game/Turn';
import { prepareRole } from './testing/prepareRole';
import { testServer } from './testing/testServer';
import { caughtUp } from './testing/work';

const served = Object.values(features).flatMap(({ requests = [] }) => requests);

it('every request that the client sends has its rules on the server', () => {
  const files: Record<string, string> = import.meta.glob(
    ['../src/**/*.{ts,tsx}', '!../src/**/*.{test,sample,bench}.*', '!../src/**/{testing,generated}/**'],
    { query: '?raw', import: 'default', eager: true },
  );
  const sent = new Set(Object.values(files).flatMap(code => code.match(/(?<=CMD\.)CS_\w+_REQ\b/g) ?? []));
  expect(sent).toContain('CS_LOGIN_REQ');
  const names = new Set(served.map(({ id }) => CMD[id]));
  expect([...sent].filter(name => !names.has(name))).toEqual([]);
});

function schema(): protobuf.Root {
  const root = new protobuf.Root();
  const files: Record<string, string> = import.meta.glob('../proto/*.proto', {
    query: '?raw',
    import: 'default',
    eager: true,
  });
  for (const text of Object.values(files)) protobuf.parse(text, root);
  return root.resolveAll() as protobuf.Root;
}

// The stranger of the test server varies each of these further, and fails the test when the server stops.
it('every request is answered, whatever it holds and however often it comes', async () => {
  const random = seededRandom(1);
  const server = await testServer({ random });
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  const plenty = server.game.tables.rows('ItemCfg').flatMap(({ Id }) => (Id < 220 && Id !== 3 ? [[Id, 500]] : []));
  const setup = { level: 60, unlocked: 'all', items: { ...Object.fromEntries(plenty), coin: 5e6, spar: 2e5 } } as const;
  const other = await prepareRole(server, 'other', setup);
  const client = await prepareRole(server, 'stranger', setup);

  const value = (field: protobuf.Field, number: number): unknown => {
    if (field.resolvedType instanceof protobuf.Type) return record(field.resolvedType, number);
    if (field.type === 'bool') return random() < 0.5;
    if (field.type === 'string') return pick(random, ['阿星', String(number), other.roleId]);
    return field.long && random() < 0.5 ? other.roleId : number;
  };
  const record = ({ fieldsArray }: protobuf.Type, number: number): object =>
    Object.fromEntries(
      fieldsArray
        .filter(field => !field.map)
        .map(field => [
          field.name,
          field.repeated ? [value(field, number), value(field, number)] : value(field, number),
        ]),
    );

  const root = schema();
  const unanswered: string[] = [];
  for (const { id, reply, needs, only } of served) {
    if (needs !== 'role') continue;
    const type = root.lookup(`serverproto.${className(CMD[id]!)}`) as protobuf.Type | null;
    for (const number of [1, 2, 0, -1, 2 ** 31 - 1]) {
      const message = { ...(type && record(type, number)), ...(only && { [only.field]: only.values[0] }) };
      const replyId = typeof reply === 'function' ? reply(message as never) : reply;
      client.received.length = 0;
      client.send(id, message);
      client.send(id, message);
      await caughtUp(client);
      const replies = client.received.filter(({ id }) => id === replyId);
      if (replyId !== undefined && replies.length < 2) unanswered.push(`${CMD[id]} ${JSON.stringify(message)}`);
    }
  }
  const failures = complaints.mock.calls.map(([what, why]) => `${what} ${(why as Error)?.stack}`);
  complaints.mockRestore();
  expect([...unanswered, ...failures]).toEqual([]);
  await Promise.all([client.close(), other.close()]);
  await server.stop();
});

const coins = (value: number) => [{ key: EItemId.coin, value }];
const stone = [{ key: EItemId.stamina, value: 1 }];

it.each<[finding: string, rule: (turn: Turn, ids: number[]) => unknown]>([
  ['gives without end', turn => give(turn, coins(1))],
  ['gives more for no more', (turn, ids) => [pay(turn, stone), give(turn, coins(ids.length))]],
  ['throws', (turn, [id = 1]) => turn.game.tables.row('ItemCfg', id)!.Id],
])('the stranger finds a rule that %s', async (finding, rule) => {
  const faulty = request(
    CMD.CS_MAIL_READ_REQ,
    CMD.SC_MAIL_READ_ACK,
    (turn, { mailIdList }) => void rule(turn, mailIdList),
  );
  const server = await testServer({ features: { ...features, mail: { requests: [faulty] } }, stranger: true });
  const client = await prepareRole(server, 'stranger');
  expect((await client.ask(CMD.CS_MAIL_READ_REQ, CMD.SC_MAIL_READ_ACK, { mailIdList: [1] })).error).toBe(0);
  await expect(server.stop()).rejects.toThrow(`CS_MAIL_READ_REQ ${finding}`);
});
