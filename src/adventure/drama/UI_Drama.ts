import { type Node, register } from '../../engine';
import { safeInsets } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { dock, panel } from '../main/measures';
import { panelsScale } from '../main/Stage';
import { DramaMgr } from './DramaMgr';

/** The page on which a drama's objects stand. Taps go through it, except where it dims the main screen. */
export class UI_Drama extends UIbase {
  static {
    register(UI_Drama, 'UI_Drama');
  }

  private skipBtn!: Node;

  override InitUI(): void {
    this.skipBtn = this.part('root_skip');
    this.bindTouchEnd('BtnSkip', this.skip);
  }

  /** Leads to the end of the drama, act by act, so that each still leaves the field as the next one needs it. */
  skip(): void {
    this.skipBtn.active = false;
    this.skipAct();
    this.schedule(this.skipAct, 0.1);
  }

  private readonly skipAct = (): void => DramaMgr.instance?.skip();

  /** The skip button moves to the layer itself, above the drama's dialogues, which are pages of their own. */
  override init(): void {
    // The panels of the main screen mean nothing to the player yet.
    this.part('curtain').height = dock + safeInsets().bottom + panel * panelsScale();
    this.skipBtn.active = true;
    this.page?.stack?.node.addChild(this.skipBtn);
  }

  override OnDisable(): void {
    this.unschedule(this.skipAct);
    this.node.addChild(this.skipBtn);
  }
}
