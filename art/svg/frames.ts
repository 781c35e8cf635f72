import { ink, paper, shade, type Tone, type ToneName, tones } from '../palette';
import type { Picture } from '../picture';
import { darker } from './colour';
import { circle, fade, glow, group, line, path, raised, rect, star, uniqueId } from './draw';

/** Room in the middle of a stretchable picture: enough for a smooth change of colour. */
const MIDDLE = 12;

/** A picture whose corners keep their size: the body is drawn for the smallest size and stretched from there. */
export function stretchable(slice: [number, number, number, number], draw: (w: number, h: number) => string): Picture {
  const width = slice[0] + MIDDLE + slice[2];
  const height = slice[1] + MIDDLE + slice[3];
  return { width, height, body: draw(width, height), slice, sheet: 'ui' };
}

/** Parchment in a frame of wood and gold with corner pieces, hard shadow of 8 below (part of the picture). */
export const panel = (): Picture =>
  stretchable([44, 44, 44, 52], (w, h) => {
    const body = fade(paper.light, paper.warm, 44, 44 + MIDDLE);
    const gold = fade('#FFDF86', '#E59A2C', 0, h);
    const height = h - 8;
    const corner = (transform: string) =>
      group(
        transform,
        path('M3 40V26Q3 3 26 3H40L31 15H26Q15 15 15 26V31Z', ink.dark),
        path('M6.5 33V26Q6.5 6.5 26 6.5H33L29 11.5H26Q11.5 11.5 11.5 26V29Z', '#FFD15C'),
      );
    return [
      body.defs,
      gold.defs,
      rect(0, 8, w, height, 28, shade.hard),
      rect(0, 0, w, height, 28, ink.dark),
      rect(4, 4, w - 8, height - 8, 24, gold.fill),
      rect(7.5, 7.5, w - 15, height - 15, 21, ink.brown),
      rect(11, 11, w - 22, height - 22, 18, paper.line),
      rect(14, 14, w - 28, height - 28, 15, body.fill),
      corner('translate(0 0)'),
      corner(`translate(${w} 0) scale(-1 1)`),
      corner(`translate(0 ${height}) scale(1 -1)`),
      corner(`translate(${w} ${height}) scale(-1 -1)`),
    ].join('');
  });

/** A smaller sheet of parchment, for rows of buttons and bubbles of text: edge 4, shadow 5. */
export const sheet = (): Picture =>
  stretchable([24, 24, 24, 29], (w, h) => {
    const body = fade(paper.light, paper.warm, 24, 24 + MIDDLE);
    const height = h - 5;
    return [
      body.defs,
      rect(0, 5, w, height, 20, shade.hard),
      rect(0, 0, w, height, 20, ink.brown),
      rect(4, 4, w - 8, height - 8, 16, paper.line),
      rect(7, 7, w - 14, height - 14, 13, body.fill),
    ].join('');
  });

/** A well in the parchment, with a shadow under its upper edge. */
export const inset = (): Picture =>
  stretchable(
    [20, 22, 20, 20],
    (w, h) =>
      rect(0, 0, w, h, 18, '#C69C5C') + rect(0, 4, w, h - 4, 18, '#D9B273') + rect(0, 7, w, h - 7, 17, paper.inset),
  );

/** The wooden tray that holds lists: dark, so that the light rows stand out. */
export const well = (): Picture =>
  stretchable([22, 26, 22, 22], (w, h) => {
    const body = fade('#8E5D33', '#A8733F', 26, 26 + MIDDLE);
    return (
      body.defs +
      rect(0, 0, w, h, 18, '#6B4222') +
      rect(0, 3, w, h - 3, 18, '#D9A862') +
      rect(3, 3, w - 6, h - 6, 15, '#5E3819') +
      rect(3, 8, w - 6, h - 11, 14, body.fill)
    );
  });

/** A light card with a thin edge. */
export const card = (edge: string = paper.edge, fill: string = paper.card): Picture =>
  stretchable([20, 20, 20, 20], (w, h) => rect(0, 0, w, h, 18, edge) + rect(3, 3, w - 6, h - 6, 15, fill));

