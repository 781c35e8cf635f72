import { EFreeUse, EItemId } from '../../../src/core/Enums';
import { CMD, type Properties, type serverproto } from '../../../src/net/schema';
import { TALENT_POOL } from '../../../src/partner_talent/talent/talentRules';
import type { Holder } from '../../game/Feature';
import { part, type Role } from '../../game/Role';
import { refuse } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { showBase } from '../base';
import { type Amount, amounts, counts, multiplied } from '../items';
import { videosLeft } from '../share';

export const PIECES_A_DRAW = 10;

export interface Book {
  bookId: number;
  bookLevel: number;
  pieces: number;
  /** Glyph ids by slot. An empty slot has no entry. */
  bookSlot: Record<number, number>;
}

export const talentsOf = part('talents', () => ({
  books: {} as Record<number, Book>,
  /** Loose glyphs by id. */
  glyphs: {} as Record<number, number>,
  /** Book ids by type. */
  battle: {} as Record<number, number>,
  combos: {} as Record<number, number>,
  sinceSure: 0,
}));

export const ownBook = (role: Role, bookId: number): Book => talentsOf(role).books[bookId] ?? refuse();

export const levelRow = (tables: Tables, TalentId: number, Level: number) =>
  tables.find('TalentLvCfg', { TalentId, Level });

export const comboRow = (tables: Tables, ComboId: number, ComboLv: number) =>
  tables.find('TalentComboCfg', { ComboId, ComboLv });

export function record(turn: Turn): Properties<serverproto.RoleTalent> {
  const { books, glyphs, battle, combos, sinceSure } = talentsOf(turn.role);
  return {
    talentBookList: books,
    glyphsList: glyphs,
    battleTalent: battle,
    comboLevel: combos,
    summonData: { poolId: TALENT_POOL, exCount: sinceSure },
    summonItemCount: counts(turn.role)[EItemId.starInk] ?? 0,
    freeCount: videosLeft(turn, EFreeUse.talentSummon),
  };
}

/** The record has changed, and with it perhaps the role's attributes. */
export function showTalents(turn: Turn): undefined {
  showBase(turn);
  turn.changed(CMD.SC_TALENT_INFO_CHANGE_NTF, () => ({ roleTalent: record(turn) }));
}

/** The first pieces of a book, as many as a common draw brings, become the book itself. */
export const bookHolder: Holder = {
  show: showTalents,
  owned: (role, bookId) => talentsOf(role).books[bookId]?.pieces ?? 0,
  add({ role, game }, bookId, count) {
    const { books } = talentsOf(role);
    if (!game.tables.row('TalentCfg', bookId)) refuse();
    const book = books[bookId];
    if (book) book.pieces += count;
    else books[bookId] = { bookId, bookLevel: 1, pieces: Math.max(0, count - PIECES_A_DRAW), bookSlot: {} };
  },
};

export function moveGlyphs(role: Role, glyphId: number, count: number): void {
  const { glyphs } = talentsOf(role);
  glyphs[glyphId] = (glyphs[glyphId] ?? 0) + count;
  if (!glyphs[glyphId]) delete glyphs[glyphId];
}

export const glyphHolder: Holder = {
  show: showTalents,
  owned: (role, glyphId) => talentsOf(role).glyphs[glyphId] ?? 0,
  add: ({ role }, glyphId, count) => moveGlyphs(role, glyphId, count),
};

/** The percent that a book's levels add to the glyph in a slot. */
function slotBonus(tables: Tables, { bookId, bookLevel }: Book, slot: number): number {
  let bonus = 0;
  for (let level = 1; level <= bookLevel; level++) {
    bonus += amounts(levelRow(tables, bookId, level)?.Effect ?? '').find(({ key }) => key === slot)?.value ?? 0;
  }
  return bonus;
}

/** All books count, whether they fight or not, with their glyphs and the combos. */
export function talentAttributes(role: Role, tables: Tables): Amount[] {
  const { books, combos } = talentsOf(role);
  const ofBooks = Object.values(books).flatMap(book => {
    const factor = levelRow(tables, book.bookId, book.bookLevel)?.Attribute ?? 0;
    const glyphs = Object.entries(book.bookSlot).flatMap(([slot, glyphId]) =>
      multiplied(
        amounts(tables.row('GlyphsCfg', glyphId)?.Attribute ?? ''),
        1 + slotBonus(tables, book, Number(slot)) / 100,
      ),
    );
    return [...multiplied(amounts(tables.row('TalentCfg', book.bookId)?.Attribute ?? ''), factor), ...glyphs];
  });
  const ofCombos = Object.entries(combos).flatMap(([id, level]) =>
    amounts(comboRow(tables, Number(id), level)?.Attribute ?? ''),
  );
  return [...ofBooks, ...ofCombos].map(({ key, value }) => ({ key, value: Math.round(value) }));
}
