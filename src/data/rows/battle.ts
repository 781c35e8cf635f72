import { type Cell, strToObjArr } from '../../core/cellText';
import { toWhole } from '../access/cells';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';
import type { E_BUF_COUNTER_TYPE } from './buffCounter';

/** Skills that the battle starts by itself. */
const SKILL_COMBO_ID = 100;
const SKILL_COUNTER_ID = 101;

/** Function types whose parameter names a target, an attribute, a ratio and a fixed amount: hurt, heal, special hurt. */
const amountTypes = [1, 2, 14];

/** "a:b:c" or "a_b" as whole numbers. */
function wholes(text: string, separator: string): number[] {
  return text.split(separator).map(toWhole);
}

/** Skills are written as a base and a level: "23001:3" is the skill 2300103. An empty cell gives NaN. */
export function skillIdOf(text: Cell): number {
  const [base, level] = wholes(text ? String(text) : '', ':');
  return (base ?? Number.NaN) * 100 + (level ?? Number.NaN);
}

/** A function that a skill sets off, `absDelay` seconds after its start. */
export class SkillFuncDetail {
  constructor(
    public absDelay: number,
    readonly row: Row_FunctionCfg | undefined,
  ) {}
}

/** When a passive skill acts: an event, the numbers its test reads, and the functions it runs. */
export class PassiveSkillTrigger {
  readonly event: number;
  readonly values: number[];
  readonly skillFuncs: number[];

  constructor(event: string, values: string, functions: string) {
    this.event = toWhole(event);
    this.values = wholes(values, '_');
    this.skillFuncs = functions ? wholes(functions, '_') : [];
  }
}

export class Row_SkillCfg extends Row_Base<Cells<'SkillCfg'>> {
  /** Energy that a use costs, and that the fighter regains per attack and per hit taken. */
  declare useEnergy: number;
  declare energyRecoverByAttack: number;
  declare energyRecoverByHit: number;
  declare isNormal: boolean;
  /** In order of delay. */
  declare functions: SkillFuncDetail[];
  /** 1 close: the actor walks to its target. 2 far. */
  declare rangeType: number;
  /** Passive skills only: rounds until the skill ends, -1 for never. */
  declare passiveTurns?: number;
  declare passiveTriggers?: PassiveSkillTrigger[];

  protected override init(): void {
    const cells = this.config;
    const [use = 0, attack = 0, hit = 0] = cells.SourceVal ? wholes(cells.SourceVal, ':') : [];
    this.useEnergy = use;
    this.energyRecoverByAttack = attack;
    this.energyRecoverByHit = hit;
    this.isNormal = cells.AttackType === 1;
    this.rangeType = cells.ActType;
    this.functions = cells.Function.split(';')
      .filter(Boolean)
      .map(piece => {
        const [delay = Number.NaN, id] = wholes(piece, ':');
        return new SkillFuncDetail(delay / 1000, getTableRow('FunctionCfg', id));
      })
      .sort((a, b) => a.absDelay - b.absDelay);
    if (!this.isPassive) return;
    this.passiveTurns = cells.PassiveTurns || -1;
    this.passiveTriggers = cells.PassiveTrigger.split(';')
      .map(piece => piece.split(':'))
      .filter(fields => fields.length === 3)
      .map(([event, values, functions]) => new PassiveSkillTrigger(event!, values!, functions!));
  }

  get isPassive(): boolean {
    return this.config.UsedType === 2;
  }

  get attackType(): 'COMBO' | 'COUNTER' | 'NORMAL_ATTACK' {
    if (this.config.Id === SKILL_COMBO_ID) return 'COMBO';
    return this.config.Id === SKILL_COUNTER_ID ? 'COUNTER' : 'NORMAL_ATTACK';
  }
}

/** Stacks of a mark that a function leaves on its user or on its target. */
export class CfgMark {
  readonly isSelf: boolean;
  readonly markId: number;
  readonly stake: number;

