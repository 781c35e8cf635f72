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

/** Parts that are known to have all their fields. */
const complete = new WeakSet<object>();

/**
 * A feature's own part of every role. It begins as `initial` says. So does a field that came to the feature
 * after a role was stored.
 */
export function part<T extends object>(name: string, initial: (role: Role) => T): (role: Role) => T {
  return role => {
    const stored = role.parts[name] as T | undefined;
    if (stored && complete.has(stored)) return stored;
    const state = Object.assign(initial(role), stored);
    complete.add(state);
    role.parts[name] = state;
    return state;
  };
}
