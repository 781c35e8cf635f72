import { COMMON_MSG } from './Enums';
import { EventMgr } from './EventMgr';
import { logger } from './Logger';
import { type Neighbour, supplyNeighbour } from './neighbour';
import { type SingleBase, SingleFactory } from './SingleFactory';
import { TimeMgr } from './TimeMgr';

/** The data objects that live from program load on, in the order in which they hear of server messages and events. */
export const earlyData = [
  'TimerData',
  'FunUnlockMgr',
  'SeasonDataCardBattleData',
  'SeasonPetScheduleData',
  'SeasonGoblinData',
  'Season5Data',
  'Season6Data',
  'ServerListData',
  'GuildData',
  'RoleDetailData',
  'PetData',
  'WorldBossData',
  'MineData',
  'HerosCanyonData',
  'ChatData',
  'FearlessRoadTaskData',
  'FearlessRoadSignInData',
  'FearlessRoadPassData',
  'RecgargeAccumulateData',
  'RecgargeAccumulateDayData',
  'ActivityOpeningData',
  'ActivityLuckData',
  'ActivityCardCallData',
  'ActivityPvpArenaData',
  'ActivityData',
  'CelebrationData',
  'FearlessRoadGiftData',
  'LootDropNpcMgr',
  'LootDropAdventureMgr',
  'WelfareData',
  'Hotfix',
  'RankData',
  'AdventureAFKData',
  'RoleHeadData',
  'SevenDaySignInData',
  'HeraldData',
  'MarqueeMgr',
] as const;

/** The data objects that read tables in `init`, in the order in which they start after the tables were loaded. */
export const configData = [
  'BagData',
  'EquipData',
  'RoleData',
  'BattleData',
  'AdventureData',
  'MailData',
  'TaskData',
  'GuideData',
  'ArenaData',
  'AnvilDta',
  'TowerData',
  'CardsData',
  'MountData',
  'ShopData',
  'TerritoryData',
  'PartnerData',
  'PayData',
  'FishData',
  'HeroData',
  'OnlinePrizeData',
  'SeasonIns',
  'TalentData',
  'SeasonScheduleCFGUtils',
] as const;

export type EarlyDataName = (typeof earlyData)[number];
export type ConfigDataName = (typeof configData)[number] | 'UserData';

/** What `DataMgr` starts: an object, or a class with static members only. */
export interface Startable {
  init(): void;
  /** Drops the state of the player who signed out. */
  clear?(): void;
}

const early = new Map<string, SingleBase>();
const late = new Map<string, () => Startable>();

/**
 * Makes the data object of a feature at program load. Each feature calls this once, in the module of the class:
 * `export const G_PetData = makeData('PetData', PetData);`
 * The order of `earlyData` decides who hears an event first, whatever order the modules load in.
 * Only the clock hears of a new role before them, so that all can ask it for the time.
 */
export function makeData<Name extends EarlyDataName, T extends SingleBase & Neighbour<Name>>(
  name: Name,
  cls: new () => T,
): T {
  const instance = SingleFactory.getInstance(cls);
  early.set(name, instance);
  supplyNeighbour<string>(name, () => instance);
  const inOrder = [TimeMgr.Instance, ...earlyData.flatMap(known => early.get(known) ?? [])];
  EventMgr.Instance.NetEvent.putFirst(inOrder);
  EventMgr.Instance.GameEvent.putFirst(inOrder);
  return instance;
}

/**
 * Tells how to reach a data object that starts with the tables (or, for `UserData`, with the main scene).
 * Called once in the module of the class: `registerData('BagData', () => BagData.Instance);`
 */
export function registerData<Name extends ConfigDataName>(name: Name, get: () => Startable & Neighbour<Name>): void {
  late.set(name, get);
  supplyNeighbour<string>(name, get);
}

/** What goes wrong with one feature must not take the others with it, nor keep the player out of the game. */
function attempt(name: string, step: () => void): void {
  try {
    step();
  } catch (error) {
    logger.error(`${name} failed to start or to forget`, error);
  }
}

/** Starts the data objects in their order. */
export class DataMgr {
  /** Fetches the code of the features' data objects, which the login screen does without. Set by the main scene. */
  static loadFeatures: () => Promise<unknown> = async () => {};

  /** When the main scene starts, and again after a full re-login. */
  static init(): void {
    late.get('UserData')?.().init();
  }

  /** At each login, once the tables are loaded. */
  static initAfterConfig(): void {
    for (const name of configData) attempt(name, () => late.get(name)?.().init());
  }

  /** When the player signs out: nothing of the account may be left for the next one. */
  static clear(): void {
    for (const name of earlyData) attempt(name, () => early.get(name)?.clear());
    for (const name of ['UserData', ...configData]) attempt(name, () => late.get(name)?.().clear?.());
  }
}

EventMgr.Instance.GameEvent.Register(COMMON_MSG.CLEAR_DATA, DataMgr.clear, DataMgr);
