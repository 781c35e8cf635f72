import { EGlobalId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { WashChoice } from '../../../src/pet/petRules';
import { type Request, refuse, request, whenOpen } from '../../game/requests';
import { amounts, pay } from '../items';
import { drawPassives, passiveIds, withoutTwins } from './passives';
import { kindOf, ownPet, showGrowth, showPets, washResult } from './state';

const { ErrorCode } = serverproto;

/** Rerolling the passives that are not locked, and deciding on the result. */
export const washRequests: Request[] = [
  request(CMD.CS_PET_WASH_REQ, CMD.SC_PET_WASH_ACK, (turn, { petId, lockIdx }) => {
    const { tables } = turn.game;
    const pet = ownPet(turn.role, petId);
    const { Quality, PassiveDrop } = kindOf(tables, pet);
    const able =
      Quality >= tables.globalNumber(EGlobalId.minPetWashQuality) &&
      pet.starLevel >= tables.globalNumber(EGlobalId.minPetWashStars);
    // A result that was paid for is never overwritten.
    if (!able || pet.washed.length) refuse(ErrorCode.ERROR_PET_WASH_NOT_OPEN);
    const current = passiveIds(pet);
    const kept = current.filter((_, slot) => lockIdx.includes(slot));
    if (kept.length !== lockIdx.length || kept.length >= current.length) {
      refuse(ErrorCode.ERROR_PET_WASH_LOCK_OUT_OF_RANGE);
    }
    pay(turn, amounts(tables.global(EGlobalId.petWashPrice)), ErrorCode.ERROR_PET_WASH_ITEM_NOT_ENOUGH);
    const lockPrice = amounts(tables.global(EGlobalId.petWashLockPrices))[kept.length - 1];
    if (lockPrice) pay(turn, [lockPrice], ErrorCode.ERROR_PET_WASH_LOCK_ITEM_NOT_ENOUGH);
    const drawn = drawPassives(turn.game, PassiveDrop, current.length - kept.length, kept);
    pet.washed = current.map((attId, slot) => (lockIdx.includes(slot) ? attId : (drawn.shift() ?? attId)));
    showPets(turn);
    return {};
  }),

  request(CMD.CS_PET_WASH_CONFIRM_REQ, CMD.SC_PET_WASH_CONFIRM_ACK, (turn, { petId, typ }) => {
    const pet = ownPet(turn.role, petId);
    if (!pet.washed.length) refuse(ErrorCode.ERROR_PET_WASH_NOT_HAVE_ATTR);
    if (typ === WashChoice.keep) pet.passives = washResult(pet);
    else if (typ !== WashChoice.drop) refuse();
    pet.washed = [];
    pet.offered = withoutTwins(turn.game, kindOf(turn.game.tables, pet).AwakePassive, pet.offered, passiveIds(pet));
    showGrowth(turn);
    return {};
  }),
].map(handler => whenOpen(EUnlockId.petReroll, handler));
