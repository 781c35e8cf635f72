import { BASE_ATTR } from '../../core/Enums';
import type { LogicActorBase } from './actors';
import type { Buf } from './buffs';
import {
  E_ACTOR_STATE,
  E_ATTACK_EFFECT,
  E_FUNC_RESULT_TYPE,
  E_PASSIVE_TRIGGER_EVENT as EVENT,
  nearest,
} from './definitions';
import type { SkillFunction } from './functions';
import type { JsonFuncResult } from './json';

const { hp: HP, reBornCount } = BASE_ATTR;

/**
 * One change made to an actor. It applies itself at once and then joins the record, so everything it causes
 * (reactions of passive skills, a buff's first effect) comes before it.
 *
 * A battle makes hundreds of results and functions. Their fields are `declare`d and set in the constructor, because
 * field initialisers would take most of its time.
 */
export abstract class SkillFuncResultBase {
  declare readonly type: E_FUNC_RESULT_TYPE;
  declare protected readonly skillFunction: SkillFunction | null;
  declare readonly target: LogicActorBase;
  /** The `FunctionCfg` id; absent for changes made without a function. */
  declare readonly funcId: number | undefined;
  /** The actor credited with the change. */
  declare readonly from: LogicActorBase | undefined;
  /** The card whose passive skill made the change, 0 for none. */
  declare cardPassive: number;
  declare isRevert: boolean;

  constructor(type: E_FUNC_RESULT_TYPE, skillFunction: SkillFunction | null, target: LogicActorBase) {
    this.type = type;
    this.skillFunction = skillFunction;
    this.target = target;
    this.funcId = skillFunction?.rowConfig.Id;
    this.from = skillFunction?.from;
    this.cardPassive = 0;
    this.isRevert = false;
  }

  protected abstract _apply(): void;

  /** Undoes the change when a buff ends; most changes stay. */
  protected _revert(_ownOnly: boolean): void {}

  apply(): void {
    this._apply();
    this.target.context.record?.add(this);
  }

  /** @param ownOnly leave attribute factors alone that another buff with the same function has replaced */
  revert(ownOnly: boolean): void {
    this._revert(ownOnly);
  }

  toJson(): JsonFuncResult {
    return {
      funcId: this.funcId,
      type: this.type,
      isRevert: this.isRevert,
      target: this.target.instanceId,
      cardPassive: this.cardPassive,
      from: this.from?.instanceId,
    };
  }
}

export class FuncResult_AddState extends SkillFuncResultBase {
  declare readonly state: E_ACTOR_STATE;

  constructor(skillFunction: SkillFunction | null, target: LogicActorBase, state: E_ACTOR_STATE) {
    super(E_FUNC_RESULT_TYPE.ADD_STATE, skillFunction, target);
    this.state = state;
  }

  protected _apply(): void {
    this.target.states.addState(this.state);
    if (this.state !== E_ACTOR_STATE.STUN) return;
    const { passives } = this.target.context;
    passives.dispatch(EVENT.ON_STUN, this.from, this.target);
    passives.dispatch(EVENT.APPLY_STUN, this.from, this.target);
  }

  /** The end of a state is the one undoing that the record shows: as a second entry of the same result. */
  protected override _revert(): void {
    if (this.target.states.removeState(this.state)) this.target.context.record?.add(this);
    this.isRevert = true;
  }

  override toJson(): JsonFuncResult {
    const entry = super.toJson();
    entry.state = this.state;
    entry.attacker = this.from?.instanceId;
    return entry;
  }
}

export class FuncResult_AddBuf extends SkillFuncResultBase {
  declare readonly bufId: number;
  declare readonly stake: number;
  /** The buff is not on the target afterwards: it lost its last stack, or another one of its group kept it out. */
  declare remove: boolean;

  constructor(skillFunction: SkillFunction | null, target: LogicActorBase, bufId: number, stake = 1) {
    super(E_FUNC_RESULT_TYPE.BUF_ADD, skillFunction, target);
    this.bufId = bufId;
    this.stake = stake;
    this.remove = false;
  }

  protected _apply(): void {
    const { bufMgr } = this.target;
    this.remove = bufMgr.addBuf(this.bufId, this.from, this.stake) || !bufMgr.findBufById(this.bufId);
  }

  override toJson(): JsonFuncResult {
    const entry = super.toJson();
    entry.bufId = this.bufId;
    entry.stake = this.stake;
    entry.remove = this.remove;
    return entry;
  }
}

