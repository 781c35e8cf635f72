/** A player's character on one server, as it is stored. */
export interface Role {
  /** Decimal text: ids pass the exact range of numbers. */
  id: string;
  /** The account it belongs to. */
  openId: string;
  zone: number;
  name: string;
  /** Milliseconds since 1970. */
  createTime: number;
  /** From the player who sent the newcomer here. */
  invitationCode?: string;
  /** What each feature keeps, by the feature's name. */
  parts: Record<string, unknown>;
}

/**
 * A feature's own part of every role. The part begins as `initial` says, also for roles that are older than the feature.
 */
export function part<T extends object>(name: string, initial: (role: Role) => T): (role: Role) => T {
  return role => (role.parts[name] ??= initial(role)) as T;
}
