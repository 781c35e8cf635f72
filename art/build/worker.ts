import type { Pixels } from './pixels';
import { packSheet, type SheetJob } from './sheet';
import { toWebp } from './webp';

/** Draws and packs a sheet, or encodes one image. */
export type Task = { pack: SheetJob } | { encode: Pixels; lossy: boolean };

async function run(task: Task): Promise<unknown> {
  return 'pack' in task ? packSheet(task.pack) : toWebp(task.encode, task.lossy);
}

process.on('message', async (task: Task) => {
  try {
    process.send!({ result: await run(task) });
  } catch (error) {
    process.send!({ error: error instanceof Error ? error.stack : `${error}` });
  }
});
