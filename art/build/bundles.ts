import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { copyFile, mkdir, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises';
import type { AtlasFile, BundleFile, SkeletonData } from '../../src/engine/assets/format';
import { groupPictures, isWhole, readPictures } from '../groups';
import type { PictureTable } from '../picture';
import { sheets } from '../picture';
import { isDraft } from './draft';
import { halve, type Pixels } from './pixels';
import type { Sheet as DrawnSheet, SheetFrame, SheetJob } from './sheet';
import { WorkerPool } from './WorkerPool';

const cacheFolder = 'out/cache/art';

/** Letters of skeletons in one bundle file. */
const MANY = 100_000;

/** One job for each group of pictures that lie together, or two where some of them may lose a little. */
function planJobs(table: PictureTable): SheetJob[] {
  const pictures = readPictures(table);
  const groups = groupPictures(pictures);
  const jobs = new Map<string, SheetJob>();
  for (const [path, picture] of pictures) {
    const group = groups.get(path)!;
    const { lossy = false }: { scale: number; lossy?: boolean } = sheets[picture.sheet ?? 'icons'];
    const key = `${group} ${lossy}`;
    let job = jobs.get(key);
    if (!job) {
      // Players wait for the images of the loading screen: they come in the size that the screen needs.
      const halved = group === 'first' || group.startsWith('start');
      const largest = isWhole(group) ? 1024 : 300;
      job = { name: group.replace(/\W+/g, '_').toLowerCase(), largest, lossy, halved, pictures: {} };
      jobs.set(key, job);
    }
    job.pictures[path] = picture;
  }
  return [...jobs.values()];
}

async function codeVersion(): Promise<string> {
  const hash = createHash('sha1').update(`draft: ${isDraft}`);
  for (const file of ['sheet.ts', 'pixels.ts', 'webp.ts']) hash.update(await readFile(new URL(file, import.meta.url)));
  return hash.digest('hex');
}

/** A job's images, encoded, with the place of each picture. */
interface Done {
  images: (AtlasFile & { bytes: number })[];
  frames: Record<string, SheetFrame>;
}

async function runJob(job: SheetJob, folder: string, pool: WorkerPool): Promise<void> {
  const sheet = await pool.run<DrawnSheet>({ pack: job });
  // Another run may be drawing the same: the first to finish puts its folder in place.
  const own = `${folder}~${process.pid}`;
  await mkdir(own, { recursive: true });
  const write = async (pixels: Pixels) => {
    const data = await pool.run<Uint8Array>({ encode: pixels, lossy: job.lossy });
    const file = `${job.name}-${createHash('sha1').update(data).digest('hex').slice(0, 8)}.webp`;
    await writeFile(`${own}/${file}`, data);
    return { file, bytes: data.length };
  };
  const images = await Promise.all(
    sheet.images.map(async ({ pixels, scale }) => {
      const [{ file, bytes }, half] = await Promise.all([write(pixels), job.halved ? write(halve(pixels)) : undefined]);
      return { file, width: pixels.width, height: pixels.height, scale, ...(half && { half: half.file }), bytes };
    }),
  );
  await writeFile(`${own}/result.json`, JSON.stringify({ images, frames: sheet.frames } satisfies Done));
  await rename(own, folder).catch(() => rm(own, { recursive: true }));
}

/** Runs the jobs whose pictures changed, the largest first, and answers every job's result. */
async function runJobs(jobs: SheetJob[]): Promise<{ folder: string; result: Done }[]> {
  const version = await codeVersion();
  const planned = jobs.map(job => {
    const key = createHash('sha1').update(version).update(JSON.stringify(job)).digest('hex').slice(0, 12);
    return { job, folder: `${cacheFolder}/${job.name}-${key}` };
  });
  const effort = ({ job }: { job: SheetJob }) =>
    Object.values(job.pictures).reduce((sum, { width, height }) => sum + width * height, 0);
  const stale = planned.filter(({ folder }) => !existsSync(`${folder}/result.json`));
  stale.sort((a, b) => effort(b) - effort(a));
  const total = stale.reduce((sum, one) => sum + effort(one), 0);
  let drawn = 0;
  const tenths = () => Math.floor((10 * drawn) / total);
  const pool = new WorkerPool();
  const draw = async (one: (typeof stale)[number]): Promise<void> => {
    await runJob(one.job, one.folder, pool);
    const before = tenths();
    drawn += effort(one);
    if (tenths() > before) console.log(`art: ${tenths()}0 %`);
  };
  try {
    await Promise.all(stale.map(draw));
  } finally {
    await pool.close();
  }
  return Promise.all(
    planned.map(async ({ folder }) => ({
      folder,
      result: JSON.parse(await readFile(`${folder}/result.json`, 'utf8')) as Done,
    })),
  );
}

/** Removes what no current picture uses, once it is old enough that no other run can still need it. */
async function removeOld(paths: string[], minutes = 60): Promise<void> {
  for (const path of paths) {
    const found = await stat(path).catch(() => undefined);
    if (found && Date.now() - found.mtimeMs > minutes * 60000) await rm(path, { recursive: true, force: true });
  }
}

/**
 * Takes the skeletons out of a bundle that has many, so that players fetch only those that they see. Those with the
 * same animations stay together.
 */
function partsOf(name: string, file: BundleFile): Record<string, Record<string, SkeletonData>> {
  const { skeletons = {} } = file;
  if (JSON.stringify(skeletons).length < MANY) return {};
  const parts: Record<string, Record<string, SkeletonData>> = {};
  file.skeletonsIn = {};
  for (const [path, skeleton] of Object.entries(skeletons)) {
    const part = `${name}_${(skeleton.like ?? path).replaceAll('/', '_')}`;
    file.skeletonsIn[path] = part;
    (parts[part] ??= {})[path] = skeleton;
  }
  delete file.skeletons;
  return parts;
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
  const written = new Set<string>();
  const bundles = new Map<string, { file: BundleFile; atlases: Map<string, number> }>();
  const bundleOf = (path: string) => {
    const name = path.slice(0, path.indexOf('/'));
    if (!bundles.has(name)) bundles.set(name, { file: { atlases: [], sprites: {} }, atlases: new Map() });
    return bundles.get(name)!;
  };
  for (const { folder: from, result } of done) {
    for (const image of result.images) {
      sizes.set(image.file, image.bytes);
      for (const file of [image.file, image.half]) {
        if (!file) continue;
        written.add(file);
        if (!existsSync(`${folder}/${file}`)) await copyFile(`${from}/${file}`, `${folder}/${file}`);
      }
    }
    const indexIn = ({ file, atlases }: ReturnType<typeof bundleOf>, image: number) => {
      const { bytes: _, ...atlas } = result.images[image]!;
      if (!atlases.has(atlas.file)) {
        atlases.set(atlas.file, atlases.size);
        file.atlases!.push(atlas);
      }
      return atlases.get(atlas.file)!;
    };
    // The loading screen also needs those in which none of its own pictures lies.
    for (const [image, { half }] of result.images.entries()) if (half) indexIn(bundleOf('start/'), image);
    for (const [path, { image, ...place }] of Object.entries(result.frames)) {
      const bundle = bundleOf(path);
      bundle.file.sprites![path.slice(path.indexOf('/') + 1)] = { a: indexIn(bundle, image), ...place };
    }
  }
  for (const [path, skeleton] of Object.entries(skeletons)) {
    const { file } = bundleOf(path);
    file.skeletons ??= {};
    file.skeletons[path.slice(path.indexOf('/') + 1)] = skeleton;
  }
  for (const [name, { file }] of [...bundles]) {
    for (const [part, skeletons] of Object.entries(partsOf(name, file)))
      bundles.set(part, { file: { skeletons }, atlases: new Map() });
  }
  for (const [name, { file }] of bundles) {
    await writeFile(`${folder}/${name}.json`, JSON.stringify(file));
    written.add(`${name}.json`);
  }
  // Other build steps keep their files in the same folder: only images and bundles of ours may go.
  const ours = (await readdir(folder)).filter(file => file.endsWith('.webp') && !written.has(file));
  await removeOld(ours.map(file => `${folder}/${file}`));
  const used = new Set(done.map(({ folder: from }) => from));
  const cached = (await readdir(cacheFolder)).map(name => `${cacheFolder}/${name}`);
  await removeOld(cached.filter(path => !used.has(path)));
  return sizes;
}
