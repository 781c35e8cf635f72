import { strToKv, strToObjArr } from '../../core/cellText';
import { CommonValueType, EGlobalId } from '../../core/Enums';
import type { Cells } from '../store/cells';
import type { RowOf } from '../store/createRow';
import { getTable, getTableRow } from '../store/lookups';
import { AttributeCFGUtils, packAttributes } from './attributes';
import { CFGUtils } from './CFGUtils';
import { GlobalCFGUtils } from './GlobalCFGUtils';

export interface Attribute {
  /** Attribute id. */
  type: number;
  value: number;
}

export interface PassiveAttribute extends Attribute {
  level: number;
  quality: number;
}

export interface Cost {
  Id: number;
  num: number;
}

type PetSkill = Pick<Cells<'PetSkillCfg'>, 'Id' | 'PetID' | 'PetLv' | 'Skill' | 'Awakeskill'>;

/** One awakening rank with the totals of all ranks up to it. */
interface AwakeRank {
  Id: number;
  Rank: number;
  Attr: Record<number, number>;
  Cost: Record<number, number>;
}

const cost = { Id: 0, num: 0 };

/** Totals, lowest id first. */
function entries(totals: Record<number, number>): [number, number][] {
  return Object.entries(totals).map(([id, total]) => [Number(id), total]);
}

/** The tables of the pets. */
export class PetCFGUtils {
  /** Pet id to its skills by the pet level from which they apply, ascending. */
  private static m_sort_PetSkillCfg?: Map<number, Map<number, PetSkill>>;
  private static m_awake_cfg?: Map<number, AwakeRank[]>;

  static getCFGPetById(petId: number): Cells<'PetCfg'> | undefined {
    return getTableRow('PetCfg', petId)?.config;
  }

  static getCFGPets(): ReadonlyMap<number | string, RowOf<'PetCfg'>> | undefined {
    return getTable('PetCfg')?.table;
  }

  /** The rows of all pets, not their ids. */
  static getCFGPetIds(): RowOf<'PetCfg'>[] {
    return [...(PetCFGUtils.getCFGPets()?.values() ?? [])];
  }

  /** The figure of a pet, by its `PetImg`. */
  static getCFGPetNPCById(npcId: number): Cells<'NpcCfg'> | undefined {
    return getTableRow('NpcCfg', npcId)?.config;
  }

  static getCFGAttributeValueType(attrId: number): CommonValueType {
    return AttributeCFGUtils.getCFGAttribute(attrId)?.IsPercent || CommonValueType.value;
  }

  /** A pet's own attributes. Growth by level and star is written in thousandths for every attribute alike. */
  static getCFGPetAttributes(petId: number, level: number, starLevel = 0): Attribute[] {
    const pet = PetCFGUtils.getCFGPetById(petId);
    if (!pet) return [];
    const byLevel = (pet.LvUpAttribute / 1000) * (level - 1);
    const byStar = (pet.StageAttribute / 1000) * starLevel;
    return strToKv(pet.LvAttribute).map(({ key, val }) => ({ type: key, value: usable(key, val) + byLevel + byStar }));
  }

  static getCFGAttributePackAttributes(packId: number): Attribute[] | undefined {
    if (!getTableRow('AttributePackCfg', packId)) return undefined;
    return packAttributes(packId)
      .filter(({ val }) => val > 0)
      .map(({ key, val }) => ({ type: key, value: usable(key, val) }));
  }

  static getCFGSysAttrBuffById(buffId: number): Cells<'SysAttrBuffCfg'> | undefined {
    return getTableRow('SysAttrBuffCfg', buffId)?.config;
  }

  /** The attributes of all passives that a pet can roll. */
  static getCFGPetPassivePackAttributes(petId: number, level: number): PassiveAttribute[] {
    return passives(petId).flatMap(passive =>
      (PetCFGUtils.getCFGAttributePackAttributes(passive?.BuffAttributePack ?? 0) ?? []).map(attribute => ({
        ...attribute,
        level,
        quality: passive?.BuffQuality ?? 0,
      })),
    );
  }

  static getCFGPetPassiveLevelMax(petId: number): number {
    return passives(petId)[0]?.BuffLevelMax ?? 0;
  }

  /** The highest pet level. */
  static getCFGPetLevelUpLimit(): number {
    return getTable('PetLvCfg')?.table.size ?? 0;
  }

  /** What raising a pet of this level by one costs; nothing at the top. */
  static getCFGPetLevelUpCost(petId: number, level: number): Cost | undefined {
    const quality = PetCFGUtils.getCFGPetById(petId)?.Quality || 1;
    const price = strToKv(getTableRow('PetLvCfg', level)?.config.Cost).find(({ key }) => key === quality);
    return price && { Id: GlobalCFGUtils.get(EGlobalId.petLevelPriceItem), num: price.val };
  }

