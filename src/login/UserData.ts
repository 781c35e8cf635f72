import { equipAutoMode, fishAutoMode } from '../core/autoMode';
import { httpRequest } from '../core/common/http';
import { registerData } from '../core/DataMgr';
import { EPlatform, noticeUrl } from '../core/Define';
import { ETransmitDataKey, type JOB_ID } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { LocalStorage } from '../core/LocalStorage';
import { logger } from '../core/Logger';
import { neighbour } from '../core/neighbour';
import { followServer } from '../core/newVersion';
import { G_PACK_SUBCHANNEL } from '../core/PackDefine';
import { G_TimerData } from '../core/TimerData';
import { GlobalCFGUtils } from '../data/access/GlobalCFGUtils';
import { TABLES_VERSION } from '../data/access/globalDescriptors';
import { host } from '../engine';
import { Refusal } from '../net/Refusal';
import { request } from '../net/request';
import { CMD, serverproto } from '../net/schema';
import { transmitData, WS } from '../net/WS';
import { GameMgr } from '../ui/GameMgr';
import { type Notice, readNotices } from './notices/notices';
import { SkipList } from './SkipList';
import { G_ServerListData } from './servers/ServerListData';

/** The account that signs in at the game server. */
export interface LoginInfo {
  openId: string;
  /** The publisher's second id on the chat platforms. */
  wxOpenId: string;
  /** Always empty: no password leaves the account service's form, and none is kept. */
  password: string;
  platform: string;
  devicecode: string;
  /** Proves that the account is the player's own. */
  platformToken: string;
}

/** The name of the tables by which this program shows its prices. */
const ownTables = () => String(GlobalCFGUtils.get(TABLES_VERSION) ?? '');

const nobody: LoginInfo = {
  openId: '',
  wxOpenId: '',
  password: '',
  platform: '',
  devicecode: '',
  platformToken: '',
};

/** The role's account side, as the start-up notice tells it. */
export interface UserBase {
  /** The role id as decimal text; absent while no role is in the game. */
  id?: string;
  nick_name: string;
  desc: string;
  sex: number;
  country: number;
  ban_time: number;
  ban_type: number;
  chat_ban_time: number;
  chat_ban_type: number;
  total_recharge: number;
  day_recharge: number;
  last_recharge_time: number;
  total_online_time: number;
  online_stamp: number;
  heroId: number;
  /** Milliseconds since 1970. */
  create_time: number;
}

const { ERROR_OK, ERROR_ROLE_NOT_FOUND } = serverproto.ErrorCode;

/** Milliseconds that the notices may take. */
const timeLimit = 10_000;

/** The account and role that are signed in, and the requests that concern them. */
export class UserData {
  static readonly Instance = new UserData();

  loginInfo = nobody;
  userBase: Partial<UserBase> = {};
  /** Whether the role of the present login has arrived. */
  getStartup = false;
  /** What the server gave to go on with this session on another connection. */
  private session = '';
  private readonly skips = new SkipList((value, opt) => transmitData(ETransmitDataKey.SKIP_ANIM, value, opt));

  /** When the main scene starts, and again after a login that followed a lost connection. */
  init(): void {
    const { NetEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ROLE_BASE_INFO_NTF, this.onNTFRoleBaseInfo, this);
  }

  /** Drops the role of the player who signed out. The account stays, so that another server can be chosen. */
  clear(): void {
    this.userBase = {};
    this.getStartup = false;
    this.session = '';
    this.skips.clear();
  }

  get openId(): string {
    return this.loginInfo.openId;
  }

  get wxOpenId(): string {
    return this.loginInfo.wxOpenId;
  }

  get pwdStr(): string {
    return this.loginInfo.password;
  }

  /** The role id as decimal text. */
  get id(): string | undefined {
    return this.userBase.id;
  }

  isSelf(uid: { toString(): string }): boolean {
    return String(uid) === this.id;
  }

  /** The icon of the hero in use. */
  getHeadImgUrl(): string {
    return neighbour('HeroData')?.getHeroIcon(this.userBase.heroId ?? 0) ?? '';
  }

  setLoginInf(openId = '', wxOpenId = '', password = '', platform = '', devicecode = '', platformToken = ''): void {
    this.loginInfo = { openId, wxOpenId, password, platform, devicecode, platformToken };
  }

  /** Forgets the account, too. */
  forgetAccount(): void {
    this.loginInfo = nobody;
  }

  // Requests

  /**
   * Signs in at the chosen server. The reply says whether the account has a role there.
   * Rejects with a `Refusal`, also when no server is chosen.
   */
  async login(info = this.loginInfo): Promise<serverproto.SCLoginAck> {
    this.loginInfo = info;
    const selectZone = G_ServerListData.__chooseServerId__;
    if (!selectZone) {
      GameMgr.Instance.showError('svrlist get svrid error!!');
      throw new Refusal(0);
    }
    this.getStartup = false;
    const message = new serverproto.CSLoginReq({
      openId: info.openId,
      wxOpenId: info.wxOpenId,
      platform: info.platform || EPlatform.VCHECK,
      platformCode: info.devicecode,
      platformToken: info.platformToken,
      subPlatform: G_PACK_SUBCHANNEL,
      selectZone,
      client: WS.client,
      restores: WS.restoresItself,
      tables: ownTables(),
    });
    const reply = await WS.sendMsg(CMD.CS_LOGIN_REQ, message, CMD.SC_LOGIN_ACK, () => {});
    if (!reply || (reply.error !== ERROR_OK && reply.error !== ERROR_ROLE_NOT_FOUND)) {
      throw new Refusal(reply?.error ?? 0);
    }
    this.session = reply.session;
    this.comparePrices(reply);
    void G_TimerData.requestServerTime();
    return reply;
  }

