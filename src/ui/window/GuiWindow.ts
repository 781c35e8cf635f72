import { logger } from '../../core/Logger';
import { Component, type ComponentClass, componentName, type Node, type PrefabAware, register } from '../../engine';

/** A component that knows the named nodes of its layout. */
export class GuiWindow extends Component implements PrefabAware {
  static {
    register(GuiWindow, 'GuiWindow');
  }

  /** The named nodes, in the order of the layout. Those inside a further window or cell belong to that one. */
  GObjects: Node[] = [];
  private named = new Map<string, Node>();
  /** Names that several nodes have, such as rows of equals: these are found by their place. */
  private shared: Set<string> | undefined;

  onPrefab(named: readonly Node[]): void {
    this.GObjects = [...named];
    this.findParts();
  }

  override onLoad(): void {
    this.findParts();
  }

  /** Widgets are filled before they load, in the moment they come from their pool. */
  private findParts(): void {
    const nodes = this.GObjects;
    this.named = new Map(nodes.map(node => [node.name, node]));
    const others = this.named.size < nodes.length && nodes.filter(node => this.named.get(node.name) !== node);
    this.shared = others ? new Set(others.map(({ name }) => name)) : undefined;
  }

  override onDestroy(): void {
    this.named.clear();
  }

  /** A node by its name, which no other may have. With a type its component of that type, or the node if it has none. */
  get(name: string): Node | undefined;
  get<T extends Component>(name: string, type: ComponentClass<T>): T | Node | undefined;
  get(name: string, type?: ComponentClass): Component | Node | undefined {
    const node = this.unique(name);
    if (!node) logger.log(`[GuiWindow] get${name} is not exist !!!`);
    return (type && node?.get(type)) || node;
  }

  /** A node or component that the layout must have: without it the window fails with a clear message. */
  part(name: string): Node;
  part<T extends Component>(name: string, type: ComponentClass<T>): T;
  part(name: string, type?: ComponentClass): Component | Node {
    const node = this.unique(name);
    const found = type ? node?.get(type) : node;
    if (found) return found;
    const what = type ? `${node ? '' : 'no node, so '}no ${componentName(type)}` : 'no node';
    throw new Error(`The layout of ${componentName(this)} has ${what} "${name}"`);
  }

  private unique(name: string): Node | undefined {
    if (this.shared?.delete(name)) logger.error(`The layout of ${componentName(this)} has several nodes "${name}"`);
    return this.named.get(name);
  }
}
