/*
 * Composes whole landscapes from the parts in the nature and buildings modules. A scene is a list
 * of fragments from the farthest to the nearest, joined into one string, and that order alone
 * decides what hides what. The home field is drawn by the same functions for day and night, with
 * an `Hour` supplying the colours, so positions and seeds stay equal between them. Its back is cut
 * into three strips, while the front and the login picture stay whole. The exports hold functions,
 * so a scene is drawn when one is called and not on loading.
 */
import type { Picture, PictureTable } from '../picture';
import { castle, house, mill } from './buildings';
import { darker, lighter, mix } from './colour';
import { ellipse, fade, path, rect } from './draw';
import {
  bush,
  cloud,
  fir,
  flower,
  land,
  mushroom,
  peaks,
  rock,
  scatter,
  scene,
  sky,
  stars,
  sun,
  tree,
  tuft,
} from './nature';

/**
 * Also serves as the x of the last point of each land below, so that the ground reaches the right
 * edge.
 */
const W = scene.width;

/** The colours of one hour of the day over the home field. */
interface Hour {
  /**
   * Upper and lower end of the gradient.
   */
  sky: [string, string];
  /**
   * The three hill colours, `far`, `middle` and `near`, are also the base into which the leaf
   * colour is mixed for the plants standing on them.
   */
  far: string;
  middle: string;
  near: string;
  /**
   * The first colours the top of the meadow, which fades to the second. The lower meadow starts
   * from the second and takes the first as its rim, so the two belong together.
   */
  grass: [string, string];
  /**
   * The road fades from the first to the second. A darker form of the second makes its upper edge,
   * and the stones are mixed from both.
   */
  path: [string, string];
  cloud: string;
  /**
   * Mixed more weakly into plants that are farther away: a share of 0.35 for the distant firs, 0.5
   * to 0.6 for the middle wood, and the plain colour for the round trees in front.
   */
  tree: string;
  /**
   * Switches what the colours above cannot express: stars, fainter clouds, the castle's lit
   * windows, the berries of the front bushes and a blue veil over the back.
   */
  night: boolean;
}

const day: Hour = {
  sky: ['#3FB0DC', '#D9F4E4'],
  far: '#A9DDD3',
  middle: '#7CC9AE',
  near: '#58B189',
  grass: ['#97D866', '#6CBF55'],
  path: ['#EBD394', '#DDBC78'],
  cloud: '#ffffff',
  tree: '#3E9E6B',
  night: false,
};

/**
 * The cloud colour is seen at opacities of 0.16 to 0.25, against 0.7 to 0.92 by day, so it has to
 * be judged together with those values in `fieldBack`.
 */
const night: Hour = {
  sky: ['#1B2358', '#6C74B8'],
  far: '#5A68A8',
  middle: '#46589A',
  near: '#364A86',
  grass: ['#3F7B7C', '#2E5F6C'],
  path: ['#7F7A8C', '#676478'],
  cloud: '#A9B4E0',
  tree: '#2B5A74',
  night: true,
};

