import { seededRandom } from '../../../src/battle/sim/random';
import { DAY, HOUR } from '../../game/calendar';
import { seedOf } from '../../game/chance';
import type { Game } from '../../game/Game';
import type { Resident } from '../../game/Resident';
import { type Role, uidOf, zoneOf } from '../../game/Role';
import { numberGroups, type Tables } from '../../game/Tables';
import type { World } from '../../game/World';

/** Residents are numbered from here in their zone's ids, far above any role. */
const FIRST_ID = 900_000_000;
/** The strongest resident's level on the day that a zone opens; it is about 110 after a week, 200 after a month. */
const TOP_AT_OPENING = 45;
const GROWTH_EXPONENT = 0.42;
/** Players go on gaining levels at a steady rate after the adventure, so residents get these on top. */
const LATE = { fromDay: 20, levelsADay: 1.3 };
/** Every fifth resident stops at a level between these, so that a newcomer to an old zone finds equals. */
const CASUAL = { every: 5, lowest: 10, highest: 70 };

const firstWords =
  '爱睡的 路过的 勇敢的 迷路的 贪吃的 追风的 发呆的 快乐的 夜行 南山 北海 半糖 清欢 一只 拾光 浅夏 逐星'.split(' ');
const lastWords =
  '小鹿 橘猫 团子 阿狸 柚子 海獭 布丁 刺猬 鲸鱼 汤圆 白鸽 栗子 芒果 熊猫 风铃 豆包 狐狸 奶茶 企鹅'.split(' ');

/**
 * Hours since a time in which residents have grown and collected points. One that ends just now does not count yet: when
 * a round ends, players are paid for the places that they saw last.
 */
export function hoursSince({ now }: World, start: number): number {
  return Math.max(0, Math.floor((now - 1 - start) / HOUR));
}

function residentAt(world: World, number: number, openTime: number): Resident {
  const { game, zone } = world;
  const uid = uidOf(zone, FIRST_ID + number);
  const luck = seededRandom(seedOf(uid))();
  // Whole hours, so that levels, and with them the cached roles, change seldom.
  const days = (hoursSince(world, openTime) * HOUR) / DAY;
  const share = 1 - 0.75 * ((number + luck) / game.residentCount) ** 0.7;
  const isCasual = number % CASUAL.every === CASUAL.every - 1;
  const ceiling = isCasual
    ? CASUAL.lowest + luck * (CASUAL.highest - CASUAL.lowest)
    : game.tables.rows('RoleLvCfg').length;
  const top = TOP_AT_OPENING * (days + 1) ** GROWTH_EXPONENT + LATE.levelsADay * Math.max(0, days - LATE.fromDay);
  const level = Math.round(Math.min(ceiling, top * share));
  // The lengths of the two lists have no common divisor, so a zone has no name twice.
  const name = `${firstWords[(number * 5 + zone) % firstWords.length]}${lastWords[(number * 7 + zone * 3) % lastWords.length]}`;
  return { uid, number, name, level: Math.max(1, level), luck };
}

/** The role level that a function asks for; 0 when it asks for none. */
export function unlockLevel(tables: Tables, unlockId: number): number {
  const conditions = numberGroups(tables.row('FunUnlockCfg', unlockId)?.UnlockCond ?? '');
  return conditions.find(([type]) => type === 3)?.[1] ?? 0;
}

/** By zone: the residents at the age, in hours, for which they were last asked. */
const lists = new WeakMap<Game, Map<number, { hours: number; all: Resident[] }>>();

/** The residents of the zone; with `unlockId`, those whose level is high enough for that function. */
export function residentsOf(world: World, unlockId = 0): Resident[] {
  const { openTime, game } = world;
  const lowest = unlockLevel(game.tables, unlockId);
  const cache = lists.get(game) ?? new Map<number, { hours: number; all: Resident[] }>();
  lists.set(game, cache);
  const hours = hoursSince(world, openTime);
  let list = cache.get(world.zone);
  if (list?.hours !== hours) {
    list = {
      hours,
      all: Array.from({ length: game.residentCount }, (_, number) => residentAt(world, number, openTime)),
    };
    cache.set(world.zone, list);
  }
  return list.all.filter(({ level }) => level >= lowest);
}

/** The resident of any zone who has this id. */
export function residentOf(world: World, uid: string): Resident | undefined {
  if (!/^\d{16,18}$/.test(uid)) return undefined;
  const number = Number(uid.slice(-15)) - FIRST_ID;
  const zone = number >= 0 && number < world.game.residentCount ? world.game.zones.get(zoneOf(uid)) : undefined;
  return zone && residentAt(world.inZone(zone.id), number, zone.openTime);
}

const roles = new WeakMap<Game, Map<string, { level: number; role: Role }>>();

/** A role as a player of the resident's level would have it. It is computed, never stored, and must not be changed. */
export function residentRole({ game }: World, { uid, name, level }: Resident): Role {
  const cache = roles.get(game) ?? new Map<string, { level: number; role: Role }>();
  roles.set(game, cache);
  const cached = cache.get(uid);
  if (cached?.level === level) return cached.role;
  const zone = zoneOf(uid);
  const role: Role = { id: uid, openId: '', zone, name, createTime: game.zones.get(zone)!.openTime, parts: {} };
  for (const [owner, feature] of Object.entries(game.featuresByName)) {
    feature.resident?.(role, { tables: game.tables, level, random: seededRandom(seedOf(`${uid}/${owner}`)) });
  }
  cache.set(uid, { level, role });
  return role;
}
