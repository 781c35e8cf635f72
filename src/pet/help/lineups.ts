import type { Attribute } from '../../data/access/PetCFGUtils';
import type { DetailAnswer } from '../../hero/detail/RoleDetailData';
import { G_PetData, type OtherRole, type Pet, stageOf } from '../PetData';
import { helpTotals, scaled } from '../petRules';
import { ownAttributes } from '../widgets/looks';

/** The assisting pets of somebody, as the assist view needs them. */
export interface Lineup {
  /** Only the player's own lineup can be changed. */
  own: boolean;
  /** By position. */
  pets(): readonly (Pet | undefined)[];
  isOpen(pos: number): boolean;
  /** What a pet passes on of its awakening. */
  awakened(pet: Pet): Attribute[];
}

/** The player's own lineup, or with a role id that of the record which was shared in the chat. */
export function recordLineup(roleId?: OtherRole): Lineup {
  return {
    own: !roleId,
    pets: () => G_PetData.getHelpPets(roleId),
    isOpen: pos => G_PetData.isPetHelpPosUnlock(pos, roleId),
    awakened: pet =>
      scaled(
        G_PetData.getPetAwakeAttributes(pet.petId, undefined, pet) ?? [],
        G_PetData.getPetAwakeAttrPercent(pet.petId, roleId),
      ),
  };
}

/** The lineup in a player's details, which tell neither of closed positions nor of what awakening passes on. */
export function detailLineup({ detail }: DetailAnswer): Lineup {
  return { own: false, pets: () => detail.helpPet, isOpen: () => true, awakened: () => [] };
}

/** What the whole lineup passes on. */
export function totalsOf(lineup: Lineup): Attribute[] {
  const pets = lineup.pets().filter(pet => pet !== undefined);
  const each = pets.map(pet => ({
    own: ownAttributes(pet),
    passive: G_PetData.calPetAttribute(pet.passiveAtt).map(({ type, value, level }) => ({
      type,
      value: value * level,
    })),
    awakened: lineup.awakened(pet),
  }));
  return helpTotals(each, stageOf(pets)?.Attribute ?? 100);
}
