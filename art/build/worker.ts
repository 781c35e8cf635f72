import { recorded } from '../sound';
import type { Pixels } from './pixels';
import { packSheet, type SheetJob } from './sheet';
import { toWebp } from './webp';

/** Draws and packs a sheet, encodes one image, or plays and encodes the sound of a path. */
export type Task = { pack: SheetJob } | { encode: Pixels; lossy: boolean } | { record: string };

async function run(task: Task): Promise<unknown> {
  if ('pack' in task) return packSheet(task.pack);
  return 'record' in task ? recorded(task.record) : toWebp(task.encode, task.lossy);
}

process.on('message', async (task: Task) => {
  try {
    process.send!({ result: await run(task) });
  } catch (error) {
    process.send!({ error: error instanceof Error ? error.stack : `${error}` });
  }
});
