import type { Features } from '../../game/Feature';
import { cardCall } from './cardCall';
import { celebration } from './celebration';
import { herald } from './herald';
import { luckDice } from './luckDice';
import { marquee } from './marquee';
import { passBags } from './passBags';
import { passes, passTasks } from './passes';
import { passSignIn } from './passSignIn';
import { openingRace } from './race';
import { rechargeRewards } from './recharge';
import { activityRegistry } from './registry';
import { roleActivities } from './roleActivities';
import { sevenDays } from './sevenDays';

/** The registry comes first: the others ask it what runs. `calendar.ts` says when. */
export const activities: Features = {
  activityRegistry,
  roleActivities,
  rechargeRewards,
  passes,
  passTasks,
  passSignIn,
  passBags,
  celebration,
  openingRace,
  cardCall,
  luckDice,
  sevenDays,
  herald,
  marquee,
};
