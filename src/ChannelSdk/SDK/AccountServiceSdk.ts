import { logger } from '../../core/Logger';
import { currentRequest, rememberPage } from '../../core/pendingRequests';
import { game, host, type ShareCard } from '../../engine';
import { Requests, type ServiceConfig } from './Requests';
import { checkArguments } from './rules';
import { type Callbacks, failureRecord, finish, ServiceCode, ServiceError, type ServiceResult } from './ServiceResult';
import { Social } from './Social';
import { tokens } from './tokens';

export interface ServiceSettings extends ServiceConfig {
  /** Called when the client is ready, or cannot be. */
  complete(result: ServiceResult): void;
}

/** How somebody proves who they are. */
export type LoginRequest =
  /** The chat platform vouches for its player. */
  | { version: 'base'; method: 'minigame'; login_openid?: string }
  | { version: 'base'; method: 'password'; account: string; password: string }
  /** With what an earlier login left on the device. */
  | { version: 'base'; method: 'token' };

/** What the game reads of a login. */
export interface LoginData {
  openid: string;
  login_openid: string;
  tid: string;
  devicecode: string;
  /** Proves the account to a game server. */
  token: string;
}

interface Account extends LoginData {
  region?: string;
  subchannelid?: string;
}

interface SchedulingReport {
  func: string;
  scheduling_type: 'share' | 'ad';
  scheduling_event: boolean;
  properties?: object;
  region?: string;
  [member: string]: unknown;
}

const initKey = 'acct-init-params';
const openOrderKey = 'acct-open-order';
const activatedKey = 'acct-activated';

/** Milliseconds: for the platform's login, for it to hide the game at a share, and between fetches of public properties. */
const platformLimit = 10_000;
const leaveLimit = 2500;
const publicPropsInterval = 3_600_000;

/** What the platform's codes of failed videos mean. */
const adErrors: Readonly<Record<number, string>> = {
  1000: '后端接口调用失败',
  1001: '参数错误',
  1002: '广告单元无效',
  1003: '内部错误',
  1004: '无合适的广告',
  1005: '广告组件审核中',
  1006: '广告组件被驳回',
  1007: '广告组件被封禁',
  1008: '广告单元已关闭',
};

/**
 * The client of the publisher's account service. Every operation ends with one call of `complete`.
 * One object serves the whole program.
 */
export class AccountServiceSdk {
  private static latest: AccountServiceSdk | undefined;

  static get social(): Social | undefined {
    return AccountServiceSdk.latest?.social;
  }

  /** The operations that read the help center. */
  static get helpcenter():
    | Pick<AccountServiceSdk, 'getHelpcenterMainLayout' | 'getHelpcenterQuestionLayout' | 'getHelpcenterInfoLayout'>
    | undefined {
    return AccountServiceSdk.latest;
  }

  /** The operation by which players rate an answer. */
  static get feedback(): Pick<AccountServiceSdk, 'helpcenterResolution'> | undefined {
    return AccountServiceSdk.latest;
  }

  /** Sections of the configuration by their names. */
  initConfig: Record<string, { version?: string }> = {};
  /** What the service last said about each share function. */
  readonly scheduleInitMap = new Map<string, unknown>();
  /** Goes into every scheduling report. */
  scheuleReportProps: Record<string, unknown> = {};
  readonly social: Social;
  private readonly requests: Requests;
  private account: Partial<Account> = {};
  /** What the player wants to pay for: of several orders the last. */
  private order: object | undefined;
  /** The request that opened the last cashier, by `currentRequest`. What the player had asked for before is over. */
  private lastCashier = 0;
  /** The numbers of the orders that were paid. */
  private readonly paid = new Set<unknown>();
  /** Goes into every analytics event. */
  private publicProperties: Record<string, unknown> = {};
  /** What the publisher wants in every event besides. The game's own properties win. */
  private serviceProperties: Record<string, unknown> = {};
  private stopPublicProps = () => {};
  /** Cancels the next location report. This game asks for no location, so it starts none itself. */
  reportLocationTimer: (() => void) | undefined;

