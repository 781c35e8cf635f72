import { ViewDirection } from '../../core/Enums';
import { Helper } from '../../core/Helper';
import { Label, RichText, register, ScrollView } from '../../engine';
import { UIbase, UIType } from '../window/UIbase';

/** Explains the rules of a feature; long texts scroll. `GameMgr.showUIExpain` opens it. */
export class UI_Explain extends UIbase {
  static {
    register(UI_Explain, 'UI_Explain');
  }

  static Instance: UI_Explain | undefined;

  override direction = ViewDirection.Middle;
  override UItype = UIType.PopWin;

  override init(textKey: string, titleKey = 'UI_RoleTitle'): this {
    this.part('title', Label).text = Helper.getLanguage(titleKey);
    this.updateContent(textKey);
    return this;
  }

  updateContent(textKey: string): void {
    this.part('richText', RichText).text = Helper.getLanguage(textKey);
    this.part('scrollviewNode', ScrollView).scrollToTop();
  }
}
