import { Component } from './Component';
import { Node } from './Node';

/**
 * Copies a node with everything below it. Of a component the own fields are copied when they are plain data;
 * a field that refers to a node or component inside the copied tree refers to the copy's counterpart.
 * What else a component holds (textures, running work) it takes over in `onCopied`.
 */
export function copyTree(source: Node): Node {
  const twins = new Map<object, object>();
  const made: { from: Component; to: Component }[] = [];
  const root = copyNode(source, twins, made);
  for (const { from, to } of made) copyFields(from, to, twins);
  for (const { from, to } of made) to.onCopied(from as never);
  return root;
}

function copyNode(source: Node, twins: Map<object, object>, made: { from: Component; to: Component }[]): Node {
  const node = new Node(source.name);
  twins.set(source, node);
  node.setAnchor(source.anchorX, source.anchorY);
  node.setSize(source.width, source.height);
  node.setPosition(source.x, source.y);
  node.setScale(source.scaleX, source.scaleY);
  node.angle = source.angle;
  node.opacity = source.opacity;
  node.z = source.z;
  node.layer = source.layer;
  node.active = source.active;
  node.apart = source.apart;
  node.extra = { ...source.extra };
  node.grow = source.grow;
  node.stretch = source.stretch;
  node.floating = source.floating;
  node.margins = source.margins && { ...source.margins };
  for (const component of source.components) {
    const twin = node.add(component.constructor as new () => Component);
    twins.set(component, twin);
    made.push({ from: component, to: twin });
  }
  for (const child of source.children) {
    // Children that a component makes for itself are made again by the copy's component.
    if (child.extra['builtIn'] !== true) node.addChild(copyNode(child, twins, made));
  }
  return node;
}

const own = new Set(['node', 'life']);

function copyFields(from: Component, to: Component, twins: Map<object, object>): void {
  const source = from as unknown as Record<string, unknown>;
  const target = to as unknown as Record<string, unknown>;
  for (const key of Object.keys(source)) {
    if (own.has(key)) continue;
    const value = copyValue(source[key], twins);
    if (value !== undefined) target[key] = value;
  }
}

/** Undefined for what is not plain data. */
function copyValue(value: unknown, twins: Map<object, object>): unknown {
  if (typeof value === 'function') return undefined;
  if (typeof value !== 'object' || value === null) return value;
  const twin = twins.get(value);
  if (twin) return twin;
  if (value instanceof Node || value instanceof Component) return value;
  if (Array.isArray(value)) {
    const items = value.map(item => copyValue(item, twins));
    return items.some((item, i) => item === undefined && value[i] !== undefined) ? undefined : items;
  }
  if (Object.getPrototypeOf(value) !== Object.prototype) return undefined;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, copyValue(item, twins)]));
}
