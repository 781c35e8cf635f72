import { strToServerKv } from '../../core/cellText';
import { EItemType, SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeChildrenBackToPool } from '../../core/pool/ObjectPool';
import { TableHelper } from '../../core/TableHelper';
import { isEquipId } from '../../data/access/equipId';
import type { EquipRecord } from '../../data/rows/items';
import { game, type Node } from '../../engine';
import { Joy } from '../kit/joy';
import { createEquipRow, expectedEquipRow } from './equipRows';
import { item_equip } from './item_equip';
import { item_tools } from './item_tools';
import { itemLooks } from './itemLooks';

/** Purple, and red: of the twelve qualities of equipment. */
const rareEquipment = 4;
const rarestEquipment = 6;

/** An item or a piece of equipment with its count, in any of the forms that tables and server messages use. */
export type ItemEntry =
  { Id: number; num?: number } | { key: number; value: number } | { key: number; val: number } | EquipRecord;

/** How much there is to celebrate in what a player gets. Currencies and ordinary materials are part of every day. */
export function joyOf(items: string | readonly ItemEntry[]): Joy {
  const entries = typeof items === 'string' ? strToServerKv(items) : items;
  return Math.max(Joy.small, ...entries.map(joyOfOne));
}

/** The colour of the light behind them: that of the most precious one. */
export function lightOf(items: string | readonly ItemEntry[]): string | undefined {
  const entries = typeof items === 'string' ? strToServerKv(items) : [...items];
  const best = entries.sort((a, b) => joyOfOne(b) - joyOfOne(a))[0];
  const item = best && TableHelper.getConfig('ItemCfg', idOf(best));
  return item && joyOfOne(best) > Joy.small ? itemLooks.getLight(item.Quality) : undefined;
}

function joyOfOne(entry: ItemEntry): Joy {
  const id = idOf(entry);
  if (isEquipId(id)) {
    const quality = 'quality' in entry ? entry.quality : TableHelper.getConfig('EquipCfg', id)?.Quality;
    return (quality ?? 0) >= rarestEquipment ? Joy.huge : (quality ?? 0) >= rareEquipment ? Joy.large : Joy.small;
  }
  const { Quality = 0, ResType = 0 } = TableHelper.getConfig('ItemCfg', id) ?? {};
  if (ResType < EItemType.normal) return Joy.small;
  if (Quality >= 5) return Joy.huge;
  return Quality >= (ResType === EItemType.normal ? 4 : 3) ? Joy.large : Joy.small;
}

/** The binding under way on each container: a further one waits for it, so that the last list is the one that stays. */
const busy = new WeakMap<Node, Promise<void>>();

/**
 * Shows a list of items, or a text such as "33:800;195:20", as icons in a container.
 * Icons that are there already are used again. Ends when all pictures are there.
 */
export function bindItems(
  container: Node | null | undefined,
  items: string | readonly ItemEntry[] | undefined,
  scale = 1,
  showCount = true,
  showName = false,
  showGot = false,
): Promise<void> {
  if (!container) return Promise.resolve();
  const before = busy.get(container) ?? Promise.resolve();
  const binding = before.then(async () => {
    // The icons load with their window: one that is only being built shows them a frame later.
    if (!container.activeInHierarchy) await game.nextFrame();
    if (!container.valid) return;
    const entries = typeof items === 'string' ? strToServerKv(items) : (items ?? []);
    try {
      await bind(container, entries, { scale, showCount, showName, showGot });
    } catch (error) {
      logger.error('加载预制失败', error);
    }
  });
  busy.set(container, binding);
  return binding;
}

interface Look {
  scale: number;
  showCount: boolean;
  showName: boolean;
  showGot: boolean;
}

async function bind(container: Node, entries: readonly ItemEntry[], look: Look): Promise<void> {
  const fitting = entries.filter((entry, i) => container.children[i]?.get(iconOf(entry))).length;
  if (fitting !== entries.length) {
    nodeChildrenBackToPool(container);
    const nodes = await Promise.all(entries.map(entry => getPoolNodeByUrl(SMALL_PREFEB[iconOf(entry)])));
    if (!container.valid) return;
    for (const [node] of nodes) {
      node!.setPosition(0, 0);
      node!.setScale(look.scale);
      container.addChild(node!);
    }
  }
  await Promise.all(
    container.children.map((child, i) => {
      const entry = entries[i];
      child.active = entry !== undefined;
      return entry && show(child, entry, look);
    }),
  );
}

function show(node: Node, entry: ItemEntry, { scale, showCount, showName, showGot }: Look): Promise<unknown> {
  const id = idOf(entry);
  if (isEquipId(id)) {
    const icon = node.get(item_equip)!;
    const row = 'configId' in entry ? createEquipRow(id, entry) : expectedEquipRow(id);
    if (!row?.pb) {
      logger.error(`There is no equipment ${id}`);
      node.active = false;
      return Promise.resolve();
    }
    void icon.init(row.pb, row, true, scale, showName, false);
    icon.setGeted(showGot);
    return icon.showContent();
  }
  const icon = node.get(item_tools)!;
  icon.init(undefined, id, countOf(entry), true, scale, showCount, false, false, showName, showGot);
  return icon.showContent();
}

function iconOf(entry: ItemEntry): 'item_equip' | 'item_tools' {
  return isEquipId(idOf(entry)) ? 'item_equip' : 'item_tools';
}

/** Equipment shows its level where items show their count, so that each of several equal pieces needs its own icon. */
export function piecesApart(entries: readonly ItemEntry[]): ItemEntry[] {
  return entries.flatMap(entry => (isEquipId(idOf(entry)) ? new Array(countOf(entry) || 1).fill(entry) : entry));
}

function idOf(entry: ItemEntry): number {
  if ('Id' in entry) return Number(entry.Id);
  return Number('key' in entry ? entry.key : entry.configId);
}

function countOf(entry: ItemEntry): number {
  if ('num' in entry) return Number(entry.num ?? 0);
  if ('value' in entry) return Number(entry.value);
  return 'val' in entry ? Number(entry.val) : 0;
}
