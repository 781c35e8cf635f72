import { Component, game, type Node, register } from '../../engine';

/** The head of a window that tells something great. What pops up over windows keeps clear of it. */
export class Headline extends Component {
  static {
    register(Headline, 'Headline');
  }

  /** How far it reaches from its middle, with its stars or medal. */
  up = 125;
  down = 50;
}

/** The ribbon of a window. */
export class WindowTitle extends Component {
  static {
    register(WindowTitle, 'WindowTitle');
  }
}

const topmost = (type: typeof Headline | typeof WindowTitle) =>
  game.root.all<Component>(type).findLast(({ node }) => node.activeInHierarchy)?.node;

/** The head that the player looks at now. */
export const shownHeadline = (): Node | undefined => topmost(Headline);

/** The title of the window that lies on top. */
export const shownTitle = (): Node | undefined => topmost(WindowTitle);

/** Ends when the player has seen all that is great. */
export async function headlineOver(): Promise<void> {
  while (shownHeadline()) await game.wait(200);
}
