import { logger } from '../../core/Logger';
import { type Component, type ComponentClass, Label, type Node, RichText, register } from '../../engine';
import { InfiniteCellEx } from '../lists/InfiniteCell';

/** The parts of the layout, each by its path. Unlike `part` it lets a layout lack one. */
export class UIAuto_item_buffdetails_cell {
  static readonly ErrorInfo = '代码节点不匹配,请检查';

  constructor(private root: Node | undefined) {}

  get Label_title(): Label | undefined {
    return this.Check('itembuffdetal/title(Export)', Label);
  }

  get RichText_des(): RichText | undefined {
    return this.Check('itembuffdetal/des(Export)', RichText);
  }

  private Check<T extends Component>(path: string, type: ComponentClass<T>): T | undefined {
    const found = this.root?.child(path)?.get(type) ?? undefined;
    if (!found) logger.error(UIAuto_item_buffdetails_cell.ErrorInfo, path);
    return found;
  }

  Destory(): void {
    this.root = undefined;
  }
}

/** A line of what a hero's buff does. */
export class item_buffdetails_cell extends InfiniteCellEx {
  static {
    register(item_buffdetails_cell, 'item_buffdetails_cell');
  }

  private nodes: UIAuto_item_buffdetails_cell | undefined;

  get NodeDef(): UIAuto_item_buffdetails_cell {
    this.nodes ??= new UIAuto_item_buffdetails_cell(this.node);
    return this.nodes;
  }

  /** `des` is rich text. */
  override UpdateContent({ title, des }: { title: string; des: string }): void {
    const { Label_title, RichText_des } = this.NodeDef;
    if (Label_title) Label_title.text = title;
    if (RichText_des) RichText_des.text = des;
  }
}
