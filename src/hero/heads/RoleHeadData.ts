import type { KeyVal } from '../../core/cellText';
import { makeData } from '../../core/DataMgr';
import { BASE_ATTR, COMMON_MSG, DATA_CHANGE, EItemType, ROLE_HEAD_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import type { CellsOf } from '../../core/tables';
import { AttributeCFGUtils } from '../../data/access/attributes';
import type { ItemCount } from '../../data/access/tableUtils';
import { player } from '../../data/player';
import { request } from '../../net/request';
import { CMD, type serverproto } from '../../net/schema';
import { showFailure } from '../../ui/feedback/failure';
import { supplyRedPoints } from '../../ui/redpoint/checks';
import { isAvatarUrl } from './avatars';
import { HeadCFGUtils, HeadFrameFGUtils } from './HeadCFGUtils';

type Done = (success: boolean) => void;

/** How a head is unlocked: by recruiting a hero, or by spending an item. */
enum UnlockBy {
  hero = 1,
  item = 2,
}

/** The player's heads and head frames: which are unlocked, until when, and which are shown. */
export class RoleHeadData extends SingleBase {
  private record: serverproto.RoleHead | undefined;

  override init(): void {
    super.init();
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_HEAD_INFO_CHANGE_NTF, this.onHeadChange, this);
    GameEvent.Register(COMMON_MSG.ROLE_DATA_STARTUP, this.onHeadChange, this);
  }

  override clear(): void {
    super.clear();
    this.record = undefined;
  }

  /** Takes the server's record. The address of a picture counts only if it is one that may be loaded. */
  setRoleHeadData(record: serverproto.RoleHead): void {
    const { headInfo } = record;
    if (headInfo && !isAvatarUrl(headInfo.headUrl)) headInfo.headUrl = '';
    this.record = record;
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Dispatch(ROLE_HEAD_MSG.ON_ROLE_HEAD_CHANGE);
    GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.ROLE_HEAD);
  }

  private onHeadChange({ roleHead }: { roleHead: serverproto.RoleHead | null }): void {
    if (roleHead) this.setRoleHeadData(roleHead);
  }

  // What is in use and what is unlocked. Nothing while no role is there.

  getCurRoleHeadUseData(): { headId: number; headUrl: string | undefined; headFrameId: number } | undefined {
    if (!this.record) return undefined;
    const { headInfo, frameInfo } = this.record;
    return {
      headId: headInfo?.headId ?? 0,
      headUrl: headInfo?.headUrl || undefined,
      headFrameId: frameInfo?.headFrameId ?? 0,
    };
  }

  getCurRoleHeadUnlockList(): serverproto.HeadData[] | undefined {
    return this.record?.headInfo?.headList;
  }

  getCurRoleHeadFrameUnlockList(): serverproto.HeadFrameData[] | undefined {
    return this.record?.frameInfo?.frameList;
  }

  /** Whether the picture of the platform's account is shown. */
  getCurRoleHeadUsingIsPlatform(): boolean {
    return Boolean(this.record?.headInfo?.headUrl);
  }

  getCurRoleHeadFrameUseId(): number | undefined {
    return this.record?.frameInfo?.headFrameId;
  }

  checkHeadIdIsUsing(headId: number): boolean {
    return !this.getCurRoleHeadUsingIsPlatform() && this.record?.headInfo?.headId === headId;
  }

  checkHeadIdIsUnlock(headId: number): boolean {
    return this.headEntry(headId) !== undefined;
  }

  checkHeadFrameIdIsUsing(frameId: number): boolean {
    return this.getCurRoleHeadFrameUseId() === frameId;
  }

  checkHeadFrameIdIsUnlock(frameId: number): boolean {
    return this.frameEntry(frameId) !== undefined;
  }

  /** Server milliseconds at which the head locks again, -1 for never. */
  getHeadEndTime(headId: number): number | undefined {
    const entry = this.headEntry(headId);
    return entry && Number(entry.endTime);
  }

  getHeadFrameEndTime(frameId: number): number | undefined {
    const entry = this.frameEntry(frameId);
    return entry && Number(entry.endTime);
  }

  private headEntry(headId: number): serverproto.HeadData | undefined {
    return this.getCurRoleHeadUnlockList()?.find(entry => entry.headId === headId);
  }

  private frameEntry(frameId: number): serverproto.HeadFrameData | undefined {
    return this.getCurRoleHeadFrameUnlockList()?.find(entry => entry.frameId === frameId);
  }

  // Items that unlock, renew or become something else

  /** The item to spend on a head; false for heads that come with a hero or belong to everybody. */
  getHeadUnlockCost(headId: number): ItemCount | false {
    const unlock = HeadCFGUtils.getCFGHeadById(headId)?.Unlock;
    return unlock?.type === UnlockBy.item && { Id: unlock.Id, num: 1 };
  }

  getHeadFrameUnlockCost(frameId: number): ItemCount | undefined {
    const frame = HeadFrameFGUtils.getCFGHeadFrameById(frameId);
    return frame && { Id: frame.Unlock, num: 1 };
  }

  getHeadIdConfigByItemId(itemId: number): CellsOf<'HeadCfg'> | undefined {
    return [...HeadCFGUtils.getCFGHeads().values()].find(({ config }) => config.Unlock?.Id === itemId)?.config;
  }

  getHeadFrameIdConfigByItemId(itemId: number): CellsOf<'HeadFrameCfg'> | undefined {
    return [...HeadFrameFGUtils.getCFGHeadFrames().values()].find(({ config }) => config.Unlock === itemId)?.config;
  }

  getConfigByItemId(itemId: number, type: number): CellsOf<'HeadCfg'> | CellsOf<'HeadFrameCfg'> | undefined {
    if (type === EItemType.head_frame) return this.getHeadFrameIdConfigByItemId(itemId);
    return type === EItemType.head_img ? this.getHeadIdConfigByItemId(itemId) : undefined;
  }

  /** Whether the item prolongs a head or frame that is unlocked for a time only. */
  checkCanRenewals(itemId: number, type: number): boolean {
    return (this.getConfigByItemId(itemId, type)?.Time ?? 0) > 0;
  }

  /** Whether the item is a surplus copy of a head that is unlocked for good. */
  checkHeadCanResolve(itemId: number): boolean {
    const head = this.getHeadIdConfigByItemId(itemId);
    return head !== undefined && this.checkHeadIdIsUnlock(head.Id) && isSurplus(head);
  }

  checkHeadFrameCanResolve(itemId: number): boolean {
    const frame = this.getHeadFrameIdConfigByItemId(itemId);
    return frame !== undefined && this.checkHeadFrameIdIsUnlock(frame.Id) && isSurplus(frame);
  }

  /** What the bag offers for such an item. */
  headOffer(itemId: number, type: number): 'renew' | 'resolve' | undefined {
    const row = this.getConfigByItemId(itemId, type);
    const isFrame = type === EItemType.head_frame;
    const unlocked = row && (isFrame ? this.checkHeadFrameIdIsUnlock(row.Id) : this.checkHeadIdIsUnlock(row.Id));
    if (unlocked && this.checkCanRenewals(itemId, type)) return 'renew';
    return (isFrame ? this.checkHeadFrameCanResolve(itemId) : this.checkHeadCanResolve(itemId)) ? 'resolve' : undefined;
  }

  /** What the unlocked frames add to the role. */
  getHeadAttributes(): KeyVal[] {
    const sums = new Map<number, number>();
    for (const { config } of HeadFrameFGUtils.getCFGHeadFrames().values()) {
      if (!config.Attribute || !this.checkHeadFrameIdIsUnlock(config.Id)) continue;
      const name = AttributeCFGUtils.getCFGAttribute(config.Attribute.Id)?.Name;
      const key = BASE_ATTR[name as keyof typeof BASE_ATTR];
      if (key) sums.set(key, (sums.get(key) ?? 0) + config.Attribute.value);
    }
    return [...sums].map(([key, val]) => ({ key, val }));
  }

  // Red points: something locked whose item lies in the bag

  rdpCheckHead(): boolean {
    return [...HeadCFGUtils.getCFGHeads().values()].some(({ config }) => this.rdpCheckHeadChooseItem(config.Id));
  }

  rdpCheckHeadFrame(): boolean {
    const frames = [...HeadFrameFGUtils.getCFGHeadFrames().values()];
    return frames.some(({ config }) => this.rdpCheckHeadFrameChooseItem(config.Id));
  }

  rdpCheckHeadChooseItem(headId?: number): boolean {
    if (!headId || this.checkHeadIdIsUnlock(headId)) return false;
    const cost = this.getHeadUnlockCost(headId);
    return cost !== false && player.ownNum(cost.Id) >= cost.num;
  }

  rdpCheckHeadFrameChooseItem(frameId?: number): boolean {
    if (!frameId || this.checkHeadFrameIdIsUnlock(frameId)) return false;
    const cost = this.getHeadFrameUnlockCost(frameId);
    return cost !== undefined && player.ownNum(cost.Id) >= cost.num;
  }

  // Requests. The new state arrives in a notice of its own.

  requestRoleHeadUnlock(headId: number, done?: Done): Promise<void> {
    return this.ask(request('HEAD_UNLOCK', { unlockType: 1, headId }), done);
  }

  requestRoleHeadFrameUnlock(headFrameId: number, done?: Done): Promise<void> {
    return this.ask(request('HEAD_UNLOCK', { unlockType: 2, headFrameId }), done);
  }

  /** Shows a head, or with `isThird` 1 the picture of the platform's account. */
  requestRoleHeadUse(headId: number | undefined, isThird: 0 | 1 = 0, done?: Done): Promise<void> {
    return this.ask(request('HEAD_ID_SET', { headId, isThird }), done);
  }

  requestRoleHeadFrameUse(headFrameId: number, done?: Done): Promise<void> {
    return this.ask(request('HEAD_FRAME_ID_SET', { headFrameId }), done);
  }

  /** Tells the server the address of the picture that the platform's account has. */
  async requestPlatformHeadUrl(headUrl: string, done?: Done): Promise<void> {
    if (!isAvatarUrl(headUrl)) return;
    await this.ask(request('HEAD_THIRD_PART_INFO_CHANGE', { headUrl }), done);
  }

  private async ask(answer: Promise<unknown>, done?: Done): Promise<void> {
    try {
      await answer;
    } catch (error) {
      showFailure(error);
      done?.(false);
      return;
    }
    done?.(true);
  }
}

function isSurplus({ Resolve, Time }: { Resolve: readonly unknown[]; Time: number }): boolean {
  return Resolve.length > 0 && Time === 0;
}

export const G_RoleHeadData = makeData('RoleHeadData', RoleHeadData);

const anyHead = () => G_RoleHeadData.rdpCheckHeadFrame() || G_RoleHeadData.rdpCheckHead();
supplyRedPoints({
  SETTING_ENTRACE: anyHead,
  ROLE_HEAD_SETTING: anyHead,
  ROLE_HEAD_FRAME: () => G_RoleHeadData.rdpCheckHeadFrame(),
  ROLE_HEAD: () => G_RoleHeadData.rdpCheckHead(),
  ROLE_HEAD_CHOOSE_FRAME_ITEM: (id: number) => G_RoleHeadData.rdpCheckHeadFrameChooseItem(id),
  ROLE_HEAD_CHOOSE_ITEM: (id: number) => G_RoleHeadData.rdpCheckHeadChooseItem(id),
});
