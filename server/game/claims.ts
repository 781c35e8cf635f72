import type { Feature, Features } from './Feature';

export function claimedTwice(what: string, first: string, second: string): Error {
  return new Error(`${what} is claimed by both ${first} and ${second}`);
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
      const first = owners.get(key);
      if (first) throw claimedTwice(`${what} ${key}`, first, name);
      owners.set(key, name);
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
  const first = storedNames.get(`${what}/${name}`);
  if (first) throw claimedTwice(`${what} "${name}"`, first, owner);
  storedNames.set(`${what}/${name}`, owner);
}
