import { ViewDirection } from '../core/Enums';
import { UIUtility } from '../core/UIUtility';
import { game, Label, Node, register, Sprite, stopTweens, tween } from '../engine';
import { Effect_Enum, playSound } from '../ui/sound/SoundMgr';
import { UIbase, UIType } from '../ui/window/UIbase';
import { FunUnlockCFGUtils } from './FunUnlockCFGUtils';

/** Seconds: the function stands there, fades, and its icon flies. */
const still = 1;
const fade = 1;
const flight = 0.8;
const rest = 0.1;

/** Size of the icon when it reaches its button. */
const small = 0.3;

/** Announces a function that has just opened; its icon flies to the button that has it. It closes by itself. */
export class UI_FunUnlock extends UIbase {
  static {
    register(UI_FunUnlock, 'UI_FunUnlock');
  }

  override UItype = UIType.PopWin;
  override direction = ViewDirection.None;
  private cb: (() => void) | undefined;
  private iconPos = { x: 0, y: 0 };
  /** Counts the showings: what still runs of an earlier one must not end this one. */
  private showing = 0;

  override _onLoad(): void {
    const { x, y } = this.part('img_icon');
    this.iconPos = { x, y };
  }

  override _onDestroy(): void {
    this.finish();
  }

  override OnEnable(): void {
    playSound(Effect_Enum.getitem);
  }

  override OnDisable(): void {
    this.finish();
  }

  /** Shows a function and calls back once when the popup has gone. */
  override init(id: number, done?: () => void): void {
    this.cb = done;
    const row = FunUnlockCFGUtils.getCFGFunUnlockById(id || 1);
    this.part('lb_name', Label).text = row?.FunName ?? '';
    const icon = this.part('img_icon');
    for (const name of ['bg', 'layout', 'img_icon']) stopTweens(this.part(name));
    icon.setPosition(this.iconPos.x, this.iconPos.y);
    icon.setScale(1);
    for (const name of ['img_icon', 'img_icon_0']) this.part(name, Sprite).path = row?.FunIcon ?? '';
    this.part('bg').opacity = 255;
    this.part('layout').opacity = 255;
    void this.play(row?.FunIcon ? row.Path : '', ++this.showing);
  }

  private async play(path: string, showing: number): Promise<void> {
    tween(this.part('bg')).delay(still).to(fade, { opacity: 0 });
    await tween(this.part('layout')).delay(still).to(fade, { opacity: 0 }).done;
    if (!this.valid || showing !== this.showing) return;
    const target = path ? UIUtility.locateNode(game.canvas, path) : undefined;
    if (path && !(target instanceof Node)) {
      this.finish();
      return;
    }
    const icon = this.part('img_icon');
    if (target instanceof Node) {
      // The middle of the button, wherever its origin is.
      const { x, y, width, height } = target.worldRect();
      const goal = icon.parent!.toLocal(x + width / 2, y + height / 2);
      await tween(icon)
        .delay(rest)
        .to(flight, { ...goal, scale: small }, 'cubicInOut')
        .delay(rest).done;
    } else {
      await tween(icon).delay(rest).to(0.2, { scale: 1 }).to(0.2, { scale: small }).delay(0.5).done;
    }
    if (showing === this.showing) this.finish();
  }

  private finish(): void {
    const done = this.cb;
    this.cb = undefined;
    if (this.valid) this.close();
    done?.();
  }
}
