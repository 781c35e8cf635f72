import { changeParentKeepPos2D } from '../../core/common/nodes';
import { Clips, register, Skeleton } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { showSpine } from '../../ui/heroFigure';
import { openUI } from '../../ui/page/opening';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase, UIType } from '../../ui/window/UIbase';
import { RoleData } from '../RoleData';
import { promotion } from './promotion';

const animationLayout = 'UI/mainPage/window/transfer/item_transfer_animation';

/** The promotion's show around the hero. Its end opens the comparison and lets the idle fight go on. */
export class UI_Transfer_Animation extends UIbase {
  static {
    register(UI_Transfer_Animation, 'UI_Transfer_Animation');
  }

  static override Instance: UI_Transfer_Animation | undefined;

  override UItype = UIType.FullScene;

  private ani: Clips | undefined;
  private ended = false;

  override async _afterOpen(): Promise<void> {
    // The comparison follows without a wait.
    void BundleMgr.preLoadPrefeb('UI_Transfer_Success');
    const role = this.part('role');
    void showSpine(role.get(Skeleton)!, RoleData.Instance.npcId ?? 0, 0, async hero => {
      if (await hero.playOnce('ui_show')) hero.play('idle', true);
    });
    const layout = await BundleMgr.loadPrefeb(animationLayout);
    if (!this.valid || this.ended) return;
    if (layout) {
      const animation = this.part('aniNode').addChild(layout.create());
      changeParentKeepPos2D(role, animation.child('roleNode')!);
      this.ani = animation.get(Clips)!;
    }
    this.play();
  }

  /** Without its clip the show is over at once. */
  play(): void {
    playSound(Effect_Enum.transfer);
    this.ani?.play();
    this.scheduleOnce(() => void this.finish(), this.ani?.length() ?? 0);
  }

  private async finish(): Promise<void> {
    const success = await openUI('UI_Transfer_Success');
    // Only now: what was held back would cover the show while the comparison is still loading.
    this.release();
    if (!this.valid) return;
    // The comparison has a figure of its own.
    if (success) this.part('aniNode').active = this.part('role').active = false;
    else this.close();
  }

  override OnDisable(): void {
    this.release();
  }

  private release(): void {
    if (!this.ended) promotion.end();
    this.ended = true;
  }
}
