// `npm start`: everything a person needs to play.
import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { endWithNpm, readOptions } from '../server/options';
import { filesBelow, stampOf } from './files';
import { modulesOf } from './imports';
import { isFree, PAGE_PORT, SERVER_PORT } from './ports';
import { serveSite } from './site';

readOptions(
  `npm start

  The page and its game server. PAGE_PORT and SERVER_PORT in the environment change where they listen.
  With the address of another server in VITE_LOCAL_SERVER, the page alone.`,
  {},
);

const otherServer = process.env['VITE_LOCAL_SERVER'];
const ports: [port: number, what: string, setting: string][] = [[PAGE_PORT, 'the page', 'PAGE_PORT']];
if (!otherServer) ports.push([SERVER_PORT, 'the game server', 'SERVER_PORT']);
for (const [port, what, setting] of ports) {
  if (!Number.isInteger(port) || port < 1 || port > 65535)
    console.error(`${setting} is "${process.env[setting]}": choose a port from 1 to 65535.`);
  else if (await isFree(port)) continue;
  else console.error(`Port ${port} for ${what} is taken: is the game running already? Stop it, or set ${setting}.`);
  process.exit(1);
}

process.env['VITE_PACK_GM'] ??= 'true';
process.env['VITE_LOCAL_SERVER'] ||= `http://127.0.0.1:${SERVER_PORT}`;

const GAME = 'server/main.ts';
/** All modules that the game server runs on. No import leads to tables that are found by their file's name. */
function gameModules(): string[] {
  const tables = filesBelow('content').filter(file => file.endsWith('.content.ts'));
  return [...new Set([GAME, ...tables].flatMap(modulesOf))];
}
let game: ChildProcess | undefined;
/** The files with which it was started. */
let gameFiles = '';

async function stopGame(): Promise<void> {
  const child = game;
  game = undefined;
  if (child?.kill()) await once(child, 'exit');
}

/**
 * Starts the game server if it has gone or one of its own files has changed; players sign in again. It has a process
 * of its own, since this one would keep the first version of its code, tables and messages.
 */
async function ensureGame(): Promise<void> {
  const files = stampOf(gameModules());
  if (game && files === gameFiles) return;
  await stopGame();
  const child = fork(GAME, ['--debug', '--port', String(SERVER_PORT)]);
  game = child;
  gameFiles = files;
  await new Promise<void>((resolve, reject) => {
    let complain: (problem: Error) => void = reject;
    child.once('message', () => {
      complain = ({ message }) => console.error(message);
      resolve();
    });
    child.once('exit', (_, signal) => {
      if (game !== child) return;
      game = undefined;
      const hint = signal ? ` by ${signal}; unless you did that, the games in .data may be damaged` : '';
      complain(new Error(`The game server has ended${hint}. It starts again with the next page.`));
    });
  });
}

console.log('Getting the game ready; the first time takes about a minute…');
// By port, so that several may run beside each other.
const site = { port: PAGE_PORT, folder: `out/site/${PAGE_PORT}`, beforePage: otherServer ? undefined : ensureGame };
const page = await serveSite(site).catch(({ message }: Error) => {
  console.error(message);
  process.exit(1);
});
if (otherServer) console.log(`The page plays at ${otherServer}, as VITE_LOCAL_SERVER says.`);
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
endWithNpm(stop);
