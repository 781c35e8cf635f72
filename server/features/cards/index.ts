import { EGlobalId, EUnlockId } from '../../../src/core/Enums';
import { CARD_POOL, LINEUP, openSlots } from '../../../src/mount_card/card/cardRules';
import { CMD, serverproto } from '../../../src/net/schema';
import { randomInt } from '../../game/chance';
import { happen } from '../../game/events';
import type { Feature } from '../../game/Feature';
import type { Outfit } from '../../game/Resident';
import type { Role } from '../../game/Role';
import { refuse, request } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { showBase } from '../base';
import { growth } from '../growth';
import { amounts, give, pay } from '../items';
import { summonRequest } from '../summon';
import { unlock } from '../unlocks';
import {
  type Card,
  callsOf,
  cardAttributes,
  cardsOf,
  comboRow,
  levelRow,
  record,
  showCards,
  stageRow,
  TICKET,
} from './collection';
import { cardPool } from './pool';

const { TaskEvent, ResType, ErrorCode } = serverproto;

const NEW_ROLE_TICKETS = 3;
/** The role level at which residents have their first cards. */
const FIRST_CARD = 12;

const slotsAt = (tables: Tables, level: number) =>
  openSlots(tables.global(EGlobalId.cardSlotRoleLevels).split(';'), level);

function battleCards(role: Role): Card[] {
  const { owned, lineup } = cardsOf(role);
  return lineup.flatMap(id => owned[id] ?? []);
}

/** How often the role has raised the level or the stage of any card. */
const raised = (role: Role, what: 'level' | 'stage') =>
  Object.values(cardsOf(role).owned).reduce((sum, card) => sum + card[what] - 1, 0);

/** The record has changed, and with it the role's attributes. */
function changed(turn: Turn): undefined {
  showBase(turn);
  showCards(turn);
}

/** Better cards come later and have lower levels; the best ones fight. */
function outfit(role: Role, { tables, level, random }: Outfit): void {
  if (level < FIRST_CARD) return;
  const cards = cardsOf(role);
  const experience = level - FIRST_CARD + 4;
  for (const { Id, Quality } of tables.rows('CardCfg')) {
    if (random() > experience / (8 * Quality ** 2)) continue;
    const card = { configId: Id, level: 1, stage: 1 };
    const higher = { ...card, level: randomInt(random, 1, Math.ceil(experience / (4 * Quality))) };
    const later = { ...card, stage: randomInt(random, 1, Math.ceil(experience / 30)) };
    if (levelRow(tables, higher)) card.level = higher.level;
    if (stageRow(tables, later)) card.stage = later.stage;
    cards.owned[Id] = card;
  }
  cards.lineup = Object.keys(cards.owned).map(Number).reverse().slice(0, slotsAt(tables, level));
}

