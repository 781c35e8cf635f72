import { GuideData } from '../../adventure/guide/GuideData';
import { App, E_APP_ABILITY } from '../../core/App';
import { secToClock, secToClock3 } from '../../core/common/durations';
import { formatNumber } from '../../core/common/numbers';
import {
  COMMON_MSG,
  ConditionBagType,
  E_FundType,
  EUnlockId,
  GUIDE_KEY,
  ROLE_MSG,
  SMALL_PREFEB,
} from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { Label, type Node, RichText, register, Sprite } from '../../engine';
import { ShareRegister } from '../../guild_social/share/ShareRegister';
import { SpeicalRight } from '../../guild_social/share/SpeicalRight';
import { PayData } from '../../shop/pay/PayData';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { resTips } from '../../ui/items/icons';
import { showAffordable } from '../../ui/items/showAffordable';
import { setTone } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { AnvilDta, type ItemNeed } from './AnvilDta';
import { AnvilOdds } from './AnvilOdds';
import { item_toolsUnlock } from './item_toolsUnlock';
import { hasTrainingFund, openTrainingFund } from './trainingFund';
import { UI_Accelerte } from './UI_Accelerte';

const enough = '#3F6F3E';
const short = '#FD521C';

/** The anvil: what it drops now and at the next level, and the upgrade that leads there. */
export class UI_Anvil extends MiddleWindow {
  static {
    register(UI_Anvil, 'UI_Anvil');
  }

  /** An upgrade was just asked for in this window. */
  private isLevelUp = false;

  override _onLoad(): void {
    this.on(ROLE_MSG.ANVIL_LEVEL, this.init);
    this.on(COMMON_MSG.RES_CHANGE, this.init);
    this.on(COMMON_MSG.DATA_CHANGE, this.init);
    // The popup of the new level takes over.
    this.on(COMMON_MSG.ANVIL_LEVEL_UP, () => this.isClose || this.close());
    this.bindTouchEnd('upBtn', this.clickUpgrade);
    this.bindTouchEnd('accBtn', this.clickAcclerate);
    this.bindTouchEnd('reduceBtn', this.clickReduceTime);
    this.bindTouchEnd('btnFund', this.B_Fund);
    this.schedule(() => this.showStatus(), 1);
  }

  override init(): void {
    if (!AnvilDta.Instance.lv) return;
    this.showStatus();
    this.part('odds', AnvilOdds).showProbability();
    this.showExtraDrop().catch(error => logger.error('The extra drops cannot be shown', error));
    this.part('btnFund').active =
      !App.instance.isAudit && player.isFunUnlock(EUnlockId.trainingFund) && hasTrainingFund();
    showRedPoint(this.part('btnFund'), PayData.Instance.isFundReceiveReward(E_FundType.fund_train));
  }

  /** The button at which the guide points. */
  getGuildNode(): Node {
    return this.part(this.part('upNode').active ? 'upBtn' : 'accBtn');
  }

  /** One of three views: the offer of an upgrade, its count-down, or the top. */
  private showStatus(): void {
    const anvil = AnvilDta.Instance;
    const left = anvil.secondsLeft;
    const cost = anvil.upNeedItem();
    this.part('upgrading').active = left > 0;
    this.part('upNode').active = !left && cost !== undefined;
    this.part('maxNode').active = !left && !cost;
    UI_Accelerte.Instance?.showTime(left);
    if (left) this.showUpgrading(left);
    else if (cost) {
      this.part('needTime', Label).text = anvil.finalyupNeedTime();
      this.showNeed('needSp', 'needNum', cost);
      showAffordable(this.part('upBtn'), cost.id, cost.need, !anvil.uping);
    }
  }

  private showUpgrading(left: number): void {
    const anvil = AnvilDta.Instance;
    const items = anvil.getNeedItem();
    this.part('cdLbl', Label).text = secToClock3(left);
    this.showNeed('accSp', 'accNum', items);
    if (this.isLevelUp && items.own < items.need) {
      this.isLevelUp = false;
      offerSpeedUps();
    }
    showRedPoint(this.part('accBtn'), anvil.judgeAcc() && 'hint', -7, -10);
    setTone(this.part('accBtn'), anvil.judgeAcc() ? 'gold' : 'blue');
    this.updateReduceBtnState();
  }

  private showNeed(icon: string, number: string, { id, own, need }: ItemNeed): void {
    resTips(this.part(icon), id);
    const label = this.part(number, Label);
    label.text = `${formatNumber(own, 5, 2, true)}/${need}`;
    label.color = own >= need ? enough : short;
  }

  private updateReduceBtnState(): void {
    const { reduceFuncId } = AnvilDta.Instance;
    const app = App.instance;
    const offered =
      !app.isAudit && ShareRegister.getFuncFreeTime(reduceFuncId) > 0 && app.hasAbility(E_APP_ABILITY.VIDEO);
    const cooldown = videoCooldown();
    this.part('reduce').active = offered;
    // It only looks spent: a tap tells why.
    for (const sprite of this.part('reduceBtn').all(Sprite)) sprite.grey = cooldown > 0;
    this.part('lb_speedup_cd', Label).text =
      cooldown > 0 ? i18nLanguage('txt_chestlv_time', { 0: secToClock(cooldown) }) : '';
  }

  private async showExtraDrop(): Promise<void> {
    const anvil = AnvilDta.Instance;
    const extra = anvil.levelTable?.getExtraRow() ?? [];
    const next = extra.find(({ lv }) => lv > anvil.lv);
    this.part('tipLbl', RichText).text = next
      ? i18nLanguage('UI_ChestLv_Tips01', {
          0: next.lv,
          1: TableHelper.itemIdToRow(Number(next.row.ExtraItem))?.name ?? '',
        })
      : i18nLanguage('UI_ChestLv_Tips02');
    const cells = this.part('itemContent');
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_toolsUnlock, cells, extra.length))) return;
    for (const [i, { row }] of extra.entries()) cells.children[i]!.get(item_toolsUnlock)!.init(row);
  }

  // Buttons

  private clickUpgrade(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.stakelvLvup);
    const anvil = AnvilDta.Instance;
    const cost = anvil.upNeedItem();
    // Between the end of the wait and the server's notice, the price on show is no longer the one that would be paid.
    if (!cost || anvil.uping || !GameMgr.Instance.checkItemEnough(cost.id, cost.need, true)) return;
    this.isLevelUp = true;
    const pay = () => anvil.upgradeAnvil().then(() => playSound(Effect_Enum.coin));
    void this.ask(pay, { refused: () => void showTips('升级失败') });
  }

  private clickAcclerate(): void {
    const { id } = AnvilDta.Instance.getNeedItem();
    if (GameMgr.Instance.checkItemEnough(id, 1, true)) void openUI('UI_Accelerte');
    else offerSpeedUps();
  }

  private clickReduceTime(): void {
    if (videoCooldown() > 0) void showTips('txt_chestlv_cd');
    else void openUI('UI_ReduceTime');
  }

  private B_Fund(): void {
    void openTrainingFund();
  }
}

/** Seconds until the next video. The lifetime card has no wait. */
function videoCooldown(): number {
  return SpeicalRight.lifeTimeRight ? 0 : ShareRegister.remainADCD(AnvilDta.Instance.reduceFuncId);
}

function offerSpeedUps(): void {
  PayData.Instance.checkConditionBag(ConditionBagType.Type_TrainAcc);
}
