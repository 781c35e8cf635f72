import { EFreeUse, EGlobalId, EItemId, EUnlockId } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { HELP_POSITIONS } from '../../../src/pet/petRules';
import { part, type Role } from '../../game/Role';
import { refuse } from '../../game/requests';
import { numberGroups, type Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { showBase } from '../base';
import { growth } from '../growth';
import { counts } from '../items';
import { videosLeft } from '../share';
import { isUnlocked } from '../unlocks';

const { ResType } = serverproto;

export interface Passive {
  attId: number;
  level: number;
}

export interface Pet {
  petId: number;
  configId: number;
  level: number;
  starLevel: number;
  lock: boolean;
  passives: Passive[];
  /** The passive ids of a wash that waits for a decision, by slot. */
  washed: number[];
  wakeLv: number;
  /** The passive ids that a new slot offers. */
  offered: number[];
}

export const petsOf = part('pets', () => ({
  owned: {} as Record<number, Pet>,
  /** Those whose kind has left the tables. */
  away: {} as Record<number, Pet>,
  lastId: 0,
  battle: 0,
  help: Array.from({ length: HELP_POSITIONS }, () => 0),
  /** Assist positions that the role's level has opened. */
  helpOpen: 0,
  unlocked: false,
  boughtSlots: 0,
  /** Every kind that the role ever had. */
  obtained: [] as number[],
  offers: [] as number[],
  boughtOffers: [] as number[],
  /** The life card's guarantees: pets met towards a mythic one, and mythic ones met towards the wished kind. */
  met: 0,
  mythicsMet: 0,
  wish: 0,
}));

/** A pet of the role. The code for a missing pet has another feature's text, so this refuses with the general one. */
export function ownPet(role: Role, petId: number): Pet {
  return petsOf(role).owned[petId] ?? refuse();
}

export function kindOf(tables: Tables, { configId }: { configId: number }) {
  return tables.row('PetCfg', configId) ?? refuse();
}

/** The awakening ranks of a pet, lowest first. */
export function ranksOf(tables: Tables, pet: Pet) {
  const { AwakeGroup } = kindOf(tables, pet);
  return AwakeGroup ? tables.rows('PetAwakeCfg').filter(({ Group }) => Group === AwakeGroup) : [];
}

export function slotsOf(tables: Tables, role: Role): { open: number; limit: number } {
  const [free = 0, limit = 0] = numberGroups(tables.global(EGlobalId.petSlotCounts)).flat();
  return { open: free + petsOf(role).boughtSlots, limit };
}

export function freeSlots({ game, role }: Turn): number {
  return Math.max(0, slotsOf(game.tables, role).open - Object.keys(petsOf(role).owned).length);
}

export function helpPositionsOpen(tables: Tables, role: Role): number {
  const levels = numberGroups(tables.global(EGlobalId.petHelpRoleLevels)).flat();
  return levels.filter(level => level <= growth(role).level).length;
}

/** Others also meet roles whose players have not come back since a kind left the tables. */
function knownPets(tables: Tables, role: Role, ids: readonly number[]): Pet[] {
  const { owned } = petsOf(role);
  return ids.flatMap(id => owned[id] ?? []).filter(({ configId }) => tables.row('PetCfg', configId));
}

export const battlePetOf = (tables: Tables, role: Role): Pet | undefined =>
  knownPets(tables, role, [petsOf(role).battle])[0];

export const helpersOf = (tables: Tables, role: Role): Pet[] => knownPets(tables, role, petsOf(role).help);

/** Whether an item only raises pets, and the fighter and as many assistants as the role can have are at the last level. */
export function isSparePotion({ game: { tables }, role }: Turn, itemId: number): boolean {
  const { battle, help } = petsOf(role);
  const grown = knownPets(tables, role, [battle, ...help]).filter(({ level }) => !tables.row('PetLvCfg', level + 1));
  return itemId === EItemId.petexp && grown.length > helpPositionsOpen(tables, role);
}

export function addPet(role: Role, configId: number): Pet {
  const state = petsOf(role);
  const petId = ++state.lastId;
  const pet = {
    petId,
    configId,
    level: 1,
    starLevel: 0,
    lock: false,
    passives: [],
    washed: [],
    wakeLv: 0,
    offered: [],
  };
  state.owned[petId] = pet;
  if (!state.obtained.includes(configId)) state.obtained.push(configId);
  return pet;
}

/** The passives as keeping the wash would make them. Levels and slots that came after the wash are not lost. */
export function washResult({ passives, washed }: Pet): Passive[] {
  return washed.length ? passives.map(({ attId, level }, slot) => ({ attId: washed[slot] ?? attId, level })) : [];
}

export function petRecord(pet: Pet): Properties<serverproto.PetData> {
  const { passives, washed: _, offered, ...plain } = pet;
  return {
    ...plain,
    passiveAtt: passives,
    washPassiveAtt: washResult(pet),
    wakePassiveArr: offered.map(attId => ({ attId, level: 1 })),
  };
}

export function record(turn: Turn): Properties<serverproto.RolePet> {
  const { role, game } = turn;
  const state = petsOf(role);
  return {
    pet: Object.fromEntries(Object.values(state.owned).map(pet => [pet.petId, petRecord(pet)])),
    battlePet: state.battle,
    helpLineup: state.help,
    helpPosCount: helpPositionsOpen(game.tables, role),
    posUnlock: slotsOf(game.tables, role).open,
    refreshPet: state.offers,
    refreshPetBuy: state.boughtOffers,
    freeRefreshCount: videosLeft(turn, EFreeUse.petRefresh),
    total: state.mythicsMet,
    totalChoose: state.wish,
    privilegeTotal: state.met,
    obtainPet: Object.fromEntries(state.obtained.map(configId => [configId, true])),
    upgradeItem: counts(role)[ResType.Res_PetUpgrade] ?? 0,
    costItem: counts(role)[ResType.Res_PetCost] ?? 0,
    unlock: isUnlocked(role, EUnlockId.pets),
  };
}

export function showPets(turn: Turn): void {
  turn.changed(CMD.SC_PET_CHANGE_NTF, () => ({ data: record(turn) }));
}

/** For changes that may also change the role's attributes. */
export function showGrowth(turn: Turn): void {
  showPets(turn);
  showBase(turn);
}
