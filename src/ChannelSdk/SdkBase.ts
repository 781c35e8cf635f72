/*
 * Stands between the game and a platform's adapter. A call that needs a login first passes
 * `CHECK_VALID`; then its `On` counterpart decides the return value, and otherwise `refuse`
 * answers in its place. A counterpart that no adapter overrides ends in `missing`, which reports
 * failure through `Cb` and the log. The flag `m_bIsInit` is the one state shared by these calls:
 * it starts false and is only read here, so a login opens them once the adapter sets it.
 */
import { logger } from '../core/Logger';

/** What every call of an adapter takes: the operation's own fields, and who wants to hear how it went. */
export interface SdkParam {
  /**
   * May be left out, so an adapter has to be ready for undefined.
   */
  args?: Record<string, unknown>;
  /** `result` is what the platform answered. */
  Cb?(ok: boolean, result?: unknown): void;
}

/**
 * The base of the adapters to platforms. Every entry point tells at once whether the platform has taken the call;
 * how it went comes through `Cb`. Before the login only `init` and `SdkLogin` reach the platform.
 * An adapter overrides the counterparts (`OnPay` and so on) of what its platform offers.
 */
export class SdkBase {
  /** Whether somebody is logged in. */
  m_bIsInit = false;

  /** The same, with a line in the log when nobody is. */
  CHECK_VALID(): boolean {
    // Writes a line at each call without a login; code that merely wants to know can read
    // `m_bIsInit`.
    if (!this.m_bIsInit) logger.warn('SDK 未初始化SDK、未登录');
    return this.m_bIsInit;
  }

  /**
   * Only logs and returns false. It does not call `Cb`, so an override that ends with it has to do
   * that itself.
   */
  ERROR_RETURN(name: string): false {
    logger.warn(`SDK Method ${name} not implemented.如有必须，对应SDK实现实现接口`);
    return false;
  }

  init(param: SdkParam): boolean {
    return this.OnInit(param);
  }

  /**
   * Not guarded, since it is the way to the state that `CHECK_VALID` asks for.
   */
  SdkLogin(param: SdkParam): boolean {
    return this.OnLogin(param);
  }

  /**
   * The flag is left as it is here: the other calls stay open until something sets it to false.
   */
  SdkLoginOut(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnLoginOut(param) : refuse(param);
  }

  /** Without a login a share counts as done: nobody can tell how it went anyway. */
  SdkSetShareInfo(param: SdkParam): boolean {
    // Here `Cb` hears true while the method returns false, so the two must not be taken for the
    // same answer.
    return this.CHECK_VALID() ? this.OnSetShareInfo(param) : refuse(param, true);
  }

  /**
   * Without a login `Cb` hears true, but with one and no `OnShare` in the adapter it hears false.
   */
  SdkShare(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnShare(param) : refuse(param, true);
  }

  SDKGetShareData(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnGetShareData(param) : refuse(param);
  }

  SDKShareSchedulingReport(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnShareSchedulingReport(param) : refuse(param);
  }

  SDKShareSchedulingInit(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnShareSchedulingInit(param) : refuse(param);
  }

  SDKGetShareScheduling(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnGetShareScheduling(param) : refuse(param);
  }

  SdkRewardedVideoAd(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnRewardedVideoAd(param) : refuse(param);
  }

  /**
   * Without a login `Cb(false)` runs before this method returns, so the caller's state has to be
   * ready for it before the call.
   */
  SdkPay(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnPay(param) : refuse(param);
  }

  /**
   * Its counterpart keeps "Sdk" in its name, unlike the others. An override called
   * `OnCheckHasCompensatePayOrder` would not be reached.
   */
  SdkCheckHasCompensatePayOrder(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnSdkCheckHasCompensatePayOrder(param) : refuse(param);
  }

  SdkCompensatePayOrder(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnCompensatePayOrder(param) : refuse(param);
  }

  /**
   * An event before the login is dropped, not kept for later: `refuse` stores nothing.
   */
  SdkTrack(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnTrack(param) : refuse(param);
  }

