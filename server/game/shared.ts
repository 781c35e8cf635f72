import { claimStoredName } from './claims';
import { withMissing } from './Role';
import type { World } from './World';

/** Records that belong to a zone instead of a role, such as guilds or the places of a mine. */
export interface Shared<T> {
  /** The record, if there is one. It is the unit of work's copy: changes to it are stored. */
  read(world: World, key?: string | number): T | undefined;
  /** The same, but a missing record is made. A kind with one record for each zone needs no key. */
  edit(world: World, key?: string | number): T;
  remove(world: World, key?: string | number): void;
  /** The keys that begin with `prefix`, in alphabetical order. */
  keys(world: World, prefix?: string): string[];
  list(world: World, prefix?: string): T[];
}

/** A kind of shared record. Like a `part`, a stored record gets the fields that `first` has gained since. */
export function shared<T extends object>(kind: string, first: (key: string) => T): Shared<T> {
  claimStoredName('The kind of shared record', kind);
  const path = ({ zone }: World, key: string | number) => `${kind}/${zone}/${key}`;
  const complete = new WeakSet<object>();

  const records: Shared<T> = {
    read(world, key = '') {
      const record = world.unit.load(world.game.shared, path(world, key));
      if (record && !complete.has(record)) {
        withMissing(record, first(String(key)));
        complete.add(record);
      }
      return record as T | undefined;
    },
    edit: (world, key = '') =>
      records.read(world, key) ?? (world.unit.create(world.game.shared, path(world, key), first(String(key))) as T),
    remove: (world, key = '') => world.unit.remove(world.game.shared, path(world, key)),
    keys(world, prefix = '') {
      const { length } = path(world, '');
      return world.game.shared.keys(path(world, prefix)).map(key => key.slice(length));
    },
    list: (world, prefix) => records.keys(world, prefix).map(key => records.read(world, key)!),
  };
  return records;
}
