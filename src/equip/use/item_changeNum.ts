import { Button, Label, register } from '../../engine';
import { setUsable } from '../../ui/kit';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { GuiWindow } from '../../ui/window/GuiWindow';

/** Seconds between the steps of a held button: at first, and at the least. */
const firstDelay = 0.5;
const leastDelay = 0.01;

/** A count between minus and plus. A held button steps ever faster, and in the end by ever more. */
export class item_changeNum extends GuiWindow {
  static {
    register(item_changeNum, 'item_changeNum');
  }

  count = 0;
  private limit: () => number = () => 0;
  private changed: ((count: number) => void) | undefined;

  override onLoad(): void {
    super.onLoad();
    for (const [name, sign] of [
      ['add', 1],
      ['sub', -1],
    ] as const) {
      const button = this.part(name);
      button.on('touch-start', () => this.press(sign));
      button.on('touch-end', this.unscheduleAll, this);
      button.on('touch-cancel', this.unscheduleAll, this);
    }
  }

  override onDisable(): void {
    this.unscheduleAll();
  }

  /** Begins at 0. `changed` hears the count now and after each step. */
  init(limit: () => number, changed: (count: number) => void): void {
    this.limit = limit;
    this.changed = changed;
    this.unscheduleAll();
    this.show(0);
  }

  private press(sign: number): void {
    playSound(Effect_Enum.click);
    this.unscheduleAll();
    this.step(sign, 1, firstDelay);
  }

  private step(sign: number, size: number, delay: number): void {
    this.show(Math.max(0, Math.min(this.count + sign * size, this.limit())));
    const next = Math.max(delay - 0.15, delay / 2, leastDelay);
    this.scheduleOnce(() => this.step(sign, next === leastDelay ? size + 1 : size, next), delay);
  }

  private show(count: number): void {
    this.count = count;
    const label = this.part('num', Label);
    label.text = String(count);
    label.color = count > 0 ? '#19ef6a' : '#fff0c3';
    setUsable(this.part('sub', Button), count > 0);
    this.changed?.(count);
  }

  /** The limit may have changed. */
  showLimit(): void {
    setUsable(this.part('add', Button), this.count < this.limit());
  }
}
