import { EItemId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { TALENT_POOL } from '../../../src/partner_talent/talent/talentRules';
import { randomInt } from '../../game/chance';
import { happen } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { amounts, give, holding, pay } from '../items';
import { summonRequest } from '../summon';
import {
  bookHolder,
  comboRow,
  glyphHolder,
  levelRow,
  moveGlyphs,
  ownBook,
  record,
  showTalents,
  talentAttributes,
  talentsOf,
} from './books';
import { talentPool } from './pool';

const { ErrorCode, ResType, TaskEvent } = serverproto;

const INK = EItemId.starInk;
const NEW_ROLE_INK = 100;
/** The role level at which residents have their first books. */
const FIRST_BOOK = 70;

/** Unlocks a combo, or raises one that is unlocked. */
function raiseCombo(turn: Turn, comboId: number, unlocks: boolean): undefined {
  const { books, combos } = talentsOf(turn.role);
  const level = combos[comboId] ?? 0;
  const next = comboRow(turn.game.tables, comboId, level + 1);
  if (!next || unlocks !== (level === 0)) refuse();
  if (amounts(next.ComboTalent).some(({ key, value }) => (books[key]?.bookLevel ?? 0) < value)) refuse();
  combos[comboId] = next.ComboLv;
  return showTalents(turn);
}

/** Merges all loose glyphs, from the lowest level upwards, so that what comes of one merge goes into the next. */
function compose(turn: Turn): undefined {
  let merged = 0;
  for (const { Id, Cost } of turn.game.tables.rows('GlyphsCfg')) {
    const times = Cost ? Math.floor(holding(turn, Id) / Cost) : 0;
    if (!times) continue;
    moveGlyphs(turn.role, Id, -times * Cost);
    moveGlyphs(turn.role, Id + 1, times);
    merged += times;
  }
  if (!merged) refuse(ErrorCode.ERROR_RES_NOT_ENOUGH);
  return showTalents(turn);
}

/** Talent books with their glyphs and combos, and the talent summon. */
export const talents: Feature = {
  unlock: EUnlockId.talents,

  requests: [
    request(CMD.CS_TALENT_BOOK_UPGRADE_REQ, CMD.SC_TALENT_BOOK_UPGRADE_ACK, (turn, { talentBookId }) => {
      const { tables } = turn.game;
      const book = ownBook(turn.role, talentBookId);
      const cost = levelRow(tables, talentBookId, book.bookLevel)?.Cost || refuse();
      pay(turn, [{ key: tables.row('TalentCfg', talentBookId)!.TalentPiece, value: cost }]);
      book.bookLevel++;
      happen(turn, TaskEvent.Talent_Upgrade);
      return showTalents(turn);
    }),

    request(
      CMD.CS_TALENT_BOOK_USE_GLYPH_REQ,
      CMD.SC_TALENT_BOOK_USE_GLYPH_ACK,
      (turn, { talentBookId, slotId, glyphsId }) => {
        const { tables } = turn.game;
        const { bookLevel, bookSlot } = ownBook(turn.role, talentBookId);
        if (slotId < 1 || slotId > (levelRow(tables, talentBookId, bookLevel)?.SlotNum ?? 0)) refuse();
        if (tables.row('GlyphsCfg', glyphsId)?.Type !== tables.row('TalentCfg', talentBookId)!.Type) refuse();
        if (!holding(turn, glyphsId)) refuse(ErrorCode.ERROR_RES_NOT_ENOUGH);
        const former = bookSlot[slotId];
        if (former) moveGlyphs(turn.role, former, 1);
        moveGlyphs(turn.role, glyphsId, -1);
        bookSlot[slotId] = glyphsId;
        return showTalents(turn);
      },
    ),

    request(CMD.CS_TALENT_BOOK_DOWN_GLYPH_REQ, CMD.SC_TALENT_BOOK_DOWN_GLYPH_ACK, (turn, { talentBookId, slotId }) => {
      const { bookSlot } = ownBook(turn.role, talentBookId);
      moveGlyphs(turn.role, bookSlot[slotId] ?? refuse(), 1);
      delete bookSlot[slotId];
      return showTalents(turn);
    }),

    request(CMD.CS_TALENT_BOOK_ON_BATTLE_REQ, CMD.SC_TALENT_BOOK_ON_BATTLE_ACK, (turn, { talentBookId }) => {
      const { bookId } = ownBook(turn.role, talentBookId);
      talentsOf(turn.role).battle[turn.game.tables.row('TalentCfg', bookId)!.Type] = bookId;
      return showTalents(turn);
    }),

    request(CMD.CS_TALENT_BOOK_COMBO_UNLOCK_REQ, CMD.SC_TALENT_BOOK_COMBO_UNLOCK_ACK, (turn, { comboId }) =>
      raiseCombo(turn, comboId, true),
    ),
    request(CMD.CS_TALENT_BOOK_COMBO_UPGRADE_REQ, CMD.SC_TALENT_BOOK_COMBO_UPGRADE_ACK, (turn, { comboId }) =>
      raiseCombo(turn, comboId, false),
    ),
    request(CMD.CS_TALENT_BOOK_GLYPH_COMPOSE_REQ, CMD.SC_TALENT_BOOK_GLYPH_COMPOSE_ACK, compose),
    summonRequest(TALENT_POOL, EUnlockId.talents, talentPool),
  ],

  commands: {
    /** Book id, level and pieces. */
    settalent(turn, [bookId = 0, bookLevel = 1, pieces = 0]) {
      if (!levelRow(turn.game.tables, bookId, bookLevel)) refuse();
      const { books } = talentsOf(turn.role);
      books[bookId] = { bookId, bookLevel, pieces, bookSlot: books[bookId]?.bookSlot ?? {} };
      showTalents(turn);
    },
  },

  shows: { [INK]: showTalents },
  holds: { [ResType.Res_Talent]: bookHolder, [ResType.Res_Glyphs]: glyphHolder },

  newDay(turn, daysPassed) {
    if (!daysPassed) give(turn, [{ key: INK, value: NEW_ROLE_INK }]);
    // The free draws are back.
    showTalents(turn);
  },

  startup: turn => ({ roleTalent: record(turn) }),

  attributes: (role, tables) => talentAttributes(role, tables).map(({ key, value }) => [key, value] as const),

  fight(role) {
    const { battle, books } = talentsOf(role);
    return { talentList: Object.values(battle).map(key => ({ key, value: books[key]?.bookLevel ?? 1 })) };
  },

  /** Better books come later and have lower levels; the best one of each type fights. */
  resident(role, { tables, level, random }) {
    if (level < FIRST_BOOK) return;
    const { books, battle } = talentsOf(role);
    const experience = 3 * (level - FIRST_BOOK) + 20;
    for (const { Id, Type } of tables.rows('TalentCfg')) {
      const rarity = (tables.row('ItemCfg', Id)?.Quality ?? 1) ** 2;
      if (random() > experience / (40 * rarity)) continue;
      const bookLevel = randomInt(random, 1, Math.ceil(Math.sqrt(experience / (4 * rarity))));
      books[Id] = { bookId: Id, bookLevel, pieces: 0, bookSlot: {} };
      battle[Type] = Id;
    }
  },
};
