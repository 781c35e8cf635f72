import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Game';
import { part, type Role } from '../game/Role';
import { refuse } from '../game/requests';
import { numberGroups, type Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { showBase } from './base';

/** An item and how many of it. */
export interface Amount {
  key: number;
  value: number;
}

/** Items with a meaning of their own. */
export const Item = {
  coin: 1,
  spar: 2,
  exp: 3,
  stone: 4,
  luckyCoin: 26,
  speedCrystal: 100,
  renameTicket: 109,
} as const;

const NEW_ROLE_STONES = 100;

/** Classes of items that lie in the bag: ordinary ones, pieces to compose, heads, frames and boxes. */
const bagClasses = new Set([100, 101, 104, 105, 106, 151, 152]);

interface Stack {
  id: number;
  configId: number;
  num: number;
}

interface Bag {
  stacks: Stack[];
  /** The id of the last stack that was made. */
  lastId: number;
}

const bag = part<Bag>('bag', () => ({ stacks: [], lastId: 0 }));

/** Everything that is only counted: currencies, tickets, pieces of heroes and cards. By item id. */
export const counts = part<Record<number, number>>('counts', () => ({ [Item.stone]: NEW_ROLE_STONES }));

/** Reads a list of items from a table: "33:800;195:20". */
export function amounts(text: string): Amount[] {
  return numberGroups(text).map(([key = 0, value = 0]) => ({ key, value }));
}

/** Equal items become one entry. */
export function summed(items: readonly Amount[]): Amount[] {
  const sums = new Map<number, number>();
  for (const { key, value } of items) sums.set(key, (sums.get(key) ?? 0) + value);
  return [...sums].map(([key, value]) => ({ key, value }));
}

export function isEquipment(itemId: number): boolean {
  return (itemId >= 100_000 && itemId < 500_000) || (itemId >= 600_000 && itemId < 700_000);
}

function isCounted(tables: Tables, itemId: number): boolean {
  if (itemId < 100) return true;
  const kind = tables.row('ItemCfg', itemId)?.ResType ?? refuse(serverproto.ErrorCode.ERROR_ITEM_NOT_FOUND);
  return !bagClasses.has(kind);
}

export function owned(tables: Tables, role: Role, itemId: number): number {
  if (isCounted(tables, itemId)) return counts(role)[itemId] ?? 0;
  let sum = 0;
  for (const { configId, num } of bag(role).stacks) if (configId === itemId) sum += num;
  return sum;
}

/** The item that lies in a stack of the bag. */
export function stackOf(role: Role, stackId: number): number | undefined {
  return bag(role).stacks.find(({ id }) => id === stackId)?.configId;
}

/** Gives the role items of any kind. The result is what the client shows as the reward. */
export function give(turn: Turn, items: readonly Amount[]): Amount[] {
  for (const { key, value } of items) add(turn, key, value);
  return items.filter(({ value }) => value > 0);
}

/** Takes items away, or refuses when the role has too few. */
export function pay(turn: Turn, items: readonly Amount[]): void {
  const { tables } = turn.game;
  for (const { key, value } of items) {
    if (owned(tables, turn.role, key) < value) refuse(serverproto.ErrorCode.ERROR_RES_NOT_ENOUGH);
    add(turn, key, -value);
  }
}

function add(turn: Turn, itemId: number, count: number): void {
  if (!count) return;
  const { receives, shows, tables } = turn.game;
  // Every piece of equipment is received in the same way.
  const receive = receives[isEquipment(itemId) ? serverproto.ResType.Res_Equip : itemId];
  if (receive) {
    receive(turn, count, itemId);
  } else if (isCounted(tables, itemId)) {
    const held = counts(turn.role);
    held[itemId] = (held[itemId] ?? 0) + count;
    (shows[itemId] ?? showBase)(turn);
  } else {
    addToBag(turn, itemId, count);
  }
}

function addToBag(turn: Turn, itemId: number, count: number): void {
  const held = bag(turn.role);
  let left = count;
  if (left > 0) {
    let stack = held.stacks.find(({ configId }) => configId === itemId);
    if (!stack) {
      stack = { id: ++held.lastId, configId: itemId, num: 0 };
      held.stacks.push(stack);
    }
    stack.num += left;
    showStack(turn, stack);
    return;
  }
  for (const stack of held.stacks.filter(({ configId }) => configId === itemId)) {
    const taken = Math.min(stack.num, -left);
    stack.num -= taken;
    left += taken;
    showStack(turn, stack);
    if (!left) break;
  }
  held.stacks = held.stacks.filter(({ num }) => num > 0);
}

const changedStacks = new WeakMap<Turn, Set<Stack>>();

function showStack(turn: Turn, stack: Stack): void {
  const stacks = changedStacks.get(turn) ?? new Set();
  changedStacks.set(turn, stacks.add(stack));
  turn.changed(CMD.SC_ITEM_CHANGE_NTF, () => ({ itemList: [...stacks] }));
}

/** The bag, and the count of everything else. */
export const items: Feature = {
  startup: ({ role }) => ({ roleBag: { itemList: bag(role).stacks } }),
  base: ({ role }) => {
    const { [Item.coin]: coin = 0, [Item.spar]: spar = 0, ...others } = counts(role);
    return { coin, spar, resList: Object.entries(others).map(([key, value]) => ({ key: Number(key), value })) };
  },
};
