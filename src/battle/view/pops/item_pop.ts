import { BASE_ATTR } from '../../../core/Enums';
import { nodeBackToPool } from '../../../core/pool/ObjectPool';
import { Component, game, Label, type Node, register, stopTweens, tween } from '../../../engine';
import { BattleData } from '../../BattleData';

/** Seconds that a number waits for each one that is still showing. */
const stagger = 0.3;
/** Least distance of a number from the sides of the screen. */
const edge = 16;

/** Something that springs out of a fighter, rises, fades and goes back to its pool. */
export abstract class item_pop extends Component {
  static {
    register(item_pop, 'item_pop');
  }

  abstract init(parent: Node | null | undefined, value: number): void;

  /** @param stack wait for the numbers that the parent shows already */
  show(parent: Node | null | undefined, stack = true): void {
    const { node } = this;
    if (!node.valid) return;
    if (!parent?.valid) {
      nodeBackToPool(node);
      return;
    }
    const ahead = stack ? parent.children.filter(child => child.get(NumberPop)).length : 0;
    stopTweens(node);
    parent.addChild(node);
    node.setPosition(0, 0);
    node.setScale(1);
    node.opacity = ahead ? 0 : 255;
    tween(node)
      .speed(BattleData.Instance.battleSpeed)
      .delay(stagger * ahead)
      .set({ opacity: 255 })
      .parallel(
        // It stays opaque for as long as it is to be read.
        fade => fade.delay(0.5).to(0.15, { opacity: 0 }),
        rise => rise.to(0.08, { scale: 2 }).to(0.07, { scale: 1 }).to(0.5, { y: 65 }, 'cubicOut'),
      )
      .call(() => nodeBackToPool(node));
  }

  beforeBackToPool(): void {
    stopTweens(this.node);
  }
}

/** An amount behind a sign or word. */
abstract class NumberPop extends item_pop {
  protected abstract readonly prefix: string;

  init(parent: Node | null | undefined, value: number): void {
    const label = this.node.first(Label)!;
    label.text = `${this.prefix}${Math.abs(value)}`;
    this.show(parent);
    if (!parent?.valid) return;
    // Fighters stand near the edges, where a long number would be cut off.
    const scale = parent.worldScale.y;
    const inside = (x: number, width: number) => {
      const room = Math.max(0, (game.visibleSize.width - width * scale) / 2 - edge);
      return Math.min(room, Math.max(-room, x));
    };
    const { width } = label.node;
    const x = parent.worldPosition.x - game.canvas.worldPosition.x;
    const rest = inside(x, width);
    // It grows away from the edge.
    label.node.x = (inside(rest, 2 * width) - rest) / scale;
    this.node.x = (rest - x) / scale - label.node.x;
  }
}

export class item_pop_hit extends NumberPop {
  static {
    register(item_pop_hit, 'item_pop_hit');
  }

  protected readonly prefix = '-';
}

export class item_pop_heal extends NumberPop {
  static {
    register(item_pop_heal, 'item_pop_heal');
  }

  protected readonly prefix = '+';
}

export class item_pop_crit extends NumberPop {
  static {
    register(item_pop_crit, 'item_pop_crit');
  }

  protected readonly prefix = '暴击-';
}

const pictures: Readonly<Record<number, string>> = {
  [BASE_ATTR.comboRate]: 'combo',
  [BASE_ATTR.counterRate]: 'counterattack',
  [BASE_ATTR.avoidRate]: 'dodge',
  [BASE_ATTR.stunRate]: 'vertigo',
};

/** The word for what a chance has brought about. */
export class item_pop_pic extends item_pop {
  static {
    register(item_pop_pic, 'item_pop_pic');
  }

  init(parent: Node | null | undefined, attr: number): void {
    for (const child of this.node.children) child.active = child.name === pictures[attr];
    this.show(parent, false);
  }
}
