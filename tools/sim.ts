// `npm run sim -- --level 1 --battles 1000 --seed 7`: fights from the command line, to balance the content.
import { parseArgs } from 'node:util';
import { enemyAt, heroes } from '../content/battle/cast';
import { levelPack } from '../content/battle/packs';
import { typicalPlayer } from '../content/battle/typicalPlayer';
import { buildTables } from '../content/index';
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

const HELP = `npm run sim -- [options]
  --level N     place of a level in the adventure, or a range such as 1-100 (1)
  --battles N   battles for each level (1000)
  --seed N      the same seed fights the same battles (1)
  --hero ID     the player's hero (110001), or "all" to compare them
  --duel        against an equal, each hero against himself
  --more A:N    gives the player of a duel so much more of an attribute, such as critRate:100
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

function opponent(step: number): BattleSide {
  const level = levels[step - 1];
  return level ? levelOpponent(tables, level) : { npcId: enemyAt(step).id, attributes: levelPack(step) };
}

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

/**
 * Fights of equals, each hero against himself: rounds, uses of his own skill by each, the share that the quicker one
 * wins, and that of the player, who may have more of some attributes.
 */
function duel(step: number, battles: number, seed: number, more: KeyValue[]): string {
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
    const self = { ...equal, attributes: raised(isQuicker ? 1.01 : 1, more) };
    const target = { ...equal, attributes: raised(isQuicker ? 1 : 1.01, []) };
    const { win, rounds, record } = simulate({ tables, random, record: true, self, target });
    const own = tables.npc(equal.npcId)!.skillId;
    sum.rounds += rounds;
    sum.wins += Number(win);
    sum.quicker += Number(win === isQuicker);
    sum.uses += record!.rounds.flatMap(({ actions }) => actions).filter(({ skillId }) => skillId === own).length / 2;
  }
  const share = (count: number) => `${((100 * count) / battles).toFixed(0)} %`;
  const means = [(sum.rounds / battles).toFixed(1), (sum.uses / battles).toFixed(2)];
  return [step, ...means, share(sum.quicker), share(sum.wins)].map(cell => `${cell}`.padStart(12)).join('');
}

function skillList(used: Map<string, number>, battles: number): string {
  const most = [...used].sort((a, b) => b[1] - a[1]).slice(0, 5);
  return most.map(([name, count]) => `${name} ${(count / battles).toFixed(1)}`).join(', ');
}

function main(): void {
  const { values } = parseArgs({
    options: {
      level: { type: 'string', default: '1' },
      battles: { type: 'string', default: '1000' },
      seed: { type: 'string', default: '1' },
      hero: { type: 'string', default: '110001' },
      duel: { type: 'boolean', default: false },
      more: { type: 'string', default: '' },
      log: { type: 'boolean', default: false },
      help: { type: 'boolean', default: false },
    },
  });
  const [from = Number.NaN, to = from] = values.level.split('-').map(Number);
  const battles = Number(values.battles);
  const seed = Number(values.seed);
  const chosen = heroes.filter(({ id }) => values.hero === 'all' || id === Number(values.hero));
  if (values.help || !(from >= 1 && to >= from && battles >= 1) || Number.isNaN(seed) || chosen.length === 0) {
    console.log(HELP);
    process.exitCode = values.help ? 0 : 1;
    return;
  }
  if (values.log) {
    let depth = 0;
    const log = (text: string, indent?: number) => {
      depth = indent ?? depth;
      console.log(`${' '.repeat(depth++)}${text}`);
    };
    const sides = { self: player(from, chosen[0]!.id), target: opponent(from) };
    simulate({ tables, random: seededRandom(seed), log, ...sides });
    return;
  }
  if (values.duel) {
    const more = values.more.split(',').flatMap(entry => {
      const [name = '', value] = entry.split(':');
      const key: number | undefined = BASE_ATTR[name as keyof typeof BASE_ATTR];
      return key ? { key, value: Number(value) } : [];
    });
    console.log(
      ['level', 'rounds', 'own skills', 'quicker wins', 'player wins'].map(title => title.padStart(12)).join(''),
    );
    for (let step = from; step <= to; step++) console.log(duel(step, battles, seed, more));
    return;
  }
  const single = from === to && chosen.length === 1;
  if (!single) console.log('level  hero  enemy            wins  rounds      dealt      taken');
  for (let step = from; step <= to; step++) {
    for (const { id, name } of chosen) {
      const { win, rounds, dealt, taken, used } = fight(step, id, battles, seed);
      const enemy = tables.npc(opponent(step).npcId)!.name;
      const average = (sum: number, digits = 0) => (sum / battles).toFixed(digits);
      const wins = `${((100 * win) / battles).toFixed(1)} %`;
      if (single) {
        console.log(`${name} against ${enemy}, level ${step}, ${battles} battles, seed ${seed}`);
        console.log(`wins    ${wins}\nrounds  ${average(rounds, 2)}`);
        console.log(`damage  ${average(dealt)} dealt, ${average(taken)} taken`);
        console.log(
          `skills  ${name}: ${skillList(used[0], battles)}\n        ${enemy}: ${skillList(used[1], battles)}`,
        );
      } else {
        // Chinese characters are two columns wide.
        const wide = (text: string, width: number) => text + ' '.repeat(Math.max(0, width - 2 * text.length));
        const figures = [wins.padStart(8), average(rounds, 1).padStart(8), average(dealt).padStart(11)];
        console.log(
          `${`${step}`.padStart(5)}  ${wide(name, 6)}${wide(enemy, 13)}${figures.join('')}${average(taken).padStart(11)}`,
        );
      }
    }
  }
}

main();