  constructor(settings: ServiceSettings) {
    AccountServiceSdk.latest?.stopPublicProps();
    AccountServiceSdk.latest = this;
    this.requests = new Requests(settings);
    this.social = new Social(this.requests);
    void this.getInitConfig(settings);
  }

  get isReady(): boolean {
    return this.requests.ready;
  }

  forgetPlayer(): void {
    tokens.clear();
    this.account = {};
    this.order = undefined;
  }

  /** Fetches the configuration; all other requests have to wait for it. */
  getInitConfig(callbacks?: Callbacks): Promise<void> {
    return finish(callbacks, async () => {
      try {
        const version = readVersions();
        const { data } = await this.requests.doRequest('POST', '/v1/sdkconfig/init', { version });
        this.initConfig = data as typeof this.initConfig;
      } catch (error) {
        throw new ServiceError(ServiceCode.notInitialised, '初始化错误，或未初始化', { data: failureRecord(error) });
      }
      const versions = Object.entries(this.initConfig).filter(([, section]) => section?.version);
      const version = Object.fromEntries(versions.map(([name, section]) => [name, section.version]));
      host().storage.set(initKey, JSON.stringify({ version }));
      this.requests.ready = true;
      this.checkNeedActivate();
      this.loopGetPublicProps();
      return success();
    });
  }

  /** Reports the first start on this device. A report that fails is repeated at the next start. */
  checkNeedActivate(): void {
    const { storage } = host();
    if (storage.get(activatedKey)) return;
    const complete = ({ code }: ServiceResult) => {
      if (code === ServiceCode.ok) storage.set(activatedKey, '1');
    };
    void this.ask('/v1/data/api/activate', {}, { complete });
  }

  /** Fetches the publisher's public properties, now and at intervals. After a failure the former ones stay. */
  loopGetPublicProps(): void {
    this.stopPublicProps();
    this.stopPublicProps = game.after(publicPropsInterval, () => this.loopGetPublicProps());
    const complete = ({ code, data }: ServiceResult) => {
      if (code === ServiceCode.ok) this.serviceProperties = data;
    };
    void this.ask('/v1/sdkconfig/public_props', {}, { complete });
  }

  stopReportLocation(): void {
    this.reportLocationTimer?.();
    this.reportLocationTimer = undefined;
  }

  // Accounts

  login(request: LoginRequest, callbacks?: Callbacks<LoginData>): Promise<void> {
    return finish(callbacks, async () => {
      const { access, refresh, ...account } = await this.signIn(request);
      tokens.write({ access, refresh });
      this.account = account;
      return { code: ServiceCode.ok, msg: '', data: account };
    });
  }

  private async signIn(request: LoginRequest): Promise<Account & { access: string; refresh: string }> {
    const post = async (path: string, body: object) =>
      (await this.requests.doRequest<Account & { access: string; refresh: string }>('POST', path, body)).data;
    if (request.method === 'token') {
      const token = tokens.read()?.refresh;
      return post('/v1/passport/account/login_by_token', { version: request.version, token });
    }
    const { miniGame } = host();
    const proof = request.method === 'minigame' && miniGame ? await inTime(miniGame.login()) : {};
    return post('/v1/passport/account/login_by_credential', { ...request, ...proof });
  }

  /** Name and picture of the player. */
  getInfo(callbacks?: Callbacks<{ nickname: string; avatarurl: string }>): Promise<void> {
    return this.ask('/v1/passport/account/info', {}, callbacks);
  }

  // Sharing and videos

  /**
   * Opens the platform's friend list and completes when the player is back. A game that is started from the card finds
   * `transmits` in its launch query.
   */
  share(request: { func: string; transmits?: string; card: ShareCard }, callbacks?: Callbacks): Promise<void> {
    return finish(callbacks, async () => {
      checkArguments('share', request);
      const { miniGame } = host();
      if (!miniGame) throw new ServiceError(ServiceCode.unknown, 'The platform cannot share');
      const { card, transmits } = request;
      const back = backInForeground();
      miniGame.share(transmits ? { ...card, query: `transmits=${encodeURIComponent(transmits)}` } : card);
      await back;
      return success();
    });
  }

  getShareData(request: { func: string }, callbacks?: Callbacks): Promise<void> {
    return this.ask('/v1/operationapi/share_data', request, callbacks, 'getShareData');
  }

