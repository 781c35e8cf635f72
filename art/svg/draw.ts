import { shade, type Tone } from '../palette';

let lastId = 0;

/** An id that no other element of the drawing has. */
export function uniqueId(): string {
  return `_u${lastId++}_`;
}

/** The same drawing with ids counted from its own beginning, so that equal drawings are equal texts. */
export function withOwnIds(drawing: string): string {
  const ids = new Map<string, string>();
  return drawing.replace(/_u\d+_/g, id => {
    if (!ids.has(id)) ids.set(id, `_u${ids.size}_`);
    return ids.get(id)!;
  });
}

/** Numbers short enough to read and to pack. */
export function n(value: number): string {
  return `${Math.round(value * 100) / 100}`;
}

export function group(transform: string, ...content: string[]): string {
  return `<g transform="${transform}">${content.join('')}</g>`;
}

export function path(d: string, fill: string, extra = ''): string {
  return `<path d="${d}" fill="${fill}"${extra && ` ${extra}`}/>`;
}

export function circle(x: number, y: number, r: number, fill: string, extra = ''): string {
  return `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}"${extra && ` ${extra}`}/>`;
}

export function ellipse(x: number, y: number, rx: number, ry: number, fill: string, extra = ''): string {
  return `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(rx)}" ry="${n(ry)}" fill="${fill}"${extra && ` ${extra}`}/>`;
}

export function rect(x: number, y: number, w: number, h: number, r: number, fill: string, extra = ''): string {
  return `<rect x="${n(x)}" y="${n(y)}" width="${n(w)}" height="${n(h)}" rx="${n(r)}" fill="${fill}"${extra && ` ${extra}`}/>`;
}

export function line(d: string, stroke: string, width: number, extra = ''): string {
  return `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${n(width)}" stroke-linecap="round" stroke-linejoin="round"${extra && ` ${extra}`}/>`;
}

/** A vertical change of colour between two heights given in the drawing's own units. */
export function fade(from: string, to: string, y1: number, y2: number): { defs: string; fill: string } {
  const id = uniqueId();
  const stops = `<stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/>`;
  return {
    defs: `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" y1="${n(y1)}" x2="0" y2="${n(y2)}">${stops}</linearGradient>`,
    fill: `url(#${id})`,
  };
}

/** A light that is `inner` in the middle and gone at the edge. */
export function glow(x: number, y: number, r: number, colour: string, strength = 1, core = 0): string {
  const id = uniqueId();
  return `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${n(x)}" cy="${n(y)}" r="${n(r)}"><stop offset="${core}" stop-color="${colour}" stop-opacity="${strength}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="url(#${id})"/>`;
}

export function clipped(shape: string, ...content: string[]): string {
  const id = uniqueId();
  return `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${content.join('')}</g>`;
}

/** A star with rounded points. */
export function star(x: number, y: number, outer: number, inner = outer * 0.52, points = 5, turn = -90): string {
  const corners: string[] = [];
  for (let i = 0; i < points * 2; i++) {
    const r = i % 2 ? inner : outer;
    const angle = ((turn + (i * 180) / points) * Math.PI) / 180;
    corners.push(`${n(x + r * Math.cos(angle))} ${n(y + r * Math.sin(angle))}`);
  }
  return `M${corners.join('L')}Z`;
}

export interface Raised {
  x: number;
  y: number;
  w: number;
  h: number;
  r: number;
  /** Thickness and colour of the outline. */
  border: number;
  edge: string;
  tone: Tone;
  /** Height of the dark lower lip and of the light line above. */
  lip: number;
  shine: number;
  /** How far the hard shadow falls. */
  drop: number;
  /** Light that lies on its upper half. */
  gloss?: boolean;
  /** Heights between which the colour changes; the whole body if absent. */
  from?: number;
  to?: number;
}

