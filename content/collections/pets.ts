import { BASE_ATTR } from '../../src/core/Enums';
import { pets } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { give, neat, range } from '../write';

const qualityOf = (pet: number): number => Math.floor(pet / 100) % 10;
const PET_LEVELS = 500;

/** What each pet is good at in battle, by tag: 1 life steal, 2 crit, 3 dodge, 4 combo, 5 counter, 6 stun. */
const tags: Record<number, number[]> = {
  2101: [4],
  2102: [2],
  2103: [3],
  2201: [1],
  2202: [5],
  2203: [6],
  2301: [2],
  2302: [6],
  2303: [5],
  2401: [3, 4],
  2402: [2, 6],
  2403: [1, 5],
  2501: [2, 4],
  2502: [1, 3],
  2503: [5, 6],
};

/** Crystals of the soul that a pet of each quality costs in the shop. */
const prices = [30, 80, 150, 300, 1000];
/** Potions for one level of a pet, by its quality. */
const potions = (level: number) =>
  [1, 1.5, 2, 3, 4].map((factor, index) => [index + 1, neat((4 + level) * factor)] as const);

/** Passives: ten kinds in five qualities. Each kind's attribute is a rate, so its pack is written per mille. */
const passiveKinds = [
  'multMaxHp',
  'multAtk',
  'multDef',
  'multAgi',
  'vampRate',
  'critRate',
  'avoidRate',
  'comboRate',
  'counterRate',
  'stunRate',
] as const;
const passiveId = (kind: number, quality: number) => 1000 + kind * 10 + quality;
const passives = range(1, passiveKinds.length).flatMap(kind => range(1, 5).map(quality => ({ kind, quality })));

const PetCfg: ContentRow<'PetCfg'>[] = pets.map(({ id, name }) => {
  const quality = qualityOf(id);
  const able = quality >= 4;
  return {
    Id: id,
    Name: name,
    Quality: quality,
    Resolve: give([10, prices[quality - 1]! / 2]),
    Buy: give([10, prices[quality - 1]!]),
    PetImg: id,
    Label: tags[id]!.join(':'),
    LvAttribute: give([BASE_ATTR.multAtk, 20 * quality], [BASE_ATTR.multMaxHp, 20 * quality]),
    LvUpAttribute: quality,
    StageAttribute: 5 * quality,
    // Better passives are rarer, and a pet never rolls one above its own quality.
    PassiveDrop: passives
      .filter(passive => passive.quality <= quality)
      .map(passive => `${[500, 300, 150, 60, 20][passive.quality - 1]}:${passiveId(passive.kind, passive.quality)}`)
      .join(';'),
    AwakeGroup: able ? quality * 10000 + 1 : 0,
    AwakePassive: able
      ? range(1, passiveKinds.length)
          .map(kind => `100:${passiveId(kind, 5)}`)
          .join(';')
      : '',
  };
});

const PetLvCfg: ContentRow<'PetLvCfg'>[] = [];
/** What has been spent on the way to a level; a reset gives it back. */
const spent = [0, 0, 0, 0, 0];
for (const level of range(1, PET_LEVELS)) {
  PetLvCfg.push({
    Id: level,
    Cost: level < PET_LEVELS ? give(...potions(level)) : '',
    Resolve: level > 1 ? give(...spent.map((sum, index) => [index + 1, sum] as const)) : '',
  });
  for (const [quality, count] of potions(level)) spent[quality - 1]! += count;
}

/** The pet's skill grows at these levels; an awakened pet has four more kinds of it. */
const skillLevels = [1, 30, 60, 90, 120];
const PetSkillCfg: ContentRow<'PetSkillCfg'>[] = pets.flatMap(({ id }) =>
  skillLevels.map((PetLv, index) => ({
    Id: id * 10 + index + 1,
    PetID: id,
    PetLv,
    Skill: id * 100 + index + 1,
    Awakeskill:
      qualityOf(id) >= 4 ? give(...range(1, 4).map(kind => [kind, id * 100 + kind * 10 + index + 1] as const)) : '',
  })),
);

/** Forty ranks. Every fifth opens a skill or a passive in turn. */
const PetAwakeCfg: ContentRow<'PetAwakeCfg'>[] = [
  { group: 40001, item: 636, count: 20 },
  { group: 50001, item: 637, count: 5 },
].flatMap(({ group, item, count }) =>
  range(1, 40).map(rank => ({
    Id: group * 100 + rank,
    Group: group,
    Rank: rank,
    Name: `${['微光', '晨曦', '烈阳', '星辉'][Math.ceil(rank / 10) - 1]}·${((rank - 1) % 10) + 1}`,
    Cost: give([item, count * rank]),
    Attr: give([BASE_ATTR.damAddRate, 10 + 10 * Math.ceil(rank / 10)]),
    Skill: rank % 10 === 5 ? Math.ceil(rank / 10) : 0,
    Passive: rank % 10 === 0 ? rank / 10 : 0,
    Reset: give([2, 500 * rank]),
  })),
);

