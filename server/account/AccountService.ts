import { ForbiddenWordUtil } from '../../src/data/words/ForbiddenWordUtil';
import type { Call, Route } from '../http/Router';
import type { Account, Accounts } from './Accounts';
import { questionClasses, questions } from './helpCenter';

/** Result codes. Clients answer the two about tokens by renewing theirs. */
const ServiceCode = {
  ok: 0,
  badRequest: 300_001,
  badName: 300_101,
  wrongPassword: 300_102,
  unknownAccount: 300_103,
  tokenExpired: 302_002,
  tokenInvalid: 302_206,
  refreshInvalid: 302_301,
} as const;

/** What every request of the service is answered with. */
export interface ServiceResult {
  code: number;
  msg: string;
  data: unknown;
}

export interface TrackedEvent {
  /** Milliseconds since 1970. */
  time: number;
  event: string;
  properties: object;
}

const EVENTS_KEPT = 1000;

type Body = Record<string, unknown>;

function ok(data: unknown = {}): ServiceResult {
  return { code: ServiceCode.ok, msg: 'ok', data };
}

function failure(code: number, msg: string): ServiceResult {
  return { code, msg, data: {} };
}

const text = (value: unknown): string => (typeof value === 'string' ? value : '');

/** The publisher's account service: who players are, the help they need, and what the game reports about them. */
export class AccountService {
  /** The last analytics events, oldest first. */
  readonly events: TrackedEvent[] = [];
  /** Answers to "did this help?", by question. */
  readonly votes = new Map<number, { solved: number; unsolved: number }>();

  constructor(private readonly accounts: Accounts) {}

  readonly routes: Record<string, Route> = {
    'POST /v1/sdkconfig/init': () =>
      ok({
        account: { version: '1', methods: ['password', 'minigame', 'native'] },
        report: { version: '1', interval: 60 },
      }),
    'POST /v1/passport/account/login_by_credential': call => this.loginByCredential(call.body as Body),
    'POST /v1/passport/account/login_by_token': call => this.loginByToken(text((call.body as Body)['token'])),
    'POST /v1/passport/token/refresh': ({ headers }) => this.refresh(text(headers['pelmar-refreshtoken'])),
    'POST /v1/sdkconfig/public_props': () => ok(),
    'POST /v1/data/api/activate': () => ok(),
    'POST /v1/data/api/track': call => this.track(call.body as Body),
    'POST /v1/operationapi/scheduling_report': this.known(body =>
      ok({ scheduling: { func: text(body['func']), type: text(body['scheduling_type']) } }),
    ),
    'POST /v1/operationapi/scheduling_init': this.known(body => ok({ funcs: body['funcs'] ?? [] })),
    'POST /v1/operationapi/share_data': this.known(body => {
      const func = text(body['func']);
      return ok({
        trigger: { tag: func, type: 'button' },
        content: { material_id: 1, material_type: 'image' },
        strategy: { id: 1, share_type: 'friend' },
      });
    }),
    // Nobody is charged here. The platform's stand-in asks whether an order was paid.
    'POST /v1/payment/order': this.known(({ trade_no, goods_tag, transmit_args }) => {
      const { total_amount } = JSON.parse(text(transmit_args) || '{}') as { total_amount?: string };
      // The last two are what Alipay wants to know.
      return ok({ trade_no, goods_tag, customId: trade_no, buyQuantity: Number(total_amount) });
    }),
    'POST /v1/payment/compensate': this.known(({ order_no }) => ok({ order_no })),
    'POST /v1/passport/account/info': this.known((_, { openId }) =>
      ok({ nickname: openId.split(':')[0]!, avatarurl: '' }),
    ),
    'POST /v1/content/msg_sec_check': this.known(body => {
      const risky = ForbiddenWordUtil.findWords(text(body['content']));
      return ok({ result: { suggest: risky ? 'risky' : 'pass' } });
    }),
    'POST /v1/content/media_check': this.known(() => ok()),
    'POST /v1/helpcenter/main': this.known(() =>
      ok({
        hot_questions: questions.filter(({ hot }) => hot).map(({ id, title }) => ({ id, title })),
        classes: questionClasses,
      }),
    ),
    'POST /v1/helpcenter/class': this.known(({ id }) => {
      const found = questionClasses.find(one => one.id === id);
      if (!found) return failure(ServiceCode.badRequest, '没有这个目录');
      const listed = questions.filter(question => question.classId === id);
      return ok({ class: found, questions: listed.map(({ id, title }) => ({ id, title })) });
    }),
    'POST /v1/helpcenter/question': this.known(({ id }) => {
      const found = questions.find(question => question.id === id);
      if (!found) return failure(ServiceCode.badRequest, '没有这个问题');
      const { title, answer, classId } = found;
      return ok({ info: { title, answer }, class: questionClasses.find(one => one.id === classId) });
    }),
    'POST /v1/helpcenter/resolution': this.known(({ id, status }) => {
      if (!questions.some(question => question.id === id)) return failure(ServiceCode.badRequest, '没有这个问题');
      const votes = this.votes.get(id as number) ?? { solved: 0, unsolved: 0 };
      votes[status === true ? 'solved' : 'unsolved']++;
      this.votes.set(id as number, votes);
      return ok();
    }),
  };

