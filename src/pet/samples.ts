import { G_FunUnlockMgr } from '../adventure/FunUnlockMgr';
import { enterSampleRole } from '../adventure/main/sampleRole';
import { App, E_APP_ABILITY } from '../core/App';
import { EUnlockId } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { CMD, type Properties, serverproto } from '../net/schema';
import { wholeRecord } from './PetCollection';

type PetRecord = Properties<serverproto.PetData>;

const passives = (...entries: [attId: number, level: number][]) => entries.map(([attId, level]) => ({ attId, level }));

const grown = passives([1024, 6], [1063, 4], [1012, 5], [1114, 10]);
const young = passives([1033, 1], [1082, 2], [1051, 1], [1101, 1]);

const examples: PetRecord[] = [
  { configId: 2405, level: 86, starLevel: 23, wakeLv: 12, passiveAtt: [...grown, ...passives([1125, 2])] },
  { configId: 2506, level: 45, starLevel: 7, wakeLv: 3, passiveAtt: grown },
  { configId: 2407, level: 33, starLevel: 5, passiveAtt: young },
  { configId: 2301, level: 30, starLevel: 4, passiveAtt: young },
  { configId: 2504, level: 20, starLevel: 1, lock: true, passiveAtt: young.slice(0, 1) },
  { configId: 2405, level: 12, starLevel: 3, passiveAtt: young.slice(0, 3) },
  { configId: 2405, level: 1 },
  { configId: 2308, level: 9, starLevel: 2, passiveAtt: young.slice(2) },
  { configId: 2204, level: 4 },
];

/** For pictures: nine pets, of which the first fights and the next three assist. `first` changes that one. */
export function samplePets(first: PetRecord = {}): Properties<serverproto.RolePet> {
  const pets = examples.map((pet, i) => ({ ...pet, ...(i === 0 && first), petId: i + 1 }));
  const kinds = [2101, 2102, 2104, 2103, 2202, 2205, 2203, 2302, ...examples.map(({ configId }) => configId)];
  return {
    pet: Object.fromEntries(pets.map(pet => [pet.petId, pet])),
    battlePet: 1,
    helpLineup: [2, 3, 0, 4, 0],
    helpPosCount: 4,
    posUnlock: 11,
    refreshPet: [2404, 2202, 2307],
    freeRefreshCount: 2,
    total: 2,
    totalChoose: 2503,
    obtainPet: Object.fromEntries(kinds.map(kind => [kind, true])),
    upgradeItem: 82400,
    costItem: 640,
  };
}

export function enterSamplePets(first?: PetRecord): void {
  enterSampleRole(true);
  App.instance.setAbility(E_APP_ABILITY.SHARE, true);
  G_FunUnlockMgr.funUnlock.push(
    EUnlockId.petHelp,
    EUnlockId.petSummon,
    EUnlockId.chat,
    EUnlockId.petReroll,
    EUnlockId.petAwakening,
  );
  giveSamplePets(first);
}

/** The pets and their materials alone, for a role that has been entered. */
export function giveSamplePets(first?: PetRecord): void {
  const { NetEvent } = EventMgr.Instance;
  NetEvent.Dispatch(CMD.SC_PET_CHANGE_NTF, new serverproto.SCPetChangeNtf({ data: wholeRecord(samplePets(first)) }));
  const itemList = [621, 622, 636].map((configId, i) => ({ id: i + 1, configId, num: 340 }));
  NetEvent.Dispatch(CMD.SC_ITEM_CHANGE_NTF, new serverproto.SCItemChangeNtf({ itemList }));
}

/** The sample of a window that opens with these arguments on the example pets. */
export const petSample = (...args: unknown[]) => ({ before: () => enterSamplePets(), args });
