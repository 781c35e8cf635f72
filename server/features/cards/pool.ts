import { EFreeUse, EItemId } from '../../../src/core/Enums';
import { serverproto } from '../../../src/net/schema';
import { drawBy, pick } from '../../game/chance';
import { refuse } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import type { Amount } from '../items';
import { privilege } from '../privileges';
import { videoUse } from '../share';
import { convertPieces, type Pool } from '../summon';
import { callsOf, cardsOf, levelRow, poolRow, showCards } from './collection';

const { TaskEvent, Privilege } = serverproto;

/** How much dust, the currency of the card shop, a piece is worth, by its card's quality. */
const dustForPiece = [1, 2, 4, 8, 20];
/** The guaranteed card is a whole one of this quality. */
const SURE_QUALITY = 5;

/** One of the cards that a row of the odds lists: as many pieces as activate it, or a single one. */
function drawFrom(turn: Turn, odds: { HeroShow: string; IsCard: number; Quality: number } = refuse()): Amount {
  const { tables, random, features } = turn.game;
  const id = pick(random, numberGroups(odds.HeroShow).flat()) ?? refuse();
  const card = odds.IsCard ? (tables.row('CardCfg', id) ?? refuse()) : undefined;
  const drawn = card ? { key: card.CardPiece, value: card.Num } : { key: id, value: 1 };
  for (const { on } of features) on?.cardDrawn?.(turn, odds.Quality, drawn.value);
  return drawn;
}

/** The pieces of cards at their last level, which become dust. */
function surplusPieces({ game: { tables }, role }: Turn): Amount[] {
  return Object.values(cardsOf(role).owned).flatMap(card => {
    const row = tables.row('CardCfg', card.configId);
    if (!row || levelRow(tables, card)?.Cost) return [];
    return [{ key: row.CardPiece, value: dustForPiece[row.Quality - 1] ?? 1 }];
  });
}

/** Draws by the odds that the client shows for the role's pool level. */
export function cardPool(turn: Turn): Pool {
  const { tables, random } = turn.game;
  const row = poolRow(turn.role, tables) ?? refuse();
  const odds = tables.rows('CardProCfg').filter(({ Level }) => Level === row.Level);
  const sure = odds.find(({ Quality, IsCard }) => IsCard && Quality === SURE_QUALITY);
  const calls = callsOf(turn.role);
  return {
    row,
    sparPercent: privilege(turn, Privilege.Season_Card_Discount) || 100,
    useFree: () => videoUse(turn, EFreeUse.cardSummon),
    draw: () =>
      drawFrom(
        turn,
        drawBy(random, odds, ({ Probability }) => Probability),
      ),
    guarantee: { every: row.Total, counter: calls, comes: 'extra', draw: () => drawFrom(turn, sure) },
    events: [TaskEvent.Card_Summon_No_Acc, TaskEvent.Card_Summon_No_Acc_Activity],
    finish(count) {
      calls.total += count;
      showCards(turn);
      return convertPieces(turn, EItemId.dust, surplusPieces(turn));
    },
  };
}
