import { COMMON_MSG, DATA_CHANGE, EAcitivityType } from '../../core/Enums';
import { register } from '../../engine';
import { CountdownText } from '../../ui/widgets/Countdown';
import { TabPages } from '../../ui/widgets/TabWindow';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityData } from '../registry/ActivityData';
import { showBanner, showTabPoint } from '../shared/ActivityWindow';
import { G_ActivityOpeningData as race } from './ActivityOpeningData';

/** The race of a new zone: ranking and its rewards, tasks and gifts. `openActivityOpening` opens it. */
export class UI_ActivityOpening extends PopWindow {
  static {
    register(UI_ActivityOpening, 'UI_ActivityOpening');
  }

  override InitUI(): void {
    super.InitUI();
    const tabs = this.part('root_tabs', TabPages);
    tabs.argsOf = () => [race.activityId, (rewards: boolean) => this.showMailLine(rewards)];
    tabs.changed = () => this.showMailLine(false);
    this.onChangeOf(DATA_CHANGE.ACTIVITY_UPDATE, () => this.refresh());
    this.on(COMMON_MSG.TASK_CHANGE, this.refresh);
  }

  /** 0 ranking, 1 tasks, 2 gifts. */
  override init(tab = 0): void {
    const tabs = this.part('root_tabs', TabPages);
    if (race.activityId) showBanner(this, race.activityId);
    this.refresh();
    if (tabs.pages[tab]) void tabs.select(tab);
  }

  private refresh(): void {
    const end = G_ActivityData.getActivityEndTime(EAcitivityType.OPENING);
    this.part('txt_timer', CountdownText).until(end, () => this.Close());
    showTabPoint(this, 1, race.havaReceiveTask());
    showTabPoint(this, 2, race.isHaveFreeGift());
  }

  /** The countdown only turns invisible, since it must still close the window. */
  private showMailLine(shown: boolean): void {
    this.part('root_mail').active = shown;
    this.part('root_countdown').opacity = shown ? 0 : 255;
  }
}
