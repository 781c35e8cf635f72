import type { KeyVal } from '../core/cellText';
import { BASE_ATTR, EItemId, ERechargeMonthId, PayGoodsType, RES } from '../core/Enums';
import { TableHelper } from '../core/TableHelper';
import type { CellsOf, RowOf } from '../core/tables';
import { player } from '../data/player';
import { fishTypeLabel } from '../data/rows/fish';
import { EquipData } from '../equip/EquipData';
import { RoleData } from '../hero/RoleData';
import type { serverproto } from '../net/schema';
import { PayData } from '../shop/pay/PayData';
import { itemLooks } from '../ui/items/itemLooks';
import {
  E_BAIT_Quality,
  E_FISH_ORDER_STATE,
  E_FISH_TYPE,
  fishTypes,
  hasSeat,
  type Kind,
  replaceable,
} from './fishRules';

/** One fish, on the hook or in the tank. */
export type FishInfo = serverproto.FishBaseInfo;
export type FishRow = RowOf<'FishItemCfg'>;

const pictures = `${RES.UIMainWin}/UI_Fish_Res`;
const unknownKind: Kind = { Breed: 0, Type: E_FISH_TYPE.type_5 };

export const fishRow = ({ cfgId }: FishInfo): FishRow | undefined => TableHelper.getTableRow('FishItemCfg', cfgId);
const kindOf = (fish: FishInfo): Kind => fishRow(fish)?.config ?? unknownKind;

/** The part of `FishData` that answers questions about the fishing record. */
export class FishRecord {
  /** As the server last sent it. */
  roleFishing: serverproto.RoleFishing | undefined;

  /** The items that raise the rod and the tank, and what a refresh of the orders costs. */
  rodRes: number = EItemId.iron;
  boxRes: number = EItemId.fishingcoin;
  refreshRes: number = EItemId.fishingrefresh;
  refreshResNum = 1;
  /** The base attributes that automatic fishing can ask of an aquatic creature. */
  readonly autoModeAttr = [BASE_ATTR.baseMaxHp, BASE_ATTR.baseAtk, BASE_ATTR.baseDef, BASE_ATTR.baseAgi];

  protected identification: RowOf<'FishIdentificationCfg'>[][] | undefined;

  // Pond, rod and weather

  get pondLevel(): number {
    return this.roleFishing?.base?.pondLevel ?? 0;
  }

  get rodLevel(): number {
    return this.roleFishing?.base?.rodLevel || 1;
  }

  get rodRow(): RowOf<'FishRodCfg'> | undefined {
    return TableHelper.getTableRow('FishRodCfg', this.rodLevel);
  }

  get weather(): CellsOf<'FishWeatherCfg'> | undefined {
    return TableHelper.getConfig('FishWeatherCfg', this.roleFishing?.curWeatherId || 1);
  }

  /** The catch that waits on the hook. */
  get pendingCatch(): FishInfo | undefined {
    return this.roleFishing?.base?.curFishInfo[0];
  }

  /** The experience that leads from a pond level to the next; nothing at the top. */
  pondLevelUpNeed(level = this.pondLevel): KeyVal | undefined {
    return TableHelper.getTableRow('FishPondLvCfg', level)?.levelUpNeed() ?? undefined;
  }

  /** The qualities of fish that the rod can catch, ascending. */
  getQualitys(): number[] {
    return (this.rodRow?.drop_fish ?? []).map(({ key }) => key).sort((a, b) => a - b);
  }

  // Bait, which is named by its item id

  get curBaitId(): number {
    return this.roleFishing?.base?.curBaitId || EItemId.bait01;
  }

  get curBaitNum(): number {
    return this.baitList.find(({ key }) => key === this.curBaitId)?.value ?? 0;
  }

  get haveBait(): boolean {
    return this.baitList.some(({ value }) => value > 0);
  }

  get baitConfigInfo(): CellsOf<'FishBaitCfg'> | undefined {
    return TableHelper.getTableRow('FishBaitCfg', this.curBaitId, 'ItemId')?.config;
  }

  /** The item ids of all baits, in the order of their table. */
  get baitIds(): number[] {
    return TableHelper.getAllRows('FishBaitCfg').map(({ config }) => config.ItemId);
  }