/** Home field behind the figures: they stand at about 830 from the top. */
function fieldBack(hour: Hour): string {
  // `tree` is renamed because a constant of that name would hide the imported function, which is
  // called below.
  const { far, middle, near, tree: leaf } = hour;
  // The sky can stop at 700 since the first land begins above 600 and fills everything down to the
  // bottom. Later lands cover earlier ones in the same way, so the road is visible just from about
  // 800 to 960, where the lower meadow begins. The dark land under the road starts 6 to 7 higher
  // and remains as a thin edge. The night veil has to come last to tint all of this.
  return [
    sky(hour.sky[0], hour.sky[1], 700),
    hour.night ? stars(70, 'field', 460) : '',
    cloud(150, 214, 2, hour.cloud, hour.night ? 0.25 : 0.92),
    cloud(560, 300, 1.5, hour.cloud, hour.night ? 0.2 : 0.85),
    cloud(800, 388, 1.1, hour.cloud, hour.night ? 0.16 : 0.7),
    cloud(20, 380, 1.3, hour.cloud, hour.night ? 0.16 : 0.7),
    peaks(
      [
        { x: 300, y: 436, half: 190, snow: true },
        { x: 120, y: 476, half: 170, snow: true },
        { x: 620, y: 470, half: 180, snow: true },
        { x: 890, y: 430, half: 200, snow: true },
        { x: 470, y: 510, half: 150 },
      ],
      700,
      hour.night ? mix(far, hour.sky[1], 0.25) : '#8CC7D4',
    ),
    land(
      [
        [0, 560],
        [140, 530],
        [320, 560],
        [500, 590],
        [700, 545],
        [880, 520],
        [W, 545],
      ],
      far,
    ),
    castle(
      468,
      588,
      0.62,
      hour.night
        ? { wall: '#8E93C4', roof: '#7A4C8C', window: '#FFE07A', flag: '#6FB7E8' }
        : { wall: '#C5D3DC', roof: '#EB8C78', window: '#7C83B4', flag: '#6FD0EE' },
    ),
    scatter(22, 'firs', (x, d, s) =>
      fir(x, 592 + d * 26 - 22 * Math.sin(x / 160), 0.36 + s * 0.22, mix(far, leaf, 0.35)),
    ),
    land(
      [
        [0, 610],
        [160, 640],
        [340, 610],
        [520, 628],
        [700, 650],
        [860, 606],
        [W, 600],
      ],
      middle,
    ),
    mill(770, 640, 0.72),
    house(700, 650, 0.5),
    house(842, 634, 0.46, '#6F8FC9'),
    scatter(15, 'wood', (x, d, s) => fir(x, 664 + d * 20, 0.62 + s * 0.34, mix(middle, leaf, 0.6)), 0, 420),
    scatter(5, 'wood2', (x, d, s) => tree(x, 668 + d * 16, 0.6 + s * 0.2, mix(middle, leaf, 0.5)), 880, 1010),
    land(
      [
        [0, 690],
        [180, 672],
        [400, 700],
        [600, 708],
        [800, 678],
        [W, 692],
      ],
      near,
    ),
    scatter(4, 'round', (x, d, s) => tree(x, 716 + d * 12, 0.95 + s * 0.35, leaf), 10, 250),
    scatter(3, 'round2', (x, d, s) => tree(x, 722 + d * 12, 0.9 + s * 0.35, leaf), 800, 1000),
    scatter(9, 'low', (x, d, s) => bush(x, 730 + d * 10, 0.6 + s * 0.4, mix(near, leaf, 0.55))),
    land(
      [
        [0, 736],
        [250, 716],
        [500, 726],
        [760, 716],
        [W, 738],
      ],
      hour.grass[0],
      { bottom: hour.grass[1], rim: lighter(hour.grass[0], 0.3), rimWidth: 7 },
    ),
    scatter(26, 'tufts', (x, d, s) => tuft(x, 752 + d * 46, 0.7 + s * 0.5, mix(hour.grass[0], leaf, 0.4))),
    scatter(16, 'bloom', (x, d, s, pick) =>
      flower(x, 758 + d * 40, 0.7 + s * 0.4, pick > 0.6 ? '#ffffff' : pick > 0.3 ? '#FF9DB4' : '#FFD75E'),
    ),
    land(
      [
        [0, 806],
        [200, 790],
        [480, 800],
        [760, 788],
        [W, 804],
      ],
      darker(hour.path[1], 0.1),
    ),
    land(
      [
        [0, 812],
        [200, 797],
        [480, 807],
        [760, 795],
        [W, 811],
      ],
      hour.path[0],
      { bottom: hour.path[1] },
    ),
    scatter(22, 'stones', (x, d, s) =>
      ellipse(x, 826 + d * 130, 7 + s * 15, 3 + s * 4, mix(hour.path[0], hour.path[1], 1.25), 'opacity=".7"'),
    ),
    land(
      [
        [0, 968],
        [240, 952],
        [520, 962],
        [800, 948],
        [W, 962],
      ],
      hour.grass[1],
      { bottom: darker(hour.grass[1], 0.18), rim: hour.grass[0] },
    ),
    scatter(30, 'lower', (x, d, s) => tuft(x, 990 + d * 560, 1 + s * 0.8, mix(hour.grass[1], leaf, 0.35))),
    hour.night ? rect(0, 0, W, scene.height, 0, '#1B2358', 'opacity=".12"') : '',
  ].join('');
}