export class FuncResult_RemoveBuf extends SkillFuncResultBase {
  declare readonly bufId: number;
  declare private readonly buf: Buf | undefined;

  /** @param buf the very buff to take out; without it the first one of that id */
  constructor(skillFunction: SkillFunction | null, target: LogicActorBase, bufId: number, buf?: Buf) {
    super(E_FUNC_RESULT_TYPE.BUF_REMOVE, skillFunction, target);
    this.bufId = bufId;
    this.buf = buf;
  }

  protected _apply(): void {
    if (this.buf) this.target.bufMgr.takeOut(this.buf);
    else this.target.bufMgr.removeBufById(this.bufId);
  }

  override toJson(): JsonFuncResult {
    const entry = super.toJson();
    entry.bufId = this.bufId;
    return entry;
  }
}

export class FuncResult_ChangeAttrValue extends SkillFuncResultBase {
  declare readonly attrId: number;
  declare readonly value: number;
  /** The attribute after the change, which is what the record holds. */
  declare storedVal: number;

  constructor(skillFunction: SkillFunction | null, target: LogicActorBase, attrId: number, value: number) {
    super(E_FUNC_RESULT_TYPE.CHANGE_ATTR_VAL, skillFunction, target);
    this.attrId = attrId;
    this.value = value;
    this.storedVal = 0;
  }

  protected _apply(): void {
    this.storedVal = this.target.props.Add(this.attrId, this.value).value;
  }

  protected override _revert(): void {
    this.target.props.Sub(this.attrId, this.value);
    this.isRevert = true;
  }

  override toJson(): JsonFuncResult {
    const entry = super.toJson();
    entry.value = this.storedVal;
    entry.attrId = this.attrId;
    return entry;
  }
}

/** Mana that a use costs or brings. It changes so often that the result is only made for a record. */
export function changeMana(target: LogicActorBase, amount: number, skillFunction: SkillFunction | null = null): void {
  if (target.context.record) new FuncResult_ChangeAttrValue(skillFunction, target, BASE_ATTR.mp, amount).apply();
  else target.props.Add(BASE_ATTR.mp, amount);
}

export class FuncResult_ChangeAttrFactors extends SkillFuncResultBase {
  declare readonly attrId: number;
  declare readonly percentFactor: number;
  declare readonly fixedVal: number;
  /** The attribute after the change. */
  declare stored: number;

  constructor(skillFunction: SkillFunction, target: LogicActorBase, attrId: number, percent: number, fixed: number) {
    super(E_FUNC_RESULT_TYPE.CHANGE_ATTR_FACTOR, skillFunction, target);
    this.attrId = attrId;
    this.percentFactor = percent;
    this.fixedVal = fixed;
    this.stored = 0;
  }

  protected _apply(): void {
    const { props } = this.target;
    props.setFactors(this.funcId!, this.attrId, this.percentFactor, this.fixedVal, this.skillFunction);
    this.stored = props.getProp(this.attrId).value;
  }

  protected override _revert(ownOnly: boolean): void {
    this.target.props.removeFactors(this.funcId!, this.attrId, ownOnly ? this.skillFunction : undefined);
    this.isRevert = true;
  }

  /** Written as a plain attribute change, never as undone or as a card's. */
  override toJson(): JsonFuncResult {
    const entry = super.toJson();
    entry.type = E_FUNC_RESULT_TYPE.CHANGE_ATTR_VAL;
    entry.isRevert = false;
    entry.cardPassive = 0;
    entry.value = this.stored;
    entry.attrId = this.attrId;
    return entry;
  }
}

export class FuncResult_Hurt extends SkillFuncResultBase {
  /** Negative damage, positive heal, 0 for a dodge. */
  declare readonly value: number;
  /** Mask of `E_ATTACK_EFFECT` bits. */
  declare readonly effect: number | null;
  /** The hit's combo roll succeeded, so a combo follows. */
  declare readonly isCombo: boolean;
  /** Hit points of the target when this change joined the record, after everything it caused. */
  declare hpLeft: number;

  constructor(
    skillFunction: SkillFunction | null,
    target: LogicActorBase,
    value: number,
    effect: number | null = null,
    isCombo = false,
  ) {
    super(E_FUNC_RESULT_TYPE.HURT, skillFunction, target);
    this.value = nearest(value);
    this.effect = effect;
    this.isCombo = isCombo;
    this.hpLeft = 0;
  }

