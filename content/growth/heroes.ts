import { heroes } from '../battle/cast';
import { stageLevels } from '../battle/heroes';
import type { ContentRow } from '../content';
import { give, neat, range } from '../write';

/** Stages and levels that a hero of a quality has. */
const stagesOf = (quality: number) => 5 * (quality - 1);
const levelsOf = (quality: number) => 25 * (quality - 1);

export const heroPiece = (heroId: number): number => 11000 + (heroId % 100);
const number = (heroId: number) => heroId % 100;

/** The five passives: attack, life, armour and two battle chances. */
const passiveIcons = ['sword', 'heart', 'shield', 'star', 'spark'];

export const HeroCfg: ContentRow<'HeroCfg'>[] = heroes.map(({ id, name, quality }) => ({
  Id: id,
  Name: name,
  Quality: quality,
  CardPiece: give([heroPiece(id), 10 * (quality - 1)]),
  HeadId: 400 + number(id),
  NPCID: id,
  Passive: range(1, 5)
    .map(place => 230000 + number(id) * 10 + place)
    .join(';'),
  PassiveIcon: passiveIcons.map(icon => `UIMainWin/UI_Hero/passive_${icon}`).join(';'),
  Opened: 1,
  HeroDraw: `draw_${id}`,
}));

/** Fame raises a hero's level; passive number i gains a level at levels i, i + 5, i + 10… */
export const HeroLvCfg: ContentRow<'HeroLvCfg'>[] = range(2, 5).flatMap(quality =>
  range(1, levelsOf(quality)).map(level => ({
    Id: quality * 1000 + level,
    Quality: quality,
    Level: level,
    Cost: level < levelsOf(quality) ? give([21, neat(5 + level * quality * 1.5)]) : '',
    PassiveLvUp: range(1, 5)
      .map(place => `${place}:${Math.max(0, Math.floor((level - place) / 5) + 1)}`)
      .join(';'),
  })),
);

/** Pieces raise a hero's stage. Each stage allows five more levels and teaches or improves one skill. */
export const HeroStageCfg: ContentRow<'HeroStageCfg'>[] = heroes.flatMap(({ id, quality }) =>
  range(1, stagesOf(quality)).map(stage => ({
    Id: number(id) * 1000 + stage,
    HeroId: id,
    StageLv: stage,
    Cost: stage < stagesOf(quality) ? give([heroPiece(id), 5 + 5 * Math.ceil(stage / 2)]) : '',
    Skill: stageLevels(quality, stage)
      .flatMap((level, place) => (level > 0 ? [`${23000 + number(id) * 10 + place + 1}:${level}`] : []))
      .join(';'),
    MaxLv: 5 * stage,
  })),
);

/** Favours a hero on some levels of the adventure. */
export const HeroBuffCfg: ContentRow<'HeroBuffCfg'>[] = heroes.map(({ id, name }) => ({
  Id: number(id),
  Name: `${name}的主场`,
  Desc: `派出${name}，攻强与生命提高<color=#00ab65>10%</color>`,
  HeroId: `${id}`,
  AttrPack: 260000 + number(id),
}));

const idsOf = (quality: number) =>
  heroes
    .filter(hero => hero.quality === quality)
    .map(hero => hero.id)
    .join(';');

/** The odds of recruiting, as shown to players; the server draws by them. */
export const HeroProCfg: ContentRow<'HeroProCfg'>[] = [
  { Id: 1, Quality: 5, Desc: '红色品质英雄', StrColor: '#d95831', Probability: 80, HeroShow: idsOf(5) },
  { Id: 2, Quality: 4, Desc: '橙色品质英雄', StrColor: '#faac3d', Probability: 300, HeroShow: idsOf(4) },
  { Id: 3, Quality: 3, Desc: '紫色品质英雄', StrColor: '#c154c8', Probability: 1800, HeroShow: idsOf(3) },
  { Id: 4, Quality: 2, Desc: '蓝色品质英雄', StrColor: '#588fba', Probability: 3820, HeroShow: idsOf(2) },
  { Id: 5, Quality: 3, Desc: '英雄声望', StrColor: '#8d562c', Probability: 4000, HeroShow: '21' },
];

/** One more recruiting ticket for every few points; points come with every recruit. */
export const HeroPointRewardCfg: ContentRow<'HeroPointRewardCfg'>[] = range(1, 58).map(step => ({
  Id: step,
  PointNum: step <= 10 ? 10 * step : step <= 30 ? 100 + 20 * (step - 10) : step < 58 ? 500 + 160 * (step - 30) : 5000,
  Rewards: '20:1',
}));

/** What can be drawn: cards, heroes and talents. `Guaranteed` is how many draws until a sure one. */
export const SummonCfg: ContentRow<'SummonCfg'>[] = [
  ...[200, 1000, 0].map((LvNum, index) => ({
    Id: index + 1,
    Level: index + 1,
    PoolId: 1,
    Name: '符文卡召唤',
    LvNum,
    Cost: '6:1;2:200',
    Method: '1;5',
    Total: 100,
  })),
  { Id: 4, PoolId: 2, Name: '英雄招募', Cost: '20:1', Method: '1;5', Guaranteed: '40:4102', Total: 150 },
  { Id: 6, PoolId: 4, Name: '专精抽取', Cost: '33:20;2:200', Method: '1;10', Guaranteed: '200:4129' },
];

/** Heads: one for each hero, and some that an item unlocks. The first is everybody's. */
export const HeadCfg: ContentRow<'HeadCfg'>[] = [
  ...heroes.map(({ id, name }, index) => ({
    Id: 400 + number(id),
    Name: name,
    Desc: index ? `招募英雄${name}后解锁` : '每位旅人都拥有的头像',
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
    Resolve: '2:100',
  },
];

const frames: [id: number, name: string, hours: number, attribute: string, resolve: string, animation: string][] = [
  [302, '星光花环', 0, '24:20', '2:100', 'headframe/headAni2'],
  [303, '流火之环', 720, '22:20', '', 'headframe/HeadFrame_10003'],
  [304, '碧波之环', 0, '22:20', '2:100', 'headframe/HeadFrame_10004'],
  [305, '金羽之环', 0, '24:20', '2:100', 'headframe/HeadFrame_10005'],
  [306, '夜空之环', 0, '24:20', '2:100', 'headframe/HeadFrame_10006'],
];

export const HeadFrameCfg: ContentRow<'HeadFrameCfg'>[] = [
  { Id: 300, Name: '旅人之环', Desc: '每位旅人都拥有的头像框', Icon: 'Heads/HeadFrame_300' },
  ...frames.map(([Id, Name, Time, Attribute, Resolve, Animation]) => ({
    Id,
    Name,
    Desc: '使用同名道具解锁',
    Attribute,
    Time,
    Unlock: Id,
    Icon: `Heads/HeadFrame_${Id}`,
    Animation,
    Resolve,
  })),
];

/** The items that unlock heads and frames. */
export const headItems: ContentRow<'ItemCfg'>[] = [
  ...frames.map(([Id, Name]) => ({ Id, Name, ResType: 104, Icon: `Heads/HeadFrame_${Id}` })),
  ...HeadCfg.filter(({ Id }) => Id >= 500).map(({ Id, Name, Icon }) => ({ Id, Name, ResType: 105, Icon })),
].map(item => ({ ...item, MiniIcon: item.Icon, Quality: 4, Describe: '使用后可解锁同名装扮' }));
