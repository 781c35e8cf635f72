import { CARD_MSG, DATA_CHANGE, EUnlockId } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { TimeMgr } from '../../../core/TimeMgr';
import { Label, ProgressBar, RichText, register, stopTweens, Toggle, tween } from '../../../engine';
import { CardsData } from '../../../mount_card/card/CardsData';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { ECostShow, item_cost } from '../../../ui/items/item_cost';
import { item_tools } from '../../../ui/items/item_tools';
import { showPayable } from '../../../ui/items/showAffordable';
import { openUI } from '../../../ui/page/opening';
import { RedPoint } from '../../../ui/redpoint/RedPoint';
import { CountdownText } from '../../../ui/widgets/Countdown';
import { UIbase } from '../../../ui/window/UIbase';
import { ESeasonSkipAnimation } from '../../core/skipAnimation';
import { openIfUnlocked, showBackground } from '../../window/pageParts';
import { type CardBattleSeason, isSpent, slots } from '../CardBattleSeason';
import type { BattleReport, BattleRound } from '../cardBattleRules';
import { SeasonCardCFGUtils } from '../SeasonCardCFGUtils';
import { G_SeasonDataCardBattleData } from '../SeasonDataCardBattleData';
import { SeasonCardBattleCard } from '../widgets/SeasonCardBattleCard';
import { SeasonCardWeaknessItem } from '../widgets/weakness';

const { ON, OFF } = ESeasonSkipAnimation;

/** Whether a card waits to be activated. */
const hasNewCard = () => CardsData.Instance.rows.some(row => CardsData.Instance.canCardActive(row));

/** The battle page: the boss, the lineup, what a fight would bring, and the replay of a fight. */
export class SeasonCardBattle extends UIbase {
  static {
    register(SeasonCardBattle, 'SeasonCardBattle');
  }

  protected readonly data: CardBattleSeason = G_SeasonDataCardBattleData;
  private m_seasonId = 0;
  /** From the start of the replay to the end of the request. Nothing else redraws the page meanwhile. */
  private fighting = false;

  override InitUI(): void {
    const callCards = () => openIfUnlocked('UI_CardCall', EUnlockId.cardBattles);
    this.bindTouchEnd('btn_card_draw', callCards);
    this.bindTouchEnd('btn_tips', callCards);
    this.bindTouchEnd('btn_defeat_rewards', () => openUI('UI_SeasonCardBattleDefeatReward', this.m_seasonId));
    this.bindTouchEnd('btn_battle', this.onBattle);
    const skip = this.part('btn_skip_animation', Toggle);
    skip.turned = () => this.data.setSettingSkipAnimation(skip.checked ? ON : OFF);
    for (const slot of slots) this.slotView(slot).CallBack = () => openUI('UI_SeasonCardBattleChoose', slot);
    // Tokens and cards also come from outside the season.
    const refresh = () => this.node.activeInHierarchy && this.refresh();
    this.onChangeOf(DATA_CHANGE.ROLE, refresh);
    this.on(CARD_MSG.CHANGE, refresh);
  }

  override async Show(seasonId: number): Promise<void> {
    this.m_seasonId = seasonId;
    showBackground(this.node, seasonId);
    this.refresh();
    if (this.fighting || this.data.getBattleCards().every(({ hp }) => hp > 0)) return;
    await this.ask(() => this.data.requestRemoveSpentCards(), { key: 'lineup' });
    if (this.valid) this.refresh();
  }

  private get bossView(): SeasonCardBattleCard {
    return this.part('root_card_boss', SeasonCardBattleCard);
  }

  private slotView(slot: number): SeasonCardBattleCard {
    return this.part(`root_card_choose_${slot}`, SeasonCardBattleCard);
  }

  private refresh(): void {
    if (this.fighting) return;
    const { data } = this;
    const { current, total } = data.getCurrentRound(this.m_seasonId);
    this.part('txt_score', Label).text = String(data.getScore());
    this.part('txt_round', RichText).text = i18nLanguage('txt_season_cardbattle_04', { round: current, count: total });
    this.part('btn_defeat_rewards').active = SeasonCardCFGUtils.getCFGDefeatRewards(this.m_seasonId).length > 0;
    this.showBoss();
    for (const slot of slots) {
      void this.slotView(slot).Show(data.getBattleCardByPos(slot));
      this.part(`root_empty_${slot}`).first(RedPoint)!.rdpCheck();
    }
    this.showRewards();
    this.showCost();
    this.part('btn_skip_animation', Toggle).setSilently(data.getSettingSkipAnimation() === ON);
  }

