import { EItemId } from '../../src/core/Enums';
import { bosses, enemyAt } from '../battle/cast';
import { ladderStep, levelId, tagsOfChapter } from '../battle/packs';
import { LADDER_BOSSES, playerAt, STEPS } from '../battle/strength';
import type { ContentRow } from '../content';
import { boxes } from '../items/boxes.content';
import { give, interpolate, neat, prices, range } from '../write';

/** The ten chapters. */
const chapters: [name: string, scene: string][] = [
  ['蘑菇森林', 'forest'],
  ['野猪丘陵', 'hills'],
  ['迷雾沼泽', 'swamp'],
  ['贝壳海湾', 'coast'],
  ['金沙荒漠', 'desert'],
  ['白绒雪原', 'snow'],
  ['熔心火山', 'volcano'],
  ['灯影小镇', 'lanterns'],
  ['天工废城', 'works'],
  ['星陨之地', 'stars'],
];

/**
 * By step: by how much rates and resistances multiply the fight power of a player who gets past it. The bosses at the
 * ends of the later chapters ask for more than the levels around them.
 */
const ratesFactor: [step: number, factor: number][] = [
  [5, 1],
  [10, 1.2],
  [12, 1.35],
  [20, 1.65],
  [30, 2.45],
  [39, 2.5],
  [45, 3.2],
  [49, 3.2],
  [50, 3.6],
  [59, 3.9],
  [60, 4.7],
  [69, 4.3],
  [70, 5.5],
  [80, 5.5],
  [89, 5],
  [90, 6.3],
  [99, 5.3],
  [100, 6.8],
];

/** Fight power shown for the opponent: a player who has it wins about three fights of four. */
function shownPower(step: number): number {
  const { maxHp, atk, def, agi } = playerAt(step);
  return neat(770 * Math.sqrt(maxHp + 7 * atk + 4 * def + 33 * agi) * interpolate(ratesFactor, step));
}

/** Cards join from the third chapter on: two early ones, later better ones. */
function cardsAt(chapter: number, order: number): string {
  if (chapter < 3 || order % 5) return '';
  const quality = Math.min(5, Math.ceil(chapter / 2));
  return give([quality * 10000 + 1 + (chapter % 3), Math.min(5, chapter - 2)]);
}

/** A level gives a part of a role level's experience at first; most comes from breaking equipment down. */
const levelExp = (step: number): number => neat(Math.min(4 + step * (3 + step / 2), 80 + 25 * step));

/** Idle experience: a day of it equals ten pieces for each step, which those who play little need most. */
const idleExp = (step: number): number => Math.round(step / 6 + step ** 2 / 66);

const petsOfChapters = [0, 0, 2101, 2102, 2201, 2203, 2301, 2303, 2402, 2501];
const petAt = (chapter: number, level: number): string =>
  petsOfChapters[chapter - 1] ? `${petsOfChapters[chapter - 1]}:${level}` : '';

/** The hundred steps of the adventure. The reward grows with the way; every fifth level has a chapter reward. */
export const LevelCfg: ContentRow<'LevelCfg'>[] = range(1, STEPS).map(step => {
  const chapter = Math.ceil(step / 10);
  const order = ((step - 1) % 10) + 1;
  const [LevelName, scene] = chapters[chapter - 1]!;
  const big = order % 5 === 0;
  return {
    Id: levelId(step),
    Chapter: chapter,
    Order: order,
    LevelName,
    UIBg: `scene_${scene}`,
    BattleBg: `scene_${scene}`,
    NpcID: enemyAt(step).id,
    FS: shownPower(step),
    label: big ? tagsOfChapter(chapter) : '',
    AttributePackID: levelId(step),
    Pet: order === 10 ? petAt(chapter, step) : '',
    card: cardsAt(chapter, order),
    LevelReward: give({ stamina: 20 + step, coin: neat(300 + 60 * step), exp: levelExp(step) }),
    ChapReward: big ? give({ spar: 10 * order, heroDrawTicket: order / 5, petexp: 200 + 40 * step }) : '',
    LevelStartStory: { 1: 300001, 10: 300003, 15: 300005 }[step] ?? 0,
    LevelendStory: { 5: 300002, 10: 300004, 15: 300006 }[step] ?? 0,
    // Every chapter's fifth level favours a band of heroes.
    HeroBuffId: order === 5 ? 1001 + ((chapter - 1) % 13) : 0,
    HangingEfficiency: give({
      stamina: 2 + Math.floor(step / 20),
      coin: Math.max(3, 2 * step - 1),
      ...(idleExp(step) > 0 && { exp: idleExp(step) }),
      petexp: 10 + step,
      petrune: 2 + Math.floor(step / 60),
    }),
    HangingBox: `${Math.min(5, Math.ceil(chapter / 2))}`,
  };
});

/** The bosses of the challenge list, one for each job stage: the ten take turns. */
export const BossLvCfg: ContentRow<'BossLvCfg'>[] = range(1, LADDER_BOSSES).map(boss => {
  const { id } = bosses[(boss - 1) % bosses.length]!;
  const price = 8 + 2 * Math.round((23 * (boss - 1)) / (LADDER_BOSSES - 1));
  // Its company is that of the boss of the chapter in which players meet it.
  const step = Math.round(ladderStep(boss));
  const chapter = Math.min(chapters.length, Math.ceil(step / 10));
  const box = boss < 4 ? boxes.smith : boxes.treasure;
  return {
    Id: boss,
    TransferStage: boss,
    Head: `head_${id}`,
    NpcID: id,
    label: tagsOfChapter(boss),
    AttributePackID: 200000 + boss,
    Pet: petAt(chapter, step),
    card: cardsAt(chapter, 10),
    LevelReward: give({ spar: 50, fame: 20 + 5 * boss, mountManual: 5 + boss }, [box, 1]),
    SwapReward: give({ fame: 10 + 2 * boss, mountManual: 2 + Math.floor(boss / 2), speedcrystal: 1 }),
    SwapCost: prices('spar', ...range(0, 5).map(times => times * price)),
  };
});

const summoned: [boss: number, name: string, colour: string, level: number, move: string][] = [
  [210010, '草原魔王', '#ffffff', 0, '0:-120'],
  [210008, '灯影魔王', '#ffd800', 160, '0:-100'],
  [210009, '天工魔王', '#6ccbe7', 235, '0:-110'],
];

/** The bosses that are called with stamina. Each waits for the one before. */
export const ChallengebossCfg: ContentRow<'ChallengebossCfg'>[] = summoned.map(
  ([BOSSID, Name, NameColor, level, Move], index) => ({
    Id: index + 1,
    BOSSID,
    PreBossID: index,
    UnlockCond: level ? `3:${level}` : '',
    ShowReward: range(1, 8)
      .map(slot => 200000 + (index + 1) * 100 + slot)
      .concat(EItemId.luckyCoin)
      .join(';'),
    InPath: `demon_head_${index + 1}`,
    Path: `demon_scene_${index + 1}`,
    Name,
    NameColor,
    Move,
    DropShow: 'LootDropSummon_Odds',
  }),
);
