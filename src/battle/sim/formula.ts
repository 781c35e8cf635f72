import { BASE_ATTR } from '../../core/Enums';
import type { LogicActorBase } from './actors';
import { E_SKILL_TARGET, nearest } from './definitions';
import type { FunctionRow } from './rows';
import type { FormulaParams } from './tables';

const clamp = (value: number, min: number, max: number): number => Math.max(min, Math.min(value, max));

/**
 * The numbers of a fight. Rates are per mille: the difference between a rate and the other side's resistance
 * of 1000 is a chance of 1, or a factor of 1. A is the attacker or healer, D the defender or opponent.
 */
export class BattleFormula {
  constructor(
    private readonly params: FormulaParams,
    private readonly random: () => number,
  ) {}

  GetBaseDamage(source: LogicActorBase, D: LogicActorBase, attr: number, ratio: number, fixed: number): number {
    return Math.max(1, nearest(source.getPropVal(attr) * ratio + fixed - D.getPropVal(BASE_ATTR.def)));
  }

  /** The damage before all factors. The scaled attribute is the defender's own when the row says so. */
  GetBaseDamageFromFunction(row: FunctionRow, A: LogicActorBase, D: LogicActorBase): number {
    const other = row.targetType === E_SKILL_TARGET.OTHER || row.targetType === E_SKILL_TARGET.OTHER_PET;
    return this.GetBaseDamage(other ? D : A, D, row.attackUseAttr, row.attackRatio, row.attackFixVal);
  }

  GetCrit(A: LogicActorBase, D: LogicActorBase): number {
    const { constDefaultCritDamage, constMaxCritDam } = this.params;
    const least = 1 + constDefaultCritDamage;
    return clamp(least + rate(A, BASE_ATTR.critDamAddRate, D, BASE_ATTR.critDamReRate), least, constMaxCritDam);
  }

  getDamageAdd(A: LogicActorBase, D: LogicActorBase): number {
    return 1 + rate(A, BASE_ATTR.damAddRate, D, BASE_ATTR.damReRate);
  }

  getDamageAddByPet(A: LogicActorBase, D: LogicActorBase): number {
    return 1 + rate(A, BASE_ATTR.partnerAddRate, D, BASE_ATTR.partnerReRate);
  }

  getDamageAddByCombo(A: LogicActorBase, D: LogicActorBase): number {
    const { constMinComboDam: min, constMaxComboDam: max } = this.params;
    return bounded(1 + rate(A, BASE_ATTR.comboDamAddRate, D, BASE_ATTR.comboDamReRate), min, max);
  }

  getDamageAddByCounter(A: LogicActorBase, D: LogicActorBase): number {
    const { constMinCtounterDam: min, constMaxCtounterDam: max } = this.params;
    return bounded(1 + rate(A, BASE_ATTR.counterDamAddRate, D, BASE_ATTR.counterDamReRate), min, max);
  }

  /** Not rounded. */
  GetBaseHeal(A: LogicActorBase, D: LogicActorBase, attr: number, ratio: number, fixed: number): number {
    return (A.getPropVal(attr) * ratio + fixed) * this.healFactor(A, D);
  }

  /** Share of the dealt damage that heals the attacker. */
  GetVampRate(A: LogicActorBase, D: LogicActorBase): number {
    const share = rate(A, BASE_ATTR.vampRate, D, BASE_ATTR.reVampRate);
    return share <= 0 ? 0 : Math.min(share, this.params.constMaxVampRate) * this.healFactor(A, D);
  }

  IsAvoid(A: LogicActorBase, D: LogicActorBase): boolean {
    const { constAvoidDecline, constMaxAvoidRate } = this.params;
    return this.declining(D, BASE_ATTR.avoidRate, A, BASE_ATTR.reAvoidRate, constAvoidDecline, constMaxAvoidRate);
  }

  triggerCrit(A: LogicActorBase, D: LogicActorBase): boolean {
    const { constCritDecline, constMaxCritRate } = this.params;
    return this.declining(A, BASE_ATTR.critRate, D, BASE_ATTR.reCritRate, constCritDecline, constMaxCritRate);
  }

  triggerCombo(A: LogicActorBase, D: LogicActorBase): boolean {
    const { constComboDecline, constMaxComboRate } = this.params;
    return this.declining(A, BASE_ATTR.comboRate, D, BASE_ATTR.reComboRate, constComboDecline, constMaxComboRate);
  }

  triggerStun(A: LogicActorBase, D: LogicActorBase): boolean {
    const chance = rate(A, BASE_ATTR.stunRate, D, BASE_ATTR.reStunRate);
    return this.random() < Math.min(chance, this.params.constMaxStunRate);
  }

  triggerCounter(A: LogicActorBase, D: LogicActorBase): boolean {
    const chance = rate(D, BASE_ATTR.counterRate, A, BASE_ATTR.reCounterRate);
    return this.random() < Math.min(chance, this.params.constMaxCounterRate);
  }

  private healFactor(A: LogicActorBase, D: LogicActorBase): number {
    return clamp(1 + rate(A, BASE_ATTR.healAddRate, D, BASE_ATTR.healReRate), 0, this.params.constMaxHealRate);
  }

  /** Every success against Y lowers the next chance against Y, until Y's own turn ends. */
  private declining(
    X: LogicActorBase,
    attr: number,
    Y: LogicActorBase,
    resistance: number,
    decline: number,
    max: number,
  ): boolean {
    const chance = rate(X, attr, Y, resistance) * (1 - Y.getAttrCounter(attr) * decline);
    if (this.random() >= Math.min(chance, max)) return false;
    Y.addAttrCounter(attr);
    return true;
  }
}

function rate(X: LogicActorBase, attr: number, Y: LogicActorBase, resistance: number): number {
  return 0.001 * (X.getPropVal(attr) - Y.getPropVal(resistance));
}

/** A bound of 0 switches both off. */
function bounded(value: number, min: number, max: number): number {
  return min && max ? clamp(value, min, max) : value;
}
