import { formatNumber } from '../../core/common/numbers';
import type { BASE_ATTR } from '../../core/Enums';
import { attrName } from '../../data/access/attributes';
import { Label, type Node, register, stopTweens, tween } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

/** Seconds in which an arrow rises or falls away. */
const arrowTime = 0.75;
const upPath = [-5, 30] as const;
const downPath = [20, -15] as const;

/** One attribute of the role. An arrow tells whether it has risen or fallen. */
export class item_baseAttr extends UIbase {
  static {
    register(item_baseAttr, 'item_baseAttr');
  }

  /** -1 until the first value is there. */
  lastNum = -1;

  override InitUI(): void {
    this.part('up').active = false;
    this.part('down').active = false;
  }

  override init(attribute: BASE_ATTR, value: number): void {
    this.part('baseAttr_Name', Label).text = attrName(attribute);
    this.part('baseAttr_Num', Label).text = formatNumber(value, 7, 2, true);
    if (this.lastNum >= 0 && value !== this.lastNum) this.showArrow(value > this.lastNum);
    this.lastNum = value;
  }

  private showArrow(risen: boolean): void {
    const [up, down] = [this.part('up'), this.part('down')];
    for (const arrow of [up, down]) {
      stopTweens(arrow);
      arrow.active = false;
    }
    if (risen) move(up, upPath);
    else move(down, downPath);
  }
}

function move(arrow: Node, [from, to]: readonly [number, number]): void {
  arrow.y = from;
  arrow.opacity = 255;
  arrow.active = true;
  tween(arrow)
    .to(arrowTime, { y: to })
    .call(() => {
      arrow.active = false;
    });
  tween(arrow).to(arrowTime, { opacity: 50 }, 'cubicIn');
}
