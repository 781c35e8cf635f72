import { COMMON_MSG, DATA_CHANGE, EGlobalId, EItemId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { player } from '../../data/player';
import { CardsData } from '../../mount_card/card/CardsData';
import { OptimisticValue } from '../../net/OptimisticValue';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { type ESeasonSkipAnimation, storedSkipAnimation } from '../core/skipAnimation';
import { ScheduledSeason } from '../schedule/ScheduledSeason';
import {
  type BattleCard,
  type BattleReport,
  fullHitPoints,
  LINEUP_SLOTS,
  scoreOf,
  simulateFight,
} from './cardBattleRules';
import { SeasonCardCFGUtils, SeasonCardWeakCFGUtils } from './SeasonCardCFGUtils';

type CardRecord = serverproto.RoleSeasonCardVersusData | serverproto.RoleSeasonMedusaData;

export const slots: readonly number[] = Array.from({ length: LINEUP_SLOTS }, (_, slot) => slot);

export const isSpent = ({ hp, hpMax }: BattleCard): boolean => hp <= 0 && hpMax > 0;

/** The data object of a card battle: bosses, the cards' hit points, the lineup and the fight. */
export abstract class CardBattleSeason<R extends CardRecord = CardRecord> extends ScheduledSeason<R> {
  readonly __scoreItemId__ = EItemId.seasonCardBattleScore;

  /** The token that a fight costs. */
  abstract get __battleCost__(): { Id: number; num: number };
  /** Tokens come back over time while the player owns fewer. */
  abstract get __battleCostRecoverLimit__(): number;
  protected abstract readonly skipAnimationKey: string;
  private readonly chosenLineup = new OptimisticValue<number[]>(() =>
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.SEASON_UPDATE),
  );

  override clear(): void {
    super.clear();
    this.chosenLineup.clear();
  }

  /** The items that a fight may drop. */
  get __battleRewardIds__(): readonly number[] {
    return GlobalCFGUtils.get(EGlobalId.cardBattleRewardPreview);
  }

  /** A card's hit points at level and stage 1, by quality. */
  get __battleCardHpBase__(): readonly { quality: number; num: number }[] {
    return GlobalCFGUtils.get(EGlobalId.cardBattleHitPoints);
  }

  /** The shares of that base which each further level and stage adds. */
  get __cardHpLevelRatio__(): number {
    return GlobalCFGUtils.get(EGlobalId.cardBattleHitPointsPerLevel);
  }

  get __cardHpStageRatio__(): number {
    return GlobalCFGUtils.get(EGlobalId.cardBattleHitPointsPerStage);
  }

  // Bosses and score

  /** The current round, from 1. */
  getCurrentId(): number | undefined {
    return this.m_data?.round || undefined;
  }

  /** The row of the current round. */
  get boss() {
    return SeasonCardCFGUtils.getCFGById(this.getCurrentId());
  }

  getCurrentBossHp(): { hp: number; maxHp: number } {
    return { hp: Number(this.m_data?.bossHp ?? 0), maxHp: this.boss?.BossHp ?? 0 };
  }

  getScore(): number {
    return this.m_data?.score ?? 0;
  }

  getCurrentRound(seasonId: number): { current: number; total: number } {
    const total = SeasonCardCFGUtils.getCFGBySeasonId(seasonId).length;
    return { current: this.isAllRoundComplete() ? total : Math.min(total, this.boss?.Round ?? 0), total };
  }

  isRoundPass(round: number): boolean {
    return (this.m_data?.round ?? 0) > round;
  }

  isAllRoundComplete(): boolean {
    return this.getCurrentId() !== undefined && !this.boss;
  }

  /** Seconds to the next token, negative when it is overdue; nothing while none is coming. */
  getBattleCostRecoverTime(): number | undefined {
    const time = Number(this.m_data?.nextRecoverTime ?? 0);
    if (!time || player.ownNum(this.__battleCost__.Id) >= this.__battleCostRecoverLimit__) return undefined;
    return (time - TimeMgr.Instance.serverTime) / 1000;
  }

  getSettingSkipAnimation(): ESeasonSkipAnimation {
    return storedSkipAnimation(this.skipAnimationKey);
  }

  setSettingSkipAnimation(choice: ESeasonSkipAnimation): void {
    LocalStorage.set(this.skipAnimationKey, choice);
  }

  // Cards

  /** The card id in each slot; 0 in an empty one. */
  getBattleCardLineup(): number[] {
    const lineup = this.chosenLineup.value ?? this.m_data?.lineup;
    return slots.map(slot => lineup?.[slot] ?? 0);
  }

  getBattleCardByPos(slot: number): BattleCard | undefined {
    return this.getCertainCardData(this.getBattleCardLineup()[slot] ?? 0);
  }

  getBattleCards(): BattleCard[] {
    return slots.flatMap(slot => this.getBattleCardByPos(slot) ?? []);
  }

  getBattleCardPosById(cardId: number): number | undefined {
    const slot = this.getBattleCardLineup().indexOf(cardId);
    return cardId && slot >= 0 ? slot : undefined;
  }

  checkCardDamageUp(cardId: number): boolean {
    return SeasonCardWeakCFGUtils.getCFGById(this.boss?.WeaknessId)?.DoubleDmg.includes(cardId) ?? false;
  }

  getCardBaseHp(cardId: number): number {
    const quality = TableHelper.getConfig('CardCfg', cardId)?.Quality || 1;
    return this.__battleCardHpBase__.find(entry => entry.quality === quality)?.num ?? 0;
  }

  /** Full hit points; nothing for a card that is not owned. */
  calCardHp(cardId: number): number | undefined {
    const card = CardsData.Instance.ownedCards.find(({ configId }) => configId === cardId);
    const ratios = { level: this.__cardHpLevelRatio__, stage: this.__cardHpStageRatio__ };
    return card && fullHitPoints(this.getCardBaseHp(cardId), card, ratios);
  }

  /** Nothing for a card that is not owned. One that has not fought yet has its full hit points. */
  getCertainCardData(id: number): BattleCard | undefined {
    const full = id ? this.calCardHp(id) : undefined;
    if (full === undefined) return undefined;
    const info = this.m_data?.cardInfo[id];
    const hpMax = Number(info?.HpMax ?? 0);
    return {
      id,
      hpMax: hpMax || full,
      hp: hpMax ? Number(info!.Hp) : full,
      lineupPos: this.getBattleCardPosById(id),
      damageUp: this.checkCardDamageUp(id),
    };
  }

  /** All owned cards: the lineup, then the others with the most useful first, then the spent ones. */
  getCardChooseList(): BattleCard[] {
    const others = CardsData.Instance.ownedCards
      .flatMap(({ configId }) => this.getCertainCardData(configId) ?? [])
      .filter(({ lineupPos }) => lineupPos === undefined);
    return [
      ...this.getBattleCards(),
      ...others
        .filter(card => !isSpent(card))
        .sort((a, b) => Number(b.damageUp) - Number(a.damageUp) || b.hp - a.hp || b.id - a.id),
      ...others.filter(isSpent).sort((a, b) => a.id - b.id),
    ];
  }

  /** The slot is empty, and a card and a token are there to fight with. */
  rdbCheckLineupPos(slot: number | undefined): boolean {
    if (slot === undefined || !this.m_data || this.isAllRoundComplete()) return false;
    const { Id, num } = this.__battleCost__;
    if (player.ownNum(Id) < num || this.getBattleCardByPos(slot)) return false;
    return this.getCardChooseList().some(({ hp, lineupPos }) => hp > 0 && lineupPos === undefined);
  }

  rdbCheckLineup(): boolean {
    return slots.some(slot => this.rdbCheckLineupPos(slot));
  }

  // The fight

  /** How a fight with the current lineup would go. */
  battleReport(): BattleReport {
    const lineup = this.getBattleCardLineup().flatMap(id => (id ? (this.getCertainCardData(id) ?? []) : [undefined]));
    return simulateFight(lineup, this.getCurrentBossHp().hp);
  }

  calcuScore(report: BattleReport): number {
    return scoreOf(report, GlobalCFGUtils.get(EGlobalId.cardBattleScore) ?? { hp: 1, score: 1 });
  }

  /** Puts a card into a slot, or takes it out when it sits there already. Without a card it empties the slot. */
  requestUpdateLineup(slot: number, cardId = 0): Promise<boolean> {
    const lineup = this.getBattleCardLineup().map(id => (id === cardId ? 0 : id));
    if (this.getBattleCardPosById(cardId) !== slot) lineup[slot] = cardId;
    return this.sendLineup(lineup);
  }

  /** Seats the most useful cards that can still fight. False when there are none. */
  async requestFillLineup(): Promise<boolean> {
    const living = this.getCardChooseList().filter(card => !isSpent(card));
    return living.length > 0 && this.sendLineup(slots.map(slot => living[slot]?.id ?? 0));
  }

  /** Empties the slots of all spent cards in one request. */
  requestRemoveSpentCards(): Promise<boolean> {
    const living = (slot: number) => {
      const card = this.getBattleCardByPos(slot);
      return card && card.hp > 0 ? card.id : 0;
    };
    return this.sendLineup(slots.map(living));
  }

  private async sendLineup(lineup: number[]): Promise<boolean> {
    await this.chosenLineup.send(lineup, lineup => request('CARD_VERSUS_SET_LINEUP', { lineup }));
    return true;
  }

  requestFightResult(): Promise<serverproto.SCCardVersusFightAck> {
    return request('CARD_VERSUS_FIGHT');
  }
}
