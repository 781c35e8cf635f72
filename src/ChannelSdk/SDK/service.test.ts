/*
 * Runs the request client and the service object against a made-up host. Its `http` notes each
 * request in `asked` and answers from the table `behaviour`, which a test fills before it sends;
 * lines for `diagnose` land in `notes`. All three start empty for each test, and the host is set
 * anew. Most checks compare which addresses were asked, in which order, and with which code a
 * request ended.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { HttpError, type HttpRequest, headlessHost, host, setHost } from '../../engine';
import { AccountServiceSdk } from './AccountServiceSdk';
import { Requests } from './Requests';
import type { ServiceError, ServiceResult } from './ServiceResult';
import { tokens } from './tokens';

interface Asked extends HttpRequest {
  url: string;
}

/** What an address does with a request: an answer, a status without one, or no answer at all. */
type Behaviour = object | number | 'timeout' | 'away';

let asked: Asked[];
let notes: string[];
/** By address and path; the first match counts. */
let behaviour: [string, Behaviour | ((request: Asked) => Behaviour)][];

/**
 * A success as the service words it. It is also the answer to any request that no entry of
 * `behaviour` matches.
 */
const ok = (data: object = {}) => ({ code: 0, msg: '', data });

beforeEach(() => {
  asked = [];
  notes = [];
  behaviour = [];
  const machine = headlessHost();
  machine.http = async (url, request = {}) => {
    // Noted before the answer is chosen, so requests that fail are counted too.
    asked.push({ url, ...request });
    // The part may stand anywhere in the URL, so a narrow entry has to come before a wider one
    // that also matches.
    const found = behaviour.find(([part]) => url.includes(part))?.[1] ?? ok();
    const act = typeof found === 'function' ? (found as (request: Asked) => Behaviour)({ url, ...request }) : found;
    // A promise in the table holds the request open until the test settles it. A rejection leaves
    // from here as the failure of the request.
    if (act instanceof Promise) await act;
    // The second argument marks a timeout, which becomes code 1131. The failure below has no such
    // mark and no "abort" in its text, and becomes 1100.
    if (act === 'timeout') throw new HttpError(`POST ${url}: timeout of 5000 ms exceeded`, true);
    if (act === 'away') throw new HttpError(`POST ${url}: Network Error`);
    return typeof act === 'number' ? { status: act, text: '' } : { status: 200, text: JSON.stringify(act) };
  };
  setHost({ ...machine, miniGame: { diagnose: (text: string) => notes.push(text) } as never });
});

const config = (count: number) => ({
  productId: 'p',
  channelId: 'c',
  cpid: '7',
  baseUrlList: ['https://a', 'https://b', 'https://c'].slice(0, count),
});

function client(addresses = 1): Requests {
  // `ready` is set by hand because no configuration is fetched here; otherwise each path but the
  // one for the configuration would be rejected with 2001.
  const requests = new Requests(config(addresses));
  requests.ready = true;
  return requests;
}

/**
 * Makes a number of either ending, 0 for success, so that a failure can be compared instead of
 * ending the test.
 */
const codeOf = (work: Promise<unknown>) =>
  work.then(
    () => 0,
    (error: ServiceError) => error.code,
  );
const addresses = () => asked.map(({ url }) => url.slice(8, 9)).join('');

