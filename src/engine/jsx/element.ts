import type { Margins } from '../arrange';
import type { Component } from '../Component';
import type { Node } from '../Node';

/** One node of a layout before it is built: plain data, made once a prefab and shared by all its copies. */
export interface Element {
  tag: string;
  props: Record<string, unknown>;
  children: Element[];
}

export type Children = Element | false | '' | null | undefined | Children[];

/** A component with the fields it starts with. Lists and objects among them are shared by all nodes of the layout. */
export type Use = (new () => Component) | readonly [new () => Component, Record<string, unknown>];

/** What every tag takes. Sizes and places are design units, y up, relative to the parent's anchor point. */
export interface NodeProps {
  name?: string;
  x?: number;
  y?: number;
  w?: number;
  h?: number;
  /** Anchor point in the node's own rectangle, 0.5 by default. */
  ax?: number;
  ay?: number;
  scale?: number;
  scaleX?: number;
  angle?: number;
  /** 0 to 255. */
  opacity?: number;
  active?: boolean;
  z?: number;
  layer?: string;
  /** Keeps a draw list of its own, see `Node.apart`. */
  apart?: boolean;
  /** In a row or column: takes the room that is left, as a share of it. */
  grow?: boolean | number;
  /** In a row or column: takes the whole room across. */
  stretch?: boolean;
  /** Stays where it is while the parent's layout moves the others. */
  floating?: boolean;
  /** Distances to the parent's edges, kept whatever its size. */
  margins?: Margins;
  /** Components of the game on this node: a class, a class with fields, or a list of them. */
  use?: Use | readonly Use[];
  /** Last word before the node joins its parent. */
  setup?: (node: Node) => void;
  children?: Children;
}

/** The tags of layouts and what they take. Modules that define a tag add it here by declaration merging. */
export interface IntrinsicTags {
  node: NodeProps;
}

/** Puts onto a new node what a tag stands for. `NodeProps` are already applied. */
export type TagBuilder = (node: Node, props: Record<string, unknown>) => void;

const builders = new Map<string, TagBuilder>([['node', () => {}]]);

export function defineTag<K extends keyof IntrinsicTags>(
  tag: K,
  build: (node: Node, props: IntrinsicTags[K]) => void,
): void {
  builders.set(tag, build as unknown as TagBuilder);
}

export function tagBuilder(tag: string): TagBuilder {
  const builder = builders.get(tag);
  if (!builder) throw new Error(`Layouts know no <${tag}>`);
  return builder;
}
