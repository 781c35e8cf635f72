import { createHash } from 'node:crypto';
import { mkdir, readdir, rm, writeFile } from 'node:fs/promises';
import { WorkerPool } from '../../art/build/WorkerPool';
import { soundPaths } from '../../art/sound';
import type { BundleFile } from '../../src/engine/assets/format';
import type { BuildStep } from './step';

const folder = 'out/public/bundles';

/** Plays all sounds into MP3 files and lists them in the bundle "Sound". */
const step: BuildStep = {
  name: 'sound',
  inputs: ['art/sound', 'art/svg/random.ts', 'tools/build/sound.ts'],
  outputs: [`${folder}/Sound.json`],
  async run() {
    await mkdir(`${folder}/sound`, { recursive: true });
    const pool = new WorkerPool();
    const recordings = Promise.all(soundPaths.map(path => pool.run<Uint8Array>({ record: path })));
    const sounds: Record<string, string> = {};
    let total = 0;
    for (const [i, data] of (await recordings.finally(() => pool.close())).entries()) {
      const path = soundPaths[i]!;
      const hash = createHash('sha1').update(data).digest('hex').slice(0, 8);
      const file = `sound/${path.slice(path.lastIndexOf('/') + 1)}-${hash}.mp3`;
      await writeFile(`${folder}/${file}`, data);
      sounds[path] = file;
      total += data.length;
    }
    const kept = new Set(Object.values(sounds));
    for (const old of await readdir(`${folder}/sound`))
      if (!kept.has(`sound/${old}`)) await rm(`${folder}/sound/${old}`);
    await writeFile(`${folder}/Sound.json`, JSON.stringify({ sounds } satisfies BundleFile));
    console.log(`sound: ${kept.size} files, ${(total / 1024).toFixed(0)} KB`);
  },
};

export default step;

if (import.meta.filename === process.argv[1]) await step.run();
