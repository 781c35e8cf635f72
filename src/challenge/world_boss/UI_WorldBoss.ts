import { GuideData } from '../../adventure/guide/GuideData';
import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { EGlobalId, GUIDE_KEY, WORLD_BOSS_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { RichText, register } from '../../engine';
import { Tip } from '../../ui/feedback/Tip';
import { showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { CountdownText } from '../../ui/widgets/Countdown';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_WorldBossData } from './WorldBossData';
import { WorldBossInfo } from './WorldBossInfo';

/** Seconds between two requests for the boss's notices. */
const WATCH_PERIOD = 10;

/** The boss of the day, and the way into a battle with it. */
export class UI_WorldBoss extends PopWindow {
  static {
    register(UI_WorldBoss, 'UI_WorldBoss');
  }

  private watchTimer = WATCH_PERIOD;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_rank_rewards', () => openUI('UI_WorldBossRankReward'));
    this.bindTouchEnd('btn_rank', this.openRanks);
    this.bindTouchEnd('btn_challenge', this.challenge);
    this.on(WORLD_BOSS_MSG.ON_WORLD_BOSS_DATA_UPDATE, () => {
      this.showCounts();
      // Other guilds may have taken the lead before it fell.
      if (!G_WorldBossData.getBossHp()) this.readGuilds();
    });
  }

  /** Shows what is known at once, and again when the server has answered. */
  override async Show(): Promise<void> {
    await super.Show();
    const preview = GlobalCFGUtils.get(EGlobalId.worldBossRewardPreview).map(key => ({ key, value: 1 }));
    void this.part('worldBoss_rewards', RewardIcons).show(preview, { showCount: false });
    this.showAll();
    void G_WorldBossData.requestBossInfo().then(() => {
      if (!this.valid) return;
      this.showAll();
      this.readGuilds();
    });
  }

  override onfadeFinished(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.challengeWorldboss);
  }

  override update(seconds: number): void {
    super.update(seconds);
    this.watchTimer += seconds;
    if (this.watchTimer <= WATCH_PERIOD) return;
    this.watchTimer = 0;
    G_WorldBossData.requestSubscribeBossInfo();
  }

  private showAll(): void {
    void this.part('worldBoss_info', WorldBossInfo).Show();
    this.showCounts();
  }

  private showCounts(): void {
    const { num, limit } = G_WorldBossData.getBossChallengeCount();
    const left = `<color=${num < limit ? '#39a762' : '#ff0000'}>${limit - num}/${limit}</color>`;
    this.part('rtxt_challenge_count', RichText).text = `${i18nLanguage('txt_worldboss_challenge_count')}:${left}`;
    showReady(this.part('btn_challenge'), num < limit, 0);
    this.part('rtxt_end_time', CountdownText).until(G_WorldBossData.getBossRewardTime() ?? 0);
  }

  /** The first page of the guilds tells who defends next. While the rankings are open, the caches are theirs. */
  private readGuilds(): void {
    if (!this.valid || UIFramework.instance?.getOpen('UI_WorldBossRank')) return;
    void G_WorldBossData.requestGuildRank(1);
  }

  private async openRanks(): Promise<void> {
    const ranks = await openUI('UI_WorldBossRank');
    if (ranks) ranks.CallBack = () => this.valid && this.scheduleOnce(() => this.readGuilds(), 0);
  }

  private challenge(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.worldbossChallenge);
    void this.ask(async () => {
      const { num, limit } = G_WorldBossData.getBossChallengeCount();
      if (num >= limit) throw new Tip('txt_worldboss_challenge_num_not_enough');
      const battleId = await G_WorldBossData.requestBattle();
      if (!battleId) return;
      await BattleMode.Enter(EBattleMode.WORLD_BOSS, undefined, undefined, battleId);
      // Behind the field, or the main screen would be seen until that has opened.
      void BattleMode.manager?.replay.then(() => this.valid && this.Close());
    });
  }
}
