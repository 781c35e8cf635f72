import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { copyFile, mkdir, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';
import type { AtlasFile, BundleFile, SkeletonData } from '../../src/engine/assets/format';
import type { Picture, PictureTable, Sheet } from '../picture';
import { sheets } from '../picture';
import type { SheetJob, SheetResult } from './sheet';

const cacheFolder = 'out/cache/art';

/** Sorts pictures into jobs: small ones share images by sheet, large ones stand alone. */
export function planJobs(table: PictureTable): SheetJob[] {
  const jobs = new Map<string, SheetJob>();
  for (const [path, make] of Object.entries(table)) {
    const picture: Picture = make();
    const sheet: Sheet = picture.sheet ?? 'icons';
    const settings: { scale: number; lossy?: boolean } = sheets[sheet];
    const alone = sheet === 'scenery';
    const name = alone ? path.replaceAll('/', '_').toLowerCase() : sheet;
    if (!jobs.has(name)) jobs.set(name, { name, scale: settings.scale, lossy: settings.lossy ?? false, pictures: {} });
    jobs.get(name)!.pictures[path] = picture;
  }
  return [...jobs.values()];
}

async function codeVersion(): Promise<string> {
  const hash = createHash('sha1');
  for (const file of ['sheet.ts', 'pixels.ts']) hash.update(await readFile(new URL(file, import.meta.url)));
  return hash.digest('hex');
}

/** Runs the jobs whose pictures changed, several at a time, and answers every job's result. */
async function runJobs(jobs: SheetJob[]): Promise<{ job: SheetJob; folder: string; result: SheetResult }[]> {
  const version = await codeVersion();
  const planned = jobs.map(job => ({
    job,
    folder: `${cacheFolder}/${job.name}-${createHash('sha1').update(version).update(JSON.stringify(job)).digest('hex').slice(0, 12)}`,
  }));
  const waiting = planned.filter(({ folder }) => !existsSync(`${folder}/result.json`));
  const effort = ({ job }: { job: SheetJob }) =>
    Object.values(job.pictures).reduce((sum, p) => sum + p.width * p.height, 0);
  waiting.sort((a, b) => effort(b) - effort(a));
  const lane = async () => {
    if (!waiting.length) return;
    const worker = new Worker(new URL('./worker.ts', import.meta.url));
    try {
      for (let next = waiting.shift(); next; next = waiting.shift()) {
        worker.postMessage(next);
        const answer = await new Promise<{ error?: string }>((resolve, reject) =>
          worker.once('message', resolve).once('error', reject),
        );
        if (answer.error) throw new Error(answer.error);
      }
    } finally {
      await worker.terminate();
    }
  };
  await Promise.all(Array.from({ length: Math.max(1, Math.min(6, availableParallelism() - 1)) }, lane));
  return Promise.all(
    planned.map(async plan => ({
      ...plan,
      result: JSON.parse(await readFile(`${plan.folder}/result.json`, 'utf8')) as SheetResult,
    })),
  );
}

/** Removes what earlier runs left and no current picture uses. */
async function sweep(folder: string, keep: Set<string>): Promise<void> {
  for (const entry of await readdir(folder)) if (!keep.has(entry)) await rm(`${folder}/${entry}`, { recursive: true });
}

/** Writes the images and one bundle file for each first segment of the paths. Answers bytes by image file. */
export async function writeBundles(
  table: PictureTable,
  skeletons: Record<string, SkeletonData>,
  folder: string,
): Promise<Map<string, number>> {
  await mkdir(folder, { recursive: true });
  await mkdir(cacheFolder, { recursive: true });
  const done = await runJobs(planJobs(table));
  const sizes = new Map<string, number>();
  const bundles = new Map<string, { file: BundleFile; atlases: Map<string, number> }>();
  const bundleOf = (path: string) => {
    const name = path.slice(0, path.indexOf('/'));
    if (!bundles.has(name)) bundles.set(name, { file: { atlases: [], sprites: {} }, atlases: new Map() });
    return bundles.get(name)!;
  };
  for (const { folder: from, result } of done) {
    for (const image of result.images) {
      sizes.set(image.file, image.bytes);
      if (!existsSync(`${folder}/${image.file}`)) await copyFile(`${from}/${image.file}`, `${folder}/${image.file}`);
    }
    for (const [path, { image, ...place }] of Object.entries(result.frames)) {
      const { file, atlases } = bundleOf(path);
      const { file: name, width, height, scale } = result.images[image]!;
      if (!atlases.has(name)) {
        atlases.set(name, atlases.size);
        file.atlases!.push({ file: name, width, height, scale } satisfies AtlasFile);
      }
      file.sprites![path.slice(path.indexOf('/') + 1)] = { a: atlases.get(name)!, ...place };
    }
  }
  for (const [path, skeleton] of Object.entries(skeletons)) {
    const { file } = bundleOf(path);
    file.skeletons ??= {};
    file.skeletons[path.slice(path.indexOf('/') + 1)] = skeleton;
  }
  const written = new Set<string>(sizes.keys());
  for (const [name, { file }] of bundles) {
    await writeFile(`${folder}/${name}.json`, JSON.stringify(file));
    written.add(`${name}.json`);
  }
  // Other build steps keep their bundles in the same folder: only pictures and bundles that were ours go.
  const listFile = `${cacheFolder}/written.json`;
  const before: string[] = existsSync(listFile) ? JSON.parse(await readFile(listFile, 'utf8')) : [];
  for (const file of before) if (!written.has(file)) await rm(`${folder}/${file}`, { force: true });
  await writeFile(listFile, JSON.stringify([...written]));
  await sweep(
    cacheFolder,
    new Set(['written.json', ...done.map(({ folder: from }) => from.slice(cacheFolder.length + 1))]),
  );
  return sizes;
}