/** A thick button-like block: hard shadow, outline, lower lip, light upper edge, body. */
export function raised(o: Raised): string {
  const { x, y, w, h, r, border, tone, lip, shine } = o;
  const ix = x + border;
  const iy = y + border;
  const iw = w - border * 2;
  const ih = h - border * 2;
  const ir = Math.max(r - border, 2);
  const body = fade(tone.light, tone.full, o.from ?? iy, o.to ?? iy + ih - lip);
  return [
    body.defs,
    o.drop ? rect(x, y + o.drop, w, h, r, shade.hard) : '',
    rect(x, y, w, h, r, o.edge),
    rect(ix, iy, iw, ih, ir, tone.lip),
    rect(ix, iy, iw, ih - lip, ir, tone.shine),
    rect(ix, iy + shine, iw, ih - lip - shine, ir, body.fill),
    (o.gloss ?? r < w / 2) ? rect(ix + 7, iy + shine + 3, iw - 14, 7, 3.5, '#fff', 'opacity=".38"') : '',
  ].join('');
}

/** A drawing seen through the steps of a filter, which has `room` percent of its size around it. */
export function filtered(body: string, steps: string, room = 10): string {
  const id = uniqueId();
  const size = `x="-${room}%" y="-${room}%" width="${100 + 2 * room}%" height="${100 + 2 * room}%"`;
  return `<filter id="${id}" ${size} color-interpolation-filters="sRGB">${steps}</filter><g filter="url(#${id})">${body}</g>`;
}

/** The shape of a drawing in tones of one light colour. */
export function imprint(body: string): string {
  return filtered(body, '<feColorMatrix values=".1 .2 .1 0 .7 .1 .2 .1 0 .58 .08 .16 .08 0 .4 0 0 0 .85 0"/>');
}

/**
 * Gives a flat drawing volume: light along its upper edges, shade along the lower ones. It comes from straight above,
 * since figures are shown mirrored, too. `depth`, in the drawing's own units, is how far both reach.
 */
export function lit(body: string, depth: number): string {
  // What the shape leaves uncovered when a blurred copy of it is moved away.
  const edge = (name: string, y: number, blur: number, colour: string) =>
    [
      `<feOffset in="SourceAlpha" dx="0" dy="${n(y * depth)}"/>`,
      `<feGaussianBlur stdDeviation="${n(blur * depth)}" result="moved"/>`,
      `<feFlood flood-color="${colour}" flood-opacity=".6"/><feComposite in2="SourceAlpha" operator="in"/>`,
      `<feComposite in2="moved" operator="out" result="${name}"/>`,
    ].join('');
  return filtered(
    body,
    [
      // Lilac, since brown would make white fur look dirty.
      edge('shade', -1.6, 0.8, '#9A6A98'),
      edge('light', 1.3, 0.55, '#FFFBE8'),
      '<feBlend in="shade" in2="SourceGraphic" mode="multiply" result="shaded"/>',
      '<feBlend in="light" in2="shaded" mode="overlay" result="bright"/>',
      // Black has no colour that the light could raise: a little of it lies above.
      '<feComposite in="light" in2="bright" operator="arithmetic" k2=".16" k3="1"/>',
      // Its edge stays as soft as it was.
      '<feComposite in2="SourceGraphic" operator="atop"/>',
    ].join(''),
  );
}

/** A drawing with a contour in darker shades of its own colours. `width` in the drawing's own units. */
export function contoured(body: string, width: number): string {
  return filtered(
    body,
    [
      `<feMorphology in="SourceGraphic" operator="dilate" radius="${width}"/>`,
      `<feGaussianBlur stdDeviation="${n(width * 0.22)}"/>`,
      '<feColorMatrix result="edge" values=".42 0 0 0 0 0 .25 0 0 0 0 0 .21 0 0 0 0 0 4 -.5"/>',
      '<feMerge><feMergeNode in="edge"/><feMergeNode in="SourceGraphic"/></feMerge>',
    ].join(''),
    20,
  );
}

/** Something that one could take in one's hand: with volume and a contour. */
export const solid = (body: string, width: number): string => contoured(lit(body, width * 1.2), width);
