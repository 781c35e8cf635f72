import { attrName } from '../../data/access/attributes';
import type { KeyVal } from '../../data/access/cells';
import { Label, type Node } from '../../engine';
import type { serverproto } from '../../net/schema';
import { showChildren } from '../../ui/items/cells';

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
  for (const [i, line] of showChildren(list, attributes.length).entries()) {
    const attribute = attributes[i]!;
    line.child('key')!.get(Label)!.text = attrName(attribute.key);
    line.child('val')!.get(Label)!.text = write(attribute);
  }
}
