// Checks the import rules: a folder uses only what lies below it, windows are opened by name, not imported, and no
// modules import each other in a circle.
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path/posix';
import { filesBelow, isMain } from './files';
import { readImports } from './imports';

/** Layers from the bottom up. A folder may import from its own layer's folders as listed and from all layers below. */
const LAYERS: string[][] = [['engine'], ['core'], ['data', 'net'], ['ui']];
const FEATURES = [
  'adventure',
  'battle',
  'hero',
  'equip',
  'pet',
  'mount_card',
  'partner_talent',
  'challenge',
  'guild_social',
  'shop',
  'territory',
  'fish',
  'season',
  'activity',
  'login',
  'ChannelSdk',
];
/** Folders above everything. */
const TOP = ['game', 'gallery'];

const IMPORT =
  /(?:^|\n)\s*(?:import|export)\s[^'"]*?from\s*['"]([^'"]+)['"]|import\(\s*['"]([^'"]+)['"]\s*\)|(?:^|\n)import\s*['"]([^'"]+)['"]/g;
/** The host on Node.js, which nothing of the client itself imports. */
const NODE_ONLY = /engine\/host\/node\//;
const PLATFORM = /\b(?:window|document)\.|\b(?:wx|my)\.[a-zA-Z]+\(/;

function rank(folder: string): number {
  const layer = LAYERS.findIndex(names => names.includes(folder));
  if (layer >= 0) return layer;
  if (FEATURES.includes(folder)) return LAYERS.length;
  if (TOP.includes(folder)) return LAYERS.length + 1;
  return -1;
}

function check(file: string): string[] {
  const text = readFileSync(file, 'utf8');
  const parts = file.split('/');
  const inSource = parts[0] === 'src';
  const folder = inSource ? (parts.length > 2 ? parts[1]! : 'game') : parts[0]!;
  const test = /\.(test|bench|sample)\.tsx?$/.test(file) || (inSource && parts.includes('testing'));
  const problems: string[] = [];
  const complain = (what: string) => problems.push(`${file}: ${what}`);

  for (const match of text.matchAll(IMPORT)) {
    const source = match[1] ?? match[2] ?? match[3]!;
    if (!source.startsWith('.')) {
      if (/^(pixi\.js|@pixi\/)/.test(source) && folder !== 'engine') complain(`only src/engine imports ${source}`);
      if (inSource && source.startsWith('node:') && !test && !NODE_ONLY.test(file))
        complain(`${source} does not exist on phones`);
      continue;
    }
    if (test) continue;
    const target = join(dirname(file), source).split('/');
    if (target[0] !== 'src') {
      if (inSource) complain(`src may not use ${target.join('/')}`);
      continue;
    }
    // A folder named without a file means its index; a file beside the folders belongs to the shell.
    const used = target.length > 2 || rank(target[1]!) >= 0 ? target[1]! : 'game';
    if (used === folder) continue;
    // The enumerations are plain numbers, which client and server share.
    const shared = ['data', 'net', ...FEATURES].includes(used) || /^enums$/i.test(target[2] ?? '');
    if (folder === 'server' && !shared) complain(`the server may not use src/${used}`);
    if (!inSource) continue;
    if (rank(folder) < 0) return [`${file}: write src/${folder} into the layers of tools/layers.ts`];
    if (rank(used) > rank(folder)) complain(`src/${folder} lies below src/${used}`);
    else if (rank(used) === rank(folder) && /^(UI_|Scene_)|\.prefab$/.test(target.at(-1)!)) {
      complain(`open windows of other features by page name instead of importing ${target.at(-1)}`);
    }
  }
  if (inSource && folder !== 'engine' && folder !== 'gallery' && !test) {
    const code = text.replace(/\/\*[\s\S]*?\*\/|\/\/.*/g, '');
    const found = PLATFORM.exec(code);
    if (found) complain(`"${found[0]}" belongs behind the host interface of src/engine`);
  }
  return problems;
}

const imports = new Map<string, string[]>();

function importsOf(file: string): string[] {
  const found = imports.get(file) ?? readImports(file);
  imports.set(file, found);
  return found;
}

/** The shortest way from one module to another over their imports. */
function chain(from: string, to: string): string[] {
  const ways = new Map([[from, [from]]]);
  for (const [file, way] of ways) {
    if (file === to) return way;
    for (const next of importsOf(file)) if (!ways.has(next)) ways.set(next, [...way, next]);
  }
  return [];
}

/** No module imports, over any chain, something that imports it: so each can be read and tested with what lies below. */
function checkCircles(files: readonly string[]): string[] {
  const circles: string[] = [];
  const states = new Map<string, 'open' | 'done'>();
  const visit = (file: string) => {
    states.set(file, 'open');
    for (const next of importsOf(file)) {
      if (!states.has(next)) visit(next);
      else if (states.get(next) === 'open') {
        circles.push(`modules import each other in a circle: ${[file, ...chain(next, file)].join(' → ')}`);
      }
    }
    states.set(file, 'done');
  };
  for (const file of files) if (!states.has(file)) visit(file);
  return circles;
}

/** What the login screen may take along of the features. */
const WITH_THE_LOGIN = /^src\/(login|ChannelSdk|adventure\/main\/firstPictures)/;

/** Whatever the main scene imports is fetched before the login screen, and one data object brings all the others. */
function checkLoginImports(): string[] {
  const problems: string[] = [];
  const files = new Set(['src/game/mainScene.ts']);
  for (const file of files) {
    for (const target of importsOf(file)) {
      if (!FEATURES.includes(target.split('/')[1]!) || WITH_THE_LOGIN.test(target)) files.add(target);
      else problems.push(`${file}: is fetched before the login screen; reach ${target} by neighbour() instead`);
    }
  }
  return problems;
}

/** What the server takes along of the features must run without the client. */
function checkServerImports(): string[] {
  const files = new Set(['server/main.ts']);
  for (const file of files) for (const target of importsOf(file)) files.add(target);
  const client = [...files].find(file => file.startsWith('src/engine/'));
  return client ? [`the server may not use the client: ${chain('server/main.ts', client).join(' → ')}`] : [];
}

const modulesOf = (...folders: string[]) => folders.flatMap(filesBelow).filter(file => /\.tsx?$/.test(file));

/** Every import that breaks a rule, as a line to read. */
function checkLayers(): string[] {
  const inLayers = modulesOf('src', 'server', 'content', 'art');
  const circles = checkCircles([...inLayers, ...modulesOf('tools')]);
  return [...inLayers.flatMap(check), ...checkLoginImports(), ...checkServerImports(), ...circles];
}

if (isMain(import.meta.url)) {
  const problems = checkLayers();
  for (const problem of problems) console.error(problem);
  if (problems.length) process.exit(1);
}
