/**
 * Seconds that things take a player. Those of the field and of battles are what the client's animations last without
 * a month card, rounded up; the others are estimates for a brisk hand.
 */
export const Seconds = {
  /** One monster in the automatic mode, from its entrance to that of the next, with all its pieces broken down. */
  kill: 2.5,
  /** Comparing a piece or a fish with the one in its place. */
  compare: 3,
  /** Going to a feature's window and back. */
  visit: 4,
  /** A button in an open window. */
  tap: 0.5,
  /** A button whose reward popup has to be put away. */
  claim: 2,
  summon: 5,
  cast: 6,
  video: 30,
  /** The entrance of a battle and its result window. */
  battle: 6,
  /** One round of a replay at the plain speed. */
  round: 3.2,
} as const;
