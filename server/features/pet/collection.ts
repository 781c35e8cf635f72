import { EGlobalId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { BattleOpt, HELP_POSITIONS, returned, starLimit, starsGained } from '../../../src/pet/petRules';
import { happen } from '../../game/events';
import { type Request, refuse, request, whenOpen } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { type Amount, amounts, give, pay, summed } from '../items';
import { privilege } from '../privileges';
import { awakenMaterials, undoAwakening } from './awakening';
import { addStars } from './passives';
import { helpPositionsOpen, kindOf, ownPet, type Pet, petsOf, showGrowth, showPets, slotsOf } from './state';

const { ErrorCode, Privilege, TaskEvent } = serverproto;

function atPercent(items: readonly Amount[], percent: number): Amount[] {
  return items.map(({ key, value }) => ({ key, value: returned(value, percent) }));
}

/** The potions that a column of `PetLvCfg` names for the pet's level and quality. */
function potions({ game: { tables } }: Turn, pet: Pet, column: 'Cost' | 'Resolve'): Amount[] {
  const byQuality = amounts(tables.row('PetLvCfg', pet.level)?.[column] ?? '');
  const value = byQuality.find(({ key }) => key === kindOf(tables, pet).Quality)?.value;
  return value ? [{ key: tables.globalNumber(EGlobalId.petLevelPriceItem), value }] : [];
}

/** Removes a pet for good and pays what it returns. One that is locked, fights or assists stays. */
function release(turn: Turn, pet: Pet): Amount[] {
  const { tables } = turn.game;
  const state = petsOf(turn.role);
  if (state.battle === pet.petId) refuse(ErrorCode.ERROR_PET_BATTLE);
  if (state.help.includes(pet.petId)) refuse(ErrorCode.ERROR_PET_ASSIST_REPEATED);
  if (pet.lock) refuse();
  delete state.owned[pet.petId];
  const { Resolve, Buy } = kindOf(tables, pet);
  const worth = [...amounts(Resolve), ...awakenMaterials(tables, pet)];
  const refund = [
    ...atPercent(worth, tables.globalNumber(EGlobalId.petDismissRefundPercent)),
    ...atPercent(amounts(Buy), privilege(turn, Privilege.Pet_Free_Reward)),
  ];
  return give(turn, summed(refund));
}

/** Levels, stars, slots, and which pets fight and assist. */
export const collectionRequests: Request[] = [
  request(CMD.CS_PET_LEVEL_UP_REQ, CMD.SC_PET_LEVEL_UP_ACK, (turn, { petId }) => {
    const pet = ownPet(turn.role, petId);
    const price = potions(turn, pet, 'Cost');
    if (!price.length) refuse();
    pay(turn, price);
    pet.level++;
    happen(turn, TaskEvent.Pet_Upgrade_Count);
    showGrowth(turn);
    return {};
  }),

  request(CMD.CS_PET_RESET_REQ, CMD.SC_PET_RESET_ACK, (turn, { petId }) => {
    const { tables } = turn.game;
    const pet = ownPet(turn.role, petId);
    if (pet.level <= 1 && !pet.wakeLv) refuse();
    if (pet.level > 1) pay(turn, amounts(tables.global(EGlobalId.petResetPrice)));
    const spent = [...potions(turn, pet, 'Resolve'), ...undoAwakening(turn, pet)];
    pet.level = 1;
    showGrowth(turn);
    return { reward: give(turn, atPercent(spent, tables.globalNumber(EGlobalId.petResetRefundPercent))) };
  }),

  request(CMD.CS_PET_FREE_REQ, CMD.SC_PET_FREE_ACK, (turn, { petId }) => {
    showPets(turn);
    return { reward: release(turn, ownPet(turn.role, petId)) };
  }),

  request(CMD.CS_PET_GOBBLE_REQ, CMD.SC_PET_GOBBLE_ACK, (turn, { petId, targetId }) => {
    const { tables } = turn.game;
    const pet = ownPet(turn.role, petId);
    const twin = ownPet(turn.role, targetId);
    if (twin === pet || twin.configId !== pet.configId) refuse();
    const raised = numberGroups(tables.global(EGlobalId.maxAwakenedPetStars)).map(([, stars = 0]) => stars);
    const limit = starLimit(pet.passives.length, tables.globalNumber(EGlobalId.maxPetStars), raised);
    const stars = starsGained(pet.starLevel, twin.starLevel, limit);
    if (!stars) refuse(ErrorCode.ERROR_PET_ADVANCE_LIMIT);
    const reward = release(turn, twin);
    addStars(turn.game, pet, stars);
    showGrowth(turn);
    return { reward };
  }),

  request(CMD.CS_PET_BATTLE_REQ, CMD.SC_PET_BATTLE_ACK, (turn, { petId, opt }) => {
    ownPet(turn.role, petId);
    const state = petsOf(turn.role);
    if (opt === BattleOpt.on) {
      if (state.battle === petId) refuse(ErrorCode.ERROR_PET_BATTLE_REPEATED);
      state.battle = petId;
      state.help = state.help.map(helper => (helper === petId ? 0 : helper));
    } else {
      if (opt !== BattleOpt.off || state.battle !== petId) refuse();
      state.battle = 0;
    }
    showGrowth(turn);
    return {};
  }),

  request(CMD.CS_PET_LOCK_OPT_REQ, CMD.SC_PET_LOCK_OPT_ACK, (turn, { petId, lock }) => {
    ownPet(turn.role, petId).lock = lock;
    showPets(turn);
    return {};
  }),

  request(CMD.CS_PET_POS_UNLOCK_REQ, CMD.SC_PET_POS_UN_LOCK_ACK, turn => {
    const { tables } = turn.game;
    const state = petsOf(turn.role);
    const { open, limit } = slotsOf(tables, turn.role);
    if (open >= limit) refuse(ErrorCode.ERROR_PET_QIYUE_SLOT_UNLOCK_NUM_LIMIT);
    const prices = amounts(tables.global(EGlobalId.petSlotPrices));
    pay(turn, [prices[state.boughtSlots] ?? prices.at(-1)!], ErrorCode.ERROR_PET_QIYUE_SLOT_UNLOCK_RES);
    state.boughtSlots++;
    showPets(turn);
    return {};
  }),

  whenOpen(
    EUnlockId.petHelp,
    request(CMD.CS_PET_HELP_REQ, CMD.SC_PET_HELP_ACK, (turn, { petId: lineup }) => {
      const state = petsOf(turn.role);
      const open = helpPositionsOpen(turn.game.tables, turn.role);
      if (lineup.length !== HELP_POSITIONS || lineup.slice(open).some(Boolean)) refuse();
      const kinds = lineup.filter(Boolean).map(petId => ownPet(turn.role, petId).configId);
      if (state.battle && lineup.includes(state.battle)) refuse(ErrorCode.ERROR_PET_BATTLE);
      if (new Set(kinds).size < kinds.length) refuse(ErrorCode.ERROR_PET_ASSIST_REPEATED);
      state.help = [...lineup];
      showGrowth(turn);
      return {};
    }),
  ),
];
