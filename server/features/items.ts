import { EItemId } from '../../src/core/Enums';
import { isEquipId } from '../../src/data/access/equipId';
import { TABLES_VERSION } from '../../src/data/access/globalDescriptors';
import { CMD, serverproto } from '../../src/net/schema';
import type { Feature, Holder } from '../game/Feature';
import type { Game } from '../game/Game';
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

const NEW_ROLE_STONES = 100;

/** The largest count that the messages carry. Coins and crystals travel in 64 bits. */
const MAX_COUNT = 2 ** 31 - 1;
const MAX_CURRENCY = Number.MAX_SAFE_INTEGER;
/** Pieces of equipment that can be given at once: each is a record of its own. */
const MAX_PIECES = 100;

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

export const bag = part<Bag>('bag', () => ({ stacks: [], lastId: 0 }));

/** Everything that is only counted: currencies, tickets, pieces of heroes and cards. By item id. */
export const counts = part<Record<number, number>>('counts', () => ({ [EItemId.stamina]: NEW_ROLE_STONES }));

/** Reads a list of items from a table: "33:800;195:20". */
export function amounts(text: string): Amount[] {
  return numberGroups(text).map(([key = 0, value = 0]) => ({ key, value }));
}

/** Items by name, and by id what has none: { spar: 50, 110: 2 }. */
export type Items = { readonly [item in keyof typeof EItemId | number]?: number };

export function listOf(items: Items): Amount[] {
  return Object.entries(items).map(([item, value]) => ({
    key: Number(item) || EItemId[item as keyof typeof EItemId],
    value: value!,
  }));
}

/** Equal items become one entry. */
export function summed(items: readonly Amount[]): Amount[] {
  const sums = new Map<number, number>();
  for (const { key, value } of items) sums.set(key, (sums.get(key) ?? 0) + value);
  return [...sums].map(([key, value]) => ({ key, value }));
}

function isCounted(tables: Tables, itemId: number): boolean {
  if (itemId < 100) return true;
  const kind = tables.row('ItemCfg', itemId)?.ResType ?? refuse(serverproto.ErrorCode.ERROR_ITEM_NOT_FOUND);
  return !bagClasses.has(kind);
}

function holderOf({ holds, tables }: Game, itemId: number): Holder | undefined {
  return holds[tables.row('ItemCfg', itemId)?.ResType ?? 0];
}

/** How many of an item the role has, wherever they are kept. */
export function holding({ game, role }: Turn, itemId: number): number {
  return holderOf(game, itemId)?.owned?.(role, itemId) ?? owned(game.tables, role, itemId);
}

/** The same for an item that lies in the bag or in `counts`. */
export function owned(tables: Tables, role: Role, itemId: number): number {
  if (isCounted(tables, itemId)) return counts(role)[itemId] ?? 0;
  let sum = 0;
  for (const { configId, num } of bag(role).stacks) if (configId === itemId) sum += num;
  return sum;
}

/** How many of an item the role lacks for all of these costs together. */
export function lacking(turn: Turn, itemId: number, costs: readonly Amount[]): number {
  const needed = costs.reduce((sum, { key, value }) => (key === itemId ? sum + value : sum), 0);
  return Math.max(0, needed - holding(turn, itemId));
}

/** The item that lies in a stack of the bag. */
export function stackOf(role: Role, stackId: number): number | undefined {
  return bag(role).stacks.find(({ id }) => id === stackId)?.configId;
}

/** Every count times a factor, for a price or reward that is taken several times. */
export function multiplied(items: readonly Amount[], factor: number): Amount[] {
  return items.map(({ key, value }) => ({ key, value: value * factor }));
}

/** Refuses a list with a count that is not a whole number from 0. */
export function checkAmounts(items: readonly Amount[]): void {
  for (const { key, value } of items) {
    if (!Number.isSafeInteger(key) || !Number.isSafeInteger(value) || value < 0 || (value > 0 && key < 1)) refuse();
  }
}

/** Whether the tables have an item or a piece of equipment. */
export function isItem(tables: Tables, id: number): boolean {
  return Boolean((isEquipId(id) && tables.row('EquipCfg', id)) || tables.row('ItemCfg', id));
}

/**
 * Gives the role items of any kind. The result is what the client shows as the reward. What has left the tables since
 * it was earned is left out, so that it does not hold back the rest.
 */
export function give(turn: Turn, items: readonly Amount[]): Amount[] {
  checkAmounts(items);
  const given = items.filter(({ key, value }) => value > 0 && isItem(turn.game.tables, key));
  for (const { key, value } of given) {
    add(turn, key, value);
    for (const { on } of turn.game.features) on?.gained?.(turn, key, value);
  }
  return given;
}

/** During an update a player may still have the former version, or the next one already. */
function readsOtherPrices({ game, role }: Turn): boolean {
  const tables = game.sessions.ofRole(role.id)?.tables;
  return Boolean(tables) && tables !== game.tables.global(TABLES_VERSION);
}

/** Takes items away. Refuses when the role has too few, or when the player may see another price in crystals. */
export function pay(
  turn: Turn,
  items: readonly Amount[],
  error: number = serverproto.ErrorCode.ERROR_RES_NOT_ENOUGH,
): void {
  checkAmounts(items);
  for (const { key, value } of items) {
    if (!value) continue;
    if (key === EItemId.spar && readsOtherPrices(turn)) refuse(serverproto.ErrorCode.ERROR_GAME_VERSION);
    if (holding(turn, key) < value) refuse(error);
    add(turn, key, -value);
    for (const { on } of turn.game.features) on?.spent?.(turn, key, value);
  }
}

/** Whether the features that limit their holdings, such as pets, can take all of these. */
export function hasRoom(turn: Turn, items: readonly Amount[]): boolean {
  const needed = new Map<Holder | undefined, number>();
  for (const { key, value } of items) {
    const holder = holderOf(turn.game, key);
    needed.set(holder, (needed.get(holder) ?? 0) + value);
  }
  return [...needed].every(([holder, count]) => !holder?.room || count <= holder.room(turn));
}

function add(turn: Turn, itemId: number, count: number): void {
  const { receives, shows, tables } = turn.game;
  const holder = holderOf(turn.game, itemId);
  const isPiece = isEquipId(itemId) && !holder;
  if (isPiece && count > MAX_PIECES) refuse();
  // Every piece of equipment is received in the same way.
  const receive = receives[isPiece ? serverproto.ResType.Res_Equip : itemId];
  if (receive) {
    receive(turn, count, itemId);
  } else if (holder?.add) {
    holder.add(turn, itemId, Math.min(count, MAX_COUNT - holding(turn, itemId)));
    holder.show(turn);
  } else if (isCounted(tables, itemId)) {
    const held = counts(turn.role);
    const limit = itemId === EItemId.coin || itemId === EItemId.spar ? MAX_CURRENCY : MAX_COUNT;
    held[itemId] = Math.min(limit, (held[itemId] ?? 0) + count);
    (shows[itemId] ?? holder?.show ?? showBase)(turn);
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
    stack.num = Math.min(MAX_COUNT, stack.num + left);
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
  commands: {
    addres: (turn, [key = 0, value = 0]) => give(turn, [{ key, value }]),
    addequip: (turn, [key = 0, value = 1]) => give(turn, [{ key, value }]),
  },
  startup: ({ role }) => ({ roleBag: { itemList: bag(role).stacks } }),
  base: ({ role }) => {
    const { [EItemId.coin]: coin = 0, [EItemId.spar]: spar = 0, ...others } = counts(role);
    return { coin, spar, resList: Object.entries(others).map(([key, value]) => ({ key: Number(key), value })) };
  },
};
