import type { Picture } from '../picture';
import { fade } from './draw';

/** The signs of large golden numbers, one picture each, all 64 high. */
export const digitSigns = [...'0123456789+-,.%'];

export function digit(sign: string): Picture {
  const width = ',.'.includes(sign) ? 22 : sign === '%' ? 56 : 40;
  const gold = fade('#FFF3A8', '#FFA72E', -40, 2);
  const text = (paint: string, dy = 0) =>
    `<text x="${width / 2}" y="${50 + dy}" text-anchor="middle" font-family="Fredoka" font-size="56" ${paint}>${sign}</text>`;
  const outline = 'fill="#6b3a17" stroke="#6b3a17" stroke-width="9" stroke-linejoin="round"';
  return {
    width,
    height: 64,
    body: `${gold.defs}${text(outline, 3)}${text(outline)}<g transform="translate(${width / 2} 50)"><text text-anchor="middle" font-family="Fredoka" font-size="56" fill="${gold.fill}">${sign}</text></g>`,
    sheet: 'ui',
  };
}
