import { ShareHandle } from '../../ChannelSdk/ShareHandle';
import { getRandItem } from '../../core/common/values';
import { E_SHARE_BEHAVIOR, EGlobalId, SHARE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { supplyPlayer } from '../../data/player';
import { game, host } from '../../engine';
import { CMD, serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { SpeicalRight } from './SpeicalRight';

/** After this many failures in a row a share always counts. */
const maxFailures = 3;

/** The attempts of one share key. */
export class ShareDetail {
  /** When the last one began, in milliseconds of the local clock. */
  startTime = 0;
  /** Failures in a row. */
  failed = 0;

  onShareSucc(): void {
    this.failed = 0;
  }

  onShareFail(): void {
    this.failed++;
  }
}

/**
 * Runs a rewarded video or a share for a function. Every attempt ends in `SHARE_MSG.ON_SHARE`, on which the feature asks
 * the server for its free use.
 */
export class ShareMgr {
  /** By share key. */
  static readonly shares = new Map<string, ShareDetail>();
  static shareFailContent: string[] = [];
  private static _inited = false;

  static init(): void {
    const keys = String(TableHelper.getGlobalValue(EGlobalId.failedShareTexts) ?? '').split(';');
    ShareMgr.shareFailContent = keys.flatMap(key =>
      TableHelper.getTableRow('LanguageCfg', key, 'Key') ? [i18nLanguage(key)] : [],
    );
    ShareMgr._inited = true;
  }

  static share(funcId: number, shareKey: string, args?: unknown): void {
    if (ShareHandle.share(funcId, shareKey, args)) detailOf(shareKey).startTime = game.time;
  }

  /** Owners of a card skip the video. */
  static viewAd(funcId: number, value: string, args?: unknown): void {
    if (SpeicalRight.lifeTimeRight || SpeicalRight.monthTimeRight) {
      ShareMgr.shareSucc(funcId, E_SHARE_BEHAVIOR.AD, value, args);
    } else ShareHandle.viewAD(funcId, value, args);
  }

  /** Starts the behaviour at an index of the function's row. */
  static shareById(funcId: number, index: number): void {
    const row = TableHelper.getTableRow('AdvertisementCfg', funcId);
    const value = row?.values[index] ?? '';
    if (row?.behaviors[index] === E_SHARE_BEHAVIOR.AD) ShareMgr.viewAd(funcId, value, String(funcId));
    else if (row?.behaviors[index] === E_SHARE_BEHAVIOR.SHARE) ShareMgr.share(funcId, value, String(funcId));
  }

  /** For a free task `args` is the task's id. */
  static shareSucc(funcId: number, behavior: E_SHARE_BEHAVIOR, _value: string, args?: unknown): void {
    if (funcId === serverproto.TaskEvent.Free_Task && args) {
      const finish = new serverproto.CSRoleFreeTaskFinishReq({ taskId: Number(args) });
      void WS.sendMsg(CMD.CS_ROLE_FREE_TASK_FINISH_REQ, finish);
    }
    EventMgr.Instance.GameEvent.Dispatch(SHARE_MSG.ON_SHARE, funcId, behavior, true, args);
  }

  /** No platform tells whether the player has shared: the longer the player was away, the likelier it counts. */
  static fakeShareSucc(shareKey: string): boolean {
    const detail = detailOf(shareKey);
    const roll = Math.random();
    const seconds = host().platform === 'wechat' ? (game.time - detail.startTime) / 1000 : 3 * Math.random();
    const chance = seconds < 2 ? 0 : seconds < 5 ? 0.4 : 0.8;
    const counts = detail.failed >= maxFailures || roll < chance;
    if (counts) detail.onShareSucc();
    else detail.onShareFail();
    return counts;
  }

  static getFailContent(): string {
    if (!ShareMgr._inited) ShareMgr.init();
    const texts = ShareMgr.shareFailContent;
    return getRandItem(texts) ?? '';
  }
}

function detailOf(shareKey: string): ShareDetail {
  let detail = ShareMgr.shares.get(shareKey);
  if (!detail) ShareMgr.shares.set(shareKey, (detail = new ShareDetail()));
  return detail;
}

ShareHandle.ShareMgr = ShareMgr;
supplyPlayer({ viewAd: ShareMgr.viewAd, share: ShareMgr.share });