  shareSchedulingInit(request: { funcs?: string[] }, callbacks?: Callbacks): Promise<void> {
    return this.ask('/v1/operationapi/scheduling_init', request, callbacks, 'shareSchedulingInit');
  }

  shareSchedulingReport(request: SchedulingReport, callbacks?: Callbacks): Promise<void> {
    return finish(callbacks, async () => {
      checkArguments('shareSchedulingReport', request);
      const { func } = request;
      const region = request.region ?? this.account.region ?? '';
      const answer = await this.requests.doRequest('POST', '/v1/operationapi/scheduling_report', {
        platform: 'wechat',
        type: 'mini',
        sub_channel_id: this.account.subchannelid ?? '',
        open_id: this.account.openid ?? '',
        ...request,
        region,
        scheduling_event: request.scheduling_event === true ? 'done' : 'fail',
        properties: { region, ...this.scheuleReportProps, ...request.properties },
      });
      const key = `acct_schedule_${this.account.tid ?? ''}_${func}_${region}`;
      if (Object.keys(answer.data).length > 0) {
        this.scheduleInitMap.set(func, answer.data['scheduling']);
        host().storage.set(key, JSON.stringify(answer));
      } else {
        this.scheduleInitMap.delete(func);
        host().storage.remove(key);
      }
      return answer;
    });
  }

  /** Succeeds only for a video that was watched to its end. */
  rewardedVideoAd({ adUnitId }: { adUnitId: string }, callbacks?: Callbacks): Promise<void> {
    return finish(callbacks, async () => {
      const result = await host().miniGame?.showRewardedVideo(adUnitId);
      if (result?.finished) return success();
      const errCode = result?.errorCode;
      const reason = (errCode !== undefined && adErrors[errCode]) || '视频未看完';
      throw new ServiceError(errCode ?? ServiceCode.unknown, reason, errCode === undefined ? {} : { errCode });
    });
  }

  // Payment

  /** Orders at the publisher and lets the platform take the money. The game server hears of it from the publisher. */
  pay(order: Record<string, unknown>, callbacks?: Callbacks & { paySuccCallback?(): void }): Promise<void> {
    return finish(callbacks, async () => {
      checkArguments('pay', order);
      const { storage, miniGame, cashier: ownCashier } = host();
      const cashier = miniGame ?? ownCashier;
      // A publisher's page has nobody who takes money.
      if (!cashier) throw new ServiceError(ServiceCode.unknown, '支付未完成', { refusal: '充值暂未开放' });
      // The game server gives a number again until it has heard of the payment.
      if (this.paid.has(order['trade_no'])) {
        throw new ServiceError(ServiceCode.aborted, '支付未完成', { refusal: '支付成功，正在发放，请稍候' });
      }
      this.order = order;
      const requestId = currentRequest();
      // A window with a price may close itself as soon as it is ordered.
      let isStillHere = () => true;
      game.after(0, () => (isStillHere = rememberPage()));
      const { data } = await this.requests.doRequest('POST', '/v1/payment/order', order).catch(error => {
        // Nothing has opened yet that could tell the player.
        const { code, msg, refused } = failureRecord(error);
        throw new ServiceError(code, msg, { refusal: refused ? msg : '网络异常，请稍后重试' });
      });
      // Two cashiers would follow each other, or one would lie over a fight, and the next player on this device does not
      // pay for the last one.
      const isWanted = this.order === order && requestId > this.lastCashier && isStillHere();
      if (!isWanted) throw new ServiceError(ServiceCode.aborted, '支付未完成');
      this.lastCashier = currentRequest();
      storage.set(openOrderKey, String(order['trade_no']));
      const result = await cashier.pay(data);
      if (!result.isPending) storage.remove(openOrderKey);
      if (!result.ok) {
        const { errorCode = ServiceCode.unknown, message = '支付未完成', explanation } = result;
        throw new ServiceError(errorCode, message, explanation ? { explanation } : { refusal: '支付未完成' });
      }
      this.paid.add(order['trade_no']);
      callbacks?.paySuccCallback?.();
      return success();
    });
  }