describe('addresses', () => {
  // A status that is no success becomes the error's code as it stands: 500 stays 500, while 1500
  // goes only into the error's data. An answer without a numeric code counts as 1000, and a code
  // of the service, such as 77, is passed on.
  it.each([
    ['timeout', 1131],
    ['away', 1100],
    [500, 500],
    [404, 404],
    [{ no: 'code' }, 1000],
    [{ code: 77, msg: '余额不足' }, 77],
  ] as const)('with one, %j is the failure %d', async (act, code) => {
    behaviour = [['/x', act]];
    expect(await codeOf(client().doRequest('POST', '/x'))).toBe(code);
    expect(asked).toHaveLength(1);
  });

  it('the next one answers for one that does not, and stays in use', async () => {
    behaviour = [['https://a', 'timeout']];
    const requests = client(2);
    expect(await codeOf(requests.doRequest('POST', '/x', { a: 1 }))).toBe(0);
    expect(await codeOf(requests.doRequest('POST', '/y'))).toBe(0);
    // `/x` goes to a and then to b, `/y` straight to b. The body is made into text once, so both
    // attempts send the same.
    expect([addresses(), asked[0]!.body === asked[1]!.body]).toEqual(['abb', true]);
  });

  it('requests that fail meanwhile wait for the one that looks for an address', async () => {
    behaviour = [['https://a', 'away']];
    const requests = client(2);
    const codes = ['/x', '/y', '/z'].map(path => codeOf(requests.doRequest('POST', path)));
    // All three are sent to a before any answer comes. The first to fail moves on to b, the other
    // two wait, and its success sends them there as well.
    expect([await Promise.all(codes), addresses()]).toEqual([[0, 0, 0], 'aaabbb']);

    behaviour = [['https://', 'away']];
    // The first half left the index at 1, and this half has to begin at a again.
    requests.urlIndex = 0;
    asked = [];
    const lost = ['/x', '/y'].map(path => codeOf(requests.doRequest('POST', path)));
    // `/x` tries a and b. With no address left the index returns to 0 and `/y`, which was waiting,
    // fails with its own error without asking b: two requests to a, one to b.
    expect([await Promise.all(lost), addresses(), requests.urlIndex]).toEqual([[1100, 1100], 'aab', 0]);
  });
});

it('a late failure at an address that was given up is sent again to the present one', async () => {
  // The promise below puts its `reject` here at once, while the table is being built, so `fail` is
  // ready before the first request.
  let fail = (_: Error) => {};
  behaviour = [
    ['https://a/slow', new Promise((_, reject) => (fail = reject))],
    ['https://a', 'timeout'],
  ];
  const requests = client(2);
  const slow = codeOf(requests.doRequest('POST', '/slow'));
  await requests.doRequest('POST', '/x');
  fail(new HttpError('timeout', true));
  // `/slow` set out at index 0, and `/x` has moved the index to 1 by the time it fails. It
  // therefore just tries again at b. Counted as a new failure, it would push the index past the
  // last address and be lost.
  expect([await slow, addresses(), requests.urlIndex]).toEqual([0, 'aabb', 1]);
});

describe('tokens', () => {
  const pair = { access: 'old-access', refresh: 'old-refresh' };
  const refused = { code: 302206, msg: 'expired' };

  it('are renewed once for all requests that were refused, and never for the renewal itself', async () => {
    tokens.write(pair);
    behaviour = [
      ['/token/refresh', ok({ access: 'new-access', refresh: 'new-refresh' })],
      ['/x', request => (request.headers!['pelmar-accesstoken'] === 'new-access' ? ok() : refused)],
      ['/never', refused],
    ];
    const requests = client();
    const both = [1, 2].map(body => codeOf(requests.doRequest('POST', '/x', { body })));
    // Both are refused with the old token, wait for the same renewal and are then sent again with
    // the new one.
    expect(await Promise.all(both)).toEqual([0, 0]);
    const renewals = () => asked.filter(({ url }) => url.includes('/token/refresh'));
    expect(renewals().map(({ headers }) => headers!['pelmar-refreshtoken'])).toEqual(['old-refresh']);
    // A second renewal succeeds, but the request is refused again with the new token and gives up
    // rather than renew without end.
    expect(await codeOf(requests.doRequest('POST', '/never'))).toBe(302206);
    // Put in front, so that it wins over the successful renewal already in the table. The refused
    // renewal starts no other, which makes three in all.
    behaviour.unshift(['/token/refresh', refused]);
    expect(await codeOf(requests.doRequest('POST', '/never'))).toBe(302206);
    expect(renewals()).toHaveLength(3);
  });

  it('of a player who signs out during their renewal are not written again', async () => {
    tokens.write(pair);
    // Signs out while the renewal is being answered. The refresh token read before then no longer
    // equals the stored one, so the new pair is dropped.
    const signOut = () => {
      tokens.clear();
      return ok({ access: 'new-access', refresh: 'new-refresh' });
    };
    behaviour = [
      ['/token/refresh', signOut],
      ['/x', refused],
    ];
    await codeOf(client().doRequest('POST', '/x'));
    expect(tokens.read()).toBeUndefined();
  });

  it('go only where they are needed, and into no log', async () => {
    tokens.write(pair);
    behaviour = [['/fails', 500]];
    const requests = client();
    await codeOf(requests.doRequest('POST', '/fails', { password: 'secret' }));
    await requests.doRequest('POST', '/v1/data/api/track', {});
    await requests.doRequest('POST', '/v1/passport/account/login_by_token', {});
    const [first, track, login] = asked.map(({ headers }) => headers!);
    expect([first!['pelmar-accesstoken'], login!['pelmar-accesstoken']]).toEqual(['old-access', undefined]);
    expect(track).toEqual({ 'Content-Type': 'application/json', 'pelmar-datacount': '1' });
    // The whole line for a failure: method, path and status, without the password in the body or a
    // token.
    expect(notes).toEqual(['POST /fails: HTTP [500]']);
  });
});

