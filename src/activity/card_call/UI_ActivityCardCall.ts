import { COMMON_MSG, DATA_CHANGE, EAcitivityType } from '../../core/Enums';
import { Label, register } from '../../engine';
import { CountdownText } from '../../ui/widgets/Countdown';
import { TabPages } from '../../ui/widgets/TabWindow';
import { PopWindow } from '../../ui/window/PopWindow';
import { ActivityCFGUtils } from '../registry/ActivityCFGUtils';
import { G_ActivityData } from '../registry/ActivityData';
import { showBanner, showTabPoint } from '../shared/ActivityWindow';
import { CardCallTab, G_ActivityCardCallData, HERO_CALL } from './ActivityCardCallData';

/** In the order of the layout. */
const tabs = [CardCallTab.tasks, CardCallTab.ladder, CardCallTab.gifts];

/** Rewards for summoning: tasks, the ladder of summons, and for the hero call gifts. */
export class UI_ActivityCardCall extends PopWindow {
  static {
    register(UI_ActivityCardCall, 'UI_ActivityCardCall');
  }

  private type = EAcitivityType.CARD_CALL;
  /** The id of a role activity; 0 for the base activity. */
  private activityId = 0;

  override InitUI(): void {
    super.InitUI();
    this.onChangeOf(DATA_CHANGE.ACTIVITY_UPDATE, () => this.refresh());
    this.on(COMMON_MSG.TASK_CHANGE, this.refresh);
  }

  override init(type: EAcitivityType, activityId = 0, tab = CardCallTab.ladder): void {
    this.type = type;
    this.activityId = type === EAcitivityType.CARD_CALL ? 0 : activityId;
    const shownId = this.activityId || (G_ActivityData.getActivityIdByType(type) ?? 0);
    if (shownId) showBanner(this, shownId);
    this.part('txt_window_title', Label).text = ActivityCFGUtils.getCFGByActivityId(shownId)?.Name ?? '';
    this.part(`tab_${tabs.indexOf(CardCallTab.gifts)}`).active = shownId === HERO_CALL;
    const pages = this.part('root_tabs', TabPages);
    pages.argsOf = () => [shownId];
    void pages.select(tabs.indexOf(tab));
    this.refresh();
  }

  private refresh(): void {
    const { type, activityId } = this;
    if (!G_ActivityData.getActivityIsStarting(type, activityId)) {
      this.Close();
      return;
    }
    this.part('txt_timer', CountdownText).until(G_ActivityData.getActivityEndTime(type, activityId));
    this.part('txt_count', Label).text = String(G_ActivityCardCallData.getCardCallCount(type, activityId));
    tabs.forEach((tab, index) => {
      showTabPoint(this, index, G_ActivityCardCallData.rdpCheck(type, activityId, tab));
    });
  }
}
