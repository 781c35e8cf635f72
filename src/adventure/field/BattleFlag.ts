import { ELootDropNPCType } from '../../core/Enums';
import { logger } from '../../core/Logger';
import type { Skeleton } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { G_LootDropAdventureMgr } from './LootDropAdventureMgr';
import { G_LootDropNpcMgr } from './LootDropNpcMgr';

export enum EBattleFlagStatus {
  NONE = 0,
  START = 1,
  IDLE = 2,
  END = 3,
}

const { NONE, START, IDLE } = EBattleFlagStatus;
const BattleFlagAnim = ['', 'start', 'idle', 'end'] as const;

/** The flag that is planted for a round with a common monster. In the automatic mode it stays from round to round. */
export class BattleFlag {
  constructor(private readonly spine: Skeleton) {}

  async load(): Promise<void> {
    this.spine.events.on('complete', animation => {
      if (animation === 'start') this.switchTo(IDLE, true);
      else if (animation === 'end') this.switchTo(NONE);
    });
    await BundleMgr.loadSpine('Others/pvp_flag', this.spine).catch(() => {
      logger.error('[LoogDropAdventureCtrl] initBattleFlag - spinePath: BattleFlag not found');
    });
  }

  switchTo(status: EBattleFlagStatus, force = false): void {
    const { spine } = this;
    const common = G_LootDropNpcMgr.getNpcRole(ELootDropNPCType.MONSETR) && G_LootDropAdventureMgr.getNpcMonster();
    if (status === NONE || !common) {
      spine.stop();
      spine.node.active = false;
      return;
    }
    if (!force && EquipData.Instance.autoModeStart && (status !== START || spine.node.active)) return;
    spine.play(BattleFlagAnim[status], status === IDLE);
    spine.node.active = true;
  }
}