  /** Goes on with the session on a new connection. The reply's code says whether the server still knows it. */
  async reconnect(): Promise<serverproto.SCReconnectAck> {
    const message = new serverproto.CSReconnectReq({
      platform: EPlatform.VCHECK,
      uid: this.id ?? '0',
      openId: this.openId,
      session: this.session,
    });
    const reply = await WS.sendMsg(CMD.CS_RECONNECT_REQ, message, CMD.SC_RECONNECT_ACK, () => {});
    if (!reply) throw new Refusal(0);
    if (reply.error === ERROR_OK) this.comparePrices(reply);
    void G_TimerData.requestServerTime();
    return reply;
  }

  /** What the player has asked for at old prices is not asked again at others. */
  private comparePrices({ tables }: { tables: string }): void {
    if (followServer(tables, ownTables())) WS.forget();
  }

  /** Creates the account's role on the server. The reply's code says whether that went well; rejects without one. */
  async choseRole(jobId: JOB_ID): Promise<serverproto.SCCreateRoleAck> {
    const message = new serverproto.CSCreateRoleReq({
      jobId,
      openId: this.openId,
      invitationCode: neighbour('WelfareData')?.inviteCode ?? '',
    });
    const reply = await WS.sendMsg(CMD.CS_CREATE_ROLE_REQ, message, CMD.SC_CREATE_ROLE_ACK, () => {});
    if (!reply) throw new Refusal(0);
    return reply;
  }

  async sendRenameReq(name: string): Promise<serverproto.SCRenameAck> {
    const reply = await request('RENAME', { name });
    this.userBase.nick_name = name;
    return reply;
  }

  sendGiftRewardReq(giftCode: string): Promise<serverproto.SCGiftRewardAck> {
    return request('GIFT_REWARD', { giftCode, uuid: this.id });
  }

  /** Reads (`opt` 1) or writes (2) a short text that the server keeps for the role. */
  async sendTransmitDataReq(key: ETransmitDataKey, value: string, opt: 1 | 2): Promise<{ value: string }> {
    return { value: await transmitData(key, value, opt) };
  }

  /** What the publisher has to tell. Rejects with 0 when it cannot be read. */
  async getNotice(): Promise<Notice[]> {
    const server = G_ServerListData.__chooseServerId__ ?? '';
    const address = `${noticeUrl}timesamp=${host().wallClock()}&serverid=${server}`;
    logger.log('getNotice', address);
    try {
      return readNotices(JSON.parse(await httpRequest(address, {}, 'GET', undefined, timeLimit)));
    } catch (error) {
      logger.warn('No notices', error);
      return Promise.reject(0);
    }
  }

  // Animations that the player skips

  get skipAnimList(): readonly number[] {
    return this.skips.list;
  }

  /** For the role that enters the game. */
  initSkipAnimData(): Promise<void> {
    this.skips.clear();
    return this.skips.read();
  }

  isHaveSkipAnim(id: number): boolean {
    return this.skips.list.includes(id);
  }

  saveSkipAnim(id: number, on = true): Promise<void> {
    return this.skips.set(id, on);
  }

  /** Reads the role's choices for the automatic modes. Once for each login: another role has other choices. */
  loginRest(): void {
    const equipment = neighbour('EquipData');
    if (equipment) Object.assign(equipment, { _powerLowTips: true, autoMode: equipAutoMode() });
    const fishing = neighbour('FishData');
    if (fishing) fishing.autoMode = fishAutoMode();
  }

  // Notices

  private onStartup({ roleBase, createTime }: serverproto.SCStartupInfoNtf): void {
    if (!roleBase) return;
    this.userBase = {
      id: String(roleBase.id),
      nick_name: roleBase.nickName,
      desc: roleBase.desc,
      sex: roleBase.sex,
      country: roleBase.country,
      ban_time: Number(roleBase.banTime),
      ban_type: roleBase.banType,
      chat_ban_time: Number(roleBase.chatBanTime),
      chat_ban_type: roleBase.chatBanType,
      total_recharge: Number(roleBase.totalRecharge),
      day_recharge: Number(roleBase.dayRecharge),
      last_recharge_time: Number(roleBase.lastRechargeTime),
      total_online_time: Number(roleBase.totalOnlineTime),
      online_stamp: Number(roleBase.onlineStamp),
      heroId: roleBase.heroId,
      create_time: Number(createTime),
    };
    // From here on the role's own values in the local store are read and written.
    LocalStorage.set('cur_user_uid', this.userBase.id, true);
    this.getStartup = true;
  }

  private onNTFRoleBaseInfo({ roleBase }: serverproto.SCRoleBaseInfoNtf): void {
    if (roleBase) this.userBase.heroId = roleBase.heroId;
  }
}

registerData('UserData', () => UserData.Instance);
