import type { LogicActorBase } from './actors';
import { E_SKILL_FUNC, E_SKILL_TARGET } from './definitions';
import {
  FuncAddPassiveSkill,
  FuncBufAdd,
  FuncChangeProp,
  FuncHeal,
  FuncRemoveBufs,
  FuncStealProp,
  FuncStun,
  type SkillFunction,
} from './functions';
import { FuncHurt } from './hurt';
import type { FunctionRow, SkillRow } from './rows';

function resolveTarget(type: E_SKILL_TARGET, user: LogicActorBase): LogicActorBase | null {
  switch (type) {
    case E_SKILL_TARGET.SELF:
      return user.hero;
    case E_SKILL_TARGET.OTHER:
      return user.opponent;
    case E_SKILL_TARGET.SELF_PET:
      return user.context.petOf(user.isSelf);
    case E_SKILL_TARGET.OTHER_PET:
      return user.context.petOf(!user.isSelf);
    default:
      return null;
  }
}

/** Makes functions from their rows. */
export class SkillFuncFactory {
  /**
   * Rolls the row's probability, then resolves its target. Rows that only the replay shows give nothing.
   * @param skillCfg the active skill being used, if any
   * @param kept a buff keeps the function and may undo its results
   */
  static Get(
    row: FunctionRow,
    user: LogicActorBase,
    skillCfg: SkillRow | null = null,
    kept = false,
  ): SkillFunction | null {
    if (user.context.random() >= row.probabilty) return null;
    const target = resolveTarget(row.target, user);
    switch (row.funcType) {
      case E_SKILL_FUNC.HURT:
      case E_SKILL_FUNC.HURT_SP:
        return new FuncHurt(row, user, target, kept, skillCfg);
      case E_SKILL_FUNC.HEAL:
        return new FuncHeal(row, user, target, kept);
      case E_SKILL_FUNC.DISPERSE:
      case E_SKILL_FUNC.PURIFY:
        return new FuncRemoveBufs(row, user, target, kept);
      case E_SKILL_FUNC.BUF:
        return new FuncBufAdd(row, user, target, kept);
      case E_SKILL_FUNC.CHANGE_PROP:
        return new FuncChangeProp(row, user, target, kept);
      case E_SKILL_FUNC.ADD_PASSIVE:
        return new FuncAddPassiveSkill(row, user, target, kept);
      case E_SKILL_FUNC.STEAL_MAX_PROP:
        return new FuncStealProp(row, user, target, kept);
      case E_SKILL_FUNC.STUN:
        return new FuncStun(row, user, target, kept);
      case E_SKILL_FUNC.PET_SKILL:
        user.context.letPetFollow(user);
        return null;
      default:
        return null;
    }
  }
}
