import { makeData } from '../../core/DataMgr';
import { EGlobalId, EItemId, ESeasonType } from '../../core/Enums';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { G_PetData } from '../../pet/PetData';
import { supplyRedPoints, type Waiting } from '../../ui/redpoint/checks';
import { supplySeasonGame } from '../core/seasonGames';
import {
  allKinds,
  bestFirst,
  type Candidate,
  candidateOf,
  doubleFirst,
  type SeasonBoss,
  SeasonPetBossCFGUtils,
} from '../pets/SeasonPetCFGUtils';
import { ScheduledSeason } from '../schedule/ScheduledSeason';

/** The pet schedule: pets on positions in front of one boss earn score every five minutes. Positions count from 1. */
export class SeasonPetScheduleData extends ScheduledSeason<serverproto.RoleSeasonSilverData> {
  protected readonly types = [ESeasonType.PET_SCHEDULE];

  /** Seconds between two settlements. */
  get __petScoreDuration__(): number {
    return Number(GlobalCFGUtils.get(EGlobalId.seasonPetIncomeSeconds));
  }

  getBoss(seasonId: number | undefined): SeasonBoss | undefined {
    return SeasonPetBossCFGUtils.getCFGBySeasonId(seasonId)[0];
  }

  getBossId(seasonId: number | undefined): number | undefined {
    return this.getBoss(seasonId)?.Id;
  }

  getScore(): number {
    return this.m_data?.totalScore ?? 0;
  }

  getSoulScore(): number {
    return this.m_data?.soulScore ?? 0;
  }

  /** Settled, but not yet collected. */
  getAccScore(): number {
    return this.m_data?.accScore ?? 0;
  }

  /** Server milliseconds of the next settlement. It stays in the past until a notice tells of that one. */
  get nextSettlementTime(): number {
    return 1000 * (Number(this.m_data?.lastRewardTime ?? 0) + this.__petScoreDuration__);
  }

  getScoreExchangeCost(): { cost: { Id: number; num: number }; score: number } {
    const { cost, score } = GlobalCFGUtils.get(EGlobalId.soulExchange);
    return { cost: { Id: EItemId.petrune, num: cost }, score };
  }

  // The lineup

  getPositions(seasonId: number | undefined): number[] {
    return SeasonPetBossCFGUtils.getPositionUnlock(this.getBossId(seasonId)).map((_, index) => index + 1);
  }

  checkLineupPosIsUnlock(seasonId: number | undefined, pos: number): boolean {
    const needed = SeasonPetBossCFGUtils.getPositionUnlockByPos(this.getBossId(seasonId), pos - 1);
    return needed !== undefined && this.getScore() >= needed.num;
  }

  getPetLineup(): Readonly<Record<number, serverproto.PetOnBattleData>> {
    return this.m_data?.battleList ?? {};
  }

  getPetLineupPos(petId: number | undefined): number | undefined {
    const [pos] = Object.entries(this.getPetLineup()).find(([, entry]) => entry.petId === petId) ?? [];
    return pos === undefined ? undefined : Number(pos);
  }

  getPetLineupPetId(pos: number): number | undefined {
    return this.getPetLineup()[pos]?.petId;
  }

  /** The pet on a position, if the player still has it. */
  getLineupPet(seasonId: number, pos: number): Candidate | undefined {
    const pet = G_PetData.getPetDataByPetId(this.getPetLineupPetId(pos));
    return pet && candidateOf(pet, this.getBoss(seasonId));
  }

  /** What the whole lineup earns in one period. */
  getPetOnLineupTotalScore(seasonId: number): number {
    return this.getPositions(seasonId).reduce((sum, pos) => sum + (this.getLineupPet(seasonId, pos)?.gain ?? 0), 0);
  }

  /** The lineup in its order, then the other pets, then the kinds that the player does not have. */
  getPetChooseList(seasonId: number): Candidate[] {
    const boss = this.getBoss(seasonId);
    const sorted = (pets: { configId: number; petId?: number }[]) =>
      pets.map(pet => candidateOf(pet, boss)).sort((a, b) => doubleFirst(a, b) || bestFirst(a, b));
    const missing = allKinds().filter(configId => !G_PetData.getPetByConfigId(configId));
    return [
      ...this.getPositions(seasonId).flatMap(pos => this.getLineupPet(seasonId, pos) ?? []),
      ...sorted(Object.values(G_PetData.getPetList()).filter(({ petId }) => !this.getPetLineupPos(petId))),
      ...sorted(missing.map(configId => ({ configId }))),
    ];
  }

  // Red points

  rdpCheckScheduleScoreExchange(): boolean {
    return this.runningSeasonId !== undefined && this.getSoulScore() >= this.getScoreExchangeCost().cost.num;
  }

  rdpCheckScoreAcc(): boolean {
    return this.runningSeasonId !== undefined && this.getAccScore() > 0;
  }

  /** The position, or without one any, is open and empty while a pet stands idle. */
  rdpCheckPetPos(pos?: number): boolean {
    const seasonId = this.runningSeasonId;
    const isFree = (one: number) => this.checkLineupPosIsUnlock(seasonId, one) && !this.getPetLineupPetId(one);
    const positions = pos === undefined ? this.getPositions(seasonId) : [pos];
    return positions.some(isFree) && G_PetData.getOwnsPetIds().some(petId => !this.getPetLineupPos(petId));
  }

  rdpCheckRewardTab(): boolean {
    return (
      this.rdpCheckScheduleSpecialReward() || this.rdpCheckScheduleScoreExchange() || this.rdpCheckScheduleReward()
    );
  }

  rdpCheckCrusadeTab(): Waiting {
    return this.rdpCheckScoreAcc() || (this.rdpCheckPetPos() && 'hint');
  }

  rdpCheckEntrance(): Waiting {
    return this.rdpCheckRewardTab() || this.rdpCheckCrusadeTab();
  }

  // Requests: each rejects with a `Refusal`.

  /** Puts a pet on a position; one that stands there already is taken off. */
  requestUpdateLineup(position: number, petId: number) {
    const takeOff = this.getPetLineupPetId(position) === petId;
    return request('SEASON_SILVER_PET_BATTLE', { position, petId: takeOff ? 0 : petId });
  }

  requestPetScoreRewards() {
    return request('SEASON_SILVER_GET_PET_SCORE');
  }

  requestScoreExchange() {
    return request('SEASON_SILVER_SOUL_EXCHANGE');
  }
}

export const G_SeasonPetScheduleData = makeData('SeasonPetScheduleData', SeasonPetScheduleData);

supplySeasonGame('silver', G_SeasonPetScheduleData);

supplyRedPoints({
  SEASON_PET_SCHEDULE_SPECIAL_REWARD: () => G_SeasonPetScheduleData.rdpCheckScheduleSpecialReward(),
  SEASON_PET_SCHEDULE_SOUL_SCORE_EXCHANGE: () => G_SeasonPetScheduleData.rdpCheckScheduleScoreExchange(),
  SEASON_PET_SCHEDULE_REWARD_TAB: () => G_SeasonPetScheduleData.rdpCheckRewardTab(),
  SEASON_PET_SCHEDULE_TAB: () => G_SeasonPetScheduleData.rdpCheckCrusadeTab(),
});
