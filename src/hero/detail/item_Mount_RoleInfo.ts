import { Helper } from '../../core/Helper';
import { Label, register, Sprite } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

/** Background and border by a mount's quality; all others look like quality 4. */
const looks: Record<number, [background: string, border: string]> = {
  4: ['UIMain/frame_bg_orange_2', 'frame/frame_card_yellow'],
  5: ['UIMain/frame_bg_red_2', 'frame/frame_card_red'],
  6: ['UIMain/frame_bg_gold_2', 'frame/frame_item_gold'],
};

/** The mount that a player rides, with his riding level. */
export class item_Mount_RoleInfo extends UIbase {
  static {
    register(item_Mount_RoleInfo, 'item_Mount_RoleInfo');
  }

  override async Show(mountId: number, ridingId: number): Promise<void> {
    const mount = Helper.getConfig('MountCfg', mountId);
    this.part('root_mount').active = mount !== undefined;
    if (!mount) return;
    const [background, border] = looks[mount.Quality] ?? looks[4]!;
    const riding = Helper.getConfig('RidingCfg', ridingId);
    this.part('bg', Sprite).path = background;
    this.part('border', Sprite).path = border;
    this.part('mount', Sprite).path = mount.MountIcon;
    this.part('lb_stage', Label).text = riding ? `${riding.Stage}阶${riding.Level}级` : '';
  }
}
