import type { ObjectTable, TableName } from '../src/data/store/catalogue';
import type { DramaRecord, RawCells, TableBody } from '../src/data/store/cells';

/** A row as it is written in `content`: cells that are left out are 0 or empty. */
export type ContentRow<T extends TableName> = T extends 'Drama' ? DramaRecord : Partial<RawCells<T>> & { Id: number };

type ContentTable<T extends TableName> = T extends ObjectTable ? TableBody<T> : ContentRow<T>[];

/**
 * What one module of `content` gives to the game: rows for any tables, and texts.
 * Several modules may fill the same table; its rows then follow one another in the order of the modules.
 */
export type Content = { [T in TableName]?: ContentTable<T> } & {
  /** Language key to text: the rows of the table `LanguageCfg`. */
  texts?: Record<string, string>;
  /** Further ways to get items of any module: each row of `ItemJump` is added to the end of its item's list. */
  itemSources?: (readonly [itemId: number, jumpId: number])[];
};
