import { Button, buildAgain, Component, type ComponentClass, type Node, type Sprite } from '../../engine';

/** A page of the help center. It draws its data when it gets them, and again whenever it appears. */
export abstract class HelpPage extends Component {
  override onEnable(): void {
    this.draw();
  }

  protected abstract draw(): void;

  /** While the page waits for its data, only its buttons to leave it are there. */
  begin(back: () => void, home: () => void): void {
    this.tapped('backButton', back);
    this.tapped('goHomeButton', home);
    this.part('content').active = false;
  }

  protected part(name: string): Node;
  protected part<T extends Component>(name: string, type: ComponentClass<T>): T;
  protected part(name: string, type?: ComponentClass): Node | Component {
    const node = this.node.find(name);
    const found = type ? node?.get(type) : node;
    if (!found) throw new Error(`The page "${this.node.name}" of the help center has no "${name}"`);
    return found;
  }

  protected tapped(name: string, handler: () => void): void {
    this.part(name, Button).clickEvents = [{ handler }];
  }

  /** Fills a list with a copy of its template for each row. */
  protected fill<Row>(
    list: string,
    template: string,
    rows: readonly Row[],
    show: (item: Node, row: Row) => void,
  ): void {
    const [view, model] = [this.part(list), this.part(template)];
    model.active = false;
    for (const item of [...view.children]) if (item !== model) item.destroy();
    for (const row of rows) {
      const item = buildAgain(model);
      show(item, row);
      item.active = true;
      view.addChild(item);
    }
  }
}

/** A picture from the web. One that cannot be had is noted in the log and leaves the place empty. */
export function showPicture(sprite: Sprite, address: string): void {
  if (address) void sprite.showRemote(address);
}
