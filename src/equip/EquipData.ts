import type { EquipAutoMode } from '../core/autoMode';
import { registerData } from '../core/DataMgr';
import { equipWaitTime } from '../core/Define';
import { ELocalStorage } from '../core/ELocalStorage';
import { EGlobalId, EQUIP_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { LocalStorage } from '../core/LocalStorage';
import { TableHelper } from '../core/TableHelper';
import { UserTransmitData } from '../core/UserTransmitData';
import { player, supplyPlayer } from '../data/player';
import { game } from '../engine';
import { RoleData } from '../hero/RoleData';
import { request, requestById } from '../net/request';
import { CMD, type serverproto } from '../net/schema';
import { openWindow } from '../ui/neighbours';
import { AnvilDta } from './anvil/AnvilDta';
import { keeps } from './auto/keepRule';
import { attackRates, resistRates } from './power';
import { SuitCollection } from './suits/SuitCollection';
import type { Piece } from './worn/WornEquipment';

/** Milliseconds, on top of the wait for the drop, after which the automatic mode goes on without being told to. */
const rearmTime = 2000;

/** The role's equipment: what it wears, its suits, the pieces that wait on the field, and the automatic mode. */
export class EquipData extends SuitCollection {
  static readonly Instance = new EquipData();

  /** Dropped pieces that are neither worn nor broken down yet; the newest last. */
  dropArea: Piece[] = [];
  /** A breakdown throws from `dropMin` up to, but not including, `dropMax` coins, and as many for experience. */
  dropMin = 6;
  dropMax = 10;

  /** Questions that the player has not switched off: before a piece that would raise the fight power is broken down, */
  _powerLowTips = true;
  /** and before one is replaced by a weaker one. */
  _powerLowTips_auto = true;

  /** The automatic mode runs. Only the main screen switches it. */
  autoModeStart = false;
  /** What the player has chosen for it; there from the login on. */
  autoMode!: EquipAutoMode;
  /** What its two kinds of attribute filter offer. */
  readonly autoModeAttrLeft = attackRates;
  readonly autoModeAttrRight = resistRates;
  /** The anvil level from which a number of chests can be opened for one monster, by that number in rising order. */
  powerNumLv = new Map<number, number>();
  private mayHit = true;
  private cancelRearm: (() => void) | undefined;

  init(): void {
    this.clear();
    this.readPowerParams();
    const coins = `${TableHelper.getGlobalValue(EGlobalId.breakdownFlyingCoins) || '6:10'}`;
    const [least = 6, most = 10] = coins.split(':').map(Number);
    this.dropMin = least;
    this.dropMax = most;
    this.powerNumLv = chestMultipliers();

    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_EQUIP_CHANGE_NTF, this.equipChange, this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_STARTUP_INFO_EQUIP_NTF, this.equipStart, this);
    NetEvent.Register(CMD.SC_ROLE_CHEST_NTF, this.dropAreaChange, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.dropArea = [];
    this.equips = [];
    this.suitData.clear();
    this.usedSuitId = 0;
    this.autoModeStart = false;
    this.autoClick = true;
    this.suitWearConfirm = false;
  }

  // The drop area

  getDropAreaEquip(): Piece | undefined {
    return this.dropArea[0];
  }

  isInDropArea(id: number): boolean {
    return this.dropArea.some(piece => piece.id === id);
  }

  /** With `show` the piece jumps onto the field. */
  addEquip(piece: Piece, show = true): void {
    this.dropArea.push(piece);
    if (show) void openWindow('Scene_main')?.dropEquip(piece);
  }

  removeEquip(id: number): Piece | undefined {
    const index = this.dropArea.findIndex(piece => piece.id === id);
    return index < 0 ? undefined : this.dropArea.splice(index, 1)[0];
  }

  /** Whether a replaced piece is broken down at once. */
  get autoCompare(): boolean {
    return Boolean(LocalStorage.get(ELocalStorage.autoCompare));
  }

  set autoCompare(on: boolean) {
    LocalStorage.set(ELocalStorage.autoCompare, on ? '1' : '');
  }

  // Requests; each rejects when the server refuses or no reply comes.

  /** Opens the chests of a monster (style 1) or a boss (2). The pieces come with the chest notice. */
  makeEquip(style: number, count = 1): Promise<serverproto.SCOpenChestAck> {
    return request('OPEN_CHEST', { style, count: count || 1 });
  }

  /**
   * Wears a dropped piece. With `decompose` the replaced one is broken down, and the reply lists what that gave.
   * The change of the fight power waits until the caller has the main screen show it.
   */
  async wearEquip(
    piece: Piece,
    decompose = false,
    replyId: typeof CMD.SC_EQUIP_UP_ACK | typeof CMD.SC_EQUIP_DECOMPOSE_ACK = decompose
      ? CMD.SC_EQUIP_DECOMPOSE_ACK
      : CMD.SC_EQUIP_UP_ACK,
  ): Promise<{ error: number; itemList?: serverproto.KeyValueType[] }> {
    RoleData.Instance.showPowerChange = false;
    try {
      const reply = await requestById(CMD.CS_EQUIP_UP_REQ, { equipId: piece.id, autoDecompo: decompose }, replyId);
      this.leaveDropArea(piece.id);
      return reply;
    } catch (failure) {
      RoleData.Instance.showPowerChange = true;
      // A new level may have changed it meanwhile.
      openWindow('UI_Main')?.showAddPower();
      throw failure;
    }
  }

  /** Breaks a dropped piece down. */
  async decompareEquip(id: number): Promise<serverproto.SCEquipDecomposeAck> {
    const reply = await request('EQUIP_DECOMPOSE', { equipId: id }).catch(failure => {
      // A refusal counts as the first breakdown, too; a lost reply does not.
      if (failure.code) UserTransmitData.DecompareEqiupFirst();
      throw failure;
    });
    UserTransmitData.DecompareEqiupFirst();
    this.leaveDropArea(id);
    return reply;
  }

  private leaveDropArea(id: number): void {
    this.removeEquip(id);
    EventMgr.Instance.GameEvent.Dispatch(EQUIP_MSG.DEOPAREA_CHANGE);
  }

  // The automatic mode

  /** Chests that the player wants opened for one monster. */
  get autoModeCount(): number {
    return this.autoModeStart && this.autoMode.usePower ? this.autoMode.usePowerNum : 1;
  }

  /** Whether the next automatic hit may come. Switched off, it comes back by itself after a while. */
  get autoClick(): boolean {
    return this.mayHit;
  }

  set autoClick(allowed: boolean) {
    this.cancelRearm?.();
    this.cancelRearm = undefined;
    this.mayHit = allowed;
    if (allowed) return;
    const speed = player.fieldSpeed();
    this.cancelRearm = game.after(rearmTime + (equipWaitTime / speed) * 1000, () => {
      this.autoClick = true;
    });
  }

  /** Raises the lowest quality that is kept to the lowest that the anvil shows. */
  checkMinQuality(): void {
    const lowest = AnvilDta.Instance.getMinQuality();
    if (this.autoMode.quality < lowest) this.autoMode.quality = lowest;
  }

  /** True keeps the piece for the player to see, false has it broken down. */
  autoCheck(piece: Piece): boolean {
    return Boolean(this.getConfig(piece)?.IsSpecial) || keeps(this.autoMode, piece, () => this.powerGain(piece) > 0);
  }

  // Notices

  private onStartup({ roleChest }: serverproto.SCStartupInfoNtf): void {
    this.dropArea = [...(roleChest?.dropArea ?? [])];
    EventMgr.Instance.GameEvent.Dispatch(EQUIP_MSG.DEOPAREA_INIT);
  }

  /** Pieces leave the drop area with the replies to wearing and breaking down, never with this notice. */
  private dropAreaChange({ chest }: serverproto.SCRoleChestNtf): void {
    if (!chest) return;
    for (const piece of chest.dropArea) if (!this.isInDropArea(piece.id)) this.addEquip(piece);
    RoleData.Instance.stoneNum = chest.chestKey;
  }

  private equipStart({ roleEquipInfo }: serverproto.SCStartupInfoEquipNtf): void {
    this.suitData.clear();
    this.equips = pieces(roleEquipInfo?.equipSlotList);
    this.takeSuits(roleEquipInfo?.suitData);
    this.usedSuitId = roleEquipInfo?.usedSuitId ?? 0;
    EventMgr.Instance.GameEvent.Dispatch(EQUIP_MSG.START);
  }

  private equipChange({ equipList, suitData, usedSuitId }: serverproto.SCEquipChangeNtf): void {
    this.equips = pieces(equipList);
    this.takeSuits(suitData);
    const changed = usedSuitId !== this.usedSuitId || suitData.length > 0;
    this.usedSuitId = usedSuitId;
    if (changed) EventMgr.Instance.GameEvent.Dispatch(EQUIP_MSG.SUIT_CHANGE);
  }

  /** The server names only the suits that changed. */
  private takeSuits(suits: readonly serverproto.SuitData[] = []): void {
    for (const suit of suits) this.suitData.set(suit.suitId, suit);
  }
}

function pieces(slots: readonly serverproto.EquipSlotData[] = []): Piece[] {
  return slots.flatMap(({ equip }) => equip ?? []);
}

function chestMultipliers(): Map<number, number> {
  const levels = new Map<number, number>();
  let chests = 1;
  for (const config of TableHelper.getAllConfigs('ChestLvCfg')) {
    chests = Math.max(chests, config.AutoRate);
    if (!levels.has(chests)) levels.set(chests, config.Id);
  }
  return levels;
}

registerData('EquipData', () => EquipData.Instance);
supplyPlayer({ wantsSpeed: () => EquipData.Instance.autoModeStart && EquipData.Instance.autoMode.addSpeed });
