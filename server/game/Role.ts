import { claimStoredName } from './claims';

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

const IDS_A_ZONE = 10n ** 15n;

/** The id of a zone's player with this number. Ids of later zones are larger than numbers can hold exactly. */
export function uidOf(zone: number, count: number): string {
  return String(BigInt(zone) * IDS_A_ZONE + BigInt(count));
}

/** The zone of a role or resident. */
export function zoneOf(uid: string): number {
  return Number(BigInt(uid) / IDS_A_ZONE);
}

/** Parts that are known to have all their fields. */
const complete = new WeakSet<object>();

/**
 * A feature's own part of every role. It begins as `initial` says. So does a field that came to the feature
 * after a role was stored.
 */
export function part<T extends object>(name: string, initial: (role: Role) => T): (role: Role) => T {
  claimStoredName('The part', name);
  return role => {
    const stored = role.parts[name] as T | undefined;
    if (stored && complete.has(stored)) return stored;
    const state = Object.assign(initial(role), stored);
    complete.add(state);
    role.parts[name] = state;
    return state;
  };
}
