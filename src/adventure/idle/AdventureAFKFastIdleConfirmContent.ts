import { ADVENTURE_AFK_MSG } from '../../core/Enums';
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

  override _onLoad(): void {
    // The next one costs more, and the answer to the last may come while the question is open. So may a new day.
    this.on(ADVENTURE_AFK_MSG.EVENT, this.Show);
  }

  override async Show(): Promise<void> {
    const cost = G_AdventureAFKData.getFastIdleCost();
    const left = G_AdventureAFKData.getFastIdleLeftNum();
    this.part('rtxt_cost', RichText).text = i18nLanguage('adventureAFK_tips_07', { num: cost.num });
    this.part('txt_fastIdle_num', Label).text = i18nLanguage('adventureAFK_tips_05', { num: left });
    await this.part('item_cost', item_cost).Show(cost, ECostShow.both);
  }
}