  /** A route for those who have logged in. */
  private known(answer: (body: Body, account: Account) => ServiceResult): Route {
    return ({ headers, body }: Call) => {
      const check = this.accounts.tokens.check('access', text(headers['pelmar-accesstoken']));
      if (check === 'expired') return failure(ServiceCode.tokenExpired, '登录已过期');
      const account = check === 'invalid' ? undefined : this.accounts.get(check.openId);
      return account ? answer(body as Body, account) : failure(ServiceCode.tokenInvalid, '请先登录');
    };
  }

  /**
   * `method` "password" takes `account` and `password`; "minigame" and "native" take the `code` with which
   * the platform vouches for its player.
   */
  private async loginByCredential(body: Body): Promise<ServiceResult> {
    const method = text(body['method']);
    if (method === 'minigame' || method === 'native') {
      const code = text(body['code']);
      if (!code) return failure(ServiceCode.badRequest, '缺少登录凭证');
      const account = this.accounts.byPlatformCode(method, code);
      return account ? this.welcome(account) : failure(ServiceCode.unknownAccount, '账号不存在');
    }
    if (method !== 'password') return failure(ServiceCode.badRequest, '不支持的登录方式');
    const password = text(body['password']);
    const found = await this.accounts.byPassword(text(body['account']).trim(), password);
    switch (found) {
      case 'name':
        return failure(ServiceCode.badName, '账号由1到18个汉字、字母或数字组成');
      case 'password':
        return failure(ServiceCode.wrongPassword, password ? '密码错误请重试' : '请输入密码');
      case 'unknown':
        return failure(ServiceCode.unknownAccount, '账号不存在');
      default:
        return this.welcome(found);
    }
  }

  private loginByToken(token: string): ServiceResult {
    const check = this.accounts.tokens.check('refresh', token);
    const account = typeof check === 'object' ? this.accounts.get(check.openId) : undefined;
    return account ? this.welcome(account) : failure(ServiceCode.refreshInvalid, '登录已过期，请重新登录');
  }

  private refresh(token: string): ServiceResult {
    const check = this.accounts.tokens.check('refresh', token);
    return typeof check === 'object'
      ? ok(this.pair(check.openId))
      : failure(ServiceCode.refreshInvalid, '登录已过期，请重新登录');
  }

  /** What the game reads of a login: `token` goes into the login at the game server. */
  private welcome({ openId }: Account): ServiceResult {
    return ok({
      openid: openId,
      login_openid: openId,
      uid: openId,
      tid: openId,
      devicecode: '',
      region: 'CN',
      subchannelid: 'main',
      token: this.accounts.tokens.issue('game', openId),
      ...this.pair(openId),
    });
  }

  private pair(openId: string): { access: string; refresh: string } {
    const { tokens } = this.accounts;
    return { access: tokens.issue('access', openId), refresh: tokens.issue('refresh', openId) };
  }

  private track(body: Body): ServiceResult {
    const event = text(body['event']);
    if (!event) return failure(ServiceCode.badRequest, '缺少事件名');
    const { properties } = body;
    this.events.push({ time: Date.now(), event, properties: typeof properties === 'object' ? (properties ?? {}) : {} });
    if (this.events.length > EVENTS_KEPT) this.events.shift();
    return ok();
  }
}
