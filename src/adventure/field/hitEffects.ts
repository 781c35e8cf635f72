// What gives a hit its weight: the recoil, the flash, the sparks, the number, the shot.
import { SMALL_PREFEB } from '../../core/Enums';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import { assets, Clips, type Component, type Node, type Point, Skeleton, stopTweens, tween } from '../../engine';
import { holdImpact } from '../../ui/effects/impact';
import { G_LootDropAdventureMgr } from './LootDropAdventureMgr';

/** The tint of a figure in the moment of a hit, and for how many seconds. Only a killing hit lights it up white. */
const flash = { color: '#FFC2B5', time: 0.08 };
/** Seconds of the field's time for which both figures stop: hardly felt at common hits, since a thousand come a day. */
const hold = 0.02;
const killingHold = 0.08;
/** How far a hit pushes a figure back. */
const push = 20;
/** How far a falling figure moves inwards, so that it lies within the screen. */
const fallRoom = 60;
/** How much larger the sparks of a killing hit are. */
const killingSparks = 1.5;

/** A node from its pool, as long as there still is a place for it. */
async function take(layout: string, place: Node): Promise<Node | undefined> {
  try {
    const [node] = await getPoolNodeByUrl(layout);
    if (place.valid) return node;
    nodeBackToPool(node);
  } catch (error) {
    assets.tellOnce(layout, `The field cannot show "${layout}"`, error);
  }
  return undefined;
}

/** A boss falls from the sky: from what height, and in how many seconds, after a wait for the darkness. */
const bossFall = { from: 720, wait: 0.25, time: 0.28 };
export const bossLandsAfter = bossFall.wait + bossFall.time;

/** A figure hops onto its place from its `side` of the field, -1 or 1. */
export function arrive(figure: Node, side: number, isBoss: boolean): void {
  if (isBoss) {
    figure.setPosition(0, bossFall.from);
    tween(figure).delay(bossFall.wait).to(bossFall.time, { y: 0 }, 'quadIn');
    return;
  }
  figure.opacity = 0;
  figure.setPosition(90 * side, 0);
  tween(figure).parallel(
    fade => fade.to(0.12, { opacity: 255 }),
    hop => hop.to(0.26, { x: 0 }, 'quadOut'),
    hop => hop.to(0.11, { y: 34 }, 'quadOut').to(0.15, { y: 0 }, 'quadIn'),
  );
}

/** Ends a figure's hop at once. */
export function land(figure: Node): void {
  stopTweens(figure);
  figure.opacity = 255;
  figure.setPosition(0, 0);
}

/** A blow lands: for an instant the attacker and the struck figure, which has begun to flinch or fall, stand still. */
export function holdBoth(attacker: Node | undefined, figure: Node, isLast: boolean): void {
  const seconds = (isLast ? killingHold : hold) / G_LootDropAdventureMgr.__speed__;
  holdImpact(attacker?.all(Skeleton) ?? [], figure.all(Skeleton), seconds, isLast);
}

/** A figure flashes and is pushed towards its own `side`. One that is killed slides inwards as it falls. */
export function flinch(figure: Node, side: number, isLast: boolean): void {
  const skeletons = figure.all(Skeleton);
  stopTweens(figure);
  figure.opacity = 255;
  figure.y = 0;
  for (const skeleton of skeletons) skeleton.color = flash.color;
  tween(figure)
    .to(flash.time, { x: push * side }, 'cubicOut')
    .call(() => {
      for (const skeleton of skeletons) skeleton.color = '#FFFFFF';
    })
    .to(isLast ? 0.4 : 0.16, { x: isLast ? -fallRoom * side : 0 }, 'quadInOut');
}

/** A figure that has fallen fades from the field. */
export function vanish(figure: Node): void {
  stopTweens(figure);
  tween(figure)
    .to(0.24 / G_LootDropAdventureMgr.__speed__, { opacity: 0 })
    .call(() => figure.destroy());
}

/** Sparks at a point of the actors' layer. They lie in the layer, so that they outlast a monster. */
export async function showImpact(layout: string, layer: Node, at: Point, isLast: boolean): Promise<void> {
  const node = await take(layout, layer);
  if (!node) return;
  node.setPosition(at.x, at.y);
  node.setScale(isLast ? killingSparks : 1);
  layer.addChild(node);
  const clips = node.get(Clips);
  if (clips) {
    clips.speed = G_LootDropAdventureMgr.__speed__;
    await clips.playOnce();
    // Battles use the same pool.
    clips.speed = 1;
  }
  node.setScale(1);
  nodeBackToPool(node);
}

export async function popDamage(anchor: Node, value: number): Promise<void> {
  const node = await take(SMALL_PREFEB.item_pop_hit, anchor);
  node?.get<Component & { init(parent: Node, value: number): void }>('item_pop_hit')?.init(anchor, value);
}

/** A bullet flies through the actors' layer; `seconds` are those of the field's time. */
export async function shoot(layout: string, layer: Node, from: Point, to: Point, seconds: number): Promise<void> {
  const node = await take(layout, layer);
  if (!node) return;
  node.setPosition(from.x, from.y);
  node.angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
  layer.addChild(node);
  await tween(node).to(seconds / G_LootDropAdventureMgr.__speed__, { x: to.x, y: to.y }).done;
  nodeBackToPool(node);
}
