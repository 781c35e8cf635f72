import { arrangeNow } from '../arrange';
import { Component } from '../Component';
import { Node } from '../Node';
import { type Element, type NodeProps, tagBuilder, type Use } from './element';

/** A layout from which any number of equal node trees can be made. */
export interface Prefab {
  /** A new tree, not yet in the scene. Synchronous. */
  create(): Node;
  /** Paths of the pictures that the layout itself shows at first. */
  pictures(): string[];
  /** Whether the root of its trees has a component of this class. Known before one is made, like the next. */
  carries(type: abstract new () => Component): boolean;
  /** Whether the root of its trees has a child of this name. */
  hasChild(name: string): boolean;
}

/** A component that wants to know the named nodes of the prefab it is part of. */
export interface PrefabAware {
  /**
   * Called once after the tree was built, before anything loads. Named nodes below a further aware component
   * belong to that one; of its own node only the outer one hears.
   */
  onPrefab(named: readonly Node[]): void;
}

/** Declares a layout. The function runs once, when the first copy is made. */
export function prefab(layout: () => Element): Prefab {
  let element: Element | undefined;
  const read = () => {
    element ??= layout();
    return element;
  };
  const classes = () =>
    uses(read().props['use'] as NodeProps['use']).map(use => (typeof use === 'function' ? use : use[0]));
  return {
    create: () => create(read()),
    pictures: () => picturesIn(read()),
    carries: type => classes().some(used => used === type || used.prototype instanceof type),
    hasChild: name => read().children.some(({ props }) => props['name'] === name),
  };
}

function picturesIn({ tag, props, children }: Element): string[] {
  if (props['active'] === false) return [];
  // Those of skeletons and digits are no pictures.
  const own = props['src'] && tag !== 'skeleton' && tag !== 'digits' ? [`${props['src']}`] : [];
  return [...own, ...children.flatMap(picturesIn)];
}

function create(element: Element): Node {
  const root = build(element);
  arrangeNow();
  announce(root);
  return root;
}

/**
 * A further node, without a parent, as a layout once made this one; whatever has happened to it since does not count.
 * For lists whose first row is the model of the others.
 */
export function buildAgain(node: Node): Node {
  if (!node.element) throw new Error(`No layout made "${node.name}"`);
  return create(node.element);
}

/** Builds a single element, for lists that fill themselves and for tests. */
export function build(element: Element): Node {
  const props = element.props as NodeProps;
  const node = new Node(props.name ?? '');
  node.element = element;
  if (props.ax !== undefined || props.ay !== undefined) node.setAnchor(props.ax ?? 0.5, props.ay ?? 0.5);
  if (props.w !== undefined || props.h !== undefined) node.setSize(props.w ?? 0, props.h ?? 0);
  if (props.x !== undefined || props.y !== undefined) node.setPosition(props.x ?? 0, props.y ?? 0);
  if (props.scale !== undefined || props.scaleX !== undefined) {
    node.setScale(props.scaleX ?? props.scale ?? 1, props.scale ?? 1);
  }
  if (props.angle !== undefined) node.angle = props.angle;
  if (props.opacity !== undefined) node.opacity = props.opacity;
  if (props.z !== undefined) node.z = props.z;
  if (props.layer !== undefined) node.layer = props.layer;
  if (props.apart) node.apart = true;
  if (props.grow) node.grow = Number(props.grow);
  if (props.stretch) node.stretch = true;
  if (props.floating) node.floating = true;
  if (props.margins) node.margins = props.margins;
  tagBuilder(element.tag)(node, element.props);
  for (const child of element.children) node.addChild(build(child));
  for (const use of uses(props.use)) {
    if (typeof use === 'function') node.add(use);
    else node.add(use[0], use[1] as Partial<Component>);
  }
  if (props.active === false) node.active = false;
  props.setup?.(node);
  return node;
}

function uses(use: NodeProps['use']): readonly Use[] {
  if (use === undefined) return [];
  if (typeof use === 'function') return [use];
  // A pair of class and fields, or a list of uses.
  return typeof use[1] === 'object' && !Array.isArray(use[1]) ? [use as Use] : (use as readonly Use[]);
}

function announce(root: Node): void {
  const aware = root.components.filter(isAware);
  const named: Node[] = [];
  const gather = (node: Node) => {
    for (const child of node.children) {
      if (child.name) named.push(child);
      if (child.components.some(isAware)) announce(child);
      else gather(child);
    }
  };
  gather(root);
  for (const component of aware) component.onPrefab(named);
}

function isAware(component: Component): component is Component & PrefabAware {
  return 'onPrefab' in component && component instanceof Component;
}
