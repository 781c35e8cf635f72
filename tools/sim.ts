// `npm run sim -- --level 1 --battles 1000 --seed 7`: fights from the command line, to balance the content.
import { cards, heroes } from '../content/battle/cast';
import { typicalPlayer } from '../content/battle/typicalPlayer';
import { buildTables } from '../content/index';
import { range } from '../content/write';
import { pick } from '../server/game/chance';
import { readOptions } from '../server/options';
import {
  type BattleSide,
  BattleTables,
  E_FUNC_RESULT_TYPE,
  type KeyValue,
  levelOpponent,
  recordedResults,
  seededRandom,
  simulate,
  type TableReader,
} from '../src/battle/sim';
import { BASE_ATTR } from '../src/core/Enums';
import { qualityOf } from '../src/mount_card/card/cardRules';

const HELP = `npm run sim -- [options]
  --level N     place of a level in the adventure, or a range such as 1-100 (1)
  --battles N   battles for each level (1000)
  --seed N      the same seed fights the same battles (1)
  --hero ID     the player's hero (110001), or "all" to compare them
  --duel        against an equal, each hero against himself
  --more A:N    gives the player of a duel N more of attribute A, such as critRate:100
  --log         fight one battle and print what happens`;

const { agi } = BASE_ATTR;

interface Tally {
  win: number;
  rounds: number;
  dealt: number;
  taken: number;
  /** Uses by skill name, the player's side and the enemy's. */
  used: [self: Map<string, number>, target: Map<string, number>];
}

const bodies = buildTables();
const tables = new BattleTables((table => Object.values(bodies[table])) as TableReader);
const levels = bodies.LevelCfg.map(({ Id }) => Id).sort((a, b) => a - b);

const opponent = (step: number): BattleSide => levelOpponent(tables, levels[step - 1]!);

/** A pet that the tables do not know stays at home. */
function player(step: number, heroId: number): BattleSide {
  const { pet, ...side } = typicalPlayer(step, heroId);
  return pet && tables.row('PetCfg', pet.configId) ? { ...side, pet } : side;
}

function fight(step: number, heroId: number, battles: number, seed: number): Tally {
  const tally: Tally = { win: 0, rounds: 0, dealt: 0, taken: 0, used: [new Map(), new Map()] };
  const sides = { self: player(step, heroId), target: opponent(step) };
  const random = seededRandom(seed);
  for (let battle = 0; battle < battles; battle++) {
    const { win, rounds, record } = simulate({ tables, random, record: true, ...sides });
    const { selfActor, selfPet } = record!.context;
    tally.win += win ? 1 : 0;
    tally.rounds += rounds;
    for (const { type, target, value = 0 } of recordedResults(record!)) {
      if (type !== E_FUNC_RESULT_TYPE.HURT || value >= 0) continue;
      if (target === selfActor.instanceId) tally.taken -= value;
      else tally.dealt -= value;
    }
    for (const { skillId, actorId } of record!.rounds.flatMap(round => round.actions)) {
      if (!skillId) continue;
      const used = tally.used[actorId === selfActor.instanceId || actorId === selfPet?.instanceId ? 0 : 1];
      const { Name } = tables.skill(skillId)!;
      used.set(Name, (used.get(Name) ?? 0) + 1);
    }
  }
  return tally;
}

/** The same fighter with any cards of the same qualities. A single card can make a fight some rounds longer. */
function withOtherCards(side: BattleSide, random: () => number): BattleSide {
  const lineup = side.skills?.cards?.map(({ key, val }) => {
    const others = cards.filter(({ id }) => qualityOf(id) === qualityOf(key));
    return { key: pick(random, others)!.id, val };
  });
  return { ...side, skills: { ...side.skills, cards: lineup } };
}

/**
 * Fights of equals, each hero against a double: rounds, uses of the hero's own skill by each, the share that the
 * quicker one wins, and that of the player, who may have more of some attributes.
 */
function duel(step: number, battles: number, seed: number, more: KeyValue[]) {
  const random = seededRandom(seed);
  const sum = { rounds: 0, uses: 0, quicker: 0, wins: 0 };
  for (let battle = 0; battle < battles; battle++) {
    const equal = player(step, heroes[battle % heroes.length]!.id);
    const isQuicker = battle % 2 > 0;
    const raised = (factor: number, extra: KeyValue[]) => {
      const all = new Map((equal.attributes as KeyValue[]).map(({ key, value }) => [key, value]));
      all.set(agi, factor * all.get(agi)!);
      for (const { key, value } of extra) all.set(key, (all.get(key) ?? 0) + value);
      return [...all].map(([key, value]) => ({ key, value }));
    };
    const self = { ...withOtherCards(equal, random), attributes: raised(isQuicker ? 1.01 : 1, more) };
    const target = { ...withOtherCards(equal, random), attributes: raised(isQuicker ? 1 : 1.01, []) };
    const { win, rounds, record } = simulate({ tables, random, record: true, self, target });
    const own = tables.npc(equal.npcId)!.skillId;
    sum.rounds += rounds;
    sum.wins += Number(win);
    sum.quicker += Number(win === isQuicker);
    sum.uses += record!.rounds.flatMap(({ actions }) => actions).filter(({ skillId }) => skillId === own).length / 2;
  }
  return sum;
}

