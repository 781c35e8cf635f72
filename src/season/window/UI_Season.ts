import { GuideData } from '../../adventure/guide/GuideData';
import { DATA_CHANGE, type ESeasonType, GUIDE_KEY, SEASON_MSG } from '../../core/Enums';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import { E_FUNCTION } from '../../ui/page/PageConfigs';
import { UIFramework } from '../../ui/page/UIFramework';
import { CountdownText } from '../../ui/widgets/Countdown';
import { TabPages } from '../../ui/widgets/TabWindow';
import { PopWindow } from '../../ui/window/PopWindow';
import { SeasonCFGUtils } from '../core/SeasonCFGUtils';
import { SeasonIns } from '../core/SeasonIns';

/**
 * Opened by season pages, but outside their group or layer. A question left open would act on a season that is over.
 */
const dialogs = [
  'UI_Explain',
  'UI_Confirm_Res',
  'UI_Confirm_Res_Toggle',
  'UI_Season_Box_Probability',
  'UI_ShopBuyConfim',
] as const;

/**
 * The base of the season windows: title, time left, rules, preview and tabs. Its layout is a `SeasonWindow`, which
 * names the pages. Each page gets `Show(seasonId)` when its tab is chosen and after every season notice.
 */
export class UI_Season extends PopWindow {
  static {
    register(UI_Season, 'UI_Season');
  }

  protected m_seasonId: number | undefined;
  protected m_seasonType: ESeasonType | undefined;

  protected get tabs(): TabPages {
    return this.part('root_tabs', TabPages);
  }

  override InitUI(): void {
    super.InitUI();
    this.tabs.argsOf = () => [this.m_seasonId];
    this.bindTouchEnd('btn_rules', this.showRules);
    this.bindTouchEnd('btn_next_season_activity', this.showPreview);
    this.on(SEASON_MSG.SEASON_CHANGE, this.closeSeasonPages);
    this.onChangeOf(DATA_CHANGE.SEASON_UPDATE, () => this.onSeasonUpdate());
  }

  override init(seasonId: number): void {
    this.m_seasonId = seasonId;
    this.m_seasonType = SeasonIns.getActivityTypeById(seasonId);
    this.part('txt_title', Label).text = SeasonCFGUtils.getCFGActivityTitle(seasonId);
    this.showTimeLeft();
    this.SwitchTab(this.firstTab, true);
  }

  override _afterOpen(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.mainSeason);
  }

  /** The tab on which the window opens. */
  protected get firstTab(): number {
    return 0;
  }

  SwitchTab(index: number, force = false): void {
    if (force || index !== this.tabs.index) void this.tabs.select(index);
  }

  private showTimeLeft(): void {
    const end = this.m_seasonType && SeasonIns.getAcitivityEndTime(this.m_seasonType);
    this.part('txt_activity_timer', CountdownText).until(1000 * (end ?? 0));
  }

  private showRules(): void {
    const rule = SeasonIns.getRule();
    if (rule) GameMgr.Instance.showUIExpain(rule);
  }

  private showPreview(): void {
    const next = SeasonCFGUtils.getCFGBySeasonId(this.m_seasonId)?.NextActivityId;
    if (next) void openUI('UI_SeasonPreview', next);
  }

  private onSeasonUpdate(): void {
    if (this.pageClosed || this.m_seasonId === undefined) return;
    const running = SeasonIns.getCurrentSeasonActivity();
    if (running && running.activityId !== this.m_seasonId) {
      this.closeSeasonPages();
      return;
    }
    this.showTimeLeft();
    this.SwitchTab(this.tabs.index, true);
  }

  /** The popups that the window has opened go with it. */
  protected closeSeasonPages(): void {
    if (this.pageClosed) return;
    for (const name of dialogs) UIFramework.instance.getOpen(name)?.close();
    void UIFramework.popGroup(E_FUNCTION.SEASON);
  }
}
