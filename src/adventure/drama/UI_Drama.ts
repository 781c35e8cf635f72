import { type Node, register, tween } from '../../engine';
import { safeInsets } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { dock, panel } from '../main/measures';
import { panelsScale } from '../main/Stage';
import { DramaMgr } from './DramaMgr';

/** Seconds until nothing is seen of a drama that is skipped. */
const veilTime = 0.2;

/** The page on which a drama's objects stand. Taps go through it, except where it dims the main screen. */
export class UI_Drama extends UIbase {
  static {
    register(UI_Drama, 'UI_Drama');
  }

  /** The skip button, and the veil behind which the rest of a skipped drama rushes by. */
  private front!: Node;

  override InitUI(): void {
    this.front = this.part('front');
    this.bindTouchEnd('BtnSkip', this.skip);
  }

  /** Leads to the end of the drama, act by act, so that each still leaves the field as the next one needs it. */
  skip(): void {
    this.showSkipping(true);
    this.schedule(this.skipAct, 0, Number.POSITIVE_INFINITY, veilTime);
  }

  private readonly skipAct = (): void => {
    // The last picture of a closed page fades, and would show what rushed by.
    this.node.opacity = 0;
    DramaMgr.instance?.skip();
  };

  private showSkipping(on: boolean): void {
    this.front.find('root_skip')!.active = !on;
    const veil = this.front.find('veil')!;
    veil.active = on;
    veil.opacity = 0;
    if (on) tween(veil).to(veilTime, { opacity: 255 });
  }

  /** The front moves to the layer itself, above the drama's dialogues, which are pages of their own. */
  override init(): void {
    // The panels of the main screen mean nothing to the player yet.
    this.part('curtain').height = dock + safeInsets().bottom + panel * panelsScale();
    this.node.opacity = 255;
    this.showSkipping(false);
    this.page?.stack?.node.addChild(this.front);
  }

  override OnDisable(): void {
    this.unschedule(this.skipAct);
    this.node.addChild(this.front);
  }
}
