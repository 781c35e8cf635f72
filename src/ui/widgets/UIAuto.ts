import { logger } from '../../core/Logger';
import { type Component, type ComponentClass, Label, type Node, RichText } from '../../engine';

/** Typed access to parts of a layout by their paths. A class for each layout names them; `part` of a window needs none. */
export abstract class UIAuto {
  static readonly ErrorInfo = '代码节点不匹配,请检查';

  constructor(private root: Node | undefined) {}

  /** The component at a path below the root; nothing, and a line in the log, when the layout has none. */
  protected Check<T extends Component>(path: string, type: ComponentClass<T>): T | undefined {
    const node = path ? this.root?.child(path) : this.root;
    const found = node?.get(type) ?? undefined;
    if (!found) logger.error(UIAuto.ErrorInfo, path);
    return found;
  }

  Destory(): void {
    this.root = undefined;
  }
}

export class UIAuto_item_buffdetails_cell extends UIAuto {
  get Label_title(): Label | undefined {
    return this.Check('itembuffdetal/title(Export)', Label);
  }

  get RichText_des(): RichText | undefined {
    return this.Check('itembuffdetal/des(Export)', RichText);
  }
}
