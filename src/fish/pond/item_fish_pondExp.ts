import { FISH_MSG, SMALL_EFFECT } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, ProgressBar, register, stopTweens, tween } from '../../engine';
import { playEffect } from '../../ui/effects/effects';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import { FishData } from '../FishData';
import { E_FISH_UPGRADE_TYPE } from '../fishRules';

const gainTime = 0.3;

/** The pond's experience. It asks for the next pond level as soon as there is enough. */
export class item_fish_pondExp extends UIbase {
  static {
    register(item_fish_pondExp, 'item_fish_pondExp');
  }

  /** What the bar shows. */
  private lastLevel: number | undefined;
  private lastExp = 0;

  override InitUI(): void {
    // The reply to a rise may be lost with the connection, after which the record comes anew.
    this.on(FISH_MSG.CHANGE, () => {
      if (this.lastLevel && this.lastLevel !== FishData.Instance.pondLevel && !this.asking) this.init();
    });
  }

  override init(): void {
    const data = FishData.Instance;
    this.lastLevel = data.pondLevel;
    const need = data.pondLevelUpNeed();
    if (!need) {
      this.part('expNum', Label).text = '已满级';
      this.part('exp', ProgressBar).progress = 1;
      return;
    }
    const stock = player.ownNum(need.key);
    this.showExp(stock, need.val);
    if (stock >= need.val) void this.levelUp();
  }

  /** Lets the bar run up to the experience that the player has now. */
  showAddExp(): void {
    const need = FishData.Instance.pondLevelUpNeed(this.lastLevel);
    if (!need) return;
    const target = Math.min(player.ownNum(need.key), need.val);
    stopTweens(this);
    tween(this)
      .run(gainTime, Math.min(this.lastExp, target), target, value => this.showExp(value, need.val))
      .call(() => {
        if (target >= need.val) void playEffect(this.part('effectNode'), SMALL_EFFECT.item_UIeffect_levelUp);
        this.init();
      });
  }

  private showExp(value: number, needed: number): void {
    this.lastExp = Math.floor(value);
    this.part('expNum', Label).text = `${this.lastExp}/${needed}`;
    this.part('exp', ProgressBar).progress = Math.min(1, value / needed);
  }

  private async levelUp(): Promise<void> {
    const reply = await this.ask(() => FishData.Instance.fish_levelUp(E_FISH_UPGRADE_TYPE.SCENE), { refused: 'quiet' });
    if (reply?.upgradeType !== E_FISH_UPGRADE_TYPE.SCENE) return;
    playSound(Effect_Enum.levelup);
    this.init();
  }
}
