import { type Color, Label, register } from '../../engine';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import { GuiWindow } from '../window/GuiWindow';
import type { item_ul, Marks, Option } from './item_ul';

/** An entry of a dropdown. */
export class item_li extends GuiWindow {
  static {
    register(item_li, 'item_li');
  }

  info: Option | undefined;
  private ul: item_ul | undefined;
  private data: Marks | undefined;
  private plain: Color | undefined;

  /** `left` and `right` are the distances of the text to the edges. */
  init(info: Option, ul: item_ul, data: Marks | undefined, left: number, right: number): void {
    this.info = info;
    this.ul = ul;
    this.data = data;
    const label = this.part('label', Label);
    this.plain ??= label.color;
    label.node.margins = { left, right, y: 0 };
    label.color = info.color ?? this.plain;
    label.text = info.label;
    this.showMark();
  }

  override onEnable(): void {
    this.showMark();
  }

  click(): void {
    playSound(Effect_Enum.click);
    if (this.info) this.ul?.choseLi(this.info);
  }

  /** The line that parts the entry from the one below. */
  toggleLine(shown: boolean): void {
    this.part('line').active = shown;
  }

  private showMark(): void {
    this.part('selected').active = Boolean(this.info && this.data?.get(this.info.val));
  }
}