  baitNum(itemId: number): number {
    return this.baitList.reduce((sum, { key, value }) => sum + (key === itemId ? value : 0), 0);
  }

  baitItemInfo(itemId: number): CellsOf<'ItemCfg'> | undefined {
    return TableHelper.getConfig('ItemCfg', itemId);
  }

  private get baitList(): readonly serverproto.KeyValueType[] {
    return this.roleFishing?.base?.baitList ?? [];
  }

  // Pictures and labels

  getBaitBgUrl(quality: number): string {
    return quality in E_BAIT_Quality ? itemLooks.getBgUrl(quality) : 'UIMain/frame_bg_gray';
  }

  getRodIconUrl({ Icon }: CellsOf<'FishRodCfg'>): string {
    return `${pictures}/${Icon}`;
  }

  getWeatherBg({ Image }: CellsOf<'FishWeatherCfg'>): string {
    return `${pictures}/weather_bg/${Image}`;
  }

  getWeatherIcon({ Icon }: CellsOf<'FishWeatherCfg'>): string {
    return `${pictures}/weather_icon/${Icon}`;
  }

  getFishIcon({ Icon }: CellsOf<'FishItemCfg'>): string {
    return `${RES.Fish}/${Icon}`;
  }

  getTypeLb(type: number): string | undefined {
    return fishTypeLabel(type);
  }

  // The tank

  get tankLevel(): number {
    return this.roleFishing?.fishShow?.level || 1;
  }

  get tankRow(): RowOf<'FishBoxCfg'> | undefined {
    return TableHelper.getTableRow('FishBoxCfg', this.tankLevel);
  }

  get tankRows(): RowOf<'FishBoxCfg'>[] {
    return TableHelper.getAllRows('FishBoxCfg');
  }

  get tankFish(): FishInfo[] {
    return this.roleFishing?.fishShow?.areaList.flatMap(({ fishList }) => fishList) ?? [];
  }

  /** The seats of a type at a tank level. */
  seats(type: number, row = this.tankRow): number {
    return row?.SeatNum.find(({ key }) => key === type)?.value ?? 0;
  }

  getFishesByType(type: number): FishInfo[] {
    return this.tankFish.filter(fish => kindOf(fish).Type === type);
  }

  /** Whether the tank has room for a catch. */
  canInput(fish: FishInfo): boolean {
    const kind = kindOf(fish);
    return hasSeat(this.tankFish.map(kindOf), kind, this.seats(kind.Type));
  }

  /** The tank fish that a catch may replace; the one that is missed least comes first. */
  getReplaceFish(fish: FishInfo): FishInfo[] {
    return replaceable(this.tankFish, kindOf(fish), kindOf).sort(
      (a, b) => this.getPower(undefined, b) - this.getPower(undefined, a),
    );
  }

  /** The skills that the tank brings into battle. */
  get fishSkill(): RowOf<'SkillCfg'>[] {
    return this.config2Skill(this.tankFish.flatMap(({ skillList }) => skillList));
  }

  /** Ids without a row are left out. */
  config2Skill(ids: readonly number[]): RowOf<'SkillCfg'>[] {
    return ids.flatMap(id => TableHelper.getTableRow('SkillCfg', id) ?? []);
  }

  // Attributes and fight power

  /** The role's attributes by id, as they would be with one fish added to the tank and one taken out. */
  getAttrTotal(added?: FishInfo, removed?: FishInfo): Record<number, number> {
    const total = EquipData.Instance.getAttrTotal();
    for (const [fish, sign] of [[added, 1] as const, [removed, -1] as const]) {
      if (!fish) continue;
      for (const { key, value } of [...fish.attrList, ...fish.exAttrList])
        total[key] = (total[key] ?? 0) + sign * value;
    }
    return total;
  }

  getPower(added?: FishInfo, removed?: FishInfo): number {
    return EquipData.Instance.powerOf(this.getAttrTotal(added, removed));
  }

  /** What that change would add to the fight power that the server reports. */
  powerGain(added: FishInfo, removed?: FishInfo): number {
    return this.getPower(added, removed) - RoleData.Instance.rolebase.fightPower;
  }

  /** Whether a catch raises the fight power, on a free seat or in the place of any fish. */
  raisesPower(fish: FishInfo): boolean {
    if (this.canInput(fish)) return this.powerGain(fish) > 0;
    return this.getReplaceFish(fish).some(kept => this.powerGain(fish, kept) > 0);
  }

