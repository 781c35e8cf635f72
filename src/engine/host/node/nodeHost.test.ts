import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { WebSocketServer } from 'ws';
import { HttpError } from '../Host';
import { nodeHost } from './nodeHost';

let server: Server;
let address: string;

beforeAll(async () => {
  server = createServer((request, response) => {
    if (request.url === '/never') return;
    let body = '';
    request.on('data', part => (body += part));
    request.on('end', () => {
      response.statusCode = request.url === '/missing' ? 404 : 200;
      response.end(`${request.method} ${request.headers['x-test'] ?? ''} ${body}`);
    });
  });
  const sockets = new WebSocketServer({ server });
  sockets.on('connection', socket => socket.on('message', data => socket.send(data)));
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  address = `127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

describe('host on Node.js', () => {
  it('exchanges binary frames and reports how a connection ends', async () => {
    const socket = nodeHost().connect(`ws://${address}`);
    const seen: string[] = [];
    socket.onError = reason => seen.push(`error ${reason}`);
    await new Promise<void>(resolve => (socket.onOpen = resolve));
    expect(socket.isOpen).toBe(true);
    const echoed = new Promise<Uint8Array>(resolve => (socket.onMessage = resolve));
    socket.send(new Uint8Array([0, 255, 7]));
    expect([...(await echoed)]).toEqual([0, 255, 7]);
    const closed = new Promise<void>(resolve => (socket.onClose = () => resolve()));
    socket.close();
    await closed;
    expect([socket.isOpen, seen]).toEqual([false, []]);
  });

  it('tells of a connection that cannot be made: an error, then the close', async () => {
    const socket = nodeHost().connect('ws://127.0.0.1:1');
    const seen: string[] = [];
    socket.onError = () => seen.push('error');
    await new Promise<void>(resolve => (socket.onClose = () => resolve()));
    expect(seen).toEqual(['error']);
  });

  it('answers every HTTP status and rejects without an answer', async () => {
    const host = nodeHost();
    const post = await host.http(`http://${address}/`, { method: 'POST', headers: { 'x-test': 'yes' }, body: '你好' });
    expect(post).toEqual({ status: 200, text: 'POST yes 你好' });
    expect((await host.http(`http://${address}/missing`)).status).toBe(404);
    const slow = await host.http(`http://${address}/never`, { timeout: 50 }).catch(error => error);
    expect([slow instanceof HttpError, slow.timedOut]).toEqual([true, true]);
    const refused = await host.http('http://127.0.0.1:1/').catch(error => error);
    expect([refused instanceof HttpError, refused.timedOut]).toEqual([true, false]);
  });

  it('keeps texts in a file and refuses a damaged one by name', () => {
    const folder = mkdtempSync(join(tmpdir(), 'host-'));
    const storageFile = join(folder, 'deep', 'store.json');
    const first = nodeHost({ storageFile }).storage;
    first.set('a', '1');
    first.set('b', '2');
    first.remove('a');
    const second = nodeHost({ storageFile }).storage;
    expect([second.get('a'), second.get('b')]).toEqual([null, '2']);
    writeFileSync(storageFile, '{"b"');
    expect(() => nodeHost({ storageFile })).toThrow(/store\.json/);
    rmSync(folder, { recursive: true });
  });
});
