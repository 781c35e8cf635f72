import { serverproto } from '../../net/schema';

const names = '爱睡觉的小鹿 MoonlitOtter 半糖布丁 贪吃的熊猫 南山栗子 逐星海獭 爱睡的橘猫 拾光汤圆'.split(' ');

/** For pictures: the player at a place of a ranking, counted from 0. */
export function sampleBrief(index: number): serverproto.PlayerBriefInfo {
  const hero = 1 + ((index * 5 + 6) % 12);
  return new serverproto.PlayerBriefInfo({
    uid: `1200000090000${1000 + index}`,
    nickName: names[index % names.length],
    jobId: 1,
    jobStage: Math.max(1, 14 - index * 2),
    fashionId: 110000 + hero,
    headId: 400 + hero,
    curMountId: [103, 0, 101][index % 3],
    curPetId: [2301, 2402, 0, 2203][index % 4],
    curFightPower: Math.round(1_862_400 * 0.72 ** index),
  });
}

export function sampleRanks(best: number, step: number): serverproto.PlayerRankInfo[] {
  return names.map(
    (_, i) => new serverproto.PlayerRankInfo({ rank: i + 1, score: best - step * i, briefInfo: sampleBrief(i) }),
  );
}
