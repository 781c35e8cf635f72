import type { ContentRow } from '../content';
import { interpolate, range } from '../write';
import { heroes } from './cast';
import { type Build, enemyPack, LADDER_BOSSES, STEPS, stepAt, withTags } from './strength';

type Pack = ContentRow<'AttributePackCfg'>;

/** By step: the attack of a chapter's boss, such that none holds a player up for more than about three days. */
const bossAttack: [step: number, share: number][] = [
  [30, 0.64],
  [40, 0.64],
  [80, 0.54],
  [90, 0.48],
  [100, 0.5],
];

/** Every fifth level of a chapter is harder, and the tenth is its boss. */
function levelBuild(step: number): Build {
  const order = ((step - 1) % 10) + 1;
  // Later bosses bring pets, cards and far stronger skills.
  if (order === 10 && step <= 20) return { maxHp: 1.5, atk: 0.76, rate: 0.5 };
  if (order === 10) return { maxHp: 1.4, atk: interpolate(bossAttack, step), rate: 0.42 };
  if (order === 5) return { maxHp: 1.6, atk: 0.79, rate: 0.46 };
  return { maxHp: 1.5, atk: 0.76, rate: 0.5 };
}

/** The id of a step's level, which is also that of its opponent's pack. */
export const levelId = (step: number): number => Math.ceil(step / 10) * 10000 + ((step - 1) % 10) + 1;

/** What the leaders and bosses of the chapters are good at (pet tags 1 to 6). */
const chapterTags = ['1', '6', '5', '3', '2', '5:1', '2:4', '3:6', '4:5', '2:4:6'];
export const tagsOfChapter = (chapter: number): string => chapterTags[(chapter - 1) % chapterTags.length]!;
const ofChapter = (chapter: number, pack: Pack) => withTags(pack, tagsOfChapter(chapter).split(':').map(Number));

const levels = range(1, STEPS).map(step => {
  const pack = enemyPack(levelId(step), step, levelBuild(step));
  return step % 5 ? pack : ofChapter(Math.ceil(step / 10), pack);
});

/** A boss opens with its job stage and is a match for the role level near the end of that stage. */
export const ladderStep = (boss: number): number => stepAt(10 * boss - 3);

/** From the fourth on they bring a pet and a card. */
const ladderBosses = range(1, LADDER_BOSSES).map(boss =>
  ofChapter(boss, enemyPack(200000 + boss, ladderStep(boss), { maxHp: 1.75, atk: boss < 4 ? 0.77 : 0.66, rate: 0.55 })),
);

/** Robots of the arena and the mine fight like players. */
const robots = range(1, 40).map(robot =>
  enemyPack(220000 + robot, 2.5 * robot, {
    isPlayer: true,
    maxHp: 1.1,
    atk: 0.9,
    agi: robot % 2 ? 0.95 : 1.05,
    rate: 0.9,
  }),
);

/** World bosses do not fall, so their hit points only measure the damage; from round to round they must be survived. */
const worldBosses = range(1, 17).map(boss =>
  enemyPack(310000 + boss, 6 * boss, { maxHp: 100, atk: 0.35, def: 1.5, agi: 0.5, rate: 0.3 }),
);

/**
 * What each of a hero's five passives gives for each of its levels, whichever hero fights. They bring much life, since
 * riding brings attack first, and few chances: fights between those who have many heroes would otherwise be over in
 * two or three blows.
 */
const heroPassives: Pack[] = heroes.flatMap(({ id, quality }) => {
  const Id = 230000 + (id % 100) * 10;
  const rates = ['critRate', 'comboRate', 'counterRate', 'avoidRate', 'stunRate', 'vampRate'] as const;
  const rate = (place: number) => rates[(id + place) % rates.length]!;
  return [
    { Id: Id + 1, baseAtk: 4 * quality },
    { Id: Id + 2, baseMaxHp: 100 * quality },
    { Id: Id + 3, baseDef: quality },
    { Id: Id + 4, [rate(0)]: 2 * quality },
    { Id: Id + 5, [rate(1)]: 2 * quality },
  ];
});

/** The bonus of a hero on the levels and days that favour it. */
const heroBuffs: Pack[] = heroes.map(({ id }) => ({
  Id: 260000 + (id % 100),
  multAtk: 100,
  damAddRate: 50,
}));

export const packs: Pack[] = [...levels, ...ladderBosses, ...robots, ...worldBosses, ...heroPassives, ...heroBuffs];
