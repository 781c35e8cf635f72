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

/** Gives a stored record the fields of `first` that it lacks. */
export function withMissing<T extends object>(stored: T, first: T): T {
  for (const field in first) if (!(field in stored)) stored[field] = first[field];
  return stored;
}

/**
 * A feature's own part of every role. It begins as `initial` says. So does a field that came to the feature
 * after a role was stored.
 */
export function part<T extends object>(name: string, initial: (role: Role) => T): (role: Role) => T {
  claimStoredName('The part', name);
  /** Is known to have all its fields. Most calls in a row ask for the same role. */
  let latest: T | undefined;
  return role => {
    const stored = role.parts[name] as T | undefined;
    if (stored && stored === latest) return stored;
    latest = stored ? withMissing(stored, initial(role)) : initial(role);
    role.parts[name] = latest;
    return latest;
  };
}