/** Rune cards: the collection, the lineup, combos and the card call. */
export const cards: Feature = {
  unlock: EUnlockId.cards,

  requests: [
    // The same request activates a card and raises one that is there.
    request(CMD.CS_CARD_LEVEL_UP_REQ, CMD.SC_CARD_LEVEL_UP_ACK, (turn, { cardId }) => {
      const { tables } = turn.game;
      const { owned } = cardsOf(turn.role);
      const row = tables.row('CardCfg', cardId) ?? refuse(ErrorCode.ERROR_CARD_CONFIG_NOT_FOUND);
      const card = owned[cardId];
      const cost = card ? levelRow(tables, card)?.Cost || refuse(ErrorCode.ERROR_CARD_LEVEL_BEYOND) : row.Num;
      pay(turn, [{ key: row.CardPiece, value: cost }]);
      owned[cardId] = { configId: cardId, level: (card?.level ?? 0) + 1, stage: card?.stage ?? 1 };
      if (card) happen(turn, TaskEvent.Card_Level_No_Acc);
      return changed(turn);
    }),

    request(CMD.CS_CARD_STAGE_UP_REQ, CMD.SC_CARD_STAGE_UP_ACK, (turn, { cardId }) => {
      const card = cardsOf(turn.role).owned[cardId] ?? refuse(ErrorCode.ERROR_CARD_NOT_FOUND);
      pay(turn, amounts(stageRow(turn.game.tables, card)?.Cost || refuse(ErrorCode.ERROR_CARD_NOT_FOUND_NEXT)));
      card.stage++;
      happen(turn, TaskEvent.Card_Stage_Count_NO_Acc);
      return changed(turn);
    }),

    request(CMD.CS_CARD_COMBO_UP_REQ, CMD.SC_CARD_COMBO_UP_ACK, (turn, { comboId }) => {
      const { owned, combos } = cardsOf(turn.role);
      const next = comboRow(turn.game.tables, comboId, (combos[comboId] ?? 0) + 1);
      if (!next) refuse(ErrorCode.ERROR_CARD_NOT_FOUND_NEXT);
      const short = amounts(next.ComboCard).some(({ key, value }) => (owned[key]?.level ?? 0) < value);
      if (short) refuse(ErrorCode.ERROR_CARD_COLLECT_REWARD_LEVEL_LOW);
      combos[comboId] = next.ComboLv;
      return changed(turn);
    }),

    request(CMD.CS_CARD_EDIT_LINEUP_REQ, CMD.SC_CARD_EDIT_LINEUP_ACK, (turn, { lineupId, data }) => {
      const state = cardsOf(turn.role);
      const lineup = [...(data?.lineup ?? [])];
      if (lineupId !== LINEUP || new Set(lineup).size < lineup.length) refuse();
      if (lineup.some(id => !state.owned[id])) refuse(ErrorCode.ERROR_CARD_NOT_FOUND);
      if (lineup.length > slotsAt(turn.game.tables, growth(turn.role).level)) refuse(ErrorCode.ERROR_CARD_SLOT_LOCK);
      state.lineup = lineup;
      showCards(turn);
      return undefined;
    }),

    summonRequest(CARD_POOL, EUnlockId.cardBattles, cardPool),
  ],

  commands: {
    unlockrc(turn) {
      for (const id of [EUnlockId.cards, EUnlockId.cardBattles]) unlock(turn, id);
    },
    /** Card id, level and stage. */
    setcard(turn, [configId = 0, level = 1, stage = 1]) {
      const card = { configId, level, stage };
      if (!levelRow(turn.game.tables, card) || !stageRow(turn.game.tables, card)) refuse();
      cardsOf(turn.role).owned[configId] = card;
      changed(turn);
    },
  },

  shows: { [TICKET]: showCards },
  holds: { [ResType.Res_Card_Chip]: { show: showCards } },

  newDay(turn, daysPassed) {
    if (!daysPassed) give(turn, [{ key: TICKET, value: NEW_ROLE_TICKETS }]);
    // The free calls are back.
    showCards(turn);
  },

  afterStartup: (turn, { push }) => push(CMD.SC_STARTUP_INFO_CARD_NTF, { roleCardInfo: record(turn) }),

  attributes: (role, tables) => cardAttributes(role, tables).map(({ key, value }) => [key, value] as const),

  measures: {
    [TaskEvent.Card_Activation_Count]: role => Object.keys(cardsOf(role).owned).length,
    [TaskEvent.Card_Battle_Number]: role => cardsOf(role).lineup.length,
    [TaskEvent.Card_Summon_Count]: role => callsOf(role).total,
    [TaskEvent.Card_Level_Count]: role => raised(role, 'level'),
    [TaskEvent.Card_Stage_Count]: role => raised(role, 'stage'),
  },

  fight: role => ({ card: battleCards(role) }),
  detail: (role, { game }) => ({ battleCard: battleCards(role), cardAttr: cardAttributes(role, game.tables) }),
  resident: outfit,
};
