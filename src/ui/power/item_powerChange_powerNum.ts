import { nodeBackToPool } from '../../core/pool/ObjectPool';
import { Component, type Node, register } from '../../engine';

/** Distance between the digits of the strip. */
export const digitHeight = 37;
/** How far the strip runs until it begins anew, and how fast. */
const round = 422;
const speed = 844;

/** One place of a rolling number: a window through which one digit of a strip shows. */
export class item_powerChange_powerNum extends Component {
  static {
    register(item_powerChange_powerNum, 'item_powerChange_powerNum');
  }

  private nums!: Node;
  private turning!: Node;
  private target = -1;
  /** Way that is left to roll. */
  private move = 0;

  override onLoad(): void {
    this.nums = this.node.find('nums')!;
    this.turning = this.node.find('turning')!;
  }

  /** Stands still on a digit; −1 leaves the place empty. */
  init(digit: number): void {
    this.unscheduleAll();
    this.move = 0;
    this.turning.active = false;
    this.nums.y = 0 - digitHeight * digit;
  }

  /** After a delay in seconds rolls once around and stops at a digit. */
  turn(target: number, delay: number): void {
    this.target = target;
    this.scheduleOnce(() => {
      this.turning.active = true;
      this.move = round;
    }, delay);
  }

  override update(seconds: number): void {
    if (!this.move) return;
    const step = speed * seconds;
    this.move -= step;
    if (this.move <= 0) this.init(this.target);
    else this.nums.y = (this.nums.y - step) % round;
  }

  back(): void {
    nodeBackToPool(this.node);
  }
}
