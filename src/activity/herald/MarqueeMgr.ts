import { App } from '../../core/App';
import { makeData } from '../../core/DataMgr';
import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import { CMD, serverproto } from '../../net/schema';

const { FirstRecharge, MonthCard, ForeverCard, Fund_Base, Fund_train } = serverproto.MarqueeType;
/** Rows of `MarqueeCfg` that tell of somebody's purchase. */
const purchases: readonly number[] = [FirstRecharge, MonthCard, ForeverCard, Fund_Base, Fund_train];

/** Queues the lines for the marquee and hands them out one at a time. */
export class MarqueeMgr extends SingleBase {
  private queue: serverproto.GMNoticeInfo[] = [];
  /** Handed out and not reported as ended. */
  private running: serverproto.GMNoticeInfo | undefined;

  override init(): void {
    super.init();
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_WEB_GM_NOTICE_NTF, this.onNoticeNtf, this);
  }

  override clear(): void {
    this.queue = [];
    this.running = undefined;
  }

  onNoticeNtf({ noticeInfo }: serverproto.SCWebGmNoticeNtf): void {
    if (!noticeInfo || (App.instance.isAudit && purchases.includes(noticeInfo.typ))) return;
    this.queue.push(noticeInfo);
    this.check();
  }

  check(): void {
    if (this.running) return;
    this.running = this.queue.shift();
    if (this.running) EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.NOTICE_CHANGE, this.running);
  }

  end(): void {
    this.running = undefined;
    this.check();
  }

  /** A marquee has appeared: a line that was handed out while there was none is handed out again. */
  resume(): void {
    if (this.running) this.queue.unshift(this.running);
    this.end();
  }
}

export const G_MarqueeMgr = makeData('MarqueeMgr', MarqueeMgr);
