import { MOUNT_MSG } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { type Element, Label, register, Sprite } from '../../engine';
import { Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { MountData } from './MountData';
import { stageText } from './mountTexts';

/** The battle mount and the riding level, in place of the picture "palce" of the main screen's mount button. */
export class item_Mount_MainUI extends UIbase {
  static {
    register(item_Mount_MainUI, 'item_Mount_MainUI');
  }

  override start(): void {
    this.on(MOUNT_MSG.ON_RIDING_CHANGE, this.refresh);
    this.refresh();
  }

  private refresh(): void {
    const mounts = MountData.Instance;
    const mount = TableHelper.getConfig('MountCfg', mounts.curNormalMount);
    const riding = mounts.curRidingCfg?.config;
    this.part('badge').active = mount !== undefined;
    this.node.parent!.child('palce')!.active = !mount;
    if (!mount) return;
    this.part('bg', Sprite).path = mounts.getMountMainUIBgUrl(mount.Quality);
    this.part('border', Sprite).path = mounts.getBorderUrl(mount.Quality);
    this.part('mount', Sprite).path = mount.MountIcon;
    this.part('lb_stage', Label).text = riding ? stageText(riding) : '';
  }
}

export function MountBadge(): Element {
  return (
    <node name="item_Mount_MainUI" y={13} use={item_Mount_MainUI}>
      <node name="badge" active={false}>
        <sprite name="bg" w={76} h={76} />
        <sprite name="mount" w={66} h={66} y={3} fit="inside" />
        <sprite name="border" w={76} h={76} />
        <Text role="count" size={20} name="lb_stage" y={-22} />
      </node>
    </node>
  );
}