  /** What the main attributes of the tank fish, the collection and the tank levels add, by ascending attribute. */
  getTotalAttr(): KeyVal[] {
    const granted = [
      ...this.tankFish.flatMap(({ attrList }) => attrList.map(({ key, value }) => ({ key, val: value }))),
      ...fishTypes.flatMap(type => {
        const levels = this.getIdentification()[type - 1] ?? [];
        return levels.slice(0, this.collectionLevel(type)).flatMap(({ attr }) => attr);
      }),
      ...this.tankRows.flatMap(({ config, LvAttr }) => (config.Id <= this.tankLevel ? LvAttr : [])),
    ];
    const sums = new Map<number, number>();
    for (const { key, val } of granted) sums.set(key, (sums.get(key) ?? 0) + val);
    return [...sums].map(([key, val]) => ({ key, val })).sort((a, b) => a.key - b.key);
  }

  // The collection

  /** The row of a breed's lowest quality. */
  getFishByBreedIds(breed: number): FishRow | undefined {
    return TableHelper.getTableRow('FishItemCfg', breed, 'Breed');
  }

  /** The first row of each breed of a type. */
  breedsOf(type: number): FishRow[] {
    const breeds = new Map<number, FishRow>();
    for (const row of TableHelper.getAllRows('FishItemCfg')) {
      if (row.config.Type === type && !breeds.has(row.config.Breed)) breeds.set(row.config.Breed, row);
    }
    return [...breeds.values()];
  }

  getCollect(breed: number): serverproto.FishCollectData | undefined {
    return this.collected.find(({ fishBreed }) => fishBreed === breed);
  }

  /** No larger fish of its breed has been caught. */
  isNew(fish: FishInfo): boolean {
    const { Breed } = kindOf(fish);
    return !this.collected.some(({ fishBreed, fishSize }) => fishBreed === Breed && fishSize > fish.fishSize);
  }

  /** The levels of the collection, as [type − 1][level − 1]. */
  getIdentification(): RowOf<'FishIdentificationCfg'>[][] {
    if (this.identification) return this.identification;
    const byType = fishTypes.map((): RowOf<'FishIdentificationCfg'>[] => []);
    for (const row of TableHelper.getAllRows('FishIdentificationCfg')) {
      const levels = byType[row.condition.key - 1];
      if (levels) levels[row.config.Level - 1] = row;
    }
    this.identification = byType;
    return byType;
  }

  collectionLevel(type: number): number {
    const count = this.breedsOf(type).filter(({ config }) => this.getCollect(config.Breed)).length;
    const reached = this.getIdentification()[type - 1]?.filter(({ condition }) => condition.val <= count);
    return reached?.at(-1)?.config.Level ?? 0;
  }

  private get collected(): serverproto.FishCollectData[] {
    return this.roleFishing?.collectList.flatMap(({ fishList }) => fishList) ?? [];
  }

  // What waits for the player

  get orders(): readonly serverproto.FishingTaskData[] {
    return this.roleFishing?.fishTask?.taskList ?? [];
  }

  get haveFinishOrder(): boolean {
    return this.orders.some(({ state }) => state === E_FISH_ORDER_STATE.TASK_STATE_COMPLETED);
  }

  /** Every order has been claimed. */
  get isFinishAllOrder(): boolean {
    return !this.haveFinishOrder && this.orders.every(({ state }) => state !== E_FISH_ORDER_STATE.TASK_STATE_NONE);
  }

  /** The purchase of the fishing card; nothing while the player has none. */
  get privilegeCard(): serverproto.PayShopItem | null {
    return PayData.Instance.getPayShopItem(PayGoodsType.EPayType_MonthCard, ERechargeMonthId.FISH);
  }

  /** The card's reward of the day has not been claimed. */
  get privilegeReward(): boolean {
    return Boolean(this.privilegeCard?.reward.length);
  }

  get canRaiseRod(): boolean {
    return affords(this.rodRes, this.rodRow?.config.Cost);
  }

  get canRaiseTank(): boolean {
    return affords(this.boxRes, this.tankRow?.config.Cost);
  }
}

/** The top level costs 0. */
const affords = (itemId: number, cost = 0) => cost > 0 && player.ownNum(itemId) >= cost;
