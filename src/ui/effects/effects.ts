import { logger } from '../../core/Logger';
import { Clips, type Node } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';

/** Plays the effect of a layout once under a node. The effect is loaded the first time, and kept for the next. */
export async function playEffect(holder: Node, layout: string): Promise<void> {
  try {
    const prefab = await BundleMgr.loadPrefeb(layout);
    if (!prefab || !holder.valid) return;
    const effect = holder.children[0] ?? holder.addChild(prefab.create());
    effect.get(Clips)?.play();
  } catch (error) {
    logger.warn(`The effect ${layout} cannot be shown`, error);
  }
}
