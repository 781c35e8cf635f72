import { register } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { openUI } from '../../../ui/page/opening';
import { PopWindow } from '../../../ui/window/PopWindow';
import { G_HerosCanyonData } from '../HerosCanyonData';

/** Invites the player into the war while it runs. */
export class UI_HerosCanyonAdv extends PopWindow {
  static {
    register(UI_HerosCanyonAdv, 'UI_HerosCanyonAdv');
  }

  override _onLoad(): void {
    this.__logOpenTime__ = true;
    this.bindTouchEnd('btn_battle_enter', () => this.enter());
    this.bindTouchEnd('btn_disable_tips', () => this.toggle());
  }

  private enter(): void {
    if (G_HerosCanyonData.isRunning()) void openUI('UI_HerosCanyon');
    else void showTips('txt_heros_canyon_35');
    this.Close();
  }

  private toggle(): void {
    const disable = !G_HerosCanyonData.isDisableAdv();
    if (disable) G_HerosCanyonData.disableShowAdv();
    else G_HerosCanyonData.enableShowAdv();
    this.part('sp_check').active = disable;
    this.part('sp_uncheck').active = !disable;
  }
}
