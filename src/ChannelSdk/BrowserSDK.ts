import { ELocalStorage } from '../core/ELocalStorage';
import { LocalStorage } from '../core/LocalStorage';
import type { LoginRequest } from './SDK/AccountServiceSdk';
import { ServiceCode, type ServiceResult } from './SDK/ServiceResult';
import { tokens } from './SDK/tokens';
import type { SdkParam } from './SdkBase';
import { ThirdSDK } from './ThirdSDK';

/** What the player typed. */
export interface Credentials {
  account: string;
  password: string;
}

/** The form for account and password, as it opens. */
export interface AccountForm {
  /** The name that was used last on this device. */
  account: string;
  /** Why the last attempt did not work. */
  problem?: string;
  /** The attempt never reached the service: what was typed may still be right. */
  unheard?: boolean;
}

const noService = '连接失败';

const returning: LoginRequest = { version: 'base', method: 'token' };

/** Shows the form and gives what was typed; nothing when the player left it. */
export type AskAccount = (form: AccountForm) => Promise<Credentials | undefined>;

/**
 * The adapter where no platform knows the player: in a browser and in the preview. A form asks for account and
 * password; a returning player is signed in with what the last login left on the device. The password is never kept.
 */
export class BrowserSDK extends ThirdSDK {
  /** The login of a returning player that began while the program was still loading. */
  private begun: Promise<ServiceResult<object>> | undefined;

  override prepareLogin(): boolean {
    if (!tokens.read()) return false;
    this.begun = this.attempt(returning);
    return true;
  }

  /** The form needs no service: it opens at once, and the service gets ready meanwhile. */
  protected override OnInit({ Cb }: SdkParam): boolean {
    void this.start();
    Cb?.(true);
    return true;
  }

  /**
   * `args.askAccount` shows the form. `Cb` hears once: of the login, or that the player left the form.
   * `result` is a text when a message is due.
   */
  protected override OnLogin({ args, Cb }: SdkParam): boolean {
    void this.signIn(args?.['askAccount'] as AskAccount).then(result => Cb?.(typeof result === 'object', result));
    return true;
  }

  /** Takes back what the device knows of the player, so that the next login asks for an account. */
  signOut(): void {
    this.m_bIsInit = false;
    this.begun = undefined;
    ThirdSDK.sdk?.forgetPlayer();
  }

  private async signIn(askAccount: AskAccount): Promise<object | string> {
    if (tokens.read()) {
      const { begun = this.attempt(returning) } = this;
      this.begun = undefined;
      const { code, data, refused } = await begun;
      if (code === ServiceCode.ok) return data;
      // The player is still known when the service is back.
      if (!refused) return noService;
      ThirdSDK.sdk?.forgetPlayer();
    }
    let failure: Pick<AccountForm, 'problem' | 'unheard'> = {};
    for (;;) {
      const account = String(LocalStorage.get(ELocalStorage.account, true) ?? '');
      const typed = await askAccount({ account, ...failure });
      if (!typed) return '';
      LocalStorage.set(ELocalStorage.account, typed.account, true);
      const { code, msg, data, refused } = await this.attempt({ version: 'base', method: 'password', ...typed });
      if (code === ServiceCode.ok) return data;
      failure = refused ? { problem: msg } : { problem: noService, unheard: true };
    }
  }

  private async attempt(request: LoginRequest): Promise<ServiceResult<object>> {
    const started = await this.start();
    return started.code === ServiceCode.ok ? this.logIn(request) : started;
  }
}
