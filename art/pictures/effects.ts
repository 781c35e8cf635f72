import { emoji } from '../library';
import type { Picture, PictureTable } from '../picture';
import { circle, fade, glow, line, n, path, star, uniqueId } from '../svg/draw';

/** White lights take their colour from the effect that shows them. */
const white = '#FFFFFF';

function light(width: number, height: number, body: string): Picture {
  return { width, height, body, sheet: 'ui', light: true };
}

function thing(width: number, height: number, body: string): Picture {
  return { width, height, body, sheet: 'ui' };
}

/** A point of light with four rays. */
function spark(size: number): Picture {
  const middle = size / 2;
  const rays = path(star(middle, middle, middle, middle * 0.2, 4), white);
  return light(size, size, glow(middle, middle, middle * 0.7, white, 0.7) + rays);
}

function ring(size: number): Picture {
  const middle = size / 2;
  const id = uniqueId();
  const stops = [
    [0.55, 0],
    [0.82, 0.95],
    [0.88, 1],
    [1, 0],
  ].map(([at, strength]) => `<stop offset="${at}" stop-color="${white}" stop-opacity="${strength}"/>`);
  const paint = `<radialGradient id="${id}">${stops.join('')}</radialGradient>`;
  return light(size, size, paint + circle(middle, middle, middle, `url(#${id})`));
}

/** A column of light that stands on its lower edge and is lost upwards. */
function beam(width: number, height: number): Picture {
  const up = fade('rgba(255,255,255,0)', 'rgba(255,255,255,.9)', 0, height);
  const foot = height - width * 0.12;
  const shape = `M${n(width * 0.16)} 0H${n(width * 0.84)}L${n(width)} ${n(foot)}Q${n(width / 2)} ${n(height + 6)} 0 ${n(foot)}Z`;
  return light(width, height, up.defs + path(shape, up.fill));
}

/** A slanted strip of light that runs over buttons. */
function gleam(width: number, height: number): Picture {
  const id = uniqueId();
  const stops = `<stop offset="0" stop-color="${white}" stop-opacity="0"/><stop offset=".5" stop-color="${white}" stop-opacity=".85"/><stop offset="1" stop-color="${white}" stop-opacity="0"/>`;
  const paint = `<linearGradient id="${id}">${stops}</linearGradient>`;
  const slant = width * 0.4;
  const shape = `M${n(slant)} 0H${n(width)}L${n(width - slant)} ${n(height)}H0Z`;
  return light(width, height, paint + path(shape, `url(#${id})`));
}

/** The trace that a blade leaves in the air, thin at its ends. */
function slash(width: number, height: number): Picture {
  const tip = `${n(width)} ${n(height * 0.12)}`;
  const blade = (deep: number) =>
    `M0 ${n(height * 0.5)}Q${n(width * 0.55)} ${n(height * deep)} ${tip}Q${n(width * 0.5)} ${n(height * 0.62)} 0 ${n(height * 0.5)}Z`;
  return light(width, height, path(blade(1.5), white, 'opacity=".45"') + path(blade(1.2), white));
}

/** A shining edge for icons; the middle stays free. */
function edge(size: number): Picture {
  const lines = [
    [12, 0.14],
    [8, 0.28],
    [4, 0.95],
  ].map(([width, strength]) => {
    const inset = 7;
    const side = size - inset * 2;
    return `<rect x="${inset}" y="${inset}" width="${side}" height="${side}" rx="13" fill="none" stroke="${white}" stroke-opacity="${strength}" stroke-width="${width}"/>`;
  });
  return { ...light(size, size, lines.join('')), slice: [24, 24, 24, 24] };
}

function drop(): Picture {
  const body = fade('#EAFBFF', '#6CC7F2', 0, 40);
  const shape = 'M16 2C20 12 29 18 29 27A13 13 0 0 1 3 27C3 18 12 12 16 2Z';
  return thing(32, 42, body.defs + path(shape, body.fill) + line('M9 27A7 7 0 0 0 14 34', white, 3));
}

function flame(): Picture {
  const outer = 'M30 2C34 20 54 26 54 50A24 24 0 0 1 6 50C6 38 14 34 16 22C22 26 24 30 25 34C30 26 31 14 30 2Z';
  const inner = 'M31 34C34 44 43 46 43 57A13 13 0 0 1 17 57C17 50 22 48 24 42C27 44 29 46 29 48C31 44 32 40 31 34Z';
  const body = fade('#FFC23D', '#FF6A2B', 10, 70);
  return thing(60, 76, body.defs + path(outer, body.fill) + path(inner, '#FFF0A0'));
}

/** Lights, sparks and splashes that effects are put together from, and the finger of the guide. */
export const effectPictures: PictureTable = {
  'ui/glow': () => light(80, 80, glow(40, 40, 40, white)),
  'ui/spark': () => spark(56),
  'ui/ring': () => ring(120),
  'ui/beam': () => beam(110, 180),
  // The login screen has it on its button.
  'ui/gleam': () => ({ ...gleam(70, 90), sheet: 'start' }),
  'ui/slash': () => slash(180, 60),
  'ui/edge': () => edge(72),
  'ui/drop': drop,
  'ui/flame': flame,
  'ui/finger': () => thing(96, 96, emoji('backhand-index-pointing-up', 0, 0, 96)),
};
