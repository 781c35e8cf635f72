import { getPoolNodeByUrl, nodeBackToPool } from '../../core/pool/ObjectPool';
import type { Node } from '../../engine';

/** The latest call for each container. */
const latest = new WeakMap<Node, object>();

/**
 * Gives a container `count` nodes of a layout behind its first `offset` children, which stay as they are.
 * Nodes that are there already are kept with what they show. Fails when there is no such layout;
 * surplus nodes go in any case. False when the container was closed meanwhile, or is filled by a later call:
 * the caller has nothing to fill.
 */
export async function fillNodeFromPool(
  url: string,
  container: Node,
  count: number,
  offset = 0,
  scale?: number,
): Promise<boolean> {
  const wanted = offset + count;
  const missing = () => Math.max(0, wanted - container.children.length);
  const made: Node[] = [];
  const call = {};
  latest.set(container, call);
  let failure: Error | undefined;
  try {
    // The answer must hold when the caller goes on: the container may be destroyed later in this frame, or be cut
    // down by another call while this one waits.
    if (!missing()) await Promise.resolve();
    while (container.valid && missing() > made.length)
      made.push(...(await getPoolNodeByUrl(url, missing() - made.length)));
  } catch (cause) {
    failure = new Error('加载失败', { cause });
  }
  if (!container.valid || !container.active || latest.get(container) !== call) {
    made.forEach(nodeBackToPool);
    return false;
  }
  for (const node of made) {
    if (!missing()) {
      nodeBackToPool(node);
      continue;
    }
    node.active = true;
    node.setPosition(0, 0);
    if (scale !== undefined) node.setScale(scale);
    container.addChild(node);
  }
  for (const node of [...container.children].slice(wanted).reverse()) nodeBackToPool(node);
  if (failure) throw failure;
  return true;
}
