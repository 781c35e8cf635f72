import { strToKv } from '../../core/cellText';
import { num2StrWithUnitsRes } from '../../core/common/numbers';
import { SMALL_PREFEB } from '../../core/Enums';
import { logger } from '../../core/Logger';
import type { Row_ItemCfg } from '../../data/rows/items';
import type { Node } from '../../engine';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { item_bag_tips } from './item_bag_tips';

/** An item and how many there are of it, as players read it. */
export type Contents = readonly (readonly [id: number, count: number | string])[];

/** What can be chosen out of a gift. */
export function choicesOf({ config }: Row_ItemCfg): Contents {
  return strToKv(config.ComposeItem).map(({ key, val }) => [key, val] as const);
}

/** What may come out of a gift. */
export function dropsOf({ dropList }: Row_ItemCfg): Contents {
  return dropList.map(({ key, min, max }) => {
    const least = num2StrWithUnitsRes(min);
    return [key, min === max ? least : `${least}-${num2StrWithUnitsRes(max)}`] as const;
  });
}

/** Lists the contents of a gift in a container. */
export async function showContents(list: Node, contents: Contents): Promise<void> {
  try {
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_bag_tips, list, contents.length))) return;
    for (const [i, [id, count]] of contents.entries()) list.children[i]?.get(item_bag_tips)?.init(id, count);
  } catch (error) {
    logger.error('The contents of a gift cannot be shown', error);
  }
}
