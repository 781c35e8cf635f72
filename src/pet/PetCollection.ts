import { COMMON_MSG, DATA_CHANGE, EGlobalId, EUnlockId, EUnlockType, PET_MSG } from '../core/Enums';
import { type EventId, EventMgr } from '../core/EventMgr';
import { SingleBase } from '../core/SingleFactory';
import { TableHelper } from '../core/TableHelper';
import { GlobalCFGUtils } from '../data/access/GlobalCFGUtils';
import { PetCFGUtils } from '../data/access/PetCFGUtils';
import { player } from '../data/player';
import { CMD, type Properties, serverproto } from '../net/schema';
import { HELP_POSITIONS, helpStage, MAX_PASSIVES, OFFERS } from './petRules';

export type Pet = serverproto.PetData;

/** The id of another role. Queries that are given one read `otherRolePet` instead of the player's own record. */
export type OtherRole = string | undefined;

/** A pet on offer in the summon shop. */
export interface Offer {
  pos: number;
  configId: number;
  /** 1 once it was bought. */
  buyStatus: number;
}

/** 0 for a kind that the tables do not know: such pets are sorted last. */
export function qualityOf(pet: { configId: number } | undefined): number {
  return (pet && PetCFGUtils.getCFGPetById(pet.configId)?.Quality) || 0;
}

const bestFirst = (a: Pet, b: Pet) =>
  qualityOf(b) - qualityOf(a) || b.configId - a.configId || b.starLevel - a.starLevel || b.level - a.level;

/** The part of `PetData` that keeps the server's record: which pets are owned, fight, assist or are on offer. */
export class PetCollection extends SingleBase {
  readonly petRefreshGridCount = OFFERS;
  readonly petHelpGridCount = HELP_POSITIONS;
  readonly petPassiveIndexLimit = MAX_PASSIVES;

  /** Whether to ask before a wash result is dropped, and before it is kept. */
  washResultCancelTips = true;
  washResultConfirmTips = true;
  /** Whether passives five to eight are shown. */
  passivePosExpand = true;

  private rolePet: serverproto.RolePet | undefined;
  private viewed: serverproto.RolePet | undefined;
  /** Pet ids by their place in the grid. */
  private gridOrder: number[] = [];
  private chosen: number | undefined;

