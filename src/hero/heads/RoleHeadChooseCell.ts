import { register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { RedPoint } from '../../ui/redpoint/RedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { item_role_head } from './item_role_head';
import { G_RoleHeadData } from './RoleHeadData';

/** A head or frame in the chooser's grid. */
export interface ChooserEntry {
  /** 0 for the platform's picture. */
  configId: number;
  isChoosed: boolean;
  isUnlock: boolean;
  /** Only the platform's picture has it. */
  headUrl?: string | undefined;
}

/** One head in the grid. */
export class RoleHeadChooseItem extends UIbase {
  static {
    register(RoleHeadChooseItem, 'RoleHeadChooseItem');
  }

  override async Show(entry: ChooserEntry): Promise<void> {
    const widget = this.part('item_role_head', item_role_head);
    widget.CallBack = () => this.CallBack(entry);
    this.part('sp_selected').active = entry.isChoosed;
    this.part('sp_lock').active = !entry.isUnlock;
    this.part('redpoint', RedPoint).rdpCheck(entry.configId);
    await this.draw(widget, entry);
  }

  protected draw(widget: item_role_head, { configId, headUrl }: ChooserEntry): Promise<void> {
    return widget.Show('', configId, headUrl);
  }
}

/** One frame in the grid, around the head in use. */
export class RoleHeadFrameChooseItem extends RoleHeadChooseItem {
  static {
    register(RoleHeadFrameChooseItem, 'RoleHeadFrameChooseItem');
  }

  protected override draw(widget: item_role_head, { configId }: ChooserEntry): Promise<void> {
    const head = G_RoleHeadData.getCurRoleHeadUseData();
    return widget.Show('', head?.headId, head?.headUrl, configId);
  }
}

/** A row of up to four heads or frames. Its list hears the entry that was tapped. */
export class RoleHeadChooseCell extends InfiniteCell {
  static {
    register(RoleHeadChooseCell, 'RoleHeadChooseCell');
  }

  override UpdateContent(entries: readonly ChooserEntry[]): void {
    this.part('root_title').active = entries[0]?.headUrl !== undefined;
    for (const [i, node] of this.part('entries').children.entries()) {
      const entry = entries[i];
      node.active = entry !== undefined;
      const item = node.first(RoleHeadChooseItem)!;
      item.CallBack = tapped => this.CallBack(tapped);
      if (entry) void item.Show(entry);
    }
  }
}
