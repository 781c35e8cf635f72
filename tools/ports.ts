import { createServer } from 'node:net';

/** The web page of `npm start`. */
export const PAGE_PORT = Number(process.env['PAGE_PORT'] ?? 8787);
/** The local game server. */
export const SERVER_PORT = Number(process.env['SERVER_PORT'] ?? 8788);

export function isFree(port: number): Promise<boolean> {
  return new Promise(resolve => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)));
  });
}
