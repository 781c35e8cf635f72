import type { KeyVal } from '../../core/cellText';
import { attrName, gainText } from '../../data/access/attributes';
import { Label, type Node } from '../../engine';
import type { serverproto } from '../../net/schema';
import { showChildren } from './cells';

/** A server's list of attributes in the order of their ids. */
export function sortedAttributes(list: readonly serverproto.BattleAttrValue[]): KeyVal[] {
  return list.map(({ key, value }) => ({ key, val: Number(value) })).sort((a, b) => a.key - b.key);
}

/**
 * Gives each attribute a line of the list, copying the first one when there are too few. The first text of a line is the
 * attribute's name, the last its value.
 */
export function showAttributeLines(list: Node, attributes: readonly KeyVal[], write = gainText): void {
  for (const [i, line] of showChildren(list, attributes.length).entries()) {
    const attribute = attributes[i]!;
    const texts = line.all(Label);
    texts[0]!.text = attrName(attribute.key);
    texts.at(-1)!.text = write(attribute);
  }
}
