import { emoji } from '../library';
import type { Picture, PictureTable } from '../picture';
import { circle, fade, glow, group, line, path, rect, solid, star } from '../svg/draw';
import { type FishLook, fish, fishingRod, fishNamed } from '../svg/fish';
import { rooms } from '../svg/rooms';
import { itemIcon } from './items';

const icon = (body: string): Picture => ({ width: 96, height: 96, body, sheet: 'more' });

const catchIcon = (body: string): Picture => ({ ...icon(body), sheet: 'fish' });

const swimming = (look: FishLook): Picture => ({
  ...catchIcon(''),
  fit: { body: solid(fish(look), 3), x: 3, y: 3, width: 90, height: 90 },
});

/** Fish by kind: small, medium and large ones. */
const fishes: Record<string, FishLook> = {
  minnow: { shape: 'slim', colour: '#9FC3D9', second: '#4F7F9C', pattern: 'line' },
  guppy: { shape: 'slim', colour: '#FFB03B', second: '#E4384F', pattern: 'spots' },
  goldfish: { shape: 'round', colour: '#FF8A2E', second: '#FFD75E', pattern: 'back' },
  neon: { shape: 'long', colour: '#4FC3E8', second: '#E4384F', pattern: 'line' },
  clownfish: { shape: 'slim', colour: '#FF7A2E', second: '#ffffff', pattern: 'stripes' },
  butterfly: { shape: 'tall', colour: '#FFD93B', second: '#2E3350', pattern: 'stripes' },
  carp: { shape: 'slim', colour: '#B5894F', second: '#7A5A30', pattern: 'back' },
  perch: { shape: 'slim', colour: '#8FB05B', second: '#4F6B30', pattern: 'stripes' },
  trout: { shape: 'long', colour: '#7FA8B5', second: '#E07F8E', pattern: 'spots' },
  koi: { shape: 'slim', colour: '#FDF6EC', second: '#F0573D', pattern: 'koi' },
  angelfish: { shape: 'tall', colour: '#B79BF0', second: '#FFE36B', pattern: 'stripes' },
  puffer: { shape: 'round', colour: '#F2C96B', second: '#A87A30', pattern: 'spots' },
  tuna: { shape: 'long', colour: '#5F8BC9', second: '#2F4F85', pattern: 'back' },
  swordfish: { shape: 'sword', colour: '#5B7FD6', second: '#33489C', pattern: 'back' },
  shark: { shape: 'shark', colour: '#8FA0B5', second: '#5F7088', pattern: 'back' },
  sturgeon: { shape: 'long', colour: '#7F8C8F', second: '#D5DEE0', pattern: 'line' },
  manta: { shape: 'ray', colour: '#5B5F99', second: '#9FA8E8', pattern: 'spots' },
  loach: { shape: 'long', colour: '#A8895B', second: '#5F4A30', pattern: 'spots' },
  bitterling: { shape: 'round', colour: '#8FD0C9', second: '#F08FB5', pattern: 'line' },
  zebra: { shape: 'long', colour: '#EDE8D5', second: '#33489C', pattern: 'stripes' },
  betta: { shape: 'tall', colour: '#D9385B', second: '#5B4FD6', pattern: 'koi' },
  mint: { shape: 'slim', colour: '#8FE8B5', second: '#ffffff', pattern: 'spots' },
  starlet: { shape: 'round', colour: '#4F55B5', second: '#FFE36B', pattern: 'spots' },
  bream: { shape: 'round', colour: '#F0776B', second: '#C9403B', pattern: 'back' },
  salmon: { shape: 'long', colour: '#F29B7F', second: '#6B7F8C', pattern: 'back' },
  mackerel: { shape: 'long', colour: '#7FC3D9', second: '#27607F', pattern: 'stripes' },
  mandarin: { shape: 'slim', colour: '#D9C36B', second: '#6B5A30', pattern: 'koi' },
  parrot: { shape: 'slim', colour: '#3FC9A8', second: '#F07FC3', pattern: 'stripes' },
  moonfish: { shape: 'tall', colour: '#E8EEFF', second: '#A8B5F0', pattern: 'spots' },
  catfish: { shape: 'whale', colour: '#6B705B', second: '#454A3B', pattern: 'koi' },
  grouper: { shape: 'round', colour: '#9C6B4F', second: '#E8C99F', pattern: 'spots' },
  sunfish: { shape: 'tall', colour: '#A8BCC9', second: '#708899', pattern: 'back' },
  sailfish: { shape: 'sword', colour: '#E0604F', second: '#FFD0A8', pattern: 'stripes' },
  tiger_shark: { shape: 'shark', colour: '#D9A85B', second: '#5F4630', pattern: 'stripes' },
  dragonfish: { shape: 'long', colour: '#FFC93B', second: '#E4553D', pattern: 'koi' },
  whale: { shape: 'whale', colour: '#4F8FD9', second: '#2F6BB5', pattern: 'back' },
};
/** What else lives in the pond, and what should not lie there. */
const finds = {
  crab: 'crab',
  shrimp: 'shrimp',
  lobster: 'lobster',
  octopus: 'octopus',
  squid: 'squid',
  jellyfish: 'jellyfish',
  turtle: 'turtle',
  shell: 'spiral-shell',
  coral: 'coral',
  frog: 'frog',
  boot: 'hiking-boot',
  can: 'canned-food',
  bottle: 'bottle-with-popping-cork',
  log: 'wood',
  tyre: 'wheel',
  bone: 'bone',
  umbrella: 'closed-umbrella',
  key: 'old-key',
  oyster: 'oyster',
  seal: 'seal',
  weed: 'herb',
  sock: 'socks',
  glove: 'gloves',
  cap: 'billed-cap',
  rock: 'rock',
  feather: 'feather',
  bucket: 'bucket',
  broom: 'broom',
  newspaper: 'rolled-up-newspaper',
  spoon: 'spoon',
  ball: 'soccer-ball',
  glasses: 'glasses',
  teapot: 'teapot',
  teddy: 'teddy-bear',
  bell: 'bell',
  watch: 'watch',
  anchor: 'anchor',
  jar: 'amphora',
  compass: 'compass',
  map: 'world-map',
  ring: 'ring',
  crown: 'crown',
} as const;

