import { ViewDirection } from '../../core/Enums';
import { Helper } from '../../core/Helper';
import { Label, RichText, register, ScrollView } from '../../engine';
import { UIbase, UIType } from '../window/UIbase';

/** Longer texts scroll. */
const longest = 300;

/** Explains the rules of a feature. `GameMgr.showUIExpain` opens it. */
export class UI_Explain extends UIbase {
  static {
    register(UI_Explain, 'UI_Explain');
  }

  static Instance: UI_Explain | undefined;

  override direction = ViewDirection.Middle;
  override UItype = UIType.PopWin;

  override _onLoad(): void {
    UI_Explain.Instance = this;
  }

  override _onDestroy(): void {
    if (UI_Explain.Instance === this) UI_Explain.Instance = undefined;
  }

  override init(textKey: string, titleKey = 'UI_RoleTitle'): this {
    this.part('title', Label).text = Helper.getLanguage(titleKey);
    this.updateContent(textKey);
    return this;
  }

  updateContent(textKey: string): void {
    const text = Helper.getLanguage(textKey);
    const long = text.length > longest;
    this.part('short').active = !long;
    this.part('long').active = long;
    this.part(long ? 'richText2' : 'richText', RichText).text = text;
    if (long) this.part('scrollviewNode', ScrollView).scrollToTop();
  }
}
