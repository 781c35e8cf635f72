import { EUnlockId } from '../../src/core/Enums';
import type { Content, ContentRow } from '../content';
import { give, green, type Items, neat, range } from '../write';

/** What can be gathered: item, counts and seconds for the resource levels 1 to 7. */
const kinds: [name: string, item: keyof Items, counts: number[], seconds: number[], unlock?: number][] = [
  ['体力', 'stamina', [10, 20, 40, 80, 120, 160, 200], [120, 240, 480, 960, 1920, 2880, 3840]],
  ['晶石', 'spar', [2, 4, 8, 16, 24, 32, 40], [120, 240, 480, 960, 1920, 2880, 3840]],
  ['金币', 'coin', [240, 360, 480, 600, 720, 840, 960], [120, 240, 480, 960, 1920, 2880, 3840]],
  ['加速水晶', 'speedcrystal', [1, 2, 3, 4, 5, 6, 7], [1200, 2400, 4800, 7200, 9600, 12000, 14400]],
  ['巨兽骨', 'beastbones', [1, 3, 5, 8, 12, 16, 20], [120, 240, 480, 960, 1920, 2880, 3840]],
  ['领地物资', 'homematerials', [1, 3, 5, 8, 12, 16, 20], [120, 240, 480, 960, 1920, 2880, 3840]],
  ['星空墨水', 'starInk', [1, 2, 5, 8, 12, 16, 20], [360, 720, 1440, 2880, 5760, 8640, 11520], EUnlockId.talents],
];
const workers = [3, 3, 3, 4, 4, 4, 5];

const HomeGatherCfg: ContentRow<'HomeGatherCfg'>[] = kinds.flatMap(([name, item, counts, seconds, unlock], kind) =>
  range(1, 7).map(level => ({
    Id: (kind + 1) * 1000 + level,
    Name: `${level}级${name}`,
    ResLv: level,
    Time: seconds[level - 1]!,
    Reward: give({ [item]: counts[level - 1]! }),
    PeonNum: workers[level - 1]!,
    FunUnlock: unlock ?? 0,
  })),
);

const HOME_LEVELS = 20;

const extraGathers = (level: number) => 2 * (level - 1);
const timeOff = (level: number) => 2 * (level - 1);
const topResource = (level: number) => Math.min(7, 2 + Math.ceil(level / 3));

function privileges(level: number): string {
  const resources = `最高可出现${green(`${topResource(level)}级`)}资源`;
  if (level === 1) return resources;
  const speed = `采集时间${green(`-${timeOff(level)}%`)}，充沛次数${green(`+${extraGathers(level)}`)}`;
  return topResource(level) > topResource(level - 1) ? `${speed}\n${resources}` : speed;
}

/** The territory: what its levels bring, the carts to gather from and the gold mine. */
export const home: Content = {
  HomeGatherCfg,
  HomeLvCfg: range(1, HOME_LEVELS).map(level => ({
    Id: level,
    Cost: level < HOME_LEVELS ? give({ homematerials: neat(10 * 1.2 ** (level - 1)) }) : '',
    GatherTimes: extraGathers(level),
    TimeOff: timeOff(level),
    LvMax: topResource(level),
    Icon: `home_${Math.ceil(level / 4)}`,
    Desc: privileges(level),
  })),
  HomeCornucopiaCfg: (
    [
      ['青铜聚宝盆', 100, 1000],
      ['白银聚宝盆', 250, 6000],
      ['黄金聚宝盆', 500, 10000],
    ] as const
  ).map(([Name, Rate, crystals], index) => ({
    Id: index + 1,
    Name,
    Icon: `UIMainWin/UI_Territory_RES/mine_${index + 1}`,
    RewardIcon: `UIMainWin/UI_Territory_RES/mine_reward_${index + 1}`,
    Rate,
    Reward: give({ spar: crystals }),
    PayGoodId: 801 + index,
  })),
};
