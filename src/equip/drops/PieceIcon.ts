import { SMALL_EFFECT } from '../../core/Enums';
import { logger } from '../../core/Logger';
import {
  getPoolNodeByUrl,
  nodeBackToPool,
  nodeChildrenBackToPool,
  type PooledWidget,
} from '../../core/pool/ObjectPool';
import { Sprite, stopTweens } from '../../engine';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { EquipData } from '../EquipData';
import type { Piece } from '../worn/WornEquipment';

/** A pooled picture of a piece of equipment on the glow of its quality. */
export abstract class PieceIcon extends GuiWindow implements PooledWidget {
  /** Nothing while the node waits in its pool. */
  item: Piece | undefined;

  init(piece: Piece): void {
    this.item = piece;
    this.node.active = true;
    this.part('icon', Sprite).path = EquipData.Instance.getIconUrl(piece);
    this.showEffect().catch(error => logger.error('A piece of equipment has no glow', error));
  }

  async showEffect(): Promise<void> {
    const { item } = this;
    const holder = this.part('effect');
    nodeChildrenBackToPool(holder);
    if (!item) return;
    const light = String(EquipData.Instance.lightQuality(item.quality)).padStart(2, '0');
    const [glow] = await getPoolNodeByUrl(`${SMALL_EFFECT.equip}eqcolor${light}`);
    if (!this.valid || this.item !== item || holder.children.length) {
      nodeBackToPool(glow);
      return;
    }
    glow!.setPosition(0, 0);
    holder.addChild(glow!);
  }

  beforeBackToPool(): void {
    this.item = undefined;
    stopTweens(this.node);
    nodeChildrenBackToPool(this.part('effect'));
  }
}
