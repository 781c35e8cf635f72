import { strToObjArr } from '../../core/cellText';
import { TableHelper } from '../../core/TableHelper';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import type { Cells } from '../../data/store/cells';
import { hitsWeakness, yieldOf } from './petYield';

export type SeasonBoss = Cells<'SeasonPetBossCfg'>;

/** The bosses of the pet schedule and the pet crusade. */
export class SeasonPetBossCFGUtils {
  static getCFGBySeasonId(seasonId: number | undefined): SeasonBoss[] {
    return TableHelper.getTableRows('SeasonPetBossCfg', seasonId ?? 0, 'SeasonId').map(({ config }) => config);
  }

  static getCFGById(id: number | undefined): SeasonBoss | undefined {
    return id ? TableHelper.getConfig('SeasonPetBossCfg', id) : undefined;
  }

  static getNpcIdById(id: number | undefined): number | undefined {
    return SeasonPetBossCFGUtils.getCFGById(id)?.NpcId;
  }

  static getWeaknessLabelById(id: number | undefined): number | undefined {
    return SeasonPetBossCFGUtils.getCFGById(id)?.Lable;
  }

  /** What each position needs, in order. */
  static getPositionUnlock(bossId: number | undefined): { Id: number; num: number }[] {
    return strToObjArr(SeasonPetBossCFGUtils.getCFGById(bossId)?.PositionUnLock).map(({ id, num }) => ({
      Id: id,
      num,
    }));
  }

  /** `index` counts from 0. */
  static getPositionUnlockByPos(bossId: number | undefined, index: number): { Id: number; num: number } | undefined {
    return SeasonPetBossCFGUtils.getPositionUnlock(bossId)[index];
  }
}

/** What one pet of each quality earns in a period. */
export class SeasonPetRewardCFGUtils {
  static getCFGBySeasonId(seasonId: number | undefined) {
    return TableHelper.getTableRows('SeasonPetRewardCfg', seasonId ?? 0, 'SeasonId').map(({ config }) => config);
  }

  static getRewardNumByQuality(seasonId: number | undefined, quality: number | undefined): number {
    return SeasonPetRewardCFGUtils.getCFGBySeasonId(seasonId).find(({ Quality }) => Quality === quality)?.Num ?? 0;
  }
}

/** A pet, or a kind that the player does not have, as it would do against a boss. */
export interface Candidate {
  petId?: number | undefined;
  configId: number;
  quality: number;
  isDoubleDrop: boolean;
  /** In one period. */
  gain: number;
}

export function candidateOf({ configId, petId }: { configId: number; petId?: number }, boss?: SeasonBoss): Candidate {
  const { Quality: quality = 0, Label } = TableHelper.getConfig('PetCfg', configId) ?? {};
  const amount = SeasonPetRewardCFGUtils.getRewardNumByQuality(boss?.SeasonId, quality);
  const gain = yieldOf(amount, Label, boss?.Lable);
  return { petId, configId, quality, gain, isDoubleDrop: hitsWeakness(Label, boss?.Lable) };
}

export const doubleFirst = (a: Candidate, b: Candidate): number => Number(b.isDoubleDrop) - Number(a.isDoubleDrop);
export const bestFirst = (a: Candidate, b: Candidate): number => b.quality - a.quality || b.configId - a.configId;

export function allKinds(): number[] {
  return PetCFGUtils.getCFGPetIds().map(({ config }) => config.Id);
}
