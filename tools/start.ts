// `npm start`: everything a person needs to play.
import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { isFree, PAGE_PORT, SERVER_PORT } from './ports';
import { serveSite } from './site';

for (const [port, what, setting] of [
  [PAGE_PORT, 'the page', 'PAGE_PORT'],
  [SERVER_PORT, 'the game server', 'SERVER_PORT'],
] as const) {
  if (await isFree(port)) continue;
  console.error(`Port ${port} for ${what} is taken: is the game running already? Stop it, or set ${setting}.`);
  process.exit(1);
}

process.env['VITE_PACK_GM'] ??= 'true';
process.env['VITE_LOCAL_SERVER'] ??= `http://127.0.0.1:${SERVER_PORT}`;

let game: ChildProcess | undefined;

async function stopGame(): Promise<void> {
  if (game?.kill()) await once(game, 'exit');
  game = undefined;
}

/**
 * Starts the game server anew after each build; players sign in again. It has a process of its own, since this one
 * would keep the first version of its code, tables and messages.
 */
async function serveGame(): Promise<void> {
  await stopGame();
  const child = fork('server/main.ts', ['--debug', '--port', String(SERVER_PORT)]);
  game = child;
  await new Promise((resolve, reject) => {
    child.once('message', resolve);
    child.once('exit', () => reject(new Error('The game server did not start; its error stands above')));
  });
}

console.log('Getting the game ready; the first time takes half a minute…');
// By port, so that several may run beside each other.
const page = await serveSite({ port: PAGE_PORT, folder: `out/site/${PAGE_PORT}`, renewed: serveGame });
console.log(`
  星野冒险   http://localhost:${PAGE_PORT}/
  Gallery    http://localhost:${PAGE_PORT}/gallery.html

  A reload shows changed files. Ctrl+C stops everything.`);

let stopping = false;
async function stop(): Promise<void> {
  if (stopping) return;
  stopping = true;
  await Promise.allSettled([page.close(), stopGame()]);
  process.exit(0);
}
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
