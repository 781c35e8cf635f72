import { BASE_ATTR, EItemId, EJumpType, EUnlockId } from '../../src/core/Enums';
import { pets } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { entryOf, give, range } from '../write';

const { washWater, washLock, awakenFeather, awakenFlame } = EItemId;

const qualityOf = (pet: number): number => Math.floor(pet / 100) % 10;
const PET_LEVELS = 500;

/** What each pet is good at in battle, by tag: 1 life steal, 2 crit, 3 dodge, 4 combo, 5 counter, 6 stun. */
const tags: Record<number, number[]> = {
  2101: [4],
  2102: [2],
  2103: [3],
  2104: [1],
  2105: [5],
  2201: [1],
  2202: [5],
  2203: [6],
  2204: [3],
  2205: [4],
  2301: [2],
  2302: [6],
  2303: [5],
  2304: [3],
  2305: [1],
  2306: [4],
  2307: [2],
  2308: [6],
  2401: [3, 4],
  2402: [2, 6],
  2403: [1, 5],
  2404: [3, 5],
  2405: [1, 2],
  2406: [5, 6],
  2407: [1, 4],
  2501: [2, 4],
  2502: [1, 3],
  2503: [5, 6],
  2504: [2, 6],
  2505: [3, 5],
  2506: [1, 4],
};

/** Soul stones that a pet of each quality costs in the shop. */
const prices = [30, 80, 150, 300, 1000];
/** Potions for one level of a pet, by its quality. */
const potions = (level: number) => [30, 40, 50, 60, 80].map((each, index) => [index + 1, each * level] as const);

/** Passives: twelve kinds in five qualities. Each kind's attribute is a rate, so its pack is written per mille. */
export const passiveKinds = [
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
  'critDamAddRate',
  'partnerAddRate',
] as const;
const passiveId = (kind: number, quality: number) => 1000 + kind * 10 + quality;
const passives = range(1, passiveKinds.length).flatMap(kind => range(1, 5).map(quality => ({ kind, quality })));

