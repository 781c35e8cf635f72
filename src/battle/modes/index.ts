import { EBattleMode } from '../BattleMode';
import type { BattleMgr, ResultCallback } from './BattleMgr';
import { BattleMgr_Boss } from './BattleMgr_Boss';
import { BattleMgr_PVE } from './BattleMgr_PVE';
import { BattleMgr_TOWER } from './BattleMgr_TOWER';
import { BattleMgr_WorldBoss } from './BattleMgr_WorldBoss';
import { BattleMgr_ARENA, BattleMgr_CrossPvpArena, BattleMgr_HerosCanyon, BattleMgr_Mine } from './rivalModes';

const managers: Record<EBattleMode, new (battleId: number, onResult?: ResultCallback) => BattleMgr> = {
  [EBattleMode.PVE]: BattleMgr_PVE,
  [EBattleMode.BOSS_CHALLENGE]: BattleMgr_Boss,
  [EBattleMode.ARENA]: BattleMgr_ARENA,
  [EBattleMode.TOWER]: BattleMgr_TOWER,
  [EBattleMode.WORLD_BOSS]: BattleMgr_WorldBoss,
  [EBattleMode.MINE]: BattleMgr_Mine,
  [EBattleMode.HEROS_CANYON]: BattleMgr_HerosCanyon,
  [EBattleMode.CROSS_PVP_ARENA]: BattleMgr_CrossPvpArena,
};

export function createManager(mode: EBattleMode, battleId: number, onResult?: ResultCallback): BattleMgr | undefined {
  return mode in managers ? new managers[mode](battleId, onResult) : undefined;
}
