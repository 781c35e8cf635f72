import { G_FunUnlockMgr } from '../../../adventure/FunUnlockMgr';
import { GuideData } from '../../../adventure/guide/GuideData';
import { App } from '../../../core/App';
import {
  CARD_MSG,
  COMMON_MSG,
  checkBoxType,
  EFreeUse,
  EItemId,
  EShopShowType,
  EUnlockId,
  GUIDE_KEY,
  SHARE_MSG,
} from '../../../core/Enums';
import { logger } from '../../../core/Logger';
import { TableHelper } from '../../../core/TableHelper';
import { TimeMgr } from '../../../core/TimeMgr';
import { Label, prefabs, register } from '../../../engine';
import { RoleData } from '../../../hero/RoleData';
import type { serverproto } from '../../../net/schema';
import { ShopData } from '../../../shop/items/ShopData';
import { playEffect } from '../../../ui/effects/effects';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { resTips } from '../../../ui/items/icons';
import { openUI } from '../../../ui/page/opening';
import { showRedPoint } from '../../../ui/redpoint/showRedPoint';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { CardsData } from '../CardsData';
import { CARD_POOL } from '../cardRules';
import { crystalPrice, showGuarantee, showTickets, ticketsOwned } from './parts';

/** How often and how long, in seconds, the window waits for the notice that belongs to a reply. */
const PROGRESS_WAIT = { times: 50, step: 0.1 };

/** Summons rune cards for tickets, crystals or a video. */
export class UI_CardCall extends MiddleWindow {
  static {
    register(UI_CardCall, 'UI_CardCall');
  }

  static override Instance: UI_CardCall | undefined;

  /** Runs once the player has closed the window. */
  private cb: (() => void) | undefined;

  override InitUI(): void {
    this.on(COMMON_MSG.SPAR_CHANGE, this.showMoney);
    this.on(COMMON_MSG.PRIVILEGE_CHANGE, this.showMoney);
    this.on(CARD_MSG.CHANGE, () => {
      this.showMoney();
      // A call whose reply was lost opens no result window, which would draw the counters.
      if (!CardsData.Instance.calling && this.part('bottom').active) this.cardInfo();
    });
    this.on(
      SHARE_MSG.ON_SHARE,
      (id: number, _way: number, ok: boolean) => id === EFreeUse.cardSummon && ok && this.cardCallFree(),
    );
    // Not on every way of closing: a jump to an item's source must not bring the collection back over it.
    this.bindTouchEnd('btn_close', () => {
      this.close();
      this.cb?.();
    });
    this.bindTouchEnd('btn_spar', this.spar);
    this.part('btn_spar').active = !App.instance.isAudit;
    this.bindTouchEnd('btn_ticket', this.ticket);
    this.schedule(() => this.showFreeRedPoint(), 1);
  }

  override start(): void {
    prefabs.load('UI_CardSummon').catch(error => logger.warn('The result window was not loaded ahead', error));
    void playEffect(this.part('effect'), 'item_cardCall_effect');
  }

  override init(cb?: () => void): void {
    this.cb = cb;
    this.showMoney();
    this.cardInfo();
    resTips(this.part('icon_ticket'), EItemId.runeCard);
    const shop = TableHelper.getTableRows('ShopCfg', [EShopShowType.CARD_SHOP, 1], ['ShopShowType', 'IsShow'])[0];
    this.part('btn_cardShop').active = shop !== undefined && ShopData.Instance.isShopUnlock(shop.config.Unlock);
    this.showFreeRedPoint();
  }

