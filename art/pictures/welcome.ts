import type { Picture, PictureTable } from '../picture';
import { fade, group, path, rect } from '../svg/draw';
import { edgedSign } from '../svg/marks';
import { cloud } from '../svg/nature';

const small = (body: string, width = 96, height = width): Picture => ({ width, height, body, sheet: 'start' });

const letters = (text: string, x: number, y: number, size: number, fill: string) =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="${size}" fill="${fill}">${text}</text>`;

/** The sign with the age that the game is meant for. */
function ageSign(): Picture {
  const body = fade('#3FA7E8', '#1F74C4', 8, 92);
  return small(
    [
      body.defs,
      rect(2, 6, 84, 106, 16, '#12343B', 'opacity=".35"'),
      rect(2, 2, 84, 106, 16, '#ffffff'),
      rect(7, 7, 74, 96, 12, body.fill),
      rect(7, 72, 74, 31, 0, '#ffffff'),
      path('M7 72H81V91a12 12 0 0 1 -12 12H19a12 12 0 0 1 -12 -12Z', '#ffffff'),
      letters('16+', 44, 56, 40, '#ffffff'),
      letters('适龄提示', 44, 93, 17, '#1F74C4'),
    ].join(''),
    88,
    112,
  );
}

/** What moves and what can be tapped on the loading and login screens. */
export const welcomePictures: PictureTable = {
  'start/cloud': () => small(cloud(0, 32, 2.2), 222, 124),
  'start/petal': () =>
    small(
      group('translate(12 12) rotate(35)', path('M0 -10Q9 -4 6 4Q4 10 0 10Q-4 10 -6 4Q-9 -4 0 -10Z', '#FFC2D4')),
      24,
    ),
  'start/notice': () => small(edgedSign('loudspeaker')),
  'start/account': () => small(edgedSign('identification-card')),
  'start/age': ageSign,
};
