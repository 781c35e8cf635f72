import { E_ACTION_TYPE, type JsonAction } from '../sim';
import { PlayAction, PlayActorEnd, PlayActorStart } from './PlayAction';
import { PlayUseSkill } from './PlayUseSkill';
import type { Replay } from './Replay';

export const PlayActionFactory = {
  /** The step that shows a recorded action; nothing for a kind that is not known. */
  genAction(replay: Replay, action: JsonAction): PlayAction | undefined {
    if (action.type === E_ACTION_TYPE.USE_SKILL) return new PlayUseSkill(replay, action);
    if (action.type === E_ACTION_TYPE.ACTOR_START) return new PlayActorStart(replay, action);
    if (action.type === E_ACTION_TYPE.ACTOR_END) return new PlayActorEnd(replay, action);
    return action.type in E_ACTION_TYPE ? new PlayAction(replay, action) : undefined;
  },
};

/**
 * Joins combo hits into chains, during which the attacker stays at the target. A counterattack in between ends the
 * chain: the attacker goes back to take it, and comes again.
 */
export function processCombo(steps: readonly PlayAction[]): void {
  let previous: PlayUseSkill | undefined;
  for (const step of steps) {
    if (step instanceof PlayActorStart) previous = undefined;
    if (!(step instanceof PlayUseSkill)) continue;
    if (step.isCombo) {
      const before = previous?.actor === step.actor ? previous : undefined;
      step.comboIdx = (before?.comboIdx ?? 0) + 1;
      step.isLastCombo = true;
      if (before) Object.assign(before, { isCombo: true, isLastCombo: false });
    }
    previous = step;
  }
}
