import { EFreeUse } from '../../../src/core/Enums';
import { CARD_POOL, LINEUP } from '../../../src/mount_card/card/cardRules';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { part, type Role } from '../../game/Role';
import { numberGroups, type Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, counts, lacking, summed } from '../items';
import { videosLeft } from '../share';

export const TICKET = serverproto.ResType.Res_CardSummonKey;

export interface Card {
  configId: number;
  level: number;
  stage: number;
}

export const cardsOf = part('cards', () => ({
  owned: {} as Record<number, Card>,
  /** Card ids in the order of the slots. */
  lineup: [] as number[],
  /** Levels by combo id. */
  combos: {} as Record<number, number>,
}));

/** Card calls since the last guaranteed card, and in all. */
export const callsOf = part('cardSummon', () => ({ sinceSure: 0, total: 0 }));

export function levelRow(tables: Tables, { configId, level }: Card) {
  return tables.find('CardLvCfg', { Quality: tables.row('CardCfg', configId)?.Quality, Level: level });
}

export function stageRow(tables: Tables, { configId, stage }: Card) {
  return tables.find('CardStageCfg', { CardID: configId, StageLv: stage });
}

/** How many more of an item the role has use for: of rune stones what all stages ahead of its cards still take. */
export function usefulRunes(turn: Turn, itemId: number): number {
  const { owned } = cardsOf(turn.role);
  const taking = turn.game.tables.rows('CardStageCfg').filter(({ Cost }) => Cost.startsWith(`${itemId}:`));
  if (!taking.length) return Number.POSITIVE_INFINITY;
  const ahead = taking.filter(({ CardID, StageLv }) => StageLv >= (owned[CardID]?.stage ?? 1));
  const costs = ahead.flatMap(({ Cost }) => amounts(Cost));
  return lacking(turn, itemId, costs);
}

export function comboRow(tables: Tables, comboId: number, level: number) {
  return tables.find('CardComboCfg', { ComboId: comboId, ComboLv: level });
}

function scaled(attributes = '', multipliers = ''): Amount[] {
  const factors = numberGroups(multipliers).flat();
  return amounts(attributes).map(({ key, value }, i) => ({ key, value: Math.floor(value * (factors[i] ?? 0)) }));
}

/** Levels and stages of all owned cards, in the lineup or not, and the combos. */
export function cardAttributes(role: Role, tables: Tables): Amount[] {
  const { owned, combos } = cardsOf(role);
  const ofCards = Object.values(owned).flatMap(card => {
    const row = tables.row('CardCfg', card.configId);
    return [
      ...scaled(row?.LvAttribute, levelRow(tables, card)?.Attribute),
      ...scaled(row?.StageAttribute, stageRow(tables, card)?.Attribute),
    ];
  });
  const ofCombos = Object.entries(combos).flatMap(([id, level]) =>
    amounts(comboRow(tables, Number(id), level)?.Attribute ?? ''),
  );
  return summed([...ofCards, ...ofCombos]).filter(({ value }) => value > 0);
}

/** The card pool's row for a role: each level lasts until its `LvNum` calls have been made. */
export function poolRow(role: Role, tables: Tables) {
  const { total } = callsOf(role);
  return tables.rows('SummonCfg').find(({ PoolId, LvNum }) => PoolId === CARD_POOL && (!LvNum || total < LvNum));
}

export function record(turn: Turn): Properties<serverproto.RoleCard> {
  const { role } = turn;
  const { tables } = turn.game;
  const { owned, lineup, combos } = cardsOf(role);
  const held = counts(role);
  return {
    summonKey: held[TICKET] ?? 0,
    summonLevel: poolRow(role, tables)?.Level,
    totalSummon: callsOf(role).total,
    guardCount: callsOf(role).sinceSure,
    freeSummon: videosLeft(turn, EFreeUse.cardSummon),
    chipData: tables.rows('CardCfg').flatMap(({ CardPiece: id }) => (held[id] ? { id, count: held[id] } : [])),
    cardData: owned,
    comboData: Object.entries(combos).map(([id, level]) => ({ id: Number(id), level })),
    lineups: { [LINEUP]: { lineup } },
    curLineup: LINEUP,
    cardAttr: Object.fromEntries(cardAttributes(role, tables).map(({ key, value }) => [key, value])),
  };
}

export function showCards(turn: Turn): void {
  turn.changed(CMD.SC_CARD_CHANGE_NTF, () => ({ card: record(turn) }));
}
