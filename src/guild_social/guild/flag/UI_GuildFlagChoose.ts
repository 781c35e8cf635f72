import { register } from '../../../engine';
import { InfiniteCell } from '../../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { PopWindow } from '../../../ui/window/PopWindow';
import { GuildCFGUtils } from '../GuildCFGUtils';
import { type FlagEntry, GuildFlagItem } from './GuildFlagItem';

export const FLAGS_PER_ROW = 4;

/** A row of the chooser. `CallBack` hears the entry of a tapped flag. */
export class GuildFlagChooseCell extends InfiniteCell {
  static {
    register(GuildFlagChooseCell, 'GuildFlagChooseCell');
  }

  override UpdateContent(entries: readonly FlagEntry[]): void {
    this.node.children.forEach((node, i) => {
      const entry = entries[i];
      const flag = node.get(GuildFlagItem)!;
      node.active = Boolean(entry);
      flag.CallBack = tapped => this.CallBack(tapped);
      if (entry) flag.UpdateContent(entry);
    });
  }
}

/** Closes with the id of the chosen flag, or with false. */
export class UI_GuildFlagChoose extends PopWindow {
  static {
    register(UI_GuildFlagChoose, 'UI_GuildFlagChoose');
  }

  private current = 1;
  private chosen = 1;

  override InitUI(): void {
    super.InitUI();
    this.part('root_list', InfiniteList).CallBack = ({ configId = 1 }: FlagEntry) => this.choose(configId);
    this.bindTouchEnd('btn_change', () => this.Close(this.chosen));
  }

  override init(current = 1): void {
    this.current = current;
    this.choose(current);
  }

  private choose(chosen: number): void {
    this.chosen = chosen;
    this.part('preview', GuildFlagItem).UpdateContent({ configId: chosen });
    const entries = GuildCFGUtils.getCFGGuildFlagIds().map(configId => ({
      configId,
      showFrame: true,
      enableClick: true,
      scale: 0.53,
      isChoosed: configId === chosen,
      isUsing: configId === this.current,
    }));
    const rows = [];
    while (entries.length) rows.push(entries.splice(0, FLAGS_PER_ROW));
    this.part('root_list', InfiniteList).setRows(rows, true);
  }
}
