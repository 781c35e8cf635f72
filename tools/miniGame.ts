import { cpSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { basename, dirname, extname } from 'node:path';
import { build } from 'vite';
import type { BundleFile } from '../src/engine/assets/format';
import { musicParts } from '../src/ui/sound/sounds';
import { buildAssets } from './assets';
import { filesBelow } from './files';
import { plainImage } from './plainImage';

const BUNDLES = 'out/public/bundles';

/** The platforms leave files of unknown types behind, WebP among them. These are the known ones that the game has. */
const UPLOADED = ['.js', '.json', '.png', '.jpg', '.mp3', '.ttf'];

/** Lists beyond this size stay on the server. */
const LARGE = 100 * 1024;

/** Kilobytes of the largest start package that the platforms take. */
const LIMIT = 4096;

/** Where the platform finds sounds, as a package of its own that the game asks for by this name. */
const sounds = { name: 'Sound', root: 'bundles/sound/' };

/** These come from the server while the first part of the music plays. */
const laterMusic = new Set(Object.values(musicParts).flatMap(parts => parts.slice(1)));

/** The large font comes after the start, too. */
const mainFont = { name: 'main_font', root: 'font/main_font/' };

const subpackages = [sounds, mainFont];

const game = { deviceOrientation: 'portrait', showStatusBar: false };

/** What the platforms' own tools read beside the script. Only one takes the number of the mini-game from there. */
const TOOL_FILES: Record<string, (id: string) => Record<string, object>> = {
  wechat: id => ({
    'game.json': { ...game, iOSHighPerformance: true, subpackages },
    'project.config.json': {
      compileType: 'game',
      projectname: 'xingye-adventure',
      ...(id && { appid: id }),
      // The script is built for phones already. Only a game that is tried in the tool may speak to the local server.
      setting: { es6: false, minified: false, urlCheck: Boolean(process.env['VITE_PACK_ASSETS_URL']) },
    },
  }),
  alipay: () => ({
    'game.json': { ...game, subpackages },
    'mini.project.json': {
      format: 2,
      // Only files that are named here can be read as such.
      assetsInclude: ['bundles/**', 'font/**'],
      // Without it the engine may hide `globalThis` from the script.
      compileOptions: { globalObjectMode: 'enable' },
    },
  }),
};

export const MINI_GAMES = Object.keys(TOOL_FILES);

/** Builds the folder that a chat platform's tool opens. It holds what the loading screen shows, sounds and fonts. */
export async function buildMiniGame(platform: string, outDir: string): Promise<void> {
  await buildAssets();
  const files = await packagedFiles();
  const names = Object.fromEntries([...files].map(([file, { name }]) => [file, name]));
  await build({
    logLevel: 'warn',
    publicDir: false,
    define: { PACKAGED_FILES: JSON.stringify(names) },
    build: {
      outDir,
      emptyOutDir: true,
      // One platform's tool reads nothing newer. Fields are set as before: defining each takes many times as long.
      target: 'es2018',
      rolldownOptions: { transform: { assumptions: { setPublicClassFields: true } } },
      // One script with everything in it.
      lib: { entry: 'src/game/mini.ts', formats: ['iife'], name: 'game', fileName: () => 'game.js' },
      chunkSizeWarningLimit: 4096,
    },
  });
  for (const { name, data } of files.values()) {
    mkdirSync(dirname(`${outDir}/bundles/${name}`), { recursive: true });
    writeFileSync(`${outDir}/bundles/${name}`, data);
  }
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

/** What the platforms would refuse of a built mini-game. */
export function packageProblems(folder: string): string[] {
  const size = startPackageSize(folder);
  const unknown = filesBelow(folder).filter(file => !UPLOADED.includes(extname(file)));
  return [
    ...unknown.map(file => `${file}: the platforms do not upload files of this type`),
    ...(size > LIMIT ? [`The start package has ${size} KB; the platforms take ${LIMIT} KB`] : []),
  ];
}

/** The bundles' files that belong in the package, by the names that the game knows them under. */
async function packagedFiles(): Promise<Map<string, { name: string; data: Uint8Array }>> {
  const files = new Map<string, { name: string; data: Uint8Array }>();
  const lists = readdirSync(BUNDLES).filter(file => file.endsWith('.json'));
  const bundles = new Map(
    lists.map(list => [list, JSON.parse(readFileSync(`${BUNDLES}/${list}`, 'utf8')) as BundleFile]),
  );
  const later = new Set([...bundles.values()].flatMap(({ skeletonsIn = {} }) => Object.values(skeletonsIn)));
  for (const list of lists) {
    if (later.has(basename(list, '.json')) || statSync(`${BUNDLES}/${list}`).size > LARGE) continue;
    files.set(list, { name: list, data: readFileSync(`${BUNDLES}/${list}`) });
  }
  for (const [list, { atlases = [], sounds = {} }] of bundles) {
    for (const [path, file] of Object.entries(sounds))
      if (!laterMusic.has(path)) files.set(file, { name: file, data: readFileSync(`${BUNDLES}/${file}`) });
    if (list !== 'start.json') continue;
    for (const { file } of atlases) {
      const { type, data } = await plainImage(readFileSync(`${BUNDLES}/${file}`));
      files.set(file, { name: `${basename(file, '.webp')}.${type}`, data });
    }
  }
  return files;
}
