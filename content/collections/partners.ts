import { BASE_ATTR, EJumpType, EUnlockId } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import { partners } from '../battle/cast';
import type { Content, ContentRow } from '../content';
import { give, pairsOf, range } from '../write';

const { Privilege } = serverproto;
const { baseMaxHp, multMaxHp, baseAtk, multAtk, baseDef, multDef } = BASE_ATTR;

interface Partner {
  quality: number;
  /** Job stage at which the partner can be invited. */
  stage: number;
  /** Life, attack and armour, gained in turn. */
  gains: [number, number, number];
  /** The battle chance and the privilege that milestones raise. */
  chance: number;
  privilege: number;
  steps: number[];
}

// biome-ignore format: one partner a line
const partnerList: Partner[] = [
  { quality: 3, stage: 1, gains: [40, 5, 1], chance: BASE_ATTR.vampRate, privilege: Privilege.Battle_Accelerate, steps: [2, 2, 3] },
  { quality: 4, stage: 5, gains: [60, 8, 2], chance: BASE_ATTR.critRate, privilege: Privilege.Arena_Extra_Reward, steps: [10, 10, 15, 15, 20] },
  { quality: 3, stage: 8, gains: [40, 5, 2], chance: BASE_ATTR.counterRate, privilege: Privilege.Equip_Decompose_Coin, steps: [5, 5, 10, 10, 15] },
  { quality: 4, stage: 11, gains: [80, 6, 2], chance: BASE_ATTR.reVampRate, privilege: Privilege.Pet_Free_Reward, steps: [5, 5, 10, 10, 15] },
  { quality: 3, stage: 14, gains: [50, 6, 2], chance: BASE_ATTR.avoidRate, privilege: Privilege.Equip_Decompose_Exp, steps: [5, 5, 10, 10, 15] },
  { quality: 4, stage: 17, gains: [60, 9, 2], chance: BASE_ATTR.comboRate, privilege: Privilege.Boss_Extra_Reward, steps: [2, 2, 4, 4, 6] },
  { quality: 5, stage: 20, gains: [90, 10, 3], chance: BASE_ATTR.stunRate, privilege: Privilege.Card_Key, steps: [1, 1, 2, 2, 3] },
  { quality: 5, stage: 24, gains: [90, 12, 3], chance: BASE_ATTR.critRate, privilege: Privilege.Boss_Battle_Sweep_Count, steps: [1, 1, 2, 2, 3] },
];

/** The last level: all partners together must reach the sum that the last team level asks for. */
const topOf = (index: number) => (index ? 300 : 200);
/** For every fifth level, in turn. Better partners give more. */
const rewards = pairsOf({ spar: 20, stamina: 100, runeCard: 1, speedcrystal: 2, mountManual: 2 });

const TeamMemberCfg: ContentRow<'TeamMemberCfg'>[] = partners.flatMap(({ id }, index) => {
  const partner = partnerList[index]!;
  const better = partner.quality - 2;
  const top = topOf(index);
  const stepAt = (milestone: number) => (milestone < 0 ? 0 : (partner.steps[milestone] ?? partner.steps.at(-1)!));
  return range(0, top).map(level => {
    const milestone = level >= 20 && level % 10 === 0 ? level / 10 - 2 : -1;
    const reward = level % 5 === 0 && level ? rewards[(level / 5 - 1) % rewards.length] : undefined;
    return {
      Id: (101 + index) * 1000 + level,
      PartnerID: 101 + index,
      CostItem: 110 + index,
      Level: level,
      NeedExp: level < top ? 5 * (Math.floor(level / 5) + 1) : 0,
      LvAttribute: give([[baseMaxHp, baseAtk, baseDef][level % 3]!, partner.gains[level % 3]!]),
      ExtraAttribute: milestone >= 0 ? give([partner.chance, 20 * (milestone + 1)]) : '',
      // Named only where it rises.
      ExtraPrivilege:
        milestone >= 0 && stepAt(milestone) !== stepAt(milestone - 1)
          ? give([partner.privilege, stepAt(milestone)!])
          : '',
      ExtraReward: reward ? give([reward[0], Math.floor(reward[1] * (0.5 + better / 2))]) : '',
      ...(level
        ? {}
        : {
            NPCID: id,
            HeadID: 421 + index,
            Quality: partner.quality,
            PosID: index + 1,
            Scale: 0.6,
            UnlockCondition: partner.stage,
            GiftTime: 28800,
          }),
    };
  });
});

/** The sum of all partners' levels that a team level needs. */
function teamNeeds(level: number): number {
  if (level <= 5) return 3 * level;
  if (level <= 26) return 20 + 5 * (level - 6);
  if (level <= 64) return 130 + 10 * (level - 27);
  return 520 + 20 * (level - 65);
}

/** Privileges of the feast, on every tenth team level. */
const {
  Partner_Feast_Pos_Unlock: seats,
  Partner_Feast_Count: feasts,
  Partner_Feast_Reward_Role_Exp: heroExp,
  Partner_Feast_Reward_Exp: affection,
  Partner_Feast_Time: seconds,
} = Privilege;
// biome-ignore format: fifty team levels a line
const teamPrivileges = (
  [
    [heroExp, 10], [affection, 10], [heroExp, 20], [seats, 1], [affection, 20],
    [feasts, 1], [heroExp, 40], [seconds, 120], [affection, 40], [feasts, 2],
    [heroExp, 80], [seconds, 240], [affection, 80], [heroExp, 100], [affection, 100],
  ] as const
).map(pair => give(pair));

/** The way to get gifts, in `ItemJump`. */
const FEAST = 12000;

export const partnerContent: Content = {
  TeamMemberCfg,
  TeamLvCfg: range(1, 150).map(level => ({
    Id: level,
    Condition: teamNeeds(level),
    LvAttribute: give([
      [multMaxHp, multAtk, multDef][(level - 1) % 3]!,
      [5, 10, 20, 30, 40][Math.ceil(level / 30) - 1]!,
    ]),
    ExtraPrivilege: level % 10 ? '' : teamPrivileges[level / 10 - 1]!,
  })),
  ItemJump: [
    { Id: FEAST, Describe: '伙伴盛宴', JumpType: EJumpType.guide, Guide: 28, FunUnlock: EUnlockId.partnerFeast },
  ],
  itemSources: range(110, 117).map(gift => [gift, FEAST]),
  HeadCfg: partners.map(({ id, name }, index) => ({
    Id: 421 + index,
    Name: name,
    Desc: `邀请${name}后解锁`,
    Unlock: `1:${id}`,
    Icon: `Heads/head_${id}`,
  })),
};
