import { giveExamplePets } from '../../pet/samples';
import { enterExampleSeason, exampleNow } from '../core/exampleSeason';
import './SeasonPetScheduleData';

/** For pictures: a pet schedule with six open positions, five of them taken. */
export function enterExampleSchedule(): void {
  enterExampleSeason(1004, {
    silver: {
      totalScore: 12_480,
      soulScore: 140,
      accScore: 372,
      lastRewardTime: exampleNow / 1000 - 120,
      battleList: Object.fromEntries([1, 2, 3, 4, 5].map(pos => [pos, { petId: pos }])),
      rewardLevel: { 100401: true, 100402: true },
    },
  });
  giveExamplePets();
}
