import { SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import type { Node } from '../../engine';
import { item_dropEquip } from '../../equip/drops/item_dropEquip';
import { EquipData } from '../../equip/EquipData';
import type { Piece } from '../../equip/worn/WornEquipment';

/** The icons of the equipment that lies on the field: one for each piece of the drop area. */
export class DropField {
  /** An icon takes itself out of this list when it leaves the field. */
  readonly nodes: item_dropEquip[] = [];
  private coming = 0;

  constructor(private readonly ground: Node) {}

  /** Some icon is still on its way from the pool. */
  get isLoading(): boolean {
    return this.coming > 0;
  }

  nodeOf(piece: Piece): item_dropEquip | undefined {
    return this.nodes.find(({ item }) => item?.id === piece.id);
  }

  async drop(piece: Piece): Promise<void> {
    this.coming++;
    try {
      const [node] = await getPoolNodeByUrl(SMALL_PREFEB.item_dropEquip);
      const waits = EquipData.Instance.dropArea.some(({ id }) => id === piece.id);
      if (!waits || !this.ground.valid || this.nodeOf(piece)) {
        nodeBackToPool(node);
        return;
      }
      const icon = this.ground.addChild(node!).get(item_dropEquip)!;
      void icon.init(piece);
      icon.dropAni();
      this.nodes.push(icon);
    } catch (error) {
      logger.error('A dropped piece cannot be shown', error);
    } finally {
      this.coming--;
    }
  }

  clear(): void {
    for (const { node } of this.nodes.splice(0).reverse()) nodeBackToPool(node);
  }
}
