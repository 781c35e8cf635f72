import { GuideData } from '../../adventure/guide/GuideData';
import { ShareHandle } from '../../ChannelSdk/ShareHandle';
import { App, E_APP_ABILITY } from '../../core/App';
import {
  ConditionBagType,
  EFreeUse,
  EItemId,
  ERechargeMonthId,
  GUIDE_KEY,
  PAY_MSG,
  PET_MSG,
  SHARE_MSG,
} from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { type Cost, PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, type Node, RichText, register, stopTweens, tween } from '../../engine';
import { ButtonShare } from '../../guild_social/share/ButtonShare';
import { RoleData } from '../../hero/RoleData';
import { PayData } from '../../shop/pay/PayData';
import { item_cost } from '../../ui/items/item_cost';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { item_currency } from '../../ui/widgets/item_currency';
import { UIbase, UIType } from '../../ui/window/UIbase';
import { G_PetData, type Offer, qualityOf } from '../PetData';
import { LEGENDARY } from '../petRules';
import { confirmed, fill, followPets } from '../widgets/helpers';
import { colored, kindOf } from '../widgets/looks';
import { PetHeadItem } from '../widgets/PetHeadItem';
import { offerLayout, PetSummonGrid } from './PetSummonGrid';
import { canPayInShop, PetSummonInfo, priceOf } from './PetSummonInfo';

/** The walk to the next offers: how much closer the scenery comes, and in how many seconds. */
const WALK = { zoom: 1.5, seconds: 2 };

/** The summon shop: three pets are met on a forest path, and walking on brings three others. */
export class UI_PetSummon extends UIbase {
  static {
    register(UI_PetSummon, 'UI_PetSummon');
  }