export const ring = (w: number, h: number, inset: number, r: number, colour: string, width: number) =>
  `<rect x="${inset}" y="${inset}" width="${w - inset * 2}" height="${h - inset * 2}" rx="${r}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;

/** Frame of a view into scenery, which lies 6 inside: thick enough to hide the scenery's square corners. */
export const view = (): Picture =>
  stretchable(
    [26, 26, 26, 26],
    (w, h) => ring(w, h, 7.5, 13, 'rgba(255,251,233,.55)', 3) + ring(w, h, 3, 17, ink.brown, 6),
  );

const red: Tone = { light: '#EE5A42', full: '#C23A2A', lip: '#97281c', shine: '#FF9A83' };

/** The small title of a full page. */
export const board = (): Picture =>
  stretchable([26, 26, 26, 37], (w, h) =>
    raised({
      x: 0,
      y: 0,
      w,
      h: h - 6,
      r: 20,
      border: 5,
      edge: ink.dark,
      tone: red,
      lip: 8,
      shine: 4,
      drop: 6,
      gloss: false,
      from: 26,
      to: 26 + MIDDLE,
    }),
  );

/** The title of a window: a ribbon whose ends are folded back behind it. */
export const ribbon = (tone = red): Picture =>
  stretchable([64, 26, 64, 37], (w, h) => {
    const [fold, out] = [30, 12];
    const end = (shape: (inset: number) => string) =>
      path(shape(0), ink.dark) + path(shape(4.5), darker(tone.full, 0.12));
    const tail = end(i => `M${i * 1.6} ${20 + i}H50V${h - 4 - i}H${i * 1.6}L${14 + i * 0.6} ${(h + 16) / 2}Z`);
    const crease = path(`M${fold} ${h - 14}H${fold + 20}V${h - 4}Z`, darker(tone.lip, 0.45));
    const side = tail + crease;
    return [
      group('translate(0 0)', side),
      group(`translate(${w} 0) scale(-1 1)`, side),
      raised({
        x: fold,
        y: 0,
        w: w - fold * 2,
        h: h - out,
        r: 15,
        border: 5,
        edge: ink.dark,
        tone,
        lip: 7,
        shine: 4,
        drop: 5,
        gloss: false,
        from: 26,
        to: 26 + MIDDLE,
      }),
      rect(fold + 11, 13, w - fold * 2 - 22, 2.6, 1.3, '#FFD98A', 'opacity=".75"'),
      rect(fold + 11, h - out - 18, w - fold * 2 - 22, 2.6, 1.3, '#FFD98A', 'opacity=".75"'),
    ].join('');
  });

/** The thick button of the game. The shadow of 5 below is part of the picture. */
export const button = (name: ToneName): Picture =>
  stretchable([25, 22, 25, 36], (w, h) =>
    raised({
      x: 0,
      y: 0,
      w,
      h: h - 5,
      r: 20,
      border: 4,
      edge: ink.dark,
      tone: tones[name],
      lip: 9,
      shine: 4,
      drop: 5,
      from: 22,
      to: 22 + MIDDLE,
    }),
  );

export const smallButton = (name: ToneName): Picture =>
  stretchable([20, 16, 20, 26], (w, h) =>
    raised({
      x: 0,
      y: 0,
      w,
      h: h - 4,
      r: 16,
      border: 4,
      edge: ink.dark,
      tone: tones[name],
      lip: 6,
      shine: 3,
      drop: 4,
      from: 16,
      to: 16 + MIDDLE,
    }),
  );

/** A round button; what it does is drawn above it. */
export const roundButton = (name: ToneName, size = 64): Picture => ({
  width: size,
  height: size + 5,
  body: raised({
    x: 0,
    y: 0,
    w: size,
    h: size,
    r: size / 2,
    border: 4,
    edge: ink.dark,
    tone: tones[name],
    lip: 7,
    shine: 4,
    drop: 5,
  }),
  sheet: 'ui',
});

export const closeButton = (): Picture => ({
  width: 70,
  height: 75,
  body: [
    raised({ x: 0, y: 0, w: 70, h: 70, r: 20, border: 5, edge: ink.dark, tone: tones.red, lip: 8, shine: 4, drop: 5 }),
    line('M26 23L44 41M44 23L26 41', ink.dark, 14),
    line('M26 23L44 41M44 23L26 41', '#fff', 7),
  ].join(''),
  sheet: 'ui',
});

/** Tabs stand on the inset below them, so their lower edge is straight. */
export const tab = (chosen: boolean): Picture =>
  stretchable([24, 24, 24, 14], (w, h) => {
    const shape = (inset: number, top = inset) =>
      `M${inset} ${h}V${18 + top}a18 18 0 0 1 ${18} ${-18}H${w - inset - 18}a18 18 0 0 1 18 18V${h}Z`;
    const tone = chosen ? tones.gold : { light: '#E0B673', full: '#D3A157', lip: '#B98541', shine: '#F0D09A' };
    const body = fade(tone.light, tone.full, 24, 24 + MIDDLE);
    return [
      body.defs,
      path(shape(0), ink.dark),
      path(shape(4, 4), tone.shine),
      path(shape(4, 8), body.fill),
      chosen ? rect(4, h - 8, w - 8, 8, 0, tone.lip) : '',
      chosen ? '' : rect(4, h - 4, w - 8, 4, 0, ink.dark),
    ].join('');
  });

/** A capsule for numbers over scenery or parchment. */
export const pill = (fill: string, edge: string): Picture =>
  stretchable([24, 17, 24, 17], (w, h) => rect(0, 0, w, h, h / 2, edge) + rect(3, 3, w - 6, h - 6, h / 2 - 3, fill));

export const nightPill = (): Picture =>
  stretchable(
    [24, 17, 24, 17],
    (w, h) =>
      `${rect(1.5, 1.5, w - 3, h - 3, (h - 3) / 2, 'rgba(18,40,52,.78)', 'stroke="#fff" stroke-opacity=".28" stroke-width="3"')}`,
  );

/** A dark strip that fades at both ends, behind short messages. */
export const strip = (): Picture => {
  const width = 360;
  return {
    width,
    height: 60,
    body: `<linearGradient id="a"><stop offset="0" stop-color="#12343b" stop-opacity="0"/><stop offset=".2" stop-color="#12343b" stop-opacity=".82"/><stop offset=".8" stop-color="#12343b" stop-opacity=".82"/><stop offset="1" stop-color="#12343b" stop-opacity="0"/></linearGradient><rect width="${width}" height="60" fill="url(#a)"/>`,
    slice: [100, 20, 100, 20],
    sheet: 'ui',
  };
};

/** A stroke of light that is lost towards the right, behind names of skills. White, for any colour. */
export const banner = (): Picture => {
  const [width, height] = [420, 84];
  const id = uniqueId();
  const stops = [
    [0, 1],
    [0.5, 0.95],
    [1, 0],
  ].map(([at, strength]) => `<stop offset="${at}" stop-color="#fff" stop-opacity="${strength}"/>`);
  const paint = `<linearGradient id="${id}">${stops.join('')}</linearGradient>`;
  const stroke = (y: number, h: number, extra = '') => rect(0, y, width, h, 0, `url(#${id})`, extra);
  return {
    width,
    height,
    body: paint + stroke(10, height - 20, 'opacity=".82"') + stroke(0, 5) + stroke(height - 5, 5),
    slice: [20, 20, 330, 20],
    sheet: 'ui',
    scale: 1,
  };
};

