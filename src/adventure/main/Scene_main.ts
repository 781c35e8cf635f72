import type { EPAUSEREASON } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { register, Sprite } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { GameMgr } from '../../ui/GameMgr';
import { UIbase } from '../../ui/window/UIbase';
import { isNight, sceneryOf } from './firstPictures';
import { PauseList } from './PauseList';

/** The adventure field under the main screen: the scenery, who stands there, and why picking has to wait. */
export class Scene_main extends UIbase {
  static {
    register(Scene_main, 'Scene_main');
  }

  static Instance: Scene_main | undefined;

  private readonly pauses = new PauseList();

  override _onDestroy(): void {
    this.pauses.end();
  }

  /** Shows the field as it looks at an hour of the day, by default at the present one. */
  async showBg(hour?: number): Promise<void> {
    const night = isNight(hour);
    const { back, front } = sceneryOf(night);
    const show = (sprite: Sprite, picture: string) =>
      BundleMgr.loadSpriteFrame(picture, sprite, true).catch(error =>
        logger.error(`The field has no picture ${picture}`, error),
      );
    const sides = this.get('sides')!.children.map(side => show(side.get(Sprite)!, back));
    await Promise.all([show(this.part('bg', Sprite), back), show(this.part('front', Sprite), front), ...sides]);
    if (!this.valid) return;
    this.part('day').active = !night;
    this.part('night').active = night;
  }

  /** One blow, by a tap or by the automatic mode. Fights on the field are not part of the game yet. */
  attackStake(_event?: unknown): void {
    void GameMgr.Instance.showTips('txt_fight_soon');
  }

  // Why dropped equipment is not offered now

  /** Holds back the picking of dropped equipment for a reason, or takes that reason back. */
  changeEquipPause(reason: EPAUSEREASON, on = true): void {
    this.pauses.change(reason, on);
    logger.log('changeEquipPause', reason, on, this.pauses.reasons);
  }

  get makeEquipPause(): boolean {
    return this.pauses.reasons.length > 0;
  }

  setEquipPauseEnd(): void {
    this.pauses.clear();
  }

  waitMakeEquipPause(): Promise<void> {
    return this.pauses.wait();
  }

  get fishPause(): boolean {
    return this.pauses.fishPause;
  }

  set fishPause(on: boolean) {
    this.pauses.fishPause = on;
  }

  waitFishPause(): Promise<void> {
    return this.pauses.waitFish();
  }

  /** The connection was restored without a new login. */
  reLink(): void {}
}
