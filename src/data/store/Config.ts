import { logger } from '../../core/Logger';
import { CFGUtils } from '../access/CFGUtils';
import { typeGlobalValues } from '../access/GlobalCFGUtils';
import { objectTables, type TableName, tableNames } from './catalogue';
import type { Cells } from './cells';
import { openToCore } from './coreTables';
import { parsedColumns } from './parsedColumns';
import { entities, type LocalConfig, loadLocalConfig, tables } from './state';
import { TableData } from './TableData';

export interface ConfigAsset {
  name: string;
  json: unknown;
}

/**
 * The game's static rules. The table objects are built by the first sign-in and serve until the program ends;
 * a later sign-in only replaces the raw values, from which copies are made that nobody has asked for yet.
 */
export class Config {
  static readonly Instance = new Config();

  /** Table objects by name. */
  readonly entities = entities;
  /** Raw values by table name. */
  readonly tables = tables;

  /**
   * Takes the files of the tables over; cells that are described by `parsedColumns` change in them.
   * What is missing or broken counts as an empty table.
   */
  init(assets: readonly ConfigAsset[]): void {
    const files = new Map(assets.map(asset => [asset.name, asset.json]));
    const broken: string[] = [];
    tables.clear();
    for (const name of tableNames) {
      const body = files.get(name);
      const usable = isTableBody(name, body);
      if (!usable) broken.push(`${name} (${body === undefined ? 'missing' : typeof body})`);
      tables.set(name, usable ? body : emptyBody(name));
    }
    if (broken.length)
      logger.error('Configuration tables that are missing or broken, taken as empty:', broken.join(', '));
    this.typeCells();
    openToCore();
    if (entities.size === 0) TableData.Instance.init();
    logger.log(entities);
  }

  /** The same, from a function that hands out each table's file by name. */
  load(file: (name: TableName) => unknown): void {
    this.init(tableNames.map(name => ({ name, json: file(name) })));
  }

  /** The raw value of a table as a copy that all callers share, or nothing before the tables are loaded. */
  loadLocalConfig<T extends TableName>(name: T): LocalConfig<T> | undefined {
    return loadLocalConfig(name);
  }

  /** The positions or member names of that copy. */
  loadLocalConfigKey(name: TableName): string[] {
    return Object.keys(this.loadLocalConfig(name) ?? {});
  }

  private typeCells(): void {
    for (const [name, columns] of Object.entries(parsedColumns)) {
      CFGUtils.parseTable(tables.get(name as TableName) as object[], columns);
    }
    typeGlobalValues(tables.get('GlobalCfg') as Cells<'GlobalCfg'>[]);
  }
}

function emptyBody(name: TableName): object {
  return (objectTables as readonly string[]).includes(name) ? {} : [];
}

function isTableBody(name: TableName, body: unknown): body is object {
  if (Array.isArray(body) !== Array.isArray(emptyBody(name))) return false;
  return typeof body === 'object' && body !== null && Object.values(body).every(row => typeof row === 'object' && row);
}
