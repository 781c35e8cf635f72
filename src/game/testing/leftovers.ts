import { configData, earlyData } from '../../core/DataMgr';
import { type Neighbours, neighbour } from '../../core/neighbour';
import { Component, Node } from '../../engine';

/** What a logout may leave, since nobody reads it before the next login has set it. */
const KEPT = new Set([
  // Counters
  'ChatData.m_uniqueId',
  'ChatData.measuredWith',
  'FishData.session',
  'GuideData.turn',
  // Set with the role
  'EquipData._powerLowTips',
  'EquipData.autoMode',
  'FishData.autoMode',
  'GuideData.clickClear',
  'GuideData.groupRow',
  'RoleData.maxExp',
  // How the program was started
  'Hotfix.m_hotfixStatusFailedCode',
  'WelfareData.inviteCode',
  'WelfareData.isIconLaunch',
  'WelfareData.isShareLaunch',
  // The last second of a clock that goes on at the login screen
  'TerritoryData.lastTime',
  // Whether a panel of the map is folded
  'MineData.__showGuildTop3__',
  // Classes
  'LootDropNpcMgr.actorClasses',
]);

/** How many levels of a value are compared. */
const DEPTH = 4;

function told(value: unknown, depth = DEPTH): string {
  if (value === undefined || typeof value === 'function' || value instanceof Node || value instanceof Component) {
    return '';
  }
  if (typeof value !== 'object' || value === null) return String(value);
  if (!depth) return '…';
  const entries = value instanceof Map || value instanceof Set ? [...value] : Object.entries(value);
  return `{${entries.map(entry => told(entry, depth - 1)).join()}}`;
}

/** All fields of the data objects as text. The list of servers belongs to the account, which may stay. */
function fields(): Map<string, string> {
  const names = [...earlyData, ...configData].filter(name => name !== 'ServerListData');
  const all = names.flatMap(name =>
    Object.entries(neighbour(name as keyof Neighbours) ?? {}).map(
      ([field, value]) => [`${name}.${field}`, told(value)] as const,
    ),
  );
  return new Map(all.filter(([name]) => !KEPT.has(name)));
}

let fresh: Map<string, string> | undefined;

/** Notes what the data objects hold while nobody has entered the game yet. */
export function beforeAnybody(): void {
  fresh ??= fields();
}

/** What the data objects hold of an earlier player, when the next one comes in. */
export function leftovers(): string[] {
  if (!fresh) return [];
  return [...fields()].flatMap(([name, value]) => {
    const first = fresh?.get(name) ?? '';
    return value === first ? [] : `${name}: ${value.slice(0, 200)} instead of ${first.slice(0, 200) || 'nothing'}`;
  });
}

/** Flags that are set for the length of a call. */
const PASSING = new Set([
  'AdventureAFKData.claiming',
  'RoleData.isInit',
  'TerritoryData.autoClose',
  'TerritoryData.passing',
]);

/** Changes what begins as nothing, and every switch, as if a player had used all of the game. */
export function useEverything(): void {
  for (const [key, first] of fresh ?? []) {
    const [name, field] = key.split('.') as [keyof Neighbours, string];
    const data = neighbour(name) as unknown as Record<string, unknown>;
    const used = { '': 'used', '0': 1, false: true, true: false }[first];
    if (used !== undefined && !PASSING.has(key) && typeof data[field] === typeof used) data[field] = used;
  }
}
