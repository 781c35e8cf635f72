import './Season6Data';
import { TableHelper } from '../../core/TableHelper';
import { supplyPlayer } from '../../data/player';
import { RoleData } from '../../hero/RoleData';
import { serverproto } from '../../net/schema';
import { enterSampleSeason, sampleNow } from '../core/sampleSeason';

/** For pictures: a training season in which some talents have struck. */
export function enterSampleTraining(seasonId = 1012): void {
  const ids = TableHelper.getAllRows('TalentCfg')
    .map(({ config }) => config.Id)
    .slice(0, 17);
  const usedTalentId = Object.fromEntries(ids.filter((_, i) => i % 4 === 1).map(id => [id, true]));
  const rewardLevel = Object.fromEntries([1, 2, 3, 4, 5, 6].map(row => [101300 + row, true]));
  const nextRecoverTime = sampleNow + 3_725_000;
  enterSampleSeason(seasonId, { talent: { score: 7840, nextRecoverTime, usedTalentId, rewardLevel } });
  const books = ids.map((bookId, i) => new serverproto.TalentBook({ bookId, bookLevel: 1 + ((i * 5) % 9) }));
  supplyPlayer({ talentBooks: () => books });
  RoleData.Instance.rolebase.resList.push(new serverproto.KeyValueType({ key: 38, value: 7 }));
}
