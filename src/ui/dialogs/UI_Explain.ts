import { i18nLanguage } from '../../core/language';
import { Label, RichText, register, ScrollView } from '../../engine';
import { MiddleWindow } from '../window/MiddleWindow';

/** Explains the rules of a feature; long texts scroll. `GameMgr.showUIExpain` opens it. */
export class UI_Explain extends MiddleWindow {
  static {
    register(UI_Explain, 'UI_Explain');
  }

  override init(textKey: string, titleKey = 'UI_RoleTitle'): this {
    this.part('title', Label).text = i18nLanguage(titleKey);
    this.updateContent(textKey);
    return this;
  }

  updateContent(textKey: string): void {
    this.part('richText', RichText).text = i18nLanguage(textKey);
    this.part('scrollviewNode', ScrollView).scrollToTop();
  }
}
