import { HOUR_SECONDS } from '../core/common/durations';
import { registerData } from '../core/DataMgr';
import { ELocalStorage } from '../core/ELocalStorage';
import { EFreeUse, EItemId, ERechargeMonthId, HOME_MSG, PayGoodsType } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { LocalStorage } from '../core/LocalStorage';
import { logger } from '../core/Logger';
import { TableHelper } from '../core/TableHelper';
import { TimeMgr } from '../core/TimeMgr';
import type { RowOf } from '../core/tables';
import { supplyCurrency } from '../data/counts';
import { player } from '../data/player';
import { ShareRegister } from '../guild_social/share/ShareRegister';
import { Refusal } from '../net/Refusal';
import type { serverproto } from '../net/schema';
import { PayData } from '../shop/pay/PayData';
import { openWindow } from '../ui/neighbours';
import { strongest, supplyRedPoints, type Waiting } from '../ui/redpoint/checks';
import { OWNER, VISITOR } from './raceRules';
import { type HomeId, type HomeRes, idText, isSomebody, now } from './records';
import { TerritoryHomes } from './TerritoryHomes';

const { FOREMAN_FREE, FOREMAN_WEEK, FOREMAN_MONTH } = ERechargeMonthId;

const PASS_SECONDS = 60;
const STOP_HOUR = 5;

const heldCard = (card: ERechargeMonthId) => PayData.Instance.isBuyGoods(PayGoodsType.EPayType_MonthCard, card);
const tickKey = (itemId: number) => `${ELocalStorage.territoryAutoMode}_${itemId}`;
const levelKey = (itemId: number) => `${ELocalStorage.territoryAutoMode}_lv_${itemId}`;

/** The foreman's day, which begins at five o'clock on the device. */
const workday = (seconds: number) => new Date((seconds - STOP_HOUR * HOUR_SECONDS) * 1000).toDateString();

/** The territory's data object: its records, and automatic gathering, which sends idle workers out once a minute. */
export class TerritoryData extends TerritoryHomes {
  static readonly Instance = new TerritoryData();

  /** What can be gathered, its highest level and the function that it needs, by item id. */
  readonly canGetItems = new Map<number, RowOf<'ItemCfg'>>();
  readonly canGetItemsLevel = new Map<number, number>();
  readonly canGetItemsUnlock = new Map<number, number>();
  /** The player's choices by item id: 1 when ticked, and the lowest level. */
  readonly autoMode = new Map<number, number>();
  readonly autoModeLv = new Map<number, number>();
  /** The player's switch; see `autoModeStart`. */
  _autoModeStart = false;
  private autoModeClock = 0;
  private lastTime = 0;
  private passing = false;

  override init(): void {
    super.init();
    TimeMgr.Instance.unschedule(this.tick);
    TimeMgr.Instance.schedule(this.tick, 1);
  }

  override clear(): void {
    super.clear();
    for (const map of [this.canGetItems, this.canGetItemsLevel, this.canGetItemsUnlock, this.autoMode, this.autoModeLv])
      map.clear();
    this.lastTime = 0;
    this.stopAutoMode();
  }

  // Cards

  /** When the foreman leaves, in server seconds; 0 if never hired. */
  get gatherCardTime(): number {
    const ends = [FOREMAN_FREE, FOREMAN_WEEK, FOREMAN_MONTH].map(card => Number(heldCard(card)?.endTime ?? 0));
    return Math.floor(Math.max(...ends) / 1000);
  }

  get getAutoModeTime(): number {
    return this.gatherCardTime - now();
  }

  haveFreeAuto(): boolean {
    return !heldCard(FOREMAN_FREE);
  }

  get autoModeStart(): boolean {
    return this._autoModeStart && this.getAutoModeTime > 0;
  }

  /** The free card waits, or the foreman is hired and not at work. */
  autoModeRed(): Waiting {
    return this.haveFreeAuto() || (this.getAutoModeTime > 0 && !this.autoModeStart && 'hint');
  }

  rdpCheck(): Waiting {
    if (!this.unLock()) return false;
    const grows = (this.canLevelUp() || this.canBuyLabor()) && 'hint';
    return strongest([this.canGetItem() || this.canRefresh(), this.goldminRed(), this.autoModeRed(), grows]);
  }

  // Choices

  /** Lists what can be gathered and loads the stored choices. */
  getAutoModeCache(): void {
    for (const { item, config } of TableHelper.getAllRows('HomeGatherCfg')) {
      const row = TableHelper.itemIdToRow(item.key);
      if (row && !this.canGetItems.has(item.key)) {
        this.canGetItems.set(item.key, row);
        this.canGetItemsUnlock.set(item.key, config.FunUnlock);
        this.getAutoModeSelect(item.key);
      }
      this.canGetItemsLevel.set(item.key, Math.max(this.canGetItemsLevel.get(item.key) ?? 0, config.ResLv));
    }
  }

