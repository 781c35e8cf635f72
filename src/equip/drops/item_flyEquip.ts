import { EffectMgr } from '../../battle/view/EffectMgr';
import { nodeBackToPool } from '../../core/pool/ObjectPool';
import { type Point, register, tween } from '../../engine';
import { PieceIcon } from './PieceIcon';

/** Design units a second. */
const speed = 800;
const fadeTime = 0.2;

/** A piece on its way from the field to its slot. */
export class item_flyEquip extends PieceIcon {
  static {
    register(item_flyEquip, 'item_flyEquip');
  }

  /** Flies between two points of the world, in a bow to either side, and goes back to its pool. */
  fly(from: Point, to: Point, arrived: () => void): void {
    const { node } = this;
    const distance = Math.hypot(to.x - from.x, to.y - from.y);
    const time = distance / speed;
    const bow = ((Math.random() < 0.5 ? -1 : 1) * distance) / 10;
    node.setWorldPosition(from.x, from.y);
    node.opacity = 255;
    node.setScale(0.76);
    tween(node).to(time, { scale: 1.33 });
    tween(node)
      .delay(Math.max(time - fadeTime, 0))
      .to(fadeTime, { opacity: 0 });
    const arrive = () => {
      nodeBackToPool(node);
      arrived();
    };
    EffectMgr.Instance.bezierTo(node, node.parent!.toLocal(to.x, to.y), time, arrive, bow, bow, 1, 1, 0, 'quintOut');
  }
}
