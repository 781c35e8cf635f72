import { AdventureCtrl } from '../../adventure/chapter/AdventureCtrl';
import { AdventureData } from '../../adventure/chapter/AdventureData';
import { StoryMgr } from '../../adventure/story/StoryMgr';
import { hasNavigatedAway } from '../../core/pendingRequests';
import { TableHelper } from '../../core/TableHelper';
import { AddHeroBuffAttrPack } from '../../ui/playerRules';
import { BattleData } from '../BattleData';
import { BattleMode } from '../BattleMode';
import { BattlePlayer } from '../replay/BattlePlayer';
import { type BattleSide, type JsonBattle, levelOpponent } from '../sim';
import { type BattleBuff, BattleMgr } from './BattleMgr';

/** A level of a chapter. The server hears of it before the replay, so that the rewards shown are those granted. */
export class BattleMgr_PVE extends BattleMgr {
  /** The level being fought: by the time of a won replay the current one is the next. */
  readonly currentLevelConfig = TableHelper.getConfig('LevelCfg', AdventureData.Instance.currentLevel)!;
  readonly title = AdventureData.Instance.getChapterNameById(this.currentLevelConfig.Id);
  readonly background = BattleData.Instance.getBattleBgUrl(this.currentLevelConfig);

  protected opponent(): BattleSide {
    return levelOpponent(this.tables, this.currentLevelConfig.Id);
  }

  override getBuff(): BattleBuff {
    const buff = new Map<number, number>();
    AddHeroBuffAttrPack(buff, this.currentLevelConfig.HeroBuffId);
    return Object.fromEntries(buff);
  }

  protected override initBattlePlayer(): void {
    super.initBattlePlayer();
    BattlePlayer.onPreStartCB = () => this.playStartStory();
  }

  /** Told once, however often the level is tried. */
  private async playStartStory(): Promise<void> {
    const { Id, LevelStartStory } = this.currentLevelConfig;
    const adventure = AdventureData.Instance;
    if (!LevelStartStory || (await adventure.getWatchedStoryChapter()) === Id || !this.isRunning) return;
    adventure.setWatchedStoryChapter(Id);
    await StoryMgr.Instance.runStory(LevelStartStory);
  }

  protected override async onComplete(record: JsonBattle): Promise<void> {
    await AdventureCtrl.instance.sendStartBattle();
    // Nothing has been won yet: the level waits for a player who has gone elsewhere.
    if (hasNavigatedAway()) BattleMode.leave();
    if (!this.isRunning) return;
    if (record.result.win) record.result.addRewards(await AdventureCtrl.instance.sendLevelPass());
    await super.onComplete(record);
  }

  protected override async onReplayEnd(win: boolean): Promise<void> {
    const { LevelendStory } = this.currentLevelConfig;
    if (win && LevelendStory) await StoryMgr.Instance.runStory(LevelendStory);
    if (this.isRunning) await super.onReplayEnd(win);
  }
}
