import { EFreeUse, EItemId } from '../../../src/core/Enums';
import { serverproto } from '../../../src/net/schema';
import { QUALITY_ODDS, SUMMON_ROW, TALENT_TYPE } from '../../../src/partner_talent/talent/talentRules';
import { drawBy, pick } from '../../game/chance';
import { refuse } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts } from '../items';
import { videoUse } from '../share';
import { convertPieces, type Pool } from '../summon';
import { levelRow, PIECES_A_DRAW, showTalents, talentsOf } from './books';

const TOP_QUALITY = QUALITY_ODDS.length;
/** How often a draw brings a whole book. */
const WHOLE_BOOK = 0.05;

/** The pieces of books at their last level. Each becomes one ink: half of what drawing it has cost. */
function surplusPieces({ game: { tables }, role }: Turn): Amount[] {
  const complete = Object.values(talentsOf(role).books).filter(
    ({ bookId, bookLevel }) => levelRow(tables, bookId, bookLevel)?.Cost === 0,
  );
  return complete.map(({ bookId }) => ({ key: bookId, value: 1 }));
}

export function talentPool(turn: Turn): Pool {
  const { tables, random } = turn.game;
  const state = talentsOf(turn.role);
  const row = tables.row('SummonCfg', SUMMON_ROW) ?? refuse();
  const books = tables.rows('TalentCfg');
  const quality = ({ Id }: { Id: number }) => tables.row('ItemCfg', Id)?.Quality ?? 0;
  // The guide leads from a role's very first draw to the first book of the first tab.
  let offered = Object.keys(state.books).length ? books : books.filter(({ Type }) => Type === TALENT_TYPE.TYPE_1);
  /** With those that this request has drawn: ten draws at once bring as much as ten single ones. */
  const owned = new Set(Object.keys(state.books).map(Number));
  /** The book itself, or its pieces if the role has it: the result window shows no pieces beside a new book. */
  const bring = ({ Id, Num }: { Id: number; Num: number }, isWhole: boolean) => {
    const value = isWhole && owned.has(Id) ? Num : PIECES_A_DRAW;
    owned.add(Id);
    return { key: Id, value };
  };
  return {
    row,
    useFree: () => videoUse(turn, EFreeUse.talentSummon),
    draw() {
      const drawn = drawBy(random, [...QUALITY_ODDS.keys()], index => QUALITY_ODDS[index]!)! + 1;
      const book =
        pick(
          random,
          offered.filter(one => quality(one) === drawn),
        ) ?? refuse();
      offered = books;
      return bring(book, random() < WHOLE_BOOK);
    },
    guarantee: {
      every: amounts(row.Guaranteed)[0]?.key ?? refuse(),
      counter: state,
      comes: 'instead',
      draw() {
        const book =
          pick(
            random,
            books.filter(one => quality(one) === TOP_QUALITY),
          ) ?? refuse();
        return bring(book, true);
      },
    },
    events: [serverproto.TaskEvent.Talent_Summon],
    finish() {
      showTalents(turn);
      return convertPieces(turn, EItemId.starInk, surplusPieces(turn));
    },
  };
}
