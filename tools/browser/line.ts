import type { AddressInfo } from 'node:net';
import { connect, createServer, type Socket } from 'node:net';

/** What lies between a browser and the game server. */
export interface Line {
  port: number;
  /** Nothing comes through for a while, and then everything. */
  silence(seconds: number): void;
  /** From Wi-Fi to mobile data: what was open is dead without a word, and for a while nothing can be opened. */
  roam(seconds: number): void;
  /** The phone closes what is open. */
  cut(): void;
  close(): void;
}

export async function openLine(server: number): Promise<Line> {
  const open: Socket[] = [];
  let isDown = false;
  const later = (seconds: number, work: () => void) => void setTimeout(work, seconds * 1000);
  const entrance = createServer(browser => {
    if (isDown) {
      browser.destroy();
      return;
    }
    const game = connect(server, '127.0.0.1');
    browser.pipe(game).pipe(browser);
    for (const [socket, other] of [
      [browser, game],
      [game, browser],
    ] as const)
      socket.on('error', () => {}).on('close', () => other.destroy());
    open.push(browser, game);
  });
  await new Promise<void>(resolve => entrance.listen(0, '127.0.0.1', resolve));
  const cut = () => {
    for (const socket of open.splice(0)) socket.destroy();
  };
  return {
    port: (entrance.address() as AddressInfo).port,
    silence(seconds) {
      const silent = [...open];
      for (const socket of silent) socket.pause();
      later(seconds, () => {
        for (const socket of silent) socket.resume();
      });
    },
    roam(seconds) {
      for (const socket of open.splice(0)) socket.unpipe().pause();
      isDown = true;
      later(seconds, () => {
        isDown = false;
      });
    },
    cut,
    close() {
      cut();
      entrance.close();
    },
  };
}
