import { checkBoxType, EItemId, ESeasonType, SEASON_MSG } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { Label, register } from '../../../engine';
import { UserData } from '../../../login/UserData';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { openUI } from '../../../ui/page/opening';
import { showRedPoint } from '../../../ui/redpoint/showRedPoint';
import { CountdownText } from '../../../ui/widgets/Countdown';
import { item_slider } from '../../../ui/widgets/item_slider';
import { PriceTag } from '../../../ui/widgets/PriceButton';
import { PopWindow } from '../../../ui/window/PopWindow';
import { SeasonIns } from '../../core/SeasonIns';
import { showHoldings } from '../Holdings';
import { SeasonPetData as data } from '../SeasonPetData';
import { item_season_canHandIn, item_season_handIn_guild, type Offer } from './handInCells';

/** Turns supplies into expedition points, at the player's own price or at that of a guild member. */
export class UI_Season_Pet_HandIn extends PopWindow {
  static {
    register(UI_Season_Pet_HandIn, 'UI_Season_Pet_HandIn');
  }

  /** The chosen supply. */
  private itemId = 0;
  /** How many pieces of it were held when it was last drawn. */
  private held = 0;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_refresh', this.B_refresh);
    const handIn = (offer: unknown) => this.handIn(offer as Offer);
    this.part('self', item_season_handIn_guild).CallBack = handIn;
    this.part('other', InfiniteList).CallBack = handIn;
    this.on(SEASON_MSG.PET_REWARDINFO_CHANGE, () => this.draw(this.itemId));
    this.on(SEASON_MSG.PET_CHANGE, this.showRefresh);
    this.on(SEASON_MSG.SEASON_CHANGE, () => this.Close());
    this.schedule(() => data.petHandInRefreshTime === 0 && this.reGetInfo(), 1);
  }

  /** What is known shows at once; the fresh prices follow. */
  override init(): void {
    this.itemId = 0;
    this.draw(data.bossRewards[0] ?? 0);
    this.reGetInfo();
  }

  private reGetInfo(): void {
    void this.ask(() => data.getPetRewardInfo(), { key: 'info', refused: 'quiet', reads: true });
  }

  private draw(itemId: number): void {
    const isSame = itemId === this.itemId;
    this.itemId = itemId;
    showHoldings(this);
    for (const [i, { min, max }] of data.getPriceBands(itemId).entries())
      this.part(`price_${i}`, Label).text = `${min}-${max}`;

    const supplies = data.bossRewards;
    for (const [i, node] of this.part('list').children.entries()) {
      const supply = supplies[i];
      const cell = node.get(item_season_canHandIn)!;
      node.active = supply !== undefined;
      if (supply === undefined) continue;
      cell.init(supply, supply === itemId);
      cell.CallBack = () => this.draw(supply);
    }

    const held = data.getPetSeasonResNum(itemId);
    const slider = this.part('item_slider', item_slider);
    // A player who has chosen a part keeps that amount when prices or supplies change.
    const chosen = isSame && slider.getUseCount() < this.held ? Math.min(slider.getUseCount(), held) : held;
    this.held = held;
    slider.init(held || 1, chosen || 1, held > 0, () => {
      for (const row of this.node.all(item_season_handIn_guild)) row.showCanGet();
    });
    const amount = () => Math.min(slider.getUseCount(), held);
    const offers = (data.rewardInfo?.other ?? [])
      .map((member): Offer => ({ itemId, amount, member, price: member.price[itemId] ?? 0 }))
      .sort((a, b) => b.price - a.price);
    const price = data.getPetSeasonResPrice(itemId);
    this.part('self', item_season_handIn_guild).UpdateContent({ itemId, amount, price });
    this.part('other', InfiniteList).setRows(offers, isSame);
    this.part('root_empty').active = !offers.length;

    this.part('seasonEnd', CountdownText).until(1000 * (SeasonIns.getAcitivityEndTime(ESeasonType.PET_BATTLE) ?? 0));
    this.part('refreshTime', CountdownText).until(Number(data.rewardInfo?.priceRefreshTime ?? 0));
    this.showRefresh();
  }

  private showRefresh(): void {
    const cost = data.refreshCost;
    const button = this.part('btn_refresh', PriceTag);
    button.node.active = cost !== undefined;
    if (cost) button.show({ Id: cost.key, num: cost.val });
    showRedPoint(button.node, data.haveFreeRefresh() && 'hint', 5, 5);
  }

  private handIn({ itemId, price, member, amount }: Offer): void {
    if (!amount()) {
      void showTips('txt_season_submit_0');
      return;
    }
    const owner = String(member?.uid ?? UserData.Instance.id);
    const submit = async () => {
      const value = await data.submit(itemId, amount(), owner, price);
      GameMgr.Instance.showReward([{ key: EItemId.season1_point, value }]);
    };
    const refused = () => {
      void showTips('txt_pet_handIn_change');
      this.reGetInfo();
    };
    void this.ask(submit, { refused });
  }

  private B_refresh(): void {
    const cost = data.refreshCost;
    const refresh = async () => {
      // The answer to the last refresh may have come since the question, and the next one costs more.
      if (data.refreshCost?.val !== cost?.val) return this.B_refresh();
      await this.ask(() => data.submitPriceRefresh());
    };
    if (!cost) {
      void showTips('txt_season_pet_handInMaxTime');
    } else if (data.refreshTips) {
      const question = i18nLanguage('UI_seasonPet_Refresh');
      void openUI('UI_Confirm_Res_Toggle', checkBoxType.season_pet_refresh, cost.key, question, cost.val, refresh);
    } else if (GameMgr.Instance.checkItemEnough(cost.key, cost.val, true)) {
      void refresh();
    }
  }
}
