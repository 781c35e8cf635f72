import { SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import type { Node } from '../../engine';
import { askRedPoint, type Waiting } from './checks';
import { type E_REDPOINT, redPointRules } from './E_REDPOINT';
import { E_REDPOINT_TYPE, item_redpoint } from './item_redpoint';

/** Distance of a badge from the right and upper edge of its node. */
const usualMargin = 5;

/** What was last asked for a node, and the badge that was made for it. */
interface Target {
  shown: boolean;
  type: E_REDPOINT_TYPE;
  right: number;
  top: number;
  badge?: Node | undefined;
  coming?: boolean;
}

/** Owns all badges: at most one on each node, taken from a pool when it is first needed. */
export class RedPointMgr {
  static readonly Instance = new RedPointMgr();

  private targets = new WeakMap<Node, Target>();
  private readonly badges = new Set<Node>();
  private readonly onceFlags = new Set<string>();

  /** Puts a badge on the upper right corner of a node; the next call moves it or changes its look. */
  show(node: Node, type = E_REDPOINT_TYPE.POINT, right?: number, top?: number): void {
    const target = this.targets.get(node) ?? ({} as Target);
    this.targets.set(node, target);
    Object.assign(target, { shown: true, type, right: right ?? usualMargin, top: top ?? usualMargin });
    // It may have gone with all that the node held, or its pool may have given it to another node.
    if (target.badge?.valid && target.badge.parent === node) this.align(target);
    else if (!target.coming) void this.fetch(node, target);
  }

  hide(node: Node): void {
    const target = this.targets.get(node);
    if (!target) return;
    target.shown = false;
    if (target.badge?.valid && target.badge.parent === node) target.badge.active = false;
  }

  private async fetch(node: Node, target: Target): Promise<void> {
    target.coming = true;
    try {
      const [badge] = await getPoolNodeByUrl(SMALL_PREFEB.item_redpoint);
      // The player may have signed out meanwhile.
      if (!node.valid || this.targets.get(node) !== target) {
        nodeBackToPool(badge);
        return;
      }
      for (const old of this.badges) if (!old.valid) this.badges.delete(old);
      target.badge = badge!;
      this.badges.add(badge!);
      node.addChild(badge!);
      this.align(target);
    } catch (error) {
      logger.error('A badge cannot be shown', error);
    } finally {
      target.coming = false;
    }
  }

  private align({ badge, shown, type, right, top }: Target): void {
    badge!.margins = { right, top };
    badge!.active = shown;
    badge!
      .get(item_redpoint)!
      .init(type)
      .catch(error => logger.error('The look of a badge cannot be shown', error));
  }

  /** Whether something waits behind one of the keys that windows ask for; false for all others. */
  redPointData(key: E_REDPOINT): Waiting {
    return redPointRules[key].asked === true && (askRedPoint(key) ?? false);
  }

  /** Remembers something until the player signs out. */
  SetOnceFlag(name: string): void {
    this.onceFlags.add(name);
  }

  IsOnceFlag(name: string): boolean {
    return this.onceFlags.has(name);
  }

  /** The player signs out: all badges and flags go. */
  clearAll(): void {
    for (const badge of this.badges) nodeBackToPool(badge);
    this.badges.clear();
    this.targets = new WeakMap();
    this.onceFlags.clear();
  }
}