  /**
   * Like events, properties given before the login are not remembered and have to be given again
   * after it.
   */
  SdkSetPublicProperties(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnSetPublicProperties(param) : refuse(param);
  }

  SdkUpdatePublicProperties(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnUpdatePublicProperties(param) : refuse(param);
  }

  SdkDeletePublicProperties(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnDeletePublicProperties(param) : refuse(param);
  }

  SdkMsgSecCheck(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnMsgSecCheck(param) : refuse(param);
  }

  SdkMediaCheckAsync(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnMediaCheckAsync(param) : refuse(param);
  }

  SdkOpenHelper(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnOpenHelper(param) : refuse(param);
  }

  SdkCustomerService(param: SdkParam): boolean {
    return this.CHECK_VALID() ? this.OnCustomerService(param) : refuse(param);
  }

  // What adapters override

  protected OnInit(param: SdkParam): boolean {
    // The name goes along as text for the log and has to be changed by hand when the method is
    // renamed.
    return this.missing('OnInit', param);
  }

  /**
   * An override that also calls this one through `super` makes `Cb` hear false, and must not call
   * it a second time.
   */
  protected OnLogin(param: SdkParam): boolean {
    return this.missing('OnLogin', param);
  }

  protected OnLoginOut(param: SdkParam): boolean {
    return this.missing('OnLoginOut', param);
  }

  protected OnShare(param: SdkParam): boolean {
    return this.missing('OnShare', param);
  }

  protected OnRewardedVideoAd(param: SdkParam): boolean {
    return this.missing('OnRewardedVideoAd', param);
  }

  protected OnSetShareInfo(param: SdkParam): boolean {
    return this.missing('OnSetShareInfo', param);
  }

  protected OnGetShareData(param: SdkParam): boolean {
    return this.missing('OnGetShareData', param);
  }

  protected OnShareSchedulingReport(param: SdkParam): boolean {
    return this.missing('OnShareSchedulingReport', param);
  }

  protected OnShareSchedulingInit(param: SdkParam): boolean {
    return this.missing('OnShareSchedulingInit', param);
  }

  protected OnGetShareScheduling(param: SdkParam): boolean {
    return this.missing('OnGetShareScheduling', param);
  }

  protected OnPay(param: SdkParam): boolean {
    return this.missing('OnPay', param);
  }

  protected OnSdkCheckHasCompensatePayOrder(param: SdkParam): boolean {
    return this.missing('OnSdkCheckHasCompensatePayOrder', param);
  }

  protected OnCompensatePayOrder(param: SdkParam): boolean {
    return this.missing('OnCompensatePayOrder', param);
  }

  protected OnTrack(param: SdkParam): boolean {
    return this.missing('OnTrack', param);
  }

  protected OnSetPublicProperties(param: SdkParam): boolean {
    return this.missing('OnSetPublicProperties', param);
  }

  protected OnUpdatePublicProperties(param: SdkParam): boolean {
    return this.missing('OnUpdatePublicProperties', param);
  }

  protected OnDeletePublicProperties(param: SdkParam): boolean {
    return this.missing('OnDeletePublicProperties', param);
  }

  protected OnMsgSecCheck(param: SdkParam): boolean {
    return this.missing('OnMsgSecCheck', param);
  }

  protected OnMediaCheckAsync(param: SdkParam): boolean {
    return this.missing('OnMediaCheckAsync', param);
  }

  protected OnOpenHelper(param: SdkParam): boolean {
    return this.missing('OnOpenHelper', param);
  }

  protected OnCustomerService(param: SdkParam): boolean {
    return this.missing('OnCustomerService', param);
  }

  private missing(name: string, param: SdkParam): boolean {
    // Called before the log line and before the caller has the return value; if it throws, neither
    // follows.
    param.Cb?.(false);
    return this.ERROR_RETURN(name);
  }
}

/**
 * `answer` is what `Cb` hears; the return value is false either way. `Cb` is taken out of `param`
 * and called on its own, so unlike in `missing` it cannot reach `param` through `this`.
 */
function refuse({ Cb }: SdkParam, answer = false): false {
  Cb?.(answer);
  return false;
}
