// `npm run campaign`: a scripted player plays the game from its first minute to the end of the main line.
import { readOptions } from '../server/options';
import { playCampaign } from '../server/testing/campaign/campaign';
import { type Habits, players } from '../server/testing/campaign/habits';
import { details, heading, lastDayLine, summary } from '../server/testing/campaign/report';
import { AFTERWARDS, faultsOf, isComplete, isOver } from '../server/testing/campaign/verdict';

const HELP = `npm run campaign -- [options]
  --player NAME   ${Object.keys(players).join(', ')} (diligent)
  --seed N    the same seed plays the same campaign (1)
  --days N    ends after N days (a week after the main line is done and every function open)
  --details   also tell when each function opened, each step was done and each opponent was beaten`;

const { values } = readOptions(HELP, {
  player: { type: 'string', default: 'diligent' },
  seed: { type: 'string', default: '1' },
  days: { type: 'string' },
  details: { type: 'boolean', default: false },
});
const seed = Number(values.seed);
const habits = players[values.player as keyof typeof players] as Habits | undefined;
const days = Number(values.days ?? (habits && habits.lastDay + AFTERWARDS));

if (!habits || !Number.isInteger(seed) || seed < 0 || !(days >= 1)) {
  console.log(HELP);
  process.exit(1);
}

console.log(heading);
const { diary, tables } = await playCampaign({
  habits,
  seed,
  goesOn(diary, tables) {
    console.log(lastDayLine(diary, tables));
    return diary.days.length < days && (values.days !== undefined || !isOver(diary, tables));
  },
});
if (values.details) console.log(`\n${details(diary, tables).join('\n')}`);
console.log(`\n${summary(diary, tables, habits).join('\n')}`);
const faults = faultsOf(diary, tables, habits);
const reached = isComplete(diary, tables) ? 'The main line is done and every function open' : 'The game goes on';
console.log(`\n${faults.length ? faults.join('\n') : `${reached} after ${diary.days.length} days.`}`);
process.exitCode = faults.length ? 1 : 0;
