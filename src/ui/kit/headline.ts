import { Component, game, type Node, register } from '../../engine';

/** The head of a window that tells something great. What pops up over windows keeps clear of it. */
export class Headline extends Component {
  static {
    register(Headline, 'Headline');
  }
}

/** The head that the player looks at now. */
export function shownHeadline(): Node | undefined {
  return game.root.all(Headline).findLast(({ node }) => node.activeInHierarchy)?.node;
}

/** Ends when the player has seen all that is great. */
export async function headlineOver(): Promise<void> {
  while (shownHeadline()) await game.wait(200);
}
