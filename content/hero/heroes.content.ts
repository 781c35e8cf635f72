import { heroes, heroHeadId } from '../battle/cast';
import { stageLevels } from '../battle/heroes';
import type { Content, ContentRow } from '../content';
import { give, neat, range } from '../write';

/** Stages and levels that a hero of a quality has. */
const stagesOf = (quality: number) => 5 * (quality - 1);
const levelsOf = (quality: number) => 25 * (quality - 1);

export const heroPiece = (heroId: number): number => 11000 + (heroId % 100);
const number = (heroId: number) => heroId % 100;

/** The five passives: attack, life, armour and two battle chances. */
const passiveIcons = ['sword', 'heart', 'shield', 'star', 'spark'];

const HeroCfg: ContentRow<'HeroCfg'>[] = heroes.map(({ id, name, quality }) => ({
  Id: id,
  Name: name,
  Quality: quality,
  CardPiece: give([heroPiece(id), 10]),
  HeadId: heroHeadId(id),
  NPCID: id,
  Passive: range(1, 5)
    .map(place => 230000 + number(id) * 10 + place)
    .join(';'),
  PassiveIcon: passiveIcons.map(icon => `UIMainWin/UI_Hero/passive_${icon}`).join(';'),
  Opened: 1,
  HeroDraw: `draw_${id}`,
}));

/** Fame raises a hero's level; passive number i gains a level at levels i, i + 5, i + 10… */
const HeroLvCfg: ContentRow<'HeroLvCfg'>[] = range(2, 5).flatMap(quality =>
  range(1, levelsOf(quality)).map(level => ({
    Id: quality * 1000 + level,
    Quality: quality,
    Level: level,
    Cost: level < levelsOf(quality) ? give({ fame: neat(5 + level * quality * 1.5) }) : '',
    PassiveLvUp: range(1, 5)
      .map(place => `${place}:${Math.max(0, Math.floor((level - place) / 5) + 1)}`)
      .join(';'),
  })),
);

/** Pieces raise a hero's stage. Each stage allows five more levels and teaches or improves one skill. */
const HeroStageCfg: ContentRow<'HeroStageCfg'>[] = heroes.flatMap(({ id, quality }) =>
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

/** Bands of heroes by their numbers. */
const bands: [name: string, members: number[]][] = [
  ['初心同行', [1, 2, 3]],
  ['林间猎手', [2, 4, 6, 17]],
  ['坚如磐石', [3, 5, 8, 16]],
  ['幽穴探路', [1, 5, 7, 14]],
  ['雾中奇袭', [4, 7, 9, 18]],
  ['踏浪而行', [2, 6, 8, 10, 19]],
  ['烈日当空', [3, 5, 9, 11, 13, 22]],
  ['傲雪凌霜', [1, 6, 10, 12, 15, 20]],
  ['星火燎原', [4, 5, 9, 11, 21]],
  ['灯下夜行', [2, 7, 9, 12, 21, 23]],
  ['百步穿杨', [2, 4, 6, 9, 10, 12]],
  ['短兵相接', [1, 3, 5, 7, 8, 11]],
  ['群星闪耀', [7, 8, 9, 10, 11, 12]],
];

/** A band is favoured on some levels of the adventure (from 1001) and on some days of the tower (from 11001). */
const HeroBuffCfg: ContentRow<'HeroBuffCfg'>[] = [1001, 11001].flatMap(first =>
  bands.map(([Name, members], index) => {
    const band = heroes.filter(({ id }) => members.includes(number(id)));
    const names = band.map(({ name }) => name).join('、');
    return {
      Id: first + index,
      Name,
      Desc: `派出<color=#e58a00>${names}</color>之一时，攻强提高<color=#00ab65>10%</color>，最终增伤提高<color=#00ab65>5%</color>`,
      HeroId: band.map(({ id }) => id).join(';'),
      AttrPack: 260000 + members[0]!,
    };
  }),
);

/** Drawn only by holders of the lifetime card. Everybody can get its pieces in the exchange shop. */
const LIFE_CARD_HERO = 110020;

const idsOf = (quality: number) =>
  heroes
    .filter(hero => hero.quality === quality && hero.id !== LIFE_CARD_HERO)
    .map(hero => hero.id)
    .join(';');

/** The odds of recruiting, as shown to players; the server draws by them. */
const HeroProCfg: ContentRow<'HeroProCfg'>[] = [
  {
    Id: 1,
    Quality: 5,
    Desc: '红色品质英雄',
    StrColor: '#d95831',
    Probability: 80,
    HeroShow: idsOf(5),
    LifeCard: `${LIFE_CARD_HERO}`,
  },
  { Id: 2, Quality: 4, Desc: '橙色品质英雄', StrColor: '#faac3d', Probability: 300, HeroShow: idsOf(4) },
  { Id: 3, Quality: 3, Desc: '紫色品质英雄', StrColor: '#c154c8', Probability: 1800, HeroShow: idsOf(3) },
  { Id: 4, Quality: 2, Desc: '蓝色品质英雄', StrColor: '#588fba', Probability: 3820, HeroShow: idsOf(2) },
  { Id: 5, Quality: 3, Desc: '英雄名望值', StrColor: '#8d562c', Probability: 4000, HeroShow: '21' },
];

/** One more recruiting ticket for every few points; points come with every activation and breakthrough. */
const HeroPointRewardCfg: ContentRow<'HeroPointRewardCfg'>[] = range(1, 58).map(step => ({
  Id: step,
  PointNum: step <= 10 ? 10 * step : step <= 30 ? 100 + 20 * (step - 10) : step < 58 ? 500 + 160 * (step - 30) : 5000,
  Rewards: give({ heroDrawTicket: 1 }),
}));

/** What can be drawn: cards, heroes and talents. `Guaranteed` is how many draws until a sure one. */
const SummonCfg: ContentRow<'SummonCfg'>[] = [
  ...[200, 1000, 0].map((LvNum, index) => ({
    Id: index + 1,
    Level: index + 1,
    PoolId: 1,
    Name: '符文卡召唤',
    LvNum,
    Cost: give({ runeCard: 1, spar: 200 }),
    Method: '1;5',
    Total: 100,
  })),
  {
    Id: 4,
    PoolId: 2,
    Name: '英雄招募',
    Cost: give({ heroDrawTicket: 1 }),
    Method: '1;5',
    Guaranteed: '40:4102',
    Total: 150,
  },
  {
    Id: 6,
    PoolId: 4,
    Name: '专精抽取',
    Cost: give({ starInk: 20, spar: 200 }),
    Method: '1;10',
    Guaranteed: '200:4129',
  },
];

export default {
  HeroCfg,
  HeroLvCfg,
  HeroStageCfg,
  HeroBuffCfg,
  HeroProCfg,
  HeroPointRewardCfg,
  SummonCfg,
} satisfies Content;
