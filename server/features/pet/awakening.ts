import { EGlobalId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { BASE_PASSIVES } from '../../../src/pet/petRules';
import { type Request, refuse, request, whenOpen } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give, pay, summed } from '../items';
import { applyStars, drawPassives, passiveIds, withoutTwins } from './passives';
import { kindOf, ownPet, type Pet, ranksOf, showGrowth } from './state';

const { ErrorCode } = serverproto;

/** Passives to choose from for a new slot. */
const CHOICES = 3;

/** What the pet's ranks have cost. */
export function awakenMaterials(tables: Tables, pet: Pet): Amount[] {
  const reached = ranksOf(tables, pet).slice(0, pet.wakeLv);
  return summed(reached.flatMap(({ Cost }) => amounts(Cost)));
}

/** Charges the price of the pet's rank and takes its ranks and their passives away. Gives what they had cost. */
export function undoAwakening(turn: Turn, pet: Pet): Amount[] {
  const { tables } = turn.game;
  const rank = ranksOf(tables, pet)[pet.wakeLv - 1];
  if (!rank) return [];
  pay(turn, amounts(rank.Reset), ErrorCode.ERROR_PET_RESET_ITEM_NOT_ENOUGH);
  const materials = awakenMaterials(tables, pet);
  pet.wakeLv = 0;
  pet.offered = [];
  pet.passives.splice(BASE_PASSIVES);
  pet.washed.splice(BASE_PASSIVES);
  applyStars(turn.game, pet);
  return materials;
}

/** The ranks of legendary and mythic pets. */
export const awakeningRequests: Request[] = [
  request(CMD.CS_PET_WAKE_REQ, CMD.SC_PET_WAKE_ACK, (turn, { petId }) => {
    const { tables } = turn.game;
    const pet = ownPet(turn.role, petId);
    const { Quality, AwakePassive } = kindOf(tables, pet);
    const able =
      Quality >= tables.globalNumber(EGlobalId.minPetAwakenQuality) &&
      pet.starLevel >= tables.globalNumber(EGlobalId.minPetAwakenStars);
    if (!able || pet.offered.length) refuse(ErrorCode.ERROR_PET_WAKE_NOT_ALLOWED);
    const rank = ranksOf(tables, pet)[pet.wakeLv] ?? refuse(ErrorCode.ERROR_PET_WAKE_LV_MAX);
    pay(turn, amounts(rank.Cost), ErrorCode.ERROR_PET_WAKE_ITEM_NOT_ENOUGH);
    pet.wakeLv++;
    if (rank.Passive) pet.offered = drawPassives(turn.game, AwakePassive, CHOICES, passiveIds(pet));
    showGrowth(turn);
    return {};
  }),

  request(CMD.CS_PET_WAKE_CHOSE_ATT_REQ, CMD.SC_PET_WAKE_CHOSE_ATT_ACK, (turn, { petId, idx }) => {
    const pet = ownPet(turn.role, petId);
    pet.passives.push({ attId: pet.offered[idx] ?? refuse(ErrorCode.ERROR_PET_WAKE_NOT_HAVE_ATT), level: 1 });
    applyStars(turn.game, pet);
    pet.offered = [];
    // A wash that waits for its decision may hold the same attribute.
    const learned = passiveIds(pet).slice(pet.washed.length);
    pet.washed = withoutTwins(turn.game, kindOf(turn.game.tables, pet).PassiveDrop, pet.washed, learned);
    showGrowth(turn);
    return {};
  }),

  request(CMD.CS_PET_WAKE_RESET_REQ, CMD.SC_PET_WAKE_RESET_ACK, (turn, { petId }) => {
    const pet = ownPet(turn.role, petId);
    if (!pet.wakeLv) refuse(ErrorCode.ERROR_PET_WAKE_LV_ZERO);
    showGrowth(turn);
    return { rewardList: give(turn, undoAwakening(turn, pet)) };
  }),
].map(handler => whenOpen(EUnlockId.petAwakening, handler));