/** What the command line asks for. Nothing when it makes no sense. */
function readCommand() {
  const { values } = readOptions(HELP, {
    level: { type: 'string', default: '1' },
    battles: { type: 'string', default: '1000' },
    seed: { type: 'string', default: '1' },
    hero: { type: 'string', default: '110001' },
    duel: { type: 'boolean', default: false },
    more: { type: 'string' },
    log: { type: 'boolean', default: false },
  });
  const { duel, log } = values;
  const [from = Number.NaN, to = from] = values.level.split('-').map(Number);
  const battles = Number(values.battles);
  const seed = Number(values.seed);
  const chosen = heroes.filter(({ id }) => values.hero === 'all' || id === Number(values.hero));
  const more = (values.more?.split(',') ?? []).map((entry): KeyValue => {
    const [name, value] = entry.split(':');
    return { key: BASE_ATTR[name as keyof typeof BASE_ATTR], value: Number(value) };
  });
  const numbers = [seed, ...more.flatMap(({ key, value }) => [key, value])];
  const sound =
    from >= 1 &&
    to >= from &&
    to <= levels.length &&
    battles >= 1 &&
    chosen.length > 0 &&
    numbers.every(Number.isFinite);
  return sound ? { steps: range(from, to), battles, seed, chosen, duel, more, log } : undefined;
}
type Command = NonNullable<ReturnType<typeof readCommand>>;

const share = (part: number, whole: number, digits = 0) => `${((100 * part) / whole).toFixed(digits)} %`;

/** Columns by their titles, with their widths. Those of words have a negative one and begin at the left. */
type Columns = Record<string, number>;

/** Chinese characters are two columns wide. */
const widthOf = (text: string) => text.length + (text.match(/\p{Script=Han}/gu)?.length ?? 0);

function printLine(columns: Columns, cells = Object.keys(columns)): void {
  const padded = Object.values(columns).map((width, place) => {
    const cell = cells[place]!;
    const room = ' '.repeat(Math.max(0, Math.abs(width) - widthOf(cell)));
    return width < 0 ? cell + room : room + cell;
  });
  console.log(padded.join('  '));
}

/** Every line of the log stands below the one that began its block. */
function tellBattle({ steps: [step], chosen: [hero], seed }: Command): void {
  const sides = { self: player(step!, hero!.id), target: opponent(step!) };
  const log = (text: string, indent = 2) => console.log(' '.repeat(indent) + text);
  simulate({ tables, random: seededRandom(seed), log, ...sides });
}

function compareEquals({ steps, battles, seed, more }: Command): void {
  const columns = { level: 5, rounds: 6, 'own skills': 10, 'quicker wins': 12, 'player wins': 11 };
  printLine(columns);
  for (const step of steps) {
    const { rounds, uses, quicker, wins } = duel(step, battles, seed, more);
    const means = [(rounds / battles).toFixed(1), (uses / battles).toFixed(2)];
    printLine(columns, [`${step}`, ...means, share(quicker, battles), share(wins, battles)]);
  }
}

const enemyOf = (step: number) => tables.npc(opponent(step).npcId)!.name;

function compareLevels({ steps, battles, seed, chosen }: Command): void {
  const columns = { level: 5, hero: -4, enemy: -12, wins: 7, rounds: 6, dealt: 9, taken: 9 };
  printLine(columns);
  for (const step of steps) {
    for (const { id, name } of chosen) {
      const { win, rounds, dealt, taken } = fight(step, id, battles, seed);
      const damage = [dealt, taken].map(sum => (sum / battles).toFixed());
      const figures = [share(win, battles, 1), (rounds / battles).toFixed(1), ...damage];
      printLine(columns, [`${step}`, name, enemyOf(step), ...figures]);
    }
  }
}

function tellLevel(step: number, { id, name }: { id: number; name: string }, { battles, seed }: Command): void {
  const { win, rounds, dealt, taken, used } = fight(step, id, battles, seed);
  const [own, others] = used.map(skills => {
    const most = [...skills].sort((a, b) => b[1] - a[1]).slice(0, 5);
    return most.map(([skill, count]) => `${skill} ${(count / battles).toFixed(1)}`).join(', ');
  });
  const enemy = enemyOf(step);
  console.log(`${name} against ${enemy}, level ${step}, ${battles} battles, seed ${seed}
wins    ${share(win, battles, 1)}
rounds  ${(rounds / battles).toFixed(2)}
damage  ${(dealt / battles).toFixed()} dealt, ${(taken / battles).toFixed()} taken
skills  ${name}: ${own}
        ${enemy}: ${others}`);
}

const command = readCommand();
if (!command) {
  console.log(HELP);
  process.exitCode = 1;
} else if (command.log) tellBattle(command);
else if (command.duel) compareEquals(command);
else if (command.steps.length > 1 || command.chosen.length > 1) compareLevels(command);
else tellLevel(command.steps[0]!, command.chosen[0]!, command);
