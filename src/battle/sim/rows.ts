import type { RawCells } from '../../data/store/cells';
import {
  E_ATTACK_TYPE,
  type E_PASSIVE_TRIGGER_EVENT,
  E_SKILL_FUNC,
  type E_SKILL_TARGET,
  SKILL_COMBO_ID,
  SKILL_COUNTER_ID,
} from './definitions';
import type { BattleTables } from './tables';

/** What a battle reads of a `NpcCfg` row. Skill ids are 0 when the cell is empty. */
export interface NpcRow {
  Id: number;
  name: string;
  normalAttackId: number;
  mappingAttackId: number;
  skillId: number;
}

export interface PassiveSkillTrigger {
  event: E_PASSIVE_TRIGGER_EVENT;
  /** For the hit-point triggers the first value is a percentage. */
  values: number[];
  skillFuncs: FunctionRow[];
}

export interface SkillRow {
  Id: number;
  Name: string;
  SkillLV: number;
  isPassive: boolean;
  isNormal: boolean;
  attackType: E_ATTACK_TYPE;
  useEnergy: number;
  energyRecoverByAttack: number;
  energyRecoverByHit: number;
  /** In order of delay; equal delays keep their written order. */
  functions: FunctionRow[];
  /** Cooldown, counted in the actions in which the skill is chosen. */
  Interval: number;
  /** Chance of the triggers, 0 to 1. */
  passiveTriggerRate: number;
  passiveTriggers: PassiveSkillTrigger[];
  /** The events of the triggers, each once. */
  passiveEvents: E_PASSIVE_TRIGGER_EVENT[];
  /** Round starts that a passive skill lasts, -1 for the whole battle. */
  passiveTurns: number;
}

/** When a function may run: `code` says what is compared, see `canTrigger`. */
export interface FunctionTrigger {
  code: number;
  value: number;
  /** Share of the hit points, 0 to 1. */
  share: number;
}

export interface FunctionRow {
  Id: number;
  /** Chance that the function is made at all, 0 to 1. */
  probabilty: number;
  funcType: E_SKILL_FUNC;
  /** On whom the function acts. */
  target: E_SKILL_TARGET;
  trigger: FunctionTrigger | null;
  /** Put on a hero after a successful run. */
  mark: { isSelf: boolean; markId: number; stake: number } | null;
  /** When that hero carries the mark, the functions listed for its count run in place of this one. */
  markMapping: { targetIsSelf: boolean; markId: number; marks: Map<number, number[]>; level: number } | null;
  /** Number of fields in `FuncParam`; 0 when it is empty. */
  fields: number;
  /** Damage and heals: whose attribute is scaled (1 the user's, 2 the target's), which one, and how. */
  targetType: number;
  attackUseAttr: number;
  attackRatio: number;
  attackFixVal: number;
  /** The fixed amount with its fraction, as hits without an active skill take it. */
  fixed: number;
  /** Buff id, skill id or count: the first field as a whole number. */
  first: number;
  /** Stacks of the buff to add. */
  stake: number;
  /** Share of the attribute that is stolen. */
  share: number;
  change: AttributeChange | null;
}

/** The parameters of `CHANGE_PROP`. The steps are added for every stack after the first. */
export interface AttributeChange {
  sourceAttr: number;
  /** 2: the change is a share of the opposing hero's `sourceAttr`. */
  mode: number;
  attr: number;
  percent: number;
  percentStep: number;
  fixed: number;
  fixedStep: number;
}

export interface BuffRow {
  Id: number;
  Name: string;
  /** Buffs of one group exclude each other; 0 is no group. */
  Group: number;
  functions: FunctionRow[];
  Turns: number;
  MaxNum: number;
  /** 1 positive, 2 negative. */
  bufType: number;
  effectType: number;
  clearType: number;
}

const whole = (text: string | undefined): number => Number.parseInt(text ?? '', 10);

/** "23001:3" is the skill 2300103. */
function skillId(cell: string | undefined): number {
  const [base, level] = (cell ?? '').split(':');
  return whole(base) * 100 + whole(level) || 0;
}

export function npcRow(row: Partial<RawCells<'NpcCfg'>>): NpcRow {
  return {
    Id: row.Id ?? 0,
    name: row.name ?? '',
    normalAttackId: skillId(row.Attack),
    mappingAttackId: skillId(row.MappingAttack),
    skillId: skillId(row.Skill),
  };
}

/** The rows of a list of function ids; ids without a row are reported and left out. */
function functionRows(tables: BattleTables, ids: Iterable<number>): FunctionRow[] {
  const rows: FunctionRow[] = [];
  for (const id of ids) {
    const row = tables.func(id);
    if (row) rows.push(row);
  }
  return rows;
}

function passiveTriggers(cell: string, tables: BattleTables): PassiveSkillTrigger[] {
  const triggers: PassiveSkillTrigger[] = [];
  for (const piece of cell.split(';')) {
    const parts = piece.split(':');
    if (parts.length !== 3) continue;
    const [event, values, functions] = parts;
    triggers.push({
      event: whole(event),
      values: values!.split('_').map(whole),
      skillFuncs: functions === '' ? [] : functionRows(tables, functions!.split('_').map(whole)),
    });
  }
  return triggers;
}

