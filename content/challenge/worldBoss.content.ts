import { EItemId, EJumpType, EUnlockId } from '../../src/core/Enums';
import { worldBoss } from '../battle/cast';
import type { Content } from '../content';
import { give, neat, range } from '../write';

const { petrune, petexp } = EItemId;
const BOSSES = 17;
const anger = { first: 41e6, last: 420e9 };
const WAY_TO_BOSS = 4302;

const bosses = range(1, BOSSES).map(level => ({ level, BossId: 100000 + level }));

/** The damage that fills each stage of a battle, in thousands. */
const stages = [
  ...range(1, 10),
  ...[20, 40, 70, 100, 200, 300, 500, 700],
  ...[1, 2, 5, 10, 30, 100, 300, 1000, 2000, 5000].map(millions => millions * 1000),
];

/** A battle pays for every stage that it reaches. */
const stageReward = (stage: number) =>
  stage === 0
    ? give({ petrune: 10, petexp: 200, spar: 5, stamina: 10 })
    : give({ petexp: 40 + 10 * stage }, stage % 2 ? { petrune: 3 } : stage % 4 ? { stamina: 5 } : { spar: 3 });

const bands: [rank: string, share: number][] = [
  ['1:1', 300],
  ['2:2', 240],
  ['3:3', 200],
  ['4:10', 150],
  ['11:50', 100],
  ['51:100', 70],
  ['101:500', 50],
  ['501:9999', 30],
];

export default {
  WBossCfg: bosses.map(({ level, BossId }) => ({
    Id: BossId,
    NpcId: worldBoss.id,
    NpcAnger: neat(anger.first * (anger.last / anger.first) ** ((level - 1) / (BOSSES - 1))),
    CheerAnger: 50,
    AttributePack: 310000 + level,
  })),
  WBossDmgRewardCfg: bosses.flatMap(({ level, BossId }) =>
    stages.map((thousands, stage) => ({
      Id: level * 100 + stage,
      BossId,
      HpBoxNum: stage,
      Damage: thousands * 1000,
      Reward: stageReward(stage),
    })),
  ),
  WBossDmgRankCfg: bosses.flatMap(({ level, BossId }) =>
    bands.map(([Rank, share], index) => ({
      Id: level * 100 + index + 1,
      BossId,
      Rank,
      Reward: give({ spar: share, petrune: share, petexp: neat((share * level * 5) / 3) }),
    })),
  ),
  ItemJump: [
    {
      Id: WAY_TO_BOSS,
      Describe: '龙巢争霸',
      JumpType: EJumpType.page,
      Path: 'UI_WorldBoss',
      FunUnlock: EUnlockId.worldBoss,
    },
  ],
  itemSources: [petrune, petexp].map(item => [item, WAY_TO_BOSS] as const),
} satisfies Content;
