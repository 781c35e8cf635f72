import type { Element, Node } from '../engine';

/** One thing to see or try: a layout, or a node that code has brought to life. */
export interface Entry {
  title: string;
  make: () => Element | Node;
}

/** A page of the gallery. Every file in `pages` exports one as its default and is found by itself. */
export interface GalleryPage {
  title: string;
  /** Bundles that the entries need at once. */
  bundles?: readonly string[];
  entries: readonly Entry[];
}

export function entry(title: string, make: Entry['make']): Entry {
  return { title, make };
}
