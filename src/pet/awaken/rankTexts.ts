import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import type { Cells } from '../../data/store/cells';
import { G_PetData } from '../PetData';
import { colored } from '../widgets/looks';

/** A rank on the road of a pet. */
export interface RankRow {
  /** `PetAwakeCfg` id. */
  Id: number;
  petId: number;
}

export const rankTitle = (rank: number): string => i18nLanguage('txt_pet_03', { level: rank });

/** What a rank alone adds, one text for each attribute. With a colour the values have it. */
export function rankGains(petId: number, rank: number, color?: string): string[] {
  return G_PetData.getPetAwakeAttrDesc(petId, rank).map(
    ({ name, valuestr }) => name + (color ? colored(`+${valuestr}`, color) : `+${valuestr}`),
  );
}

/** The skill that a rank's index stands for at the pet's level. */
export function rankSkill(petId: number, index: number): Cells<'SkillCfg'> | undefined {
  return PetCFGUtils.getCFGSkillBySkillId(G_PetData.getAwakeSkillByIndex(petId, index) ?? 0);
}
