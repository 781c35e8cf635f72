import { type Effect, EVENT, type Impact, type PassiveSpec } from '../recipes';

/** One of a hero's three stage skills at a level. */
type StageSkill = (level: number) => Omit<PassiveSpec, 'id' | 'level'>;

export interface Kit {
  impact: Impact;
  /** What a ranged hero sends off. */
  shot?: string;
  /** The hero's own skill: times in milliseconds and effects. */
  own: { name: string; icon: string; cost: number; desc: string; timeline: [ms: number, effect: Effect][] };
  stages: [StageSkill, StageSkill, StageSkill];
}

/** A bonus for the whole battle. */
export const always = (name: string, icon: string, desc: string, ...effects: Effect[]) => ({
  name,
  icon,
  desc,
  on: EVENT.ENTER_BATTLE,
  effects,
});
