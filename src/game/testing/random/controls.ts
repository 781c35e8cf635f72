import { BlockInput, game, type Node, ScrollView } from '../../../engine';
import { screen } from '../screen';

/** Controls that end the game or change its rules. */
export const AVOIDED = /GMBtn|UI_GM/;
export const WAY_OUT = /close|back|skip|cancel|exit|return|loginBtn/i;
/** Icons are everywhere, and outside the bag they all open the same description. */
const ICON = /^(?!UI_Bag\/|UI_Bag_Choose).*\/item_(tools|equip)$/;

export interface Control {
  node: Node;
  path: string;
  /** Its path and caption. */
  key: string;
  /** 1 for a button, less for what seldom leads to anything new. */
  appeal: number;
}

/** The listening nodes from the top down to the first one that takes the touches of the whole screen. */
export function uncoveredControls(): Control[] {
  const controls: Control[] = [];
  for (const node of screen.below(game.root).reverse()) {
    if (!node.listensToTouches()) continue;
    const path = screen.pathOf(node).replace(/^.*?Page_\w+\//, '');
    const fills = fillsScreen(node);
    if (!AVOIDED.test(path) && node.name !== 'LoadingMask')
      controls.push({ node, path, appeal: appealOf(node, path), key: `${path} ${fills ? '' : captionOf(node)}` });
    if (fills && !path.includes('UI_guide')) break;
  }
  return controls;
}

export function fillsScreen(node: Node): boolean {
  const { width, height } = node.worldRect();
  return width >= game.root.width && height >= game.root.height;
}

/** Tells the entries of a list apart, but not the same control with other numbers. */
const captionOf = (node: Node) => (screen.texts(node)[0] ?? '').replace(/[\d.:]+/g, '').slice(0, 6);

/** Where a finger gets a node, after scrolling to it if need be. */
export function reach(node: Node): { x: number; y: number } | undefined {
  const gets = ({ x, y }: { x: number; y: number }) =>
    x > 0 && y > 0 && x < game.root.width && y < game.root.height && game.touch.hit(x, y) === node;
  if (!node.activeInHierarchy) return undefined;
  // The corner is for the darkness behind a panel.
  const point = [screen.centre(node), ...(fillsScreen(node) ? [{ x: 8, y: 8 }] : [])].find(gets);
  if (point) return point;
  screen.reveal(node);
  return node.activeInHierarchy ? [screen.centre(node)].find(gets) : undefined;
}

function appealOf(node: Node, path: string): number {
  // Panels and lists listen too, mostly to keep taps from what lies below.
  if (node.get(BlockInput) ?? node.get(ScrollView)) return 0.02;
  return ICON.test(path) || fillsScreen(node) ? 0.1 : 1;
}
