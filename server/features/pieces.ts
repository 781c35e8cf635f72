import { equipGrowth } from '../../src/data/access/equipGrowth';
import { attackRates, resistRates } from '../../src/equip/power';
import { serverproto } from '../../src/net/schema';
import { drawGroup, pick, randomInt } from '../game/chance';
import type { Game } from '../game/Game';
import { part } from '../game/Role';
import { refuse } from '../game/requests';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { growth } from './growth';
import type { Amount } from './items';

const { ERROR_EQUIP_CONFIG_DATA_NOT_FOUND } = serverproto.ErrorCode;

interface Attribute {
  key: number;
  value: number;
}

/** One piece of equipment, in the form in which clients get it. */
export interface Piece {
  id: number;
  configId: number;
  equipLevel: number;
  equipType: number;
  quality: number;
  attrList: Attribute[];
  exAttrList: Attribute[];
  suitId: number;
}

interface Pieces {
  lastId: number;
  /** By slot. */
  worn: Record<number, Piece>;
  /** Lie on the field until the player has decided about them; the newest last. */
  fallen: Piece[];
}

export const piecesOf = part<Pieces>('pieces', () => ({ lastId: 0, worn: {}, fallen: [] }));

/** One thing out of a drop pack. */
export function drawFromPack({ tables, random }: Game, pack: number): Amount | undefined {
  const [, key, low = 1, high = low] = drawGroup(random, numberGroups(tables.row('DropCfg', pack)?.Drop1 ?? '')) ?? [];
  return key ? { key, value: randomInt(random, low, high) } : undefined;
}

/** Attributes lie anywhere between two numbers: "21:939:1037". */
function rolled(
  random: () => number,
  ranges: readonly (readonly number[])[],
  growth: (attribute: number) => number = () => 1,
): Attribute[] {
  return ranges.map(([key = 0, low = 0, high = low]) => ({
    key,
    value: Math.max(1, Math.round((low + random() * (high - low)) * growth(key))),
  }));
}

/** Of the chances that a row lists, a piece has one, and one of the resistances. */
function drawSpecials(random: () => number, ranges: readonly (readonly number[])[]): (readonly number[])[] {
  const sides = [attackRates, resistRates].map(side => ranges.filter(([key = 0]) => side.includes(key)));
  return sides.flatMap(side => (side.length ? [pick(random, side)!] : []));
}

/** A new piece. The table has it at one level; its base attributes grow to another as those of the role do. */
export function makePiece(
  { game, role }: { game: Pick<Game, 'tables' | 'random'>; role: Turn['role'] },
  configId: number,
  level?: number,
): Piece {
  const { tables, random } = game;
  const row = tables.row('EquipCfg', configId) ?? refuse(ERROR_EQUIP_CONFIG_DATA_NOT_FOUND);
  const equipLevel = Number(row.IsBaseAttrDynamic) && level ? level : row.EquipLv;
  const from = tables.row('RoleLvCfg', row.EquipLv);
  const to = tables.levelRow('RoleLvCfg', equipLevel);
  return {
    id: ++piecesOf(role).lastId,
    configId,
    equipLevel,
    equipType: row.EquipType,
    quality: row.Quality,
    attrList: rolled(random, numberGroups(row.BaseAttrValue), attribute => equipGrowth(attribute, from, to)),
    exAttrList: rolled(random, drawSpecials(random, numberGroups(row.AddAttrValue))),
    suitId: row.SuitId,
  };
}

/** A piece out of a drop pack, at one of the levels that fall for the role. */
export function drawPiece(turn: Turn, pack: number): Piece {
  const { tables, random } = turn.game;
  const found = drawFromPack(turn.game, pack) ?? refuse(ERROR_EQUIP_CONFIG_DATA_NOT_FOUND);
  const levels = numberGroups(tables.levelRow('RoleLvCfg', growth(turn.role).level).EquipLv);
  return makePiece(turn, found.key, drawGroup(random, levels)?.[1]);
}
