import { ViewDirection } from '../core/Enums';
import { GameMgr } from '../ui/GameMgr';
import type { AskOptions } from '../ui/window/ask';
import { UIbase, UIType } from '../ui/window/UIbase';

export const tip = (text: string): void => void GameMgr.Instance.showTips(text);

/** For `ask`: a refusal shows this tip in place of the text of its code. */
export const failingWith = (text: string): AskOptions => ({ refused: () => tip(text) });

/** The territory's windows all grow from the middle. */
export class TerritoryWindow extends UIbase {
  override UItype = UIType.PopWin;
  override direction = ViewDirection.Middle;
}