/** The trough of a bar; the filling lies 3 inside. */
export const barBack = (): Picture =>
  stretchable([10, 10, 10, 10], (w, h) => rect(0, 0, w, h, 10, '#5b3519') + rect(3, 3, w - 6, h - 6, 7, '#43240E'));

export const barFill = (light: string, full: string): Picture =>
  stretchable([7, 6, 7, 6], (w, h) => {
    const body = fade(light, full, 0, h);
    return body.defs + rect(0, 0, w, h, 6, body.fill) + rect(4, 2, w - 8, 3.5, 1.75, '#fff', 'opacity=".5"');
  });

export const input = (): Picture =>
  stretchable(
    [18, 20, 18, 18],
    (w, h) =>
      rect(0, 0, w, h, 16, paper.edge) +
      rect(3, 3, w - 6, h - 6, 13, '#E8CD95') +
      rect(3, 6, w - 6, h - 9, 13, '#FFFDF3'),
  );

export const checkBox = (ticked: boolean): Picture => ({
  width: 44,
  height: 46,
  body: [
    rect(0, 3, 44, 43, 13, shade.soft),
    rect(0, 0, 44, 43, 13, ticked ? '#0E8C50' : ink.soft),
    rect(4, 4, 36, 35, 9, ticked ? '#2CCB7B' : '#FFFDF3'),
    ticked ? line('M12 22l8 8L33 14', '#0A6B3C', 10) + line('M12 22l8 8L33 14', '#fff', 6) : '',
  ].join(''),
  sheet: 'ui',
});

