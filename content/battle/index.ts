import type { Content } from '../content';
import { cardSkills } from './cards';
import { collectionSkills } from './collections';
import { heroNpcs, heroSkills } from './heroes';
import { monsterNpcs, monsterSkills } from './monsters';
import { packs } from './packs';
import { petSkills } from './pets';
import { joined } from './recipes';
import { rules } from './rules';
import { talentSkills } from './talents';

const skills = joined([rules, heroSkills, monsterSkills, petSkills, collectionSkills, talentSkills, cardSkills]);

/**
 * Fighters, skills and everything that decides a battle.
 *
 * Ids for other modules ("NN" is the number of a hero, 01 to 23; skills are written base:level, the skill
 * base × 100 + level):
 *
 * | what | ids |
 * |---|---|
 * | `NpcCfg` | see `cast.ts`: heroes 110001-110023, pets 2101-2506, monsters 200001-200020, their leaders 200101-200119, bosses 210001-210010, world boss 20014, partners 400102-400802 |
 * | hero stage skills (`HeroStageCfg.Skill`) | three groups for each hero, 23NN1, 23NN2 and 23NN3, raised in turn: stage 1 is "23011:1", stage 4 "23011:2;23012:1;23013:1", up to 5 × (quality - 1) levels in all |
 * | card skills (`CardStageCfg.Skill`) | card id × 100 + stage; stages as many as the quality has: 5, 5, 10, 15, 20 |
 * | pet skills (`PetSkillCfg`) | pet id × 100 + 1 to 5 for pet levels 1, 30, 60, 90, 120; awakened (qualities 4 and 5) pet id × 100 + index × 10 + 1 to 5, index 1 to 4 |
 * | talent skills (`TalentLvCfg.Skill`) | book id + 1 to 6, for the book levels 1, 5, 10, 15, 20, 25 |
 * | suit skills (`SuitCfg.SuitSkill`) | 60000 + suit × 10 + pieces, suits 1 to 3, pieces 3, 5, 8 |
 * | fish skills | 81001-81010 |
 * | `AttributePackCfg` of enemies | levels: the `LevelCfg` id (chapter × 10000 + order, 10 × 10); chapter bosses 200000 + `BossLvCfg` id (1-52); tower 210000 + floor (1-210); robots 220000 + number (1-40); world bosses 310001-310017 |
 * | `AttributePackCfg` of bonuses | hero passives 2300NN × 10 + 1 to 5; hero buffs 260001-260023 (one for each hero); 240000-259999 are free for the modules of pet passives and tower buffs |
 *
 * `enemyAt` in `cast.ts` says who waits at which level. Enemies are made from the strength that players are expected to
 * have (`strength.ts`): role levels and equipment should lead to about these attributes. `npm run sim` shows what comes
 * of it.
 */
export const battle: Content = {
  NpcCfg: [...heroNpcs, ...monsterNpcs],
  ...skills,
  AttributePackCfg: packs,
  BattleFormulaParamCfg: rules.BattleFormulaParamCfg,
  BattleCfg: rules.BattleCfg,
};
