import { MOUNT_MSG } from '../../core/Enums';
import { attrName } from '../../data/access/attributes';
import type { Row_MountCfg } from '../../data/rows/items';
import { Label, type Node, register, Sprite } from '../../engine';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { MountData } from './MountData';
import { ILLUSION } from './mountRules';

/** A mount in the stable or in the choice before a battle. Its window decides which one is highlighted. */
export class item_Mount extends UIbase {
  static {
    register(item_Mount, 'item_Mount');
  }

  mountCfg: Row_MountCfg | undefined;
  private onSelect: ((cell: Node) => void) | undefined;

  override InitUI(): void {
    // Paying for one mount may leave too little for the others.
    this.on(MOUNT_MSG.ON_MOUNT_UNLOCK, this.checkUnlock);
    this.on(MOUNT_MSG.ON_MOUNT_USING, this.showUsing);
    // A request whose reply was lost raises neither of the two.
    this.on(MOUNT_MSG.ON_RIDING_CHANGE, () => {
      this.checkUnlock();
      this.showUsing();
    });
  }

  bindData(row: Row_MountCfg, onSelect: (cell: Node) => void): void {
    const mounts = MountData.Instance;
    const { MountIcon, Name, Quality, Type } = row.config;
    const special = row.getStageUpAttr(mounts.stage);
    this.mountCfg = row;
    this.onSelect = onSelect;
    this.part('icon_mount', Sprite).path = MountIcon;
    this.part('bg', Sprite).path = mounts.getMountBgUrl(Quality);
    this.part('spAttribute').active = Type !== ILLUSION;
    this.part('lb_name', Label).text = Type === ILLUSION ? Name : '';
    this.part('label', Label).text = special ? attrName(special.attr) : '无特殊属性';
    this.showUsing();
    this.checkUnlock();
  }

  setSelectActive(on: boolean): void {
    this.part('select').active = on;
  }

  canUnlock(): boolean {
    return this.mountCfg !== undefined && MountData.Instance.canUnlockMount(this.mountCfg);
  }

  checkUnlock(): void {
    const locked = !MountData.Instance.isUnlockedMount(this.mountCfg?.config.Id ?? 0);
    const ready = this.canUnlock();
    this.part('lock_mask').active = locked;
    // The two share a corner.
    this.part('lock').active = locked && !ready;
    this.part('lb_can_unlock').active = ready;
    showCornerHint(this.node, ready);
  }

  onClickSelect(): void {
    this.setSelectActive(true);
    this.onSelect?.(this.node);
  }

  private showUsing(): void {
    this.part('lb_using').active = this.mountCfg?.config.Id === MountData.Instance.curNormalMount;
  }
}
