import { strToKv } from '../../core/cellText';
import type { SkillSources } from './actors';
import type { KeyValue } from './definitions';
import type { BattleSide } from './simulate';
import type { BattleTables, PetRecord } from './tables';

/** The fight snapshot of another player, as the server sends it. */
export interface FightSnapshot {
  uid?: unknown;
  /** The hero whose figure fights. */
  fashionId: number;
  battleAttrList: readonly KeyValue[];
  card?: readonly { configId: number; stage: number }[] | null;
  /** `SkillCfg` ids. */
  fishSkillList?: readonly number[] | null;
  /** The hero that gives its skills, and its stage. */
  heroId: number;
  stage: number;
  /** `EquipCfg` ids. */
  equipList?: readonly number[] | null;
  suitData?: { suitId: number; suitActive: readonly number[] } | null;
  /** Talent books and their levels; level 0 counts as 1. */
  talentList?: readonly KeyValue[] | null;
  battlePet?: PetRecord | null;
}

function petOf(text: string | undefined): PetRecord | undefined {
  const [pet] = strToKv(text);
  return pet && { configId: pet.key, level: pet.val };
}

/** The monster of a chapter's level. */
export function levelOpponent(tables: BattleTables, levelId: number): BattleSide {
  const row = tables.row('LevelCfg', levelId);
  return configured(`LevelCfg ${levelId}`, row?.NpcID, row?.AttributePackID, row?.Pet, row?.card);
}

/** A chapter boss. */
export function bossOpponent(tables: BattleTables, bossLevel: number): BattleSide {
  const row = tables.row('BossLvCfg', bossLevel);
  return configured(`BossLvCfg ${bossLevel}`, row?.NpcID, row?.AttributePackID, row?.Pet, row?.card);
}

/** The enemy of a tower floor. */
export function towerOpponent(tables: BattleTables, floor: number): BattleSide {
  const row = tables.row('TowerCfg', floor);
  return configured(`TowerCfg ${floor}`, row?.EnemyID, row?.AttributePackID, row?.Pet, row?.card);
}

/** @param npcId the figure that the arena chose, by default the robot's own */
export function robotOpponent(tables: BattleTables, robotId: number, npcId?: number): BattleSide {
  const row = tables.row('RobotCfg', robotId);
  const side = configured(
    `RobotCfg ${robotId}`,
    npcId ?? row?.RobotAvatar,
    row?.RobotAttribute,
    row?.Pet,
    row?.RobotCardSkill,
  );
  return { ...side, mountId: row?.Mount };
}

function configured(
  place: string,
  npcId: number | undefined,
  pack: number | undefined,
  pet: string | undefined,
  card: string | undefined,
): BattleSide {
  if (!npcId || !pack) throw new Error(`${place} names no opponent: NPC ${npcId}, attribute pack ${pack}`);
  return { npcId, attributes: pack, skills: { cards: strToKv(card) }, pet: petOf(pet) };
}

/** @param heroId the hero whose figure fights, by default that of the snapshot */
export function playerOpponent(
  tables: BattleTables,
  snapshot: FightSnapshot,
  mountId = 0,
  heroId = snapshot.fashionId,
): BattleSide {
  const npcId = tables.row('HeroCfg', heroId)?.NPCID;
  if (!npcId) throw new Error(`The opponent has no figure: HeroCfg has no NPC for hero ${heroId}`);
  const skills: SkillSources = {
    cards: (snapshot.card ?? []).map(({ configId, stage }) => ({ key: configId, val: stage })),
    fishSkills: snapshot.fishSkillList ?? [],
    heroSkills: heroSkills(tables, snapshot.heroId, snapshot.stage),
    suitSkills: suitSkillByIds(tables, snapshot),
    ...talentSkills(tables, snapshot.talentList ?? []),
  };
  return { npcId, attributes: snapshot.battleAttrList, skills, pet: snapshot.battlePet ?? undefined, mountId };
}

/** The skills of a hero's stage, then those that the hero always has. */
export function heroSkills(tables: BattleTables, heroId: number, stage: number): number[] {
  const skills: number[] = [];
  for (const row of tables.read('HeroStageCfg')) {
    if (row.HeroId !== heroId || row.StageLv !== stage) continue;
    for (const { key, val } of strToKv(row.Skill)) skills.push(key * 100 + val);
  }
  for (const { key } of strToKv(tables.row('HeroCfg', heroId)?.PassiveSkillForMark)) skills.push(key);
  return skills;
}

/** The skills of talent books at their levels, one for each. */
export function talentSkills(
  tables: BattleTables,
  talents: readonly KeyValue[],
): Pick<SkillSources, 'talentPassives' | 'talentActives'> {
  const talentPassives: number[] = [];
  const talentActives: number[] = [];
  for (const { key, value } of talents) {
    let skillId = 0;
    for (const row of tables.read('TalentLvCfg')) {
      if (row.TalentId === key && row.Level === (value || 1)) skillId = row.Skill ?? 0;
    }
    const skill = skillId ? tables.skill(skillId) : null;
    if (skill) (skill.isPassive ? talentPassives : talentActives).push(skill.Id);
  }
  return { talentPassives, talentActives };
}

/** The effects of the active suit; without one, the highest effect that the worn pieces of each suit reach. */
function suitSkillByIds(tables: BattleTables, { suitData, equipList }: FightSnapshot): number[] {
  const rows = [...tables.read('SuitCfg')];
  const reached = new Map<number, string>();
  if (suitData) {
    for (const count of suitData.suitActive) {
      const row = rows.find(({ SUitID, SuitNum }) => SUitID === suitData.suitId && SuitNum === count);
      if (row) reached.set(count, row.SuitSkill ?? '');
    }
  } else {
    const types = new Map<number, Set<number>>();
    for (const id of equipList ?? []) {
      const equip = tables.row('EquipCfg', id);
      if (!equip?.SuitId) continue;
      const worn = types.get(equip.SuitId) ?? new Set();
      types.set(equip.SuitId, worn.add(equip.EquipType ?? 0));
    }
    for (const { SUitID = 0, SuitNum = 0, SuitSkill = '' } of rows) {
      if (SuitNum <= (types.get(SUitID)?.size ?? 0)) reached.set(SUitID, SuitSkill);
    }
  }
  return [...reached.values()].flatMap(text => text.split(';').filter(Boolean).map(Number));
}
