import { E_SKILL_FUNC } from '../../src/battle/sim/definitions';
import { BASE_ATTR } from '../../src/core/Enums';
import { tableNames } from '../../src/data/store/catalogue';
import type { TableBodies } from '../../src/data/store/cells';
import { type Meaning, meanings } from '../columns';
import type { AnyRow, Report } from '.';

/** The attribute sheet lists these and the fight power counts them, but the battle formula leaves them out. */
const unread = ['skillAddRate', 'skillReRate', 'attrIgnoreRate', 'reAttrIgnoreRate'] as const;

/** Nothing gives an attribute that has no effect in a battle. */
export function checkAttributes(tables: TableBodies, report: Report): void {
  const check = (place: string, ids: readonly (number | string | undefined)[]) => {
    for (const name of unread) {
      if (ids.map(Number).includes(BASE_ATTR[name])) report(place, `gives ${name}, which no battle reads`);
    }
  };
  for (const table of tableNames) {
    for (const [column, meaning] of Object.entries<Meaning | undefined>(meanings[table] ?? {})) {
      if (!meaning?.of.includes('AttributeCfg')) continue;
      for (const row of tables[table] as AnyRow[]) {
        check(`${table} ${row['Id']} ${column}`, meaning.names(`${row[column] ?? ''}`));
      }
    }
  }
  for (const { Id, FuncType, FuncParam } of tables.FunctionCfg) {
    if (FuncType === E_SKILL_FUNC.CHANGE_PROP) check(`FunctionCfg ${Id} FuncParam`, [`${FuncParam}`.split(':')[2]]);
  }
  for (const pack of tables.AttributePackCfg) {
    check(
      `AttributePackCfg ${pack.Id}`,
      unread.filter(name => pack[name]).map(name => BASE_ATTR[name]),
    );
  }
}
