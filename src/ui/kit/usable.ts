import { type Button, Sprite, TextBase } from '../../engine';

/** Lets a button answer, or shows that it cannot: all of it turns grey. */
export function setUsable(button: Button, usable: boolean): void {
  button.interactable = usable;
  for (const part of button.node.all(Sprite)) part.grey = !usable;
  for (const part of button.node.all(TextBase)) part.grey = !usable;
}
