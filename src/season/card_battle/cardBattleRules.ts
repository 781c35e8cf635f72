// The fight of the card battle seasons. The server decides by these rules, and the client replays by them.

export const LINEUP_SLOTS = 3;

/** A card as it stands in this season. */
export interface BattleCard {
  id: number;
  hpMax: number;
  hp: number;
  /** Its slot, from 0; nothing outside the lineup. */
  lineupPos?: number | undefined;
  /** It hits the weak point of the current boss, for double damage. */
  damageUp: boolean;
}

/** A card after its strike, and the hit points that it took from the boss. */
export interface Strike extends BattleCard {
  damage: number;
}

export interface BattleRound {
  damage: Strike[];
  /** After the round. */
  bossHp: number;
}

export interface BattleReport {
  /** Before the fight. An empty slot has no card. */
  data: { lineup: (BattleCard | undefined)[]; bossHp: number };
  round: BattleRound[];
}

/** `ratios` are the shares of the base that each further level and stage adds. */
export function fullHitPoints(
  base: number,
  { level, stage }: { level: number; stage: number },
  ratios: { level: number; stage: number },
): number {
  return Math.floor(base + base * ratios.level * (level - 1) + base * ratios.stage * (stage - 1));
}

/**
 * The cards strike in turn with all the hit points they have. Each is spent by that unless it fells the boss, so one
 * round decides the fight. The card that fells the boss keeps the rest, which may end in half a point.
 */
export function simulateFight(lineup: readonly (BattleCard | undefined)[], bossHp: number): BattleReport {
  const strikes: Strike[] = [];
  let left = bossHp;
  for (const card of lineup) {
    if (!card || card.hp <= 0 || left <= 0) continue;
    const factor = card.damageUp ? 2 : 1;
    const damage = Math.min(left, card.hp * factor);
    left -= damage;
    strikes.push({ ...card, hp: card.hp - damage / factor, damage });
  }
  return {
    data: { lineup: lineup.map(card => card && { ...card }), bossHp },
    round: strikes.length ? [{ damage: strikes, bossHp: left }] : [],
  };
}

/** `rate`: `hp` hit points of damage earn a score of `score`. */
export function scoreOf(report: BattleReport, rate: { hp: number; score: number }): number {
  const damage = report.round.flatMap(round => round.damage).reduce((sum, strike) => sum + strike.damage, 0);
  return Math.floor((damage / rate.hp) * rate.score);
}
