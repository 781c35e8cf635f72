import type { TableBodies } from '../../src/data/store/cells';
import { checkAttributes } from './attributes';
import { checkBalance } from './balance';
import { checkCells } from './cells';
import { nameOfGlobal } from './globals';
import { checkReferences } from './references';
import { checkSources } from './sources';

/** Something wrong with the tables, with the place: "LevelCfg 10001 NpcID: …". */
export type Report = (place: string, problem: string) => void;

/** A row of any table, by column. */
export type AnyRow = Record<string, number | string>;

/** All that is wrong with the tables. An empty list means that the game can be built from them. */
export function checkTables(tables: TableBodies): string[] {
  const problems: string[] = [];
  const report: Report = (place, problem) => {
    const named = place.replace(/(?<=^GlobalCfg )\d+/, nameOfGlobal);
    problems.push(`${named}: ${problem}`);
  };
  checkCells(tables, report);
  checkReferences(tables, report);
  checkAttributes(tables, report);
  checkBalance(tables, report);
  checkSources(tables, report);
  return problems;
}
