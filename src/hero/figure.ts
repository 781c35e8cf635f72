import { RES } from '../core/Enums';
import { logger } from '../core/Logger';
import { TableHelper } from '../core/TableHelper';
import { assets, type Skeleton } from '../engine';
import { BundleMgr } from '../ui/assets/BundleMgr';
import { showTips } from '../ui/feedback/tips';

/** Scale of a hero who is the subject of a window. */
export const largeFigure = 1.8;

/** Shows an NPC standing idle, at `scale` times its own display scale. One that cannot be loaded leaves a tip instead. */
export async function showFigure(skeleton: Skeleton, npcId: number | undefined, scale = 1): Promise<void> {
  const npc = TableHelper.getConfig('NpcCfg', npcId);
  try {
    if (!npc) throw new Error(`There is no NPC ${npcId}`);
    if (!(await BundleMgr.loadSpine(npc.spinePath, skeleton))) return;
    skeleton.node.setScale(scale * (npc.UIScale || 1));
    skeleton.play('idle', true);
  } catch (error) {
    logger.warn('A figure cannot be shown', error);
    if (!skeleton.valid) return;
    skeleton.data = null;
    void showTips('形象加载出错');
  }
}

/** Fetches the images of NPCs that are about to appear, so that each is there at once. */
export async function fetchFigures(npcIds: readonly number[]): Promise<void> {
  const paths = npcIds.flatMap(id => TableHelper.getConfig('NpcCfg', id)?.spinePath ?? []);
  const found = await Promise.all(paths.map(path => assets.findSkeleton(`${RES.Spine}/${path}`)));
  await assets.fetchImages(found.flatMap(data => data?.slots.flatMap(({ sprite }) => sprite ?? []) ?? []));
}