/** What stands nearer than the figures: only at the edges, so that nothing hides a fight. */
function fieldFront(hour: Hour): string {
  const leaf = darker(hour.tree, 0.05);
  // Bushes, mushrooms and the rock keep to the sides. Tufts alone cross the middle, and they stay
  // low: the highest reaches 972 - 21 * 1.6, about 938, well below the feet of the figures at 830.
  // The night veil of the back does not reach this picture, so the rock gets a night colour of its
  // own.
  return [
    bush(96, 968, 1.7, leaf, hour.night ? '' : '#FF8F7A'),
    bush(190, 974, 1.1, darker(leaf, 0.1)),
    bush(912, 970, 1.6, leaf),
    bush(830, 976, 1, darker(leaf, 0.1), hour.night ? '' : '#FFD75E'),
    mushroom(246, 968, 0.9),
    mushroom(270, 972, 0.6, '#F29A1F'),
    rock(772, 970, 0.8, hour.night ? '#7C86AC' : '#B9B7BE'),
    scatter(14, 'front', (x, d, s) => tuft(x, 972 + d * 10, 1.1 + s * 0.5, mix(hour.grass[1], leaf, 0.5))),
  ].join('');
}

/** Picture of the loading and login screens; the figures stand at about 1180 from the top. The clouds drift by themselves. */
function morning(): string {
  // Kept in a constant because its definition and its fill go into separate entries of the list
  // below.
  const road = fade('#F5DCA2', '#E3BD7A', 1180, scene.height);
  // The sky has two parts, as one gradient holds two colours. `sky` starts at 0, so the second
  // part is moved down to 618, slightly under the end of the first at 621, and both have the same
  // colour at the seam. The road is drawn twice, first wider and darker for its edge. Tufts closer
  // than 150 to x 505 and flowers closer than 170 return an empty string, which keeps the middle
  // of the road free without shifting the remaining ones.
  return [
    sky('#2A4F9E', '#8FDCE8', 620),
    `<g transform="translate(0 618)">${sky('#8FDCE8', '#FFE7B8', 470)}</g>`,
    stars(46, 'login', 330),
    sun(500, 830, 168, '#FFF8DF', '#FFF3C4'),
    peaks(
      [
        { x: 210, y: 800, half: 230, snow: true },
        { x: 800, y: 770, half: 250, snow: true },
        { x: 40, y: 850, half: 180 },
        { x: 965, y: 850, half: 170 },
      ],
      1060,
      '#A5DAD8',
    ),
    land(
      [
        [0, 980],
        [180, 940],
        [380, 985],
        [620, 990],
        [820, 930],
        [W, 960],
      ],
      '#8FD0B8',
    ),
    scatter(24, 'lf', (x, d, s) => fir(x, 1000 + d * 20 - (Math.abs(x - 500) / 500) * 34, 0.4 + s * 0.25, '#78BFA6')),
    land(
      [
        [0, 1040],
        [200, 1000],
        [400, 1030],
        [600, 1032],
        [800, 1002],
        [W, 1030],
      ],
      '#6CBF98',
    ),
    castle(500, 1042, 1.2),
    tree(300, 1046, 0.9, '#4FAE7B'),
    tree(694, 1046, 0.95, '#4FAE7B'),
    fir(246, 1050, 1, '#3E9E6B'),
    fir(754, 1050, 1.05, '#3E9E6B'),
    scatter(5, 'll', (x, d, s) => fir(x, 1070 + d * 20, 1.2 + s * 0.5, '#3E9E6B'), 0, 200),
    scatter(5, 'lr', (x, d, s) => fir(x, 1070 + d * 20, 1.2 + s * 0.5, '#3E9E6B'), 810, 1000),
    land(
      [
        [0, 1100],
        [240, 1062],
        [500, 1048],
        [760, 1062],
        [W, 1100],
      ],
      '#5DBB63',
      { bottom: '#3E9E55', rim: '#9CE07C' },
    ),
    road.defs,
    path(`M474 1050Q470 1130 420 1230T330 ${scene.height}H700Q640 1400 590 1260T530 1050Z`, darker('#E3BD7A', 0.12)),
    path(`M479 1052Q476 1130 428 1232T344 ${scene.height}H686Q628 1400 582 1260T525 1052Z`, road.fill),
    scatter(34, 'lt', (x, d, s) => (Math.abs(x - 505) < 150 ? '' : tuft(x, 1130 + d * 470, 0.8 + s * 0.9, '#318A4A'))),
    scatter(22, 'lb', (x, d, s, pick) =>
      Math.abs(x - 505) < 170
        ? ''
        : flower(x, 1130 + d * 450, 1 + s * 0.6, pick > 0.6 ? '#ffffff' : pick > 0.3 ? '#FF9DB4' : '#FFD75E'),
    ),
    bush(150, 1610, 2.4, '#2F8748', '#FF8F7A'),
    bush(880, 1612, 2.3, '#2F8748', '#FFD75E'),
  ].join('');
}

