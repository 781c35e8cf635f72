import { ELocalStorage } from '../core/ELocalStorage';
import { LocalStorage } from '../core/LocalStorage';
import { request } from '../net/request';
import type { serverproto } from '../net/schema';
import { FishRecord } from './FishRecord';
import type { E_FISH_HANDLETYPE, E_FISH_UPGRADE_TYPE } from './fishRules';

/** The requests of `FishData`. Each rejects with a `Refusal`; the changed record has arrived before its reply. */
export class FishRequests extends FishRecord {
  /** Ends with the answer to the last decision about a catch. Before it nobody knows what hangs on the hook. */
  protected decided: Promise<unknown> = Promise.resolve();

  /** Whether a replaced fish is broken down at once. Otherwise it comes back onto the hook. */
  get autoCompare(): boolean {
    return Boolean(LocalStorage.get(ELocalStorage.fishAutoCompare));
  }

  set autoCompare(on: boolean) {
    LocalStorage.set(ELocalStorage.fishAutoCompare, on ? '1' : '');
  }

  /** Casts the selected bait. The reply names the catch. */
  fish_get(): Promise<serverproto.SCFishingAck> {
    return request('FISHING', { baitId: this.curBaitId });
  }

  /** `targetId` is the tank fish that the catch replaces. */
  fish_handle(handleType: E_FISH_HANDLETYPE, id: number, targetId = 0): Promise<serverproto.SCFishingResultHandleAck> {
    const reply = request('FISHING_RESULT_HANDLE', { handleType, id, targetId, decompose: this.autoCompare });
    this.decided = reply.catch(() => {});
    return reply;
  }

  fish_levelUp(upgradeType: E_FISH_UPGRADE_TYPE): Promise<serverproto.SCFishingUpgradeAck> {
    return request('FISHING_UPGRADE', { upgradeType });
  }

  fish_setBait(itemId: number): Promise<serverproto.SCFishingBaitSelectAck> {
    return request('FISHING_BAIT_SELECT', { baitCfgId: itemId });
  }

  fish_taskRefresh(): Promise<serverproto.SCFishingTaskRefreshAck> {
    return request('FISHING_TASK_REFRESH');
  }

  fish_taskReward(orderId: number): Promise<serverproto.SCFishingTaskRewardAck> {
    return request('FISHING_TASK_REWARD', { taskIdx: orderId });
  }
}
