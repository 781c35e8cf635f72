import { App, E_APP_ABILITY } from '../core/App';
import { E_SHARE_BEHAVIOR, SDK_REPORT_MSG, SHARE_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { i18nLanguage } from '../core/language';
import { Button, game, host } from '../engine';
import { showTips } from '../ui/feedback/tips';
import { SoundMgr } from '../ui/sound/SoundMgr';
import type { SdkParam } from './SdkBase';
import { SdkHelper } from './SdkHelper';

/** The rules of sharing. The registry of share functions sets itself in as `ShareHandle.ShareMgr`. */
export interface ShareRules {
  /** Whether a share counts, judged by how long the player was away: no platform tells. */
  fakeShareSucc(shareValue: string): boolean;
  /** What to say when it does not. */
  getFailContent(): string;
  /** Gives the player what the share or the video was for. */
  shareSucc(functionId: number, behavior: E_SHARE_BEHAVIOR, shareValue: string, shareArgs: unknown): void;
}

type Done = (ok: boolean, result?: unknown) => void;

/**
 * Milliseconds that a platform may take until its list of friends or its video covers the game. On a weak line a video
 * takes long to load, and the platform says nothing before its end.
 */
const coverTime = { share: 5000, video: 30_000 };

/** One share or one rewarded video: talks to the platform, tells the player and the analytics how it went. */
export class ShareHandle {
  static ShareMgr: ShareRules;
  /** Until then a further tap means the attempt that has begun, unless that ends sooner. */
  private static coveredBy = Number.NEGATIVE_INFINITY;

  /** Whether the platform is about to cover the game. The player is told, so that no button looks dead until then. */
  static checkBeginning(): boolean {
    const isBeginning = game.time < ShareHandle.coveredBy;
    if (isBeginning) void showTips('txt_ad_loading');
    return isBeginning;
  }

  /** Gives `done` for an attempt that may begin. */
  private static begin(kind: keyof typeof coverTime, done: Done): Done | undefined {
    if (ShareHandle.checkBeginning()) return undefined;
    ShareHandle.coveredBy = game.time + coverTime[kind];
    const { tapped } = Button;
    if (tapped) tapped.attempting = true;
    return (ok, result) => {
      ShareHandle.coveredBy = Number.NEGATIVE_INFINITY;
      if (tapped) tapped.attempting = false;
      // The request for the free use follows from that tap: the button waits for its answer.
      if (tapped) tapped.handle(() => done(ok, result));
      else done(ok, result);
    };
  }

  /** False when the tap means an attempt that has just begun. */
  static share(functionId: number, shareValue: string, shareArgs?: unknown): boolean {
    const done = ShareHandle.begin('share', ok => {
      EventMgr.Instance.GameEvent.Dispatch(SDK_REPORT_MSG.track_share, shareValue, ok);
      if (ok) {
        void showTips('分享成功');
        ShareHandle.ShareMgr.shareSucc(functionId, E_SHARE_BEHAVIOR.SHARE, shareValue, shareArgs);
      } else {
        void showTips(ShareHandle.ShareMgr.getFailContent());
        raise(functionId, E_SHARE_BEHAVIOR.SHARE, false, shareArgs);
      }
    });
    if (!done) return false;
    if (App.instance.hasAbility(E_APP_ABILITY.SHARE)) {
      SdkHelper.GetSDK()?.SdkShare(ShareHandle.createShareParam(shareValue, done));
    } else done(true);
    return true;
  }

  /** The ad unit is always that of the build. */
  static viewAD(functionId: number, shareValue: string, shareArgs?: unknown): void {
    const { GameEvent } = EventMgr.Instance;
    const done = ShareHandle.begin('video', (ok, result) => {
      SoundMgr.Instance?.resumeMusic();
      if (ok || isDevelopmentHost()) {
        ShareHandle.ShareMgr.shareSucc(functionId, E_SHARE_BEHAVIOR.AD, shareValue, shareArgs);
      } else {
        const code = (result as { data?: { errCode?: number } } | undefined)?.data?.errCode;
        void showTips(`${i18nLanguage('txt_ad_fail02')}${code === undefined ? '' : `Error${code}`}`);
        raise(functionId, E_SHARE_BEHAVIOR.AD, false, shareArgs);
      }
      GameEvent.Dispatch(SDK_REPORT_MSG.track_video_ad, 1, SdkHelper.adShareID);
    });
    if (!done) return;
    if (!App.instance.hasAbility(E_APP_ABILITY.VIDEO)) {
      done(true, {});
      return;
    }
    GameEvent.Dispatch(SDK_REPORT_MSG.track_video_ad, 0, SdkHelper.adShareID);
    SdkHelper.GetSDK()?.SdkRewardedVideoAd(ShareHandle.createViewADParam(SdkHelper.adShareID, done));
  }

  /** The adapter's own verdict does not count. */
  static createShareParam(shareValue: string, done: Done): SdkParam {
    return {
      args: { func: shareValue },
      Cb: (_ok, result) => done(ShareHandle.ShareMgr.fakeShareSucc(shareValue), result),
    };
  }

  static createViewADParam(adUnitId: string, done: Done): SdkParam {
    return { args: { adUnitId }, Cb: done };
  }
}

function raise(functionId: number, behavior: E_SHARE_BEHAVIOR, ok: boolean, shareArgs: unknown): void {
  EventMgr.Instance.GameEvent.Dispatch(SHARE_MSG.ON_SHARE, functionId, behavior, ok, shareArgs);
}

/** Where developers try the game there are no videos. */
function isDevelopmentHost(): boolean {
  return host().platform === 'editor' || host().platform === 'browser';
}