function attackType(id: number): E_ATTACK_TYPE {
  if (id === SKILL_COMBO_ID) return E_ATTACK_TYPE.COMBO;
  return id === SKILL_COUNTER_ID ? E_ATTACK_TYPE.COUNTER : E_ATTACK_TYPE.NORMAL_ATTACK;
}

export function skillRow(row: Partial<RawCells<'SkillCfg'>>, tables: BattleTables): SkillRow {
  const Id = row.Id ?? 0;
  const isPassive = row.UsedType === 2;
  const triggers = isPassive ? passiveTriggers(row.PassiveTrigger ?? '', tables) : [];
  const [cost, byAttack, byHit] = (row.SourceVal ?? '').split(':');
  const timed = (row.Function ?? '').split(';').flatMap(piece => {
    const [delay, func] = piece.split(':');
    return func === undefined ? [] : [{ delay: whole(delay) || 0, func: whole(func) }];
  });
  timed.sort((a, b) => a.delay - b.delay);
  return {
    Id,
    Name: row.Name ?? '',
    SkillLV: row.SkillLV ?? 0,
    isPassive,
    isNormal: row.AttackType === 1,
    attackType: attackType(Id),
    useEnergy: whole(cost) || 0,
    energyRecoverByAttack: whole(byAttack) || 0,
    energyRecoverByHit: whole(byHit) || 0,
    functions: functionRows(
      tables,
      timed.map(entry => entry.func),
    ),
    Interval: row.Interval ?? 0,
    passiveTriggerRate: (row.PassiveTriggerPer ?? 0) / 100,
    passiveTriggers: triggers,
    passiveEvents: [...new Set(triggers.map(({ event }) => event))],
    passiveTurns: row.PassiveTurns || -1,
  };
}

/** "0.1_0.05" is 0.1 for one stack and 0.05 more for each further one. */
function stacked(field: string | undefined): [base: number, step: number] {
  const [base, step] = (field ?? '').split('_');
  return [Number(base) || 0, Number(step ?? 0) || 0];
}

function attributeChange(params: string[]): AttributeChange {
  const [percent, percentStep] = stacked(params[3]);
  const [fixed, fixedStep] = stacked(params[4]);
  return {
    sourceAttr: whole(params[0]) || 0,
    mode: whole(params[1]) || 0,
    attr: whole(params[2]) || 0,
    percent,
    percentStep,
    fixed,
    fixedStep,
  };
}

function markMapping(mapping: string, functions: string): FunctionRow['markMapping'] {
  const [side, markId] = mapping.split(':');
  const marks = new Map<number, number[]>();
  let level = 0;
  for (const piece of functions.split(';')) {
    const [count, ...ids] = piece.split(':').map(whole);
    if (!count) continue;
    marks.set(count, ids);
    level = count;
  }
  return { targetIsSelf: whole(side) === 1, markId: whole(markId), marks, level };
}

export function functionRow(row: Partial<RawCells<'FunctionCfg'>>, tables: BattleTables): FunctionRow {
  const Id = row.Id ?? 0;
  const funcType: E_SKILL_FUNC = row.FuncType ?? 0;
  const param = `${row.FuncParam ?? ''}`;
  const params = param === '' ? [] : param.split(':');
  const scales = funcType === E_SKILL_FUNC.HURT || funcType === E_SKILL_FUNC.HEAL || funcType === E_SKILL_FUNC.HURT_SP;
  if (scales && params.slice(0, 4).some(field => !Number.isFinite(Number(field)))) {
    tables.report(`FunctionCfg ${Id}: FuncParam "${param}" holds a field that is no number`);
  }
  const [code, value, percent] = (row.FuncTrigger ?? '').split(':');
  const [markSide, markId, stake] = (row.Mark ?? '').split(':');
  return {
    Id,
    probabilty: (row.Probability ?? 0) * 0.01,
    funcType,
    target: row.TargetType ?? 0,
    trigger: code ? { code: whole(code), value: whole(value), share: Number(percent) * 0.01 } : null,
    mark: markSide ? { isSelf: whole(markSide) === 1, markId: whole(markId), stake: whole(stake) || 0 } : null,
    markMapping: row.MappingMark ? markMapping(row.MappingMark, row.MappingFunc ?? '') : null,
    fields: params.length,
    targetType: whole(params[0]) || 0,
    attackUseAttr: whole(params[1]) || 0,
    attackRatio: Number.parseFloat(params[2] ?? '') || 0,
    attackFixVal: whole(params[3]) || 0,
    fixed: Number.parseFloat(params[3] ?? '') || 0,
    first: whole(params[0]) || 0,
    stake: params.length > 1 ? whole(params[1]) || 0 : 1,
    share: Number.parseFloat(params[0] ?? '') || 0,
    change: funcType === E_SKILL_FUNC.CHANGE_PROP ? attributeChange(params) : null,
  };
}

export function buffRow(row: Partial<RawCells<'BuffCfg'>>, tables: BattleTables): BuffRow {
  const functions = `${row.Function ?? ''}`;
  return {
    Id: row.Id ?? 0,
    Name: row.Name ?? '',
    Group: row.Group ?? 0,
    functions: functions === '' ? [] : functionRows(tables, functions.split(';').map(whole)),
    Turns: row.Turns ?? 0,
    MaxNum: row.MaxNum ?? 0,
    bufType: row.BuffType ?? 0,
    effectType: row.TurnType ?? 0,
    clearType: row.ClearType ?? 0,
  };
}
