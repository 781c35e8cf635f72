import { strToKv } from '../../core/cellText';
import { logger } from '../../core/Logger';
import type { TableName } from '../store/catalogue';
import type { RowOf } from '../store/createRow';
import { type RowKey, Table_Base } from '../store/Table_Base';

/** The levels of the anvil. */
export class Table_ChestLvCfg extends Table_Base<RowOf<'ChestLvCfg'>> {
  /** The highest level. */
  get getLength(): number {
    return this.table.size;
  }

  /** The rows up to a level that bring a new model; the last of them is the model shown. */
  getHaveAnvil(level: number): RowOf<'ChestLvCfg'>[] {
    return [...this.table.values()].filter(({ config }) => config.ChestModel && config.Id <= level);
  }

  getExtraRow(): { lv: number; row: RowOf<'ChestLvCfg'> }[] {
    return [...this.table.values()].filter(row => row.ExtraItem).map(row => ({ lv: row.config.Id, row }));
  }
}

/** The chapter levels of the adventure. */
export class Table_LevelCfg extends Table_Base<RowOf<'LevelCfg'>> {
  /** The highest id, 0 for an empty table. */
  declare maxId: number;
  /** All ids, ascending. */
  declare levelIds: RowKey[];

  protected override init(): void {
    this.levelIds = [...this.table.keys()].sort((a, b) => Number(a) - Number(b));
    this.maxId = Math.max(0, ...[...this.table.values()].map(row => row.config.Id));
  }

  /** The levels with a chapter reward. */
  getAllChapter(): RowOf<'LevelCfg'>[] {
    return [...this.table.values()].filter(row => row.config.ChapReward);
  }

  getPassedLevels_HasReward(level: number): RowOf<'LevelCfg'>[] {
    return this.getAllChapter().filter(row => row.config.Id <= level);
  }
}

export class Table_MountCfg extends Table_Base<RowOf<'MountCfg'>> {
  /** Mounts that only change the looks. */
  declare illusionMounts: RowOf<'MountCfg'>[];
  declare normalMounts: RowOf<'MountCfg'>[];

  protected override init(): void {
    const rows = [...this.table.values()];
    this.illusionMounts = rows.filter(row => row.config.Type === 2);
    this.normalMounts = rows.filter(row => row.config.Type !== 2);
    logger.log('幻化坐骑数量: ', this.illusionMounts.length);
    logger.log('普通坐骑数量: ', this.normalMounts.length);
  }
}

/** The levels of riding, several to a stage. */
export class Table_RidingCfg extends Table_Base<RowOf<'RidingCfg'>> {
  /** The first row of each stage. */
  declare stageMap: Map<number, RowOf<'RidingCfg'>>;

  protected override init(): void {
    this.stageMap = new Map();
    for (const row of this.table.values()) {
      if (!this.stageMap.has(row.config.Stage)) this.stageMap.set(row.config.Stage, row);
    }
  }

  getStage(stage: number): RowOf<'RidingCfg'> | null {
    return this.stageMap.get(stage) ?? null;
  }
}

/** The effects of the equipment suits. */
export class Table_SuitCfg extends Table_Base<RowOf<'SuitCfg'>> {
  declare suits: Map<number, RowOf<'SuitCfg'>[]>;

  protected override init(): void {
    this.suits = new Map();
    for (const row of this.table.values()) {
      const suit = this.suits.get(row.config.SUitID);
      if (suit) suit.push(row);
      else this.suits.set(row.config.SUitID, [row]);
    }
  }

  getSuitsById(suitId: number): RowOf<'SuitCfg'>[] | undefined {
    return this.suits.get(Number(suitId));
  }

  /** The suit ids as texts, ascending: the order in which the suit window pages. */
  get keys(): string[] {
    return [...this.suits.keys()].sort((a, b) => a - b).map(String);
  }
}

export class Table_TowerCfg extends Table_Base<RowOf<'TowerCfg'>> {
  /** The top floor. */
  declare maxLevel: number;

  protected override init(): void {
    this.maxLevel = Math.max(1, ...[...this.table.values()].map(row => row.config.Id));
  }
}

/** The job stages. */
export class Table_TransferCfg extends Table_Base<RowOf<'TransferCfg'>> {
  /** The first stage after this one. */
  nextChangeSkinInfo(stage: number): RowOf<'TransferCfg'> | null {
    return [...this.table.values()].find(row => row.config.TransferStage > stage) ?? null;
  }
}

/** The levels of the talent books; those of one book are together, ascending. */
export class Table_TalentLvCfg extends Table_Base<RowOf<'TalentLvCfg'>> {
  protected override init(): void {
    let previous: RowOf<'TalentLvCfg'> | undefined;
    for (const row of this.table.values()) {
      if (previous?.config.TalentId === row.config.TalentId) Object.assign(row.slotAdd, previous.slotAdd);
      // The level window announces each bonus as a rise, so a slot named again adds up.
      for (const { key, val } of strToKv(row.config.Effect)) row.slotAdd[key] = (row.slotAdd[key] ?? 0) + val;
      previous = row;
    }
  }
}

/** The table classes that know more than their rows. */
export const tableClasses = {
  ChestLvCfg: Table_ChestLvCfg,
  LevelCfg: Table_LevelCfg,
  MountCfg: Table_MountCfg,
  RidingCfg: Table_RidingCfg,
  SuitCfg: Table_SuitCfg,
  TalentLvCfg: Table_TalentLvCfg,
  TowerCfg: Table_TowerCfg,
  TransferCfg: Table_TransferCfg,
};

/** The table object of a table. */
export type TableOf<T extends TableName> = T extends keyof typeof tableClasses
  ? InstanceType<(typeof tableClasses)[T]>
  : Table_Base<RowOf<T>>;
