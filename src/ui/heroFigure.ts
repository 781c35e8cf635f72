import { logger } from '../core/Logger';
import { TableHelper } from '../core/TableHelper';
import { Node, Skeleton } from '../engine';
import { BundleMgr } from './assets/BundleMgr';

/** The animations of a mount that has a part in front of its rider. */
const back = 'ride_idle_b';
const front = 'ride_idle_f';

/**
 * Shows a hero or monster (`NpcCfg` id) on foot or, with a mount, in its saddle between the back and the front part of the animal.
 * The callback gets the skeleton of the figure itself. What cannot be loaded leaves the figure as it was.
 */
export async function showSpine(
  skeleton: Skeleton,
  npcId: number,
  mountId = 0,
  callback?: (hero: Skeleton) => void,
): Promise<void> {
  try {
    const hero = mountId ? await mounted(skeleton, npcId, mountId) : await onFoot(skeleton, npcId);
    if (hero?.valid) callback?.(hero);
  } catch (error) {
    logger.error(`NPC ${npcId} with mount ${mountId} cannot be shown`, error);
  }
}

async function onFoot(skeleton: Skeleton, npcId: number): Promise<Skeleton | undefined> {
  const loaded = await BundleMgr.loadSpine(TableHelper.getConfig('NpcCfg', npcId)?.spinePath ?? '', skeleton);
  if (!loaded) return undefined;
  for (const name of ['ridePoint', 'frontMount']) {
    const part = skeleton.node.child(name);
    if (part) part.active = false;
  }
  skeleton.play('idle', true);
  return skeleton;
}

async function mounted(skeleton: Skeleton, npcId: number, mountId: number): Promise<Skeleton | undefined> {
  const mount = TableHelper.getTableRow('MountCfg', mountId);
  if (!mount) throw new Error(`There is no mount ${mountId}`);
  const { node } = skeleton;
  const loaded = await BundleMgr.loadSpine(mount.config.Spine, skeleton);
  if (!loaded) return undefined;

  const ridePoint = node.child('ridePoint') ?? new Node('ridePoint');
  skeleton.follow('ride_point', ridePoint);
  ridePoint.active = true;
  const rider = ridePoint.child('rider') ?? ridePoint.addChild(new Node('rider'));
  rider.setScale(TableHelper.getTableRow('NpcCfg', npcId)?.config.UIScale || 1);

  const twoParts = skeleton.has(front);
  skeleton.play(twoParts ? back : 'ride_idle', true);
  let frontMount = node.child('frontMount');
  if (twoParts) {
    frontMount ??= node.addChild(new Node('frontMount'));
    frontMount.siblingIndex = node.children.length;
    const part = frontMount.need(Skeleton);
    part.data = skeleton.data;
    part.play(front, true);
  }
  if (frontMount) frontMount.active = twoParts;

  const hero = rider.need(Skeleton);
  if (!(await BundleMgr.loadSpine(TableHelper.getConfig('NpcCfg', npcId)?.spinePath ?? '', hero))) return undefined;
  hero.play('ride_idle', true);
  return hero;
}
