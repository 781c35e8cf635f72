import { TaskData } from '../../adventure/TaskData';
import { COMMON_MSG, TASK_STATE } from '../../core/Enums';
import { Label, register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIbase } from '../../ui/window/UIbase';
import { SeasonPetTaskCFGUtils } from '../core/SeasonCFGUtils';
import { SeasonIns } from '../core/SeasonIns';
import { SeasonTab } from '../window/SeasonTab';

const GROUPS = [0, 1];

/** What can be claimed comes first, what is claimed last. */
function placeOf(state: TASK_STATE | undefined): number {
  if (state === TASK_STATE.TASK_STATE_COMPLETED) return 0;
  return state ? 2 : 1;
}

/** The season's tasks in two groups. */
export class SeasonTask extends UIbase {
  static {
    register(SeasonTask, 'SeasonTask');
  }

  private m_seasonId = 0;
  /** Nothing until the page is chosen. */
  private m_tab: number | undefined;

  override InitUI(): void {
    for (const index of GROUPS) this.part(`tab_${index}`, SeasonTab).CallBack = () => this.switchTab(index);
    this.on(COMMON_MSG.TASK_CHANGE, () => this.node.activeInHierarchy && this.fill(true));
  }

  override async Show(seasonId: number): Promise<void> {
    this.m_seasonId = seasonId;
    // Every season notice shows the page again. A player who reads it stays in the same place.
    this.switchTab(this.m_tab ?? 0);
  }

  override Close(): void {
    this.m_tab = undefined;
  }

  private switchTab(chosen: number): void {
    const isNew = chosen !== this.m_tab;
    this.m_tab = chosen;
    const groups = SeasonIns.getSeasonTask(this.m_seasonId) ?? [];
    for (const index of GROUPS) {
      const tab = this.part(`tab_${index}`, SeasonTab);
      const group = groups[index];
      tab.node.active = group !== undefined;
      if (!group) continue;
      const title = SeasonPetTaskCFGUtils.getCFGById(group.configId)?.Title ?? '';
      tab.part('txt_on', Label).text = tab.part('txt_off', Label).text = title;
      void tab.Show(index, index === chosen);
    }
    this.fill(!isNew);
  }

  private fill(keepPosition: boolean): void {
    const { style = 0, task = [] } = SeasonIns.getSeasonTask(this.m_seasonId)?.[this.m_tab!] ?? {};
    const rows = task
      .flatMap(Id => {
        const taskData = TaskData.Instance.findTaskPb(style, Id);
        return taskData ? { Id, type: style, taskData } : [];
      })
      .sort((a, b) => placeOf(a.taskData.state) - placeOf(b.taskData.state));
    this.part('root_list', InfiniteList).setRows(rows, keepPosition);
  }
}
