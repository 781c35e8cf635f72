import type { Content } from '../content';
import { boxDrops } from './boxes';
import { ForceGuideCfg } from './guides';
import { BossLvCfg, ChallengebossCfg, LevelCfg } from './levels';
import { Drama, StoryCfg } from './stories';
import { ConditionCfg, MainTaskCfg, TaskCfg } from './tasks';
import { FunHeraldCfg, FunUnlockCfg } from './unlocks';

/** The way through the game: levels, bosses, tasks, what opens when, the guide and the story. */
export const adventure: Content = {
  LevelCfg,
  DropCfg: boxDrops,
  BossLvCfg,
  ChallengebossCfg,
  TaskCfg,
  MainTaskCfg,
  ConditionCfg,
  FunUnlockCfg,
  FunHeraldCfg,
  ForceGuideCfg,
  StoryCfg,
  Drama,
};
