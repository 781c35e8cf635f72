import { register } from '../../engine';
import { InfiniteCellEx } from '../lists/InfiniteCell';
import { UIAuto_item_buffdetails_cell } from './UIAuto';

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