export const radio = (chosen: boolean): Picture => ({
  width: 44,
  height: 46,
  body: [
    circle(22, 24, 21, shade.soft),
    circle(22, 21.5, 21, chosen ? '#0E8C50' : ink.soft),
    circle(22, 21.5, 17, '#FFFDF3'),
    chosen ? circle(22, 21.5, 10.5, '#2CCB7B') : '',
  ].join(''),
  sheet: 'ui',
});

export const toggle = (on: boolean): Picture => ({
  width: 96,
  height: 50,
  body: [
    rect(0, 0, 96, 46, 23, on ? '#0E8C50' : '#8F8268'),
    rect(4, 4, 88, 38, 19, on ? '#2CCB7B' : '#CFC3A8'),
    circle(on ? 71 : 25, 26, 20, shade.hard),
    circle(on ? 71 : 25, 23, 20, ink.dark),
    circle(on ? 71 : 25, 22, 16, '#FFFDF3'),
  ].join(''),
  sheet: 'ui',
});

export const sliderKnob = (): Picture => ({
  width: 52,
  height: 56,
  body: raised({
    x: 0,
    y: 0,
    w: 52,
    h: 52,
    r: 26,
    border: 4,
    edge: ink.dark,
    tone: tones.gold,
    lip: 6,
    shine: 4,
    drop: 4,
  }),
  sheet: 'ui',
});

/** The red dot that says "something waits here". */
export const dot = (): Picture => ({
  width: 30,
  height: 30,
  body: circle(15, 15, 15, '#fff') + circle(15, 15, 11, '#EE3A2C') + circle(11.5, 11, 3, '#FF9A83'),
  sheet: 'ui',
});

/** A round badge with a picture on it, for what waits at a certain place. */
export const badge = (colour: string, picture: string): Picture => ({
  width: 48,
  height: 48,
  body: circle(24, 24, 24, '#fff') + circle(24, 24, 20, colour) + picture,
  sheet: 'ui',
});

/** The worn ring of a rubber stamp. */
export const stamp = (colour: string): Picture => ({
  width: 56,
  height: 56,
  body:
    `<circle cx="28" cy="28" r="25" fill="${colour}" fill-opacity=".12" stroke="${colour}" stroke-width="4" stroke-dasharray="46 2 30 1.5 20 3"/>` +
    `<circle cx="28" cy="28" r="20.5" fill="none" stroke="${colour}" stroke-opacity=".55" stroke-width="1.5"/>`,
  sheet: 'ui',
});

/** A small flag of colour with white text on it: discounts, marks, states. */
export const tag = (light: string, full: string): Picture =>
  stretchable([12, 12, 12, 12], (w, h) => {
    const body = fade(light, full, 12, 12 + MIDDLE);
    return body.defs + rect(0, 0, w, h, 11, '#fff') + rect(2.5, 2.5, w - 5, h - 5, 8.5, body.fill);
  });

