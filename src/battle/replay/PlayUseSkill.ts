import { BASE_ATTR } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { Row_FunctionCfg, Row_SkillCfg } from '../../data/rows/battle';
import { BattleHelper } from '../BattleHelper';
import { BattleMode } from '../BattleMode';
import {
  E_FUNC_RESULT_TYPE,
  E_SKILL_FUNC,
  E_SKILL_RANGE,
  E_SKILL_TARGET,
  type LogicActorBase,
  SKILL_COUNTER_ID,
} from '../sim';
import { viewOf } from '../view/ActorView';
import { playBullet, playEffect } from '../view/effects';
import { FuncResultFactory } from './funcResults';
import { PlayAction } from './PlayAction';

const skillRow = (id: number | undefined) => TableHelper.getTableRow('SkillCfg', id);

/** The use of a skill: the way to the target, the blow, what flies and flashes, and when each result lands. */
export class PlayUseSkill extends PlayAction {
  /** Part of a chain of combo hits, which begins with the attack that set it off. */
  isCombo = this._data.isCombo ?? false;
  /** Place in that chain, 0 for the attack that set it off. */
  comboIdx = 0;
  isLastCombo = false;

  protected override async _exec(): Promise<void> {
    const { replay } = this;
    const actor = this.actor!;
    const target = replay.context.FindPlayer(this._data.targetId ?? 0);
    const skill = skillRow(this._data.skillId);
    if (!target || !skill) return super._exec();
    const view = viewOf(actor);
    actor.setTarget(target);

    // Counterattacks and combo hits reach as far as the normal attack does.
    const isCounter = skill.config.Id === SKILL_COUNTER_ID;
    const own = (isCounter && skillRow(actor.normalSkill?.config.Id)) || skill;
    const shown = this.variant(actor, skill) ?? own;
    if (isCounter) view?.hud?.showPopPic(BASE_ATTR.counterRate);
    else if (this.comboIdx > 0) view?.hud?.showPopPic(BASE_ATTR.comboRate);

    if (own.rangeType === E_SKILL_RANGE.CLOSE) await replay.race(view?.moveToTarget());
    if (replay.over) return;

    for (const { absDelay, row } of shown.functions) {
      if (row) void replay.after(absDelay, () => void this.showFunction(row, actor, target));
    }
    const results = this.scheduleResults(skill, shown);
    BattleMode.manager?.skillNames?.showSkillName(actor.isSelf, skill);
    await Promise.all([...results, replay.race(view?.playAttack(shown.config.Act))]);
    if (!replay.over && (!this.isCombo || this.isLastCombo)) await view?.backToOriginPos();
  }

  /** Heroes vary their normal attacks. The last variant is kept for the end of a combo. */
  private variant(actor: LogicActorBase, skill: Row_SkillCfg): Row_SkillCfg | undefined {
    const variants = TableHelper.getTableRow('NpcCfg', actor.id)?.attackCombo ?? [];
    const last = variants.length - 1;
    if (!skill.isNormal || last < 1) return undefined;
    if (this.isLastCombo) return skillRow(variants[last]);
    return skillRow(variants[this.isCombo ? this.comboIdx % last : BattleHelper.randomRange(0, last)]);
  }

  private showFunction(row: Row_FunctionCfg, actor: LogicActorBase, target: LogicActorBase): unknown {
    const from = viewOf(actor);
    switch (row.funcType) {
      case E_SKILL_FUNC.BULLET:
      case E_SKILL_FUNC.BULLET_AIR:
        return playBullet(row, from, viewOf(target));
      case E_SKILL_FUNC.SHAKE_SCREEN:
        return BattleHelper.shakeScreen(row.config.FuncParam);
      case E_SKILL_FUNC.PLAY_EFFECT:
        if (row.targetType === E_SKILL_TARGET.SELF) return playEffect(row.config.FuncParam, from);
        return row.targetType === E_SKILL_TARGET.OTHER && playEffect(row.config.FuncParam, viewOf(actor.opponent));
      default:
        return undefined;
    }
  }

  /** A result lands at the delay of its function; one that the skill does not list lands with those before it. */
  private scheduleResults(skill: Row_SkillCfg, shown: Row_SkillCfg): Promise<void>[] {
    // A variant marks the moment of its blow, and lends the hit its effect and sound.
    const marker = shown.functions.find(({ row }) => row?.funcType === E_SKILL_FUNC.LOOT_DROP_ADVENTURE);
    const firstHit = skill.functions.find(({ row }) => row?.funcType === E_SKILL_FUNC.HURT);
    let latest = 0;
    return this._data.results.flatMap(entry => {
      const result = FuncResultFactory.fromJson(this.replay, entry);
      if (!result) return [];
      const listed = skill.functions.find(({ row }) => row && row.config.Id === entry.funcId);
      const delay = (marker && listed === firstHit ? marker : listed)?.absDelay ?? 0;
      latest = Math.max(latest, delay);
      result.isBlow = listed !== undefined && !entry.cardPassive;
      if (marker && entry.type === E_FUNC_RESULT_TYPE.HURT) result.funcId = marker.row?.config.Id;
      return this.replay.after(delay || latest, () => result.play());
    });
  }
}
