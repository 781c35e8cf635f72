import { EItemId } from '../../src/core/Enums';
import type { TableName } from '../../src/data/store/catalogue';
import type { TableBodies } from '../../src/data/store/cells';
import { TALENT_POOL } from '../../src/partner_talent/talent/talentRules';
import { crystalsIn } from '../shop/prices';
import type { AnyRow, Report } from '.';

/** Columns whose numbers must not fall from row to row. */
const rising: [table: TableName, columns: string[]][] = [
  ['RoleLvCfg', ['Exp', 'baseMaxHp', 'baseAtk', 'baseDef', 'baseAgi']],
  ['TransferCfg', ['LvMax', 'baseMaxHp', 'baseAtk', 'baseDef', 'baseAgi']],
  ['LevelCfg', ['Id', 'FS']],
  ['MainTaskCfg', ['Id']],
  ['ChestLvCfg', ['CostItem', 'CostTime']],
  ['HeroPointRewardCfg', ['PointNum']],
  ['HeroLvCfg', ['Cost']],
  ['PetLvCfg', ['Cost']],
  ['HomeLvCfg', ['Cost']],
  ['FishPondLvCfg', ['Exp']],
  ['GuildLevelCfg', ['UpExp', 'MaxMember']],
  ['TeamLvCfg', ['Condition']],
];

/** Where a new curve begins within a table. */
const curves: { [table: string]: string } = { HeroLvCfg: 'Quality' };

/** Weights that are shares of ten thousand: in a cell (by place between the ":"), or in a column of all rows. */
const cellOdds: [table: TableName, column: string, place: number][] = [
  ['ChestLvCfg', 'EquipDrop', 1],
  ['PetSummonCfg', 'Probability', 1],
];
const columnOdds: [table: TableName, column: string, group?: string][] = [
  ['HeroProCfg', 'Probability'],
  ['CardProCfg', 'Probability', 'Level'],
];

/** Odds that sum up, curves that never fall, chains that end. */
export function checkBalance(tables: TableBodies, report: Report): void {
  for (const [table, columns] of rising) {
    for (const column of columns) checkRising(table, column, tables[table] as AnyRow[], report);
  }
  for (const [table, column, place] of cellOdds) {
    for (const row of tables[table] as AnyRow[]) {
      const entries = `${row[column]}`.split(';').map(entry => Number(entry.split(':')[place]));
      checkSum(`${table} ${row['Id']} ${column}`, entries, report);
    }
  }
  for (const [table, column, group = ''] of columnOdds) {
    const rows = tables[table] as AnyRow[];
    for (const name of new Set(rows.map(row => row[group]))) {
      const weights = rows.filter(row => row[group] === name).map(row => Number(row[column]));
      checkSum(`${table} ${column} ${name ?? ''}`, weights, report);
    }
  }
  checkPrices(tables, report);
  checkRows(tables, report);
  checkMainTasks(tables, report);
  checkStepsAreOpen(tables, report);
  checkLocks(tables, report);
}

function checkRising(table: string, column: string, rows: AnyRow[], report: Report): void {
  const curve = curves[table];
  rows.forEach((row, index) => {
    const before = rows[index - 1];
    const last = index === rows.length - 1 || (curve && rows[index + 1]![curve] !== row[curve]);
    if (!before || last || (curve && before[curve] !== row[curve])) return;
    if (amount(row[column]!) < amount(before[column]!)) {
      report(`${table} ${row['Id']} ${column}`, `falls from ${before[column]} to ${row[column]}`);
    }
  });
}

/** Prices are written as item and count. */
function amount(cell: number | string): number {
  return Number(`${cell}`.split(':').at(-1));
}

function checkSum(place: string, weights: number[], report: Report): void {
  const sum = weights.reduce((total, weight) => total + weight, 0);
  if (sum !== 10000) report(place, `the odds sum up to ${sum} instead of 10000`);
}

/** Shops give up to half of a price off, never more than two thirds: that is a missing zero. */
function checkPrices(tables: TableBodies, report: Report): void {
  for (const { Id, GoodsItem, PayForType, PayForNum, DiscountPayForNum, RestrictedType } of tables.ShopGoodsCfg) {
    const price = DiscountPayForNum || PayForNum;
    if (!price && !RestrictedType) report(`ShopGoodsCfg ${Id}`, 'costs nothing, and nothing limits how many one takes');
    const worth = crystalsIn(GoodsItem);
    if (price > PayForNum) report(`ShopGoodsCfg ${Id}`, `costs ${price} instead of ${PayForNum}, by a discount`);
    if (PayForType === EItemId.spar && price && price < worth / 3) {
      report(`ShopGoodsCfg ${Id}`, `costs ${price} crystals and is worth ${worth}`);
    }
  }
  for (const { Id, PoolId, Cost } of tables.SummonCfg) {
    if (PoolId === TALENT_POOL || /^\d+:1(;|$)/.test(Cost)) continue;
    report(`SummonCfg ${Id} Cost`, 'takes more than the one ticket that the windows of cards and heroes show');
  }
}

