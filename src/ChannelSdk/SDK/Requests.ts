import { bytesToHex } from '@noble/hashes/utils.js';
import { logger } from '../../core/Logger';
import { HttpError, type HttpResponse, host } from '../../engine';
import { ServiceCode, ServiceError, type ServiceResult } from './ServiceResult';
import { type TokenPair, tokens } from './tokens';

/** The program that asks the service, and where the service answers. */
export interface ServiceConfig {
  productId: string;
  channelId: string;
  /** The game's number among the publisher's customers. */
  cpid: string;
  /** The preferred address first. */
  baseUrlList: readonly string[];
}

/** One request, whatever address it goes to and however often. */
interface Call {
  method: 'GET' | 'POST';
  path: string;
  /** JSON text, nothing for a request without a body. */
  body?: string;
  /** With "?" before it. */
  query: string;
  /** The tokens have been renewed for it. */
  renewed?: boolean;
}

const version = '1.7.0';
const timeLimit = 5000;

const initPath = '/v1/sdkconfig/init';
const refreshPath = '/v1/passport/token/refresh';
const trackPath = '/v1/data/api/track';
const loginPaths = ['/v1/passport/account/login_by_credential', '/v1/passport/account/login_by_token'];

/** Codes with which the service asks for a newer access token. */
const expired = [302206, 302207, 302002];

const notReady = '初始化错误，或未初始化';

/**
 * Talks to the account service: headers, tokens, and the way from one address to the next when one does not answer.
 * While one request looks for an address, the others that fail wait for what it finds.
 */
export class Requests {
  /** Only the first configuration may be fetched before. */
  ready = false;
  /** The address in use. It stays until it fails. */
  urlIndex = 0;
  /** The request that looks for an address, once for each address that failed. */
  private failed: Call[] = [];
  /** Requests that wait for it, in the order in which they failed. */
  private waiting: ((found: boolean) => void)[] = [];
  private renewal: Promise<void> | undefined;

  constructor(private readonly config: ServiceConfig) {}

  /** Gives the service's answer of code 0, or rejects with a `ServiceError`. */
  doRequest<Data = Record<string, unknown>>(
    method: Call['method'],
    path: string,
    body?: object,
    params: Readonly<Record<string, string | number>> = {},
  ): Promise<ServiceResult<Data>> {
    if (!this.ready && path !== initPath) {
      return Promise.reject(new ServiceError(ServiceCode.notInitialised, notReady));
    }
    const pairs = Object.entries(params).map(pair => pair.map(encodeURIComponent).join('='));
    const query = pairs.length > 0 ? `?${pairs.join('&')}` : '';
    const call: Call = { method, path, query, ...(body && { body: JSON.stringify(body) }) };
    return this.send(call) as Promise<ServiceResult<Data>>;
  }

  private async send(call: Call): Promise<ServiceResult> {
    const response = await this.reach(call);
    const result = readResult(response);
    if (result.code === ServiceCode.ok) return result;
    // A renewed token that is refused again will not get better, and the renewal itself has none to renew.
    if (expired.includes(result.code) && !call.renewed && call.path !== refreshPath) {
      await this.renewTokens();
      return this.send({ ...call, renewed: true });
    }
    throw new ServiceError(result.code, result.msg || 'Error', result.data, true);
  }

  /** Several refused requests share one renewal. */
  private renewTokens(): Promise<void> {
    this.renewal ??= this.startRefreshToken().finally(() => {
      this.renewal = undefined;
    });
    return this.renewal;
  }

  private async startRefreshToken(): Promise<void> {
    const former = tokens.read();
    const { data } = await this.send({ method: 'POST', path: refreshPath, body: '{}', query: '' });
    // The player may have signed out meanwhile.
    if (tokens.read()?.refresh === former?.refresh) tokens.write(data as unknown as TokenPair);
  }

  // Addresses

