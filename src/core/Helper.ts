import { strToKv, strToObj, strToObjArr, strToServerKv } from './cellText';
import { BASE_ATTR } from './Enums';
import { logger } from './Logger';
import type { TextValues } from './language';
import { type CellsOf, type Columns, type RowOf, type TableName, type TableOf, tables } from './tables';

/** What the rules below ask about the player. The features hold it and hand their part in with `supplyHelper`. */
export interface HelperSources {
  /** Configuration id of the hero in use. */
  nowHero(): number;
  /** Id of the current chapter stage. */
  currentLevel(): number;
  /** Current level of the player's privilege card of a type; 0 without one. */
  privilegeCardLevel(type: number): number;
  showTips(key: string, values?: TextValues): void;
}

export const helperSources: HelperSources = {
  nowHero: () => 0,
  currentLevel: () => 0,
  privilegeCardLevel: () => 0,
  showTips: () => {},
};

export function supplyHelper(part: Partial<HelperSources>): void {
  Object.assign(helperSources, part);
}

/** The only kind of privilege card that a buy condition can ask for. */
const privilegeCard = 1;

/**
 * Access to the configuration tables, the packed texts in their cells, and the small rules that read both.
 * All lookups find nothing before the tables are loaded.
 */
export class Helper {
  static getTable<T extends TableName>(table: T): TableOf<T> | undefined {
    return tables().getTable(table) as TableOf<T> | undefined;
  }

  /**
   * The table's own row with this value. By `Id` a number and its text differ; other columns take either.
   * By one column the first match counts, by several the last.
   */
  static getTableRow<T extends TableName>(table: T, value: unknown, key: Columns = 'Id'): RowOf<T> | undefined {
    return Helper.createTableRow(table, value, key, false);
  }

  /** Like `getTableRow`, but a new row object over the same cells, which can carry a server record of its own. */
  static createTableRow<T extends TableName>(
    table: T,
    value: unknown,
    key: Columns = 'Id',
    copy = true,
  ): RowOf<T> | undefined {
    if (!sameLength(value, key)) return undefined;
    const reader = tables();
    return (copy ? reader.createTableRow(table, value, key) : reader.getTableRow(table, value, key)) as
      | RowOf<T>
      | undefined;
  }

  /** All of the table's rows with this value, in table order. */
  static getTableRows<T extends TableName>(table: T, value: unknown, key: Columns = 'Id'): RowOf<T>[] {
    return sameLength(value, key) ? (tables().getTableRows(table, value, key) as RowOf<T>[]) : [];
  }

  /** Every row of the table, in its order. */
  static getAllRows<T extends TableName>(table: T): RowOf<T>[] {
    return [...((Helper.getTable(table) as { table: Map<unknown, RowOf<T>> } | undefined)?.table.values() ?? [])];
  }

  /** The cells of every row. They are shared: copy before changing them. */
  static getAllConfigs<T extends TableName>(table: T): CellsOf<T>[] {
    return Helper.getAllRows(table).map(row => (row as { config: CellsOf<T> }).config);
  }

  /** The cells of the first row with this value. They are shared: copy before changing them. */
  static getConfig<T extends TableName>(table: T, value: unknown, key = 'Id'): CellsOf<T> | undefined {
    return tables().getConfig(table, value, key) as CellsOf<T> | undefined;
  }

  /** A numbered constant of the game rules as the table holds it; an absent, empty or zero one is the empty text. */
  static getGlobalValue(id: number): number | string {
    const row = tables().getConfig('GlobalCfg', id) as { Value?: number | string } | undefined;
    return row?.Value || '';
  }

  /** The text of the language table, or the key itself. */
  static getLanguage(key: string): string {
    const row = tables().getTableRow('LanguageCfg', key, 'Key') as { config: { Des?: string } } | undefined;
    return row?.config.Des || key;
  }

  static itemIdToRow(id: number): RowOf<'ItemCfg'> | undefined {
    return tables().getTableRow('ItemCfg', id) as RowOf<'ItemCfg'> | undefined;
  }

  static strToKv = strToKv;
  static strToServerKv = strToServerKv;
  static strToObjArr = strToObjArr;
  static strToObj = strToObj;

  /**
   * Whether the player's privilege card meets a buy condition ("type:level" pairs).
   * The kind of goods plays no part in the answer.
   */
  static CheckCanBuy(condition: string | undefined, _goodsType?: number, showTip = true): boolean {
    const pairs = strToObjArr(condition);
    let met = true;
    for (const { id: type, num: level } of pairs) {
      if (level && type === privilegeCard) met = helperSources.privilegeCardLevel(type) >= level;
    }
    const last = pairs[pairs.length - 1]!;
    if (!met && showTip && last.id === privilegeCard) helperSources.showTips('PrivilegeCard_BuyError', { 0: last.num });
    return met;
  }

  /** Whether the buff of a stage lists the hero. */
  static IsHeroBuffActive(buffId: number, heroId: number): boolean {
    return heroBuff(buffId)?.heroes.includes(heroId) ?? false;
  }

  /** Adds what the buff gives the hero in use to a map of attribute ids and values. */
  static AddHeroBuffAttrPack(attributes: Map<number, number>, buffId: number): void {
    const buff = heroBuff(buffId);
    if (!buff) return;
    const pack = tables().getConfig('AttributePackCfg', buff.AttrPack) as Record<string, number> | undefined;
    const hero = helperSources.nowHero();
    for (const _listed of buff.heroes.filter(id => id === hero)) {
      for (const [name, value] of Object.entries(pack ?? {})) {
        const id = BASE_ATTR[name as keyof typeof BASE_ATTR];
        if (id && value) attributes.set(id, (attributes.get(id) ?? 0) + value);
      }
    }
  }

  /** Rich text that names the buff and tells whether the hero in use has it. */
  static GetHeroBuffDes(buffId: number): string | undefined {
    const buff = heroBuff(buffId);
    if (!buff) return undefined;
    const state = buff.heroes.includes(helperSources.nowHero())
      ? '<color=#00ab65>（已激活）</color>'
      : '<color=#f33737>（未激活）</color>';
    return `<outline color=000000c0 size=3>本关buff：${buff.Name}${state}</outline>`;
  }

  /** The hero buff of the current chapter stage, 0 for none. */
  static GetCurCharpterLvHeroBuff(): number {
    const row = tables().getTableRow('LevelCfg', helperSources.currentLevel()) as
      | { config: { HeroBuffId?: number } }
      | undefined;
    return row?.config.HeroBuffId ?? 0;
  }
}

function heroBuff(id: number): { Name: string; AttrPack: number; heroes: number[] } | undefined {
  if (!(id > 0)) return undefined;
  const row = tables().getTableRow('HeroBuffCfg', id) as
    | { config: { Name: string; HeroId: string; AttrPack: number } }
    | undefined;
  if (!row) return undefined;
  const { Name, HeroId, AttrPack } = row.config;
  return {
    Name,
    AttrPack,
    heroes: String(HeroId)
      .split(';')
      .map(text => Number.parseInt(text, 10)),
  };
}

/** Several columns need as many values. */
function sameLength(value: unknown, key: Columns): boolean {
  if (typeof key === 'string' || (Array.isArray(value) && value.length === key.length)) return true;
  logger.error('查询表的字段值数组必须和字段名数组长度相同', key, value);
  return false;
}
