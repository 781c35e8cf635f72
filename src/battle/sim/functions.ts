import { BASE_ATTR } from '../../core/Enums';
import type { LogicActorBase } from './actors';
import { E_ACTOR_STATE, E_SKILL_FUNC, nearest } from './definitions';
import { SkillFuncResults } from './results';
import type { FunctionRow } from './rows';

/** What follows a skill use: a counterattack or the next hit of a combo. */
export type FollowUp = () => void;

/** The rates of which `STEAL_MAX_PROP` takes the highest, in the order in which a tie is decided. */
const stealable = [
  BASE_ATTR.vampRate,
  BASE_ATTR.critRate,
  BASE_ATTR.avoidRate,
  BASE_ATTR.comboRate,
  BASE_ATTR.counterRate,
  BASE_ATTR.stunRate,
];

/** One effect: a row of `FunctionCfg` made for a user and a target. Its fields are declared as those of results are. */
export abstract class SkillFunction {
  declare readonly rowConfig: FunctionRow;
  declare readonly user: LogicActorBase;
  /** None for a pet that the side does not have: the function then does nothing. */
  declare readonly target: LogicActorBase | null;
  /** The actor credited with the results. */
  declare from: LogicActorBase | undefined;
  /** Stacks of the buff that runs the function. */
  declare stack: number;
  declare isPassive: boolean;
  /** The card whose passive skill made the function, 0 for none. */
  declare cardId: number;
  /** Shared by all functions of one skill use. */
  declare append: FollowUp[] | null;
  declare protected readonly results: SkillFuncResults;

  /** @param kept a buff keeps the function and may undo its results */
  constructor(rowConfig: FunctionRow, user: LogicActorBase, target: LogicActorBase | null, kept: boolean) {
    this.rowConfig = rowConfig;
    this.user = user;
    this.target = target;
    this.from = undefined;
    this.stack = 1;
    this.isPassive = false;
    this.cardId = 0;
    this.append = null;
    this.results = new SkillFuncResults(this, kept);
  }

  /** Computes the effect and adds its results. False: it did not take effect. */
  protected abstract _exec(target: LogicActorBase): boolean;

  /** Callers go through `processMark`, which may run other functions instead. */
  exec(): void {
    const { user, target, rowConfig } = this;
    user.context.log?.(`执行Function:${rowConfig.Id}`);
    if (!target || !this._exec(target) || !rowConfig.mark) return;
    const { isSelf, markId, stake } = rowConfig.mark;
    (isSelf ? user.hero : user.opponent).addMark(markId, stake);
  }

  revert(ownOnly = false): void {
    this.user.context.log?.('重置Function效果');
    this.results.revert(ownOnly);
  }

  /** Whether the condition of the row holds now. */
  canTrigger(): boolean {
    const { trigger } = this.rowConfig;
    if (!trigger) return true;
    const { code, value, share } = trigger;
    if (code === 5) return this.user.context.roundId >= value;
    if (code === 6) return this.user.context.roundId <= value;
    const subject = value === 1 ? this.target : this.user;
    if (!subject) return false;
    if (code === 1) return subject.healthy >= share;
    if (code === 2) return subject.healthy <= share;
    if (code === 3) return subject.healthy > share;
    return code === 4 && subject.healthy < share;
  }
}

export class FuncBufAdd extends SkillFunction {
  protected _exec(target: LogicActorBase): boolean {
    const { fields, first, stake, Id } = this.rowConfig;
    if (fields !== 1 && fields !== 2) {
      this.user.context.tables.report(`buf 配置出错: FunctionCfg ${Id}`);
      return false;
    }
    return this.results.addBufAdd(target, first, stake);
  }
}

export class FuncChangeProp extends SkillFunction {
  protected _exec(target: LogicActorBase): boolean {
    const change = this.rowConfig.change!;
    const more = this.stack - 1;
    let percent = change.percent + more * change.percentStep;
    let fixed = change.fixed + more * change.fixedStep;
    if (change.mode === 2) {
      fixed += this.user.opponent.getPropVal(change.sourceAttr) * percent;
      percent = 0;
    }
    this.results.addChangeAttrFactors(target, change.attr, percent, fixed);
    return true;
  }
}

/** Heals also the dead, who are alive again then. */
export class FuncHeal extends SkillFunction {
  protected _exec(target: LogicActorBase): boolean {
    const { user } = this;
    const { attackUseAttr, attackRatio, attackFixVal } = this.rowConfig;
    const { formula } = user.context;
    const heal = formula.GetBaseHeal(user, user.opponent, attackUseAttr, attackRatio, attackFixVal);
    this.results.addHpChange(target, heal);
    return true;
  }
}

export class FuncStealProp extends SkillFunction {
  protected _exec(target: LogicActorBase): boolean {
    const { user } = this;
    let highest = stealable[0]!;
    let value = 0;
    for (const attr of stealable) {
      const own = target.getPropVal(attr);
      if (own <= value) continue;
      highest = attr;
      value = own;
    }
    const amount = nearest(value * this.rowConfig.share);
    user.context.log?.(`偷取最高属性=${BASE_ATTR[highest]}  val=${amount}`);
    this.results.addChangeAttr(target, highest, -amount);
    this.results.addChangeAttr(user, highest, amount);
    return true;
  }
}

/** `DISPERSE` and `PURIFY`: takes out the buffs added last. A count of 0 takes them all. */
export class FuncRemoveBufs extends SkillFunction {
  protected _exec(target: LogicActorBase): boolean {
    const { funcType, first: count } = this.rowConfig;
    const bufType = funcType === E_SKILL_FUNC.DISPERSE ? 1 : 2;
    const { bufs } = target.bufMgr;
    let removed = 0;
    for (let index = bufs.length - 1; index >= 0; index--) {
      const buf = bufs[index];
      if (buf?.row.bufType !== bufType) continue;
      this.results.addBufRemove(target, buf.id);
      if (++removed === count) break;
    }
    return true;
  }
}

export class FuncStun extends SkillFunction {
  protected _exec(target: LogicActorBase): boolean {
    if (!target.isAlive()) return false;
    this.results.addState(target, E_ACTOR_STATE.STUN);
    return true;
  }
}

/** The record does not show the new passive skill. */
export class FuncAddPassiveSkill extends SkillFunction {
  protected _exec(target: LogicActorBase): boolean {
    this.user.context.log?.(`添加被动技能: ${this.rowConfig.first}`);
    target.addPassiveSkill(this.rowConfig.first);
    return true;
  }
}