  static getCFGPetBuyCost(petId: number): Cost[] | undefined {
    const pet = PetCFGUtils.getCFGPetById(petId);
    return pet && strToObjArr(pet.Buy).map(({ id, num }) => ({ Id: id, num }));
  }

  /** What opening a storage slot (counted from 0) costs; nothing for those that are free. */
  static getCFGPetGridUnlockCost(gridIndex: number): Cost | undefined {
    const prices = GlobalCFGUtils.get(EGlobalId.petSlotPrices);
    const bought = gridIndex - GlobalCFGUtils.get(EGlobalId.petSlotCounts).autoUnlockCount;
    const price = bought < 0 ? undefined : (prices[bought] ?? prices.at(-1));
    return price && { ...price };
  }

  static getCFGPetSummonRrefreshCost(): Cost[] | undefined {
    const summon = summonRow();
    return summon && CFGUtils.pareList(summon.Cost, cost);
  }

  /** Each quality's share of the pets offered. */
  static getCFGPetSummonRefreshProbability(): { quality: number; value: number }[] | undefined {
    const summon = summonRow();
    if (!summon) return undefined;
    const weights = strToKv(summon.Probability);
    const total = weights.reduce((sum, { val }) => sum + val, 0);
    return weights.map(({ key, val }) => ({ quality: key, value: val / total }));
  }

  /** The pets that may be chosen as the guaranteed one. */
  static getCFGPetSummonTotalDrop(): { petConfigId: number; level: number }[] | undefined {
    const summon = summonRow();
    return summon && CFGUtils.pareList(summon.TotalDrop, { petConfigId: 0, level: 0 });
  }

  static getCFGPetSkillList(petId: number): ReadonlyMap<number, PetSkill> {
    PetCFGUtils.m_sort_PetSkillCfg ??= indexSkills();
    return PetCFGUtils.m_sort_PetSkillCfg?.get(petId) ?? new Map();
  }

  /** The skills in force at a pet level. */
  static getCFGPetSkillById(petId: number, level: number): PetSkill | undefined {
    return [...PetCFGUtils.getCFGPetSkillList(petId).values()].findLast(skill => skill.PetLv <= level);
  }

  static getCFGSkillBySkillId(skillId: number): Cells<'SkillCfg'> | undefined {
    return getTableRow('SkillCfg', skillId)?.config;
  }

  /** The awakened skills at a pet level, by their index. */
  static getCFGAwakeSkill(petId: number, level: number): { Id: number; skillId: number }[] {
    return strToKv(PetCFGUtils.getCFGPetSkillById(petId, level)?.Awakeskill).map(({ key, val }) => ({
      Id: key,
      skillId: val,
    }));
  }

  /** The index of the awakened skill that the highest rank so far has opened. */
  static getCFGAwakeSkillIndex(petId: number, rank = 0): number | undefined {
    const ranks = PetCFGUtils.getCFGPetAwakeIdList(petId)?.slice(0, rank) ?? [];
    return ranks.map(id => PetCFGUtils.getCFGAwakeById(id)?.Skill).findLast(Boolean);
  }

  static getCFGAwakeSkillId(petId: number, level: number, rank?: number): number | undefined {
    const index = PetCFGUtils.getCFGAwakeSkillIndex(petId, rank);
    return PetCFGUtils.getCFGAwakeSkill(petId, level).find(skill => skill.Id === index)?.skillId;
  }

  static getCFGAwakeById(id: number): Cells<'PetAwakeCfg'> | undefined {
    return getTableRow('PetAwakeCfg', id)?.config;
  }

  static getAwakeIdsByGroup(group: number): number[] {
    return awakeRanks(group).map(rank => rank.Id);
  }

  static getCFGAwakeMaxRank(group: number): number {
    return awakeRanks(group).length;
  }

  /** The ranks of a pet's awakening, or nothing when it cannot awaken. */
  static getCFGPetAwakeIdList(petId: number): number[] | undefined {
    const group = PetCFGUtils.getCFGPetById(petId)?.AwakeGroup;
    return group ? PetCFGUtils.getAwakeIdsByGroup(group) : undefined;
  }

  /** Ranks count from 1. The group is the pet's unless one is given. */
  static getCFGAwakeByRank(rank: number, petId?: number, group?: number): Cells<'PetAwakeCfg'> | undefined {
    const id = awakeRanks(group || PetCFGUtils.getCFGPetById(petId ?? 0)?.AwakeGroup)[rank - 1]?.Id;
    return id === undefined ? undefined : PetCFGUtils.getCFGAwakeById(id);
  }

