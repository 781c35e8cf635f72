import type { Sample } from '../../gallery/sample';
import { RankSelfItem } from '../../guild_social/rank/rankCells';
import { serverproto } from '../../net/schema';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { enterSampleSeason } from '../core/sampleSeason';

const names = '爱睡觉的小鹿 半糖布丁 MoonlitOtter 南山栗子 星野的小旅人 贪吃的海獭 拾光风铃'.split(' ');

export default {
  before: () => enterSampleSeason(1001),
  after(page) {
    const rows = names.map((nickName, i) => {
      const briefInfo = { uid: 100 + i, nickName, headId: 401 + i, jobId: 1, jobStage: 9 - i };
      return new serverproto.PlayerRankInfo({ rank: i + 1, score: 48_200 - 5130 * i, briefInfo });
    });
    page.first(InfiniteList)!.setRows(rows);
    return page.first(RankSelfItem)!.Show({ rank: 5, score: 27_680 });
  },
} satisfies Sample;
