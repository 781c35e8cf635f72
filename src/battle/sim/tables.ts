import { BASE_ATTR } from '../../core/Enums';
import type { ObjectTable, TableName } from '../../data/store/catalogue';
import type { RawCells } from '../../data/store/cells';
import {
  type BuffRow,
  buffRow,
  type FunctionRow,
  functionRow,
  type NpcRow,
  npcRow,
  type SkillRow,
  skillRow,
} from './rows';

/** Tables that a battle reads. `BattleFormulaParamCfg` is read as the list of its rows. */
export type BattleTableName = Exclude<TableName, Exclude<ObjectTable, 'BattleFormulaParamCfg'> | 'Drama'>;

/** Gives all rows of a table, in table order. Cells that are missing count as empty. */
export type TableReader = <T extends BattleTableName>(table: T) => Iterable<Partial<RawCells<T>>>;

/** A pet as the server's pet record names it. */
export interface PetRecord {
  /** `PetCfg` id. */
  configId: number;
  level: number;
  /** Awakening level, 0 or absent when the pet is not awakened. */
  wakeLv?: number;
}

/** An attribute pack as attribute ids and values, in column order. */
export type AttributePack = readonly (readonly [attr: number, value: number])[];

/** The constants of the battle formula and the values they have when the table lacks them. */
const formulaParams = {
  constAvoidDecline: 0.1,
  constMaxAvoidRate: 0.8,
  constCritDecline: 0.1,
  constMaxCritRate: 1,
  constMaxCritDam: 5,
  constMaxStunRate: 0.8,
  constMaxVampRate: 5,
  constMaxHealRate: 500,
  constMaxCounterRate: 1,
  constComboDecline: 0.2,
  constMaxComboRate: 1,
  constDefaultCritDamage: 1,
  constMinComboDam: 0.5,
  constMaxComboDam: 10,
  constMinCtounterDam: 0.5,
  constMaxCtounterDam: 10,
};

export type FormulaParams = Readonly<typeof formulaParams>;

/**
 * The tables as a battle reads them: every packed cell is parsed once, at the first use of its row.
 * One object serves any number of battles; make a new one when the tables have changed.
 */
export class BattleTables {
  readonly formula: FormulaParams;

  private readonly indexes = new Map<BattleTableName, Map<number, object>>();
  private readonly npcs = new Map<number, NpcRow | null>();
  private readonly skills = new Map<number, SkillRow | null>();
  private readonly functions = new Map<number, FunctionRow | null>();
  private readonly buffs = new Map<number, BuffRow | null>();
  private readonly packs = new Map<number, AttributePack | null>();
  private cardSkills: Map<string, number> | null = null;
  private readonly reported = new Set<string>();

  /**
   * @param read gives the raw rows
   * @param onProblem hears of every broken reference, cell or endless reaction, each once. The battle goes on without
   * the broken piece.
   */
  constructor(
    readonly read: TableReader,
    private readonly onProblem: (problem: string) => void = problem => console.warn(`[battle] ${problem}`),
  ) {
    const params: Record<string, number> = { ...formulaParams };
    for (const row of read('BattleFormulaParamCfg')) {
      if (row.Key && typeof row.Value === 'number') params[row.Key] = row.Value;
    }
    this.formula = params as FormulaParams;
  }

  report(problem: string): void {
    if (this.reported.has(problem)) return;
    this.reported.add(problem);
    this.onProblem(problem);
  }

  /** The raw row with that `Id`. */
  row<T extends BattleTableName>(table: T, id: number): Partial<RawCells<T>> | undefined {
    let index = this.indexes.get(table);
    if (!index) {
      index = new Map();
      for (const row of this.read(table)) index.set((row as { Id?: number }).Id ?? 0, row);
      this.indexes.set(table, index);
    }
    return index.get(id) as Partial<RawCells<T>> | undefined;
  }

  npc(id: number): NpcRow | null {
    return this.parsed(this.npcs, 'NpcCfg', id, npcRow);
  }

  skill(id: number): SkillRow | null {
    return this.parsed(this.skills, 'SkillCfg', id, skillRow);
  }

  func(id: number): FunctionRow | null {
    return this.parsed(this.functions, 'FunctionCfg', id, functionRow);
  }

  buff(id: number): BuffRow | null {
    return this.parsed(this.buffs, 'BuffCfg', id, buffRow);
  }

  attributePack(id: number): AttributePack | null {
    return this.parsed(this.packs, 'AttributePackCfg', id, row => {
      const pack: [number, number][] = [];
      for (const [column, value] of Object.entries(row)) {
        const attr = (BASE_ATTR as unknown as Record<string, number | undefined>)[column];
        if (typeof attr === 'number') pack.push([attr, Number(value) || 0]);
      }
      return pack;
    });
  }

  /** The passive skill that a card gives at a stage, 0 when that stage has no row. */
  cardSkill(cardId: number, stage: number): number {
    if (!this.cardSkills) {
      this.cardSkills = new Map();
      for (const row of this.read('CardStageCfg')) this.cardSkills.set(`${row.CardID}:${row.StageLv}`, row.Skill ?? 0);
    }
    return this.cardSkills.get(`${cardId}:${stage}`) ?? 0;
  }

  /** The skill a pet fights with: its latest awakened skill, otherwise that of its level. 0 when it has none. */
  petSkill(pet: PetRecord): number {
    let skills: Partial<RawCells<'PetSkillCfg'>> | undefined;
    for (const row of this.read('PetSkillCfg')) {
      const from = row.PetLv ?? 0;
      if (row.PetID === pet.configId && from <= pet.level && from >= (skills?.PetLv ?? 0)) skills = row;
    }
    if (!skills) return 0;
    const index = pet.wakeLv ? this.awakenedSkill(pet.configId, pet.wakeLv) : 0;
    for (const piece of index ? (skills.Awakeskill ?? '').split(';') : []) {
      const [key, skill] = piece.split(':').map(Number);
      if (key === index && skill) return skill;
    }
    return skills.Skill ?? 0;
  }

  /** Which of the awakened skills an awakening level has reached. */
  private awakenedSkill(petId: number, wakeLv: number): number {
    const group = this.row('PetCfg', petId)?.AwakeGroup;
    let rank = 0;
    let skill = 0;
    for (const row of this.read('PetAwakeCfg')) {
      const at = row.Rank ?? 0;
      if (row.Group !== group || !row.Skill || at > wakeLv || at < rank) continue;
      rank = at;
      skill = row.Skill;
    }
    return skill;
  }

  private parsed<T extends BattleTableName, R>(
    cache: Map<number, R | null>,
    table: T,
    id: number,
    parse: (row: Partial<RawCells<T>>, tables: BattleTables) => R,
  ): R | null {
    const known = cache.get(id);
    if (known !== undefined) return known;
    const raw = this.row(table, id);
    if (!raw) this.report(`${table} has no row ${id}`);
    const row = raw ? parse(raw, this) : null;
    cache.set(id, row);
    return row;
  }
}
