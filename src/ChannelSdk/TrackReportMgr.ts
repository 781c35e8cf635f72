import { ELocalStorage } from '../core/ELocalStorage';
import { SDK_REPORT_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { LocalStorage } from '../core/LocalStorage';
import { host } from '../engine';
import { G_ServerListData } from '../login/servers/ServerListData';
import { UserData } from '../login/UserData';
import { SdkHelper } from './SdkHelper';

/** What the publisher tells about the card of a share function. */
interface ShareData {
  trigger?: { tag?: string; type?: string };
  content?: { material_id?: string; material_type?: string };
  strategy?: { id?: string; share_type?: string };
}

/** How many chest requests make one report. */
const battlesPerReport = 1;

/** Turns events of the game into analytics events of the publisher. Before the login they are lost. */
export class TrackReportMgr {
  /** Chest requests since the last report. */
  static BattleNum = 0;

  /** Called whenever the login screen loads. */
  static init(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(SDK_REPORT_MSG.track_video_ad, TrackReportMgr.ontrack_video, TrackReportMgr);
    GameEvent.Register(SDK_REPORT_MSG.track_login, TrackReportMgr.ontrack_login, TrackReportMgr);
    GameEvent.Register(SDK_REPORT_MSG.track_role_create, TrackReportMgr.ontrack_role_create, TrackReportMgr);
    GameEvent.Register(SDK_REPORT_MSG.track_play, TrackReportMgr.ontrack_play, TrackReportMgr);
    GameEvent.Register(SDK_REPORT_MSG.track_share, TrackReportMgr.ontrack_share, TrackReportMgr);
    GameEvent.Register(SDK_REPORT_MSG.track_forceguide, TrackReportMgr.ontrack_forceguide, TrackReportMgr);
    GameEvent.Register(SDK_REPORT_MSG.track_battle_5, TrackReportMgr.ontrack_Battle5, TrackReportMgr);
  }

  /** `stage` is 0 before a video and 1 after it, whatever came of it. */
  static ontrack_video(stage: number, adUnit: string): void {
    const { openId, id, userBase } = UserData.Instance;
    track(SDK_REPORT_MSG.track_video_ad, {
      openid: openId,
      userid: id,
      isbegin: stage <= 0 ? 1 : 0,
      iscomplte: stage,
      nickname: userBase.nick_name,
      eventname: adUnit,
    });
  }

  static ontrack_login(step: number): void {
    track(SDK_REPORT_MSG.track_login, { openid: account(), step: String(step) });
  }

  static ontrack_role_create(created: boolean): void {
    track(SDK_REPORT_MSG.track_role_create, {
      first_create_role: created,
      role_id: UserData.Instance.id,
      game_serve_id: String(G_ServerListData.__chooseServerId__),
    });
  }

  static ontrack_play(): void {
    track(SDK_REPORT_MSG.track_play, { first_play: true });
  }

  /** Says which of the publisher's cards was shared, so it asks for that first. */
  static ontrack_share(shareValue: string, ok: boolean): void {
    const Cb = (known: boolean, result?: unknown) => {
      if (!known) return;
      const { trigger, content, strategy } = (result as { data?: ShareData } | undefined)?.data ?? {};
      track(SDK_REPORT_MSG.track_share, {
        func: trigger?.tag,
        user_id: UserData.Instance.id,
        material_id: content?.material_id,
        material_type: content?.material_type,
        strategy_id: strategy?.id,
        strategy_type: strategy?.share_type,
        trigger_type: trigger?.type,
        trigger_tag: trigger?.tag,
        share_time: new Date(host().wallClock()).toISOString(),
        result: String(ok),
      });
    };
    SdkHelper.GetShareData({ args: { func: shareValue }, Cb });
  }

  static ontrack_forceguide(step: number): void {
    track(SDK_REPORT_MSG.track_forceguide, { openid: account(), guideid: String(step) });
  }

  static ontrack_Battle5(): void {
    TrackReportMgr.BattleNum++;
    if (TrackReportMgr.BattleNum < battlesPerReport) return;
    TrackReportMgr.BattleNum = 0;
    track(SDK_REPORT_MSG.track_battle_5, { role_id: UserData.Instance.id });
  }
}

function track(event: SDK_REPORT_MSG, properties: Record<string, unknown>): void {
  SdkHelper.GetSDK()?.SdkTrack({ args: { event, properties } });
}

/** The account, even when the stored test account is playing. */
function account(): string {
  return UserData.Instance.openId || String(LocalStorage.get(ELocalStorage.account, true) ?? '');
}
