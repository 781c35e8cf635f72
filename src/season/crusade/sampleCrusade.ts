import { serverproto } from '../../net/schema';
import { giveSamplePets } from '../../pet/samples';
import { enterSampleSeason, sampleNow } from '../core/sampleSeason';
import { SeasonPetData } from './SeasonPetData';

const bySupply = (...values: number[]) => Object.fromEntries(values.map((value, i) => [177 + i, value]));

/** For pictures: a pet crusade with two open bosses, waiting income and three guild members. */
export function enterSampleCrusade(): void {
  enterSampleSeason(1001, {
    pet: {
      activityId: 1001,
      totalScore: 486_300,
      usedScore: 240_000,
      priceRefresh: 1,
      funcIcon: 420,
      nextReward: sampleNow / 1000 + 200,
      todoReward: bySupply(1056, 384),
      unlockPosition: { 10011: { pos: [0, 1, 2] }, 10012: { pos: [0] } },
      expedition: [
        { bossId: 10011, position: 0, petId: 1 },
        { bossId: 10011, position: 1, petId: 2 },
        { bossId: 10012, position: 0, petId: 3 },
      ],
      drawData: { item: { 100101: 1, 100103: 1 }, pityCount: 7, totalCount: 12 },
    },
  });
  giveSamplePets();
  SeasonPetData.rewardInfo = new serverproto.SCRoSeasonPetRewardInfoAck({
    item: bySupply(2640, 912, 0, 48),
    self: { price: bySupply(17, 12, 24, 38, 14, 19) },
    other: ['晚风里的旅人', '一只橘猫', '山间明月'].map((nickName, i) => ({
      uid: String(900 + i),
      price: bySupply([13, 33, 26][i]!),
      info: { nickName },
    })),
    priceRefreshTime: sampleNow + 5_000_000,
  });
}
