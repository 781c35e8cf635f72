import { supplyBattle } from '../../battle/battleSources';
import { strToKv } from '../../core/cellText';
import { registerData } from '../../core/DataMgr';
import { COMMON_MSG, DATA_CHANGE, EItemId, EUnlockId, MOUNT_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import type { RowOf } from '../../core/tables';
import { player } from '../../data/player';
import type { Row_MountCfg } from '../../data/rows/items';
import { request, requestById } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { type RidingStyle, unlockCondition } from './mountRules';

const qualityPictures: Record<number, { colour: string; border: string }> = {
  4: { colour: 'orange', border: 'frame/frame_card_yellow' },
  5: { colour: 'red', border: 'frame/frame_card_red' },
  6: { colour: 'gold', border: 'frame/frame_item_gold' },
};

const picturesOf = (quality: number | string) => qualityPictures[Number(quality)] ?? qualityPictures[4]!;

/** The riding level and the mounts, as the server last reported them. */
export class MountData {
  static readonly Instance = new MountData();

  roleRiding: serverproto.RoleRiding | undefined;

  init(): void {
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ROLE_RIDING_CHANGE_NTF, this.onChange, this);
    GameEvent.Register(COMMON_MSG.FUN_UNLOCK, this.onUnlock, this);
    // A mount may cost crystals.
    GameEvent.Register(COMMON_MSG.SPAR_CHANGE, this.lookAgain, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    this.roleRiding = undefined;
  }

  // Mounts

  /** The mount that is seen under the hero: an illusion covers the battle mount. 0 on foot. */
  get curMount(): number {
    return this.curIllusionMount || this.curNormalMount;
  }

  /** The battle mount. */
  get curNormalMount(): number {
    return this.roleRiding?.curMount ?? 0;
  }

  get curIllusionMount(): number {
    return this.roleRiding?.curMagicalId ?? 0;
  }

  get unlockedMounts(): readonly number[] {
    return this.roleRiding?.unlockMount ?? [];
  }

  isUnlockedMount(mountId: number): boolean {
    return this.unlockedMounts.includes(mountId);
  }

  getNormalMounts(): readonly Row_MountCfg[] {
    return TableHelper.getTable('MountCfg')?.normalMounts ?? [];
  }

  getIllsionMounts(): readonly Row_MountCfg[] {
    return TableHelper.getTable('MountCfg')?.illusionMounts ?? [];
  }

  getUnlockedNormalMounts(): Row_MountCfg[] {
    return this.getNormalMounts().filter(({ config }) => this.isUnlockedMount(config.Id));
  }

  /** The mount is still locked, and the player meets its condition. */
  canUnlockMount({ config }: Row_MountCfg): boolean {
    if (!this.roleRiding || this.isUnlockedMount(config.Id)) return false;
    const condition = unlockCondition(config.UnlockType);
    return 'level' in condition ? this.level >= condition.level : player.ownNum(condition.item) >= condition.count;
  }

  /** A mount's special attribute at the current stage, together with what riding itself gives of that attribute. */
  ridingAttr(mount: Row_MountCfg | undefined): { attr: number; value: number } | undefined {
    const own = mount?.getStageUpAttr(this.stage);
    if (!own) return undefined;
    const shared = this.curRidingStageAttr.find(({ id }) => id === own.attr)?.num ?? 0;
    return { attr: own.attr, value: own.value + shared };
  }

  // Riding

  /** The riding level: the id of its row, 0 without a record. */
  get level(): number {
    return this.roleRiding?.id ?? 0;
  }

  get stage(): number {
    return this.roleRiding?.curStageLv ?? 0;
  }

  get isMaxLevel(): boolean {
    return this.level > 0 && this.level >= (TableHelper.getTable('RidingCfg')?.table.size ?? 0);
  }

  get curRidingCfg(): RowOf<'RidingCfg'> | undefined {
    return TableHelper.getTableRow('RidingCfg', this.level);
  }

  get curRidingStageAttr(): { id: number; num: number }[] {
    const cell = this.curRidingCfg?.config.StageUpAttr;
    return strToKv(cell ?? '').map(({ key, val }) => ({ id: key, num: val }));
  }

  // Red points

  isOwnLvUpProp(): boolean {
    const row = this.curRidingCfg?.config;
    return row !== undefined && !row.IsAdvance && !this.isMaxLevel && player.ownNum(EItemId.mountManual) > 0;
  }

  isCanAdvanced(): boolean {
    const row = this.curRidingCfg?.config;
    if (!row?.IsAdvance || this.isMaxLevel) return false;
    const [cost] = strToKv(row.StageUpCost);
    return cost !== undefined && player.ownNum(cost.key) >= cost.val;
  }

  isCanUnlock(): boolean {
    return [...this.getNormalMounts(), ...this.getIllsionMounts()].some(mount => this.canUnlockMount(mount));
  }

  judgeMountRedPoint(): boolean {
    return this.isOwnLvUpProp() || this.isCanAdvanced() || this.isCanUnlock();
  }

  // Pictures by quality

  getMountBgUrl(quality: number | string): string {
    return `UIMainWin/UI_Mount/frame_bg_${picturesOf(quality).colour}_3`;
  }

  getMountMainUIBgUrl(quality: number | string): string {
    return `UIMain/frame_bg_${picturesOf(quality).colour}_2`;
  }

  getBorderUrl(quality: number | string): string {
    return picturesOf(quality).border;
  }

  // Requests: each rejects with a `Refusal`, and what it changes arrives in a notice.

  sendMountUpReq(itemCount: number, style: RidingStyle): Promise<serverproto.SCRoleRidingUpAck> {
    return request('ROLE_RIDING_UP', { itemCount, style });
  }

  /** 0 takes the illusion off. */
  sendChooseIllusionReq(mountId: number): Promise<serverproto.SCRoleMagicalAck> {
    return request('ROLE_MAGICAL', { mountId });
  }

  sendMountUnlockReq(mountId: number): Promise<serverproto.SCRoleMountLocAck> {
    return requestById(CMD.CS_ROLE_MOUNT_LOCK_REQ, { mountId }, CMD.SC_ROLE_MOUNT_LOC_ACK);
  }

  async sendMountBattleReq(mountId: number): Promise<serverproto.SCRoleMountBattleAck> {
    const reply = await request('ROLE_MOUNT_BATTLE', { mountId });
    EventMgr.Instance.GameEvent.Dispatch(MOUNT_MSG.ON_MOUNT_USING);
    return reply;
  }

  // Notices

  /** Announced like a change: the field has cast its hero by now, and a lost connection may have taken a notice. */
  private onStartup({ roleRiding }: serverproto.SCStartupInfoNtf): void {
    this.roleRiding = roleRiding ?? undefined;
    this.changed();
  }

  private onUnlock(functionId: number): void {
    if (functionId === EUnlockId.mounts) this.lookAgain();
  }

  /** What can be unlocked or raised may have changed, for the red points. */
  private lookAgain(): void {
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.MOUNT_LVUP);
  }

  private onChange({ data }: serverproto.SCRoleRidingChangeNtf): void {
    this.roleRiding = data ?? undefined;
    this.changed();
  }

  private changed(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Dispatch(MOUNT_MSG.ON_RIDING_CHANGE);
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.MOUNT_LVUP);
  }
}

registerData('MountData', () => MountData.Instance);
supplyBattle({ mountId: () => MountData.Instance.curMount });
// The first mount is free, so the point would stand on the closed button of every new player.
supplyRedPoints({ MOUNT_LVUP: () => player.isFunUnlock(EUnlockId.mounts) && MountData.Instance.judgeMountRedPoint() });
