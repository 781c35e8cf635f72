import { i18nLanguage } from '../../core/language';
import { Label, RichText, register } from '../../engine';
import { ECostShow, item_cost } from '../../ui/items/item_cost';
import { UIbase } from '../../ui/window/UIbase';
import { G_AdventureAFKData } from './AdventureAFKData';

/** The question before a fast idle, within the confirmation dialog. */
export class AdventureAFKFastIdleConfirmContent extends UIbase {
  static {
    register(AdventureAFKFastIdleConfirmContent, 'AdventureAFKFastIdleConfirmContent');
  }

  override async Show(): Promise<void> {
    const cost = G_AdventureAFKData.getFastIdleCost();
    const left = G_AdventureAFKData.getFastIdleLeftNum();
    this.part('rtxt_cost', RichText).text = i18nLanguage('adventureAFK_tips_07', { num: cost.num });
    this.part('txt_fastIdle_num', Label).text = i18nLanguage('adventureAFK_tips_05', { num: left });
    await this.part('item_cost', item_cost).Show(cost, ECostShow.both);
  }
}
