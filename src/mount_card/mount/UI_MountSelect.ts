import { MOUNT_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { showReady } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import type { item_Mount } from './item_Mount';
import { MountData } from './MountData';
import { fillMountCells } from './mountCells';

/** Changes the battle mount right before a fight. */
export class UI_MountSelect extends UIbase {
  static {
    register(UI_MountSelect, 'UI_MountSelect');
  }

  private activeCell: item_Mount | undefined;

  override init(): void {
    this.on(MOUNT_MSG.ON_MOUNT_USING, this.fill);
    this.on(MOUNT_MSG.ON_RIDING_CHANGE, this.fill);
    this.fill();
  }

  private fill(): void {
    const mounts = MountData.Instance.getUnlockedNormalMounts();
    this.part('empty').active = !mounts.length;
    this.part('nodeItems').active = this.part('btn_change').active = mounts.length > 0;
    fillMountCells(this.part('nodeItems'), mounts, cell => {
      if (cell !== this.activeCell) this.activeCell?.setSelectActive(false);
      this.activeCell = cell;
      this.showChoice();
    });
    this.showChoice();
  }

  private showChoice(): void {
    const mountId = this.activeCell?.mountCfg?.config.Id;
    const changes = mountId !== undefined && mountId !== MountData.Instance.curNormalMount;
    showReady(this.part('btn_change'), changes, mountId);
  }

  async changeMount(): Promise<void> {
    const mountId = this.activeCell?.mountCfg?.config.Id;
    if (!mountId) return;
    const { showTips } = GameMgr.Instance;
    const refused = () => void showTips('更换坐骑失败:');
    if (await this.ask(() => MountData.Instance.sendMountBattleReq(mountId), { refused, choice: mountId }))
      void showTips('更换坐骑成功');
  }
}
