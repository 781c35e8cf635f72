import { EItemId, EItemType } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Content, ContentRow } from '../content';
import { suitPiece } from '../growth/equipment';
import { worthOf } from '../shop/prices';
import { drops, give, range } from '../write';

/** Pieces that make a box of the first suit, the box itself, and the boxes in which the pieces are found. */
export const boxes = { suitShard: 801, treasure: 802, suit: 803, smith: 804, growth: 805 } as const;

function box(
  Id: number,
  picture: string,
  Quality: number,
  Name: string,
  Describe: string,
  more: Partial<ContentRow<'ItemCfg'>>,
): ContentRow<'ItemCfg'> {
  const Icon = `Items/item_${picture}`;
  // Pieces and boxes that ask for a level get their red point when they can be used.
  const NeedRP = more.Costitem || more.NeedLevel ? '' : '1';
  return { Id, Name, Quality, Describe, Icon, MiniIcon: Icon, NeedRP, ResType: EItemType.choose_bag, ...more };
}

export default {
  ItemCfg: [
    box(boxes.suitShard, 'box_suit_shard', 4, '套装箱碎片', '集齐20个可合成旅者套装自选箱', {
      ResType: serverproto.ResType.Res_ItemCompose,
      Costitem: give([boxes.suitShard, 20]),
      Objective: boxes.suit,
    }),
    box(boxes.treasure, 'box_treasure', 4, '勇者宝箱', '只为老练的冒险者开启，可获得一份珍贵物资', {
      ResType: EItemType.random_bag,
      DropId: boxes.treasure,
      NeedLevel: 40,
    }),
    box(boxes.suit, 'box_suit', 5, '旅者套装自选箱', '可从旅者套装中任选一件，装备等级与角色等级相同', {
      ComposeItem: give(...range(1, 8).map(slot => [suitPiece(1, slot), 1] as const)),
    }),
    box(boxes.smith, 'box_smith', 3, '铁匠自选箱', '可从中任选一种打造用的物资', {
      ComposeItem: give({ speedcrystal: 6, stamina: 100 }, [boxes.suitShard, 5]),
    }),
    box(boxes.growth, 'box_growth', 4, '成长自选箱', '可从中任选一种养成物资', {
      ComposeItem: [
        ...[EItemId.petexp, EItemId.petrune, EItemId.mountManual, EItemId.runeCard, EItemId.heroDrawTicket].map(
          choice => worthOf(600, [choice, 1]),
        ),
        give([boxes.suitShard, 20]),
      ].join(';'),
    }),
  ],
  DropCfg: [
    {
      Id: boxes.treasure,
      Drop1: drops(
        [3000, EItemId.coin, 10000, 20000],
        [2000, EItemId.spar, 30, 60],
        [2500, boxes.suitShard, 5, 10],
        [1500, boxes.smith, 1, 1],
        [1000, boxes.growth, 1, 1],
      ),
    },
  ],
} satisfies Content;
