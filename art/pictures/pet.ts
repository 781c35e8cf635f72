import { passiveKinds } from '../../content/collections/pets';
import { BASE_ATTR } from '../../src/core/Enums';
import { glyph } from '../library';
import type { Picture, PictureTable } from '../picture';
import { attributeSign } from '../svg/attributes';
import { darker } from '../svg/colour';
import { ellipse, glow, path } from '../svg/draw';
import { entrance } from '../svg/marks';
import { bush, cloud, fir, flower, land, mushroom, peaks, rock, scene, sky, sun, tree, tuft } from '../svg/nature';

/** A forest path that runs towards the hills: where pets are met. Its horizon lies high, above the pets. */
function glade(): Picture {
  const sides = (draw: (side: number) => string) => draw(-1) + draw(1);
  const body = [
    sky('#6CC6EE', '#E3F7E0', 640),
    sun(700, 330, 54),
    cloud(170, 250, 1.7),
    cloud(760, 430, 1.2),
    peaks(
      [
        { x: 220, y: 400, half: 300 },
        { x: 560, y: 450, half: 240 },
        { x: 860, y: 380, half: 300 },
      ],
      640,
      '#8CC9C0',
    ),
    ...[0, 1, 2, 3, 4, 5].map(i => sides(side => fir(500 + side * (90 + i * 78), 632, 1 + (i % 3) * 0.22, '#5FB59A'))),
    land(
      [
        [0, 610],
        [300, 622],
        [700, 622],
        [scene.width, 606],
      ],
      '#9BDB78',
      { bottom: '#3F9A55', rim: '#C4EE9A' },
    ),
    path(
      'M474 624H526Q560 720 700 850Q900 1060 940 1624H60Q100 1060 300 850Q440 720 474 624Z',
      '#E9D59A',
      'opacity=".85"',
    ),
    path(
      'M490 624H510Q530 740 610 880Q730 1100 750 1624H250Q270 1100 390 880Q470 740 490 624Z',
      '#F5E6B5',
      'opacity=".7"',
    ),
    sides(side => tree(500 + side * 230, 690, 1.5, '#58B86E') + tree(500 + side * 370, 770, 2.6, '#3FA35F')),
    sides(side => tree(500 + side * 490, 930, 4, '#2F8C55') + bush(500 + side * 400, 1060, 1.6, '#3E9E55', '#FF8FA8')),
    mushroom(330, 720, 0.8),
    rock(676, 724, 0.8),
    ...[0, 1, 2, 3].map(i =>
      sides(
        side =>
          tuft(500 + side * (170 + i * 90), 690 + i * 170, 1 + i * 0.3, '#4FAE5C') +
          flower(500 + side * (230 + i * 80), 740 + i * 210, 1.1 + i * 0.3, side < 0 ? '#FFFFFF' : '#FFC4DC'),
      ),
    ),
    glow(500, 620, 220, '#FFFBD8', 0.6),
  ].join('');
  return { width: scene.width, height: scene.height, body, sheet: 'scenery' };
}

/** The pet windows. */
export const petPictures: PictureTable = {
  'scenery/pet_glade': glade,
  'UIMainWin/UI_Pet/arrow': () => ({
    width: 64,
    height: 56,
    body: path('M5 18H30V5L59 28L30 51V38H5Z', '#FFC93B', 'stroke="#8D562C" stroke-width="5" stroke-linejoin="round"'),
    sheet: 'more',
  }),
  // White, to be tinted with a quality.
  'UIMainWin/UI_Pet/ring': () => ({
    width: 220,
    height: 76,
    body:
      ellipse(110, 38, 104, 33, '#ffffff', 'opacity=".45"') +
      ellipse(110, 38, 104, 33, 'none', 'stroke="#fff" stroke-width="7"') +
      ellipse(110, 38, 82, 23, 'none', 'stroke="#fff" stroke-width="4" stroke-dasharray="14 10"'),
    sheet: 'more',
  }),
};

for (const name of passiveKinds) {
  petPictures[`UIMainWin/UI_Pet/passive_${BASE_ATTR[name]}`] = () => ({
    width: 60,
    height: 60,
    body: attributeSign(name, 54),
    sheet: 'more',
  });
}

const chores = {
  lock: ['#4798EA', 'padlock'],
  unlock: ['#F2A22E', 'padlock-open'],
  reset: ['#35A89C', 'anticlockwise-rotation'],
  dismiss: ['#E4553D', 'exit-door'],
  share: ['#8F66CF', 'chat-bubble'],
} as const;

for (const [name, [colour, mark]] of Object.entries(chores)) {
  petPictures[`UIMainWin/UI_Pet/btn_${name}`] = () => ({
    width: 96,
    height: 96,
    body: entrance(darker(colour, 0.15), glyph(mark, 23, 22, 50, '#ffffff')),
    sheet: 'more',
  });
}
