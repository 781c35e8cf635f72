import { App } from '../../core/App';
import { zIndex } from '../../core/common/nodes';
import { type Node, type Prefab, register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIZindex } from '../../ui/window/UIZindex';
import { item_Notice2 } from './item_Notice2';
import cell from './item_Notice2.prefab';
import type { Notice } from './notices';

/** What the publisher has to tell, the most important first. */
export class UI_Notice extends PopWindow {
  static {
    register(UI_Notice, 'UI_Notice');
  }

  static override Instance: UI_Notice | undefined;

  item: Prefab = cell;
  /** The notice that the player opened last. */
  lastItem: Node | undefined;

  override _beforeOpen(): void {
    if (this.page) zIndex(this.page.node, UIZindex.UI_ChooseServer);
  }

  override init(notices: readonly Notice[] = []): void {
    const content = this.part('content');
    // Nothing is announced while the platform reviews the game.
    const shown = App.instance.isAudit ? [] : [...notices].sort((a, b) => b.top - a.top);
    this.part('empty').active = shown.length === 0;
    shown.forEach((notice, i) => {
      const node = content.children[i] ?? content.addChild(this.item.create());
      const row = node.get(item_Notice2)!;
      row.CallBack = () => this.closeOther(node);
      if (i === 0) row.open(true);
      row.bindData(notice);
    });
  }

  private closeOther(tapped: Node): void {
    if (tapped === this.lastItem) return;
    this.lastItem?.get(item_Notice2)?.open(false);
    this.lastItem = tapped;
  }
}
