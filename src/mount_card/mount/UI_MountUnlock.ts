import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, Skeleton, stopTweens, tween } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { unlockAttrText } from './mountTexts';

/** Celebrates a new mount. */
export class UI_MountUnlock extends MiddleWindow {
  static {
    register(UI_MountUnlock, 'UI_MountUnlock');
  }

  override init(mountId: number): void {
    stopTweens(this.part('rays'));
    tween(this.part('rays')).forever(steps => steps.by(1, { angle: -33 }));
    const mount = TableHelper.getTableRow('MountCfg', mountId);
    if (!mount) return;
    this.part('lb_name', Label).text = `新坐骑·${mount.config.Name}`;
    this.part('lb_attr', Label).text = unlockAttrText(mount);
    this.showMount(mount.config.Spine).catch(error => logger.warn('The new mount cannot be shown', error));
  }

  private async showMount(path: string): Promise<void> {
    const skeleton = this.part('anim_node', Skeleton);
    if (!(await BundleMgr.loadSpine(path, skeleton))) return;
    skeleton.play('ride_idle', true);
    playSound(Effect_Enum.getitem);
  }
}
