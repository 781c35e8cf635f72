import { darker, lighter } from './colour';
import { circle, ellipse, glow, group, line, n, path, rect, star } from './draw';
import { scatter, scene } from './nature';

// What stands and hangs in the battlefields.

const W = scene.width;
/** Where the ground begins; fighters stand between 900 and 1120. */
export const horizon = 800;

/** A tree of wet places whose twigs hang to the water. */
export function willow(x: number, y: number, size: number, fill: string): string {
  const dark = darker(fill, 0.16);
  const hang = [-62, -44, -26, -8, 12, 32, 50, 66]
    .map((a, i) => rect(a - 7, -120, 13, 54 + ((i * 37) % 44), 6.5, i % 2 ? fill : dark))
    .join('');
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    path('M-16 2Q-4 -30 -12 -90H12Q4 -30 18 2Z', '#5F4A38'),
    ellipse(2, -132, 74, 36, dark),
    hang,
    ellipse(0, -142, 68, 32, fill),
    ellipse(-22, -154, 22, 9, lighter(fill, 0.18)),
  );
}

/** Pillars with a beam, worn by time. */
export function column(x: number, y: number, size: number, fill: string, broken = false): string {
  const dark = darker(fill, 0.14);
  const top = broken ? -150 : -230;
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    rect(-34, -16, 68, 18, 4, dark),
    rect(-24, top, 48, -top - 14, 0, fill),
    [-12, 2, 14].map(a => rect(a, top, 5, -top - 14, 0, dark, 'opacity=".6"')).join(''),
    broken
      ? path(`M-24 ${top}L-12 ${top - 18}L0 ${top - 4}L14 ${top - 22}L24 ${top}Z`, fill)
      : rect(-34, top - 20, 68, 22, 4, lighter(fill, 0.1)),
  );
}

export function torch(x: number, y: number, size: number, flame = '#FFB52E'): string {
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    glow(0, -74, 84, flame, 0.42),
    rect(-6, -50, 12, 52, 4, '#5B4030'),
    path('M-16 -50H16L10 -36H-10Z', '#7A5A44'),
    path('M0 -108Q26 -76 14 -54Q0 -44 -14 -54Q-26 -72 -8 -84Q-4 -96 0 -108Z', flame),
    path('M0 -82Q12 -68 6 -56Q0 -52 -6 -56Q-12 -66 0 -82Z', '#FFF3B0'),
  );
}

export function banner(x: number, y: number, size: number, fill: string): string {
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    rect(-4, -250, 8, 252, 4, '#7A4E2C'),
    circle(0, -254, 9, '#FFC93B'),
    path('M4 -236H96L78 -196L96 -156H4Z', fill),
    path('M4 -168H90L96 -156H4Z', darker(fill, 0.18)),
    path(star(42, -198, 18), '#FFE58A'),
  );
}

export function crystal(x: number, y: number, size: number, fill: string): string {
  const shard = (a: number, h: number, w: number) =>
    group(
      `rotate(${a})`,
      path(`M${-w} 0L${-w * 0.8} ${-h * 0.7}L0 ${-h}L${w * 0.8} ${-h * 0.7}L${w} 0Z`, fill),
      path(`M0 ${-h}L${w * 0.8} ${-h * 0.7}L${w} 0H0Z`, darker(fill, 0.2)),
      path(`M${-w * 0.5} ${-h * 0.1}L${-w * 0.4} ${-h * 0.66}L${-w * 0.1} ${-h * 0.8}Z`, '#fff', 'opacity=".5"'),
    );
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    shard(-32, 62, 14),
    shard(28, 70, 15),
    shard(0, 104, 19),
  );
}

/** Rock that hangs from above. */
export function ceiling(fill: string, seed: string, depth: number): string {
  const tips: [number, number][] = [];
  scatter(13, seed, (x, _, s) => {
    tips.push([x, 60 + s * depth]);
    return '';
  });
  tips.sort((a, b) => a[0] - b[0]);
  const d = tips.map(([x, y]) => `L${n(x - 34)} 44L${n(x)} ${n(y)}L${n(x + 34)} 44`).join('');
  return path(`M0 0V50${d}L${W} 50V0Z`, fill);
}

export function pyramid(x: number, size: number, fill: string): string {
  return (
    path(`M${x} ${horizon - size}L${x + size * 0.95} ${horizon + 30}H${x - size * 0.95}Z`, fill) +
    path(`M${x} ${horizon - size}L${x + size * 0.95} ${horizon + 30}H${x + size * 0.2}Z`, darker(fill, 0.12))
  );
}

export function palm(x: number, y: number, size: number): string {
  const leaf = (a: number) =>
    group(
      `translate(8 -118) rotate(${a})`,
      path('M0 0Q34 -24 70 4Q36 -6 0 10Z', '#4FA85B'),
      path('M0 4Q34 -10 70 4Q36 -6 0 10Z', '#3A8A48'),
    );
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    path('M-8 2Q-10 -60 4 -118H14Q4 -60 8 2Z', '#9C6B3F'),
    [-170, -130, -60, -20, 20].map(leaf).join(''),
    circle(4, -112, 7, '#7A4E2C'),
    circle(14, -110, 7, '#8A5A33'),
  );
}

export function gear(x: number, y: number, r: number, fill: string): string {
  const teeth = Array.from({ length: 10 }, (_, i) =>
    group(`rotate(${i * 36})`, rect(-r * 0.15, -r * 1.18, r * 0.3, r * 0.4, 4, fill)),
  ).join('');
  return group(
    `translate(${n(x)} ${n(y)})`,
    teeth,
    circle(0, 0, r, fill),
    circle(0, 0, r * 0.62, darker(fill, 0.2)),
    circle(0, 0, r * 0.3, fill),
  );
}

export function lantern(x: number, y: number, size: number, fill = '#FF7A3D'): string {
  return group(
    `translate(${n(x)} ${n(y)}) scale(${n(size)})`,
    glow(0, 0, 74, '#FFC46B', 0.5),
    line('M0 -60V-26', '#3B2A4A', 3),
    ellipse(0, 0, 28, 24, fill),
    ellipse(0, 0, 14, 24, lighter(fill, 0.25)),
    rect(-14, -29, 28, 7, 3, '#5A2E3A'),
    rect(-14, 22, 28, 7, 3, '#5A2E3A'),
    line('M0 29V46', '#FFC93B', 4),
  );
}

export function planet(x: number, y: number, r: number, fill: string, ring = ''): string {
  return [
    ring
      ? `<ellipse cx="${x}" cy="${y}" rx="${r * 1.75}" ry="${r * 0.42}" fill="none" stroke="${ring}" stroke-width="${r * 0.16}" transform="rotate(-18 ${x} ${y})" opacity=".8"/>`
      : '',
    circle(x, y, r, fill),
    path(`M${x - r} ${y}A${r} ${r} 0 0 0 ${x + r} ${y}Q${x} ${y + r * 0.5} ${x - r} ${y}Z`, darker(fill, 0.16)),
    ellipse(x - r * 0.3, y - r * 0.4, r * 0.3, r * 0.14, lighter(fill, 0.3)),
    ring
      ? `<path d="M${x - r * 1.66} ${y + r * 0.5}A${r * 1.75} ${r * 0.42} -18 0 0 ${x + r * 1.66} ${y - r * 0.55}" fill="none" stroke="${ring}" stroke-width="${r * 0.16}"/>`
      : '',
  ].join('');
}
