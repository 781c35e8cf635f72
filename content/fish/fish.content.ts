import { BASE_ATTR, EItemId, EItemType, EJumpType, EUnlockId } from '../../src/core/Enums';
import { fishTypeLabel } from '../../src/data/rows/fish';
import type { Content, ContentRow } from '../content';
import { levelFactor, start } from '../growth/curve';
import { give, neat, range } from '../write';
import { breeds, FishItemCfg, fishDrops } from './kinds';
import { ordersByStars } from './orders';
import { FishRodCfg } from './rods';

const { bait01, iron, fishingcoin, fishingrefresh } = EItemId;

/** Picture, name, quality, and the type that bites more often (5: mutated fish), by this percentage. */
const baits: [picture: string, name: string, quality: number, attracts?: [type: number, percent: number]][] = [
  ['dough', '丸子', 1],
  ...(
    [
      ['worm', '蠕虫'],
      ['roe', '鱼子'],
      ['chunk', '青花鱼块'],
      ['shrimp', '藻虾'],
    ] as const
  ).flatMap(([picture, name], index): typeof baits => [
    [picture, name, 2, [index + 1, 20]],
    [`${picture}_gold`, `黄金${name}`, 3, [index + 1, 50]],
    [`${picture}_legend`, `传奇${name}`, 4, [index + 1, 80]],
  ]),
  ['spoon', '白银勺型钓饵', 4, [5, 80]],
];

const baitItems = baits.map(([picture, Name, Quality, attracts], index): ContentRow<'ItemCfg'> => {
  const Icon = `Items/item_bait_${picture}`;
  const Describe = attracts
    ? `${attracts[0] === 5 ? '异变鱼' : fishTypeLabel(attracts[0])}上钩概率提升${attracts[1]}%`
    : '最普通的鱼饵，什么鱼都爱吃';
  return { Id: bait01 + index, Name, Quality, Describe, Icon, MiniIcon: Icon, ResType: EItemType.fish_food };
});

const weathers = [
  ['晴朗', 'sunny', 'sunny', '无额外加成，全靠自己努力'],
  ['薄雾', 'mist', 'mist', '小型鱼上钩概率提升'],
  ['微风', 'breeze', 'light_breeze', '中型鱼上钩概率提升'],
  ['小雨', 'light_rain', 'light_rain', '大型鱼上钩概率提升'],
  ['飘雪', 'snow', 'snow', '水生物上钩概率提升'],
  ['雷雨', 'thunderstorm', 'thunderstorm', '异变鱼上钩概率提升'],
] as const;

const PONDS = 200;

function pondExp(level: number): number {
  if (level <= 80) return 1000 + 40 * (level - 1);
  return level <= 120 ? 4160 + 120 * (level - 80) : 8960 + 260 * (level - 120);
}

const FishPondLvCfg = range(1, PONDS).map(level => ({
  Id: level,
  Exp: level < PONDS ? give({ fishPondExp: pondExp(level) }) : '',
  FishLv:
    level === 1
      ? give([7000, 1], [2500, 2], [500, 3])
      : give([3000, level - 1], [6000, level], [1000, Math.min(PONDS, level + 1)]),
}));

const TANKS = 60;
/** The fish type that gets a further seat, by tank level. */
const furtherSeats: Record<number, number> = { 8: 1, 16: 2, 24: 1, 32: 2, 40: 1, 48: 3, 56: 4 };
/** What the tank levels from 2 grant in turn, and how much from which level on. */
const tankAttributes = [
  BASE_ATTR.reVampRate,
  BASE_ATTR.multMaxHp,
  BASE_ATTR.reCritRate,
  BASE_ATTR.partnerReRate,
  BASE_ATTR.reAvoidRate,
  BASE_ATTR.multAtk,
  BASE_ATTR.reCounterRate,
  BASE_ATTR.reComboRate,
  BASE_ATTR.multDef,
  BASE_ATTR.reStunRate,
  BASE_ATTR.partnerAddRate,
];
const tankValues = [
  [50, 30],
  [39, 25],
  [28, 20],
  [19, 15],
  [10, 10],
  [2, 8],
] as const;

