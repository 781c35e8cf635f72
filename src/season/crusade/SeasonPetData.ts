import { COMMON_MSG, DATA_CHANGE, EItemId, SEASON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { supplyCurrency } from '../../data/counts';
import { RoleData } from '../../hero/RoleData';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import type { Reward } from '../../ui/GameMgr';
import { SeasonIns } from '../core/SeasonIns';
import { type SeasonGame, supplySeasonGame } from '../core/seasonGames';
import { TREASURY_STYLE } from '../pets/petYield';
import { CrusadeState } from './CrusadeState';

type PetRecord = serverproto.RoleSeasonPetData;

/**
 * The data object of the pet crusade. Its requests reject with a `Refusal`. The record changes only by notices;
 * the held supplies are in none, so replies keep them up to date.
 */
export class SeasonPet extends CrusadeState implements SeasonGame<PetRecord> {
  private lastSeatChange: Promise<unknown> = Promise.resolve();
  /** The run of the season to which the supplies belong. */
  private run: number | undefined;

  /** At a login or reconnect, and at a logout, when there is no season. */
  setData(record: PetRecord | undefined): void {
    this.seasonPet = record;
    this.run = SeasonIns.curSeason?.seasonId;
    if (SeasonIns.curSeason) {
      this.fetchQuietly();
      return;
    }
    this.rewardInfo = undefined;
    this.refreshTips = true;
    this.petBuyTen = false;
  }

  changeeData(record: PetRecord | undefined): void {
    const run = SeasonIns.curSeason?.seasonId;
    const beganOrEnded = run !== this.run || !record !== !this.seasonPet;
    this.run = run;
    this.seasonPet = record;
    if (beganOrEnded) this.rewardInfo = undefined;
    if (beganOrEnded && record) this.fetchQuietly();
    EventMgr.Instance.GameEvent.Dispatch(SEASON_MSG.PET_CHANGE);
  }

  getGiftShopData(): serverproto.GiftShopData | undefined {
    return this.seasonPet?.gift ?? undefined;
  }

  getTaskData(): readonly serverproto.StageTaskData[] | undefined {
    return this.seasonPet?.task;
  }

  // The expedition

  bossUnlock(bossId: number) {
    return request('RO_SEASON_PET_BOSS_UNLOCK', { bossId });
  }

  petUnlock(bossId: number, pos: number) {
    return request('RO_SEASON_PET_POS_UNLOCK', { bossId, pos });
  }

  /** Puts an idle pet on an empty seat, or takes it off. */
  expedition(bossId: number, expedition: boolean, pos: number, petId: number) {
    return request('RO_SEASON_PET_EXPEDITION', { bossId, expedition, pos, petId });
  }

  /** Brings a pet onto a seat; if it sat elsewhere, the seat's pet goes there. */
  changeSeat(bossId: number, seat: number, petId: number): Promise<true> {
    // It takes several steps, so it waits for the end of the change before.
    const change = this.lastSeatChange.then(() => this.moveTo(bossId, seat, petId));
    this.lastSeatChange = change.catch(() => {});
    return change;
  }

  /** All steps leave at once: a player who quits the game right after the tap finds no seat left empty. */
  private async moveTo(bossId: number, seat: number, petId: number): Promise<true> {
    const former = this.getPetInfo(petId);
    const other = this.getBossPet(bossId, seat);
    const steps = [
      former && this.expedition(former.bossId, false, former.position, petId),
      other && this.expedition(bossId, false, seat, other.petId),
      this.expedition(bossId, true, seat, petId),
      former && other && this.expedition(former.bossId, true, former.position, other.petId),
    ];
    // One may be refused while others are still on their way, and the player is to see what all of them have done.
    await Promise.allSettled(steps);
    await Promise.all(steps);
    return true;
  }

  /** Claims the pending income. */
  async expeditionPrize(): Promise<readonly Reward[]> {
    const reply = await request('RO_SEASON_PET_REWARD_DRAW');
    return this.addSupplies(reply.totalReward);
  }

  /** The quick crusade. */
  async buy(): Promise<readonly Reward[]> {
    const reply = await request('RO_SEASON_PET_REWARD_BUY', { count: this.quickCount });
    return this.addSupplies(reply.reward);
  }

  private addSupplies(gained: readonly Reward[]): readonly Reward[] {
    const info = this.rewardInfo;
    if (info) for (const { key, value } of gained) info.item = { ...info.item, [key]: (info.item[key] ?? 0) + value };
    EventMgr.Instance.GameEvent.Dispatch(SEASON_MSG.PET_REWARDINFO_CHANGE);
    return gained;
  }

  // The hand-in

  async getPetRewardInfo(): Promise<void> {
    this.rewardInfo = await request('RO_SEASON_PET_REWARD_INFO');
    EventMgr.Instance.GameEvent.Dispatch(SEASON_MSG.PET_REWARDINFO_CHANGE);
    // Held supplies light the entrance.
    if (this.canHandIn()) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ROLE);
  }

  private fetchQuietly(): void {
    this.getPetRewardInfo().catch(error => logger.warn('The supplies were not fetched', error));
  }

  /** Hands in supplies at the price of the role `priceUid`, and gives the points gained. */
  async submit(itemId: number, itemCount: number, priceUid: string, curPrice: number): Promise<number> {
    const before = this.rewardInfo?.score ?? 0;
    const { reward, score } = await request('RO_SEASON_PET_REWARD_SUBMIT', { itemId, itemCount, priceUid, curPrice });
    if (this.rewardInfo) Object.assign(this.rewardInfo, { item: { ...this.rewardInfo.item, ...reward }, score });
    EventMgr.Instance.GameEvent.Dispatch(SEASON_MSG.PET_REWARDINFO_CHANGE);
    return score - before;
  }

  /** Draws new prices for the player, and fetches them. */
  async submitPriceRefresh(): Promise<void> {
    await request('RO_SEASON_PET_PRICE_REFRESH');
    await this.getPetRewardInfo();
  }

  // The treasury

  async lottery(count: number): Promise<readonly Reward[]> {
    return (await request('ROLE_LIMIT_DRAW', { count, style: TREASURY_STYLE })).reward;
  }
}

export const SeasonPetData = new SeasonPet();

supplySeasonGame('pet', SeasonPetData);

const scrolls = (itemId: number) => SeasonPetData.getPetSeasonResNum(itemId);
supplyCurrency({
  [EItemId.season1_point]: () => SeasonPetData.score,
  // Badges are kept between two crusades, when no season record carries them.
  [EItemId.season1_badge]: itemId => SeasonPetData.seasonPet?.funcIcon ?? RoleData.Instance.resource(itemId),
  [EItemId.item_season1_xx]: scrolls,
  [EItemId.item_season1_bj]: scrolls,
  [EItemId.item_season1_sb]: scrolls,
  [EItemId.item_season1_lj]: scrolls,
  [EItemId.item_season1_fj]: scrolls,
  [EItemId.item_season1_xy]: scrolls,
});
