import { logger } from '../core/Logger';

/** Takes all steps, whatever becomes of the others: none of them may keep the player from getting on. */
export function attempt(...steps: (() => unknown)[]): void {
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      logger.error('A step on the way out of the game failed', error);
    }
  }
}
