import type { Picture } from '../picture';
import { fade, path, star } from './draw';

/** The game's name as it stands on the loading and login screens. */
export function title(): Picture {
  const letters = [...'星野冒险'];
  const places: [x: number, y: number, turn: number, size: number][] = [
    [92, 146, -6, 142],
    [232, 136, -2, 134],
    [370, 136, 2, 134],
    [510, 146, 6, 142],
  ];
  const gold = fade('#FFF3A8', '#FFB52E', -108, 14);
  const text = (paint: string, dy = 0) =>
    letters
      .map((letter, i) => {
        const [x, y, turn, size] = places[i]!;
        return `<text transform="translate(${x} ${y + dy}) rotate(${turn})" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="${size}" ${paint}>${letter}</text>`;
      })
      .join('');
  const outline = (colour: string, width: number) =>
    `fill="${colour}" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"`;
  return {
    width: 602,
    height: 200,
    body: [
      gold.defs,
      text(outline('#3d1f0c', 30), 9),
      text(outline('#6b3a17', 30)),
      text('fill="#D9731F"', 5),
      text(`fill="${gold.fill}"`),
      path(star(300, 26, 25), '#6b3a17', 'stroke="#6b3a17" stroke-width="12" stroke-linejoin="round"'),
      path(star(300, 26, 23), '#FFE36B'),
      path(star(296, 20, 10), '#ffffff', 'opacity=".75"'),
    ].join(''),
    sheet: 'start',
  };
}
