import type { KeyVal } from '../../data/access/cells';
import { Label, type Node } from '../../engine';
import type { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';

/** A server's list of attributes in the order of their ids. */
export function sortedAttributes(list: readonly serverproto.BattleAttrValue[]): KeyVal[] {
  return list.map(({ key, value }) => ({ key, val: Number(value) })).sort((a, b) => a.key - b.key);
}

/** Gives each attribute a copy of the list's first line, which has the labels "key" and "val". */
export function showAttributeLines(
  list: Node,
  attributes: readonly KeyVal[],
  write: (attribute: KeyVal) => string,
): void {
  while (list.children.length < attributes.length) list.addChild(list.children[0]!.copy());
  for (const [i, line] of list.children.entries()) {
    const attribute = attributes[i];
    line.active = attribute !== undefined;
    if (!attribute) continue;
    line.child('key')!.get(Label)!.text = GameMgr.Instance.attrName(attribute.key);
    line.child('val')!.get(Label)!.text = write(attribute);
  }
}
