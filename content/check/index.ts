import { EGlobalId } from '../../src/core/Enums';
import type { TableBodies } from '../../src/data/store/cells';
import { checkAttributes } from './attributes';
import { checkBalance } from './balance';
import { checkCells } from './cells';
import { checkReferences } from './references';
import { checkSources } from './sources';

/** Something wrong with the tables, with the place: "LevelCfg 10001 NpcID: …". */
export type Report = (place: string, problem: string) => void;

/** A row of any table, by column. */
export type AnyRow = Record<string, number | string>;

/** `base/globals.ts` has names in place of ids. */
const globalNames = new Map(Object.entries(EGlobalId).map(([name, id]) => [`${id}`, name]));

/** All that is wrong with the tables. An empty list means that the game can be built from them. */
export function checkTables(tables: TableBodies): string[] {
  const problems: string[] = [];
  const report: Report = (place, problem) => {
    const named = place.replace(/(?<=^GlobalCfg )\d+/, id => globalNames.get(id) ?? id);
    problems.push(`${named}: ${problem}`);
  };
  checkCells(tables, report);
  checkReferences(tables, report);
  checkAttributes(tables, report);
  checkBalance(tables, report);
  checkSources(tables, report);
  return problems;
}
