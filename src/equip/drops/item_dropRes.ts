import { EffectMgr } from '../../battle/view/EffectMgr';
import { between } from '../../core/common/values';
import { nodeBackToPool } from '../../core/pool/ObjectPool';
import { Component, type Node, type Point, register, stopTweens, tween } from '../../engine';
import { bounce } from './bounce';

/** A coin or a spark of experience that hops out of something and flies to its counter. */
export class item_dropRes extends Component {
  static {
    register(item_dropRes, 'item_dropRes');
  }

  /** It lands `yOffset` above the point of the world that it comes from, and goes back to its pool at the target. */
  dropAni(from: Point, target: Node, endScale = 1, yOffset = 0): void {
    const { node } = this;
    node.setScale(1);
    const up = between(0, 60);
    const start = { x: from.x + between(-30, 30), y: from.y + up };
    const hops = { dx: between(-60, 100), dy: yOffset - up, height: between(40, 80) };
    bounce(node, { ...hops, from: start, times: [0.3, 0.15, 0.05] }, () => this.flyTo(target, endScale));
  }

  private flyTo(target: Node, scale: number): void {
    const { node } = this;
    const arrive = () => {
      stopTweens(node);
      nodeBackToPool(node);
    };
    if (!target.valid || !node.parent) {
      arrive();
      return;
    }
    const { x, y } = target.worldPosition;
    tween(node).delay(0.2).to(0.2, { scale });
    EffectMgr.Instance.bezierTo(node, node.parent.toLocal(x, y), 0.25, arrive, 0, 0, 0, 0, between(0, 0.3), 'circIn');
  }
}
