import { GuideData } from '../../adventure/guide/GuideData';
import { App } from '../../core/App';
import { COMMON_MSG, DATA_CHANGE, ESeasonType, GUIDE_KEY } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { Component, register, Sprite } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { CountdownText } from '../../ui/widgets/Countdown';
import { SeasonCFGUtils } from './SeasonCFGUtils';
import { SeasonIns } from './SeasonIns';

/** The window of each type, with the arguments of its opening. */
const windows: Record<ESeasonType, (seasonId: number) => [PageName, ...unknown[]]> = {
  [ESeasonType.PET_BATTLE]: () => ['UI_Season_Pet', 1],
  [ESeasonType.CARD_BATTLE]: seasonId => ['UI_SeasonCardBattle', seasonId],
  [ESeasonType.GOBLIN]: () => ['UI_Season_Goblin'],
  [ESeasonType.PET_SCHEDULE]: seasonId => ['UI_SeasonPetSchedule', seasonId],
  [ESeasonType.SEASON5]: seasonId => ['UI_SeasonNaga', seasonId],
  [ESeasonType.SEASON6]: seasonId => ['UI_Season_Talent', seasonId, ESeasonType.SEASON6],
  [ESeasonType.SEASON7]: seasonId => ['UI_Season_Talent', seasonId, ESeasonType.SEASON7],
};

/** The season's banner on the main screen. It counts down to the start, then to the end. */
export class item_season_UImain extends Component {
  static {
    register(item_season_UImain, 'item_season_UImain');
  }

  override onLoad(): void {
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.onDataChange, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  override onEnable(): void {
    this.refresh();
  }

  private onDataChange(kind: DATA_CHANGE): void {
    if (kind === DATA_CHANGE.SEASON_UPDATE && this.node.activeInHierarchy) this.refresh();
  }

  private refresh(): void {
    const season = SeasonIns.getSeasonBaseData();
    const root = this.node.child('root')!;
    root.active = Boolean(season?.activityId) && !App.instance.isAudit;
    if (!season || !root.active) return;
    const banner = SeasonCFGUtils.getCFGActivityBanner(season.activityId);
    if (banner) root.find('icon')!.get(Sprite)!.path = `UIMain/${banner}`;
    const type = SeasonIns.getActivityTypeById(season.activityId);
    const timer = root.find('txt_timer')!.get(CountdownText)!;
    timer.node.active = Boolean(type);
    if (!type) return;
    const running = SeasonIns.getActivityIsStarting(type);
    timer.template = running ? 'txt_season_unlock_03' : 'txt_season_unlock_01';
    timer.until(1000 * Number(running ? season.endTime : season.startTime));
  }

  click(): void {
    const seasonId = SeasonIns.getSeasonBaseData()?.activityId;
    const type = SeasonIns.getActivityTypeById(seasonId);
    if (!seasonId || !type) return;
    playSound(Effect_Enum.click);
    if (!SeasonIns.getActivityIsStarting(type)) {
      void showTips('txt_season_unlock_02');
      // Seasons may open for the player between two of them, and the finger has nothing more to show.
      GuideData.Instance.doGuide(GUIDE_KEY.mainSeason);
      return;
    }
    GuideData.Instance.setDelay(GUIDE_KEY.mainSeason);
    const [page, ...args] = windows[type](seasonId);
    void openUI(page, ...args);
  }
}