  /** Any answer of success, from whichever address gives one. */
  private async reach(call: Call): Promise<HttpResponse> {
    for (;;) {
      const { urlIndex } = this;
      let failure: Failure;
      try {
        const response = await this.ask(call);
        if (response.status >= 200 && response.status < 300) {
          this.settle(true);
          return response;
        }
        failure = { status: response.status, message: `HTTP [${response.status}]` };
      } catch (error) {
        // A fault of the program or a browser that lacks something: the player only reads that the connection failed.
        if (!(error instanceof HttpError)) logger.error(`${call.method} ${call.path} was not sent`, error);
        failure = { error, message: (error as Error).message || '未知网络错误' };
      }
      // Never more than this: headers and bodies hold what nobody else may know.
      host().miniGame?.diagnose(`${call.method} ${call.path}: ${failure.message}`);
      // Another request has found a working address meanwhile.
      if (this.urlIndex > urlIndex && !this.failed.length) continue;
      if (!(await this.isWorthAnother(call))) throw toServiceError(failure);
    }
  }

  /** Moves on to the next address, or waits for the request that is doing so. False when there is nothing left to try. */
  private async isWorthAnother(call: Call): Promise<boolean> {
    const { baseUrlList } = this.config;
    const [first] = this.failed;
    if (first && first !== call && baseUrlList.length > 1) {
      return new Promise(resolve => this.waiting.push(resolve));
    }
    this.failed.push(call);
    this.urlIndex++;
    if (this.urlIndex < baseUrlList.length) return true;
    this.urlIndex = 0;
    this.settle(false);
    return false;
  }

  private settle(found: boolean): void {
    const { waiting } = this;
    this.waiting = [];
    this.failed = [];
    for (const resolve of waiting) resolve(found);
  }

  private ask({ method, path, body, query }: Call): Promise<HttpResponse> {
    const address = `${this.config.baseUrlList[this.urlIndex] ?? ''}${path}${query}`;
    const headers = { 'Content-Type': 'application/json', ...this.headers(path) };
    return host().http(address, { method, headers, body, timeout: timeLimit });
  }

  private headers(path: string): Record<string, string> {
    if (path.includes(trackPath)) return { 'pelmar-datacount': '1' };
    const { cpid, productId, channelId } = this.config;
    const pair = loginPaths.includes(path) ? undefined : tokens.read();
    return {
      'pelmar-language': 'zh-CN',
      'pelmar-cpid': cpid,
      'pelmar-productid': productId,
      'pelmar-channelid': channelId,
      'pelmar-platformid': '4',
      'pelmar-devicecode': identifier(),
      'pelmar-version': version,
      'pelmar-traceid': identifier(),
      'pelmar-tzoffset': String(-new Date().getTimezoneOffset() / 60),
      ...(pair && { 'pelmar-accesstoken': pair.access }),
      ...(path === refreshPath && { 'pelmar-datacount': '1', 'pelmar-refreshtoken': pair?.refresh ?? '' }),
    };
  }
}

interface Failure {
  message: string;
  /** An answer that is no success. */
  status?: number;
  /** No answer at all. */
  error?: unknown;
}

function toServiceError({ message, status, error }: Failure): ServiceError {
  if (status !== undefined) {
    const code = status === 500 ? ServiceCode.status500 : ServiceCode.unknown;
    return new ServiceError(status, message, { code, msg: message });
  }
  const code = transportCode(error);
  return new ServiceError(code, message, { code, msg: message });
}

function transportCode(error: unknown): number {
  if (!(error instanceof HttpError)) return ServiceCode.unknown;
  if (error.timedOut) return ServiceCode.timeout;
  return /abort/i.test(error.message) ? ServiceCode.aborted : ServiceCode.networkError;
}

function readResult({ text }: HttpResponse): ServiceResult {
  try {
    const answer = JSON.parse(text) as Partial<ServiceResult> | null;
    if (typeof answer?.code === 'number') {
      return { code: answer.code, msg: answer.msg ?? '', data: answer.data ?? {} };
    }
  } catch {
    // Said below.
  }
  throw new ServiceError(ServiceCode.unknown, 'Expected a record with a code');
}

function identifier(): string {
  return bytesToHex(host().randomBytes(16));
}
