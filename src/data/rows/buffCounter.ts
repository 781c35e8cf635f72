/** When a buff takes effect (`TurnType`) and when it counts its duration (`ClearType`). */
export enum E_BUF_COUNTER_TYPE {
  /** `TurnType` only. */
  ON_ADD = 0,
  ON_ROUND_START = 1,
  ON_ROUND_END = 2,
  /** Never happens. */
  ON_TARGET_START = 3,
  ON_ACTOR_ROUND_START = 4,
  /** The holder itself starts to act. */
  ON_ACTOR_START = 5,
  /** Never happens. */
  ON_PET_START = 6,
}
