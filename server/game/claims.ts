import type { Feature, Features } from './Feature';

export function claimedTwice(what: string, first: string, second: string): Error {
  return new Error(`${what} is claimed by both ${first} and ${second}`);
}

/** Notes who claims something. A second claim on it is an error that names both. */
export function claim(owners: Map<string, string>, what: string, owner: string): void {
  const first = owners.get(what);
  if (first) throw claimedTwice(what, first, owner);
  owners.set(what, owner);
}

/** Joins a table of every feature into one. A key that two of them have is an error that names both. */
export function joinClaims<T>(
  features: Features,
  what: string,
  tableOf: (feature: Feature) => Partial<Record<string, T>> | undefined,
): Record<string, T | undefined> {
  const joined: Record<string, T | undefined> = Object.create(null);
  const owners = new Map<string, string>();
  for (const [name, feature] of Object.entries(features)) {
    for (const [key, value] of Object.entries(tableOf(feature) ?? {})) {
      claim(owners, `${what} ${key}`, name);
      joined[key] = value;
    }
  }
  return joined;
}

const storedNames = new Map<string, string>();

/** Reserves a name under which state is stored, for the module that is being loaded. */
export function claimStoredName(what: string, name: string): void {
  const frames = new Error().stack?.split('\n').slice(1) ?? [];
  const owner =
    frames.find(frame => !/server[\\/](game[\\/][A-Za-z]+|features[\\/]rankings)\.ts/.test(frame))?.trim() ??
    'a module';
  claim(storedNames, `${what} "${name}"`, owner);
}
