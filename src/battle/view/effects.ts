import { rad2angle } from '../../core/common/numbers';
import { SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import { TableHelper } from '../../core/TableHelper';
import type { Row_FunctionCfg } from '../../data/rows/battle';
import { Clips, type Node, type Point, prefabs, tween } from '../../engine';
import { BattleData } from '../BattleData';
import { BattleHelper } from '../BattleHelper';
import { BattleMode } from '../BattleMode';
import { E_SKILL_FUNC } from '../sim';
import type { ActorView } from './ActorView';

/** Over a fighter who takes a critical hit, on top of the effect of the blow. */
export const criticalEffect = 'Effect/hit/critical';
/** Over heroes and pets. */
const effectOrder = 20;
/** Functions whose parameter begins with a layout. */
const shownFunctions: number[] = [E_SKILL_FUNC.BULLET, E_SKILL_FUNC.BULLET_AIR, E_SKILL_FUNC.PLAY_EFFECT];

/** Puts a pooled layout on the field for as long as `use` takes. One that cannot be loaded is left out. */
async function onField(url: string, at: Point, use: (node: Node) => Promise<unknown>): Promise<void> {
  const [node] = await getPoolNodeByUrl(url).catch(error => {
    logger.error(`The effect "${url}" cannot be shown`, error);
    return [];
  });
  const { root } = BattleMode;
  if (node && root?.valid) {
    node.active = true;
    node.z = effectOrder;
    root.addChild(node);
    node.setWorldPosition(at.x, at.y);
    await use(node);
    // The idle field takes its effects from the same pools.
    node.setScale(1);
    node.angle = 0;
    node.z = 0;
  }
  nodeBackToPool(node);
}

/** Fetches the numbers, and the projectiles and effects of some skills, so that the first of each is not late. */
export function preloadEffects(skillIds: Iterable<number>): void {
  const { item_pop_hit, item_pop_heal, item_pop_crit, item_pop_pic } = SMALL_PREFEB;
  const urls = new Set<string>([item_pop_hit, item_pop_heal, item_pop_crit, item_pop_pic, criticalEffect]);
  for (const id of skillIds) {
    for (const { row } of TableHelper.getTableRow('SkillCfg', id)?.functions ?? []) {
      const url =
        row && (shownFunctions.includes(row.funcType) ? row.config.FuncParam.split(':')[0] : row.config.BeHitEffect);
      if (url) urls.add(url);
    }
  }
  // What fails is tried again, and reported, when it is needed.
  for (const url of urls) prefabs.load(url).catch(() => {});
}

/** Plays an effect once at a point of the world, on somebody who looks the way `dir`. */
export function showEffectAt(url: string, at: Point, dir: number): Promise<void> {
  return onField(url, at, async node => {
    const clips = node.first(Clips);
    if (!clips?.play()) return;
    // Effects are drawn for blows that come from the left.
    node.scaleX = -dir;
    clips.speed *= BattleData.Instance.battleSpeed;
    await BattleHelper.delayCall(clips.length() * 1000);
  });
}

/** @param parameter "layout:dx:dy", counted from the figure's feet */
export async function playEffect(parameter: string, view: ActorView | undefined): Promise<void> {
  const [url, ...offset] = parameter.split(':');
  if (offset.length !== 2 || !view?.node.valid) return;
  const { x, y } = view.node.worldPosition;
  await showEffectAt(url!, { x: x + Number(offset[0]), y: y + Number(offset[1]) }, view.dir);
}

/**
 * Lets a projectile fly. A `BULLET` ("layout:seconds") goes from the shooter to the target; a `BULLET_AIR`
 * ("layout:end height:start height:seconds") falls on the target.
 */
export async function playBullet(row: Row_FunctionCfg, from?: ActorView, to?: ActorView): Promise<void> {
  if (!from?.node.valid || !to?.node.valid) return;
  const [url, ...fields] = row.config.FuncParam.split(':');
  const numbers = fields.map(Number);
  const falls = row.funcType === E_SKILL_FUNC.BULLET_AIR;
  if (numbers.length !== (falls ? 3 : 1)) return;
  const goal = to.pointAt('hurtpoint');
  const start = falls ? { x: goal.x, y: goal.y + numbers[1]! } : from.pointAt('firepoint');
  const end = falls ? { x: goal.x, y: goal.y + numbers[0]! } : goal;
  await onField(url!, start, node => {
    node.angle = rad2angle(Math.atan2(end.y - start.y, end.x - start.x));
    const { x, y } = node.parent!.toLocal(end.x, end.y);
    return tween(node).to(numbers.at(-1)! / BattleData.Instance.battleSpeed, { x, y }).done;
  });
}