  override init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this._onNTFStartUp, this);
    NetEvent.Register(CMD.SC_PET_CHANGE_NTF, this._onNTFDataChange, this);
  }

  override clear(): void {
    this.washResultCancelTips = true;
    this.washResultConfirmTips = true;
    this.passivePosExpand = true;
    this.rolePet = undefined;
    this.viewed = undefined;
    this.gridOrder = [];
    this.chosen = undefined;
  }

  // Notices

  private _onNTFStartUp({ rolePet }: serverproto.SCStartupInfoNtf): void {
    this.replace(rolePet ?? undefined);
  }

  private _onNTFDataChange({ data }: serverproto.SCPetChangeNtf): void {
    this.replace(data ?? undefined);
  }

  private replace(record: serverproto.RolePet | undefined): void {
    const { petexp, petrune } = this;
    const unlocked = Boolean(this.rolePet?.unlock);
    const count = this.gridOrder.length;
    this.rolePet = record;
    const rank = ({ petId }: Pet) => (this.isPetOnBattle(petId) ? 0 : this.isPetOnHelp(petId) ? 1 : 2);
    this.gridOrder = this.owned()
      .sort((a, b) => rank(a) - rank(b) || bestFirst(a, b))
      .map(({ petId }) => petId);
    if (petexp !== this.petexp || petrune !== this.petrune) this.raise(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ROLE);
    if (unlocked !== Boolean(record?.unlock)) this.raise(COMMON_MSG.UNLOCK, EUnlockType.PET);
    if (count !== this.gridOrder.length) this.raise(PET_MSG.ON_PET_LIST_UPDATE);
    this.raise(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.PET_DATA);
  }

  protected raise(event: EventId, ...args: unknown[]): void {
    EventMgr.Instance.GameEvent.Dispatch(event, ...args);
  }

  // Records

  getRolePet(other?: OtherRole): serverproto.RolePet | undefined {
    return other ? this.viewed : this.rolePet;
  }

  /** The pets of the player who is being looked at. */
  set otherRolePet(record: Properties<serverproto.RolePet> | undefined) {
    this.viewed = record && wholeRecord(record);
  }

  /** The pet that is selected in the pet window; red points without a pet of their own speak of it. */
  get petChoosedId(): number | undefined {
    return this.chosen;
  }

  set petChoosedId(petId: number | undefined) {
    this.chosen = petId;
    this.raise(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.PET_DATA);
  }

  get isUnlock(): boolean {
    return player.isFunUnlock(EUnlockId.pets);
  }

  get petexp(): number {
    return this.rolePet?.upgradeItem ?? 0;
  }

  get petrune(): number {
    return this.rolePet?.costItem ?? 0;
  }

  /** The player's own pets by their ids. */
  getPetList(): Readonly<Record<number, Pet>> {
    return this.rolePet?.pet ?? {};
  }

  /** In the order of their ids. */
  private owned(): Pet[] {
    return Object.values(this.getPetList());
  }

  getOwnsPetIds(): number[] {
    return this.owned().map(({ petId }) => petId);
  }

  getPetDataByPetId(petId: number | undefined, other?: OtherRole): Pet | undefined {
    return petId ? this.getRolePet(other)?.pet[petId] : undefined;
  }

  getPetByConfigId(configId: number): Pet | undefined {
    return this.owned().find(pet => pet.configId === configId);
  }

  /** 0 for none. */
  getBattlePetId(): number {
    return this.rolePet?.battlePet ?? 0;
  }

  get battlePet(): Pet | undefined {
    return this.getPetDataByPetId(this.getBattlePetId());
  }

  /** The figure of the battle pet. */
  get getBattlePetNpcId(): number | undefined {
    const pet = this.battlePet;
    return pet && PetCFGUtils.getCFGPetById(pet.configId)?.PetImg;
  }

  // The grid

  getPetDataByGridIndex(index: number): Pet | undefined {
    return this.getPetDataByPetId(this.gridOrder[index]);
  }

  getPetGridIndexByPetId(petId: number): number | undefined {
    const index = this.gridOrder.indexOf(petId);
    return index < 0 ? undefined : index;
  }

  getPetGridUnlockCount(): number {
    return this.rolePet?.posUnlock ?? 0;
  }

  getPetGridEmptyLeft(): number {
    return Math.max(0, this.getPetGridUnlockCount() - this.gridOrder.length);
  }

  /** Whether the player ever had this kind. */
  isPetOwned(configId: number): boolean {
    return Boolean(this.rolePet?.obtainPet[configId]);
  }

  isPetOnBattle(petId: number): boolean {
    return petId > 0 && petId === this.getBattlePetId();
  }

  isPetOnHelp(petId: number): boolean {
    return petId > 0 && Boolean(this.rolePet?.helpLineup.includes(petId));
  }

  isPetOnLock(petId: number): boolean {
    return this.getPetDataByPetId(petId)?.lock ?? false;
  }

  /** The twins that a pet may consume, the most grown first. */
  getPetBeGobbleUpChooseList(petId: number): number[] | undefined {
    const target = this.getPetDataByPetId(petId);
    if (!target) return undefined;
    return this.owned()
      .filter(pet => pet !== target && pet.configId === target.configId && !pet.lock)
      .sort(bestFirst)
      .map(pet => pet.petId)
      .filter(id => !this.isPetOnBattle(id) && !this.isPetOnHelp(id));
  }

  // The summon shop

  getSummmonRefreshPets(): Offer[] {
    const { refreshPet = [], refreshPetBuy = [] } = this.rolePet ?? {};
    return refreshPet
      .slice(0, OFFERS)
      .map((configId, pos) => ({ pos, configId, buyStatus: refreshPetBuy.includes(pos) ? 1 : 0 }))
      .filter(({ configId }) => configId > 0);
  }

  getPetSummonRefreshFreeCount(): { left: number; total: number } {
    return { left: this.rolePet?.freeRefreshCount ?? 0, total: GlobalCFGUtils.get(EGlobalId.petFreeRefreshesPerDay) };
  }

  /** The counter towards the chosen pet, and the lengths of both guarantees. */
  getPetSummonTotalChooseData(): { total: number; totalLimit: number; totalChoose: number; privilegeTotal: number } {
    const row = TableHelper.getConfig('PetSummonCfg', 1);
    const { total = 0, totalChoose = 0 } = this.rolePet ?? {};
    return { total, totalLimit: row?.Total ?? 0, totalChoose, privilegeTotal: row?.PrivilegeTotal ?? 0 };
  }

  /** Pets met since the life card last brought a mythic one. */
  getPetSummonPrivilegeTotal(): number {
    return this.rolePet?.privilegeTotal ?? 0;
  }

  // Assisting pets

  /** The pet id at a position; 0 when it is empty. */
  getPetHelpLine(pos: number, other?: OtherRole): number {
    return this.getRolePet(other)?.helpLineup[pos] ?? 0;
  }

  /** The pets of all positions, with nothing for an empty one. */
  getHelpPets(other?: OtherRole): (Pet | undefined)[] {
    return Array.from({ length: HELP_POSITIONS }, (_, pos) =>
      this.getPetDataByPetId(this.getPetHelpLine(pos, other), other),
    );
  }

  isPetHelpPosUnlock(pos: number, other?: OtherRole): boolean {
    return pos < (this.getRolePet(other)?.helpPosCount ?? 0);
  }

  getPetHelpStageLevelCount(other?: OtherRole): number {
    return starsOf(this.getHelpPets(other));
  }

  getPetHelpStageLevel(other?: OtherRole): number {
    return stageOf(this.getHelpPets(other))?.Id ?? 0;
  }

  /** The pets that may take a position: no two of one kind assist together. */
  getPetHelpChooseList(): Pet[] {
    const kinds = this.getHelpPets().map(pet => pet?.configId);
    return this.owned()
      .filter(({ petId, configId }) => !this.isPetOnBattle(petId) && !kinds.includes(configId))
      .sort(bestFirst);
  }
}

/** A record from the chat is another client's text: it gets all fields with their types, or counts as empty. */
export function wholeRecord(record: Properties<serverproto.RolePet>): serverproto.RolePet {
  const { RolePet } = serverproto;
  try {
    return RolePet.decode(RolePet.encode(new RolePet(record)).finish());
  } catch {
    return new RolePet();
  }
}

function starsOf(pets: readonly (Pet | undefined)[]): number {
  return pets.reduce((sum, pet) => sum + (pet?.starLevel ?? 0), 0);
}

/** The cells of all rows of a table. */
export function configsOf<T>(table: ReadonlyMap<number | string, { config: T }> | undefined): T[] {
  return [...(table?.values() ?? [])].map(row => row.config);
}

/** The `PetStageCfg` row that a lineup reaches. */
export function stageOf(pets: readonly (Pet | undefined)[]) {
  return helpStage(configsOf(PetCFGUtils.getCFGPetStageInfo()), starsOf(pets));
}
