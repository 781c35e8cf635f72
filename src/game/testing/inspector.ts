import type { game as Game, Node, ScrollView, Sprite } from '../../engine';

/**
 * Looks at the screen as a player does. The function is self-contained, since the browser driver runs its source
 * inside the page.
 *
 * A path names visible nodes from the outside in, with any nodes between them: `UI_Mail/item_mail[1]/btn_open`.
 * `[1]` is the second match from the top left, and a segment that begins with `=` finds a text: `UI_Mail/=一键领取`.
 */
export function inspector(game: typeof Game) {
  const textOf = (node: Node): string | undefined => {
    const holder = node.components.find(component => typeof (component as { text?: unknown }).text === 'string');
    return (holder as { text: string } | undefined)?.text.replace(/<[^<>]*>/g, '');
  };

  /** The visible nodes below one, in the order of drawing. */
  const below = (node: Node, found: Node[] = []): Node[] => {
    for (const child of node.drawOrder()) {
      if (!child.active) continue;
      found.push(child);
      below(child, found);
    }
    return found;
  };

  const centre = (node: Node) => {
    const { x, y, width, height } = node.worldRect();
    return { x: x + width / 2, y: y + height / 2 };
  };

  const readingOrder = (a: Node, b: Node) => Math.round(centre(b).y - centre(a).y) || centre(a).x - centre(b).x;

  const findAll = (path: string, from: Node = game.root): Node[] => {
    let found = [from];
    // A text is the last segment, and may hold slashes.
    for (const segment of path.match(/=.*|[^/]+/g) ?? []) {
      const [, name = '', index] = /^(.*?)(?:\[(\d+)\])?$/.exec(segment)!;
      const fits = (node: Node) => (name.startsWith('=') ? textOf(node) === name.slice(1) : node.name === name);
      found = [...new Set(found.flatMap(node => below(node).filter(fits)))];
      if (index !== undefined) found = found.sort(readingOrder).slice(Number(index), Number(index) + 1);
    }
    return found;
  };

  const pathOf = (node: Node): string => {
    const names: string[] = [];
    for (let at: Node | null = node; at && !at.name.startsWith('LAYER_'); at = at.parent) {
      if (at.name) names.unshift(at.name);
    }
    return names.join('/');
  };

  const scrollViewOf = (node: Node) =>
    node.components.find(component => 'maxOffset' in component) as ScrollView | undefined;

  const isScrolledAway = (node: Node): boolean => {
    const { x, y } = centre(node);
    for (let at = node.parent; at; at = at.parent) {
      const view = scrollViewOf(at) && at.worldRect();
      if (view && (x < view.x || x > view.x + view.width || y < view.y || y > view.y + view.height)) return true;
    }
    return false;
  };

  /** What takes the tap that is meant for a node; nothing when the node gets it. */
  const obstacle = (node: Node): string | undefined => {
    const { x, y } = centre(node);
    const hit = game.touch.hit(x, y);
    if (!hit) return 'nothing listens there';
    // The panel around a list holds its rows too, and would pass for their control.
    if (hit !== node && node.listensToTouches() && isScrolledAway(node)) return 'it is scrolled out of view';
    // A text or picture is tapped for the control that holds it, or for the one that lies on it.
    const meant = hit.isInside(node) || node.isInside(hit) || (hit.parent === node.parent && !node.listensToTouches());
    return meant ? undefined : `${pathOf(hit)} lies over it`;
  };

  /** Whether a node has only just come under the finger, whose tap does not count there yet. */
  const isUnseen = (node: Node): boolean => {
    const { x, y } = centre(node);
    const hit = game.touch.hit(x, y);
    return hit !== null && !game.touch.canTap(x, y, hit);
  };

  /** Scrolls the lists around a node until it is in view. */
  const reveal = (node: Node): void => {
    for (let at = node.parent; at; at = at.parent) scrollViewOf(at)?.reveal(node);
  };

  const texts = (from: Node = game.root): string[] => [from, ...below(from)].flatMap(node => textOf(node) || []);

  /** The controls that a finger can reach now. */
  const controls = (from: Node = game.root): Node[] =>
    below(from).filter(node => node.listensToTouches() && game.touch.hit(centre(node).x, centre(node).y) === node);

  /** Pictures that belong on the screen and are not there. */
  const lackingPictures = (): string[] => {
    const parts = below(game.root).flatMap(node => node.components);
    const sprites = parts.filter((part): part is Sprite => 'picture' in part);
    return sprites.flatMap(({ path, picture }) => (path && !picture?.atlas.loaded ? path : []));
  };

  return { lackingPictures, below, findAll, centre, obstacle, isUnseen, reveal, texts, controls, pathOf };
}

export type Inspector = ReturnType<typeof inspector>;
