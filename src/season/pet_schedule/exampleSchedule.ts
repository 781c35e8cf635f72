import { enterExampleRole } from '../../adventure/main/exampleRole';
import { TimeMgr } from '../../core/TimeMgr';
import { giveExamplePets } from '../../pet/samples';
import { enterExampleSeason } from '../core/exampleSeason';
import './SeasonPetScheduleData';

/** For pictures: a pet schedule with six open positions, five of them taken. */
export function enterExampleSchedule(): void {
  enterExampleRole(true);
  enterExampleSeason(1004, {
    silver: {
      totalScore: 12_480,
      soulScore: 140,
      accScore: 372,
      lastRewardTime: Math.floor(TimeMgr.Instance.serverTime / 1000) - 120,
      battleList: Object.fromEntries([1, 2, 3, 4, 5].map(pos => [pos, { petId: pos }])),
      rewardLevel: { 100401: true, 100402: true },
    },
  });
  giveExamplePets();
}