describe('the service object', () => {
  const start = () =>
    new Promise<[AccountServiceSdk, ServiceResult]>(resolve => {
      const sdk: AccountServiceSdk = new AccountServiceSdk({
        ...config(1),
        // Should `complete` be called while the constructor still runs, `sdk` could not be read
        // yet. The microtask puts the reading after the assignment.
        complete: result => void queueMicrotask(() => resolve([sdk, result])),
      });
    });
  const end = (run: (callbacks: { complete(result: ServiceResult<never>): void }) => unknown) =>
    new Promise<ServiceResult>(complete => run({ complete }));

  it('lets nothing out before it has its configuration', async () => {
    behaviour = [['/init', 'away']];
    const [sdk, result] = await start();
    expect(result).toMatchObject({ code: 2001, msg: '初始化错误，或未初始化' });
    const login = { version: 'base', method: 'minigame' } as const;
    expect((await end(callbacks => sdk.login(login, callbacks))).code).toBe(1000);
    expect((await end(callbacks => sdk.getInfo(callbacks))).code).toBe(2001);
    // Only the failed fetch of the configuration went out; neither `login` nor `getInfo` sent
    // anything.
    expect(asked).toHaveLength(1);
    behaviour = [['/init', ok({ report: { version: '3' }, other: {} })]];
    await start();
    await start();
    const bodies = asked.filter(({ url }) => url.endsWith('/init')).map(({ body }) => body);
    // One body for each start. The third names version 3 of `report`, which the second start
    // fetched; `other` came without a version and is left out.
    expect(bodies).toEqual(['{"version":{}}', '{"version":{}}', '{"version":{"report":"3"}}']);
  });

  it('reports the activation once for a device, and puts the fetched public properties into events', async () => {
    behaviour = [['/public_props', ok({ plan: 'b', a: 0 })]];
    await start();
    // The second start must find this mark, or it could report the activation again.
    await expect.poll(() => host().storage.get('acct-activated')).toBeTruthy();
    const [sdk] = await start();
    // Lets the answer with the public properties be taken in before the event is sent.
    await new Promise(resolve => setTimeout(resolve));
    await sdk.track(undefined, { event: 'e', properties: { a: 1 } });
    // A property of the event wins over a public one of the same name: `a` is 1, not 0.
    expect(JSON.parse(asked.at(-1)!.body!).properties).toEqual({ plan: 'b', a: 1 });
    expect(asked.filter(({ url }) => url.endsWith('/activate'))).toHaveLength(1);
  });

  it('refuses arguments that break a rule, and reports shares in the words of the service', async () => {
    const [sdk] = await start();
    const report = { func: 'f', scheduling_type: 'share', scheduling_event: true } as const;
    // The cast gets a wrong value past the compiler, so that the check at run time has something
    // to refuse.
    const bad = { ...report, scheduling_type: 'other' as 'ad' };
    expect((await end(callbacks => sdk.shareSchedulingReport(bad, callbacks))).msg).toContain('scheduling_type');
    behaviour = [['/scheduling_report', ok({ scheduling: { left: 2 } })]];
    await end(callbacks => sdk.shareSchedulingReport({ ...report, properties: { a: 1 } }, callbacks));
    expect(JSON.parse(asked.at(-1)!.body!)).toMatchObject({
      platform: 'wechat',
      func: 'f',
      scheduling_event: 'done',
      properties: { region: '', a: 1 },
    });
    // What the service answered under `scheduling` is kept under the name of the function
    // reported.
    expect(sdk.scheduleInitMap.get('f')).toEqual({ left: 2 });
  });
});
