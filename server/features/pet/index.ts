import { EUnlockId } from '../../../src/core/Enums';
import { PET_MAIL } from '../../../src/guild_social/mail/mailRules';
import { serverproto } from '../../../src/net/schema';
import { drawBy, randomInt, shuffled } from '../../game/chance';
import type { Feature } from '../../game/Feature';
import type { Outfit } from '../../game/Resident';
import type { Role } from '../../game/Role';
import { refuse } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { mailEarned } from '../mail';
import { isUnlocked } from '../unlocks';
import { petAttributes } from './attributes';
import { awakeningRequests } from './awakening';
import { collectionRequests } from './collection';
import { addStars, applyStars } from './passives';
import {
  addPet,
  battlePetOf,
  freeSlots,
  helpersOf,
  helpPositionsOpen,
  kindOf,
  petRecord,
  petsOf,
  ranksOf,
  record,
  showGrowth,
  showPets,
} from './state';
import { drawOffers, summonRequests } from './summon';
import { washRequests } from './wash';

const { ResType, TaskEvent } = serverproto;

/** Pets of one kind that can be given at once beyond the free slots: each becomes a mail. */
const MAX_MAILED = 20;
/** The role level from which residents have a pet, and the levels after which its quality is better by one. */
const FIRST_PET_LEVEL = 8;
const LEVELS_PER_QUALITY = 35;

/** Pets as rewards. Those without a free slot wait in the mailbox. */
function receive(turn: Turn, itemId: number, count: number): void {
  if (count < 0 || count - freeSlots(turn) > MAX_MAILED) refuse();
  const configId = turn.game.tables.row('ItemCfg', itemId)?.Objective ?? 0;
  for (let given = 0; given < count; given++) {
    if (freeSlots(turn)) {
      addPet(turn.role, kindOf(turn.game.tables, { configId }).Id);
    } else {
      mailEarned(turn, [{ key: itemId, value: 1 }], { template: PET_MAIL });
    }
  }
}

/** Pets whose kind has left the tables go with it, or their owners would be stuck. They return with it. */
function followTables({ role, game }: Turn): void {
  const state = petsOf(role);
  const known = (configId: number) => (game.tables.row('PetCfg', configId) ? configId : 0);
  for (const pet of Object.values({ ...state.owned, ...state.away })) {
    const [from, to] = known(pet.configId) ? [state.away, state.owned] : [state.owned, state.away];
    delete from[pet.petId];
    to[pet.petId] = pet;
  }
  const present = (petId: number) => (petId in state.owned ? petId : 0);
  state.battle = present(state.battle);
  state.help = state.help.map(present);
  state.offers = state.offers.map(known);
  state.wish = known(state.wish);
}

function outfit(role: Role, dice: Outfit): void {
  const { tables, level, random } = dice;
  if (level < FIRST_PET_LEVEL) return;
  const usual = 1 + level / LEVELS_PER_QUALITY;
  const best = drawBy(random, tables.rows('PetCfg'), ({ Quality }) => 8 ** -Math.abs(Quality - usual));
  if (!best) return;
  const others = shuffled(random, tables.rows('PetCfg')).filter(kind => kind !== best && kind.Quality <= best.Quality);
  const state = petsOf(role);
  [best, ...others.slice(0, helpPositionsOpen(tables, role))].forEach(({ Id }, place) => {
    const pet = addPet(role, Id);
    pet.level = Math.ceil(level * (place ? 0.15 : 0.3 + 0.2 * random()));
    addStars(dice, pet, randomInt(random, 0, Math.floor(level / 20)));
    if (place) state.help[place - 1] = pet.petId;
    else state.battle = pet.petId;
  });
}

function fightRecord(role: Role, { game }: World) {
  const pet = battlePetOf(game.tables, role);
  return pet ? { battlePet: petRecord(pet) } : {};
}

/** The pets: summoned, levelled, broken through, washed and awakened; one fights and five assist. */
export const pets: Feature = {
  unlock: EUnlockId.pets,
  requests: [...collectionRequests, ...summonRequests, ...washRequests, ...awakeningRequests],

  commands: {
    /** Kind, level, stars and awakening rank; the rank brings no passives. */
    addpet(turn, [configId = 0, level = 1, stars = 0, rank = 0]) {
      const { tables } = turn.game;
      if (!tables.row('PetLvCfg', level) || stars > 80) refuse();
      const pet = addPet(turn.role, kindOf(tables, { configId }).Id);
      Object.assign(pet, { level, wakeLv: Math.min(rank, ranksOf(tables, pet).length) });
      addStars(turn.game, pet, stars);
      showGrowth(turn);
    },
    /** The kinds that the summon shop offers. */
    petoffers(turn, kinds) {
      const offers = kinds.map(configId => configId && kindOf(turn.game.tables, { configId }).Id);
      Object.assign(petsOf(turn.role), { offers, boughtOffers: [] });
      showPets(turn);
    },
  },

  startup: turn => ({ rolePet: record(turn) }),
  attributes: petAttributes,
  measures: {
    [TaskEvent.Pet_Battle]: role => (petsOf(role).battle ? 1 : 0),
    [TaskEvent.Summon_Pet_Count]: role => petsOf(role).lastId,
  },
  shows: { [ResType.Res_PetUpgrade]: showPets, [ResType.Res_PetCost]: showPets },
  holds: { [ResType.Res_Pet]: { show: showGrowth, add: receive, room: freeSlots } },

  brief: (role, { game }) => ({ curPetId: battlePetOf(game.tables, role)?.configId ?? 0 }),
  fight: fightRecord,
  detail: (role, world) => ({
    ...fightRecord(role, world),
    helpPet: helpersOf(world.game.tables, role).map(petRecord),
  }),
  resident: outfit,

  settle: followTables,

  newDay(turn) {
    const { offers, owned } = petsOf(turn.role);
    if (!offers.length) drawOffers(turn);
    // Stored pets can lack levels that their stars are worth.
    for (const pet of Object.values(owned)) applyStars(turn.game, pet);
    showGrowth(turn);
  },

  /** The record tells of things that other features change. */
  conclude(turn) {
    const state = petsOf(turn.role);
    const helpOpen = helpPositionsOpen(turn.game.tables, turn.role);
    const unlocked = isUnlocked(turn.role, EUnlockId.pets);
    if (helpOpen !== state.helpOpen || unlocked !== state.unlocked) showPets(turn);
    Object.assign(state, { helpOpen, unlocked });
  },
};