  /** The order whose payment never told how it went, if there is one. */
  checkHasCompensatePayOrder(): string | null {
    return host().storage.get(openOrderKey);
  }

  compensatePayOrder(order: Record<string, unknown>, callbacks?: Callbacks): Promise<void> {
    return finish(callbacks, async () => {
      checkArguments('compensatePayOrder', order);
      const answer = await this.requests.doRequest('POST', '/v1/payment/compensate', order);
      host().storage.remove(openOrderKey);
      return answer;
    });
  }

  // Analytics

  track(callbacks: Callbacks | undefined, event: { event: string; properties?: object }): Promise<void> {
    const properties = { ...this.serviceProperties, ...this.publicProperties, ...event.properties };
    return this.ask('/v1/data/api/track', { ...event, properties }, callbacks, 'track');
  }

  setPublicProperties(properties: Record<string, unknown>): Record<string, unknown> {
    this.publicProperties = { ...properties };
    return this.publicProperties;
  }

  updatePublicProperties(properties: Record<string, unknown>): Record<string, unknown> {
    return this.setPublicProperties({ ...this.publicProperties, ...properties });
  }

  /** Takes away the members that the record names, whatever their values. */
  deletePublicProperties(properties: Record<string, unknown>): Record<string, unknown> {
    const kept = Object.entries(this.publicProperties).filter(([name]) => !(name in properties));
    return this.setPublicProperties(Object.fromEntries(kept));
  }

  // Checks of what players write and show

  msgSecCheck(
    text: { content: string; scene: number; title?: string; nickname?: string; signature?: string },
    callbacks?: Callbacks<{ result?: { suggest?: string } }>,
  ): Promise<void> {
    return this.ask('/v1/content/msg_sec_check', text, callbacks);
  }

  mediaCheckAsync(media: { urls: string[]; scenes: number[] }, callbacks?: Callbacks): Promise<void> {
    return this.ask('/v1/content/media_check', media, callbacks, 'mediaCheckAsync');
  }

  // Help center

  getHelpcenterMainLayout(callbacks?: Callbacks): Promise<void> {
    return this.ask('/v1/helpcenter/main', {}, callbacks);
  }

  getHelpcenterQuestionLayout(request: { id: number }, callbacks?: Callbacks): Promise<void> {
    return this.ask('/v1/helpcenter/class', request, callbacks);
  }

  getHelpcenterInfoLayout(request: { id: number }, callbacks?: Callbacks): Promise<void> {
    return this.ask('/v1/helpcenter/question', request, callbacks);
  }

  /** Tells whether an answer solved the player's problem. */
  helpcenterResolution(request: { id: number; status: boolean }, callbacks?: Callbacks): Promise<void> {
    return this.ask('/v1/helpcenter/resolution', request, callbacks);
  }

  private ask<Data>(
    path: string,
    body: object,
    callbacks: Callbacks<Data> | undefined,
    rules?: Parameters<typeof checkArguments>[0],
  ): Promise<void> {
    return finish(callbacks, async () => {
      if (rules) checkArguments(rules, body);
      return this.requests.doRequest<Data>('POST', path, body);
    });
  }
}

/** The platforms set no limit to their own login. */
function inTime<T>(work: Promise<T>): Promise<T> {
  const late = game.wait(platformLimit).then(() => {
    throw new ServiceError(ServiceCode.timeout, 'The platform gave no login code');
  });
  return Promise.race([work, late]);
}

/** Ends when the game is shown again, or when the platform has not hidden it in time. */
function backInForeground(): Promise<void> {
  return new Promise(resolve => {
    const done = () => {
      cancel();
      game.events.offTarget(done);
      resolve();
    };
    const cancel = game.after(leaveLimit, done);
    game.events.on('hide', cancel, done);
    game.events.on('show', done, done);
  });
}

function success(): ServiceResult {
  return { code: ServiceCode.ok, msg: '', data: {} };
}

/** The versions of the sections that the last configuration had. */
function readVersions(): Record<string, string> {
  try {
    return JSON.parse(host().storage.get(initKey) ?? '{}').version ?? {};
  } catch (error) {
    logger.warn('The versions of the last configuration cannot be read', error);
    return {};
  }
}
