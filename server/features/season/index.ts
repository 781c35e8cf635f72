import type { Features } from '../../game/Feature';
import { seasonCore } from './core';

/** The core comes first: it moves a role into the running season before that season's game looks at it. */
export const seasons: Features = {
  seasonCore,
};
