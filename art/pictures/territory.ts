import type { Picture, PictureTable } from '../picture';
import { house } from '../svg/buildings';
import { darker, lighter } from '../svg/colour';
import { circle, ellipse, glow, line, path, rect, star } from '../svg/draw';
import { edgedSign } from '../svg/marks';
import { bush, fir, flower, tuft } from '../svg/nature';

const picture = (width: number, height: number, body: string): Picture => ({ width, height, body, sheet: 'more' });
const times = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('');

/** Five tracks between the visitors' wood above and the owner's yard below. */
function field(): Picture {
  const pennant = (x: number, y: number, colour: string) =>
    line(`M${x} ${y}v-46`, '#6B4428', 4) + path(`M${x + 2} ${y - 46}l24 9l-24 10Z`, colour);
  const track = (x: number) =>
    rect(x - 48, 20, 96, 810, 36, '#D2AF6E') +
    rect(x - 42, 26, 84, 798, 31, '#EBD09A') +
    times(17, i => rect(x - 32, 168 + i * 32, 64, 11, 4, '#C79B5F')) +
    line(`M${x - 21} 160V700M${x + 21} 160V700`, '#9A8670', 5) +
    rect(x - 38, 146, 76, 16, 7, '#E4553D') +
    rect(x - 38, 698, 76, 16, 7, '#3F8FE0');
  const verge = (x: number, column: number) =>
    times(6, i => {
      const y = 236 + i * 78 + (column % 2) * 26;
      return (i + column) % 3 ? tuft(x, y, 0.8, '#4E9E4C') : flower(x, y, 1, column % 2 ? '#ffffff' : '#FFD75E');
    }) +
    fir(x, 92, 0.62, '#3E8B5B') +
    pennant(x, 170, '#E4553D') +
    pennant(x, 722, '#3F8FE0');
  const body =
    rect(0, 0, 674, 860, 0, '#86CB62') +
    times(5, i => rect(0, 154 + i * 124, 674, 62, 0, '#8ED36A')) +
    path('M0 0H674V112Q337 136 0 112Z', '#62B06A') +
    path('M0 860H674V748Q337 724 0 748Z', '#A9DB78') +
    times(5, i => track(69 + i * 134)) +
    times(6, i => verge(2 + i * 134, i)) +
    times(4, i => house(136 + i * 134, 836, 0.72, i % 2 ? '#6F8FC9' : '#D9694A')) +
    times(11, i => bush(2 + i * 67, 872, 0.7, '#3E8B45'));
  return { width: 674, height: 860, body, round: 20, sheet: 'scenery' };
}

function cart(): Picture {
  const wheel = (x: number) =>
    circle(x, 58, 15, '#3B2A20') + circle(x, 58, 10, '#8C8F9C') + circle(x, 58, 4, '#FFD75E');
  const body =
    ellipse(60, 68, 56, 8, '#000000', 'opacity=".22"') +
    path('M4 8H116L106 58H14Z', '#5A2E12') +
    path('M10 12H110L102 53H18Z', '#8E5A2E') +
    rect(0, 0, 120, 15, 7, '#5A2E12') +
    rect(3, 3, 114, 9, 4, '#D9A05C') +
    wheel(24) +
    wheel(96);
  return picture(120, 78, body);
}

/** A bowl that overflows with coins and gems. */
function cornucopia(colour: string, gems: number): Picture {
  const edge = darker(colour, 0.45);
  const coin = (x: number, y: number) =>
    circle(x, y, 25, '#B9791A') + circle(x, y - 2, 23, '#FFD24A') + circle(x, y - 2, 15, '#F5B52E');
  const gem = (x: number, y: number) =>
    path(
      `M${x - 26} ${y}l13 -18h26l13 18l-26 32Z`,
      '#3FB7F2',
      'stroke="#1B6FA8" stroke-width="4" stroke-linejoin="round"',
    ) + path(`M${x - 11} ${y}l11 -15l11 15l-11 25Z`, '#B4E8FF');
  const body =
    ellipse(190, 286, 140, 13, '#000000', 'opacity=".2"') +
    [38, 342].map(x => circle(x, 184, 27, 'none', `stroke="${edge}" stroke-width="12"`)).join('') +
    times(3, i => coin(150 + i * 40, 58)) +
    times(5, i => coin(110 + i * 40, 88)) +
    times(7, i => coin(70 + i * 40, 120)) +
    times(gems, i => gem([190, 116, 264, 152, 228][i]!, [46, 92, 92, 108, 108][i]!)) +
    rect(116, 252, 148, 36, 14, edge) +
    rect(122, 256, 136, 26, 10, darker(colour, 0.15)) +
    path('M40 146H340Q334 258 246 266H134Q46 258 40 146Z', edge) +
    path('M48 150H332Q324 251 244 259H136Q56 251 48 150Z', colour) +
    path('M268 150H332Q324 251 244 259H224Q272 226 268 150Z', darker(colour, 0.16)) +
    line('M76 180Q84 218 112 232', lighter(colour, 0.5), 9) +
    rect(24, 124, 332, 40, 20, edge) +
    rect(30, 129, 320, 29, 15, lighter(colour, 0.25)) +
    circle(190, 210, 35, edge) +
    circle(190, 210, 30, '#E4553D') +
    path(star(190, 211, 23), '#FFE58A');
  return picture(380, 300, glow(190, 150, 150, lighter(colour, 0.5), 0.8) + body);
}

