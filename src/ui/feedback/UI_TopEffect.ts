import { ViewDirection } from '../../core/Enums';
import { game, type Node, register } from '../../engine';
import { Headline, shownHeadline } from '../kit/headline';
import { UIbase } from '../window/UIbase';
import { startY } from './item_tipsNode';

const tipHeight = 60;

/** Lies above the screens of the game and holds what floats there: tips and changes of the fight power. */
export class UI_TopEffect extends UIbase {
  static {
    register(UI_TopEffect, 'UI_TopEffect');
  }

  static override Instance: UI_TopEffect | undefined;

  override direction = ViewDirection.Middle;
  /** Holds the tips, the newest last. */
  tips!: Node;

  override _onLoad(): void {
    this.tips = this.part('tips');
    // A celebration may open under a tip that already shows.
    this.schedule(() => this.clearHead(), 0.1);
  }

  /** Tips rise above the head of a celebration that would lie under them, and stay there until they are gone. */
  clearHead(): void {
    const { node, tips } = this;
    if (!tips.children.length) tips.y = 0;
    const head = tips.children.length ? shownHeadline() : undefined;
    if (!head) return;
    const { up, down } = head.get(Headline)!;
    const y = head.worldPosition.y - node.worldPosition.y;
    // A popup that is still growing takes its head further up.
    const tip = startY + tips.y;
    const height = tips.children.length * tipHeight;
    if (y + up <= tip || y - down >= tip + height) return;
    // On short screens a tip covers the hero's hair rather than leave the screen.
    tips.y = Math.min(y + up, game.visibleSize.height / 2 - height) - startY;
  }
}
