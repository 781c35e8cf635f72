import { GuideData } from '../../adventure/guide/GuideData';
import { COMMON_MSG, DATA_CHANGE, EItemId, EShopShowType, GUIDE_KEY } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { type Node, RichText, register } from '../../engine';
import { openUI } from '../../ui/page/opening';
import { item_currency } from '../../ui/widgets/item_currency';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_MineData } from './MineData';
import { MineLayout } from './MineLayout';
import { MineOccupyInfo } from './MineOccupyInfo';
import { MineRankGuildTop3 } from './MineRankGuildTop3';

/** The map of the mine. While it is open it keeps positions and chest fresh. */
export class UI_Mine extends PopWindow {
  static {
    register(UI_Mine, 'UI_Mine');
  }

  /** Seconds since the last reply of each kind; nothing while its request is under way. */
  private m_tickBoxRewardCountTime: number | undefined;
  private m_tickPosDataTimer: number | undefined;
  private m_tickDT = 0;

  private get map(): MineLayout {
    return this.part('mine_layout', MineLayout);
  }

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_challenge_time', () => this.ask(() => G_MineData.confirmAddChallengeTime()));
    this.bindTouchEnd('btn_shop', () => openUI('UI_ExchangeShop', EShopShowType.MINE));
    this.bindTouchEnd('btn_rank', () => openUI('UI_MineRank'));
    this.bindTouchEnd('btn_task', () => openUI('UI_MineTask'));
    this.bindTouchEnd('btn_challenge_log', () => openUI('UI_MineChallengeLog'));
    this.on(COMMON_MSG.NEW_DAY, this.readPositions);
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      if (kind === DATA_CHANGE.MINE_DATA) this.showPlayer();
      if (kind === DATA_CHANGE.RANKDATA_UPDATE) this.showGuilds();
    });
  }

  /** Shows what is known at once, and again when the server has answered. */
  override async Show(): Promise<void> {
    await super.Show();
    this.m_tickBoxRewardCountTime = 0;
    void this.map.Show();
    this.showRest();
    void this.readPositions().then(() => {
      if (!this.valid) return;
      this.map.refresh();
      this.showRest();
    });
    void G_MineData.requestLogData();
  }

  override onfadeFinished(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.challengeStorm);
  }

  getGuideTarget(key: GUIDE_KEY): Node | null | undefined {
    if (key === GUIDE_KEY.stormBtnruins) return this.map.buttonOf('mine_area_swtich_item_5');
    return key === GUIDE_KEY.stormRuins ? this.map.buttonOf('mine_item_501') : undefined;
  }

  override update(seconds: number): void {
    super.update(seconds);
    if (this.m_tickBoxRewardCountTime !== undefined) {
      this.m_tickBoxRewardCountTime += seconds;
      if (this.m_tickBoxRewardCountTime >= G_MineData.__tickBoxRewardCountDT__) void this.readChest();
    }
    if (this.m_tickPosDataTimer === undefined) return;
    this.m_tickPosDataTimer += seconds;
    this.m_tickDT += seconds;
    if (this.m_tickDT < 1) return;
    this.m_tickDT = 0;
    const isDue = this.m_tickPosDataTimer >= G_MineData.__tickPosDataDT__;
    if (isDue || G_MineData.tickOccupyMineEndData()) void this.readPositions();
  }

  private async readPositions(): Promise<void> {
    this.m_tickPosDataTimer = undefined;
    void G_MineData.requestGuildRankData();
    await G_MineData.requestBattleStormPlayInfo();
    this.m_tickPosDataTimer = this.m_tickDT = 0;
  }

  private async readChest(): Promise<void> {
    this.m_tickBoxRewardCountTime = undefined;
    await G_MineData.requestGetRewardBoxNum();
    this.m_tickBoxRewardCountTime = 0;
  }

  private showRest(): void {
    this.showPlayer();
    this.showGuilds();
  }

  private showPlayer(): void {
    void this.part('item_currency', item_currency).Show(EItemId.mineBattleScore);
    const num = G_MineData.getChallengeLeftTime();
    this.part('rtxt_challenge_time', RichText).text = i18nLanguage('txt_mine_tips_05', { num });
    void this.part('mine_occupy_info', MineOccupyInfo).Show();
  }

  private showGuilds(): void {
    void this.node.first(MineRankGuildTop3)!.Show();
  }
}
