import { DATA_CHANGE, type EAcitivityType } from '../../core/Enums';
import { CountdownText } from '../../ui/widgets/Countdown';
import { TabPages } from '../../ui/widgets/TabWindow';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityData } from '../registry/ActivityData';
import { showBanner } from './ActivityWindow';

/** What "txt_timer" counts down to, in server milliseconds, and the text around the time. */
export interface Deadline {
  template: string;
  end: number;
}

/** A window whose tabs are the pages of one activity. It closes when that ends. A page gets `Show(activityId)`. */
export abstract class UI_ActivitySingle extends PopWindow {
  protected abstract readonly m_activityType: EAcitivityType;
  private shownId: number | undefined;

  protected abstract deadline(tab: number): Deadline;

  private get tabs(): TabPages {
    return this.part('root_tabs', TabPages);
  }

  override InitUI(): void {
    super.InitUI();
    this.tabs.argsOf = () => [this.shownId];
    this.tabs.changed = () => this.showTimer();
    this.onChangeOf(DATA_CHANGE.ACTIVITY_UPDATE, () => !this.isClose && this.UpdateContent(this.tabs.index));
  }

  override init(tab = 0): void {
    this.shownId = undefined;
    this.UpdateContent(tab);
  }

  /** The pages follow changes within an activity by themselves; another activity shows them anew. */
  private UpdateContent(tab: number): void {
    const id = G_ActivityData.getRunningId(this.m_activityType);
    if (!id) {
      this.Close();
    } else if (id === this.shownId) {
      this.showTimer();
    } else {
      this.shownId = id;
      showBanner(this, id);
      void this.tabs.select(tab);
    }
  }

  private showTimer(): void {
    const { template, end } = this.deadline(this.tabs.index);
    const timer = this.part('txt_timer', CountdownText);
    timer.template = template;
    timer.until(end);
  }
}
