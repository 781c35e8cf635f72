import type { KeyVal } from '../../../core/cellText';
import { SEASON_MSG } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { Label, register } from '../../../engine';
import { GameMgr } from '../../../ui/GameMgr';
import { item_tools } from '../../../ui/items/item_tools';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { CountdownText } from '../../../ui/widgets/Countdown';
import { PopWindow } from '../../../ui/window/PopWindow';
import { SeasonPetData as data } from '../SeasonPetData';

/** One supply that waits. */
export class item_season_crusade_income extends InfiniteCell {
  static {
    register(item_season_crusade_income, 'item_season_crusade_income');
  }

  override UpdateContent({ key, val }: KeyVal): void {
    this.part('title', Label).text = TableHelper.getConfig('ItemCfg', key)?.Name ?? '';
    this.part('item_tools', item_tools).init(undefined, key, val, true, 0.8, false);
    this.part('num', Label).text = String(val);
  }
}

/** The income that waits to be claimed, and the time to the next. */
export class UI_Season_Crusade_Income extends PopWindow {
  static {
    register(UI_Season_Crusade_Income, 'UI_Season_Crusade_Income');
  }

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('getBtn', () => this.ask(async () => GameMgr.Instance.showReward(await data.expeditionPrize())));
    // The second comes after a reconnect, which brings a new record without the first.
    this.on(SEASON_MSG.PET_CHANGE, this.init);
    this.on(SEASON_MSG.PET_REWARDINFO_CHANGE, this.init);
    this.on(SEASON_MSG.SEASON_CHANGE, () => this.Close());
  }

  override init(): void {
    if (!data.seasonPet) {
      this.Close();
      return;
    }
    const income = data.todoReward();
    this.part('empty').active = !income.length;
    this.part('getBtn').active = income.length > 0;
    this.part('list', InfiniteList).setRows(income, true);
    this.part('clock', CountdownText).until(data.nextRewardTime);
  }
}