  getAutoModeSelect(itemId: number): void {
    const tick = Number(LocalStorage.get(tickKey(itemId)));
    const level = Number(LocalStorage.get(levelKey(itemId)));
    if (tick) this.autoMode.set(itemId, tick);
    if (level) this.autoModeLv.set(itemId, level);
  }

  saveAutoModeChecked(itemId: number, tick: 0 | 1): void {
    this.autoMode.set(itemId, tick);
    LocalStorage.set(tickKey(itemId), tick);
  }

  saveAutoModeLv(itemId: number, level: number): void {
    this.autoModeLv.set(itemId, level);
    LocalStorage.set(levelKey(itemId), level);
  }

  haveChecked(): boolean {
    return [...this.autoMode.values()].some(Boolean);
  }

  getFunUnlockIdByItemId(itemId: number): number {
    return this.canGetItemsUnlock.get(itemId) ?? 0;
  }

  isItemUnlock(itemId: number): boolean {
    const unlockId = this.getFunUnlockIdByItemId(itemId);
    return !unlockId || player.isFunUnlock(unlockId);
  }

  // Running

  startAutoMode(): void {
    this._autoModeStart = true;
    void this.autoRun(false);
    EventMgr.Instance.GameEvent.Dispatch(HOME_MSG.TERRITORY_AUTO);
  }

  stopAutoMode(): void {
    this._autoModeStart = false;
    this.autoModeClock = 0;
    EventMgr.Instance.GameEvent.Dispatch(HOME_MSG.TERRITORY_AUTO);
  }

  private readonly tick = (): void => {
    const time = now();
    if (this.lastTime && workday(time) !== workday(this.lastTime)) this.stopAutoMode();
    if (this._autoModeStart && ++this.autoModeClock >= PASS_SECONDS) {
      this.autoModeClock = 0;
      void this.autoRun();
    }
    this.lastTime = time;
  };

  /** One pass over the player's own home and the explored ones. None begins while another waits for its replies. */
  async autoRun(testCard = true): Promise<void> {
    if (this.passing || (testCard && !this.autoModeStart)) return;
    this.autoModeClock = 0;
    this.passing = true;
    try {
      await this.gatherAtHome();
      if (this._autoModeStart) await this.gatherAbroad();
    } catch (error) {
      if (error instanceof Refusal) logger.warn('An automatic pass was cut short', error);
      else logger.error('An automatic pass failed', error);
    } finally {
      this.passing = false;
    }
  }

  private async gatherAtHome(): Promise<void> {
    const { homeId, homeRes } = this.isMyHome() ? this.homeInfo : await this.getInfo(this.homeInfo.homeId);
    for (const res of homeRes) await this.sendOne(homeId, this.checkMyRes(res));
  }

  private async gatherAbroad(): Promise<void> {
    let lists = await this.explore();
    if (Number(this.base.exploreCd) <= now()) lists = await this.refreshExplore();
    openWindow('UI_Territory_explore')?.showList();
    for (const home of [...lists.att, ...lists.nearby]) await this.sendOne(home.homeId, this.otherResCanGet(home));
    if (!this._autoModeStart) return;
    await this.explore();
    openWindow('UI_Territory_explore')?.showList();
  }

  private async sendOne(homeId: HomeId, res: HomeRes | undefined): Promise<void> {
    if (!res || !this._autoModeStart || this.idlePeonNum <= 0) return;
    await this.getResStart(homeId, res.resId, 1).catch(() =>
      logger.log('这个资源已经无法采集了', idText(homeId), res.resId),
    );
  }

  checkMyRes(res: HomeRes): HomeRes | undefined {
    const row = this.getGatherRow(res.itemId);
    if (!row || isSomebody(res.gather[OWNER]?.homeId)) return undefined;
    const { key } = row.item;
    return this.autoMode.get(key) && row.config.ResLv >= (this.autoModeLv.get(key) ?? 1) ? res : undefined;
  }

  checkOtherRes(res: HomeRes): HomeRes | undefined {
    return res.onlyOwner || isSomebody(res.gather[VISITOR]?.homeId) ? undefined : this.checkMyRes(res);
  }

  /** Nothing in a home where the player's workers are already. */
  otherResCanGet({ homeRes }: serverproto.HomeExploreInfo): HomeRes | undefined {
    if (homeRes.some(({ gather }) => this.isMe(gather[VISITOR]?.homeId))) return undefined;
    return homeRes.find(res => this.checkOtherRes(res));
  }
}

registerData('TerritoryData', () => TerritoryData.Instance);
supplyRedPoints({ TERRITORY: () => TerritoryData.Instance.rdpCheck() });
supplyCurrency({ [EItemId.homematerials]: () => TerritoryData.Instance.homematerials });
ShareRegister.register(
  EFreeUse.cartRefresh,
  () => TerritoryData.Instance.homeInfo.homeBase?.specialRefresh,
  HOME_MSG.TERRITORY,
);
