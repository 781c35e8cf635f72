/**
 * The objects that can be asked by name, because they lie above the caller or are fetched later, and what they offer.
 * `src/ui/neighbours.ts` declares the entries, and `supplyNeighbour` checks the real object against its entry.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Neighbours {}

export type Neighbour<Name> = Name extends keyof Neighbours ? Neighbours[Name] : unknown;

const known = new Map<string, () => object | undefined>();

/** Lets others ask an object by its name. Data objects are supplied by `makeData` and `registerData`. */
export function supplyNeighbour<Name extends string>(
  name: Name,
  get: () => (object & Neighbour<Name>) | undefined,
): void {
  known.set(name, get);
}

/** The object of that name; nothing before its code has been fetched. */
export function neighbour<Name extends keyof Neighbours>(name: Name): Neighbours[Name] | undefined {
  return known.get(name)?.() as Neighbours[Name] | undefined;
}
