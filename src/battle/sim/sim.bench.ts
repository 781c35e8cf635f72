import { battle } from '../../../content/battle';
import { buildTables } from '../../../content/index';
import { BASE_ATTR } from '../../core/Enums';
import { type BattleSide, BattleTables, seededRandom, simulate, type TableReader } from '.';

/** Seconds that each figure is measured, after as long a start. */
const SECONDS = 2;

/** Runs `work`, which returns how many battles it fought, and gives the battles per second. */
function perSecond(work: () => number): number {
  let rate = 0;
  for (let pass = 0; pass < 2; pass++) {
    const start = performance.now();
    let battles = 0;
    let seconds = 0;
    while (seconds < SECONDS) {
      battles += work();
      seconds = (performance.now() - start) / 1000;
    }
    rate = battles / seconds;
  }
  return rate;
}

/** Two heroes of the game with two active and four passive skills and a pet each. */
function heroes(): { tables: BattleTables; self: BattleSide; target: BattleSide } {
  const pets = {
    PetCfg: [
      { Id: 2301, PetImg: 2301 },
      { Id: 2302, PetImg: 2302 },
    ],
    PetSkillCfg: [
      { Id: 1, PetID: 2301, PetLv: 1, Skill: 230101 },
      { Id: 2, PetID: 2302, PetLv: 1, Skill: 230201 },
    ],
  };
  const bodies = buildTables(Object.entries({ battle, pets }));
  const tables = new BattleTables((table => Object.values(bodies[table])) as TableReader);
  const { maxHp, atk, def, agi, vampRate, critRate, avoidRate, comboRate, counterRate, stunRate } = BASE_ATTR;
  const attributes = [
    { key: maxHp, value: 22000 },
    { key: atk, value: 2000 },
    { key: def, value: 200 },
    { key: agi, value: 1000 },
    ...[critRate, avoidRate, comboRate, counterRate].map(key => ({ key, value: 150 })),
    ...[vampRate, stunRate].map(key => ({ key, value: 50 })),
  ];
  // Stage skills of the two heroes, and the card skill 惊雷.
  const side = (npcId: number, heroSkills: number[], pet: number): BattleSide => ({
    npcId,
    attributes,
    skills: { heroSkills },
    pet: { configId: pet, level: 1 },
  });
  return {
    tables,
    self: side(110007, [2307103, 2307203, 2307303, 3000305], 2301),
    target: side(110005, [2305103, 2305203, 2305303, 3000305], 2302),
  };
}

export default async function bench(): Promise<{ name: string; value: number; unit: string }[]> {
  const { tables, self, target } = heroes();
  const random = seededRandom(1);
  const fights = (record: boolean) => () => {
    for (let battle = 0; battle < 200; battle++) simulate({ tables, random, self, target, record });
    return 200;
  };
  return [
    { name: 'battles_per_second', value: perSecond(fights(false)), unit: '/s' },
    { name: 'battles_recorded_per_second', value: perSecond(fights(true)), unit: '/s' },
  ];
}
