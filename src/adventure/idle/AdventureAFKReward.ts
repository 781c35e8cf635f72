import { strToKv } from '../../core/cellText';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { item_resType } from '../../ui/widgets/item_resType';
import { UIbase } from '../../ui/window/UIbase';
import { AdventureData } from '../chapter/AdventureData';
import { G_AdventureAFKData } from './AdventureAFKData';

type Rates = readonly { key: number; val: number }[];

export const ratesPerRow = 3;
export const rateRowHeight = 60;

/** What idle time brings at the current level. */
export class AdventureAFKReward extends UIbase {
  static {
    register(AdventureAFKReward, 'AdventureAFKReward');
  }

  override async Show(): Promise<void> {
    const rates = strToKv(AdventureData.Instance.currentCfg.config.HangingEfficiency);
    const rows: Rates[] = [];
    for (let i = 0; i < rates.length; i += ratesPerRow) rows.push(rates.slice(i, i + ratesPerRow));
    const list = this.part('root_list', InfiniteList);
    list.node.height = rateRowHeight * Math.min(2, rows.length);
    list.setRows(rows);
  }
}

/** Up to three rates, centred. */
export class AdventureAFKRewardCell extends InfiniteCell {
  static {
    register(AdventureAFKRewardCell, 'AdventureAFKRewardCell');
  }

  override UpdateContent(rates: Rates): void {
    for (let i = 0; i < ratesPerRow; i++) {
      const slot = this.part(`root_${i + 1}`);
      const rate = rates[i];
      slot.active = rate !== undefined;
      if (!rate) continue;
      slot.child('sp_icon')!.get(item_resType)!.changeResId(rate.key);
      slot
        .child('txt_num')!
        .get(Label)!.text = `${rate.val}/${G_AdventureAFKData.rateMinutes}${i18nLanguage('txt_minute')}`;
    }
  }
}
