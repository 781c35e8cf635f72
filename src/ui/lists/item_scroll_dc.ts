import { Component, Layout, Mask, type Node, register, ScrollView } from '../../engine';

/**
 * Goes on a plain scroll view and hides what lies outside of it, so that it costs no drawing: the children of the
 * content, and those of rows and columns in it that are longer than the view.
 */
export class item_scroll_dc extends Component {
  static {
    register(item_scroll_dc, 'item_scroll_dc');
  }

  /** With the opacity that they had. */
  private readonly hidden = new Map<Node, number>();
  /** Nodes that tell when a child leaves them, which must not stay hidden then. */
  private readonly watched = new Set<Node>();

  private get list(): Node | null {
    return this.node.get(ScrollView)?.content ?? null;
  }

  override onLoad(): void {
    const { list } = this;
    list?.parent?.need(Mask);
    list?.on('transform', this.scroll, this);
    list?.on('child-added', this.init, this);
    list?.on('size', this.init, this);
  }

  override onEnable(): void {
    this.init();
  }

  override onDestroy(): void {
    for (const type of ['transform', 'child-added', 'size'] as const) this.list?.off(type, undefined, this);
    for (const node of this.watched) node.off('child-removed', undefined, this);
  }

  /** Looks again once everything has found its place. Happens by itself when children come or the content grows. */
  init(): void {
    this.scheduleOnce(this.look);
  }

  private readonly look = () => this.scroll();

  /** Looks at once what is in view. */
  scroll(): void {
    const { list } = this;
    if (!list?.parent) return;
    const outside = new Set<Node>();
    this.collect(list, list.x, list.y, list.parent.rect, outside);
    for (const node of this.hidden.keys()) if (!outside.has(node)) this.reveal(node);
    for (const node of outside) {
      if (this.hidden.has(node)) continue;
      this.hidden.set(node, node.opacity);
      node.opacity = 0;
    }
  }

  private reveal(node: Node): void {
    node.opacity = this.hidden.get(node)!;
    this.hidden.delete(node);
  }

  private collect(parent: Node, x: number, y: number, view: Node['rect'], outside: Set<Node>): void {
    for (const child of parent.children) {
      // Nobody keeps its place up to date, and when it is shown again the content may keep its size.
      if (!child.active) continue;
      const { rect, scaleX, scaleY } = child;
      const left = x + child.x + rect.x * scaleX;
      const bottom = y + child.y + rect.y * scaleY;
      const [width, height] = [rect.width * scaleX, rect.height * scaleY];
      const meets =
        left < view.x + view.width &&
        left + width > view.x &&
        bottom < view.y + view.height &&
        bottom + height > view.y;
      if (!meets) {
        outside.add(child);
        this.watch(parent);
      } else if ((width > view.width || height > view.height) && child.get(Layout)) {
        this.collect(child, x + child.x, y + child.y, view, outside);
      }
    }
  }

  private watch(parent: Node): void {
    if (this.watched.has(parent)) return;
    this.watched.add(parent);
    parent.on('child-removed', this.letGo, this);
  }

  private letGo(child: Node): void {
    for (const node of this.hidden.keys()) if (node.isInside(child)) this.reveal(node);
  }
}
