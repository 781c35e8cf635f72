import { logger } from '../core/Logger';
import { TableHelper } from '../core/TableHelper';
import { TimeMgr } from '../core/TimeMgr';
import { type Node, type Point, type Tween, tween } from '../engine';
import { BattleData } from './BattleData';
import { BattleMode, EBattleMode } from './BattleMode';

/** Nodes that shake, with the height at which they rest. */
const shaking = new WeakMap<Node, { shake: Tween<Node>; rest: number }>();

/** Places, waits and the screen shake of battles and dramas. Actors know each other: see `LogicActorBase`. */
export class BattleHelper {
  /** Spaces before the next line of the battle log. */
  private static intentCount = 0;

  /** Where a hero or pet of a side stands under the battle's root. */
  static getMapPosition(isSelf: boolean, isPet: boolean): Point {
    const row = TableHelper.getConfig('BattleCfg', BattleMode.curMode === EBattleMode.TOWER ? 2 : 1);
    const place = row?.[`${isSelf ? 'Self' : 'Target'}_${isPet ? 'Pet' : 'Role'}Point`] ?? '';
    const [x = 0, y = 0] = place.split(';').map(Number);
    return { x, y };
  }

  static showNode(node: Node, visible: boolean): void {
    node.opacity = visible ? 255 : 0;
  }

  /** A whole number from `min` to below `max`. */
  static randomRange(min: number, max: number): number {
    return Math.floor(Math.random() * (max - min) + min);
  }

  /** Each line is indented by one space more than the one before, until `indent` begins a new block. */
  static battleLog(text: string, indent = -1): void {
    if (indent !== -1) BattleHelper.intentCount = indent;
    logger.log(`[战斗] ${' '.repeat(BattleHelper.intentCount++)}${text}`);
  }

  /** Waits for `milliseconds` divided by the battle speed, then runs the action and waits for that, too. */
  static async delayCall(milliseconds: number | string, action?: () => unknown): Promise<void> {
    await TimeMgr.Instance.awaitTime(Number(milliseconds) / 1000 / BattleData.Instance.battleSpeed);
    await action?.();
  }

  /** @param spec "step ms:height:settle ms:times"; three times when that is left out */
  static async shakeScreen(spec: string, node = BattleMode.root): Promise<void> {
    if (!node?.valid) return;
    const [step = 0, height = 0, settle = 0, times] = spec.split(':').map(Number);
    // A shake on top of another must not take its height for the place of rest.
    const before = shaking.get(node);
    const rest = before?.shake.running ? before.rest : node.y;
    before?.shake.stop();
    const shake = tween(node)
      .repeat(times || 3, once => once.to(step / 1000, { y: rest + height }).to(step / 1000, { y: rest }))
      .to(settle / 1000, { y: rest });
    shaking.set(node, { shake, rest });
    await shake.done;
  }
}
