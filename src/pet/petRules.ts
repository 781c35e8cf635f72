// Rules that the client shows and the server applies.

/** Offers of the summon shop, assist positions, and the most passives of one pet. */
export const OFFERS = 3;
export const HELP_POSITIONS = 5;
export const MAX_PASSIVES = 8;
/** Passives that break-throughs teach. Only awakening adds more. */
export const BASE_PASSIVES = 4;
/** The two highest qualities. */
export const LEGENDARY = 4;
export const MYTHIC = 5;

export enum BattleOpt {
  on = 1,
  off = 2,
}

export enum RefreshStyle {
  free = 1,
  paid = 2,
}

export enum WashChoice {
  drop = 1,
  keep = 2,
}

/** An attribute id with its value. */
export interface Line {
  type: number;
  value: number;
}

/** What one pet gives, by where it comes from. */
export interface PetLines {
  own: readonly Line[];
  passive: readonly Line[];
  awakened: readonly Line[];
}

/** The traits of a kind, from its cell such as "2:5". */
export function tagsOf(label: string | number | undefined): number[] {
  return String(label ?? '')
    .split(':')
    .filter(Boolean)
    .map(Number);
}

/** What comes back of a count that is returned at a percentage. */
export function returned(count: number, percent: number): number {
  return Math.ceil((count * percent) / 100);
}

/** Each passive beyond the first four has a higher limit of its own. */
export function starLimit(passives: number, usual: number, raised: readonly number[]): number {
  return raised[passives - BASE_PASSIVES - 1] || usual;
}

/** The stars that consuming a pet adds: its own and one, as far as the limit allows. */
export function starsGained(stars: number, consumedStars: number, limit: number): number {
  return Math.max(0, Math.min(consumedStars + 1, limit - stars));
}

/** The assist stage that a sum of stars reaches. `stages` rise. */
export function helpStage<T extends { Num: number }>(stages: readonly T[], stars: number): T | undefined {
  return stages.findLast(({ Num }) => Num <= stars);
}

/** For each trait the highest tier that the assisting pets reach together, by rising trait. */
export function helpLabels<T extends { Label: number; Num: number }>(
  tiers: readonly T[],
  tags: readonly number[],
): T[] {
  const reached = new Map<number, T>();
  for (const tier of tiers) {
    if (tags.filter(tag => tag === tier.Label).length >= tier.Num) reached.set(tier.Label, tier);
  }
  return [...reached.values()].sort((a, b) => a.Label - b.Label);
}

export function scaled(lines: readonly Line[], percent: number): Line[] {
  return lines.map(({ type, value }) => ({ type, value: (value * percent) / 100 }));
}

/** Equal attributes become one line, in the order of their ids. */
export function summedLines(lines: readonly Line[]): Line[] {
  const sums = new Map<number, number>();
  for (const { type, value } of lines) sums.set(type, (sums.get(type) ?? 0) + value);
  return [...sums].map(([type, value]) => ({ type, value })).sort((a, b) => a.type - b.type);
}

/** What assisting pets pass on. The stage's percentage does not apply to awakening, which has a share of its own. */
export function helpTotals(pets: readonly PetLines[], percent: number): Line[] {
  const group = (name: keyof PetLines) => summedLines(pets.flatMap(pet => pet[name]));
  return [...scaled(group('own'), percent), ...scaled(group('passive'), percent), ...group('awakened')];
}