const tagNames = ['吸血', '暴击', '闪避', '连击', '反击', '眩晕'];
const PetLabelCfg: ContentRow<'PetLabelCfg'>[] = tagNames.flatMap((name, index) =>
  [30, 70, 120, 180].map((value, tier) => ({
    Id: index * 4 + tier + 1,
    Label: index + 1,
    Name: `${name}${tier + 2}`,
    Desc: `${tier + 2}位拥有${name}特性的随从助战`,
    Num: tier + 2,
    Attribute: give([101 + index, value]),
  })),
);

/** Friends among the pets: owning them all gives a bonus. */
const friends: [name: string, pets: number[], attribute: BASE_ATTR, value: number][] = [
  ['草原三小只', [2101, 2102, 2103], BASE_ATTR.multMaxHp, 20],
  ['家有萌宠', [2201, 2202, 2203], BASE_ATTR.multAtk, 20],
  ['冰与火', [2301, 2302], BASE_ATTR.critRate, 20],
  ['森林守卫', [2303, 2401, 2403], BASE_ATTR.multDef, 40],
  ['夜空之眼', [2402, 2502], BASE_ATTR.avoidRate, 30],
  ['天空之王', [2501, 2503], BASE_ATTR.multAtk, 60],
];

/** What pets say on the field: some lines are anybody's, some belong to one. */
const lines: [text: string, pet?: number][] = [
  ['今天的风里有星星的味道～'],
  ['主人加油！我在后面给你鼓掌！'],
  ['切磋完能吃点心吗？'],
  ['刚才那一下好帅！'],
  ['我闻到宝箱的味道了！'],
  ['那边的云好像一条大鱼。'],
  ['累了就休息一下吧，我会看着的。'],
  ['嘿嘿，今天也要一起冒险！'],
  ['瓜子……再来一颗……', 2101],
  ['啾啾！啾啾啾！', 2102],
  ['呱，要下雨了，呱。', 2103],
  ['别摸尾巴！……好吧，就一下。', 2201],
  ['汪！交给我吧！', 2202],
  ['我的耳朵能听见十里外的脚步声。', 2203],
  ['小心，我的尾巴会着火的哦。', 2301],
  ['走慢一点，我腿短。', 2302],
  ['抱抱可以，不过要轻轻的。', 2303],
  ['踩着云走路，脚不会累。', 2401],
  ['夜里才是我的时间，白天让我眯一会儿。', 2402],
  ['谁动了我的蜂蜜？', 2403],
  ['等我长大了，要飞得比黑龙还高！', 2501],
  ['许个愿吧，我的角会发光。', 2502],
  ['别怕摔倒，我会把你从灰里拉起来。', 2503],
];

export const petContent: Content = {
  PetCfg,
  PetLvCfg,
  PetSkillCfg,
  PetAwakeCfg,
  PetLabelCfg,
  PetStageCfg: range(1, 51).map(stage => ({
    Id: stage,
    Name: `助战${stage}阶`,
    Desc: `助战随从的突破等级之和达到${4 * (stage - 1)}`,
    Num: 4 * (stage - 1),
    Attribute: 19 + stage,
  })),
  PetComboCfg: friends.map(([Name, members, attribute, value], index) => ({
    Id: index + 1,
    Name,
    ComboPet: members.join(';'),
    Attribute: give([attribute, value]),
  })),
  PetSummonCfg: [
    {
      Id: 1,
      Name: '随从商店',
      Probability: '1:4998;2:2801;3:1600;4:581;5:20',
      Cost: '10:10',
      PrivilegeTotal: 20,
      Total: 6,
      TotalDrop: '2501:1;2502:1;2503:1',
    },
  ],
  SysAttrBuffCfg: passives.map(({ kind, quality }) => ({
    Id: passiveId(kind, quality),
    BuffType: kind,
    BuffQuality: quality,
    BuffLevelMax: 10,
    BuffAttributePack: 240000 + kind * 10 + quality,
  })),
  AttributePackCfg: passives.map(({ kind, quality }) => ({
    Id: 240000 + kind * 10 + quality,
    [passiveKinds[kind - 1]!]: (kind <= 4 ? 3 : 2) * quality,
  })),
  PetstoryCfg: lines.map(([Desc, PetId], index) => ({
    Id: index + 1,
    Desc,
    Type: PetId ? 1 : 0,
    PetId: PetId ?? 0,
    Probability: PetId ? 300 : 100,
  })),
};
