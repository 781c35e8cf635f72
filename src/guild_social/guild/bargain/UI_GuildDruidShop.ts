import { EGlobalId, GUILD_MSG } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { TableHelper } from '../../../core/TableHelper';
import { register, Skeleton, stopTweens, tween } from '../../../engine';
import { UserData } from '../../../login/UserData';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { resTips } from '../../../ui/items/icons';
import { showAffordable } from '../../../ui/items/showAffordable';
import { showReady } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { RewardIcons } from '../../../ui/widgets/RewardRow';
import { GuildCFGUtils } from '../GuildCFGUtils';
import { GuildPopup, showRows, writeLabels } from '../GuildPopup';
import { GuildDruidBargainLogItem } from './GuildDruidBargainLogItem';

/** Seconds for which the shopkeeper complains of a cut. */
const reactionTime = 1;

const currency = () => Number(TableHelper.getGlobalValue(EGlobalId.bargainPriceItem));

/** One pack whose price all members cut together. It redraws on the guild's event, never on a reply. */
export class UI_GuildDruidShop extends GuildPopup {
  static {
    register(UI_GuildDruidShop, 'UI_GuildDruidShop');
  }

  private lastPrice: number | undefined;
  /** Which of the two idle lines was said last; 0 before the first. */
  private idleLine = 0;
  /** Seconds that the reaction still shows. */
  private reactionLeft = 0;

  private get keeper(): Skeleton {
    return this.part('spine_keeper', Skeleton);
  }

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_bargain', () => this.checkOpen() && this.ask(() => this.guilds.requestDruidShopBargain()));
    this.bindTouchEnd('btn_buy', () => this.checkOpen() && this.offerPurchase());
    this.bindTouchEnd('btn_has_buy', () => showTips('txt_has_buy'));
    this.bindTouchEnd('btn_unbargain_members', () => openUI('UI_GuildDruidShopUnBargainMembers'));
    this.whileOpen(GUILD_MSG.ON_GUILD_DRUID_SHOP_UPDATE, this.refresh);
    this.onGuildData(this.refresh);
    this.keeper.events.on('complete', () => this.keeper.animation === 'cryidle' && this.keeper.play('idle', true));
  }

  override init(): void {
    this.lastPrice = undefined;
    this.idleLine = this.reactionLeft = 0;
    this.sayIdleLine();
    resTips(this.part('sp_currency'), currency());
    this.refresh();
  }

  override update(seconds: number): void {
    super.update(seconds);
    if (this.reactionLeft <= 0) return;
    this.reactionLeft -= seconds;
    if (this.reactionLeft <= 0) this.sayIdleLine();
  }

  private refresh(): void {
    const { guilds } = this;
    this.showOffer();
    showRows(this, guilds.getGuildDruidShopCutLog() ?? []);
    const { memberNum, cutCount } = guilds.getGuildDruidShopCutCount();
    this.part('summary', GuildDruidBargainLogItem).SetTotal({
      num: cutCount,
      memberCount: memberNum,
      memberTotal: guilds.getGuildMemberCount(this.ownId).num,
    });
    const cut = guilds.getGuildDruidShopCutLogByUid(UserData.Instance.id);
    this.part('btn_bargain').active = !cut;
    showReady(this.part('btn_bargain'), Boolean(guilds.getGuildDruidShopEndTime()), 0);
    this.part('btn_buy').active = cut?.buy === false;
    this.part('btn_has_buy').active = cut?.buy === true;
  }

  /** Cuts may take more than the price. The pack is free then, and pays nothing out. */
  private get cost(): number {
    return Math.max(0, this.guilds.getGuildDruidShopNowPrice() ?? 0);
  }

  private showOffer(): void {
    const pack = GuildCFGUtils.getCFGGuildDruidShopItemById(this.guilds.getGuildDruidShopGoodsId() ?? 0);
    if (!pack) return;
    const price = this.guilds.getGuildDruidShopNowPrice() ?? 0;
    if (price !== 0 && price < (this.lastPrice ?? price)) this.react(price);
    this.lastPrice = price;
    writeLabels(this, { txt_origin_price: pack.Price, txt_new_price: this.cost });
    showAffordable(this.part('btn_buy'), currency(), this.cost);
    void this.part('root_items', RewardIcons).show(pack.Item);
  }

  private react(price: number): void {
    this.keeper.play('cryidle');
    const tag = this.part('price_tag');
    stopTweens(tag);
    tween(tag).set({ y: 40, angle: -12, scale: 1.15 }).to(0.35, { y: 0, angle: 0, scale: 1 }, 'backOut');
    if (this.reactionLeft > 0) return;
    this.reactionLeft = reactionTime;
    this.say(price < Number(TableHelper.getGlobalValue(EGlobalId.bargainLowPriceThreshold)) ? 3 : 4);
  }

  private sayIdleLine(): void {
    this.idleLine = this.idleLine === 1 ? 2 : 1;
    this.say(this.idleLine);
  }

  private say(line: number): void {
    writeLabels(this, { txt_chat: i18nLanguage(`txt_guild_druidshop_chat_${line}`) });
  }

  /** Every day's shop has an end of its own. */
  private checkOpen(end = this.guilds.getGuildDruidShopEndTime()): boolean {
    const open = Boolean(end) && end === this.guilds.getGuildDruidShopEndTime();
    if (!open) void showTips('txt_guild_druidshop_end');
    return open;
  }

  private offerPurchase(): Promise<void> {
    const end = this.guilds.getGuildDruidShopEndTime();
    const buy = () => {
      // The shop may have closed over the question, and opened again with another pack.
      if (this.checkOpen(end) && GameMgr.Instance.checkItemEnough(currency(), this.cost, true))
        void this.ask(() => this.guilds.requestDruidShopBuy());
    };
    // Others may cut the price meanwhile.
    const question = () => i18nLanguage('txt_guild_druidshop_buy_confirm', { num: this.cost });
    return this.confirm(question, buy, false, () => [{ Id: currency(), num: this.cost }]);
  }
}
