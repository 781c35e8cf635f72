import {
  COMMON_MSG,
  type ConditionBagType,
  checkBoxType,
  EFreeUse,
  PAY_MSG,
  PayGoodsType,
  SHARE_MSG,
} from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { Label, register, Sprite } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import { CountdownText } from '../../ui/widgets/Countdown';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { triggerOf } from '../pay/PayConditionPacks';
import { PayData } from '../pay/PayData';
import { order, ShopWindow, yuan } from '../ShopWindow';
import { TabStrip } from '../TabStrip';

type Pack = CellsOf<'RechargeLimitCfg'>;

interface Group {
  id: number;
  /** Those that are not bought, by their id. */
  packs: Pack[];
  /** Server milliseconds. */
  endTime: number;
}

/** The group for a day's spending of stamina, which shows only at the moment in which it is earned. */
const DAY_LABOR_GROUP = 50;
const PICTURES = 'UIMainWin/UI_ConditionPackGift/';

/** The groups that have something left, the one that ends last first. */
function openGroups(): Group[] {
  const { bagList, IsCanShowLabor } = PayData.Instance;
  const groups = new Map<number, Group>();
  for (const { bagId, isBuy, endTime } of [...bagList].sort((a, b) => a.bagId - b.bagId)) {
    if (isBuy || endTime <= TimeMgr.Instance.serverTime) continue;
    const pack = TableHelper.getConfig('RechargeLimitCfg', bagId);
    if (!pack) {
      logger.error('RechargeLimitCfg not found:', bagId);
      continue;
    }
    const group = groups.get(pack.GroupId) ?? { id: pack.GroupId, packs: [], endTime };
    if (!group.packs.includes(pack)) group.packs.push(pack);
    groups.set(group.id, group);
  }
  if (!IsCanShowLabor) groups.delete(DAY_LABOR_GROUP);
  return [...groups.values()].sort((a, b) => b.endTime - a.endTime);
}

function describe(pack: Pack): string {
  const [type, value = ''] = triggerOf(pack);
  const partner = TableHelper.getTableRow('TeamMemberCfg', [value, 0], ['PartnerID', 'Level'])?.config;
  const name = partner && TableHelper.getConfig('NpcCfg', partner.NPCID)?.name;
  return i18nLanguage(`rechargelimit_${type}`, { 0: pack.Name, 1: name ?? value });
}

/** The open condition gift packs: a page for each group, a tab for each price. */
export class UI_ConditionGiftPack extends ShopWindow {
  static {
    register(UI_ConditionGiftPack, 'UI_ConditionGiftPack');
  }

  private groups: Group[] = [];
  private currGroupIndex = 0;
  private currCfg: Pack | undefined;

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_CONDITION_BAG_UPDATE, this.refresh);
    this.on(SHARE_MSG.ON_SHARE, (id: number, _way: number, watched: boolean) => {
      if (id === EFreeUse.gift && watched && this.shown) void this.SendAdReward();
    });
    this.bindTouchEnd('btn_close', this.closeself);
  }

  /** Begins with the group of the moment that opened the window. */
  override init(type?: ConditionBagType): void {
    this.fill(type && PayData.Instance.getExistBigGroupIdByType(type));
  }

  override OnDisable(): void {
    if (this.pageClosed) PayData.Instance.IsCanShowLabor = false;
  }

  left(): void {
    this.showGroup(this.currGroupIndex - 1);
  }

  right(): void {
    this.showGroup(this.currGroupIndex + 1);
  }

  onClickPay(): void {
    if (this.currCfg) void order(this, this.currCfg.Id, PayGoodsType.EPayType_ConditionBag);
  }

  /** Holders of a card need not watch; a video that fails says so itself. */
  onClickAd(): void {
    player.viewAd(EFreeUse.gift, '', 0);
  }

  private closeself(): void {
    const close = () => this.shown && this.close();
    if (!this.currCfg?.IsOut) close();
    else void openUI('UI_CheckboxTips', checkBoxType.Default, close, '退出后今日不在弹出该礼包，确定退出吗？');
  }

  private async SendAdReward(): Promise<void> {
    const { currCfg } = this;
    if (!currCfg) return;
    const claim = async () => {
      const { rewardList } = await PayData.Instance.sendAdGiftRewardReq(currCfg.Id);
      if (rewardList.length) GameMgr.Instance.showReward(rewardList);
      this.emit(COMMON_MSG.RES_CHANGE);
      return true;
    };
    if (await this.ask(claim)) this.close();
  }

  /** A group that has just opened comes to the front; otherwise the shown one stays. */
  private refresh(): void {
    const known = this.groups.map(({ id }) => id);
    if (this.shown) this.fill(openGroups().find(({ id }) => !known.includes(id))?.id ?? known[this.currGroupIndex]);
  }

  private fill(groupId: number | undefined): void {
    this.groups = openGroups();
    if (!this.groups.length) {
      this.close();
      return;
    }
    this.part('toggleGroupPage', TabStrip).show(
      this.groups.map(() => ''),
      index => this.showGroup(index),
    );
    this.showGroup(
      Math.max(
        0,
        this.groups.findIndex(({ id }) => id === groupId),
      ),
    );
  }

  /** Paging goes round. The chosen price stays chosen while it is offered. */
  private showGroup(position: number): void {
    this.currGroupIndex = (position + this.groups.length) % this.groups.length;
    const { packs, endTime } = this.groups[this.currGroupIndex]!;
    this.part('toggleGroupPage', TabStrip).tick(this.currGroupIndex);
    const prices = packs.map(({ Money }) => yuan(Money));
    this.part('toggleGroupPrice', TabStrip).show(prices, index => this.showPack(packs, index));
    this.part('lb_time', CountdownText).until(endTime, () => this.close());
    this.showPack(packs, Math.max(0, packs.indexOf(this.currCfg!)));
  }

  private showPack(packs: Pack[], index: number): void {
    const pack = packs[index]!;
    this.currCfg = pack;
    this.part('toggleGroupPrice', TabStrip).tick(index);
    this.part('lb_name', Label).text = pack.Name;
    this.part('lb_desc', Label).text = describe(pack);
    this.part('lb_price', Label).text = String(pack.Money);
    this.part('lb_fanli', Label).text = `${pack.Value}%`;
    this.part('root_fanli').active = pack.Value > 0;
    this.part('originalPrice', Label).text = i18nLanguage('value_pack_tips09', { price: yuan(pack.Price) });
    this.part('img_title', Sprite).path = `${PICTURES}${pack.banner}`;
    this.part('img_icon', Sprite).path = `${PICTURES}img_conditional_${pack.Icon}`;
    this.part('img_di', Sprite).path = `${PICTURES}bg_conditional_${pack.Icon}`;
    void this.part('layout', RewardIcons).show(pack.Reward);

    const forVideo = pack.ShareAD > 0;
    this.part('AdBtn').active = forVideo;
    for (const name of ['BuyBtn', 'root_originalPrice', 'toggleGroupPrice', 'lb_time'])
      this.part(name).active = !forVideo;
    for (const name of ['toggleGroupPage', 'btn_left', 'btn_right']) {
      this.part(name).active = !forVideo && this.groups.length > 1;
    }
  }
}
