import { mkdir, writeFile } from 'node:fs/promises';
import { encode } from 'fast-png';
import { blank, draw, lay, type Pixels } from './build/pixels';
import { allSkeletons } from './figures';
import { posed } from './figures/pose';
import type { Picture } from './picture';
import { allPictures } from './pictures';

const folder = 'out/preview';

/** Pictures side by side on a plain ground, each at most `limit` pixels wide and high. */
function contactSheet(pictures: Picture[], limit: number, width = 1500, ground = [120, 160, 150]): Pixels {
  const images = pictures.map(p => draw(p, Math.min(limit / p.width, limit / p.height, 2)));
  const places: { image: Pixels; x: number; y: number }[] = [];
  let [x, y, row] = [10, 10, 0];
  for (const image of images) {
    if (x + image.width > width - 10) [x, y, row] = [10, y + row + 10, 0];
    places.push({ image, x, y });
    x += image.width + 10;
    row = Math.max(row, image.height);
  }
  const sheet = blank(width, y + row + 10);
  for (let i = 0; i < sheet.data.length; i += 4) sheet.data.set([...ground, 255], i);
  for (const place of places) lay(place.image, sheet, place.x, place.y);
  return sheet;
}

async function savePng(name: string, { width, height, data }: Pixels): Promise<void> {
  await mkdir(folder, { recursive: true });
  await writeFile(`${folder}/${name}.png`, encode({ width, height, data, channels: 4 }));
  console.log(`${folder}/${name}.png`);
}

type Moment = [animation: string, share: number];
const poses: Moment[] = [
  ['idle', 0],
  ['run', 0.2],
  ['attack', 0.26],
  ['attack', 0.5],
  ['skill', 0.53],
  ['hurt', 0.2],
  ['stun', 0.3],
  ['die', 1],
  ['ui_show', 0.6],
];

/** Everybody of a folder ("Hero") in several poses, one row each. Mounts and things show all they can do. */
function poseSheet(group: string): Pixels {
  const { skeletons, pictures } = allSkeletons();
  const cells = Object.entries(skeletons)
    .filter(([path]) => path.startsWith(`${group}/`))
    .flatMap(([, skeleton]) => {
      const known = poses.filter(([name]) => skeleton.animations[name]);
      const shown = known.length ? known : Object.keys(skeleton.animations).map((name): Moment => [name, 0.4]);
      return shown.slice(0, 9).map(([name, share]) => {
        const body = posed(skeleton, pictures, name, skeleton.animations[name]!.duration * share);
        return { width: 340, height: 330, body: `<g transform="translate(160 290)">${body}</g>` };
      });
    });
  return contactSheet(cells, 200, 9 * 210 + 30);
}

/** How scenery and figures look together, at the size of a phone. */
function screens(): Pixels {
  const { skeletons, pictures } = allSkeletons();
  const table = allPictures();
  const who = (path: string, x: number, y: number, size: number, animation = 'idle', time = 0, flip = false) =>
    `<g transform="translate(${x} ${y}) scale(${flip ? -size : size} ${size})">${posed(skeletons[path]!, pictures, animation, time)}</g>`;
  const place = (path: string) => {
    const { body, backdrop } = table[path]!();
    return `<g transform="translate(-125 0)">${backdrop?.body ?? body}</g>`;
  };
  const title = table['start/title']!();
  const bodies = [
    `${place('start/scene')}<g transform="translate(74 190)">${title.body}</g>${who('Hero/aye', 250, 1180, 1.15)}${who('Hero/xiaoman', 500, 1190, 1.12, 'idle', 0.4, true)}${who('Pet/fox', 110, 1220, 0.75)}`,
    `${place('UIMain/bg_main_dayafter')}${who('Pet/fox', 110, 860, 0.7)}${who('Hero/aye', 250, 840, 1, 'attack', 0.3)}${who('Monster/mushroom', 500, 840, 1, 'hurt', 0.07, true)}${place('UIMain/bg_main_dayfront')}`,
    `${place('UIMain/bg_main_nightafter')}${who('Pet/owl', 110, 860, 0.7)}${who('Hero/yinshuang', 250, 840, 1, 'skill', 0.5)}${who('Boss/black_dragon', 520, 840, 1.4, 'idle', 0, true)}${place('UIMain/bg_main_nightfront')}`,
    `${place('BattleBG/scene_volcano')}${who('Hero/yaotian', 220, 1010, 1.1, 'skill', 0.5)}${who('Pet/dragon', 110, 1110, 0.75)}${who('Boss/t_rex', 540, 1010, 1.5, 'hurt', 0.07, true)}`,
  ];
  return contactSheet(
    bodies.map(body => ({ width: 750, height: 1624, body })),
    1300,
    2450,
  );
}

async function main(only: string[]): Promise<void> {
  const wanted = (path: string) => !only.length || only.some(word => path.startsWith(word));
  const bundles = new Map<string, Picture[]>();
  for (const [path, make] of Object.entries(allPictures())) {
    const bundle = path.slice(0, path.indexOf('/'));
    // Parts of figures say nothing by themselves.
    if (bundle === 'Spine' || !wanted(path)) continue;
    if (!bundles.has(bundle)) bundles.set(bundle, []);
    bundles.get(bundle)!.push(make());
  }
  for (const [bundle, pictures] of bundles) {
    const large = pictures.some(picture => picture.width > 700);
    await savePng(bundle, contactSheet(pictures, large ? 700 : 130));
  }
  const groups = new Set(Object.keys(allSkeletons().skeletons).map(path => path.slice(0, path.indexOf('/'))));
  for (const group of groups) if (wanted(`${group}/`)) await savePng(`poses_${group}`, poseSheet(group));
  if (wanted('screens')) await savePng('screens', screens());
}

// `node --import @oxc-node/core/register art/preview.ts [PATH…]`: contact sheets of all or of some pictures.
if (import.meta.filename === process.argv[1]) await main(process.argv.slice(2));
