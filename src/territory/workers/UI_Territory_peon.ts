import { GuideData } from '../../adventure/guide/GuideData';
import { calculation } from '../../core/common/numbers';
import { GUIDE_KEY, HOME_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { hasNavigatedAway } from '../../core/pendingRequests';
import { player } from '../../data/player';
import { game, Label, ProgressBar, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { resTips } from '../../ui/items/icons';
import { showAffordable } from '../../ui/items/showAffordable';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { guideOpenUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { onItemChange } from '../../ui/window/itemChanges';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { celebrate, showPrice } from '../looks';
import { TerritoryData } from '../TerritoryData';

/** The player's workers: how tired they are, where they work, and the price of one more. */
export class UI_Territory_peon extends MiddleWindow {
  static {
    register(UI_Territory_peon, 'UI_Territory_peon');
  }

  static override Instance: UI_Territory_peon | undefined;

  private stopObserving: (() => void) | undefined;

  override _onLoad(): void {
    onItemChange(this, () => this.init());
    this.on(HOME_MSG.TERRITORY, this.init);
    // At the start of a touch, so that a tap on a tier leaves its own bubble open.
    this.stopObserving = game.touch.observe(type => {
      if (type === 'touch-start') this.hideTips();
    });
    this.hideTips();
  }

  override _onDestroy(): void {
    this.stopObserving?.();
  }

  override init(): void {
    const data = TerritoryData.Instance;
    const { level, gatherCount, totalGatherCount } = data.base;
    // The last step has no threshold.
    const thresholds = data
      .efficiencys(level)
      .slice(0, -1)
      .map(({ key }) => key);
    this.part('times', Label).text = `${totalGatherCount}/${thresholds.at(-1)}`;
    this.part('progress', ProgressBar).progress = calculation(thresholds, totalGatherCount);
    this.part('idleNum', Label).text = `空闲：${data.idlePeonNum}`;
    this.part('totalNum', Label).text = `总数：${gatherCount}`;
    this.showOffer();
    const jobs = data.homeInfo.gatherAction;
    this.part('empty').active = !jobs.length;
    this.part('list').active = jobs.length > 0;
    this.part('list', InfiniteList).setRows(jobs, true);
  }

  private showOffer(): void {
    const data = TerritoryData.Instance;
    const { key, val } = data.laborCost;
    this.part('addNode').active = data.base.gatherCount < data.gatherCountSpace.max;
    showPrice(this.part('num', Label), val, player.ownNum(key));
    resTips(this.part('res_icon'), key);
    showRedPoint(this.part('addBtn'), data.canBuyLabor() && 'hint');
    showAffordable(this.part('addBtn'), key, val);
  }

  /** Tells the speed of a fatigue tier. */
  tips(_event: unknown, tier: string): void {
    playSound(Effect_Enum.click);
    const data = TerritoryData.Instance;
    const bubble = this.part('tipsNode').children[Number(tier)]!;
    const speed = data.efficiencys(data.base.level)[Number(tier)]?.val;
    bubble.find('desc')!.get(Label)!.text = i18nLanguage('HomeTiredDesc', { 0: `${speed}%` });
    bubble.active = true;
  }

  hideTips(): void {
    for (const bubble of this.part('tipsNode').children) bubble.active = false;
  }

  async add(): Promise<void> {
    GuideData.Instance.doGuide(GUIDE_KEY.peonBuy);
    const data = TerritoryData.Instance;
    // The price may be paid already, and the answer still on its way.
    if (this.asking || !GameMgr.Instance.checkItemEnough(data.laborCost.key, data.laborCost.val, true)) return;
    if (!(await this.ask(() => data.buyLabor(), { refused: code => void showTips(`招募失败:${code}`) }))) return;
    playSound(Effect_Enum.coin);
    celebrate(this.part('effect'));
  }

  async explore(): Promise<void> {
    const data = TerritoryData.Instance;
    const { homeId } = data.nowHomeInfo ?? data.homeInfo;
    if (!(await this.ask(() => data.explore(), { refused: 'quiet', reads: true })) || hasNavigatedAway()) return;
    this.close();
    await guideOpenUI(GUIDE_KEY.territoryExplore, 'UI_Territory_explore', homeId);
  }
}
