import { EAcitivityGiftType, EItemType, PayGoodsQuota } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Content } from '../content';
import { CRYSTALS_A_YUAN, crystalsIn, timesWorth, worthOf } from '../shop/prices';
import { give, type ItemEntry, type Items } from '../write';
import { type Gift, payGoodsOf } from './rows';

const unlocks = (verb: string, name: string, kind: string) =>
  `<outline color=#000000B4 width=3><color=#ead3a2><size=32>购买后${verb}</size></color>` +
  `<color=#ffd409><size=36>【${name}】</size></color><color=#ead3a2><size=32>${kind}</size></color></outline>`;

/** The pictures of a pack, by the names of its plaque, its figure and its backgrounds. */
const look = (Preset: number, name: string, figure: string, background = figure) => ({
  Preset,
  GiftName: `txt_${name}`,
  GiftBanner: `img_${figure}`,
  GiftBG: `bg_${background}_1;bg_${background}_2`,
});

interface Pack extends Omit<Gift, 'PayGoodId'> {
  /** The pack's own prize, before its crystals. */
  prize?: ItemEntry;
  /** Items beside them, for what is missing to the pack's worth or to the `Percent` on its seal. */
  filling: Items;
  limit?: number;
}

const heads = [
  [502, '双子座', 'gemini'],
  [503, '巨蟹座', 'cancer'],
  [504, '枭兽宝宝', 'owlet'],
] as const;

const fillings = {
  hero: { heroDrawTicket: 2, fame: 1 },
  adventure: { mountManual: 1, petrune: 1 },
  everything: { heroDrawTicket: 8, runeCard: 5, starInk: 4, stamina: 1, speedcrystal: 2 },
} satisfies Record<string, Items>;

const FIRST_GROUP = 101;
const choiceGroups = [
  { heroDrawTicket: 20, runeCard: 70, petrune: 700, starInk: 900 },
  { awakenFeather: 60, washWater: 600, mountManual: 300, partnerGiftBox: 150 },
  { heroDrawTicket: 35, runeCard: 110, petrune: 1200, starInk: 1400 },
  { awakenFeather: 100, washWater: 1000, mountManual: 500, partnerGiftBox: 250 },
  { heroDrawTicket: 70, runeCard: 220, petrune: 2400, starInk: 2800 },
  { awakenFlame: 50, washWater: 2000, mountManual: 1000, partnerGiftBox: 500 },
].map(group => give(group));

/** Ids are the activity's, and two more digits. */
const packs: Pack[] = [
  {
    Id: 800101,
    Name: '飞行坐骑',
    RMB: 198,
    prize: [211, 1],
    filling: fillings.adventure,
    ...look(1, 'feixingzuoqi', 'saozhou', 'zuoqilibao'),
    GiftDesc: unlocks('解锁', '魔法扫帚', '幻化'),
  },
  {
    Id: 800201,
    Name: '英雄降临',
    RMB: 648,
    limit: 50,
    prize: [11020, 30],
    filling: fillings.hero,
    ...look(2, 'hero', 'hero'),
    GiftBG: 'bg_hero_1',
    GiftTips: '<color=#b07932>购买后可立即获得</color>',
    GiftDesc: unlocks('获得', '惊鸿', '碎片'),
  },
  ...heads.map(([item, name, picture], index) => ({
    Id: 800301 + 100 * index,
    Name: `${name}头像`,
    RMB: picture === 'owlet' ? 30 : 128,
    prize: [item, 1],
    filling: fillings.adventure,
    ...look(3, picture, picture),
  })),
  ...[
    [198, 3000],
    [328, 2600],
    [648, 2500],
  ].map(([RMB, Percent], index) => ({
    Id: 800601 + index,
    Name: '六一狂欢自选',
    RMB: RMB!,
    Percent: Percent!,
    GiftType: EAcitivityGiftType.OPTIONAL,
    OptionalReward: `1:${FIRST_GROUP + 2 * index};2:${FIRST_GROUP + 2 * index + 1}`,
    filling: fillings.everything,
    ...look(4, 'carnival', 'carnival'),
  })),
  {
    Id: 800701,
    Name: '端午福袋',
    RMB: 30,
    limit: 66,
    Percent: 1300,
    prize: { runeCard: 10, heroDrawTicket: 3 },
    filling: fillings.adventure,
    ...look(4, 'dragon_boat', 'dragon_boat'),
  },
  {
    Id: 800801,
    Name: '冰原巨兽',
    RMB: 198,
    prize: [208, 1],
    filling: fillings.adventure,
    ...look(1, 'mammoth', 'mammoth'),
    GiftDesc: unlocks('解锁', '远古猛犸', '幻化'),
  },
];

/** What the poorest choices of a pack are worth, so that its seal is true whatever the player takes. */
function leastChosen(optionalReward: string): number {
  const groups = optionalReward
    .split(';')
    .flatMap(pair => choiceGroups[Number(pair.split(':')[1]) - FIRST_GROUP] ?? []);
  return groups.reduce((sum, group) => sum + Math.min(...group.split(';').map(crystalsIn)), 0);
}

const gifts = packs.map(({ prize = {}, filling, limit = 1, ...pack }, index): Gift => {
  const crystals = pack.RMB * CRYSTALS_A_YUAN;
  const given = crystals + crystalsIn(give(prize)) + leastChosen(String(pack.OptionalReward ?? ''));
  const times = Number(pack.Percent ?? 0) / 100 || timesWorth(pack.RMB);
  return {
    Type: 1,
    GiftType: EAcitivityGiftType.NORMAL,
    GiftTips: '<outline color=#00000078 width=2><color=#ffe9b8>购买后可立即获得</color></outline>',
    ...pack,
    ActivityId: Math.floor(pack.Id / 100),
    BuyReward: give(prize, { spar: crystals }, worthOf(crystals * times - given, filling)),
    Limit: `${PayGoodsQuota.activity}:${limit}`,
    SortId: pack.Id % 100,
    GiftLimit: '<color=#e45910>活动期间限购：{num}</color>',
    PayGoodId: 5601 + index,
  };
});

export default {
  ActivityGiftCfg: gifts,
  PayGoodCfg: payGoodsOf(gifts, serverproto.PayGoodsType.EPayType_NewActivityGift),
  ActivityOptionalGiftCfg: choiceGroups.map((Reward, index) => ({ Id: FIRST_GROUP + index, Reward })),
  HeadCfg: heads.map(([Id, Name, picture]) => ({
    Id,
    Name,
    Desc: '购买限时礼包后解锁',
    Unlock: `2:${Id}`,
    Icon: `Heads/head_${picture}`,
    Resolve: give({ spar: 100 }),
  })),
  ItemCfg: heads.map(([Id, Name, picture]) => ({
    Id,
    Name,
    ResType: EItemType.head_img,
    Quality: 5,
    Icon: `Heads/head_${picture}`,
    MiniIcon: `Heads/head_${picture}`,
    Describe: '使用后可解锁同名头像',
    ItemJump: '16',
  })),
} satisfies Content;