  constructor(text: string) {
    const [side, markId, stake] = wholes(text, ':');
    this.isSelf = side === 1;
    this.markId = markId ?? Number.NaN;
    this.stake = stake ?? Number.NaN;
  }
}

/** Whose mark decides whether other functions run instead. */
export class CfgMarkMapping {
  readonly targetIsSelf: boolean;
  readonly markId: number;

  constructor(text: string) {
    const [side, markId] = wholes(text, ':');
    this.targetIsSelf = side === 1;
    this.markId = markId ?? Number.NaN;
  }
}

/** The functions that run instead, by the number of stacks. More stacks than the last count as the last. */
export class CfgMarkFunc {
  readonly marks = new Map<number, number[]>();
  readonly level: number = 0;

  constructor(text: string) {
    for (const piece of text.split(';')) {
      if (!piece) continue;
      const [stacks = Number.NaN, ...functions] = wholes(piece, ':');
      this.marks.set(stacks, functions);
      this.level = stacks;
    }
  }
}

export class Row_FunctionCfg extends Row_Base<Cells<'FunctionCfg'>> {
  /** From 0 to 1. */
  declare probabilty: number;
  declare funcType: number;
  /** The fighter whose attribute counts for hurt and heal; for other functions, the one that they act on. */
  declare targetType: number;
  declare attackUseAttr?: number;
  declare attackRatio?: number;
  declare attackFixVal: number;
  declare mark?: CfgMark;
  declare markMapping?: CfgMarkMapping;
  declare markFunc?: CfgMarkFunc;

  protected override init(): void {
    const cells = this.config;
    this.probabilty = cells.Probability * 0.01;
    this.funcType = cells.FuncType;
    this.targetType = cells.TargetType;
    this.attackFixVal = 0;
    if (amountTypes.includes(cells.FuncType)) {
      const [target, attribute, ratio, fixed] = cells.FuncParam.split(':');
      this.targetType = toWhole(target);
      this.attackUseAttr = toWhole(attribute);
      this.attackRatio = Number.parseFloat(ratio ?? '');
      if (fixed !== undefined) this.attackFixVal = toWhole(fixed);
    }
    if (cells.Mark) this.mark = new CfgMark(cells.Mark);
    if (cells.MappingMark) {
      this.markMapping = new CfgMarkMapping(cells.MappingMark);
      this.markFunc = new CfgMarkFunc(cells.MappingFunc);
    }
  }
}

export class Row_BuffCfg extends Row_Base<Cells<'BuffCfg'>> {
  /** 1 good for its holder, 2 bad. */
  declare bufType: number;
  declare effectType: E_BUF_COUNTER_TYPE;
  declare clearType: E_BUF_COUNTER_TYPE;

  protected override init(): void {
    this.bufType = this.config.BuffType;
    this.effectType = this.config.TurnType;
    this.clearType = this.config.ClearType;
  }
}

export class Row_NpcCfg extends Row_Base<Cells<'NpcCfg'>> {
  /** Skill ids. NaN when the cell is empty. */
  declare skillId: number;
  declare normalAttackId: number;
  /** Replaces the normal attack of the enemy in a guild's world-boss fight. */
  declare mappingAttackId: number;
  /** Skills whose animations vary the normal attack; [0] when there are none. */
  declare attackCombo: number[];

  protected override init(): void {
    const { Skill, Attack, MappingAttack, AttackCombo } = this.config;
    this.skillId = skillIdOf(Skill);
    this.normalAttackId = skillIdOf(Attack);
    this.mappingAttackId = skillIdOf(MappingAttack);
    this.attackCombo = String(AttackCombo ?? '')
      .split(':')
      .map(Number);
  }

  /** The skeleton of the figure. */
  get skin(): string {
    return this.config.spinePath;
  }
}

export class Row_BossLvCfg extends Row_Base<Cells<'BossLvCfg'>> {
  /** Price of the next sweep by the sweeps made today. The last price holds from there on. */
  declare swapCosts: { id: number; num: number }[];

  protected override init(): void {
    this.swapCosts = strToObjArr(this.config.SwapCost);
  }
}
