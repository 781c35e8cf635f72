import type { Content } from '../content';
import { ChestLvCfg, EquipCfg, equipDrops, extraSources, SuitCfg } from './equipment';
import { RoleLvCfg, TransferCfg } from './role';

/** How the player grows: role levels, job stages, equipment and the anvil. `curve.ts` says how it adds up. */
export const growth: Content = {
  RoleLvCfg,
  TransferCfg,
  EquipCfg,
  SuitCfg,
  ChestLvCfg,
  DropCfg: equipDrops,
  ...extraSources,
};
