import type { IncomingMessage, ServerResponse } from 'node:http';
import { isIP } from 'node:net';

const BODY_LIMIT = 64 * 1024;

export interface Call {
  query: URLSearchParams;
  headers: IncomingMessage['headers'];
  /** The JSON value that was sent; an empty record when there was none. */
  body: unknown;
}

/** Gives the JSON value to answer with. */
export type Route = (call: Call) => unknown;

/** An answer other than success. */
export class HttpProblem extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** Serves JSON over HTTP, to pages of any origin unless a route is kept to this machine. */
export class Router {
  private readonly routes = new Map<string, Route>();
  /** Beginnings of paths that only programs and pages of this machine may use. */
  private readonly local: string[] = [];
  /** Beginnings of paths that pages of other hosts may not use. */
  private readonly sameHost: string[] = [];

  /** `name` is the method, a space and the path. */
  add(routes: Record<string, Route>): this {
    for (const [name, route] of Object.entries(routes)) this.routes.set(name, route);
    return this;
  }

  keepLocal(path: string): this {
    this.local.push(path);
    return this;
  }

  keepToHost(path: string): this {
    this.sameHost.push(path);
    return this;
  }

  readonly serve = async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    const { method = 'GET', headers } = request;
    response.setHeader('Access-Control-Allow-Origin', '*');
    response.setHeader('Cache-Control', 'no-store');
    if (method === 'OPTIONS') {
      // Browsers ask before they send a request with headers of its own.
      response.setHeader('Access-Control-Allow-Methods', 'GET, POST');
      response.setHeader('Access-Control-Allow-Headers', headers['access-control-request-headers'] ?? '');
      response.setHeader('Access-Control-Max-Age', '600');
      response.writeHead(204).end();
      return;
    }
    let status = 200;
    let answer: unknown;
    try {
      const url = new URL(request.url ?? '/', 'http://server');
      if (this.local.some(path => url.pathname.startsWith(path)) && !isLocal(request)) {
        throw new HttpProblem(403, 'Only for this machine');
      }
      if (this.sameHost.some(path => url.pathname.startsWith(path)) && !isLocal(request) && !isSameHost(request)) {
        throw new HttpProblem(403, 'Not for pages of other hosts');
      }
      const route = this.routes.get(`${method} ${url.pathname}`);
      if (!route) throw new HttpProblem(404, `There is no ${method} ${url.pathname}`);
      answer = await route({ query: url.searchParams, headers, body: await readBody(request) });
    } catch (error) {
      // The page was closed while it sent something.
      if (error === request.errored) return;
      status = error instanceof HttpProblem ? error.status : 500;
      if (status === 500) console.error(`${method} ${request.url?.split('?')[0]} failed`, error);
      answer = { error: error instanceof HttpProblem ? error.message : 'The server failed' };
    }
    response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' });
    response.end(JSON.stringify(answer ?? null));
  };
}

async function readBody(request: IncomingMessage): Promise<unknown> {
  const parts: Buffer[] = [];
  let length = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    length += part.length;
    if (length > BODY_LIMIT) throw new HttpProblem(413, `A request holds at most ${BODY_LIMIT} bytes`);
    parts.push(part);
  }
  if (!length) return {};
  try {
    return JSON.parse(Buffer.concat(parts).toString()) ?? {};
  } catch {
    throw new HttpProblem(400, 'The body is no JSON');
  }
}

const isLoopback = ({ socket }: IncomingMessage) => /^(::1|(::ffff:)?127\.)/.test(socket.remoteAddress ?? '');

/** Comes from this machine, and not on behalf of somebody elsewhere: a page that is open on it, or a proxy's client. */
export function isLocal(request: IncomingMessage): boolean {
  const { host, origin, 'x-forwarded-for': client } = request.headers;
  // The page of an app may have a protocol of its own.
  const names = [host, origin?.replace(/^\w+:\/\//, '')];
  return (
    isLoopback(request) &&
    !client &&
    names.every(name => !name || /^(127\.0\.0\.1|\[::1\]|([\w-]+\.)*localhost)(:\d+)?$/.test(name))
  );
}

/** Comes from no page, or from one that this host serves at any port. */
function isSameHost(request: IncomingMessage): boolean {
  const { origin, host = '' } = request.headers;
  const name = (address: string) => address.replace(/^https?:\/\//, '').replace(/:\d+$/, '');
  // A page from elsewhere can have its own name pointed at this machine. It then asks in that name, often without origin.
  if (isLoopback(request) && !isIP(name(host))) return false;
  return !origin || name(origin) === name(host);
}
