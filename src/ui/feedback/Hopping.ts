import { Component, register } from '../../engine';

/** Seconds from one hop of a child to its next. */
const beat = 1.1;
/** Seconds by which each child hops after the one before it. */
const delay = 0.14;
const height = 34;

/** Lets the children of its node hop one after another, for as long as something is awaited. */
export class Hopping extends Component {
  static {
    register(Hopping, 'Hopping');
  }

  private time = 0;

  override onEnable(): void {
    this.time = 0;
  }

  override update(seconds: number): void {
    this.time += seconds;
    this.node.children.forEach((child, i) => {
      const way = Math.max(0, ((this.time - i * delay) % beat) / (beat * 0.45));
      child.y = way < 1 ? height * 4 * way * (1 - way) : 0;
    });
  }
}
