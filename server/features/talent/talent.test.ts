import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { CMD } from '../../../src/net/schema';
import { prepareRole } from '../../testing/prepareRole';
import type { TestClient } from '../../testing/TestClient';
import { type TestServer, testServer } from '../../testing/testServer';
import { caughtUp, withRole, withWorld } from '../../testing/work';
import { attributesOf } from '../base';
import type { Items } from '../items';
import { players } from '../players';

let server: TestServer;
beforeAll(async () => {
  server = await testServer({ residents: false });
});
afterAll(() => server.stop());

type Ask = (client: TestClient) => Promise<{ error: number }>;
const raise =
  (talentBookId: number): Ask =>
  c =>
    c.ask(CMD.CS_TALENT_BOOK_UPGRADE_REQ, CMD.SC_TALENT_BOOK_UPGRADE_ACK, { talentBookId });
const inlay =
  (talentBookId: number, slotId: number, glyphsId: number): Ask =>
  c =>
    c.ask(CMD.CS_TALENT_BOOK_USE_GLYPH_REQ, CMD.SC_TALENT_BOOK_USE_GLYPH_ACK, { talentBookId, slotId, glyphsId });
const fight =
  (talentBookId: number): Ask =>
  c =>
    c.ask(CMD.CS_TALENT_BOOK_ON_BATTLE_REQ, CMD.SC_TALENT_BOOK_ON_BATTLE_ACK, { talentBookId });
const merge: Ask = c => c.ask(CMD.CS_TALENT_BOOK_GLYPH_COMPOSE_REQ, CMD.SC_TALENT_BOOK_GLYPH_COMPOSE_ACK);
const draw =
  (count: number, free = false) =>
  (c: TestClient) =>
    c.ask(CMD.CS_ROLE_SUMMON_ACTION_REQ, CMD.SC_ROLE_SUMMON_ACTION_ACK, { poolId: 4, count, free });
const record = (client: TestClient) => client.last(CMD.SC_TALENT_INFO_CHANGE_NTF)!.roleTalent!;
const scholar = (account: string, items: Items) =>
  prepareRole(server, account, {
    unlocked: ['talents'],
    items,
    commands: ['settalent 700100 2 19', 'settalent 700200 25 999'],
  });

it.each<[string, Ask]>([
  ['a level without its pieces', raise(700100)],
  ['a level beyond the last', raise(700200)],
  ['a book that is not owned', fight(700300)],
  ['a closed slot', inlay(700100, 2, 790001)],
  ['slot 0', inlay(700100, 0, 790001)],
  ['a glyph of another type', inlay(700100, 1, 790301)],
  ['a glyph that is not owned', inlay(700100, 1, 790002)],
  [
    'taking from an empty slot',
    c =>
      c.ask(CMD.CS_TALENT_BOOK_DOWN_GLYPH_REQ, CMD.SC_TALENT_BOOK_DOWN_GLYPH_ACK, { talentBookId: 700100, slotId: 1 }),
  ],
  [
    'a combo with missing books',
    c => c.ask(CMD.CS_TALENT_BOOK_COMBO_UNLOCK_REQ, CMD.SC_TALENT_BOOK_COMBO_UNLOCK_ACK, { comboId: 1 }),
  ],
  ['a merge of two', merge],
  ['ten free draws', draw(10, true)],
  ['ten draws without ink or crystals', draw(10)],
])('refuses %s', async (account, ask) => {
  const client = await scholar(account, { 790001: 2, 790301: 1 });
  const before = record(client);
  expect((await ask(client)).error).not.toBe(0);
  expect(record(client)).toBe(before);
});

it('glyphs merge upwards, come back when replaced, and count with their slot’s bonus; others meet the battle book', async () => {
  const client = await scholar('engraver', { 790001: 10, 790009: 3 });
  const damage = () => withRole(server, client.roleId, attributesOf)[121] ?? 0;
  const before = damage();
  for (const ask of [merge, inlay(700200, 4, 790003), inlay(700200, 4, 790009), fight(700100), fight(700200)])
    expect((await ask(client)).error).toBe(0);
  expect(record(client).glyphsList).toEqual({ 790001: 1, 790003: 1, 790009: 2 });
  expect(damage() - before).toBe(Math.round(126 * 1.1));
  expect(withWorld(server, world => players.fight(world, client.roleId)).talentList).toEqual([
    { key: 700200, value: 25 },
  ]);
});

it('the 200th draw is a legendary book, and all bring what their cards show, or ink for a book that is complete', async () => {
  const client = await scholar('patient', { starInk: 3900 });
  const shown = Object.fromEntries(
    Object.entries(record(client).talentBookList).map(([id, book]) => [id, book.pieces]),
  );
  let last = { key: 0, value: 0 };
  let ink = 0;
  for (let times = 0; times < 20; times++) {
    const { reward, convertReward } = await draw(10)(client);
    ink += convertReward[33] ?? 0;
    for (last of reward) {
      // The card of a new book has no count.
      shown[last.key] = last.key in shown ? shown[last.key]! + last.value : 0;
    }
  }
  expect(server.game.tables.row('ItemCfg', last.key)!.Quality).toBe(4);
  expect([record(client).summonData!.exCount, record(client).summonItemCount]).toEqual([0, ink]);
  expect(ink).toBe(shown[700200]);
  const pieces = Object.entries(record(client).talentBookList).map(([id, book]) => [id, book.pieces]);
  expect(Object.fromEntries(pieces)).toEqual({ ...shown, 700200: 0 });
});

it.each([1, 10])('a known book that is drawn whole brings all its pieces, also in draws of %i', async size => {
  const client = await prepareRole(server, `reader ${size}`, { unlocked: ['talents'], items: { starInk: 200 } });
  // The first book, always whole.
  const luck = vi.spyOn(server.game, 'random').mockReturnValue(0);
  for (let drawn = 0; drawn < 10; drawn += size) await draw(size)(client);
  luck.mockRestore();
  expect(record(client).talentBookList[700100]!.pieces).toBe(9 * 50);
});

it('a new book takes its first ten pieces, whether they come from a draw or from a box before it', async () => {
  const client = await scholar('heir', {});
  for (const [key, ...gains] of [
    [700300, 10, 50],
    [700400, 50, 10],
  ] as const) {
    for (const value of gains) server.controls!.grant(client.roleId, [{ key, value }]);
    await caughtUp(client);
    expect(record(client).talentBookList[key]).toMatchObject({ bookLevel: 1, pieces: 50 });
  }
});
