import { parentPort } from 'node:worker_threads';
import type { Pixels } from './pixels';
import { packSheet, type SheetJob } from './sheet';
import { toWebp } from './webp';

/** Draws and packs a sheet, or encodes one image. */
export type Task = { pack: SheetJob } | { encode: Pixels; lossy: boolean };

async function run(task: Task): Promise<unknown> {
  return 'pack' in task ? packSheet(task.pack) : toWebp(task.encode, task.lossy);
}

parentPort?.on('message', async (task: Task) => {
  try {
    parentPort!.postMessage({ result: await run(task) });
  } catch (error) {
    parentPort!.postMessage({ error: error instanceof Error ? error.stack : `${error}` });
  }
});
