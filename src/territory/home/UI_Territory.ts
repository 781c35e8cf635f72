import { GuideData } from '../../adventure/guide/GuideData';
import { App, E_APP_ABILITY } from '../../core/App';
import { num2StrWithUnitsRes } from '../../core/common/numbers';
import { COMMON_MSG, GUIDE_KEY, HOME_MSG, SMALL_PREFEB } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, type Node, register, Sprite } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { fillCells } from '../../ui/items/cells';
import { resTips } from '../../ui/items/icons';
import { colors, setTone } from '../../ui/kit';
import { guideOpenUI, openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { showPrice } from '../looks';
import { collect, collectNews, leadsBack, showHome } from '../navigation';
import { type HomeInfo, idText, robotOf } from '../records';
import { refreshResources } from '../refresh/refreshResources';
import { TerritoryData } from '../TerritoryData';
import { item_car } from './item_car';

/** One home, the player's own or another's: its carts on their tracks, and the ways to the other territory windows. */
export class UI_Territory extends MiddleWindow {
  static {
    register(UI_Territory, 'UI_Territory');
  }

  private inited = false;

  override _onLoad(): void {
    this.on(HOME_MSG.TERRITORY, () => {
      this.reset();
      collectNews(this);
    });
    this.on(HOME_MSG.TERRITORY_RES, this.reset);
    this.on(HOME_MSG.TERRITORY_AUTO, this.showAutoMode);
    this.on(COMMON_MSG.RES_CHANGE, this.showRedPoints);
    this.schedule(() => {
      if (this.isClose) return;
      this.watchHome();
      this.setRefreshPrice();
      // Neither hiring the foreman nor the end of the hired time raises an event.
      this.showAutoMode();
    }, 1);
  }

  override async init(home?: HomeInfo): Promise<void> {
    if (this.pageClosed) return;
    const data = TerritoryData.Instance;
    const foreign = home && idText(home.homeId) !== idText(data.homeInfo.homeId) ? home : undefined;
    data.nowHomeInfo = foreign ?? data.homeInfo;
    const { level, idleGatherCount, specialRefresh } = data.base;

    this.part('title', Label).text = foreign ? titleOf(foreign) : '我的领地';
    this.part('level', Label).text = `${level}级`;
    this.part('materials', Label).text = num2StrWithUnitsRes(data.homematerials);
    this.part('idleNum', Label).text = String(idleGatherCount);
    for (const label of this.part('idle').all(Label)) label.color = idleGatherCount > 0 ? '#02c173' : '#FCE79A';
    this.part('adNum', Label).text = String(specialRefresh);
    this.part('btn_refresh').active = this.part('btn_level').active = !foreign;
    this.part('refresh_ad').active = !foreign && App.instance.hasAbility(E_APP_ABILITY.VIDEO);
    this.part('btn_back').active = Boolean(foreign);
    greyOut(this.part('refresh_ad'), !specialRefresh);
    this.setRefreshPrice();
    this.showAutoMode();

    const carts = () => data.nowHomeInfo?.homeRes ?? [];
    await fillCells(this.part('cars'), SMALL_PREFEB.item_car, item_car, carts, (car, res, i) => car.init(res, i));
    if (this.inited || !this.valid) return;
    this.inited = true;
    void GuideData.Instance.runDelay(GUIDE_KEY.homeTerritory);
  }

  /** Draws the home on screen again. */
  reset(): void {
    void this.init(TerritoryData.Instance.nowHomeInfo);
  }

  setRefreshPrice(): void {
    const data = TerritoryData.Instance;
    if (!data.nowHomeInfo) return;
    const { key, val } = data.refreshCost;
    setTone(this.part('btn_refresh'), val ? 'blue' : 'green');
    const possible = data.refreshNum > 0 && data.havaResIdle();
    greyOut(this.part('btn_refresh'), !possible);
    this.part('free').active = possible && !val;
    this.part('refreshPrice').active = possible && val > 0;
    if (!val) return;
    resTips(this.part('refreshPriceIcon'), key);
    showPrice(this.part('refreshPriceNum', Label), val, player.ownNum(key));
  }

  private showAutoMode(): void {
    const running = TerritoryData.Instance.autoModeStart;
    this.part('auto_still').active = !running;
    this.part('auto_running').active = running;
    this.showRedPoints();
  }

  private showRedPoints(): void {
    const data = TerritoryData.Instance;
    showRedPoint(this.part('btn_level'), data.canLevelUp() && 'hint');
    showRedPoint(this.part('btn_peon'), data.canBuyLabor() && 'hint');
    showRedPoint(this.part('btn_refresh'), data.canRefresh());
    showRedPoint(this.part('btn_goldmine'), data.goldminRed());
    showRedPoint(this.part('btn_autoMode'), data.autoModeRed());
  }

  private watchHome(): void {
    TerritoryData.Instance.watch(TerritoryData.Instance.nowHomeInfo?.homeId);
  }

  override _beforeOpen(): void {
    this.watchHome();
  }

  override _afterOpen(): void {
    void collect(this);
  }

  override _beforeClose(): void {
    const data = TerritoryData.Instance;
    if (data.nowHomeInfo) data.unWatch(data.nowHomeInfo.homeId);
  }

  /** Leaving another's home leads back to the explore lists. */
  override _afterClose(): void {
    const data = TerritoryData.Instance;
    this.inited = false;
    if (!leadsBack()) return;
    if (data.isMyHome()) data.nowHomeInfo = data.homeInfo;
    else
      data.explore().then(
        () => openUI('UI_Territory_explore', data.homeInfo.homeId),
        () => {},
      );
  }

  /** Opens the cart in a slot, as a tap on it would. */
  openIndex(index: number): void {
    if (TerritoryData.Instance.nowHomeInfo?.homeRes[index]?.itemId) item_car.open(index);
  }

  /** The first cart, for the guide: one that the player does not pull yet, if there is any. None without an idle worker. */
  getFirst(): Node | undefined {
    if (!TerritoryData.Instance.idlePeonNum) return undefined;
    const cars = this.part('cars')
      .all(item_car)
      .filter(car => car.part('car').activeInHierarchy);
    const next = cars.find(({ res }) => res && !TerritoryData.Instance.pullsAt(res));
    return (next ?? cars[0])?.part('car');
  }

  // Buttons

  peon(): void {
    void guideOpenUI(GUIDE_KEY.territoryPeon, 'UI_Territory_peon');
  }

  async log(): Promise<void> {
    if (await this.ask(() => TerritoryData.Instance.getLog(), { refused: 'quiet', reads: true }))
      void openUI('UI_Territory_log');
  }

  async refresh(): Promise<void> {
    const data = TerritoryData.Instance;
    if (!checkRefresh(data.refreshNum)) return;
    if (data.refreshTips) void openUI('UI_Territory_refresh');
    // Other carts have come, and another price for the next ones.
    else if (await refreshResources()) UIFramework.renew();
  }

  refresh_ad(): void {
    if (checkRefresh(TerritoryData.Instance.base.specialRefresh)) void openUI('UI_Territory_refresh_ad');
  }

  async explore(): Promise<void> {
    const data = TerritoryData.Instance;
    const { homeId } = data.nowHomeInfo ?? data.homeInfo;
    // Before the answer: by then a soft guide would have taken the tap for one that leads elsewhere.
    GuideData.Instance.setDelay(GUIDE_KEY.territoryExplore);
    if (await this.ask(() => data.explore(), { refused: 'quiet', reads: true }))
      await guideOpenUI(GUIDE_KEY.territoryExplore, 'UI_Territory_explore', homeId);
  }

  level(): void {
    void openUI('UI_Territory_manage');
  }

  goldmine(): void {
    void openUI('UI_Territory_goldmine');
  }

  back(): void {
    void showHome();
  }

  autoMode(): void {
    void openUI('UI_Territory_autoMode');
  }
}

function titleOf({ homeId, homeBase }: HomeInfo): string {
  return homeBase?.homeName ? `${homeBase.homeName}的领地` : (robotOf(homeId)?.RobotName ?? '');
}

/** Whether a refresh is possible with `left` of them today; else a tip says why not. */
function checkRefresh(left: number): boolean {
  if (!left) void showTips('今日刷新次数已用完');
  else if (!TerritoryData.Instance.havaResIdle()) void showTips('当前所有资源都在采集中，无法刷新');
  else return true;
  return false;
}

/** The button still answers, with a tip. */
function greyOut(button: Node, grey: boolean): void {
  for (const sprite of button.children[0]!.all(Sprite)) sprite.grey = grey;
  for (const label of button.children[0]!.all(Label)) label.color = grey ? '#cdcdcd' : colors.white;
}
