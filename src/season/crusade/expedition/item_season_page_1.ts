import { GuideData } from '../../../adventure/guide/GuideData';
import { checkBoxType, GUIDE_KEY } from '../../../core/Enums';
import { register } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { setTone, showReady } from '../../../ui/kit';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { openUI } from '../../../ui/page/opening';
import { showRedPoint } from '../../../ui/redpoint/showRedPoint';
import { CountdownText } from '../../../ui/widgets/Countdown';
import { UIbase } from '../../../ui/window/UIbase';
import { SeasonPetData as data } from '../SeasonPetData';

/** The expedition page: the bosses, and the ways to their income. */
export class item_season_page_1 extends UIbase {
  static {
    register(item_season_page_1, 'item_season_page_1');
  }

  private isFilled = false;

  override InitUI(): void {
    this.bindTouchEnd('btn_income', () => openUI('UI_Season_Crusade_Income'));
    this.bindTouchEnd('btn_season_rsupply', () => openUI('UI_Season_Pet_HandIn'));
    this.bindTouchEnd('btn_getPrize', this.B_getPrize);
    this.bindTouchEnd('btn_season_battle', this.B_Buy);
  }

  override async Show(): Promise<void> {
    const list = this.part('list', InfiniteList);
    // The cards stay in their places, since one may be playing its unlock.
    if (this.isFilled) list.Refresh();
    else list.setRows(data.getPetBossList());
    this.isFilled = true;
    this.part('txt_next_reward', CountdownText).until(data.nextRewardTime);
    showRedPoint(this.part('btn_income'), data.canGetPrize(), 5, 5);
    showRedPoint(this.part('btn_getPrize'), data.canGetPrize(), 5, 5);
    showReady(this.part('btn_getPrize'), data.canGetPrize(), 0);
    showReady(this.part('btn_season_battle'), data.haveExpeditionPet(), 0);
    setTone(this.part('btn_season_rsupply'), data.canHandIn() ? 'gold' : 'blue');
    showRedPoint(this.part('btn_season_rsupply'), (data.haveFreeRefresh() || data.canHandIn()) && 'hint', 5, 5);
  }

  private B_getPrize(): void {
    if (data.canGetPrize()) void this.ask(async () => GameMgr.Instance.showReward(await data.expeditionPrize()));
    else void showTips('txt_season_pet_noprize');
  }

  private B_Buy(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.season1Quick);
    void openUI('UI_CheckboxTips', checkBoxType.season_pet_buy, () => this.buy());
  }

  private buy(): void {
    const { key, val } = data.quickCost;
    if (!data.haveExpeditionPet()) void showTips('txt_season_nopet');
    else if (GameMgr.Instance.checkItemEnough(key, val, true)) {
      void this.ask(async () => GameMgr.Instance.showBought(await data.buy()));
    }
  }
}
