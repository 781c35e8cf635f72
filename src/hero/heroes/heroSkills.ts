import { TableHelper } from '../../core/TableHelper';
import type { RowOf } from '../../core/tables';

type StageRow = RowOf<'HeroStageCfg'>;

/** A skill's id is its group and its level in two digits. */
function groupOf(skillId: number): number {
  return Math.floor(skillId / 100);
}

function stages(heroId: number): StageRow[] {
  return TableHelper.getTableRows('HeroStageCfg', heroId, 'HeroId');
}

/** The levels in which a stage lists a skill's group. */
function levelsIn(stage: StageRow, group: number): number[] {
  return stage.skills.filter(({ key }) => groupOf(key) === group).map(({ key }) => key % 100);
}

/** At which stages a hero's skills appear and rise. */
export const heroSkills = {
  stages,

  sameGroup: (a: number, b: number): boolean => groupOf(a) === groupOf(b),

  /** The stage at which the hero learns the skill. */
  minStage: (heroId: number, skillId: number): StageRow | null =>
    stages(heroId).find(stage => levelsIn(stage, groupOf(skillId)).length > 0) ?? null,

  /** The skill in the lowest level that the hero ever has it in. */
  minLevel(stage: StageRow, skillId: number): RowOf<'SkillCfg'> | undefined {
    const group = groupOf(skillId);
    const levels = stages(stage.config.HeroId).flatMap(other => levelsIn(other, group));
    return levels.length > 0 ? TableHelper.getTableRow('SkillCfg', group * 100 + Math.min(...levels)) : undefined;
  },

  /** The highest level that the skill still reaches from this stage on, 0 for none. */
  maxLevel(stage: StageRow, skillId: number): number {
    const later = stages(stage.config.HeroId).filter(other => other.config.StageLv >= stage.config.StageLv);
    return Math.max(0, ...later.flatMap(other => levelsIn(other, groupOf(skillId))));
  },

  /** The stage at which the skill reaches its next level. */
  nextLevel(stage: StageRow, skillId: number): StageRow | null {
    const later = stages(stage.config.HeroId).filter(other => other.config.StageLv > stage.config.StageLv);
    return later.find(other => levelsIn(other, groupOf(skillId)).includes((skillId % 100) + 1)) ?? null;
  },
};
