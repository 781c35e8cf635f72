import { EAcitivityType } from '../../core/Enums';
import { register } from '../../engine';
import { UIFramework } from '../../ui/page/UIFramework';
import { G_ActivityData } from '../registry/ActivityData';
import { type Deadline, UI_ActivitySingle } from '../shared/UI_ActivitySingle';
import { G_ActivityLuckData } from './ActivityLuckData';

const TASK_TAB = 1;

/** The luck dice: the board, the daily tasks and the gift shop. */
export class UI_Luck extends UI_ActivitySingle {
  static {
    register(UI_Luck, 'UI_Luck');
  }

  protected readonly m_activityType = EAcitivityType.LUCK;

  /** The activity may end while the free move is explained. */
  override OnDisable(): void {
    super.OnDisable();
    for (const page of ['UI_Luck_Auto_Move', 'UI_BuyDialog'] as const) UIFramework.instance.getOpen(page)?.close();
  }

  protected deadline(tab: number): Deadline {
    return tab === TASK_TAB
      ? { template: 'txt_luckydice_tips09', end: (G_ActivityLuckData.getTaskRefreshTime() ?? 0) * 1000 }
      : { template: 'txt_luckydice_tips08', end: G_ActivityData.getActivityEndTime(this.m_activityType) };
  }
}
