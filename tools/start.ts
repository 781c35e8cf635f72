// `npm start`: everything a person needs to play, in one process.
import { createServer } from 'vite';
import { startServer } from '../server/index';
import { buildAssets } from './assets';
import { isFree, PAGE_PORT, SERVER_PORT } from './ports';

for (const [port, what, setting] of [
  [PAGE_PORT, 'the page', 'PAGE_PORT'],
  [SERVER_PORT, 'the game server', 'SERVER_PORT'],
] as const) {
  if (await isFree(port)) continue;
  console.error(`Port ${port} for ${what} is taken: is the game running already? Stop it, or set ${setting}.`);
  process.exit(1);
}

await buildAssets();
const game = await startServer({ port: SERVER_PORT, debug: true });
const page = await createServer({ server: { port: PAGE_PORT }, clearScreen: false, logLevel: 'warn' });
await page.listen();
console.log(
  `\n  星野冒险   http://localhost:${PAGE_PORT}/\n  Gallery    http://localhost:${PAGE_PORT}/gallery.html\n\n  Ctrl+C stops everything.`,
);

let stopping = false;
async function stop(): Promise<void> {
  if (stopping) return;
  stopping = true;
  await Promise.allSettled([page.close(), game.stop()]);
  process.exit(0);
}
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
