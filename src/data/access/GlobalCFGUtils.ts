import { CFGUtils, type ParsedValue } from '../access/CFGUtils';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { CFG } from './globalDescriptors';

type Described = typeof CFG;

/** The value of a global id: typed if it is described, otherwise as the table holds it. */
export type GlobalValue<Id extends number> = Id extends keyof Described
  ? NonNullable<ParsedValue<Described[Id]>>
  : number | string | undefined;

/** Gives the rows whose ids are described their typed value. */
export function typeGlobalValues(rows: Cells<'GlobalCfg'>[]): void {
  for (const row of rows) {
    const descriptor = CFG[row.Id as keyof Described];
    if (descriptor) {
      row.ParseValue = CFGUtils.parse(descriptor.type, 'parse' in descriptor ? descriptor.parse : undefined, row.Value);
    }
  }
}

/** The global values of the game rules. */
export class GlobalCFGUtils {
  private static readonly cache = new Map<number, unknown>();

  /**
   * The typed value of an id. Lists and records are shared by all callers: copy before changing them.
   * A described id always has a row (the content check sees to it), so it is absent only before the tables are loaded.
   */
  static get<Id extends number>(id: Id): GlobalValue<Id> {
    let value = GlobalCFGUtils.cache.get(id);
    if (!value) {
      const row = getTableRow('GlobalCfg', id)?.config;
      value = row?.ParseValue || row?.Value;
      GlobalCFGUtils.cache.set(id, value);
    }
    return value as GlobalValue<Id>;
  }
}
