import { type KeyVal, strToKv } from '../../core/cellText';
import { ELocalStorage } from '../../core/ELocalStorage';
import { EGlobalId } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { player } from '../../data/player';
import type { Row_SeasonPetBossCfg, Row_SeasonPetDrawCfg } from '../../data/rows/seasons';
import type { serverproto } from '../../net/schema';
import { G_PetData } from '../../pet/PetData';
import type { Waiting } from '../../ui/redpoint/checks';
import { allKinds, bestFirst, type Candidate, candidateOf, doubleFirst } from '../pets/SeasonPetCFGUtils';

export type Boss = Row_SeasonPetBossCfg;
export type Prize = Row_SeasonPetDrawCfg;

/** The looks of the price bands, cheapest first. */
export const priceBands = [
  { frame: 'UIMainWin/UI_Season/s_bg_frame_r22_green', color: '#48b133' },
  { frame: 'UIMainWin/UI_Season/s_bg_frame_r22_blue', color: '#3881ef' },
  { frame: 'UIMainWin/UI_Season/s_bg_frame_r22_purple', color: '#a838ef' },
  { frame: 'UIMainWin/UI_Season/s_bg_frame_r22_orange', color: '#ef7d38' },
] as const;

const globalCosts = (id: number): KeyVal[] => strToKv(String(TableHelper.getGlobalValue(id)));
const globalNumber = (id: number): number => Number(TableHelper.getGlobalValue(id));
const times = ({ key, val }: KeyVal, factor: number): KeyVal => ({ key, val: val * factor });

/** Whether the player holds a cost in full. What is free never counts. */
export const canAfford = ({ key, val }: KeyVal): boolean => key > 0 && player.ownNum(key) >= Math.max(1, val);

/** What the client knows of the pet crusade, and all that follows from it. Seats count from 0. */
export class CrusadeState {
  /** Nothing unless the player is in a pet crusade. */
  seasonPet: serverproto.RoleSeasonPetData | undefined;
  /** Held supplies and prices; fetched on demand. */
  rewardInfo: serverproto.SCRoSeasonPetRewardInfoAck | undefined;
  /** Ask before a price refresh. */
  refreshTips = true;
  /** The quick crusade buys ten blocks. */
  petBuyTen = false;

  get petLotteryTen(): boolean {
    return LocalStorage.get(ELocalStorage.season_1_summon_ten) === true;
  }

  set petLotteryTen(on: boolean) {
    LocalStorage.set(ELocalStorage.season_1_summon_ten, on);
  }

  get jumpPetLotteryAni(): boolean {
    return LocalStorage.get(ELocalStorage.season_1_summon_anim) === true;
  }

  set jumpPetLotteryAni(on: boolean) {
    LocalStorage.set(ELocalStorage.season_1_summon_anim, on);
  }

  /** The points that can be spent. */
  get score(): number {
    return Math.max(0, (this.seasonPet?.totalScore ?? 0) - (this.seasonPet?.usedScore ?? 0));
  }

  get badge(): number {
    return this.seasonPet?.funcIcon ?? 0;
  }

  // Bosses, seats and income

  getPetBossList(): Boss[] {
    return this.seasonPet ? TableHelper.getTableRows('SeasonPetBossCfg', this.seasonPet.activityId, 'SeasonId') : [];
  }

  isPetBossUnlock(bossId: number): boolean {
    return this.seasonPet?.unlockPosition[bossId] !== undefined;
  }

  isPetBossPosUnlock(bossId: number, seat: number): boolean {
    return this.seasonPet?.unlockPosition[bossId]?.pos.includes(seat) ?? false;
  }

  getBossPet(bossId: number, seat: number): serverproto.SeasonPetExpedition | undefined {
    return this.seasonPet?.expedition.find(entry => entry.bossId === bossId && entry.position === seat);
  }

  /** Where a pet sits. */
  getPetInfo(petId: number | undefined): serverproto.SeasonPetExpedition | undefined {
    return this.seasonPet?.expedition.find(entry => entry.petId === petId);
  }

  isPetBattle(petId: number | undefined): boolean {
    return this.getPetInfo(petId) !== undefined;
  }

  haveExpeditionPet(): boolean {
    return Boolean(this.seasonPet?.expedition.length);
  }

  haveIdlePet(): boolean {
    return Object.values(G_PetData.getPetList()).some(({ petId }) => !this.isPetBattle(petId));
  }

  /** The pet on a seat, with what it earns there. */
  seatedPet({ config }: Boss, seat: number): Candidate | undefined {
    const pet = G_PetData.getPetDataByPetId(this.getBossPet(config.Id, seat)?.petId);
    return pet && candidateOf(pet, config);
  }

  /** The player's pets, then the kinds never obtained; those that hit the weakness first, idle before seated ones. */
  getPetList({ config }: Boss): Candidate[] {
    const seated = ({ petId }: Candidate) => Number(this.isPetBattle(petId));
    const sorted = (pets: { configId: number; petId?: number }[]) =>
      pets
        .map(pet => candidateOf(pet, config))
        .sort((a, b) => doubleFirst(a, b) || seated(a) - seated(b) || bestFirst(a, b));
    const unknown = allKinds().filter(configId => !G_PetData.isPetOwned(configId));
    return [...sorted(Object.values(G_PetData.getPetList())), ...sorted(unknown.map(configId => ({ configId })))];
  }

