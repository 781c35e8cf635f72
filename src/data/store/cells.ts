import type { ParsedValue, ValueDescriptor } from '../access/CFGUtils';
import type { CellKind, catalogue, ObjectTable, TableName } from './catalogue';
import type { parsedColumns } from './parsedColumns';

interface CellTypes {
  number: number;
  text: string;
  either: number | string;
}

type Columns<T extends TableName> = (typeof catalogue)[T];

/** One scripted scene of the table `Drama`. */
export interface DramaRecord {
  id: number;
  name: string;
  resources: { path: string; name: string }[];
  scripts: DramaActRecord[];
}

export interface DramaActRecord {
  name: string;
  /** 0 all actions at once (also when absent), 1 one after the other, 2 until the first has ended. */
  execMode?: number;
  actions: { action: string; params: Record<string, unknown> }[];
}

/** One command that can be sent to the server from the debug window. */
export interface DebugOrder {
  id: string;
  Des: string;
  Order: string;
  Param: string;
  /** "1": the client carries the command out itself. */
  IsClOrder?: string;
}

export interface DebugOrderSet {
  SetsID: string;
  Des: string;
  Orders: { Order: string; Param: string }[];
}

export interface DebugTool {
  GMOrder: DebugOrder[];
  Sets: DebugOrderSet[];
}

/** The cells of one row as the table's file holds them. */
export type RawCells<T extends TableName> = T extends 'Drama'
  ? DramaRecord
  : T extends 'GMTool'
    ? DebugTool[keyof DebugTool]
    : { -readonly [C in keyof Columns<T>]: Columns<T>[C] extends CellKind ? CellTypes[Columns<T>[C]] : never };

type Parsed = typeof parsedColumns;

type ParsedCells<T extends keyof Parsed> = {
  -readonly [C in keyof Parsed[T]]: Parsed[T][C] extends ValueDescriptor ? ParsedValue<Parsed[T][C]> : never;
};

/** The cells of one row as the game reads them: some packed texts have become records and lists. */
export type Cells<T extends TableName> = T extends keyof Parsed
  ? Omit<RawCells<T>, keyof Parsed[T]> & ParsedCells<T>
  : T extends 'GlobalCfg'
    ? RawCells<T> & { ParseValue?: unknown }
    : RawCells<T>;

/** The whole content of a table's file. */
export type TableBody<T extends TableName> = T extends 'GMTool'
  ? DebugTool
  : T extends ObjectTable
    ? Record<string, RawCells<T>>
    : RawCells<T>[];

/** The content of all tables. */
export type TableBodies = { [T in TableName]: TableBody<T> };
