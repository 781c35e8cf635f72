import { App } from '../../core/App';
import { permillage } from '../../core/common/numbers';
import { ELocalStorage } from '../../core/ELocalStorage';
import { HOME_MSG } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { Label, ProgressBar, register, Sprite } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { item_tools } from '../../ui/items/item_tools';
import { showReady } from '../../ui/kit';
import { openWindow } from '../../ui/neighbours';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { now } from '../records';
import { TerritoryData } from '../TerritoryData';

const metals = ['bronze', 'silver', 'gold'];
const SILVER = 2;
const GOLD = 3;

/** Three bowls that fill with every gather in another's home. The first is free, the others are bought in order. */
export class UI_Territory_goldmine extends MiddleWindow {
  static {
    register(UI_Territory_goldmine, 'UI_Territory_goldmine');
  }

  private nowIndex = 0;

  private get tier(): number {
    return this.nowIndex + 1;
  }

  override _onLoad(): void {
    this.on(HOME_MSG.TERRITORY, () => this.nav(this.nowIndex));
  }

  override init(tab = 0): void {
    this.nav(tab);
  }

  B_nav(_event: unknown, tab: string): void {
    playSound(Effect_Enum.click);
    this.nav(Number(tab));
  }

  nav(tab: number): void {
    const data = TerritoryData.Instance;
    this.nowIndex = tab;
    // The mine counts as seen once the player has looked at the tier that is next to buy.
    if (!data.isGoldminRedClickToday() && this.tier === nextToBuy()) {
      LocalStorage.set(ELocalStorage.goldmineClick, now());
      if (data.isGoldminRedClickToday()) this.emit(HOME_MSG.TERRITORY);
    }
    this.showTabs();
    this.showTier();
  }

  private showTabs(): void {
    const data = TerritoryData.Instance;
    const unseen = data.isGoldminRedClickToday() ? 0 : nextToBuy();
    this.part('navNode').children.forEach((tab, i) => {
      tab.active = !App.instance.isAudit || data.getGoldmineIsActive(i + 1);
      tab.find('off')!.active = i !== this.nowIndex;
      tab.find('on')!.active = i === this.nowIndex;
      tab.find('Label')!.get(Label)!.text = data.getGoldmine(i + 1).config.Name;
      showRedPoint(tab, data.goldmineRewardId() === i + 1 || (unseen === i + 1 && 'hint'));
    });
  }

  private showTier(): void {
    const data = TerritoryData.Instance;
    const { tier } = this;
    const { config, reward, price } = data.getGoldmine(tier);
    const points = Math.min(data.goldminePoint, config.Rate);
    const full = points >= config.Rate;
    const active = data.getGoldmineIsActive(tier);
    const rewarded = data.getGoldmineIsRewarded(tier);
    this.part('basin', Sprite).path = `UIMainWin/UI_Territory/goldmine/img_cornucopia_${metals[this.nowIndex]}`;
    this.part('progressBar', ProgressBar).progress = points / config.Rate;
    this.part('progressLb', Label).text = `${Math.floor((100 * points) / config.Rate)}%`;
    this.part('progressAddLb', Label).text = permillage(data.cornucopiaAdd, config.Rate, 2, true) ?? '';
    this.part('btn_pay').active = !active && !App.instance.isAudit;
    showReady(this.part('btn_pay'), tier <= nextToBuy(), tier);
    this.part('btn_goto').active = active && !full;
    this.part('btn_prize').active = active && full && !rewarded;
    this.part('got').active = rewarded;
    this.part('price', Label).text = `￥${price}`;
    showRedPoint(this.part('btn_prize'), data.goldmineRewardId() === tier);
    const prize = this.part('item_tool', item_tools);
    prize.init(undefined, reward?.key, reward?.val, true, 0.8);
    prize.setGeted(rewarded);
  }

  B_pay(): void {
    const data = TerritoryData.Instance;
    if (this.tier > nextToBuy()) void showTips('tex_homeCornucopiaPay_tips');
    else PayData.Instance.requestPurchaseGood(data.getGoldmine(this.tier).config.PayGoodId);
  }

  B_getPrize(): void {
    void this.ask(async () => {
      const { rewardList } = await TerritoryData.Instance.getGoldminePrize(this.tier);
      GameMgr.Instance.showReward(rewardList);
    });
  }

  B_goto(): void {
    this.close();
    void openWindow('UI_Territory')?.explore();
  }
}

const nextToBuy = () => (TerritoryData.Instance.getGoldmineIsActive(SILVER) ? GOLD : SILVER);
