import { logger } from '../../core/Logger';
import { Clips, type Node } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';

/** Plays the effect of a layout once under a node. The effect is loaded the first time, and kept for the next. */
export async function playEffect(holder: Node, layout: string): Promise<void> {
  try {
    const prefab = await BundleMgr.loadPrefeb(layout);
    if (!prefab || !holder.valid) return;
    const effect = holder.children[0] ?? holder.addChild(forNow(prefab.create()));
    effect.active = true;
    effect.get(Clips)?.play();
  } catch (error) {
    logger.warn(`The effect ${layout} cannot be shown`, error);
  }
}

/** Effects play whenever they appear, and a closed window may be opened again. What it celebrated is past by then. */
function forNow(effect: Node): Node {
  const ends = !effect.get(Clips)?.clip()?.loop;
  effect.on('active', shown => {
    if (ends && !shown) effect.active = false;
  });
  return effect;
}
