import { logger } from '../../core/Logger';
import { Component, type Element, type Node, type NodeProps, register, Toggle, whole } from '../../engine';
import { BundleMgr } from '../assets/BundleMgr';
import { showTips } from '../feedback/tips';
import { Popup, type PopupProps, type Tab, Tabs } from '../kit';
import { UIbase } from '../window/UIbase';

/**
 * Shows one page for each tab. A page is a layout with a `UIbase` on top; it is loaded when its tab is first chosen
 * and then kept. It fills "root_content", and gets `Show(...args)` when it appears and `Close()` when it is left.
 */
export class TabPages extends Component {
  static {
    register(TabPages, 'TabPages');
  }

  /** The names of the layouts, by tab. A window may set them before the first `select`. */
  pages: readonly string[] = [];
  /** The chosen tab; −1 before the first choice. */
  index = -1;
  /** Gives the arguments of a page's `Show`. */
  argsOf: (index: number) => unknown[] = () => [];
  /** Called at every choice, before the page is there: for titles and banners. */
  changed: ((index: number) => void) | undefined;

  /** The window of the page that shows; nothing while it loads. */
  current: UIbase | undefined;
  private readonly loaded = new Map<string, Promise<Node>>();
  private choices = 0;

  override onLoad(): void {
    this.toggles.forEach((toggle, index) => {
      toggle.turned = () => void this.select(index);
    });
  }

  /** The tab buttons, for windows that hide some of them. */
  get toggles(): Toggle[] {
    return this.node.child('tabs')!.all(Toggle);
  }

  /** Chooses a tab; the chosen one gets its `Show` again. Ends when the page shows or another tab was chosen. */
  async select(index: number): Promise<void> {
    const choice = ++this.choices;
    if (index !== this.index) this.leave();
    this.index = index;
    this.toggles[index]?.setSilently(true);
    this.changed?.(index);
    const name = this.pages[index]!;
    let node: Node;
    try {
      node = await this.load(name);
    } catch (error) {
      // The next choice tries again.
      this.loaded.delete(name);
      logger.error(`The page ${name} cannot be loaded`, error);
      void showTips('txt_page_not_loaded');
      return;
    }
    if (!this.valid || choice !== this.choices) return;
    node.active = true;
    this.current = node.get(UIbase) ?? undefined;
    await this.current?.Show(...this.argsOf(index));
  }

  private leave(): void {
    this.current?.Close();
    this.current = undefined;
    for (const page of this.node.child('root_content')!.children) page.active = false;
  }

  private load(name: string): Promise<Node> {
    const loading = this.loaded.get(name) ?? this.create(name);
    this.loaded.set(name, loading);
    return loading;
  }

  private async create(name: string): Promise<Node> {
    const page = await BundleMgr.loadPreSync(name);
    if (!this.valid) {
      page.destroy();
      return page;
    }
    const content = this.node.child('root_content')!;
    page.active = false;
    page.setSize(content.width, content.height);
    page.margins = whole;
    return content.addChild(page);
  }
}

export interface PageTab extends Omit<Tab, 'name'> {
  /** Name of the page's layout. */
  page: string;
}

/** Tabs "tab_0", "tab_1", … above their pages. It takes the room that is left in its column. */
export function TabbedPages({ tabs, ...props }: Omit<NodeProps, 'use'> & { tabs: readonly PageTab[] }): Element {
  const pages = tabs.map(({ page }) => page);
  return (
    <column name="root_tabs" w={10} h={10} grow stretch {...props} use={[TabPages, { pages }]}>
      <Tabs name="tabs" tabs={tabs.map((tab, i) => ({ ...tab, name: `tab_${i}` }))} />
      <node name="root_content" w={10} h={10} grow stretch />
    </column>
  );
}

/**
 * A popup as high as the screen with its children, such as a banner, above tabs whose pages load on demand.
 * The window opens the first one: `this.part('root_tabs', TabPages).select(0)`.
 */
export function TabWindow({ tabs, children, ...props }: PopupProps & { tabs: readonly PageTab[] }): Element {
  return (
    <Popup height="screen" {...props}>
      {children}
      <TabbedPages tabs={tabs} />
    </Popup>
  );
}
