import { drawBy, pick, randomInt } from '../../game/chance';
import type { Outfit } from '../../game/Resident';
import type { Role } from '../../game/Role';
import { growth } from '../growth';
import { headOf } from '../heads';
import { heroesOf } from '../heroes';
import { makePiece, piecesOf } from '../pieces';

/** The level at which players usually wear the best but two of the qualities. */
const LATE_LEVEL = 160;
const SLOTS = 12;

/** What every resident has: level and job, a hero, a head, and a full set of equipment. */
export function outfitBasics(role: Role, { tables, level, random }: Outfit): void {
  const stages = tables.rows('TransferCfg');
  const jobStage = (stages.find(({ LvMax }) => LvMax >= level) ?? stages.at(-1))?.TransferStage ?? 1;
  Object.assign(growth(role), { level, jobStage, jobId: randomInt(random, 1, 2) });

  const progress = Math.min(1, level / LATE_LEVEL);
  const hero = drawBy(random, tables.rows('HeroCfg'), ({ Quality }) => 1 / Quality);
  if (hero) {
    const heroStages = tables.rows('HeroStageCfg').filter(({ HeroId }) => HeroId === hero.Id);
    const stage = heroStages[Math.floor(progress * 0.7 * heroStages.length)];
    const heroes = heroesOf(role);
    heroes.owned[hero.Id] = { id: 2, configId: hero.Id, level: stage?.MaxLv ?? 1, stage: stage?.StageLv ?? 1 };
    heroes.battle = hero.Id;
  }

  const heads = headOf(role);
  const otherHead = pick(random, tables.rows('HeadCfg'))?.Id;
  heads.headId = (random() < 0.5 ? otherHead : hero?.HeadId) ?? heads.headId;
  const frame = pick(random, tables.rows('HeadFrameCfg'))?.Id;
  if (random() < 0.3 && frame) heads.frameId = frame;

  const usualQuality = Math.round(3 + 17 * progress);
  for (let slot = 1; slot <= SLOTS; slot++) {
    const quality = usualQuality + randomInt(random, -1, 1);
    const row = tables.rows('EquipCfg').find(one => one.EquipType === slot && one.Quality === quality && !one.SuitId);
    const pieceLevel = Math.max(1, level - randomInt(random, 0, 4));
    if (row) piecesOf(role).worn[slot] = makePiece({ game: { tables, random }, role }, row.Id, pieceLevel);
  }
}
