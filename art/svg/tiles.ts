import { shade, type Tier, tiers } from '../palette';
import type { Picture } from '../picture';
import { mix } from './colour';
import { fade, group, line, path, rect } from './draw';
import { ring, stretchable } from './frames';

function tileBackBody(name: Tier, w: number, h: number): string {
  const { light, full } = tiers[name];
  const body = fade(light, full, 14, h - 10);
  return body.defs + rect(1, 1, w - 2, h - 2, 17, body.fill);
}

const sparks = (w: number, h: number, colour: string) =>
  [
    [w - 9, 9],
    [9, h - 9],
  ]
    .map(([x, y]) => path(`M${x} ${y! - 9}q1.2 7.8 9 9q-7.8 1.2 -9 9q-1.2 -7.8 -9 -9q7.8 -1.2 9 -9Z`, colour))
    .join('');

function tileEdgeBody(name: Tier, rank: number, w: number, h: number): string {
  const { edge, full, light } = tiers[name];
  const bracket = 'M5 25V19Q5 5 19 5H25';
  const corner = (transform: string) =>
    group(
      transform,
      line(bracket, edge, 10),
      line(bracket, mix(full, light, 0.5), 6),
      line(bracket, '#ffffff', 2),
      rank > 1 ? path('M10 2L18 10L10 18L2 10Z', edge) + path('M10 5L15 10L10 15L5 10Z', light) : '',
    );
  const corners = [
    'translate(0 0)',
    `translate(${w} 0) scale(-1 1)`,
    `translate(0 ${h}) scale(1 -1)`,
    `translate(${w} ${h}) scale(-1 -1)`,
  ];
  return [
    `<rect x="2" y="2" width="${w - 4}" height="${h - 4}" rx="17" fill="none" stroke="${edge}" stroke-width="4"/>`,
    `<rect x="5.5" y="5.5" width="${w - 11}" height="${h - 11}" rx="13.5" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="3"/>`,
    rank > 0 ? corners.map(corner).join('') : '',
    rank > 2 ? sparks(w, h, '#fff') : '',
  ].join('');
}

/** Background of a quality's tile: light above, full colour below. */
export const tileBack = (name: Tier): Picture => stretchable([26, 26, 26, 26], (w, h) => tileBackBody(name, w, h));

/** Edge of a quality's tile. Rare ones carry corner pieces, the rarer with jewels, the rarest with sparks. `rank` 0 to 3. */
export const tileEdge = (name: Tier, rank = 0): Picture =>
  stretchable([26, 26, 26, 26], (w, h) => tileEdgeBody(name, rank, w, h));

/** For places that show a whole tile: background and edge in one with a shadow of 4 below. */
export const tile = (name: Tier): Picture =>
  stretchable(
    [26, 26, 26, 30],
    (w, h) => rect(0, 4, w, h - 4, 18, shade.soft) + tileBackBody(name, w, h - 4) + tileEdgeBody(name, 0, w, h - 4),
  );

/** A place without a piece. */
export const emptyTile = (): Picture =>
  stretchable(
    [26, 26, 26, 26],
    (w, h) =>
      rect(0, 0, w, h, 18, '#B08A55') +
      rect(4, 4, w - 8, h - 8, 14, '#F0D8A6') +
      rect(4, 8, w - 8, h - 12, 14, '#E6C88E'),
  );

/** A recess in wood, where a piece of equipment belongs. */
export const slot = (): Picture =>
  stretchable([26, 26, 26, 26], (w, h) => {
    const body = fade('#96663A', '#B07D4A', 12, h - 10);
    return (
      body.defs +
      rect(0, 0, w, h, 18, '#F7DDA6') +
      rect(0, 0, w, h - 3, 18, '#6B4222') +
      rect(3, 3, w - 6, h - 9, 15, '#5E3819') +
      rect(3, 8, w - 6, h - 14, 14, body.fill)
    );
  });

/** The edge of what is chosen among tiles; it stands 6 outside of its tile. */
export const chosen = (): Picture =>
  stretchable([30, 30, 30, 30], (w, h) => ring(w, h, 4.5, 21, '#0E8C50', 9) + ring(w, h, 4.5, 21, '#3FE08F', 5));