  /** Draws the pool's level and the guarantee. */
  cardInfo(): void {
    const cards = CardsData.Instance;
    const { summonLevel = 1, totalSummon = 0, guardCount = 0 } = cards.roleCardInfo ?? {};
    const { LvNum = 0, Total = 0 } = cards.poolRow(summonLevel) ?? {};
    const next = cards.poolRow(summonLevel + 1);
    this.part('bottom').active = true;
    this.part('currentLbl', Label).text = String(summonLevel);
    this.part('proBtn', Label).text = `${summonLevel}级卡池概率一览`;
    this.part('levelUpInfo').active = next !== undefined;
    this.part('maxLevel').active = !next;
    this.part('nextTime', Label).text = String(LvNum - totalSummon);
    this.part('nextlevel', Label).text = String(next?.Level ?? '');
    showGuarantee(this, guardCount, Total);
  }

  private showMoney(): void {
    this.part('sparNum', Label).text = String(RoleData.Instance.rolebase.spar);
    this.part('runeNum', Label).text = String(ticketsOwned());
    showTickets(this);
  }

  private showFreeRedPoint(): void {
    const button = this.part('btnShare');
    // On the left: the right corner tells the uses that are left.
    showRedPoint(button, CardsData.Instance.haveFree(), button.width - 28, -6);
  }

  // Calls

  call_1(ask = true): void {
    this.paidCall(1, ask);
  }

  call_5(ask = true): void {
    this.paidCall(5, ask);
  }

  cardCallFree(): void {
    void this.summon(1, true);
  }

  /**
   * The server buys missing tickets with crystals; with `ask` the player agrees to that first, and again when the price
   * is no longer the one that was `agreed` to.
   */
  private paidCall(count: number, ask: boolean, agreed?: number): void {
    const cards = CardsData.Instance;
    if (cards.calling || !this.valid) return;
    const missing = Math.max(0, count - ticketsOwned());
    const price = crystalPrice(missing);
    if (missing && (ask || price !== (agreed ?? price))) {
      const question = `是否使用<img src='ic_res_spar'  width=40  height=40/>${price}购买${missing}块祈愿石板？`;
      void openUI(
        'UI_CheckboxTips',
        checkBoxType.buySummon,
        () => this.paidCall(count, false, price),
        question,
        () => [{ Id: EItemId.spar, num: price }],
      );
    } else if (GameMgr.Instance.checkItemEnough(EItemId.spar, price, true)) {
      void this.summon(count, false);
    }
  }

  private async summon(count: number, free: boolean): Promise<void> {
    const cards = CardsData.Instance;
    if (cards.calling) return;
    cards.calling = true;
    const refused = () => void showTips('出错了');
    let answer: serverproto.SCRoleSummonActionAck | undefined;
    const reply = await this.ask(async () => (answer = await cards.summon(count, CARD_POOL, free)), { refused });
    // What was paid for is shown even when the player has left the window meanwhile, and perhaps come back.
    if (answer && !reply) GameMgr.Instance.showBought([...answer.reward, ...answer.guardReward]);
    // From here on the result window holds the guard.
    if (reply && (await this.showGetReward(reply))) return;
    cards.calling = false;
    if (this.valid && this.part('bottom').active) this.cardInfo();
  }

  /** False when the result window could not be opened. */
  private async showGetReward(reply: serverproto.SCRoleSummonActionAck): Promise<boolean> {
    for (let left = PROGRESS_WAIT.times; left > 0 && !CardsData.Instance.team.length; left--) {
      await TimeMgr.Instance.awaitTime(PROGRESS_WAIT.step);
    }
    return this.valid && (await openUI('UI_CardSummon', reply, true)) !== null;
  }

  // Buttons

  B_call_1(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.summonSingle);
    this.call_1(CardsData.Instance._buySummon);
  }

  B_call_5(): void {
    this.call_5(CardsData.Instance._buySummon);
  }

  ticket(): void {
    GameMgr.Instance.showPropsGetWays(EItemId.runeCard, 1);
  }

  spar(): void {
    if (G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.valuePacks)) void openUI('UI_ValuePack_Spar');
  }

  probability(): void {
    void openUI('UI_CardProbability');
  }

  B_shop(): void {
    if (G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.cardExchange))
      void openUI('UI_ExchangeShop', EShopShowType.CARD_SHOP);
  }
}
