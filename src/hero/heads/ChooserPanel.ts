import { clockToLeftTimeText, HOUR_SECONDS } from '../../core/common/durations';
import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { G_TimerData } from '../../core/TimerData';
import type { ItemCount } from '../../data/access/tableUtils';
import { Label, register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { item_cost } from '../../ui/items/item_cost';
import { showAffordable } from '../../ui/items/showAffordable';
import { colors } from '../../ui/kit';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { inRows } from '../../ui/lists/inRows';
import { openUI } from '../../ui/page/opening';
import type { AskOptions } from '../../ui/window/ask';
import { UIbase } from '../../ui/window/UIbase';
import type { ChooserEntry } from './RoleHeadChooseCell';
import { G_RoleHeadData } from './RoleHeadData';

/** What the info panel tells of the chosen head or frame. */
export interface Choice {
  name: string;
  source: string;
  unlocked: boolean;
  inUse: boolean;
  /** The item that unlocks it, if one does. */
  cost: ItemCount | undefined;
  /** Hours for which it is unlocked; 0 for ever. */
  hours: number;
  /** Server milliseconds at which it locks again; -1 or absent for never. */
  endTime: number | undefined;
  unlockedCount: number;
  count: number;
}

const rowHeight = 140;
const titledRowHeight = 170;
/** Rows from this one on are out of view at first. */
const firstHiddenRow = 3;

/** A tab of the head chooser: a grid, and the details of the chosen entry with its buttons. */
export abstract class ChooserPanel extends UIbase {
  static {
    register(ChooserPanel as never, 'ChooserPanel');
  }

  protected m_headGridList: ChooserEntry[][] = [];
  private choice: Choice | undefined;

  /** Makes an entry the chosen one; without an id or address, the one in use. */
  protected abstract choose(entry?: Partial<ChooserEntry>): void;
  protected abstract rows(): ChooserEntry[][];
  /** Draws what only this tab shows of the choice, and describes the rest. */
  protected abstract showChoice(): Choice;
  protected abstract use(): Promise<void>;
  protected abstract unlock(): Promise<void>;

  /** Before the panel is drawn anew. */
  protected onBagChange(): void {}

  override InitUI(): void {
    const list = this.part('root_list', InfiniteList);
    list.CallBack = entry => {
      this.choose(entry as ChooserEntry);
      this.refresh();
    };
    list.Init({
      GetCellNumber: () => this.m_headGridList.length,
      GetCellSize: row => (this.m_headGridList[row]![0]!.headUrl ? titledRowHeight : rowHeight),
      GetCellData: row => this.m_headGridList[row],
    });
    this.bindTouchEnd('btn_change', () => this.change(() => this.use(), { key: 'use', choice: this.choice?.name }));
    this.bindTouchEnd('btn_unlock', () => {
      const cost = this.choice?.cost;
      const unlock = async () => {
        if (cost && GameMgr.Instance.checkItemEnough(cost.Id, cost.num, true)) await this.unlock();
      };
      void this.change(unlock, { key: cost?.Id });
    });
    this.bindTouchEnd('btn_attributes', () => openUI('UI_AttributePackage', G_RoleHeadData.getHeadAttributes()));
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      const changed = kind === DATA_CHANGE.BAG || kind === DATA_CHANGE.ROLE_HEAD;
      if (!changed || !this.choice || !this.node.activeInHierarchy) return;
      if (kind === DATA_CHANGE.BAG) this.onBagChange();
      this.refresh();
    });
  }

  override async Show(configId?: number): Promise<void> {
    this.choose(configId ? { configId } : undefined);
    this.refresh(false);
    const rows = this.m_headGridList;
    const row = rows.findIndex(entries => entries.some(entry => entry.isChoosed));
    if (row >= firstHiddenRow) this.part('root_list', InfiniteList).ShowRow(row);
  }

  /** Rows of four: what an item in the bag can unlock, then what is unlocked, then the rest. */
  protected sortedRows(entries: ChooserEntry[], affordable: (id: number) => boolean): ChooserEntry[][] {
    const group = ({ configId, isUnlock }: ChooserEntry) => (isUnlock ? 1 : affordable(configId) ? 0 : 2);
    return inRows(
      entries.sort((a, b) => group(a) - group(b) || a.configId - b.configId),
      4,
    );
  }

  /** The requests show their own refusals. What has just been unlocked can be used before the answer to that has come. */
  private async change(request: () => Promise<void>, options?: AskOptions): Promise<void> {
    await this.ask(request, options);
    if (this.valid) this.refresh();
  }

  private refresh(keepPosition = true): void {
    this.m_headGridList = this.rows();
    this.part('root_list', InfiniteList).Reload(keepPosition);
    this.choice = this.showChoice();
    const { name, source, unlocked, inUse, cost, unlockedCount, count } = this.choice;
    this.part('txt_name', Label).text = name;
    this.part('txt_source', Label).text = source;
    this.part('txt_unlock_count', Label).text = i18nLanguage('txt_unlock_count', {
      num: unlockedCount,
      count,
    });
    this.part('root_unlock').active = !unlocked && cost !== undefined;
    if (cost) {
      void this.part('item_cost', item_cost).Show(cost);
      showAffordable(this.part('btn_unlock'), cost.Id, cost.num);
    }
    this.part('btn_change').active = unlocked && !inUse;
    this.part('root_using').active = unlocked && inUse;
    this.part('txt_time', Label).color = unlocked ? colors.green : colors.soft;
    this.update();
  }

  /** The time left follows the server's clock. */
  override update(): void {
    if (!this.choice) return;
    const { unlocked, hours, endTime = -1 } = this.choice;
    const { i18nLanguage } = GameMgr.Instance;
    const running = unlocked && endTime > 0;
    const limited = running || (!unlocked && hours > 0);
    const seconds = running ? Math.max(0, (endTime - (G_TimerData.__time__ ?? 0)) / 1000) : hours * HOUR_SECONDS;
    this.part('txt_time_title', Label).text = i18nLanguage(running ? 'txt_left_time' : 'txt_validity_period');
    this.part('txt_time', Label).text = limited ? clockToLeftTimeText(seconds) : i18nLanguage('txt_permanently_valid');
  }
}