const EDGE = 'stroke="#5A2E12" stroke-width="4" stroke-linejoin="round"';

/** A worker's face under the blue kerchief that the figures at the carts wear. */
function worker(): Picture {
  const dots = [30, 48, 66].map((x, i) => circle(x, i === 1 ? 22 : 30, 3, '#FFFFFF')).join('');
  const body =
    path('M18 38L3 28L5 50Z', '#4798EA', EDGE) +
    circle(50, 54, 36, '#FFD9B0', EDGE) +
    path('M13 46Q12 8 50 8Q88 8 87 46Q50 34 13 46Z', '#4798EA', EDGE) +
    dots +
    [37, 63].map(x => ellipse(x, 58, 4.5, 6, '#3B2A20')).join('') +
    [27, 73].map(x => ellipse(x, 69, 6, 4, '#FFA894')).join('') +
    line('M42 72Q50 80 58 72', '#8E3B22', 3.5);
  return picture(96, 96, body);
}

function logBook(): Picture {
  const body =
    rect(16, 14, 66, 74, 9, '#FFF6D8', EDGE) +
    rect(12, 7, 70, 70, 9, '#D9694A', EDGE) +
    line('M26 9V75', '#5A2E12', 3) +
    rect(35, 22, 37, 28, 5, '#FFF0C3') +
    line('M42 31H65M42 41H58', '#B9793F', 4) +
    path('M56 79V94L63 89L70 94V79Z', '#FFC93B', 'stroke="#5A2E12" stroke-width="3" stroke-linejoin="round"');
  return picture(96, 96, body);
}

function cog(): Picture {
  const teeth = times(8, i => rect(39, 5, 18, 22, 4, '#B9C6D6', `${EDGE} transform="rotate(${i * 45} 48 48)"`));
  const body = teeth + circle(48, 48, 31, '#D5DEE9', EDGE) + circle(48, 48, 13, '#FFC93B', EDGE);
  return picture(96, 96, body);
}

const icon = (name: string) => () => picture(96, 96, edgedSign(name));

/** Pictures of the home, its buttons and the gold mine. */
export const territoryPictures: PictureTable = {
  'UIMainWin/UI_Territory/field': field,
  'UIMainWin/UI_Territory/cart': cart,
  'UIMainWin/UI_Territory/arrow': () =>
    picture(
      44,
      44,
      path('M22 3L41 24H30V41H14V24H3Z', '#FFFFFF', 'stroke="#5A2E12" stroke-width="4" stroke-linejoin="round"'),
    ),
  'UIMainWin/UI_Territory/ic_peon': worker,
  'UIMainWin/UI_Territory/ic_explore': icon('compass'),
  'UIMainWin/UI_Territory/ic_log': logBook,
  'UIMainWin/UI_Territory/ic_auto': cog,
  'UIMainWin/UI_Territory/ic_refresh': () =>
    picture(
      48,
      48,
      line('M38 28A15 15 0 1 1 32 12', '#5A2E12', 12) +
        path('M42 3V21H24Z', '#FFFFFF', 'stroke="#5A2E12" stroke-width="3" stroke-linejoin="round"') +
        line('M38 28A15 15 0 1 1 34 14', '#FFFFFF', 6),
    ),
  'UIMainWin/UI_Territory/goldmine/img_cornucopia_bronze': () => cornucopia('#C98B4E', 1),
  'UIMainWin/UI_Territory/goldmine/img_cornucopia_silver': () => cornucopia('#C9D3DF', 3),
  'UIMainWin/UI_Territory/goldmine/img_cornucopia_gold': () => cornucopia('#FFC93B', 5),
};
