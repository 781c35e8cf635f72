import { registerData } from '../../core/DataMgr';
import { COMMON_MSG, DATA_CHANGE, EUnlockId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { Refusal } from '../../net/Refusal';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { openWindow } from '../../ui/neighbours';
import { type BuffChoice, slotsOn, sweepTarget } from './towerRules';

export type Offer = serverproto.SelectBuff;
export type HeldBuff = serverproto.EquipedBuff;
type Floor = CellsOf<'TowerCfg'>;

const floors = (): Floor[] => TableHelper.getAllConfigs('TowerCfg');

/** The player's climb of today. The server sends no notices of it: each reply brings the whole record. */
export class TowerData {
  static readonly Instance = new TowerData();

  /** Whether giving up a choice has to be confirmed. */
  _giveUp = true;
  private record: serverproto.RoleTower | undefined;

  init(): void {
    this.clear();
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    GameEvent.Register(COMMON_MSG.NEW_DAY, this.onNewDay, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.record = undefined;
  }

  get roleTower(): serverproto.RoleTower | undefined {
    return this.record;
  }

  set roleTower(record: serverproto.RoleTower | undefined) {
    // A player who is choosing goes on with the same choice when the record comes again, as after a lost connection.
    const choice = this.record?.selectBuff;
    if (choice && record && JSON.stringify(choice) === JSON.stringify(record.selectBuff)) record.selectBuff = choice;
    this.record = record;
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.TOWER_ROLE);
  }

  // Floors

  /** The floor to clear next; one above the last when the top is cleared. */
  get floor(): number {
    return this.record?.curTowerLevel ?? 0;
  }

  /** The highest floor ever cleared. */
  get best(): number {
    return this.record?.maxTowerLevel ?? 0;
  }

  get maxLv(): number {
    return TableHelper.getTable('TowerCfg')?.maxLevel ?? 1;
  }

  get currentCfg(): Floor | undefined {
    return TableHelper.getConfig('TowerCfg', this.floor);
  }

  get prevCfg(): Floor | undefined {
    return TableHelper.getConfig('TowerCfg', this.floor - 1);
  }

  /** Until the tower begins anew, rounded up: at 0 the server has done so. */
  get secondsLeft(): number {
    return Math.ceil((Number(this.record?.nextRefreshTime ?? 0) - TimeMgr.Instance.serverTime) / 1000);
  }

  isBox(): boolean {
    return this.currentCfg?.EnemyID === 0;
  }

  canSwap(): boolean {
    return sweepTarget(this.floor, this.best) !== undefined;
  }

  /** Something waits for the player. */
  hasRedPoint(): boolean {
    return this.canSwap() || this.isBox() || this.canSelectBuff();
  }

  getEnemyAttr(floor: number): Partial<CellsOf<'AttributePackCfg'>> {
    const pack = this.currentCfg && TableHelper.getConfig('TowerCfg', floor)?.AttributePackID;
    return TableHelper.getConfig('AttributePackCfg', pack) ?? {};
  }

  // Buffs

  /** `HeroBuffCfg` id of the day; 0 for none. */
  get DayBuff(): number {
    return this.record?.dayBuff ?? 0;
  }

  get offers(): readonly Offer[] {
    return this.record?.selectBuff?.selectList ?? [];
  }

  get buffs(): readonly HeldBuff[] {
    return this.record?.buffList ?? [];
  }

  /** The open choice and those that wait behind it. */
  get pendingChoices(): number {
    if (!this.canSelectBuff()) return 0;
    return this.getNowLevelTotalBuffNum(this.floor - 1, this.record?.selectBuff?.towerLevel ?? 0);
  }

  canSelectBuff(): boolean {
    return this.offers.length > 0;
  }

  /** An offer can be taken without replacing anything: it raises a held buff, or a slot is free. */
  hasRoomFor({ cfgId }: Offer): boolean {
    return this.buffs.some(({ buffCfgId }) => buffCfgId === cfgId) || this.buffs.length < this.getNowLevelSlotsNum();
  }

  getNowLevelSlotsNum(): number {
    return slotsOn(this.currentCfg);
  }

  /** The floor on which a slot, counted from 0, opens; 0 when it never does. */
  getUnlockLevel(slot: number): number {
    return floors().find(({ BuffUnlock }) => BuffUnlock > slot)?.Id ?? 0;
  }

  /** How many of these floors offer a buff; both ends count. */
  getNowLevelTotalBuffNum(upper: number, lower: number): number {
    return floors().filter(({ Id, BuffLevel }) => BuffLevel && Id >= lower && Id <= upper).length;
  }

  /** The next floor that offers a buff when it is passed; none near the top. */
  get nextBuffFloor(): number | undefined {
    return floors().find(({ Id, BuffLevel }) => BuffLevel && Id >= this.floor && Id < this.maxLv)?.Id;
  }

  /** The held buff that an offer would raise. */
  getBuffLevel({ buffQuality, buffType }: Offer): HeldBuff | undefined {
    return this.buffs.find(buff => buff.buffQuality === buffQuality && buff.buffType === buffType);
  }

  getBuffInfoByConfigId(id: number): CellsOf<'AttributePackCfg'> | undefined {
    return TableHelper.getConfig('AttributePackCfg', TableHelper.getConfig('TowerBuffCfg', id)?.BuffAttributePack);
  }

  // Requests: each rejects with a `Refusal`, and then leaves the record as it is.

  async towerInfo(): Promise<serverproto.SCClimbingTowerInfoAck> {
    const reply = await request('CLIMBING_TOWER_INFO');
    if (!reply.tower) throw new Refusal(0);
    this.roleTower = reply.tower;
    return reply;
  }

  towerBegin(): Promise<serverproto.SCClimbingTowerBeginAck> {
    return request('CLIMBING_TOWER_BEGIN', { towerLevel: this.floor });
  }

  /** The floor's fight was won, or its box is opened. */
  async towerEnd(): Promise<serverproto.SCClimbingTowerEndAck> {
    return this.keep(await request('CLIMBING_TOWER_END', { towerLevel: this.floor }));
  }

  async towerBuffSelect(
    opType: BuffChoice,
    buffIndex: number,
    slot = 0,
  ): Promise<serverproto.SCClimbingTowerBuffSelectAck> {
    const towerLevel = this.record?.selectBuff?.towerLevel;
    const targetSlot = slot || undefined;
    return this.keep(await request('CLIMBING_TOWER_BUFF_SELECT', { opType, towerLevel, buffIndex, targetSlot }));
  }

  /** The sweep. */
  async towerSwap(): Promise<serverproto.SCClimbingTowerSwapAck> {
    return this.keep(await request('CLIMBING_TOWER_SWAP'));
  }

  towerRank(): Promise<serverproto.SCClimbingTowerRankAck> {
    return request('CLIMBING_TOWER_RANK');
  }

  private keep<Reply extends { roleTower: serverproto.RoleTower | null }>(reply: Reply): Reply {
    if (reply.roleTower) this.roleTower = reply.roleTower;
    return reply;
  }

  /** The tower begins anew. A player who stands in it gets the new record after the fight. */
  private onNewDay(): void {
    if (!player.isFunUnlock(EUnlockId.tower) || openWindow('UI_Tower')) return;
    this.towerInfo().catch(error => logger.warn('The tower did not answer', error));
  }

  private onStartup({ roleTower }: serverproto.SCStartupInfoNtf): void {
    if (roleTower) this.roleTower = roleTower;
  }
}

registerData('TowerData', () => TowerData.Instance);