/** What windows call the price of goods for money is what the cashier takes. Bands of places follow without a gap. */
function checkRows(tables: TableBodies, report: Report): void {
  const prices = new Map(tables.PayCfg.map(({ Id, Price }) => [Id, Price]));
  const taken = new Map(tables.PayGoodCfg.map(({ Id, PayId }) => [Id, prices.get(PayId)]));
  for (const [table, rows] of Object.entries<object>(tables)) {
    let last = 0;
    for (const row of Object.values(rows) as AnyRow[]) {
      const said = row['RMB'] ?? row['Money'];
      const price = taken.get(Number(row['PayGoodId']));
      if (said !== undefined && price !== undefined && said !== price)
        report(`${table} ${row['Id']}`, `says ${said} yuan and takes ${price}`);
      const [first = 0, end = first] = `${row['Rank'] ?? row['ArenaLevelScore'] ?? ''}`.split(/[:;]/).map(Number);
      if (!first) continue;
      if (first !== 1 && first !== last + 1) report(`${table} ${row['Id']}`, `begins at place ${first} after ${last}`);
      last = end;
    }
  }
}

/** The number of the last step. Functions and players' progress refer to these numbers, so none may ever change. */
const LAST_STEP = 1900;

/** Every step of the main chain is reached, and the last one ends it. */
function checkMainTasks(tables: TableBodies, report: Report): void {
  const last = tables.MainTaskCfg.at(-1)?.Id;
  if (last !== LAST_STEP) {
    report(
      `MainTaskCfg ${last}`,
      `should be ${LAST_STEP}: steps have moved. Write a new one as at(35, …), between 30 and 40. After at(1, …) this check names the step before it`,
    );
  }
  const steps = new Map(tables.MainTaskCfg.map(step => [step.Id, step]));
  let step: (typeof tables.MainTaskCfg)[number] | undefined = tables.MainTaskCfg[0];
  while (step) {
    steps.delete(step.Id);
    step = steps.get(step.FollowTask);
  }
  for (const id of steps.keys()) report(`MainTaskCfg ${id}`, 'no step leads there');
  for (const { Id, UnlockCond } of tables.FunUnlockCfg) {
    const task = /(?:^|;)1:(\d+)/.exec(UnlockCond)?.[1];
    if (task && !tables.MainTaskCfg.some(row => row.Id === Number(task))) {
      report(`FunUnlockCfg ${Id} UnlockCond`, `there is no main task ${task}`);
    }
  }
}

/** A function that is open from the start locks nothing: the way there means another one. */
function checkLocks({ FunUnlockCfg, ItemJump, ConditionCfg }: TableBodies, report: Report): void {
  const open = new Set(FunUnlockCfg.filter(({ UnlockCond }) => !UnlockCond).map(({ Id }) => Id));
  for (const [table, rows] of Object.entries({ ItemJump, ConditionCfg })) {
    for (const { Id, FunUnlock } of rows) {
      if (open.has(FunUnlock)) report(`${table} ${Id} FunUnlock`, `function ${FunUnlock} is open from the start`);
    }
  }
}

/** The task event of role levels. */
const ROLE_LEVEL = 1;

/** Every step of the main chain has a guide to lead the way, and needs no function that opens only after it. */
function checkStepsAreOpen(tables: TableBodies, report: Report): void {
  /** The role's level, as far as the steps before have asked for it. */
  let level = 1;
  for (const step of tables.MainTaskCfg) {
    const task = tables.TaskCfg.find(({ Id }) => Id === step.TaskId);
    const [condition, count = 0] = (task?.TaskCondition ?? '').split(':').map(Number);
    if (condition === ROLE_LEVEL) level = count;
    const way = tables.ConditionCfg.find(row => row.Id === condition);
    if (!way?.ConditionForce) report(`MainTaskCfg ${step.Id}`, `no guide leads to where condition ${condition} is met`);
    const needed = way?.FunUnlock;
    const unlock = tables.FunUnlockCfg.find(row => row.Id === needed);
    const opensAfter = Number(/(?:^|;)1:(\d+)/.exec(unlock?.UnlockCond ?? '')?.[1]);
    if (opensAfter >= step.Id) {
      report(`MainTaskCfg ${step.Id}`, `needs function ${needed}, which opens only after step ${opensAfter}`);
    }
    const opensAt = Number(/(?:^|;)3:(\d+)/.exec(unlock?.UnlockCond ?? '')?.[1]);
    if (opensAt > level) {
      report(
        `MainTaskCfg ${step.Id}`,
        `needs function ${needed}, which opens at level ${opensAt}; players may have ${level}`,
      );
    }
  }
}
