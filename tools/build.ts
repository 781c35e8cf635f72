// `npm run build`: the static production build in `dist` and what it weighs.
// With `-- wechat`, `alipay` or `native`: what that platform wants, in a folder of that name there.
import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { build } from 'vite';
import { readOptions } from '../server/options';
import { GAME_VERSION } from '../src/core/Define';
import { buildAssets } from './assets';
import { filesBelow, isMain } from './files';
import { buildMiniGame, MINI_GAMES, packageProblems, startPackageSize } from './miniGame';
import { updateKey, writeManifests } from './nativePackage';

export async function buildSite(outDir = 'dist'): Promise<void> {
  await buildAssets();
  await build({ build: { outDir, emptyOutDir: true }, logLevel: 'warn' });
}

function report(folder: string): void {
  const kinds = new Map<string, { files: number; bytes: number; packed: number }>();
  for (const file of filesBelow(folder)) {
    const kind = file.slice(file.lastIndexOf('.') + 1);
    const bytes = readFileSync(file);
    const sum = kinds.get(kind) ?? { files: 0, bytes: 0, packed: 0 };
    sum.files++;
    sum.bytes += bytes.length;
    sum.packed += gzipSync(bytes).length;
    kinds.set(kind, sum);
  }
  const kb = (bytes: number) => `${Math.round(bytes / 1024)} KB`.padStart(10);
  console.log(`\n${folder}`);
  for (const [kind, { files, bytes, packed }] of [...kinds].sort((a, b) => b[1].packed - a[1].packed)) {
    console.log(`${kind.padEnd(8)}${String(files).padStart(5)} files${kb(bytes)}${kb(packed)} compressed`);
  }
}

const forTrial = 'For trying it beside `npm start`. docs/publishing.md tells what to set for players.';

/** Why players could not play with these settings. A build without any is for trial. */
async function settingProblems(...needed: string[]): Promise<string[]> {
  if (!Object.keys(process.env).some(name => name.startsWith('VITE_PACK_'))) {
    console.log(forTrial);
    return [];
  }
  const missing = needed.filter(name => !process.env[name]).map(name => `${name} is not set`);
  return [...missing, ...(await import('./publishing')).addressProblems()];
}

/**
 * The page with the manifests of the hot update, as the native shell's installation and the content server hold it.
 * Gives what phones would refuse.
 */
async function buildNative(folder: string): Promise<string[]> {
  const secret = process.env['UPDATE_SECRET_KEY'];
  if (secret) process.env['VITE_PACK_UPDATE_KEY'] = updateKey(secret);
  await buildSite(folder);
  writeManifests(folder, GAME_VERSION, secret);
  console.log(
    `Version ${GAME_VERSION}; updates of it ${secret ? 'must be signed with the same key' : 'are not signed'}`,
  );
  return settingProblems();
}

/** Builds a mini-game. Gives what the platform would refuse. */
async function buildForPlatform(platform: string, folder: string): Promise<string[]> {
  await buildMiniGame(platform, folder);
  const problems = [...packageProblems(folder), ...(await settingProblems('VITE_PACK_ASSETS_URL'))];
  if (process.env['VITE_PACK_ASSETS_URL'] && !problems.length) {
    console.log(await (await import('./publishing')).domainsToEnter());
    if (platform === 'wechat' && !process.env['MINI_GAME_ID']) {
      console.log('MINI_GAME_ID is not set: project.config.json lacks the number of the game');
    }
  }
  console.log(`Start package: ${startPackageSize(folder)} KB`);
  return problems;
}

if (isMain(import.meta.url)) {
  const places = [...MINI_GAMES, 'native'];
  const HELP = `npm run build -- [${places.join('|')}]
  The page in dist, or the mini-game of a platform or the native shell's files in a folder of that name there.`;
  const [place = ''] = readOptions(HELP, {}, places).positionals;
  const folder = place ? `dist/${place}` : 'dist';
  let problems: string[] = [];
  if (MINI_GAMES.includes(place)) problems = await buildForPlatform(place, folder);
  else if (place) problems = await buildNative(folder);
  else {
    await buildSite(folder);
    problems = await settingProblems();
  }
  report(folder);
  if (problems.length) {
    console.error(`\nPlayers could not use it:\n  ${problems.join('\n  ')}`);
    process.exit(1);
  }
}
