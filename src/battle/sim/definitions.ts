// Enumerations and fixed numbers of the battle. Their values are used in the tables and in battle records.
export { E_BUF_COUNTER_TYPE } from '../../data/rows/buffCounter';

/** The kind of a recorded action. */
export enum E_ACTION_TYPE {
  USE_SKILL = 1,
  ACTOR_START = 2,
  ROUND_START = 3,
  /** Also written for an actor that could not act. */
  ACTOR_END = 4,
  ROUND_END = 5,
  PET_ROUND_START = 6,
  PET_ROUND_END = 7,
  ACTOR_ROUND_START = 8,
  ACTOR_ROUND_END = 9,
}

/** `FuncType` of a `FunctionCfg` row. */
export enum E_SKILL_FUNC {
  HURT = 1,
  HEAL = 2,
  /** Removes positive buffs. */
  DISPERSE = 3,
  /** Removes negative buffs. */
  PURIFY = 4,
  BUF = 5,
  /** The user's pet acts once more after the user's action. */
  PET_SKILL = 6,
  /** Shown only: a projectile on a straight path. */
  BULLET = 7,
  CHANGE_PROP = 8,
  ADD_PASSIVE = 9,
  /** Takes a share of the target's highest rate attribute. */
  STEAL_MAX_PROP = 10,
  /** Shown only: the moment at which a hit lands. */
  LOOT_DROP_ADVENTURE = 11,
  /** Shown only. */
  SHAKE_SCREEN = 12,
  /** Shown only: a projectile that falls on the target. */
  BULLET_AIR = 13,
  /** Damage that ignores defence and the battle formula. */
  HURT_SP = 14,
  /** Shown only. */
  PLAY_EFFECT = 15,
  STUN = 100,
}

/** What a passive skill can react to. */
export enum E_PASSIVE_TRIGGER_EVENT {
  ENTER_BATTLE = 1,
  /** A skill that is not a normal attack is used, not as a combo. */
  USE_SKILL = 2,
  /** The owner falls below a share of its hit points, the first time in the battle. */
  HP_BELOW_FIRST = 3,
  HIT_EACH_TIME = 4,
  SELF_CRIT = 5,
  TARGET_CRIT = 6,
  SELF_COMBO = 7,
  TARGET_COMBO = 8,
  SELF_AVOID = 9,
  TARGET_AVOID = 10,
  SELF_COUNTER = 11,
  TARGET_COUNTER = 12,
  ATTACK_WHEN_TARGET_STUN = 13,
  ON_STUN = 14,
  TARGET_HP_BELOW_PERCENT = 15,
  ON_PET_SKILL = 16,
  APPLY_STUN = 17,
  ON_NORMAL_SKILL = 18,
  TARGET_HP_ABOVE_PERCENT = 19,
  REVIVE = 20,
  HIT_BY_PET = 21,
  ON_ROUND_START = 22,
}

/** `ActType` of a `SkillCfg` row: whether the attacker runs to its target. */
export enum E_SKILL_RANGE {
  CLOSE = 1,
  FAR = 2,
}

/** `TargetType` of a `FunctionCfg` row, seen from the actor that uses the function. */
export enum E_SKILL_TARGET {
  /** The hero of the user's side, also for a pet. */
  SELF = 1,
  /** The opposing hero. */
  OTHER = 2,
  SELF_PET = 3,
  OTHER_PET = 4,
  /** Resolves to no target. */
  ALL = 5,
}

/** Bit numbers in the effect mask of a hit: the mask has the bit `1 << number`. */
export enum E_ATTACK_EFFECT {
  NONE = 0,
  MISS = 1,
  CRIT = 2,
  VAMP = 3,
  STUN = 4,
  MAIN = 6,
}

export enum E_ATTACK_TYPE {
  NORMAL_ATTACK = 'NORMAL_ATTACK',
  COUNTER = 'COUNTER',
  COMBO = 'COMBO',
}

export enum E_ACTOR_STATE {
  /** Loses its actions. */
  STUN = 1,
}

/** The kind of a recorded result. */
export enum E_FUNC_RESULT_TYPE {
  ADD_STATE = 0,
  HURT = 1,
  CHANGE_ATTR_VAL = 2,
  /** Written to the record as `CHANGE_ATTR_VAL`. */
  CHANGE_ATTR_FACTOR = 3,
  BUF_ADD = 5,
  BUF_REMOVE = 6,
  STEAL_PROP = 7,
  ADD_PASSIVE = 8,
  REVIVE = 9,
}

/** Gives a skill row the combo attack type. Combos themselves are made with the attacker's normal attack. */
export const SKILL_COMBO_ID = 100;
/** The skill with which every counterattack is made. */
export const SKILL_COUNTER_ID = 101;
/** The buff that a stunning hit puts on its target. */
export const BUFF_STUN_ID = 100;
export const MAX_MP = 10000;
/** A battle still undecided after this many rounds is lost. */
export const MAX_ROUNDS = 15;

/** The nearest whole number, halves upward: 2.5 gives 3, -2.5 gives -2. */
export function nearest(value: number): number {
  return Math.floor(value + 0.5);
}

/** An attribute id or item id with its amount, as the server's lists and the battle record write them. */
export interface KeyValue {
  key: number;
  value: number;
}

/**
 * Takes the lines of the battle log. An indent starts a new block; without one the line belongs to the block before.
 * Without a log no text is built.
 */
export type BattleLog = (text: string, indent?: number) => void;
