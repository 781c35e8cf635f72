import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import { Label, type Node, register, tween } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

/** The stone that a hit takes, as it drifts away from the stake button. */
export class LootDropDamageTick extends UIbase {
  static {
    register(LootDropDamageTick, 'LootDropDamageTick');
  }

  override async Show(value: number): Promise<void> {
    const { node } = this;
    this.part('txt_damage', Label).text = String(value);
    node.setPosition(0, 0);
    node.opacity = 255;
    await tween(node).by(0.5, { x: 90, y: 60 }, 'quadOut').to(0.3, { opacity: 0 }).done;
    nodeBackToPool(node);
  }
}

export async function showDamageTick(layer: Node, value: number): Promise<void> {
  try {
    const [node] = await getPoolNodeByUrl('UI/mainPage/window/lootDrop/lootdrop_damage_tick');
    if (layer.valid) await layer.addChild(node!).get(LootDropDamageTick)!.Show(value);
    else nodeBackToPool(node);
  } catch (error) {
    logger.error('The stone of a hit cannot be shown', error);
  }
}
