import { emoji } from '../library';
import type { Picture, PictureTable } from '../picture';
import { type FishLook, fish, fishingRod, fishNamed } from '../svg/fish';
import { rooms } from '../svg/rooms';

const icon = (body: string): Picture => ({ width: 96, height: 96, body, sheet: 'more' });

const swimming = (look: FishLook): Picture => ({
  ...icon(''),
  fit: { body: fish(look), x: 3, y: 3, width: 90, height: 90 },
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
} as const;

export const pondPictures: PictureTable = {};
for (const [name, look] of Object.entries(fishes)) pondPictures[`Fish/${name}`] = () => swimming(look);
for (const [name, drawing] of Object.entries(finds))
  pondPictures[`Fish/${name}`] = () => icon(emoji(drawing, 5, 5, 86));
for (const path of Object.keys(pondPictures)) pondPictures[path.replace('Fish/', 'FishSpine/')] = pondPictures[path]!;

const rods = [
  ['#8A5A33', '#C9D3DF'],
  ['#3E8F6B', '#FFC93B'],
  ['#3F78C4', '#BDEFFF'],
  ['#8F3BB5', '#FFD75E'],
] as const;
for (const [index, [colour, trim]] of rods.entries()) {
  pondPictures[`UIMainWin/UI_Fish_Res/ic_fishing_rod0${index + 1}`] = () => icon(fishingRod(colour, trim));
}

const weathers = [
  ['ic_weather_sunny', 'sun', 'bg_weather_sunny', 'sunny'],
  ['ic_weather_mist', 'fog', 'bg_weather_mist', 'mist'],
  ['ic_weather_breeze', 'wind-face', 'bg_weather_light_breeze', 'breeze'],
  ['ic_weather_light_rain', 'cloud-with-rain', 'bg_weather_light_rain', 'rain'],
  ['ic_weather_snow', 'cloud-with-snow', 'bg_weather_snow', 'snow'],
  ['ic_weather_thunderstorm', 'cloud-with-lightning-and-rain', 'bg_weather_thunderstorm', 'thunder'],
] as const;
for (const [sign, drawing, strip, weather] of weathers) {
  const small = () => icon(emoji(drawing, 5, 5, 86));
  /** The sky of the day, across the screen. */
  const wide = (): Picture => ({
    width: 750,
    height: 190,
    body: '',
    backdrop: { ...rooms[`pond_${weather}`]!(), x: 0, y: -34, scale: 0.75 },
    round: 22,
    sheet: 'posters',
  });
  for (const folder of ['', 'weather_icon/']) pondPictures[`UIMainWin/UI_Fish_Res/${folder}${sign}`] = small;
  for (const folder of ['', 'weather_bg/']) pondPictures[`UIMainWin/UI_Fish_Res/${folder}${strip}`] = wide;
}

/** A fish that has no row yet is drawn from its name. */
export function fishPicture(path: string): Picture | undefined {
  const [bundle, name] = path.split('/');
  return bundle === 'Fish' || bundle === 'FishSpine' ? swimming(fishNamed(name!)) : undefined;
}
