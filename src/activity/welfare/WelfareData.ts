import { GuideData } from '../../adventure/guide/GuideData';
import { SdkHelper } from '../../ChannelSdk/SdkHelper';
import { ThirdSDK } from '../../ChannelSdk/ThirdSDK';
import { App, E_APP_ABILITY } from '../../core/App';
import { makeData } from '../../core/DataMgr';
import { ELocalStorage } from '../../core/ELocalStorage';
import { COMMON_MSG, DATA_CHANGE, EUnlockId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import { SingleBase } from '../../core/SingleFactory';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { player } from '../../data/player';
import { host } from '../../engine';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { openUITeam } from '../../ui/page/opening';
import { strongest, type Waiting } from '../../ui/redpoint/checks';

const { WelfareTypeDesktop, WelfareTypeGameCircle, WelfareTypeShareToGroup, WelfareTypeSubscribe } =
  serverproto.WelfareType;

/** Launch scenes of the platform: the desktop icon, and cards that were shared. */
const iconScene = 1023;
const shareScenes = [1008, 1036, 1044];

const isWechat = () => host().platform === 'wechat';

/** The date of a server second on this device. */
const localDate = (seconds = TimeMgr.Instance.serverTimeSec) => new Date(seconds * 1000).toDateString();

function changed(): void {
  const { GameEvent } = EventMgr.Instance;
  GameEvent.Dispatch(DATA_CHANGE.WELFARE_CHANGE);
  GameEvent.Dispatch(COMMON_MSG.DATA_CHANGE, DATA_CHANGE.WELFARE_CHANGE);
}

/** The share template of an `AdvertisementCfg` row; nothing without the row. */
function templateOf(funcId: number, fallback: string): string | undefined {
  const row = TableHelper.getConfig('AdvertisementCfg', funcId);
  if (!row) logger.error(`找不到配置AdvertisementCfg ${funcId}`);
  return row && (row.Value || fallback);
}

/** Rewards for what the player does on the chat platform, for invitations, and for how the game was started. */
export class WelfareData extends SingleBase {
  /** By `WelfareType`. */
  welfare: serverproto.RoleWelfare['welfare'] = {};
  roleInvitation: serverproto.RoleInvitation | undefined;
  isIconLaunch = false;
  isShareLaunch = false;
  /** The code of the player who sent the invitation; it is passed on when the role is made. */
  inviteCode = '';

  override init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_WELFARE_CHANGE_NTF, this.onWelfare, this);
    NetEvent.Register(CMD.SC_INVITATION_CHANG_NTF, this.onInvitation, this);
  }

  /** What is known from the launch outlasts a logout. */
  override clear(): void {
    this.welfare = {};
    this.roleInvitation = undefined;
  }

  /** With the scene from which the platform has started the game. */
  noteLaunch(scene: number): void {
    this.isIconLaunch = scene === iconScene;
    this.isShareLaunch = shareScenes.includes(scene);
  }

  /** Whenever the game comes back to the front. */
  noteReturn(scene: number): void {
    if (scene === iconScene) this.isIconLaunch = true;
    else if (shareScenes.includes(scene)) this.isShareLaunch = true;
    else return;
    changed();
  }

  /** Server seconds of the last visit to the game circle popup; 0 for never. */
  get clickGameClubTime(): number {
    return Number(LocalStorage.get(ELocalStorage.clickGameClubTime) ?? 0);
  }

  set clickGameClubTime(seconds: number) {
    LocalStorage.set(ELocalStorage.clickGameClubTime, seconds);
    changed();
  }

  /** The same for the group share, when the hub has opened it. */
  get clickShareGiftTime(): number {
    return Number(LocalStorage.get(ELocalStorage.shareGiftTime) ?? 0);
  }

  set clickShareGiftTime(seconds: number) {
    LocalStorage.set(ELocalStorage.shareGiftTime, seconds);
    changed();
  }

  isReceivedReward(type: serverproto.WelfareType): boolean {
    return this.welfare[type]?.claim === 1;
  }

  /** In Alipay there is nothing but the invitations, and on iPhones WeChat does not tell of a start from the desktop. */
  isOffered(type: serverproto.WelfareType): boolean {
    if (host().platform === 'alipay') return type === WelfareTypeSubscribe;
    return type !== WelfareTypeDesktop || ThirdSDK.platform !== 'ios';
  }

  /** The red point of one kind. Game circle and group share invite each day, also while there is nothing to take. */
  isHaveRewardByType(type: serverproto.WelfareType): Waiting {
    if (!this.isOffered(type)) return false;
    const claimed = this.isReceivedReward(type);
    if (type === WelfareTypeGameCircle) {
      return localDate(this.clickGameClubTime) !== localDate() && (claimed ? 'hint' : true);
    }
    if (claimed) return false;
    if (type === WelfareTypeDesktop) return this.isIconLaunch;
    if (type !== WelfareTypeShareToGroup) return false;
    return this.isShareLaunch || (localDate(this.clickShareGiftTime) !== localDate() && 'hint');
  }

  isHaveReward(): Waiting {
    const kinds = [WelfareTypeGameCircle, WelfareTypeDesktop, WelfareTypeShareToGroup];
    return strongest(kinds.map(type => this.isHaveRewardByType(type)));
  }

  /** How many friends the player's invitation has brought. */
  getInvateNum(): number {
    return Object.keys(this.roleInvitation?.roleInvitation ?? {}).length;
  }

  /** Opens the group share by itself, once a day. */
  checkShareToGroup(): void {
    const key = `${ELocalStorage.shareToGroup}${localDate()}`;
    if (!player.isFunUnlock(EUnlockId.groupShare) || LocalStorage.get(key)) return;
    if (this.isReceivedReward(WelfareTypeShareToGroup) || GuideData.Instance.isForce()) return;
    if (!App.instance.hasAbility(E_APP_ABILITY.SHARE) || !this.isOffered(WelfareTypeShareToGroup)) return;
    void openUITeam('UI_ShareToGroup');
    LocalStorage.set(key, 1);
  }

  // The platform

  shareInviteFriend(funcId: number): void {
    const func = templateOf(funcId, 'YaoQing');
    const code = this.roleInvitation?.invitationCode;
    if (!func) return;
    if (!code) {
      logger.error('The role has no invitation code');
      return;
    }
    SdkHelper.GetSDK()?.SdkShare({
      args: { func, transmits: `invateCode=${code}` },
      Cb: ok => logger.log('Invitation shared:', ok),
    });
  }

  /** `done` runs on success only. */
  shareToGroup(funcId: number, done: (result: unknown) => void): void {
    const func = templateOf(funcId, 'Qunfenxiang');
    if (!func || !isWechat()) return;
    SdkHelper.GetSDK()?.SdkShare({
      args: { func },
      Cb: (ok, result) => (ok ? done(result) : logger.log('The group share failed', result)),
    });
  }

  /** Asks the platform for consent to a reminder. `done` runs once the player agrees, or at once where nobody asks. */
  reqSaveNotifySetting(templateId: string, ask: boolean, done: () => void): void {
    const consents = ask && templateId ? host().miniGame?.consents : undefined;
    if (!consents) {
      done();
      return;
    }
    consents.subscribeMessages([templateId]).then(
      answers => {
        if (answers[templateId] === 'accept') done();
      },
      error => logger.log('No consent was asked', error),
    );
  }

  // Requests: each rejects with a `Refusal`.

  reqWelfareReward(welfareType: serverproto.WelfareType): Promise<serverproto.SCWelfareRewardGetAck> {
    return request('WELFARE_REWARD_GET', { welfareType });
  }

  /** `id` is the tier's number of friends. */
  reqInvateFriendReward(id: number): Promise<serverproto.SCInvitationRewardGetAck> {
    return request('INVITATION_REWARD_GET', { id });
  }

  // Notices

  private onStartup({ roleWelfare, roleInvitation }: serverproto.SCStartupInfoNtf): void {
    this.welfare = roleWelfare?.welfare ?? {};
    this.roleInvitation = roleInvitation ?? undefined;
    // After a lost connection, open windows may be behind.
    changed();
  }

  private onWelfare({ data }: serverproto.SCWelfareChangeNtf): void {
    this.welfare = data?.welfare ?? {};
    changed();
  }

  private onInvitation({ data }: serverproto.SCInvitationChangNtf): void {
    this.roleInvitation = data ?? undefined;
    changed();
  }
}

export const G_WelfareData = makeData('WelfareData', WelfareData);
