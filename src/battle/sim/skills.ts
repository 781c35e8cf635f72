import type { LogicActorBase } from './actors';
import { E_PASSIVE_TRIGGER_EVENT as EVENT, E_BUF_COUNTER_TYPE as KIND } from './definitions';
import type { CountListener, PassiveListener } from './events';
import { SkillFuncFactory } from './factory';
import type { FollowUp, SkillFunction } from './functions';
import { FuncHurt } from './hurt';
import { processMark } from './marks';
import { changeMana } from './results';
import type { PassiveSkillTrigger, SkillRow } from './rows';

/** An active skill of one actor, with its own cooldown. */
export class Skill {
  /** How many more times the skill can be chosen without being used. */
  private curCd: number;

  constructor(readonly config: SkillRow) {
    this.curCd = config.Interval;
  }

  use(user: LogicActorBase, target: LogicActorBase, isCombo = false, ignoreCooldown = false): void {
    if (user.isStun) return;
    if (this.curCd > 0 && !ignoreCooldown) {
      this.curCd--;
      return;
    }
    const { config } = this;
    const { context } = user;
    const { passives } = context;
    const isCounter = context.isCounter(this);
    context.record?.createResult();
    if (config.useEnergy > 0) changeMana(user, -config.useEnergy);
    if (!isCombo && !isCounter) changeMana(user, config.energyRecoverByAttack);
    this.curCd = config.Interval;
    context.log?.(`${isCombo ? '连击 ' : isCounter ? '反击 ' : '使用技能 '}${config.Name} isSelf=${user.isSelf}`);
    user.curTarget = target;

    if (!isCombo) {
      passives.dispatch(EVENT.TARGET_HP_BELOW_PERCENT, user, target);
      passives.dispatch(EVENT.TARGET_HP_ABOVE_PERCENT, user, target);
    }
    const isNormal = config.isNormal && !user.isPet;
    if (user.isPet) passives.dispatch(EVENT.ON_PET_SKILL, user, target);
    else if (!isCombo) passives.dispatch(isNormal ? EVENT.ON_NORMAL_SKILL : EVENT.USE_SKILL, user, target);
    if (target.isStun && !(isNormal && isCombo)) passives.dispatch(EVENT.ATTACK_WHEN_TARGET_STUN, user, target);

    const followUps = this.runFunctions(user, isCombo);

    if (isCombo) {
      passives.dispatch(EVENT.SELF_COMBO, user, target);
      passives.dispatch(EVENT.TARGET_COMBO, user, target);
    } else if (isCounter) {
      passives.dispatch(EVENT.SELF_COUNTER, user, target);
      passives.dispatch(EVENT.TARGET_COUNTER, user, target);
    }
    context.record?.onUseSkill(config.Id, user, target, isCombo);
    for (const followUp of followUps) followUp();
  }

  /** All functions are made, and their conditions tested, before the first one runs. */
  private runFunctions(user: LogicActorBase, isCombo: boolean): FollowUp[] {
    const { config } = this;
    const functions: SkillFunction[] = [];
    for (const row of config.functions) {
      const func = SkillFuncFactory.Get(row, user, config);
      if (func?.canTrigger()) functions.push(func);
    }
    const followUps: FollowUp[] = [];
    for (const func of functions) {
      if (func instanceof FuncHurt) func.comboSkill = isCombo;
      func.append = followUps;
      func.from = user;
      processMark(func, user);
    }
    return followUps;
  }
}

/** A skill that is never used: it reacts to events of the battle. */
export class PassiveSkill implements PassiveListener, CountListener {
  /** False once its rounds are over. */
  listening = true;
  /** How often a trigger of an event has held. Only the first-time trigger asks for it. */
  private readonly triggeredCount = new Map<EVENT, number>();
  private turns: number;

  /** @param cardId the card that gave the skill, 0 for other sources */
  constructor(
    readonly config: SkillRow,
    readonly actor: LogicActorBase,
    readonly cardId = 0,
  ) {
    const { context } = actor;
    this.turns = config.passiveTurns;
    context.log?.(`添加技能： ${config.Name}  cd = ${config.Interval}  level = ${config.SkillLV}`);
    if (this.turns > 0) context.events.listen(KIND.ON_ROUND_START, this);
    for (const event of config.passiveEvents) context.passives.listen(event, this);
  }

  /** A round has started. */
  onCount(): void {
    if (--this.turns === 0) this.listening = false;
  }

  onEvent(event: EVENT, first?: LogicActorBase, second?: LogicActorBase): void {
    let held = false;
    for (const trigger of this.config.passiveTriggers) {
      if (trigger.event !== event || !this.holds(trigger, first, second)) continue;
      if (event !== EVENT.REVIVE && ((first && !first.isAlive()) || (second && !second.isAlive()))) continue;
      held = true;
      if (this.actor.context.random() < this.config.passiveTriggerRate) this.run(trigger);
    }
    if (held) this.triggeredCount.set(event, (this.triggeredCount.get(event) ?? 0) + 1);
  }

  private run(trigger: PassiveSkillTrigger): void {
    const { actor, cardId } = this;
    for (const row of trigger.skillFuncs) {
      const func = SkillFuncFactory.Get(row, actor);
      if (!func?.canTrigger()) continue;
      func.isPassive = true;
      func.cardId = cardId;
      func.from = actor;
      actor.context.log?.(`被动技能被触发 事件：${EVENT[trigger.event]} 添加Function=${row.Id}`);
      processMark(func, actor);
    }
  }

  /** Whether the event concerns the owner. */
  private holds(
    { event, values }: PassiveSkillTrigger,
    first: LogicActorBase | undefined,
    second: LogicActorBase | undefined,
  ): boolean {
    const { actor: owner } = this;
    switch (event) {
      case EVENT.ENTER_BATTLE:
      case EVENT.HIT_BY_PET:
      case EVENT.ON_ROUND_START:
        return true;
      case EVENT.USE_SKILL:
      case EVENT.SELF_CRIT:
      case EVENT.SELF_COMBO:
      case EVENT.TARGET_AVOID:
      case EVENT.SELF_COUNTER:
      case EVENT.ATTACK_WHEN_TARGET_STUN:
      case EVENT.APPLY_STUN:
      case EVENT.ON_NORMAL_SKILL:
      case EVENT.REVIVE:
        return owner === first;
      case EVENT.HIT_EACH_TIME:
      case EVENT.TARGET_CRIT:
      case EVENT.TARGET_COMBO:
      case EVENT.SELF_AVOID:
      case EVENT.TARGET_COUNTER:
      case EVENT.ON_STUN:
        return owner === second;
      case EVENT.ON_PET_SKILL:
        return owner.isSelf === first?.isSelf;
      case EVENT.TARGET_HP_BELOW_PERCENT:
        return owner === first && second!.healthy < values[0]! / 100;
      case EVENT.TARGET_HP_ABOVE_PERCENT:
        return owner === first && second!.healthy > values[0]! / 100;
      case EVENT.HP_BELOW_FIRST: {
        const share = values[0]! / 100;
        return (
          owner === second && !this.triggeredCount.has(event) && owner.lastHealthy >= share && owner.healthy < share
        );
      }
      default:
        return false;
    }
  }
}