const FishBoxCfg = range(1, TANKS).map(level => {
  const seats = (type: number) => 1 + range(2, level).filter(at => furtherSeats[at] === type).length;
  const SeatNum = give(...range(1, 4).map(type => [type, seats(type)] as const));
  const added = furtherSeats[level];
  const value = tankValues.find(([from]) => level >= from)?.[1];
  return {
    Id: level,
    Cost: level === TANKS ? 0 : level < 10 ? 20 + 20 * level : 40 * level - 160,
    Seat: level === 1 ? SeatNum : added ? give([added, 1]) : '',
    SeatNum,
    LvAttr: value ? give([tankAttributes[(level - 2) % tankAttributes.length]!, value]) : '',
  };
});

const bases = [
  [BASE_ATTR.baseMaxHp, start.maxHp],
  [BASE_ATTR.baseDef, start.def],
  [BASE_ATTR.baseAtk, start.atk],
  [BASE_ATTR.baseAgi, start.agi],
] as const;

/** Each type of fish raises one base attribute; sundries raise all four in turn, by less. */
const FishIdentificationCfg = range(1, 5).flatMap(type =>
  range(1, breeds.filter(breed => breed.type === type).length).map(level => {
    const [attribute, first] = bases[(type === 5 ? level - 1 : type - 1) % bases.length]!;
    const strength = type === 5 ? 0.003 * levelFactor(40 + level) : 0.004 * levelFactor(38 + 2 * level);
    return {
      Id: type * 100 + level,
      Level: level,
      Desc: `激活${level}种${fishTypeLabel(type)}图鉴`,
      Condition: give([type, level]),
      Attr: give([attribute, Math.max(1, neat(first * strength))]),
    };
  }),
);

const orders = ordersByStars.flatMap((group, stars) =>
  group.map((order, index) => ({ order, index, Star: stars + 1 })),
);

const FishOrderCfg = orders.map(({ order: [Name, Condition, bait], index, Star }) => {
  const extra = Star < 4 ? { bait01: 2 + Star } : index % 3 ? { spar: 10 * Star } : { fishingrefresh: 1 };
  return {
    Id: 10000 + Star * 100 + index + 1,
    GroupId: Star,
    Name,
    Star,
    Condition,
    Rewards: give({ iron: 6 * Star, fishingcoin: 12 * Star }, [bait, 2 + Star], extra),
  };
});

export default {
  ItemCfg: baitItems,
  DropCfg: fishDrops,
  FishItemCfg,
  FishRodCfg,
  FishPondLvCfg,
  FishBoxCfg,
  FishIdentificationCfg,
  FishOrderCfg,
  FishBaitCfg: baits.map(([, Name, , attracts], index) => ({
    Id: index + 1,
    Name,
    ItemId: bait01 + index,
    FishingAttr: attracts ? give(attracts) : '',
  })),
  FishWeatherCfg: weathers.map(([Name, icon, image, Desc], index) => ({
    Id: index + 1,
    Name,
    Desc,
    Icon: `ic_weather_${icon}`,
    Image: `bg_weather_${image}`,
    Effect: index ? give([index, 15]) : '',
  })),
  ItemJump: [
    {
      Id: 1701,
      Describe: '钓鱼订单（奖励随机）',
      JumpType: EJumpType.page,
      Path: 'UI_Fish_Order',
      FunUnlock: EUnlockId.fishing,
    },
    {
      Id: 1702,
      Describe: '每日补充',
      JumpType: EJumpType.tip,
      HitKey: '每日5点补回用掉的，最多30个',
      FunUnlock: EUnlockId.fishing,
    },
  ],
  itemSources: [
    [bait01, 1702],
    ...[...baitItems.map(({ Id }) => Id!), iron, fishingcoin, fishingrefresh].map(id => [id, 1701] as [number, number]),
  ],
} satisfies Content;
