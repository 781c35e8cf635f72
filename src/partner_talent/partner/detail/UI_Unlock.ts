import { logger } from '../../../core/Logger';
import { Label, register, Skeleton, stopTweens, tween } from '../../../engine';
import { BundleMgr } from '../../../ui/assets/BundleMgr';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { attributeText } from '../partnerTexts';

/** Celebrates something newly unlocked. It takes all that it shows as arguments. */
export class UI_Unlock extends MiddleWindow {
  static {
    register(UI_Unlock, 'UI_Unlock');
  }

  override init(title = '', attribute = '', figure = '', animation = ''): this {
    stopTweens(this.part('rays'));
    tween(this.part('rays')).forever(steps => steps.by(1, { angle: -33 }));
    this.part('lb_name', Label).text = title;
    this.part('lb_attr', Label).text = `解锁属性:${attributeText(attribute)}`;
    this.part('attribute').active = attribute !== '';
    if (figure)
      this.showFigure(figure, animation).catch(error => logger.warn(`The figure ${figure} cannot be shown`, error));
    playSound(Effect_Enum.getitem);
    return this;
  }

  private async showFigure(path: string, animation: string): Promise<void> {
    const skeleton = this.part('anim_node', Skeleton);
    if ((await BundleMgr.loadSpine(path, skeleton)) && animation) skeleton.play(animation, false);
  }
}
