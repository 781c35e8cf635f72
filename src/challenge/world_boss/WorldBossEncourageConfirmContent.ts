import { EGlobalId } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { Label, RichText, register } from '../../engine';
import { item_cost } from '../../ui/items/item_cost';
import { UIbase } from '../../ui/window/UIbase';
import { WBossCFGUtils } from './WBossCFGUtils';
import { G_WorldBossData } from './WorldBossData';

/** What an encouragement costs and brings, inside the dialog that asks for it. */
export class WorldBossEncourageConfirmContent extends UIbase {
  static {
    register(WorldBossEncourageConfirmContent, 'WorldBossEncourageConfirmContent');
  }

  override async Show(): Promise<void> {
    const cost = GlobalCFGUtils.get(EGlobalId.worldBossEncouragementPrice);
    const percent = (WBossCFGUtils.getCFGBoss(G_WorldBossData.getCurrentBossId())?.CheerAnger ?? 0) / 10;
    const { num = 0, limit = 0 } = G_WorldBossData.getBossEncourageCount() ?? {};
    this.part('rtxt_cost', RichText).text = i18nLanguage('txt_worldboss_encourage_confirm_01', {
      num: cost.num,
      percent,
    });
    this.part('txt_count', Label).text = i18nLanguage('txt_worldboss_encourage_confirm_02', {
      num: limit - num,
      limit,
    });
    await this.part('item_cost', item_cost).Show(cost);
  }
}
