import type { Picture } from '../picture';
import { darker, lighter } from '../svg/colour';
import { path, rect } from '../svg/draw';
import { randomRow } from '../svg/random';

/** Stands in for a picture that is not drawn yet: the initials of its name on a colour drawn from it. */
export function nameTile(pathOfPicture: string): Picture {
  const name = pathOfPicture.slice(pathOfPicture.lastIndexOf('/') + 1);
  const words = name.split(/[_.-]/).filter(word => word && !/^(ic|img|bg|item|icon|frame)$/.test(word));
  const initials =
    words
      .map(word => (/^\d/.test(word) ? word : word[0]!.toUpperCase()))
      .join('')
      .slice(0, 3) || '?';
  const next = randomRow(name);
  const colour = ['#E5836F', '#E8B04A', '#7DB86B', '#5FA9D9', '#9A82D6', '#D67FAE'][Math.floor(next() * 6)]!;
  return {
    width: 96,
    height: 96,
    body: `${rect(0, 0, 96, 96, 20, darker(colour, 0.28))}${rect(4, 4, 88, 88, 16, colour)}${path('M4 20Q4 4 20 4H76Q92 4 92 20V36Q50 52 4 42Z', lighter(colour, 0.3), 'opacity=".6"')}<text x="48" y="62" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="${initials.length > 2 ? 34 : 42}" fill="#fff">${initials}</text>`,
    sheet: 'more',
  };
}
