import type { Content } from '../content';
import { ChestLvCfg, EquipCfg, equipDrops, SuitCfg } from './equipment';
import * as heroes from './heroes';
import { RoleLvCfg, TransferCfg } from './role';

const { headItems, HeroCfg, HeroLvCfg, HeroStageCfg, HeroBuffCfg, HeroProCfg, HeroPointRewardCfg, SummonCfg } = heroes;

/** How the player grows: role levels, job stages, equipment, the anvil and heroes. `curve.ts` says how it adds up. */
export const growth: Content = {
  RoleLvCfg,
  TransferCfg,
  EquipCfg,
  SuitCfg,
  ChestLvCfg,
  DropCfg: equipDrops,
  ItemCfg: headItems,
  HeroCfg,
  HeroLvCfg,
  HeroStageCfg,
  HeroBuffCfg,
  HeroProCfg,
  HeroPointRewardCfg,
  SummonCfg,
  HeadCfg: heroes.HeadCfg,
  HeadFrameCfg: heroes.HeadFrameCfg,
};