export const pondPictures: PictureTable = {};
for (const [name, look] of Object.entries(fishes)) pondPictures[`Fish/${name}`] = () => swimming(look);
for (const [name, drawing] of Object.entries(finds))
  pondPictures[`Fish/${name}`] = () => catchIcon(solid(emoji(drawing, 6, 6, 84), 2.4));

const rods = [
  ['#8A5A33', '#C9D3DF'],
  ['#3E8F6B', '#FFC93B'],
  ['#3F78C4', '#BDEFFF'],
  ['#8F3BB5', '#FFD75E'],
] as const;
for (const [index, [colour, trim]] of rods.entries()) {
  pondPictures[`UIMainWin/UI_Fish_Res/ic_fishing_rod0${index + 1}`] = () => itemIcon(fishingRod(colour, trim));
}

/** White streaks of mist or wind, with an edge that holds on any sky. */
const streaks = (d: string) => line(d, '#5F8FB0', 12) + line(d, '#ffffff', 7);
const sign = (name: string) => () => emoji(name, 5, 5, 86);
const mist = () => emoji('cloud', 10, -6, 76) + streaks('M14 58H62M76 58H84M30 72H84M12 72H16M20 86H68');
const breeze = () => streaks('M10 36H52a12 12 0 1 0 -11 -16M8 52H76a12 12 0 1 0 -10 -18M18 68H54a10 10 0 1 1 -9 14');

const weathers = [
  ['ic_weather_sunny', sign('sun'), 'bg_weather_sunny', 'sunny'],
  ['ic_weather_mist', mist, 'bg_weather_mist', 'mist'],
  ['ic_weather_breeze', breeze, 'bg_weather_light_breeze', 'breeze'],
  ['ic_weather_light_rain', sign('cloud-with-rain'), 'bg_weather_light_rain', 'rain'],
  ['ic_weather_snow', sign('cloud-with-snow'), 'bg_weather_snow', 'snow'],
  ['ic_weather_thunderstorm', sign('cloud-with-lightning-and-rain'), 'bg_weather_thunderstorm', 'thunder'],
] as const;
for (const [name, draw, scene, weather] of weathers) {
  pondPictures[`UIMainWin/UI_Fish_Res/weather_icon/${name}`] = () => icon(draw());
  pondPictures[`UIMainWin/UI_Fish_Res/weather_bg/${scene}`] = rooms[`pond_${weather}`]!;
}

