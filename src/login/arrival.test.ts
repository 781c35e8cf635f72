import { expect, it } from 'vitest';
import { DATA_CHANGE } from '../core/Enums';
import { TableHelper } from '../core/TableHelper';
import { host } from '../engine';
import { pass, startPlay } from '../game/testing/play';
import { CMD } from '../net/schema';
import { askRedPoint } from '../ui/redpoint/checks';
import { E_REDPOINT, redPointRules } from '../ui/redpoint/E_REDPOINT';

const play = startPlay();

/** What waits for the player. Others go on chatting meanwhile. */
function waiting(): Partial<Record<E_REDPOINT, unknown>> {
  const keys = Object.values(E_REDPOINT).filter(key => {
    const { ofRow, kinds } = redPointRules[key];
    return !ofRow && !kinds.includes(DATA_CHANGE.CHAT_MESSAGE);
  });
  return Object.fromEntries(keys.map(key => [key, askRedPoint(key)]));
}

async function comeAgain(): Promise<void> {
  await play.start({ storage: host().storage });
  await play.enter();
  await pass(10);
}

it('shows what waits in a function as soon as that opens, and not only after the next login', async () => {
  await play.newPlayer();
  await pass(10);
  for (const id of TableHelper.getTable('FunUnlockCfg')!.table.keys()) await play.command(`fununlock ${id}`);
  await pass(10);
  const atOnce = waiting();
  await comeAgain();
  expect(atOnce).toEqual(waiting());
});

it('shows what waits even to a player who loses the connection on the way in', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all', commands: ['season 1003'] });
  await pass(10);
  const usual = waiting();
  // With it goes all that the start-up notice has made the game ask for.
  play.line.loseNext('reply', CMD.CS_SHOP_INFO_REQ);
  await comeAgain();
  expect(waiting()).toEqual(usual);
});
