import { HttpError, host } from '../../engine';
import { trackRequest } from '../pendingRequests';

/** What the address carries. Members without a value are left out. */
export type Query = Readonly<Record<string, string | number | boolean | undefined>>;

/** The address with its query; each pair ends with "&", so that more can be added. */
function withQuery(address: string, query: Query): string {
  const members = Object.entries(query);
  if (members.length === 0) return address;
  const pairs = members.filter(([, value]) => value !== undefined && value !== null);
  return `${address}?${pairs.map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value!)}&`).join('')}`;
}

/** Whether nobody on the way can change what the address answers. This machine itself is trusted. */
export function isSecure(address: string): boolean {
  return /^(https:|http:\/\/(127\.0\.0\.1|localhost|\[::1\])[:/])/.test(address);
}

/**
 * Asks a web address and gives the answer's text.
 * Fails with the number of a status other than 200, with "timeout", or with "error" when there is no answer.
 * `timeout` is in milliseconds; 0 leaves the limit to the host.
 */
export async function httpRequest(
  address: string,
  query: Query = {},
  method: 'GET' | 'POST' = 'GET',
  contentType = 'application/json',
  timeout = 0,
): Promise<string> {
  // A GET has no body to describe, and browsers would first ask other hosts for permission: an extra round trip, which
  // simple file servers refuse.
  const headers: Record<string, string> = method === 'GET' ? {} : { 'Content-Type': contentType };
  let answer: { status: number; text: string };
  try {
    answer = await trackRequest(host().http(withQuery(address, query), { method, headers, timeout }));
  } catch (error) {
    return Promise.reject(error instanceof HttpError && error.timedOut ? 'timeout' : 'error');
  }
  if (answer.status !== 200) return Promise.reject(answer.status);
  return answer.text;
}
