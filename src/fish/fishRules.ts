// The rules of fishing that client and server share.

export enum E_FISH_HANDLETYPE {
  Fish_Handle_Type_Abandon = 1,
  Fish_Handle_Type_Keep = 2,
  Fish_Handle_Type_Replace = 3,
}

export enum E_FISH_UPGRADE_TYPE {
  /** The pond. */
  SCENE = 1,
  ROD = 2,
  /** The tank. */
  BOX = 3,
}

/** Small, medium and large fish, aquatic creatures, and sundries. */
export enum E_FISH_TYPE {
  type_1 = 1,
  type_2 = 2,
  type_3 = 3,
  type_4 = 4,
  type_5 = 5,
}

export enum E_BAIT_Quality {
  quality_1 = 1,
  quality_2 = 2,
  quality_3 = 3,
  quality_4 = 4,
  quality_5 = 5,
}

export enum E_FISH_ORDER_STATE {
  TASK_STATE_NONE = 0,
  /** Done, and its reward waits. */
  TASK_STATE_COMPLETED = 1,
  /** The reward has been claimed. */
  TASK_STATE_REWARD = 2,
  TASK_STATE_TO_DELETE = 100,
}

export enum E_Rod_Animaions {
  idle = 'flshing_idle',
  attack = 'flshing_attack',
  end1 = 'flshing_end1',
  end2 = 'flshing_end2',
  end3 = 'flshing_end3',
  wait = 'flshing_wait',
}

/** The types that have seats in the tank. */
export const tankTypes = [E_FISH_TYPE.type_1, E_FISH_TYPE.type_2, E_FISH_TYPE.type_3, E_FISH_TYPE.type_4] as const;
export const fishTypes = [...tankTypes, E_FISH_TYPE.type_5] as const;

export interface Kind {
  Breed: number;
  Type: number;
}

/** The tank holds one fish of a breed, and of a type as many as it has `seats`. */
export function hasSeat(tank: readonly Kind[], fish: Kind, seats: number): boolean {
  if (tank.some(({ Breed }) => Breed === fish.Breed)) return false;
  return !seats || tank.filter(({ Type }) => Type === fish.Type).length < seats;
}

/** The tank fish whose place a catch may take: that of its breed, or without one any of its type. */
export function replaceable<T>(tank: readonly T[], fish: Kind, kindOf: (kept: T) => Kind): T[] {
  const sameBreed = tank.filter(kept => kindOf(kept).Breed === fish.Breed);
  return sameBreed.length ? sameBreed : tank.filter(kept => kindOf(kept).Type === fish.Type);
}
