import type { ELootDropMonsterType } from '../../core/Enums';

/** The figure that plays a role on the field. For the hero and the pet both ids are that of their `NpcCfg` row. */
export interface NpcRecord {
  id: number;
  configId: number;
  /** What the hero rides; 0 on foot. */
  mountId?: number;
}

/** The monster of a round. The optional fields come when it first faces the hero. */
export interface MonsterRecord extends NpcRecord {
  monsterType: ELootDropMonsterType;
  /** Hits, and stones, that its defeat takes. */
  attackCount: number;
  /** The number that each hit shows. */
  damageList?: number[];
  maxHp?: number;
  hp?: number;
  /** Hits that have begun. */
  damageTimes?: number;
}

/** How far a hit's number may lie from the hero's attack. */
const spread = 0.05;

const sum = (numbers: readonly number[]) => numbers.reduce((total, value) => total + value, 0);

/** Draws the numbers of all hits at once, so that the last one brings the health to exactly 0. */
export function makeDamageList(monster: MonsterRecord, attack: number): void {
  monster.damageList = Array.from({ length: monster.attackCount }, () =>
    Math.round(attack + attack * spread * Math.random() * (Math.random() > 0.5 ? 1 : -1)),
  );
  monster.maxHp = sum(monster.damageList);
  monster.hp = monster.maxHp;
  monster.damageTimes = 0;
}

/** The monster as a stored record left it. At least the killing hit remains: only that one asks for the chest. */
export function restored(fresh: MonsterRecord, { damageList, damageTimes }: MonsterRecord): MonsterRecord {
  const { attackCount } = fresh;
  if (!Array.isArray(damageList) || damageList.length !== attackCount || !damageList.every(Number.isFinite)) {
    return fresh;
  }
  const hits = Math.min(Math.max(Math.floor(Number(damageTimes)) || 0, 0), attackCount - 1);
  return { ...fresh, damageList, maxHp: sum(damageList), hp: sum(damageList.slice(hits)), damageTimes: hits };
}

/** The chests that the stones pay for: `wanted`, or the next lower step of the ladder, but never fewer than one. */
export function affordableChests(wanted: number, cost: number, stones: number, ladder: readonly number[]): number {
  if (wanted * cost <= stones) return wanted;
  return Math.max(1, ...ladder.filter(count => count < wanted && count * cost <= stones));
}