  /** What one rank alone costs. */
  static getCFGAwakeCost(id: number): Cost | undefined {
    return CFGUtils.parseObject(PetCFGUtils.getCFGAwakeById(id)?.Cost, cost);
  }

  static getCFGAwakeResetCost(id: number): Cost | undefined {
    return CFGUtils.parseObject(PetCFGUtils.getCFGAwakeById(id)?.Reset, cost);
  }

  /** What one rank alone adds. */
  static getCFGAwakeAttr(id: number): Attribute[] {
    return CFGUtils.pareList(PetCFGUtils.getCFGAwakeById(id)?.Attr, { type: 0, value: 0 });
  }

  /** What all ranks up to this one cost together. */
  static getCFGAwakeCostByRank(rank: number, petId: number): Cost[] | undefined {
    const total = awakeRanks(PetCFGUtils.getCFGPetById(petId)?.AwakeGroup)[rank - 1];
    return total && entries(total.Cost).map(([Id, num]) => ({ Id, num }));
  }

  /** What all ranks up to this one add together. */
  static getCFGAwakeAttrByRank(rank: number, petId?: number, group?: number): Attribute[] {
    const total = awakeRanks(group || PetCFGUtils.getCFGPetById(petId ?? 0)?.AwakeGroup)[rank - 1];
    return total ? entries(total.Attr).map(([type, value]) => ({ type, value })) : [];
  }

  static getCFGPetComboList(): ReadonlyMap<number | string, RowOf<'PetComboCfg'>> | undefined {
    return getTable('PetComboCfg')?.table;
  }

  static getCFGPetStageInfo(): ReadonlyMap<number | string, RowOf<'PetStageCfg'>> | undefined {
    return getTable('PetStageCfg')?.table;
  }

  static getCFGPetLabelInfo(): ReadonlyMap<number | string, RowOf<'PetLabelCfg'>> | undefined {
    return getTable('PetLabelCfg')?.table;
  }

  /** The awakening groups, made once. */
  static get awakeGroups(): ReadonlyMap<number, AwakeRank[]> | undefined {
    PetCFGUtils.m_awake_cfg ??= indexAwakening();
    return PetCFGUtils.m_awake_cfg;
  }
}

/** An attribute's value as it is reckoned with: rates are written per mille and used as fractions. */
export function usable(attrId: number, value: number): number {
  return PetCFGUtils.getCFGAttributeValueType(attrId) === CommonValueType.kpercent ? value / 1000 : value;
}

function summonRow(): Cells<'PetSummonCfg'> | undefined {
  return getTableRow('PetSummonCfg', 1)?.config;
}

function passives(petId: number): (Cells<'SysAttrBuffCfg'> | undefined)[] {
  return strToKv(PetCFGUtils.getCFGPetById(petId)?.PassiveDrop).map(({ val }) =>
    PetCFGUtils.getCFGSysAttrBuffById(val),
  );
}

function awakeRanks(group: number | undefined): AwakeRank[] {
  return (group && PetCFGUtils.awakeGroups?.get(group)) || [];
}

/** Nothing before the tables are loaded, so that the next call tries again. */
function indexSkills(): Map<number, Map<number, PetSkill>> | undefined {
  const table = getTable('PetSkillCfg')?.table;
  if (!table) return undefined;
  const index = new Map<number, Map<number, PetSkill>>();
  const rows = [...table.values()].map(row => row.config);
  for (const row of rows.sort((a, b) => a.PetLv - b.PetLv)) {
    const skills = index.get(row.PetID) ?? new Map<number, PetSkill>();
    index.set(row.PetID, skills.set(row.PetLv, row));
  }
  return index;
}

/** Like `indexSkills`. */
function indexAwakening(): Map<number, AwakeRank[]> | undefined {
  const table = getTable('PetAwakeCfg')?.table;
  if (!table) return undefined;
  const groups = new Map<number, AwakeRank[]>();
  for (const { config } of table.values()) {
    const ranks = groups.get(config.Group) ?? [];
    groups.set(config.Group, ranks);
    const rank: AwakeRank = {
      Id: config.Id,
      Rank: config.Rank,
      Attr: { ...ranks.at(-1)?.Attr },
      Cost: { ...ranks.at(-1)?.Cost },
    };
    for (const { type, value } of PetCFGUtils.getCFGAwakeAttr(config.Id)) {
      rank.Attr[type] = (rank.Attr[type] ?? 0) + (value || 0);
    }
    const price = PetCFGUtils.getCFGAwakeCost(config.Id);
    if (price) rank.Cost[price.Id] = (rank.Cost[price.Id] ?? 0) + (price.num || 0);
    ranks.push(rank);
  }
  return groups;
}
