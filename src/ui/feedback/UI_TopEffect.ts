import { ViewDirection } from '../../core/Enums';
import { type Node, register } from '../../engine';
import { UIbase } from '../window/UIbase';

/** Stands above the screens of the game and holds what floats there: tips and changes of the fight power. */
export class UI_TopEffect extends UIbase {
  static {
    register(UI_TopEffect, 'UI_TopEffect');
  }

  static Instance: UI_TopEffect | undefined;

  override direction = ViewDirection.Middle;
  /** Holds the tips, the newest last. */
  tips!: Node;

  override _onLoad(): void {
    this.tips = this.part('tips');
  }
}
