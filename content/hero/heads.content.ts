import { EItemType } from '../../src/core/Enums';
import { heroes, heroHeadId } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { give } from '../write';

/** Heads: one for each hero, and some that an item unlocks. The first is everybody's. */
const HeadCfg: ContentRow<'HeadCfg'>[] = [
  ...heroes.map(({ id, name }, index) => ({
    Id: heroHeadId(id),
    Name: name,
    Desc: index ? `激活英雄${name}后解锁` : '每位旅人都拥有的头像',
    Unlock: index ? `1:${id}` : '',
    Icon: `Heads/head_${id}`,
  })),
  { Id: 500, Name: '星灵小铃', Desc: '使用同名道具解锁', Unlock: '2:500', Time: 168, Icon: 'Heads/head_star_spirit' },
  {
    Id: 501,
    Name: '噬星黑龙',
    Desc: '使用同名道具解锁',
    Unlock: '2:501',
    Icon: 'Heads/head_black_dragon',
    Resolve: give({ spar: 100 }),
  },
];

const frames: [id: number, name: string, hours: number, attribute: string, crystals: number, animation: string][] = [
  [302, '星光花环', 0, '24:20', 100, 'headframe/headAni2'],
  [303, '流火之环', 720, '22:20', 0, 'headframe/HeadFrame_10003'],
  [304, '碧波之环', 0, '22:20', 100, 'headframe/HeadFrame_10004'],
  [305, '金羽之环', 0, '24:20', 100, 'headframe/HeadFrame_10005'],
  [306, '夜空之环', 0, '24:20', 100, 'headframe/HeadFrame_10006'],
];

const HeadFrameCfg: ContentRow<'HeadFrameCfg'>[] = [
  { Id: 300, Name: '旅人之环', Desc: '每位旅人都拥有的头像框', Icon: 'Heads/HeadFrame_300' },
  ...frames.map(([Id, Name, Time, Attribute, crystals, Animation]) => ({
    Id,
    Name,
    Desc: '使用同名道具解锁',
    Attribute,
    Time,
    Unlock: Id,
    Icon: `Heads/HeadFrame_${Id}`,
    Animation,
    Resolve: crystals ? give({ spar: crystals }) : '',
  })),
];

/** The items that unlock heads and frames. */
const headItems: ContentRow<'ItemCfg'>[] = [
  ...frames.map(([Id, Name]) => ({
    Id,
    Name,
    ResType: EItemType.head_frame,
    Icon: `Heads/HeadFrame_${Id}`,
    unlocks: '头像框',
  })),
  ...HeadCfg.filter(({ Id }) => Id >= 500).map(({ Id, Name, Icon }) => ({
    Id,
    Name,
    ResType: EItemType.head_img,
    Icon,
    unlocks: '头像',
  })),
].map(({ unlocks, ...item }) => ({
  ...item,
  MiniIcon: item.Icon,
  Quality: 4,
  Describe: `使用后可解锁同名${unlocks}`,
  // Each is the gift of a promotion, and one comes with the month card.
  ItemJump: item.Id === 303 ? '13;14' : '13',
}));

export default { HeadCfg, HeadFrameCfg, ItemCfg: headItems } satisfies Content;
