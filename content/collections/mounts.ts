import { BASE_ATTR, EItemType, EUnlockId } from '../../src/core/Enums';
import { fromLevel } from '../adventure/unlocks';
import type { Content, ContentRow } from '../content';
import { give, range } from '../write';

/** The stages of riding: levels, manuals for one, credentials for the next stage, resistances, attributes for a level. */
const stages: [name: string, levels: number, manuals: number, credentials: number, resists: number, step: number[]][] =
  [
    ['初级骑术', 10, 3, 10, 0, [50, 7, 1]],
    ['中级骑术', 20, 10, 20, 120, [100, 15, 3]],
    ['高级骑术', 40, 15, 30, 240, [150, 22, 4]],
    ['精英级骑术', 80, 20, 120, 360, [200, 30, 6]],
    ['专家级骑术', 260, 25, 0, 480, [250, 37, 7]],
  ];
/** Above this level of a stage, each takes 50 manuals more than the one before, so that they are of use for years. */
const STEEP = 160;
const resistances = range(111, 116);

const RidingCfg: ContentRow<'RidingCfg'>[] = [];
/** Life, attack and armour add up over all levels; the first level of all gives none. */
let held = [-50, -7, -1];
stages.forEach(([Name, levels, manuals, credentials, resists, step], index) => {
  for (const level of range(1, levels)) {
    held = held.map((value, place) => value + step[place]!);
    // The last stage leads nowhere, so it ends with a plain level.
    const last = level === levels && credentials > 0;
    RidingCfg.push({
      Id: RidingCfg.length + 1,
      Stage: index + 1,
      Level: level,
      IsAdvance: last ? 1 : 0,
      Name,
      LvUpCost: last ? '' : give({ mountManual: manuals + 50 * Math.max(0, level - STEEP) }),
      LvUpAttr: give([BASE_ATTR.baseMaxHp, held[0]!], [BASE_ATTR.baseAtk, held[1]!], [BASE_ATTR.baseDef, held[2]!]),
      StageUpCost: last ? give({ ridingCredential: credentials }) : '',
      UnlockMount: level === 1 && index ? 101 + index : 0,
      StageUpAttr: give(...resistances.map(id => [id, resists] as const)),
    });
  }
});

/** Mounts that carry a hero into battle. Their special resistance grows with the riding stage. */
const mounts: [id: number, name: string, spine: string, resistance: number, desc: string][] = [
  [101, '草原小马', 'pony', 111, '脾气温和的小马，最喜欢胡萝卜'],
  [102, '疾风野猪', 'boar', 112, '冲起来就停不下来，请抓稳缰绳'],
  [103, '蹦跳飞兔', 'rabbit', 113, '一步能跳过整条小溪'],
  [104, '月影灵狐', 'fox', 114, '在月光下奔跑时几乎没有脚步声'],
  [105, '铁角犀牛', 'rhino', 115, '厚实的皮肤让人十分安心'],
  [106, '雪原巨熊', 'bear', 116, '坐在它背上，冬天也很暖和'],
  [107, '星纹雄狮', 'lion', 111, '鬃毛里藏着点点星光'],
];

/** Mounts for the looks; each is unlocked by an item of its own. */
const illusions: [
  id: number,
  item: number,
  name: string,
  spine: string,
  attribute: number,
  value: number,
  desc: string,
][] = [
  [108, 211, '魔法扫帚', 'broom', BASE_ATTR.reCritRate, 20, '会自己认路的扫帚'],
  [200, 200, '糖果云朵', 'cloud', BASE_ATTR.reStunRate, 30, '软绵绵、甜丝丝的云朵'],
  [201, 201, '机械齿轮车', 'gear_cart', BASE_ATTR.reCounterRate, 30, '天工废城里修好的老爷车'],
  [202, 202, '赤焰凤凰', 'phoenix', BASE_ATTR.multAtk, 30, '羽毛落下的地方会长出红色的花'],
  [203, 203, '深海巨龟', 'turtle', BASE_ATTR.reComboRate, 30, '它的壳上有一座小小的花园'],
  [204, 204, '风筝飞鸢', 'kite', BASE_ATTR.reAvoidRate, 30, '有风的日子飞得格外高'],
  [205, 205, '星辉独角兽', 'unicorn', BASE_ATTR.multAtk, 30, '传说看见它的人会有好运'],
  [206, 206, '极光雪橇', 'sleigh', BASE_ATTR.multAgi, 30, '滑过的地方会留下一道极光'],
  [208, 208, '远古猛犸', 'mammoth', BASE_ATTR.multDef, 30, '从冰层里醒来的大家伙'],
  [209, 209, '噬星幼龙', 'dragon', BASE_ATTR.multAtk, 30, '黑龙的远房表弟，不护食'],
  [210, 210, '西瓜小舟', 'melon_boat', BASE_ATTR.reAvoidRate, 20, '夏天限定，渴了可以吃一口'],
];

export const mountContent: Content = {
  RidingCfg,
  MountCfg: [
    ...mounts.map(([Id, Name, spine, resistance, Des]) => ({
      Id,
      UnlockType: Id === 101 ? '2:1' : '1:2:450',
      Name,
      Type: 1,
      Quality: 4,
      UnlockAttr: give([resistance, 20]),
      StageUpAttr:
        Id === 101
          ? ''
          : range(1, 8)
              .map(stage => `${stage}:${resistance}:${24 + 96 * stage}`)
              .join(';'),
      Spine: `Mount/${spine}`,
      MountIcon: `Mount/ic_mount_${spine}`,
      Des,
    })),
    ...illusions.map(([Id, item, Name, spine, attribute, value, Des]) => ({
      Id,
      UnlockType: `1:${item}:1`,
      Name,
      Type: 2,
      Quality: 5,
      UnlockAttr: give([attribute, value]),
      Spine: `Mount/${spine}`,
      MountIcon: `Mount/ic_mount_${spine}`,
      Des,
    })),
  ],
  ItemCfg: illusions.map(([, Id, name, spine]) => ({
    Id,
    Name: `${name}幻化`,
    ResType: EItemType.normal,
    Quality: 5,
    Icon: `Mount/ic_mount_${spine}`,
    MiniIcon: `Mount/ic_mount_${spine}`,
    Describe: `${fromLevel(EUnlockId.mounts)}可在坐骑马厩的“幻化”中解锁${name}`,
  })),
};
