import { Button, type Color, Label, register, Slider } from '../../engine';
import { setUsable } from '../kit/usable';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import { GuiWindow } from '../window/GuiWindow';

const warning = '#FF7A6B';

/** Chooses a count from 1 to a maximum: a slider between minus and plus. */
export class item_slider extends GuiWindow {
  static {
    register(item_slider, 'item_slider');
  }

  useCount = 1;
  private own = 1;
  private callback: ((count: number) => void) | undefined;
  private startColor: Color | undefined;

  /** Begins anew; with a maximum of 0 there is nothing to choose. `callback` hears the count now and after each change. */
  init(own: number, count = 1, normalColor = true, callback?: (count: number) => void): void {
    this.own = own;
    this.useCount = Math.min(count, Math.max(own, 0));
    this.callback = callback;
    this.show(normalColor);
  }

  addBtn(): void {
    playSound(Effect_Enum.click);
    this.choose(this.useCount + 1);
  }

  reduceBtn(): void {
    playSound(Effect_Enum.click);
    this.choose(this.useCount - 1);
  }

  getNumOfSlider(): void {
    this.choose(Math.floor(this.own * this.part('slider', Slider).progress + 1e-9));
  }

  getUseCount(): number {
    return this.useCount;
  }

  private choose(count: number): void {
    this.useCount = Math.max(1, Math.min(this.own, count));
    this.show();
  }

  private show(normalColor = true): void {
    const { own, useCount } = this;
    setUsable(this.part('leftBtn', Button), useCount > 1);
    setUsable(this.part('rightBtn', Button), useCount < own);
    const slider = this.part('slider', Slider);
    slider.interactable = own > 1;
    slider.progress = own > 0 ? useCount / own : 0;
    const label = this.part('useLbl', Label);
    this.startColor ??= label.color;
    label.color = normalColor ? this.startColor : warning;
    label.text = String(useCount);
    this.callback?.(useCount);
  }
}