const PetCfg: ContentRow<'PetCfg'>[] = pets.map(({ id, name }) => {
  const quality = qualityOf(id);
  const able = quality >= 4;
  // Kinds of one quality trade some attack for life, or the other way round.
  const lean = ((id % 3) - 1) * 4 * quality;
  return {
    Id: id,
    Name: name,
    Quality: quality,
    Resolve: give({ petexp: 20 * prices[quality - 1]! }),
    Buy: give({ petrune: prices[quality - 1]! }),
    PetImg: id,
    Label: entryOf(tags, id, '`tags` of content/collections/pets.ts').join(':'),
    LvAttribute: give(
      [BASE_ATTR.multMaxHp, 20 * quality + lean],
      [BASE_ATTR.multAtk, 20 * quality - lean],
      [BASE_ATTR.multDef, 10 * quality],
    ),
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
  { group: 40001, item: awakenFeather, count: 20 },
  { group: 50001, item: awakenFlame, count: 5 },
].flatMap(({ group, item, count }) =>
  range(1, 40).map(rank => ({
    Id: group * 100 + rank,
    Group: group,
    Rank: rank,
    Name: ['微光', '晨曦', '烈阳', '星辉'][Math.ceil(rank / 10) - 1]!,
    Cost: give([item, count * rank]),
    Attr: give([BASE_ATTR.damAddRate, 10 + 10 * Math.ceil(rank / 10)]),
    Skill: rank % 10 === 5 ? Math.ceil(rank / 10) : 0,
    Passive: rank % 10 === 0 ? rank / 10 : 0,
    Reset: give({ spar: 500 * rank }),
  })),
);

const tagNames = ['吸血', '暴击', '闪避', '连击', '反击', '眩晕'];
const PetLabelCfg: ContentRow<'PetLabelCfg'>[] = tagNames.flatMap((name, index) =>
  [30, 70, 120, 180].map((value, tier) => ({
    Id: index * 4 + tier + 1,
    Label: index + 1,
    Name: `${name}${tier + 2}级`,
    Desc: `${tier + 2}位${name}随从助战`,
    Num: tier + 2,
    Attribute: give([101 + index, value]),
  })),
);

/** Friends among the pets: owning them all gives a bonus. */
const friends: [name: string, pets: number[], attribute: BASE_ATTR, value: number][] = [
  ['农场小分队', [2101, 2102, 2104, 2105], BASE_ATTR.multDef, 20],
  ['雨后的午觉', [2202, 2205, 2103], BASE_ATTR.multMaxHp, 20],
  ['雪地捉迷藏', [2307, 2203], BASE_ATTR.stunRate, 20],
  ['滑冰与赛跑', [2302, 2306], BASE_ATTR.critRate, 20],
  ['林间茶话会', [2401, 2303, 2201, 2204], BASE_ATTR.counterRate, 30],
  ['蜂蜜争夺战', [2403, 2301, 2304, 2308], BASE_ATTR.avoidRate, 30],
  ['黑眼圈同盟', [2402, 2404], BASE_ATTR.multAtk, 30],
  ['山谷巡逻队', [2406, 2407, 2405], BASE_ATTR.vampRate, 30],
  ['月下牧歌', [2506, 2305], BASE_ATTR.comboRate, 40],
  ['浴火重生', [2503], BASE_ATTR.critRate, 40],
  ['星野传说', [2501, 2502, 2504, 2505], BASE_ATTR.stunRate, 40],
];

/** What pets say on the field: some lines are anybody's, some belong to one. */
const lines: [text: string, pet?: number][] = [
  ['今天的风里有星星的味道～'],
  ['主人加油！我在后面给你鼓掌！'],
  ['切磋完能吃点心吗？'],
  ['铁砧等级高了，倍数也能调高哦！'],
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
  ['我只是闻一闻，没有偷吃！', 2104],
  ['开饭了吗？我好像听见锅响了。', 2105],
  ['别急……我……马上……就到……', 2204],
  ['再睡五分钟，就五分钟。', 2205],
  ['看我翻个跟头！', 2304],
  ['多喝牛奶才能长高高。', 2305],
  ['等我再长大一点，就能驮着你跑啦！', 2306],
  ['嗷呜——我刚才凶不凶？', 2307],
  ['这朵花是甜的，那朵也是！', 2308],
  ['竹子分你一半，不能再多了。', 2404],
  ['我不是大猫！……再挠一下下巴。', 2405],
  ['前面的石头让一让，我刹不住！', 2406],
  ['倒过来看，世界更有趣哦。', 2407],
  ['本王今天心情好，准你摸一下鬃毛。', 2504],
  ['热了就靠过来，我很凉快的。', 2505],
  ['今晚的月亮，是我擦亮的。', 2506],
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
    Desc: `突破等级之和达到${4 * (stage - 1)}`,
    Num: 4 * (stage - 1),
    Attribute: 19 + stage,
  })),
  PetComboCfg: friends.map(([Name, members, attribute, value], index) => ({
    Id: 101 + index,
    Name,
    ComboPet: members.join(';'),
    Attribute: give([attribute, value]),
  })),
  PetSummonCfg: [
    {
      Id: 1,
      Name: '随从商店',
      Probability: '1:4998;2:2801;3:1600;4:581;5:20',
      Cost: give({ petrune: 10 }),
      PrivilegeTotal: 20,
      Total: 6,
      TotalDrop: '2501:1;2502:1;2503:1;2504:1;2505:1;2506:1',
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
    [passiveKinds[kind - 1]!]: (kind <= 4 ? 5 : 3) * quality,
  })),
  ItemJump: [
    { Id: 801, Describe: '寻宝宝箱', JumpType: EJumpType.page, Path: 'UI_AdventureAFK', FunUnlock: EUnlockId.chapters },
  ],
  itemSources: [washWater, washLock, awakenFeather, awakenFlame].map(item => [item, 801] as const),
  PetstoryCfg: lines.map(([Desc, PetId], index) => ({
    Id: index + 1,
    Desc,
    Type: PetId ? 1 : 0,
    PetId: PetId ?? 0,
    Probability: PetId ? 300 : 100,
  })),
};
