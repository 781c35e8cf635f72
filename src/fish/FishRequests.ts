import { ELocalStorage } from '../core/ELocalStorage';
import { LocalStorage } from '../core/LocalStorage';
import { request } from '../net/request';
import { CMD, serverproto } from '../net/schema';
import { FishRecord } from './FishRecord';
import type { E_FISH_HANDLETYPE, E_FISH_UPGRADE_TYPE } from './fishRules';

/** The requests of `FishData`. Each rejects with a `Refusal`; the changed record has arrived before its reply. */
export class FishRequests extends FishRecord {
  /** Whether a replaced fish is broken down at once. Otherwise it comes back onto the hook. */
  get autoCompare(): boolean {
    return Boolean(LocalStorage.get(ELocalStorage.fishAutoCompare));
  }

  set autoCompare(on: boolean) {
    LocalStorage.set(ELocalStorage.fishAutoCompare, on ? '1' : '');
  }

  /** Casts the selected bait. The reply names the catch. */
  fish_get(): Promise<serverproto.SCFishingAck> {
    return request(CMD.CS_FISHING_REQ, new serverproto.CSFishingReq({ baitId: this.curBaitId }), CMD.SC_FISHING_ACK);
  }

  /** `targetId` is the tank fish that the catch replaces. */
  fish_handle(handleType: E_FISH_HANDLETYPE, id: number, targetId = 0): Promise<serverproto.SCFishingResultHandleAck> {
    const message = new serverproto.CSFishingResultHandleReq({ handleType, id, targetId, decompose: this.autoCompare });
    return request(CMD.CS_FISHING_RESULT_HANDLE_REQ, message, CMD.SC_FISHING_RESULT_HANDLE_ACK);
  }

  fish_levelUp(upgradeType: E_FISH_UPGRADE_TYPE): Promise<serverproto.SCFishingUpgradeAck> {
    const message = new serverproto.CSFishingUpgradeReq({ upgradeType });
    return request(CMD.CS_FISHING_UPGRADE_REQ, message, CMD.SC_FISHING_UPGRADE_ACK);
  }

  fish_setBait(itemId: number): Promise<serverproto.SCFishingBaitSelectAck> {
    const message = new serverproto.CSFishingBaitSelectReq({ baitCfgId: itemId });
    return request(CMD.CS_FISHING_BAIT_SELECT_REQ, message, CMD.SC_FISHING_BAIT_SELECT_ACK);
  }

  fish_taskRefresh(): Promise<serverproto.SCFishingTaskRefreshAck> {
    const message = new serverproto.CSFishingTaskRefreshReq();
    return request(CMD.CS_FISHING_TASK_REFRESH_REQ, message, CMD.SC_FISHING_TASK_REFRESH_ACK);
  }

  fish_taskReward(orderId: number): Promise<serverproto.SCFishingTaskRewardAck> {
    const message = new serverproto.CSFishingTaskRewardReq({ taskIdx: orderId });
    return request(CMD.CS_FISHING_TASK_REWARD_REQ, message, CMD.SC_FISHING_TASK_REWARD_ACK);
  }
}
