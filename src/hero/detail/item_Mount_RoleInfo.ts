import { TableHelper } from '../../core/TableHelper';
import { Label, register, Sprite } from '../../engine';
import { MountData } from '../../mount_card/mount/MountData';
import { stageText } from '../../mount_card/mount/mountTexts';
import { UIbase } from '../../ui/window/UIbase';

/** The mount that a player rides, with the riding level. */
export class item_Mount_RoleInfo extends UIbase {
  static {
    register(item_Mount_RoleInfo, 'item_Mount_RoleInfo');
  }

  override async Show(mountId: number, ridingId: number): Promise<void> {
    const mount = TableHelper.getConfig('MountCfg', mountId);
    this.part('root_mount').active = mount !== undefined;
    if (!mount) return;
    const riding = TableHelper.getConfig('RidingCfg', ridingId);
    this.part('bg', Sprite).path = MountData.Instance.getMountMainUIBgUrl(mount.Quality);
    this.part('border', Sprite).path = MountData.Instance.getBorderUrl(mount.Quality);
    this.part('mount', Sprite).path = mount.MountIcon;
    this.part('lb_stage', Label).text = riding ? stageText(riding) : '';
  }
}