/**
 * The size is the full scene whatever the body contains, so a front with a few bushes lines up
 * with its back without any offset.
 */
const place = (body: string, sheet: Picture['sheet'] = 'scenery'): Picture => ({
  width: W,
  height: scene.height,
  body,
  sheet,
});

/** A part of a place from `x` on, in a picture of its own. */
const strip = ({ width, height, body, sheet }: Picture, x: number, w: number): Picture => ({
  width: w,
  height,
  body: '',
  backdrop: { width, height, body, x: -x, y: 0, scale: 1 },
  sheet,
});

/** What phones show of a place, and the edges that only wider screens have beside it. */
const inStrips = (name: string, hour: Hour): PictureTable => {
  // The middle strip runs from 120 to 880. That includes the 750 that are always seen, 125 to 875,
  // with 5 to spare on both sides. A value above 125 would cut into them.
  const edge = 120;
  // A function, so the field is drawn anew for each strip that is asked for. The strips fit
  // together because `fieldBack` gets the same hour and the same seeds each time; anything that
  // varied between calls would show at the seams.
  const whole = () => place(fieldBack(hour));
  return {
    // The strip shows the whole field moved left by its own start, here by 120, and is 1000 - 2 *
    // 120 = 760 wide.
    [name]: () => strip(whole(), edge, W - 2 * edge),
    [`${name}_left`]: () => strip(whole(), 0, edge),
    // Starts at 880, where the middle strip ends, so there is neither a gap nor an overlap.
    [`${name}_right`]: () => strip(whole(), W - edge, edge),
  };
};

/**
 * Six entries, three for each hour. The names given here are the keys of the table, so the side
 * strips are found by adding the endings `_left` and `_right`.
 */
export const fieldBacks: PictureTable = {
  ...inStrips('UIMain/bg_main_dayafter', day),
  ...inStrips('UIMain/bg_main_nightafter', night),
};
/**
 * Not cut into strips: the front is one picture of the full 1000 and has to be placed over all
 * three parts of the back.
 */
export const fieldDayFront = () => place(fieldFront(day));
export const fieldNightFront = () => place(fieldFront(night));
export const loginPicture = () => place(morning());
