import { ViewDirection } from '../../core/Enums';
import { UIbase, UIType } from './UIbase';

/** The base of centred windows: they grow from the middle over a dark screen that takes no taps. */
export class MiddleWindow extends UIbase {
  override direction = ViewDirection.Middle;
  override UItype = UIType.PopWin;
}
