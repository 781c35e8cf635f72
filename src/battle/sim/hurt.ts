import { BASE_ATTR } from '../../core/Enums';
import type { LogicActorBase } from './actors';
import { BUFF_STUN_ID, E_ATTACK_EFFECT, E_ATTACK_TYPE, E_SKILL_FUNC, nearest } from './definitions';
import { SkillFunction } from './functions';
import { changeMana } from './results';
import type { FunctionRow, SkillRow } from './rows';

const MISS = 1 << E_ATTACK_EFFECT.MISS;
const CRIT = 1 << E_ATTACK_EFFECT.CRIT;
const VAMP = 1 << E_ATTACK_EFFECT.VAMP;
const STUN = 1 << E_ATTACK_EFFECT.STUN;

/** Damage: by the full battle formula as part of an active skill, otherwise plain. */
export class FuncHurt extends SkillFunction {
  declare readonly skillCfg: SkillRow | null;
  /** The hit belongs to a combo. */
  declare comboSkill: boolean;

  constructor(
    rowConfig: FunctionRow,
    user: LogicActorBase,
    target: LogicActorBase | null,
    kept: boolean,
    skillCfg: SkillRow | null,
  ) {
    super(rowConfig, user, target, kept);
    this.skillCfg = skillCfg;
    this.comboSkill = skillCfg?.attackType === E_ATTACK_TYPE.COMBO;
  }

  protected _exec(target: LogicActorBase): boolean {
    const { rowConfig, skillCfg } = this;
    if (!target.isAlive() || rowConfig.fields === 0) return false;
    if (rowConfig.funcType === E_SKILL_FUNC.HURT_SP) this.plainHurt(target, true);
    else if (skillCfg) this.skillHurt(target, skillCfg);
    else this.plainHurt(target, false);
    return true;
  }

  private skillHurt(D: LogicActorBase, skill: SkillRow): void {
    const { user: A, comboSkill, results } = this;
    const { formula } = A.context;
    const counterSkill = skill.attackType === E_ATTACK_TYPE.COUNTER;
    let dodge = false;
    let crit = false;
    let stun = false;
    let counter = false;
    let combo = false;

    // Pets neither roll nor are dodged.
    if (!A.isPet) {
      if (!counterSkill && !comboSkill) changeMana(D, skill.energyRecoverByHit, this);
      dodge = formula.IsAvoid(A, D);
      if (!dodge) {
        crit = formula.triggerCrit(A, D);
        stun = !D.isPet && formula.triggerStun(A, D);
      }
      if (counterSkill) {
        combo = !dodge && A.getPropVal(BASE_ATTR.IsCounterStrength) > 0 && formula.triggerCombo(A, D);
      } else {
        counter = !stun && !D.isStun && formula.triggerCounter(A, D);
        combo = !counter && !dodge && formula.triggerCombo(A, D);
      }
    }

    if (dodge) {
      results.addHpChange(D, 0, MISS);
      if (A.getPropVal(BASE_ATTR.IsComboStrength) > 0) combo = formula.triggerCombo(A, D);
    } else {
      const damage = this.skillDamage(D, crit, counterSkill);
      results.addHpChange(D, -damage, (crit ? CRIT : 0) | (stun ? STUN : 0), combo);
      if (!A.isPet) {
        const vamp = formula.GetVampRate(A, D);
        if (vamp > 0) results.addHpChange(A, nearest(Math.max(1, damage * vamp)), VAMP, combo);
      }
      if (stun) results.addBufAdd(D, BUFF_STUN_ID);
    }

    if (counter) {
      this.append?.push(() => {
        if (D.isAlive() && A.isAlive()) D.context.counterattack(D, A);
      });
    } else if (combo) {
      this.append?.push(() => {
        if (D.isAlive() && A.isAlive()) A.normalSkill?.use(A, D, true);
      });
    }
  }

  private skillDamage(D: LogicActorBase, crit: boolean, counterSkill: boolean): number {
    const { user: A, comboSkill } = this;
    const { formula, log } = A.context;
    const base = formula.GetBaseDamageFromFunction(this.rowConfig, A, D);
    const critical = crit ? formula.GetCrit(A, D) : 1;
    const add = formula.getDamageAdd(A, D);
    const combo = comboSkill ? formula.getDamageAddByCombo(A, D) : 1;
    const counter = counterSkill ? formula.getDamageAddByCounter(A, D) : 1;
    const pet = A.isPet ? formula.getDamageAddByPet(A, D) : 1;
    log?.(
      `基础伤害 ${base} 暴击 ${critical} 技能增伤 1 增伤${add} 宠物增伤 ${pet}` +
        `${comboSkill ? `连击增伤 ${combo}` : ''}${counterSkill ? `反击增伤 ${counter}` : ''}`,
    );
    return Math.max(1, nearest(base * critical * add * combo * counter) * pet);
  }

  /** Without rolls, mana, life steal and follow-ups. Special damage also ignores defence and the damage rates. */
  private plainHurt(D: LogicActorBase, special: boolean): void {
    const { user: A, rowConfig } = this;
    if (rowConfig.fields !== 5) return;
    const { formula } = A.context;
    const { targetType: side, attackUseAttr, attackRatio, fixed } = rowConfig;
    const source = side === 1 ? A : side === 2 ? D : null;
    let damage = nearest((source?.getPropVal(attackUseAttr) ?? 0) * attackRatio + fixed);
    if (!special) damage = nearest((damage - D.getPropVal(BASE_ATTR.def)) * formula.getDamageAdd(A, D));
    if (A.isPet) damage *= formula.getDamageAddByPet(A, D);
    this.results.addHpChange(D, -Math.max(1, damage));
  }
}
