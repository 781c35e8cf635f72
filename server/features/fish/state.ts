import { EItemId } from '../../../src/core/Enums';
import { fishTypes, tankTypes } from '../../../src/fish/fishRules';
import { CMD, type Properties, type serverproto } from '../../../src/net/schema';
import { part, type Role } from '../../game/Role';
import { refuse } from '../../game/requests';
import { numberGroups, type Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, holding } from '../items';

export interface Fish {
  id: number;
  cfgId: number;
  level: number;
  fishSize: number;
  variation: boolean;
  attrList: Amount[];
  exAttrList: Amount[];
  skillList: number[];
}

export interface Order {
  id: number;
  taskId: number;
  /** An `E_FISH_ORDER_STATE`. */
  state: number;
  /** The progress of each target. */
  counts: number[];
}

/** The plain bait with which a role begins, and the most that a new day brings back of what was cast. */
export const DAILY_BAIT = 30;

export const fishingOf = part('fishing', () => ({
  pondLevel: 1,
  rodLevel: 1,
  tankLevel: 1,
  bait: EItemId.bait01 as number,
  /** Plain bait cast since the day began. What was bought beside it takes nothing from that of the next day. */
  spentBait: DAILY_BAIT,
  /** The catch that has not been handled. */
  hook: null as Fish | null,
  tank: [] as Fish[],
  /** The greatest size and the best quality of each breed that was caught. */
  collection: {} as Record<number, { fishSize: number; quality: number }>,
  orders: [] as Order[],
  weather: 1,
  /** The id of the last fish or order. */
  lastId: 0,
  /** What the debug window has put into the water: row, level and chance of mutation of the next catches. */
  planted: [] as [cfgId: number, level: number, mutation: number][],
}));

export const kindOf = (tables: Tables, { cfgId }: Pick<Fish, 'cfgId'>) => tables.row('FishItemCfg', cfgId) ?? refuse();

/** The tank fish by type, but for those that have left the tables: they return with their row. */
const tankAreas = (tables: Tables, role: Role): Fish[][] =>
  tankTypes.map(type => fishingOf(role).tank.filter(({ cfgId }) => tables.row('FishItemCfg', cfgId)?.Type === type));

/** Their skills react in this order in battle, on the client as in a snapshot. */
export const tankFish = (tables: Tables, role: Role): Fish[] => tankAreas(tables, role).flat();

export function seatsOf(tables: Tables, role: Role, type: number): number {
  const seats = amounts(tables.levelRow('FishBoxCfg', fishingOf(role).tankLevel).SeatNum);
  return seats.find(({ key }) => key === type)?.value ?? 0;
}

function collected(tables: Tables, role: Role, type: number): Properties<serverproto.FishCollectData>[] {
  return Object.entries(fishingOf(role).collection)
    .filter(([breed]) => tables.find('FishItemCfg', { Breed: Number(breed) })?.Type === type)
    .map(([breed, best]) => ({ fishBreed: Number(breed), ...best }));
}

/** What the tank fish, the tank levels and the collection add to the role. */
export function fishAttributes(role: Role, tables: Tables): Amount[] {
  const { tankLevel, collection } = fishingOf(role);
  const caught = Object.keys(collection).map(breed => tables.find('FishItemCfg', { Breed: Number(breed) })?.Type);
  const breeds = fishTypes.map(type => caught.filter(one => one === type).length);
  const reached = tables.rows('FishIdentificationCfg').filter(({ Condition }) => {
    const [type = 0, needed = 0] = numberGroups(Condition)[0] ?? [];
    return (breeds[type - 1] ?? 0) >= needed;
  });
  return [
    ...tankFish(tables, role).flatMap(({ attrList, exAttrList }) => [...attrList, ...exAttrList]),
    ...tables.rows('FishBoxCfg').flatMap(({ Id, LvAttr }) => (Id <= tankLevel ? amounts(LvAttr) : [])),
    ...reached.flatMap(({ Attr }) => amounts(Attr)),
  ];
}

export function record(turn: Turn): Properties<serverproto.RoleFishing> {
  const { tables } = turn.game;
  const { pondLevel, rodLevel, tankLevel, bait, hook, orders, weather } = fishingOf(turn.role);
  const stock = tables.rows('FishBaitCfg').map(({ ItemId }) => ({ key: ItemId, value: holding(turn, ItemId) }));
  return {
    base: {
      pondLevel,
      rodLevel,
      curBaitId: bait,
      baitList: stock.filter(({ value }) => value > 0),
      curFishInfo: hook ? [hook] : [],
    },
    fishShow: {
      level: tankLevel,
      areaList: tankAreas(tables, turn.role).map(fishList => ({ fishList })),
    },
    collectList: fishTypes.map(type => ({ fishList: collected(tables, turn.role, type) })),
    fishTask: {
      taskList: orders.map(({ counts, ...order }) => ({
        ...order,
        countList: counts.map((value, index) => ({ key: index + 1, value })),
      })),
    },
    curWeatherId: weather,
  };
}

export function showFishing(turn: Turn): void {
  turn.changed(CMD.SC_FISHING_INFO_CHANGE_NTF, () => ({ fishing: record(turn) }));
}
