import type { HostSocket } from './Host';

export type SocketFactory = (url: string) => HostSocket;

/** What the browsers' WebSocket and the one of the `ws` package have in common, as far as it is used here. */
export interface StandardSocket {
  binaryType: string;
  readonly readyState: number;
  onopen: unknown;
  onmessage: unknown;
  onerror: unknown;
  onclose: unknown;
  send(data: Uint8Array): void;
  close(): void;
}

const OPEN = 1;

/** Wraps a standard WebSocket. The constructor decides what a wrong address does: both kinds throw. */
export function wrapSocket(socket: StandardSocket): HostSocket {
  socket.binaryType = 'arraybuffer';
  const wrapped: HostSocket = {
    get isOpen() {
      return socket.readyState === OPEN;
    },
    send: data => socket.send(data),
    close: () => socket.close(),
  };
  socket.onopen = () => wrapped.onOpen?.();
  socket.onmessage = (event: { data: ArrayBuffer | string }) => {
    // A text frame is none of ours.
    if (typeof event.data !== 'string') wrapped.onMessage?.(new Uint8Array(event.data));
  };
  socket.onerror = (event: { message?: string }) => wrapped.onError?.(event.message || 'connection failed');
  socket.onclose = (event: { code: number; reason: string }) => wrapped.onClose?.(event.code, event.reason);
  return wrapped;
}

/** Sockets of the runtime itself. Node.js has them from version 22 on. */
export const standardSockets: SocketFactory = url => {
  const { WebSocket } = globalThis;
  if (!WebSocket) throw new Error(`This runtime has no WebSocket of its own: cannot connect to ${url}`);
  return wrapSocket(new WebSocket(url) as unknown as StandardSocket);
};
