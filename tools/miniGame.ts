import { cpSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { build } from 'vite';
import type { BundleFile } from '../src/engine/assets/format';
import { buildAssets } from './assets';
import { filesBelow } from './files';

const BUNDLES = 'out/public/bundles';

/** Lists beyond this size stay on the server when there is one. */
const LARGE = 100 * 1024;

/** Kilobytes of the largest start package that the platforms take. */
const LIMIT = 4096;

/** Where the platform finds sounds, as a package of its own that the game asks for by this name. */
const sounds = { name: 'Sound', root: 'bundles/sound/' };

/** The large font comes after the start, too. */
const mainFont = { name: 'main_font', root: 'font/main_font/' };

const subpackages = [sounds, mainFont];

const game = { deviceOrientation: 'portrait', showStatusBar: false };

/** What the platforms' own tools read beside the script. The number of the mini-game is a setting. */
const TOOL_FILES: Record<string, (id: string) => Record<string, object>> = {
  wechat: id => ({
    'game.json': { ...game, iOSHighPerformance: true, subpackages },
    'project.config.json': {
      compileType: 'game',
      projectname: 'xingye-adventure',
      ...(id && { appid: id }),
      // The script is built for phones already. In the tool the game may speak to the local server.
      setting: { es6: false, minified: false, urlCheck: false },
    },
  }),
  alipay: id => ({
    'game.json': { ...game, subPackages: subpackages },
    'mini.project.json': { format: 2, ...(id && { appId: id }) },
  }),
};

export const MINI_GAMES = Object.keys(TOOL_FILES);

/** Builds the folder that a chat platform's tool opens. With the server address of the bundles it holds only the first. */
export async function buildMiniGame(platform: string, outDir: string): Promise<void> {
  await buildAssets();
  const files = packagedFiles(Boolean(process.env['VITE_PACK_ASSETS_URL']));
  await build({
    logLevel: 'warn',
    publicDir: false,
    define: { PACKAGED_FILES: JSON.stringify(files) },
    build: {
      outDir,
      emptyOutDir: true,
      // What iPhones of 2021 read.
      target: 'safari15',
      // One script with everything in it.
      lib: { entry: 'src/game/mini.ts', formats: ['iife'], name: 'game', fileName: () => 'game.js' },
      chunkSizeWarningLimit: 4096,
    },
  });
  for (const file of files) cpSync(`${BUNDLES}/${file}`, `${outDir}/bundles/${file}`);
  for (const font of readdirSync('out/font'))
    cpSync(`out/font/${font}`, `${outDir}/font/${basename(font, '.ttf')}/${font}`);
  // Every package begins with a script.
  for (const { root } of subpackages) writeFileSync(`${outDir}/${root}game.js`, '');
  for (const [file, data] of Object.entries(TOOL_FILES[platform]!(process.env['MINI_GAME_ID'] ?? ''))) {
    writeFileSync(`${outDir}/${file}`, `${JSON.stringify(data, null, 2)}\n`);
  }
}

/** Kilobytes of a built mini-game without its subpackages. */
export function startPackageSize(folder: string): number {
  const files = filesBelow(folder).filter(file => !subpackages.some(({ root }) => file.includes(root)));
  return Math.ceil(files.reduce((sum, file) => sum + statSync(file).size, 0) / 1024);
}

/** Tells how large the start package is. False when it is meant for publishing and the platforms would refuse it. */
export function checkStartPackage(folder: string): boolean {
  const size = startPackageSize(folder);
  console.log(`\nStart package: ${size} KB; the platforms take ${LIMIT} KB`);
  if (size <= LIMIT) return true;
  if (process.env['VITE_PACK_ASSETS_URL']) return false;
  console.log('To publish it, leave the bundles on a server and set VITE_PACK_ASSETS_URL');
  return true;
}

/** The bundles' files as far as they belong into the package, relative to the folder `bundles`. */
function packagedFiles(hasServer: boolean): string[] {
  const lists = readdirSync(BUNDLES).filter(file => file.endsWith('.json'));
  const parts = new Set<string>();
  for (const list of lists) {
    const { atlases = [], sounds = {} } = JSON.parse(readFileSync(`${BUNDLES}/${list}`, 'utf8')) as BundleFile;
    if (!hasServer || list === 'start.json') for (const { file } of atlases) parts.add(file);
    for (const file of Object.values(sounds)) parts.add(file);
  }
  const fitting = lists.filter(list => !hasServer || statSync(`${BUNDLES}/${list}`).size < LARGE);
  return [...fitting, ...parts];
}