  override UItype = UIType.FullScene;
  /** The position of the chosen offer; none before the player could pay for one. */
  private chosen: number | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_refresh', this._onBtnRefresh);
    this.bindTouchEnd('btn_probability', () => openUI('UI_PetSummonProbability'));
    this.bindTouchEnd('btn_total_choose', () => openUI('UI_PetSummonTotalChoose'));
    this.bindTouchEnd('btn_month_card', () => openUI('UI_ValuePack_MonthLife', ERechargeMonthId.LIFE));
    this.part('buttonShare', ButtonShare).confirm = () => this.mayLeave();
    const canShare = App.instance.hasAbility(E_APP_ABILITY.SHARE);
    this.part('root_free').active = canShare;
    this.part('root_no_free').active = !canShare;
    followPets(
      this,
      () => this.redraw(),
      PET_MSG.ON_PET_BUY_SUCCESS,
      PET_MSG.ON_PET_SUMMON_TOTAL_CHOOSE_UPDATE,
      PAY_MSG.ON_PAY_SHOP_CHANGE,
    );
    this.on(PET_MSG.ON_PET_REFRESH_SUCCESS, this.onRefreshed);
    this.on(SHARE_MSG.ON_SHARE, (id: number, _way: number, ok: boolean) => {
      if (id === EFreeUse.petRefresh && ok) void this.refreshForFree();
    });
  }

  override init(): void {
    void this.part('currency_spar', item_currency).Show(EItemId.spar);
    void this.part('currency_rune', item_currency).Show(EItemId.petrune);
    const price = refreshPrice();
    if (price) void this.part('root_refresh_cost', item_cost).Show(price);
    this.chosen = undefined;
    this.redraw();
  }

  /** A walk that is cut short costs nothing. */
  override OnDisable(): void {
    stopTweens(this.part('frame'));
  }

  override _afterOpen(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.petSummon);
  }

  /** Players who can pay for none of the three are led on to others, as long as their stones allow it. */
  getGuideTarget(): Node {
    if (this.chosen === undefined && !runsShort()) return this.part('btn_refresh');
    return this.part('pet_summon_info', PetSummonInfo).part('btn_buy');
  }

  private redraw(): void {
    const offers = G_PetData.getSummmonRefreshPets();
    const affordable = (offer: Offer) => (priceOf(offer)?.num ?? 0) <= G_PetData.petrune;
    const left = offers.filter(({ buyStatus }) => !buyStatus);
    // Players whom the finger leads here are to summon one more.
    const bought = isLed() ? undefined : offers.find(({ buyStatus }) => buyStatus);
    this.chosen ??= (bought ?? left.find(affordable))?.pos;
    const chosen = offers.find(({ pos }) => pos === this.chosen) ?? left[0] ?? offers[0];
    fill(this.part('root_refresh_pets'), offerLayout, offers, (node, offer) => {
      const grid = node.get(PetSummonGrid)!;
      grid.CallBack = () => {
        this.chosen = offer.pos;
        this.redraw();
      };
      grid.OnChoose(offer === chosen);
      void grid.Show(offer);
    });
    const info = this.part('pet_summon_info', PetSummonInfo);
    info.node.active = chosen !== undefined;
    if (chosen) void info.Show(chosen);
    this.showFreeCount();
    this.showGuarantees();
  }

  private showFreeCount(): void {
    const { left, total } = G_PetData.getPetSummonRefreshFreeCount();
    const count = colored(String(left), left > 0 ? '#02c173' : '#EC0000');
    this.part('txt_refresh_free_count', RichText).text =
      `${i18nLanguage('txt_pet_refresh_free_count')}${count}/${total}`;
    // A new day brings free refreshes without an event of the button's own.
    this.emit(SHARE_MSG.DATA_CHANGE, EFreeUse.petRefresh);
  }

  private showGuarantees(): void {
    const { total, totalLimit, totalChoose, privilegeTotal } = G_PetData.getPetSummonTotalChooseData();
    const wish = { configId: totalChoose, hideTags: true, scale: 0.85 };
    const head = this.part('root_total_choose', PetHeadItem);
    head.node.active = totalChoose > 0;
    head.UpdateContent(wish);
    head.EnableBtnClick(false);
    this.part('txt_total', Label).text = `${total}/${totalLimit}`;
    this.part('rtxt_total_des', RichText).text = i18nLanguage('txt_summon_total', {
      total: totalLimit - total,
      petName: kindOf(wish)?.Name ?? i18nLanguage('UI_Title_PetSummonTotal'),
    });

    const { lifeCard } = RoleData.Instance;
    const met = G_PetData.getPetSummonPrivilegeTotal();
    this.part('rich_tips_privilege', RichText).text = lifeCard
      ? i18nLanguage('txt_pet_summon_privilege_tips01', { 0: privilegeTotal - met })
      : i18nLanguage('txt_pet_summon_privilege_tips', { num: met });
    this.part('btn_month_card').active = !lifeCard;
    // Where nothing is for sale, only the card's holder hears of what it guarantees.
    this.part('root_guarantees').active = lifeCard || !App.instance.isAudit;
  }

  /** A gift pack may be offered for the dearest new offer when the player cannot pay for it. */
  private onRefreshed(): void {
    this.redraw();
    UIFramework.renew();
    const cost = (offer: Offer) => priceOf(offer)?.num ?? 0;
    const [dearest] = G_PetData.getSummmonRefreshPets().sort((a, b) => cost(b) - cost(a));
    if (dearest && cost(dearest) > G_PetData.petrune) {
      PayData.Instance.checkConditionBag(ConditionBagType.Type_PetPrice, dearest.configId);
    }
  }

  private async refreshForFree(): Promise<void> {
    // Buying one of these three before the answer would bring another pet at another price.
    this.showWalking(true);
    await this.ask(async () => {
      await G_PetData.requestPetSummonRefresh(true);
      PayData.Instance.checkConditionBag(ConditionBagType.Type_RefPartner);
    });
    if (this.valid) this.showWalking(false);
  }

  /**
   * Asks first when a rare pet would be left behind. Also when a player without pets, for whom the main line waits, pays
   * this price although the stones run short.
   */
  private async mayLeave(price?: Cost): Promise<boolean> {
    const { num = 0 } = price ?? {};
    const pays = num > 0 && num <= G_PetData.petrune;
    if (pays && runsShort() && !G_PetData.getOwnsPetIds().length) return confirmed(i18nLanguage('txt_pet_last_stones'));
    const left = G_PetData.getSummmonRefreshPets().filter(offer => !offer.buyStatus);
    const costs = price ? [price] : [];
    return (
      !left.some(offer => qualityOf(offer) >= LEGENDARY) ||
      confirmed(i18nLanguage('Pet_Tips16'), { costs, loses: true })
    );
  }

  private async _onBtnRefresh(): Promise<void> {
    // The free step would follow after the video, past the pets that this one meets.
    if (this.asking || ShareHandle.checkBeginning()) return;
    if (!(await this.mayLeave(refreshPrice())) || !this.valid || !canPayInShop(refreshPrice())) return;
    this.showWalking(true);
    await this.ask(async () => {
      const arrived = await tween(this.part('frame')).to(WALK.seconds, { scale: WALK.zoom }).done;
      if (arrived) await G_PetData.requestPetSummonRefresh(false);
    });
    if (!this.valid) return;
    this.showWalking(false);
    if (!this.isClose) canPayInShop(refreshPrice());
  }

  /** While the guide leads the way, the offers are hidden and nothing can be tapped. */
  private showWalking(walking: boolean): void {
    this.part('UI_Mask').active = walking;
    const leader = this.part('root_anim_refresh');
    const scenery = this.part('frame');
    const rest = ['root_offers', 'root_pet_info'].map(name => this.part(name));
    for (const node of [leader, scenery, ...rest]) stopTweens(node);
    if (walking) {
      leader.active = true;
      leader.opacity = 0;
    }
    const fade = (node: Node, seen: boolean) => tween(node).to(0.2, { opacity: seen ? 255 : 0 });
    fade(leader, walking).call(() => {
      leader.active = walking;
    });
    for (const node of rest) fade(node, !walking);
    if (walking) scenery.setScale(1);
    else tween(scenery).to(0.2, { scale: 1 }, 'quadOut');
  }
}

function isLed(): boolean {
  const { nowStepKey, nextStepKey } = GuideData.Instance;
  return [nowStepKey, nextStepKey].includes(GUIDE_KEY.petBuy);
}

const refreshPrice = (): Cost | undefined => PetCFGUtils.getCFGPetSummonRrefreshCost()?.[0];

/** Whether the player could not pay for any pet after two more steps. */
function runsShort(): boolean {
  const prices = PetCFGUtils.getCFGPetIds().flatMap(({ config }) => PetCFGUtils.getCFGPetBuyCost(config.Id) ?? []);
  return G_PetData.petrune - 2 * (refreshPrice()?.num ?? 0) < Math.min(...prices.map(({ num }) => num));
}
