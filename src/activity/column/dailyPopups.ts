import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { GuideData } from '../../adventure/guide/GuideData';
import { ETransmitDataKey } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { TimeMgr } from '../../core/TimeMgr';
import { G_TimerData } from '../../core/TimerData';
import { UserTransmitData } from '../../core/UserTransmitData';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';

/** Whether the time under a local key lies in the server's present calendar day. */
export function stampedToday(key: string): boolean {
  return G_TimerData.checkSameDay(Number(LocalStorage.get(key) ?? 0), TimeMgr.Instance.serverTime);
}

/** For popups that log their opening. */
export const openedToday = (page: PageName): boolean => stampedToday(`OPEN_UI/${page}`);

/** Opens a window if that is still due when its turn comes. */
export type DailyPopup = () => unknown;

/**
 * The windows that entrances open by themselves. They come one after another, and only while the main screen is free:
 * none covers a battle, a guide or the presentation of a new function.
 */
export class DailyPopups {
  private readonly waiting = new Set<DailyPopup>();
  private busy = false;

  add(popup: DailyPopup): void {
    this.waiting.add(popup);
  }

  /** Called every second. */
  async next(): Promise<void> {
    const [popup] = this.waiting;
    if (!popup || this.busy || !isScreenFree()) return;
    this.busy = true;
    try {
      const key = ETransmitDataKey.NO_DAILY_POPUPS;
      if (UserTransmitData.get(key) === undefined) await UserTransmitData.request(key);
      if (!isScreenFree()) return;
      this.waiting.delete(popup);
      if (!UserTransmitData.get(key)) await popup();
    } catch (error) {
      logger.warn('A daily popup was left out', error);
    } finally {
      this.busy = false;
    }
  }
}

function isScreenFree(): boolean {
  return UIFramework.instance.isUImain() && !GuideData.Instance.isLeading && !G_FunUnlockMgr.isRunning;
}
