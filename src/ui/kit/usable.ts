import { type Button, type Node, Sprite, stopTweens, tween } from '../../engine';

/** Words keep their colours: a red price in grey could not be read. */
function paint(button: Node, grey: boolean): void {
  for (const part of button.all(Sprite)) part.grey = grey;
}

/** Lets a button answer, or shows that it cannot: all of it turns grey. */
export function setUsable(button: Button, usable: boolean): void {
  button.interactable = usable;
  paint(button.node, !usable);
}

/** What a grey button waits for. A cell of a list shows now one thing and now another. */
const waiting = new WeakMap<Node, unknown>();

/**
 * For buttons that tell what is still missing: grey until their action is possible, when they hop once. `subject` is
 * the id of what they act on.
 */
export function showReady(button: Node, ready: boolean, subject: unknown): void {
  const becomesReady = ready && waiting.get(button) === subject;
  paint(button, !ready);
  if (ready) waiting.delete(button);
  else waiting.set(button, subject);
  if (!becomesReady) return;
  stopTweens(button);
  tween(button).set({ scale: 1 }).to(0.12, { scale: 1.15 }, 'quadOut').to(0.25, { scale: 1 }, 'backOut');
}
