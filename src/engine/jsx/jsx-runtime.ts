import type { Element, IntrinsicTags } from './element';

type Props = { children?: unknown } & Record<string, unknown>;

/** A part of a layout that is itself made of elements. */
type Part = (props: never) => Element;

/** What the compiler calls for every tag. Functions run at once; only plain elements remain in a layout. */
export function jsx(type: string | Part, props: Props): Element {
  if (typeof type === 'function') return type(props as never);
  const { children, ...rest } = props;
  return { tag: type, props: rest, children: flatten(children) };
}

export const jsxs = jsx;
export const jsxDEV = jsx;

export function Fragment(props: { children?: unknown }): Element {
  return { tag: 'fragment', props: {}, children: flatten(props.children) };
}

/** Lists inside lists, and `false`, `null`, `undefined` or an empty text for a part that is left out. */
function flatten(children: unknown): Element[] {
  if (Array.isArray(children)) return children.flatMap(flatten);
  if (children === null || children === undefined || children === '' || typeof children === 'boolean') return [];
  const element = children as Element;
  if (typeof element !== 'object' || !('tag' in element)) {
    throw new Error(`A layout holds elements only, not ${JSON.stringify(children)}: put texts into a text property`);
  }
  return element.tag === 'fragment' ? element.children : [element];
}

export namespace JSX {
  export type Element = import('./element').Element;
  export type ElementType = keyof IntrinsicTags | Part;
  export interface ElementChildrenAttribute {
    children: unknown;
  }
  export interface IntrinsicElements extends IntrinsicTags {}
}
