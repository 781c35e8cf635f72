import { EItemType, EJumpType } from '../../src/core/Enums';
import type { Content } from '../content';

const FIRST_ID = 16001;

/** The numbers at one place between the ":" of a cell's entries. */
const idsIn = (cell = '', place = 0) => cell.split(';').map(entry => Number(entry.split(':')[place]));

/** Players who are short of an item are offered the boxes and pieces in their bags that may hold it. */
export function boxSources(contents: readonly Content[]): Content {
  const items = contents.flatMap(({ ItemCfg = [] }) => ItemCfg);
  const drops = contents.flatMap(({ DropCfg = [] }) => DropCfg);
  const listed = new Set(contents.flatMap(({ itemSources = [] }) => itemSources).map(([itemId]) => itemId));
  const boxes = items.map(({ Id, ResType, DropId, ComposeItem, Costitem, Objective }) => ({
    Id,
    inside: [
      ...(ResType === EItemType.random_bag ? idsIn(drops.find(drop => drop.Id === DropId)?.Drop1, 1) : []),
      ...idsIn(ComposeItem),
      ...(Costitem ? [Objective] : []),
    ],
  }));
  // The icon of an item without any way opens its details, and goes on doing so.
  const held = items
    .filter(({ Id, ItemJump }) => ItemJump || listed.has(Id))
    .map(({ Id }) => ({ Id, holders: boxes.filter(({ inside }) => inside.includes(Id)).map(box => box.Id) }))
    .filter(({ holders }) => holders.length);
  return {
    ItemJump: held.map(({ holders }, index) => ({
      Id: FIRST_ID + index,
      Describe: '背包中的礼包',
      JumpType: EJumpType.bagItems,
      ItemId: holders.join(';'),
    })),
    itemSources: held.map(({ Id }, index) => [Id, FIRST_ID + index]),
  };
}
