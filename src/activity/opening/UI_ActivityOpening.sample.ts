import type { Sample } from '../../gallery/sample';
import { serverproto } from '../../net/schema';
import { enterActivities } from '../samples';
import { G_ActivityOpeningData } from './ActivityOpeningData';

const place = (nickName: string, rank: number) => ({
  rank,
  score: 50001 - 10000 * Math.floor(rank / 3) + (9 - (rank % 3)),
  briefInfo: { uid: rank, nickName, jobId: 1, jobStage: Math.max(1, 6 - Math.floor(rank / 2)) },
});

export default {
  before() {
    enterActivities();
    const rank = ['晚风拾星', '蒲公英小骑士', '橡果大王', '月下小鹿', '云朵见习生', '山楂丸'].map((name, i) =>
      place(name, i + 1),
    );
    G_ActivityOpeningData.rankObj = new serverproto.SCPlayerRankAck({ rank, self: place('星野的小旅人', 9) });
  },
} satisfies Sample;
