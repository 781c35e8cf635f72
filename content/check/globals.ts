import { EGlobalId } from '../../src/core/Enums';
import type { TableBodies } from '../../src/data/store/cells';

/** `base/globals.ts` has names in place of ids. */
const names = new Map(Object.entries(EGlobalId).map(([name, id]) => [`${id}`, name]));

export const nameOfGlobal = (id: number | string): string => names.get(`${id}`) ?? `${id}`;

/** The global values whose names end like this. */
export const globalsNamed = (tables: TableBodies, ending: RegExp): TableBodies['GlobalCfg'] =>
  tables.GlobalCfg.filter(({ Id }) => ending.test(nameOfGlobal(Id)));
