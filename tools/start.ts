// `npm start`: everything a person needs to play, in one process.
import { readFileSync } from 'node:fs';
import type { RunningServer } from '../server/index';
import type { TableBodies } from '../src/data/store/cells';
import type { BundleFile } from '../src/engine/assets/format';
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

let game: RunningServer | undefined;
let numbers = '';

/** The game server plays by the same tables as the page. Changed ones start it anew; players sign in again. */
async function serveGame(): Promise<void> {
  const file = readFileSync('out/public/bundles/config.json', 'utf8');
  if (file === numbers) return;
  numbers = file;
  await game?.stop();
  const { json } = JSON.parse(file) as BundleFile;
  // Only now: on a new machine the message schema has just been built.
  const { startServer } = await import('../server/index');
  game = await startServer({ port: SERVER_PORT, debug: true, tables: json as TableBodies });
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
  await Promise.allSettled([page.close(), game?.stop()]);
  process.exit(0);
}
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
