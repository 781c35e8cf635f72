import { App, E_APP_ABILITY } from '../core/App';
import { getUnixTimeStampBig } from '../core/common/dates';
import { httpRequest } from '../core/common/http';
import { cdnVersionURL } from '../core/Define';
import { SDK_REPORT_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { logger } from '../core/Logger';
import { NativeUtils } from '../core/NativeUtils';
import { neighbour, supplyNeighbour } from '../core/neighbour';
import { G_PACK_AD_UNIT, G_PACK_CHANNEL, G_PACK_PAY_URL, G_PACK_SUBCHANNEL, G_PACK_VERSION } from '../core/PackDefine';
import { WXHelper } from '../core/WXHelper';
import { host, type Point, type Size } from '../engine';
import { G_ServerListData } from '../login/servers/ServerListData';
import { UserData } from '../login/UserData';
import { showTips } from '../ui/feedback/tips';
import type { TextVerdict } from '../ui/forbiddenWords';
import { type AskAccount, BrowserSDK } from './BrowserSDK';
import type { ServiceResult } from './SDK/ServiceResult';
import type { SdkParam } from './SdkBase';
import { ThirdSDK } from './ThirdSDK';

/** The player who signed in, in whichever way. */
export interface SignedIn {
  /** The chat platforms and the account service name the account `openid`, the native shell `uid`. */
  openid?: string;
  uid?: string;
  tid?: string;
  devicecode?: string;
  /** Proves the account to a game server. */
  token?: string;
}

/** What the publisher is told about the role. All members are texts. */
export interface GameRoleInfo {
  serverId: string;
  serverName: string;
  roleId: string;
  roleName: string;
  /** Seconds since 1970. */
  roleCreateTime: string;
  roleLevel: string;
  vipLevel: string;
  rolePower: string;
  balance: string;
  guildId: string;
  guildName: string;
}

/** Milliseconds that the version record may take: the player waits behind a button. */
const versionTimeLimit = 5000;

/**
 * The one way to the services of the platform: accounts, payment, sharing, reports, clipboard.
 * The native shell serves Android and iOS, an adapter everything else.
 */
export class SdkHelper {
  /** The login uses the stored test account. */
  static isTestLogin = false;
  static isShowNotice = false;
  private static ThirdSDK: ThirdSDK | undefined;

  static get isBrowser(): boolean {
    return host().platform === 'browser';
  }

  static get isNative(): boolean {
    return host().platform === 'android' || host().platform === 'ios';
  }

  static get isWechat(): boolean {
    return host().platform === 'wechat';
  }

  static get IsAutoEnterGame(): boolean {
    return SdkHelper.isNative;
  }

  /** A new adapter to the platform's publisher. */
  static createSdk(): ThirdSDK {
    const facade = { isOutdated: () => SdkHelper.CompareVerByCdn() };
    return host().miniGame ? new ThirdSDK(facade) : new BrowserSDK(facade);
  }

  /** Called when the main scene starts. */
  static Init(): void {
    SdkHelper.ThirdSDK ??= SdkHelper.createSdk();
    EventMgr.Instance.GameEvent.Register(
      SDK_REPORT_MSG.track_levelup,
      () => SdkHelper.setGameRoleInfo(SDK_REPORT_MSG.track_levelup),
      SdkHelper,
    );
  }

  static GetSDK(): ThirdSDK | undefined {
    if (!SdkHelper.ThirdSDK) logger.error('[SDKHELP] SDK未初始化，获取接口！');
    return SdkHelper.ThirdSDK;
  }

  // Login

  /**
   * While the program still loads, begins what the login needs of the network.
   * Gives whether the player will be signed in without being asked for an account.
   */
  static prepareLogin(): boolean {
    if (SdkHelper.isNative) return true;
    SdkHelper.ThirdSDK ??= SdkHelper.createSdk();
    return SdkHelper.ThirdSDK.prepareLogin();
  }

  /**
   * Signs the player in at the platform. `callback` gets the account, or false when the attempts have ended;
   * a text beside it tells the player why. `askAccount` serves where no platform knows the player.
   */
  static login(
    callback: (ok: boolean, data: SignedIn | string) => void,
    askAccount: AskAccount = async () => undefined,
  ): void {
    if (SdkHelper.isNative) {
      NativeUtils.startLogin(answer => {
        const { ret, uid, token } = parse(answer);
        callback(Boolean(ret), { uid: String(uid ?? ''), token: String(token ?? '') });
      });
      return;
    }
    const sdk = SdkHelper.GetSDK();
    if (!sdk) {
      callback(false, '');
      return;
    }
    const Cb = (ok: boolean, data: unknown) => {
      if (ok) {
        if (host().platform !== 'alipay') void sdk.getUserInfo();
        callback(true, data as SignedIn);
        return;
      }
      logger.warn('[SDKHELP] Login error!!!');
      // On the chat platforms the adapter goes on by itself until the player has had enough.
      if (sdk instanceof BrowserSDK) callback(false, String(data ?? ''));
    };
    sdk.init({
      Cb: (ok, result) => {
        if (ok) sdk.SdkLogin({ args: { gaveUp: () => callback(false, ''), askAccount }, Cb });
        else {
          logger.warn('[SDKHELP]初始化失败！!', result);
          callback(false, '连接失败');
        }
      },
    });
  }

  static logout(callback: (ok: boolean) => void): void {
    if (SdkHelper.isNative) {
      NativeUtils.startLogout(answer => callback(Boolean(parse(answer).ret)));
      return;
    }
    if (SdkHelper.ThirdSDK instanceof BrowserSDK) SdkHelper.ThirdSDK.signOut();
    callback(true);
  }

  // Reports

  static getGameRoleInfo(): GameRoleInfo {
    const { userBase } = UserData.Instance;
    const { baseLevel = 0, vipLevel = 0, fightPower = 0, spar = 0 } = neighbour('RoleData')?.rolebase ?? {};
    const guild = neighbour('GuildData');
    const guildId = guild?.__selfGuildId__ ?? '';
    return {
      serverId: String(G_ServerListData.__chooseServerId__ ?? ''),
      serverName: G_ServerListData.__chooseServerName__ ?? '',
      roleId: userBase.id ?? '0',
      roleName: userBase.nick_name ?? '',
      roleCreateTime: String(Math.floor((userBase.create_time ?? 0) / 1000)),
      roleLevel: String(baseLevel),
      vipLevel: String(vipLevel),
      rolePower: String(fightPower),
      balance: String(spar),
      guildId: guildId || '0',
      guildName: guild?.getGuildName(guildId) ?? '',
    };
  }

  /** Reports the role at an event such as "#enter_game". Only the native shell takes such reports. */
  static setGameRoleInfo(event: string): void {
    if (SdkHelper.isNative) NativeUtils.setGameRoleInfo(event, JSON.stringify(SdkHelper.getGameRoleInfo()));
  }

  // Sharing

  static GetShareData(param: SdkParam): void {
    SdkHelper.GetSDK()?.SDKGetShareData(param);
  }

  static SetShareInfoSdk(title: string, imageUrl: string): void {
    const taken = SdkHelper.GetSDK()?.SdkSetShareInfo({ args: { title, imageUrl } });
    if (!taken) logger.warn('[SDKHELP]当前平台SDK无实现该功能!');
  }

  /** The unit of the rewarded videos. */
  static get adShareID(): string {
    return G_PACK_AD_UNIT;
  }

  // Payment

  /** Hands an order to the platform. False when it cannot be paid here; the game server tells of the delivery. */
  static PaySDK(
    payCode: string | undefined,
    orderId: string | undefined,
    goodsId: number,
    goodsName: string,
    count: number | undefined,
    price: number | undefined,
    serverId: number | undefined,
    totalAmount: string,
    orderTime: number | undefined,
    sign: string | undefined,
  ): boolean {
    if (!App.instance.hasAbility(E_APP_ABILITY.PAY)) {
      void showTips('充值暂未开放');
      return false;
    }
    const seconds = Math.floor((orderTime ?? 0) / 1000);
    if (SdkHelper.isNative) {
      const order = {
        payCode: payCode ?? '',
        orderId: orderId ?? '',
        goodsId: String(goodsId),
        goodsName,
        count: String(count ?? 1),
        price: String(price ?? 0),
        serverId: String(serverId ?? 0),
        orderTime: seconds,
        sign: sign ?? '',
      };
      NativeUtils.startPay(JSON.stringify(SdkHelper.getGameRoleInfo()), JSON.stringify(order));
      return true;
    }
    if (host().platform === 'alipay' && ThirdSDK.platform !== 'android') {
      void showTips('暂时仅支持安卓系统！');
      return false;
    }
    const args = {
      total_amount: totalAmount,
      subject: goodsName,
      goods_tag: payCode,
      trade_no: orderId,
      indulge_auth: 0,
      age: 18,
      notify_url: G_PACK_PAY_URL,
      roleid: UserData.Instance.id,
      price,
      goodsId,
      orderTime: seconds,
      sign: sign ?? '',
      transmit_args: JSON.stringify({
        serverid: Number(serverId ?? 0),
        platform: 'webchat',
        channel: G_PACK_CHANNEL,
        subchannel: G_PACK_SUBCHANNEL,
        total_amount: totalAmount,
      }),
      paySuccCallback: () => {},
    };
    const Cb = (ok: boolean, result?: unknown) => {
      logger.log('[SDKHELP]pay', ok);
      const { data } = (result ?? {}) as Partial<ServiceResult<{ explanation?: string; refusal?: string }>>;
      // Longer than a tip could be read.
      if (data?.explanation) void host().showModal({ title: '提示', content: data.explanation, showCancel: false });
      else if (data?.refusal) void showTips(data.refusal);
    };
    return SdkHelper.GetSDK()?.SdkPay({ args, Cb }) ?? false;
  }

  // The rest

  /** Whether the installed package is older than the content server's. Without an answer it counts as new enough. */
  static async CompareVerByCdn(): Promise<boolean> {
    try {
      const address = `${cdnVersionURL}?=Time${getUnixTimeStampBig()}`;
      const answer = await httpRequest(address, {}, 'GET', undefined, versionTimeLimit);
      const newest = answer && JSON.parse(answer)?.Game?.Version;
      if (!newest || G_PACK_VERSION.split('.').length < 4) return false;
      const { major, minor, release, patch } = newest;
      return WXHelper.compareVersion(G_PACK_VERSION, [major, minor, release, patch].join('.')) < 0;
    } catch (error) {
      logger.warn('The version record cannot be read', error);
      return false;
    }
  }

  /** The platform's judgement of a text that others will read. */
  static MsgSecCheck(content: string, scene: number): Promise<TextVerdict> {
    return new Promise(resolve => {
      const Cb = (valid: boolean, result?: unknown) =>
        resolve({ valid, data: (result as { data?: TextVerdict['data'] } | undefined)?.data });
      const sdk = SdkHelper.isNative ? undefined : SdkHelper.GetSDK();
      if (sdk) sdk.SdkMsgSecCheck({ args: { content, scene }, Cb });
      else resolve({ valid: false });
    });
  }

  /** False where there is none. */
  static OpenCustomerService(): boolean {
    const { id, userBase } = UserData.Instance;
    const args = { UserID: id, NickName: userBase.nick_name };
    return SdkHelper.GetSDK()?.SdkCustomerService({ args, Cb: () => {} }) ?? false;
  }

  /** A tip tells when it is done; nothing is said of what was not copied. */
  static async copyToClipboard(text: string): Promise<void> {
    if (SdkHelper.isNative) NativeUtils.copyTextToClipboard(text);
    else if (!(await host().copyText(text))) return;
    void showTips('CopyToClipboardSuccess');
  }

  // The platform account's picture, which only WeChat shows

  static platformAvatarEnable(): boolean {
    return SdkHelper.isWechat;
  }

  static getAvatarUrl(): string | undefined {
    return SdkHelper.isWechat ? SdkHelper.ThirdSDK?.avatarUrl : undefined;
  }

  static createUserInfoButton(worldPosition: Point, size: Size, done?: () => void): void {
    SdkHelper.GetSDK()?.createUserInfoButton(worldPosition, size, done);
  }

  static destroyUserInfoButton(): void {
    SdkHelper.ThirdSDK?.destroyUserInfoButton();
  }
}

function parse(answer: string): Record<string, unknown> {
  try {
    return (JSON.parse(answer) as Record<string, unknown> | null) ?? {};
  } catch {
    return {};
  }
}

supplyNeighbour('SdkHelper', () => SdkHelper);