/** Speech: the tail hangs below at the left third, at the left side, or at the right side. */
export const bubble = (tail: 'down' | 'left' | 'right', fill = '#FFFDF3', edge: string = ink.brown): Picture => {
  const down = tail === 'down';
  const x = tail === 'left' ? 14 : 0;
  const slice: [number, number, number, number] = down
    ? [52, 22, 20, 36]
    : [tail === 'left' ? 34 : 20, 44, tail === 'right' ? 34 : 20, 20];
  return stretchable(slice, (w, h) => {
    const bw = down ? w : w - 14;
    const bh = down ? h - 16 : h;
    const tails = {
      down: 'M24 {b}l6 18l18 -18Z',
      left: 'M18 22L0 30L18 40Z',
      right: `M${w - 18} 22L${w} 30L${w - 18} 40Z`,
    };
    const inner = {
      down: 'M29 {b}l3.5 11l11 -11Z',
      left: 'M20 26L8 30.5L20 36Z',
      right: `M${w - 20} 26L${w - 8} 30.5L${w - 20} 36Z`,
    };
    const at = (d: string, y: number) => d.replace('{b}', `${y}`);
    return [
      path(at(tails[tail], bh - 2), edge),
      rect(x, 0, bw, bh, 18, edge),
      rect(x + 4, 4, bw - 8, bh - 8, 14, fill),
      path(at(inner[tail], bh - 5), fill),
    ].join('');
  });
};

export const starMark = (on: boolean, colour = '#FFD93B', edge = '#C77E10', size = 36): Picture => {
  const c = size / 2;
  const shape = star(c, c + 1, c - 3, (c - 3) * 0.56);
  const round = (fill: string, width: number) =>
    path(shape, fill, `stroke="${fill}" stroke-width="${width}" stroke-linejoin="round"`);
  return {
    width: size,
    height: size,
    body: on
      ? round(edge, 6) +
        round(colour, 2) +
        path(star(c - 1.5, c - 1, (c - 3) * 0.5, (c - 3) * 0.3), '#fff', 'opacity=".35"')
      : round('#A58A63', 6) + round('#D9C8A4', 2),
    sheet: 'ui',
  };
};

/** Light behind things of value. */
export const halo = (colour: string, size = 160): Picture => ({
  width: size,
  height: size,
  body: glow(size / 2, size / 2, size / 2, colour, 0.95, 0.12),
  sheet: 'ui',
  scale: 1,
  light: true,
});

/**
 * A wheel of light that turns behind rewards: long and short rays by turns, darker towards their ends. White, since it
 * takes the colour of what it shines for. It is shown larger than a phone is wide.
 */
export const rays = (size = 640, count = 16): Picture => {
  const c = size / 2;
  /** Every second ray, fading towards its own end. */
  const wheel = (id: string, first: number, reach: number): string => {
    const wedges = Array.from({ length: count / 2 }, (_, i) => {
      const a = ((2 * i + first) * 2 * Math.PI) / count;
      const half = Math.PI / count / 2.1;
      const point = (angle: number) =>
        `${(c + reach * Math.cos(angle)).toFixed(1)} ${(c + reach * Math.sin(angle)).toFixed(1)}`;
      return `M${c} ${c}L${point(a - half)}L${point(a + half)}Z`;
    }).join('');
    const stops = [
      [0, '#FFFFFF', 1],
      [0.35, '#F4E9DA', 0.85],
      [0.75, '#D98F62', 0.3],
      [1, '#D98F62', 0],
    ].map(([at, colour, opacity]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`);
    const gradient = `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${c}" cy="${c}" r="${reach}">${stops.join('')}</radialGradient>`;
    return gradient + path(wedges, `url(#${id})`);
  };
  return {
    width: size,
    height: size,
    body: wheel('long', 0, c) + wheel('short', 1, c * 0.72),
    sheet: 'ui',
    scale: 1,
    light: true,
  };
};

/** Makes a speech bubble of a sheet: it covers the sheet's lower edge and points down. */
export const sheetTail = (): Picture => ({
  width: 36,
  height: 30,
  body: path('M1 6H35L20 27Q18 30 16 27Z', ink.brown) + path('M4 0H32L18 21Z', paper.warm),
  sheet: 'ui',
});

/** Shade at the edges of a fight: what lies before its middle is in the light. */
export const stageLight = (): Picture => {
  const stops = [
    [0.42, 0],
    [0.78, 0.22],
    [1, 0.5],
  ].map(([at, strength]) => `<stop offset="${at}" stop-color="#1B1038" stop-opacity="${strength}"/>`);
  return {
    width: 250,
    height: 541,
    body: `<radialGradient id="v" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="translate(125 318) scale(185 240)">${stops.join('')}</radialGradient>${rect(0, 0, 250, 541, 0, 'url(#v)')}`,
    sheet: 'ui',
    scale: 0.5,
  };
};
