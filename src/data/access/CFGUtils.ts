import { type Cell, toNumber } from '../../core/cellText';

/** Field name to a sample value: a number makes a number field, a text a text field. */
export type RecordTemplate = Record<string, number | string>;

/** How the text of one cell is read. */
export type ValueDescriptor =
  | { readonly type: 'number' | 'string'; readonly parse?: undefined }
  | { readonly type: 'object'; readonly parse: RecordTemplate }
  | { readonly type: 'list'; readonly parse: RecordTemplate | number | string };

type Widened<T> = T extends number ? number : T extends string ? string : { [F in keyof T]: Widened<T[F]> };

/** The typed value that a descriptor makes of a cell. A record of an empty cell is absent. */
export type ParsedValue<D extends ValueDescriptor> = D extends { type: 'number' }
  ? number
  : D extends { type: 'string' }
    ? string
    : D extends { type: 'object'; parse: infer T }
      ? Widened<T> | undefined
      : D extends { type: 'list'; parse: infer T }
        ? Widened<T>[]
        : never;

/** Reads the packed texts of table cells: "5;100", "20:50", "2:100;4:750", "160;220;280". */
export class CFGUtils {
  static parse(type: 'number', template: unknown, raw: Cell): number;
  static parse(type: 'string', template: unknown, raw: Cell): string;
  static parse<T extends RecordTemplate>(type: 'object', template: T, raw: Cell): Widened<T> | undefined;
  static parse<T extends RecordTemplate | number | string>(type: 'list', template: T, raw: Cell): Widened<T>[];
  static parse(type: ValueDescriptor['type'], template: ValueDescriptor['parse'], raw: Cell): unknown;
  static parse(type: ValueDescriptor['type'], template: unknown, raw: Cell): unknown {
    switch (type) {
      case 'number':
        return CFGUtils.parseNumber(raw);
      case 'string':
        return CFGUtils.parseString(raw);
      case 'object':
        return CFGUtils.parseObject(raw, template as RecordTemplate);
      case 'list':
        return CFGUtils.pareList(raw, template as RecordTemplate);
      default:
        return undefined;
    }
  }

  static parseNumber(raw: Cell): number {
    return toNumber(raw);
  }

  static parseString(raw: Cell): Cell {
    return raw;
  }

  /** A record whose fields are in the order of the template, joined by ";" if the text holds one, else by ":". */
  static parseObject<T extends RecordTemplate>(raw: Cell, template: T): Widened<T> | undefined {
    if (raw === undefined || raw === '') return undefined;
    const text = String(raw);
    const parts = text.split(text.includes(';') ? ';' : ':');
    const record: Record<string, Cell> = {};
    Object.keys(template).forEach((field, position) => {
      const part = parts[position];
      record[field] = typeof template[field] === 'number' ? toNumber(part) : part;
    });
    return record as Widened<T>;
  }

  /** Items joined by ";". Items that are 0, no number or empty are left out; records always stay. */
  static pareList<T extends RecordTemplate | number | string>(raw: Cell, template: T): Widened<T>[] {
    const parts = String(raw ?? '').split(';');
    let items: unknown[] = parts;
    if (typeof template === 'number') items = parts.map(toNumber);
    if (typeof template === 'object') items = parts.map(part => CFGUtils.parseObject(part, template));
    return items.filter(Boolean) as Widened<T>[];
  }

  /**
   * Replaces the described cells of the rows by their typed values.
   * The text that a cell held before stays under its name with a leading "_"; where that is there, the cell is done:
   * every sign-in hands in the same rows again.
   */
  static parseTable(rows: Iterable<object>, descriptors: Readonly<Record<string, ValueDescriptor>>): void {
    for (const row of rows as Iterable<Record<string, unknown>>) {
      for (const [column, { type, parse }] of Object.entries(descriptors)) {
        if (!(column in row) || `_${column}` in row) continue;
        const text = row[column] as Cell;
        row[`_${column}`] = text;
        row[column] = CFGUtils.parse(type, parse, text);
      }
    }
  }
}
