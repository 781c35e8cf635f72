import { DATA_CHANGE, type EAcitivityType } from '../../core/Enums';
import { TabPages } from '../../ui/widgets/TabWindow';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityData } from '../registry/ActivityData';
import { showBanner } from './ActivityWindow';

/**
 * A window with one tab for each of several kinds of activities. Only running ones have a tab; it closes when none is
 * left. A page gets `Show(activityId)`.
 */
export abstract class UI_Activity extends PopWindow {
  /** In the order of the tabs. */
  protected abstract readonly m_activityTypeList: readonly EAcitivityType[];
  private shownId: number | undefined;

  private get tabs(): TabPages {
    return this.part('root_tabs', TabPages);
  }

  private get m_activityType(): EAcitivityType | undefined {
    return this.m_activityTypeList[this.tabs.index];
  }

  override InitUI(): void {
    super.InitUI();
    this.tabs.argsOf = () => [this.shownId];
    this.tabs.changed = () => this.UpdateContent();
    this.onChangeOf(DATA_CHANGE.ACTIVITY_UPDATE, () => !this.isClose && this.SwitchTab(this.m_activityType));
  }

  /** Without a kind, the first one that runs. */
  override init(type?: EAcitivityType): void {
    this.shownId = undefined;
    this.SwitchTab(type);
  }

  SwitchTab(wanted: EAcitivityType | undefined): void {
    const types = this.m_activityTypeList;
    const running = types.filter(type => G_ActivityData.getActivityIsStarting(type));
    types.forEach((type, index) => {
      this.part(`activity_tab_${index}`).active = running.includes(type);
    });
    const type = running.find(one => one === wanted) ?? running[0];
    if (!type) this.Close();
    else if (G_ActivityData.getActivityIdByType(type) !== this.shownId) void this.tabs.select(types.indexOf(type));
  }

  private UpdateContent(): void {
    this.shownId = G_ActivityData.getActivityIdByType(this.m_activityType!);
    if (this.shownId) showBanner(this, this.shownId);
  }
}
