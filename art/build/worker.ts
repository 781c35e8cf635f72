import { mkdir, writeFile } from 'node:fs/promises';
import { parentPort } from 'node:worker_threads';
import { makeSheet, type SheetJob } from './sheet';

/** Draws and packs one job at a time: its result and images go into `folder`. */
parentPort?.on('message', async ({ job, folder }: { job: SheetJob; folder: string }) => {
  try {
    const { result, files } = await makeSheet(job);
    await mkdir(folder, { recursive: true });
    for (const [file, data] of files) await writeFile(`${folder}/${file}`, data);
    await writeFile(`${folder}/result.json`, JSON.stringify(result));
    parentPort!.postMessage({});
  } catch (error) {
    parentPort!.postMessage({ error: `${job.name}: ${error instanceof Error ? error.stack : error}` });
  }
});