  /** The supplies that a boss yields in one period. */
  prizeBoss(boss: Boss): KeyVal {
    const val = boss.petUnlock.reduce((sum, _, seat) => sum + (this.seatedPet(boss, seat)?.gain ?? 0), 0);
    return { key: boss.config.Item, val };
  }

  get periodMinutes(): number {
    return globalNumber(EGlobalId.seasonPetIncomeSeconds) / 60;
  }

  /** Server milliseconds of the next settlement. */
  get nextRewardTime(): number {
    return 1000 * (this.seasonPet?.nextReward ?? 0);
  }

  /** The income that waits to be claimed. */
  todoReward(): KeyVal[] {
    return Object.entries(this.seasonPet?.todoReward ?? {}).map(([key, val]) => ({ key: Number(key), val }));
  }

  get quickCount(): number {
    return this.petBuyTen ? 10 : 1;
  }

  get quickCost(): KeyVal {
    return times(globalCosts(EGlobalId.quickExpeditionPrice)[0]!, this.quickCount);
  }

  // Supplies and prices

  /** The item ids of the season's supplies. */
  get bossRewards(): number[] {
    return this.getPetBossList().map(({ config }) => config.Item);
  }

  getPetSeasonResNum(itemId: number): number {
    return this.rewardInfo?.item[itemId] ?? 0;
  }

  getPetSeasonResPrice(itemId: number): number {
    return this.rewardInfo?.self?.price[itemId] ?? 0;
  }

  getPriceBands(itemId: number): { min: number; max: number }[] {
    return TableHelper.getTableRow('SeasonPetPriceCfg', itemId, 'Item')?.prices ?? [];
  }

  /** The band of a price, by default the player's own. A price outside all bands counts as the first. */
  getPetResPriceStage(itemId: number, price = 0): number {
    const asked = price || this.getPetSeasonResPrice(itemId);
    return Math.max(
      0,
      this.getPriceBands(itemId).findIndex(({ min, max }) => min <= asked && asked <= max),
    );
  }

  getPetResColor(itemId: number): string {
    return priceBands[this.getPetResPriceStage(itemId)]!.frame;
  }

  getPetPriceColor(itemId: number, price: number): string {
    return priceBands[this.getPetResPriceStage(itemId, price)]!.color;
  }

  /** Seconds until the prices change. */
  get petHandInRefreshTime(): number {
    return Math.max(
      0,
      Math.ceil((Number(this.rewardInfo?.priceRefreshTime ?? 0) - TimeMgr.Instance.serverTime) / 1000),
    );
  }

  /** The cost of the next price refresh; nothing once the day's refreshes are used up. */
  get refreshCost(): KeyVal | undefined {
    const made = this.seasonPet?.priceRefresh;
    if (made === undefined || made >= globalNumber(EGlobalId.seasonSuppliesRefreshesPerDay)) return undefined;
    const costs = globalCosts(EGlobalId.seasonSuppliesRefreshPrices);
    return costs[Math.min(made, costs.length - 1)];
  }

  // The treasury

  get prizes(): Prize[] {
    return this.seasonPet ? TableHelper.getTableRows('SeasonPetDrawCfg', this.seasonPet.activityId, 'SeasonId') : [];
  }

  get lotteryCount(): number {
    return this.petLotteryTen ? 10 : 1;
  }

  /** The cost of the chosen number of draws. */
  get lotteryNeed(): KeyVal {
    return times(globalCosts(EGlobalId.treasuryDrawPrice)[0]!, this.lotteryCount);
  }

  /** Draws still to be made before the animation may be skipped. */
  get drawsUntilSkip(): number {
    return Math.max(0, globalNumber(EGlobalId.treasuryDrawsBeforeSkip) - (this.seasonPet?.drawData?.totalCount ?? 0));
  }

  get drawsUntilGuarantee(): number {
    const length = this.prizes.find(({ config }) => config.Num)?.config.Num ?? 0;
    return Math.max(0, length - (this.seasonPet?.drawData?.pityCount ?? 0));
  }

  /** How often a limited prize was drawn. */
  getLimitNum(prizeId: number): number {
    return this.seasonPet?.drawData?.item[prizeId] ?? 0;
  }

  /** Limited prizes left. */
  get limitPrizeNum(): number {
    return this.prizes.reduce((sum, { config: { Id, Limit } }) => sum + (Limit && Limit - this.getLimitNum(Id)), 0);
  }

  // Red points

  haveFreeRefresh(): boolean {
    return this.refreshCost?.val === 0;
  }

  canGetPrize(): boolean {
    return this.todoReward().length > 0;
  }

  canHandIn(): boolean {
    return this.bossRewards.some(itemId => this.getPetSeasonResNum(itemId) > 0);
  }

  /** A locked boss, or a locked seat of an open one, can be paid for. */
  canUnlock(): boolean {
    return this.getPetBossList().some(({ config: { Id }, bossUnlock, petUnlock }) =>
      this.isPetBossUnlock(Id)
        ? petUnlock.some((cost, seat) => !this.isPetBossPosUnlock(Id, seat) && canAfford(cost))
        : canAfford(bossUnlock),
    );
  }

  canLottery(): boolean {
    return this.seasonPet !== undefined && canAfford(this.lotteryNeed);
  }

  rdpCheckExpedition(): Waiting {
    return this.canGetPrize() || ((this.haveFreeRefresh() || this.canHandIn() || this.canUnlock()) && 'hint');
  }

  rdpCheckEntrance(): Waiting {
    return this.rdpCheckExpedition() || (this.canLottery() && 'hint');
  }
}
