import { HttpError, type HttpRequest, type HttpResponse } from './Host';

/** HTTP by the standard `fetch`, which browsers, the native shell and Node.js share. */
export async function fetchHttp(url: string, request: HttpRequest = {}): Promise<HttpResponse> {
  const { method = 'GET', headers, body, timeout = 0 } = request;
  // `AbortSignal.timeout` does the same, but phones got it in 2022.
  const controller = new AbortController();
  const { signal } = controller;
  const timer = timeout > 0 ? setTimeout(() => controller.abort(), timeout) : undefined;
  try {
    const response = await fetch(url, { method, headers, body, signal });
    return { status: response.status, text: await response.text() };
  } catch (error) {
    const timedOut = signal.aborted;
    const reason = timedOut ? `timeout of ${timeout} ms exceeded` : `Network Error (${describe(error)})`;
    throw new HttpError(`${method} ${url}: ${reason}`, timedOut);
  } finally {
    clearTimeout(timer);
  }
}

/** Fetch hides the reason of a failed connection in `cause`. */
function describe(error: unknown): string {
  const { message, cause } = error as { message?: string; cause?: { message?: string } };
  return cause?.message || message || String(error);
}
