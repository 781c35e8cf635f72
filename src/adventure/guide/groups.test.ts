import { expect, it, vi } from 'vitest';
import { ForceGuideCfg } from '../../../content/adventure/guides';
import { introductionGroup } from '../../../content/adventure/introductions';
import { guidedFunctions } from '../../../content/adventure/unlocks';
import type { RoleSetup } from '../../../server/testing/prepareRole';
import { game } from '../../engine';
import { answered, openPages, page, pass, shows, startPlay, tapAt, tips } from '../../game/testing/play';
import { GuideData } from './GuideData';
import { UI_guide } from './UI_guide';

const play = startPlay();
const guide = GuideData.Instance;

/**
 * Taps where the finger points, and through dialogues, until a group is over. Gives where it broke off, if it did.
 * The player looks up before each tap: one that only follows others at its spot begins no fight.
 * A nervous thumb taps everything once more after `again` seconds.
 */
async function follow(group: number, again = 0): Promise<string> {
  const finished = vi.fn();
  let where = '';
  void guide.run(group, undefined, finished);
  for (let looks = 0; looks < 100 && guide.nowGroup === group; looks++) {
    where = `${guide.nowStepKey} with ${openPages().join(', ')}; ${tips()}`;
    await pass(0.6);
    const { hand } = UI_guide.Instance!;
    if (page('UI_Story')) await tapAt(game.visibleSize.width / 2, 40);
    else if (hand.active && hand.opacity) {
      const { x, y } = hand.worldPosition;
      await tapAt(x, y);
      if (!again) continue;
      await pass(again);
      await tapAt(x, y);
    }
  }
  await answered();
  return finished.mock.calls.length ? '' : where;
}

/** What a player has by the time a group is shown, where a role without any progress lacks it. */
const needs: Record<number, RoleSetup> = {
  18: { commands: ['addpet 2101'] },
  27: { commands: ['setpartner 101 0'] },
  28: { commands: ['setpartner 101 0'] },
  33: { commands: ['addpet 2101'] },
  35: { commands: ['addpet 2101'] },
  44: { commands: ['setpartner 101 0'] },
  61: { commands: ['season 1'] },
  62: { commands: ['season 1'] },
  77: { commands: ['setcard 20001'] },
};

/** The idle hint gives way to the task's own group, and the blows wait for the player to pick up what drops. */
const givesWay = [1, 4];

/** A function's introduction goes the way of a plain group, so only groups that introduce nothing are walked besides. */
const introduced = new Map(guidedFunctions.map(({ unlockId, guide }) => [introductionGroup(unlockId), guide]));
const all = new Set(ForceGuideCfg.map(({ Group }) => Group!));
for (const [group, plain] of introduced) if (all.has(group)) all.delete(plain);
const groups = [...all].filter(group => !givesWay.includes(group));

it.each(groups)('the finger leads through group %i to its end', async group => {
  await play.newPlayer({ level: 70, unlocked: 'all', ...needs[introduced.get(group) ?? group] });
  expect(await follow(group)).toBe('');
});

// The guild waits for an answer, the feast for a choice that a tap takes back, the mine for its map to move.
it.each([209, 224, 243])('a nervous thumb does not lose the finger of group %i', async group => {
  await play.newPlayer({ level: 70, unlocked: 'all', ...needs[introduced.get(group) ?? group] });
  expect(await follow(group, 0.3)).toBe('');
  if (group === 224) await shows('UI_BrigadeMain', '盛宴进行中');
});
