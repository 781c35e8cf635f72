import { type Button, type Node, Sprite, stopTweens, TextBase, tween } from '../../engine';

function paint(button: Node, grey: boolean): void {
  for (const part of button.all(Sprite)) part.grey = grey;
  for (const part of button.all(TextBase)) part.grey = grey;
}

/** Lets a button answer, or shows that it cannot: all of it turns grey. */
export function setUsable(button: Button, usable: boolean): void {
  button.interactable = usable;
  paint(button.node, !usable);
}

/** For buttons that tell what is still missing: grey until their action is possible, when they hop once. */
export function showReady(button: Node, ready: boolean): void {
  const becomesReady = ready && button.first(Sprite)?.grey;
  paint(button, !ready);
  if (!becomesReady) return;
  stopTweens(button);
  tween(button).set({ scale: 1 }).to(0.12, { scale: 1.15 }, 'quadOut').to(0.25, { scale: 1 }, 'backOut');
}