const eggs = [
  [48, 32],
  [32, 46],
  [64, 46],
  [48, 52],
  [26, 66],
  [70, 66],
  [48, 72],
] as const;
const baits: Record<string, () => string> = {
  worm: () => emoji('worm', 10, 10, 76),
  roe: () =>
    eggs
      .map(
        ([x, y]) =>
          circle(x, y, 13, '#FF7A3D', 'stroke="#B8431F" stroke-width="3"') + circle(x - 4, y - 4, 3.5, '#FFE3C9'),
      )
      .join(''),
  chunk: () =>
    path(
      'M14 72L22 34Q48 14 78 30L84 66Q50 86 14 72Z',
      '#FFB5A0',
      'stroke="#27607F" stroke-width="4" stroke-linejoin="round"',
    ) +
    path('M22 34Q48 14 78 30L80 44Q48 30 19 48Z', '#4F9CC3') +
    line('M34 52L30 70M50 48V73M66 50L69 68', '#FFF0E8', 4),
  shrimp: () => emoji('shrimp', 10, 10, 76),
};
const sparkle = (x: number, y: number, size: number, colour: string) =>
  path(star(x, y, size, size * 0.36, 4), colour, 'stroke="#fff" stroke-width="1.5"');
for (const [name, draw] of Object.entries(baits)) {
  const bait = () => solid(draw(), 2.4);
  pondPictures[`Items/item_bait_${name}`] = () => icon(bait());
  pondPictures[`Items/item_bait_${name}_gold`] = () =>
    icon(glow(48, 48, 47, '#FFD75E') + bait() + sparkle(78, 18, 15, '#FFC93B'));
  pondPictures[`Items/item_bait_${name}_legend`] = () =>
    icon(glow(48, 48, 47, '#FF7FD0') + bait() + sparkle(16, 76, 12, '#FFC93B') + solid(emoji('crown', 52, 2, 40), 1.8));
}
pondPictures['Items/item_bait_dough'] = () => itemIcon(emoji('dango', 6, 6, 84));
pondPictures['Items/item_bait_spoon'] = () => itemIcon(emoji('spoon', 4, 2, 76) + emoji('hook', 46, 44, 48));

const buttons = {
  cast: 'fishing-pole',
  shop: 'shopping-bags',
  order: 'clipboard',
  collection: 'open-book',
  fund: 'money-bag',
  privilege: 'crown',
};
for (const [name, drawing] of Object.entries(buttons))
  pondPictures[`UIMainWin/UI_Fish_Res/ic_${name}`] = () => itemIcon(emoji(drawing, 2, 2, 92));

/** Two arrows that chase each other around a fish. */
pondPictures['UIMainWin/UI_Fish_Res/ic_auto'] = () => {
  const arrow = line('M12 40A37 37 0 0 1 74 22', '#ffffff', 9) + path('M86 36L62 32L82 12Z', '#ffffff');
  return icon(
    arrow +
      group('rotate(180 48 48)', arrow) +
      group('translate(24 23) scale(.5)', solid(fish(fishes['goldfish']!), 4)),
  );
};

const weed = (x: number, y: number) =>
  line(`M${x} ${y}q-10 -14 0 -26t0 -24M${x + 12} ${y}q10 -10 2 -20t2 -14`, '#3FB58A', 6);

pondPictures['UIMainWin/UI_Fish_Res/ic_tank'] = () =>
  itemIcon(
    rect(6, 18, 84, 66, 14, '#8FDCF5', 'stroke="#2F7FA8" stroke-width="4"') +
      rect(10, 70, 76, 11, 5, '#F2D9A0') +
      group('translate(20 22) scale(.56)', solid(fish(fishes['clownfish']!), 4)) +
      rect(2, 12, 92, 12, 6, '#B57D4E'),
  );

/** One shelf of the tank: water over sand. */
pondPictures['UIMainWin/UI_Fish_Res/bg_tank'] = () => {
  const water = fade('#9FE3F5', '#3F9FD0', 0, 190);
  const bubbles = [70, 205, 330, 470, 585].map((x, i) =>
    circle(x, 30 + ((i * 47) % 90), 4 + (i % 3) * 2, '#fff', 'opacity=".45"'),
  );
  const body = [
    water.defs,
    rect(0, 0, 632, 190, 0, water.fill),
    path('M0 166Q110 150 230 166T460 164T632 160V190H0Z', '#F2D9A0'),
    ...[18, 160, 310, 462, 602].map(x => weed(x, 176)),
    ...bubbles,
  ];
  return { width: 632, height: 190, body: body.join(''), round: 18, sheet: 'posters' };
};

/** A fish that has no row yet is drawn from its name. */
export function fishPicture(path: string): Picture | undefined {
  const [bundle, name] = path.split('/');
  return bundle === 'Fish' ? swimming(fishNamed(name!)) : undefined;
}