  private showBoss(): void {
    const { boss } = this.data;
    const complete = this.data.isAllRoundComplete();
    this.part('root_all_round_complete').active = complete;
    const somebody = this.data.getCardChooseList().some(card => !isSpent(card)) || hasNewCard();
    showPayable(this.part('btn_battle'), () => [this.data.__battleCost__], !complete && somebody);
    this.part('root_boss').active = boss !== undefined;
    if (!boss) return;
    this.part('txt_boss_name', Label).text = boss.Name;
    void this.part('season_card_weakness_item', SeasonCardWeaknessItem).Show(boss.WeaknessId);
    void this.bossView.Show({ id: boss.Round, isBoss: true });
    this.showBossHp(this.data.getCurrentBossHp().hp);
  }

  private showBossHp(hp: number, seconds = 0): void {
    const bar = this.part('pb_boss_hp', ProgressBar);
    const progress = hp / (this.data.getCurrentBossHp().maxHp || 1);
    this.part('txt_boss_hp', Label).text = String(hp);
    stopTweens(bar);
    if (seconds) tween(bar).to(seconds, { progress });
    else bar.progress = progress;
  }

  private showRewards(): void {
    const { data } = this;
    const score = data.calcuScore(data.battleReport());
    this.part('root_battle_score_reward').first(item_tools)!.init(undefined, data.__scoreItemId__, score, true, 0.8);
    this.part('root_battle_rewards').children.forEach((drop, i) => {
      const itemId = data.__battleRewardIds__[i];
      drop.active = itemId !== undefined;
      if (itemId) drop.first(item_tools)!.init(undefined, itemId, 1, true, 0.8, false);
    });
  }

  private showCost(): void {
    void this.part('item_cost', item_cost).Show(this.data.__battleCost__, ECostShow.both);
    const timer = this.part('txt_resource_recover_timer', CountdownText);
    const seconds = this.data.getBattleCostRecoverTime() ?? -1;
    this.part('root_recover').active = seconds > 0;
    if (seconds > 0) timer.until(TimeMgr.Instance.serverTime + 1000 * seconds, () => this.showCost());
  }

  // The fight

  private onBattle(): void {
    if (this.asking) return;
    const cards = this.data.getBattleCards();
    const { Id, num } = this.data.__battleCost__;
    if (this.data.isAllRoundComplete()) void showTips('txt_season_cardbattle_17');
    else if (!cards.length) void this.fillSeats();
    else if (cards.some(({ hp }) => hp <= 0)) void showTips('txt_season_cardbattle_18');
    else if (GameMgr.Instance.checkItemEnough(Id, num, true)) void this._battleStart();
  }

  /** A fight costs cards, so the player first sees which ones. */
  private async fillSeats(): Promise<void> {
    const filled = await this.ask(() => this.data.requestFillLineup(), { key: 'lineup' });
    if (filled !== false) return;
    // A player who has just drawn a first card finds it there.
    if (hasNewCard()) void openUI('UI_SeasonCardBattleChoose', 0);
    else void showTips('txt_season_cardbattle_16');
  }

  /** The replay comes first; the server is asked only once it is over. */
  private async _battleStart(): Promise<void> {
    this.fighting = this.part('UI_Mask').active = true;
    await this.ask(async () => {
      if (this.data.getSettingSkipAnimation() === OFF) await this.replay(this.data.battleReport());
      // A player who has closed the window before the answer still sees the result.
      if (this.valid) void openUI('UI_SeasonCardBattleResult', await this.data.requestFightResult());
    });
    if (!this.valid) return;
    this.fighting = this.part('UI_Mask').active = false;
    await this.Show(this.m_seasonId);
  }

  private async replay(report: BattleReport): Promise<void> {
    const cards = report.data.lineup.filter(card => card !== undefined);
    for (const round of report.round) {
      await Promise.all(cards.map(({ id, lineupPos = 0 }, order) => this.attack(id, lineupPos, order, round)));
      if (!this.valid) return;
      if (round.bossHp <= 0) await this.bossView.AnimateDoDead();
    }
  }

  /** Every card rushes, also one whose turn came after the boss had fallen. */
  private async attack(cardId: number, slot: number, order: number, round: BattleRound): Promise<void> {
    const view = this.slotView(slot);
    await view.AnimateDoRush(order);
    if (!this.valid) return;
    this.bossView.AnimationDoBeHurt();
    this.showBossHp(round.bossHp, 0.1);
    await view.AnimateDoBack();
    const strike = round.damage.find(({ id }) => id === cardId);
    if (!this.valid || !strike) return;
    view.SetHp(strike.hp);
    if (strike.hp <= 0) await view.AnimateDoDead();
  }
}