  static isMiss(mask: number | null): boolean {
    return ((mask ?? 0) & (1 << E_ATTACK_EFFECT.MISS)) !== 0;
  }

  static isCrit(mask: number | null): boolean {
    return ((mask ?? 0) & (1 << E_ATTACK_EFFECT.CRIT)) !== 0;
  }

  static isVamp(mask: number | null): boolean {
    return ((mask ?? 0) & (1 << E_ATTACK_EFFECT.VAMP)) !== 0;
  }

  static isStun(mask: number | null): boolean {
    return ((mask ?? 0) & (1 << E_ATTACK_EFFECT.STUN)) !== 0;
  }

  protected _apply(): void {
    const { from, target, value } = this;
    const { passives } = target.context;
    target.props.Add(HP, value);
    if (from?.isPet) passives.dispatch(EVENT.HIT_BY_PET, from, target);
    if (value < 0) {
      if (!this.isCombo && target.isAlive()) passives.dispatch(EVENT.HIT_EACH_TIME, from, target);
      passives.dispatch(EVENT.HP_BELOW_FIRST, from, target);
      if (FuncResult_Hurt.isCrit(this.effect)) {
        passives.dispatch(EVENT.SELF_CRIT, from, target);
        passives.dispatch(EVENT.TARGET_CRIT, from, target);
      }
    } else if (value === 0 && FuncResult_Hurt.isMiss(this.effect)) {
      passives.dispatch(EVENT.TARGET_AVOID, from, target);
      passives.dispatch(EVENT.SELF_AVOID, from, target);
    }
    this.hpLeft = target.getPropVal(HP);
  }

  override toJson(): JsonFuncResult {
    const entry = super.toJson();
    entry.value = this.value;
    entry.effect = this.effect;
    return entry;
  }
}

/** Spends a revival. Hit points come back only through passive skills that react to it. */
export class FuncResult_Revive extends SkillFuncResultBase {
  constructor(target: LogicActorBase) {
    super(E_FUNC_RESULT_TYPE.REVIVE, null, target);
  }

  protected _apply(): void {
    this.target.props.Sub(reBornCount, 1);
    this.target.context.passives.dispatch(EVENT.REVIVE, this.target);
  }

  override toJson(): JsonFuncResult {
    const entry = super.toJson();
    entry.effect = -1;
    return entry;
  }
}

/** Makes the results of one function, and keeps them when a buff may have to undo them. */
export class SkillFuncResults {
  declare private readonly owner: SkillFunction;
  declare private readonly results: SkillFuncResultBase[] | null;

  constructor(owner: SkillFunction, keep: boolean) {
    this.owner = owner;
    this.results = keep ? [] : null;
  }

  add(result: SkillFuncResultBase): void {
    if (this.owner.isPassive) result.cardPassive = this.owner.cardId;
    this.results?.push(result);
    result.apply();
  }

  /** Undoes the results in the order in which they were made, and forgets them. */
  revert(ownOnly: boolean): void {
    if (!this.results) return;
    for (const result of this.results.splice(0)) result.revert(ownOnly);
  }

  addHpChange(target: LogicActorBase, value: number, effect: number | null = null, isCombo = false): void {
    this.add(new FuncResult_Hurt(this.owner, target, value, effect, isCombo));
  }

  addChangeAttr(target: LogicActorBase, attrId: number, value: number): void {
    this.add(new FuncResult_ChangeAttrValue(this.owner, target, attrId, value));
  }

  addChangeAttrFactors(target: LogicActorBase, attrId: number, percent: number, fixed: number): void {
    this.add(new FuncResult_ChangeAttrFactors(this.owner, target, attrId, percent, fixed));
  }

  addState(target: LogicActorBase, state: E_ACTOR_STATE): void {
    this.add(new FuncResult_AddState(this.owner, target, state));
  }

  /** A buff without a row is reported and left out. */
  addBufAdd(target: LogicActorBase, bufId: number, stake = 1): boolean {
    if (!target.context.tables.buff(bufId)) return false;
    this.add(new FuncResult_AddBuf(this.owner, target, bufId, stake));
    return true;
  }

  addBufRemove(target: LogicActorBase, bufId: number): void {
    this.add(new FuncResult_RemoveBuf(this.owner, target, bufId));
  }
}
