import type { Features } from '../../game/Feature';
import { seasonCardBattle } from './cardBattle';
import { seasonCore } from './core';
import { seasonCrusade } from './crusade';
import { seasonGoblin } from './goblin';
import { seasonPetSchedule } from './petSchedule';
import { seasonTalentBattle } from './talentBattle';

/** The core comes first: it moves a role into the running season before that season's game looks at it. */
export const seasons: Features = {
  seasonCore,
  seasonCardBattle,
  seasonTalentBattle,
  seasonCrusade,
  seasonGoblin,
  seasonPetSchedule,
};
