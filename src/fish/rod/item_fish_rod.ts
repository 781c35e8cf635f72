import type { KeyVal } from '../../core/cellText';
import { permillage } from '../../core/common/numbers';
import { Label, register, Sprite, stopTweens, tween } from '../../engine';
import { equipLooks } from '../../ui/items/equipLooks';
import { GuiWindow } from '../../ui/window/GuiWindow';

const percent = (weight: number, total: number) => permillage(weight, total, 2, true) ?? '';

/** The odds of one quality, beside those of the next rod level. */
export class item_fish_rod extends GuiWindow {
  static {
    register(item_fish_rod, 'item_fish_rod');
  }

  init({ key, val }: KeyVal, total: number, next?: KeyVal, nextTotal = 0): void {
    const color = equipLooks.getQualityColor(key);
    Object.assign(this.part('quality', Label), { text: equipLooks.getQualityLabel(key), color });
    for (const name of ['nowColor', 'nowPre', 'nextPre']) this.part(name).active = next !== undefined;
    this.part('maxPre').active = !next;
    this.part('nextColor').width = next ? 210 : this.node.width;
    const look = equipLooks.getAnvilInfo(key);
    const top = equipLooks.getAnvilMaxInfo(key);
    if (next && look) {
      Object.assign(this.part('nowColor', Sprite), { path: look.leftSp, color: look.leftColor });
      Object.assign(this.part('nextColor', Sprite), { path: look.rightSp, color: look.rightColor });
    } else if (top) {
      Object.assign(this.part('nextColor', Sprite), { path: top.bgSP, color: top.bgColor });
    }
    this.part(next ? 'nowPre' : 'maxPre', Label).text = percent(val, total);
    if (next) this.part('nextPre', Label).text = percent(next.val, nextTotal);
  }

  /** The rows flash one after the other. */
  playEffect(position: number): void {
    const flash = this.part('effect');
    stopTweens(flash);
    tween(flash)
      .delay(0.05 * position)
      .to(0.1, { opacity: 230 })
      .to(0.3, { opacity: 0 });
  }
}
