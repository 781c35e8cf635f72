import { giveSamplePets } from '../../pet/samples';
import { enterSampleSeason, sampleNow } from '../core/sampleSeason';
import './SeasonPetScheduleData';

/** For pictures: a pet schedule with six open positions, five of them taken. */
export function enterSampleSchedule(): void {
  enterSampleSeason(1004, {
    silver: {
      totalScore: 12_480,
      soulScore: 140,
      accScore: 372,
      lastRewardTime: sampleNow / 1000 - 120,
      battleList: Object.fromEntries([1, 2, 3, 4, 5].map(pos => [pos, { petId: pos }])),
      rewardLevel: { 100401: true, 100402: true },
    },
  });
  giveSamplePets();
}
