import { ink } from '../palette';
import type { Picture } from '../picture';
import { circle, contoured, ellipse, fade, group, line, path, rect } from './draw';

const SIZE = 48;
const picture = (body: string, width = SIZE, height = width): Picture => ({ width, height, body, sheet: 'ui' });

/** A white sign with a dark outline, for buttons and scenery. */
const outlined = (d: string, width = 7, colour = '#ffffff') => line(d, ink.dark, width + 8) + line(d, colour, width);
const solid = (d: string, colour = '#ffffff') =>
  path(d, ink.dark, `stroke="${ink.dark}" stroke-width="8" stroke-linejoin="round"`) +
  path(d, colour, `stroke="${colour}" stroke-width="1.5" stroke-linejoin="round"`);

const chevron = 'M18 10L32 24L18 38';
const turned = (degrees: number, body: string) => group(`rotate(${degrees} 24 24)`, body);

/** Signs that say what a button does. */
export const signs: Record<string, () => Picture> = {
  arrow_right: () => picture(outlined(chevron)),
  arrow_left: () => picture(turned(180, outlined(chevron))),
  arrow_down: () => picture(turned(90, outlined(chevron))),
  arrow_gain: () => picture(solid('M24 7L40 25H31V41H17V25H8Z', '#3FD98A')),
  arrow_loss: () => picture(solid('M24 41L8 23H17V7H31V23H40Z', '#FF6A58')),
  arrow_next: () => picture(solid('M7 17H24V8L42 24L24 40V31H7Z', '#FFC93B')),
  plus: () => picture(outlined('M24 10V38M10 24H38')),
  minus: () => picture(outlined('M10 24H38')),
  tick: () => picture(outlined('M9 25L20 36L39 13', 8, '#4FE39A')),
  got: () =>
    picture(
      circle(24, 26, 20, 'rgba(40,20,8,.3)') +
        circle(24, 23, 21, ink.dark) +
        circle(24, 23, 17.5, '#1DB96B') +
        line('M15 24L21.5 30.5L33 16.5', '#ffffff', 5.5),
    ),
  piece: () =>
    picture(
      solid(
        'M10 12H19Q16 3 24 3Q32 3 29 12H38V21Q47 18 47 26Q47 34 38 31V40H10V31Q19 34 19 26Q19 18 10 21Z',
        '#FFC93B',
      ),
    ),
  skip: () => picture(solid('M8 10L24 24L8 38ZM24 10L40 24L24 38Z')),
  lock: () =>
    picture(
      `<path d="M15 22V15a9 9 0 0 1 18 0v7" fill="none" stroke="${ink.dark}" stroke-width="12"/><path d="M15 22V15a9 9 0 0 1 18 0v7" fill="none" stroke="#D5DCE4" stroke-width="5"/>${rect(6, 19, 36, 27, 8, ink.dark)}${rect(10, 23, 28, 19, 5, '#FFC93B')}${circle(24, 31, 3.6, ink.dark)}${rect(22.4, 31, 3.2, 7, 1.4, ink.dark)}`,
    ),
  info: () =>
    picture(
      `<circle cx="24" cy="24" r="19" fill="#FFF6D8" stroke="${ink.soft}" stroke-width="4"/>${circle(24, 14.5, 3.2, ink.soft)}${line('M20 22H24.5V34M19.5 34H29.5', ink.soft, 4)}`,
    ),
  question: () =>
    picture(
      `<circle cx="24" cy="24" r="19" fill="#FFF6D8" stroke="${ink.soft}" stroke-width="4"/>${line('M18 19Q18 12 24.5 12Q31 12 31 18.5Q31 23 24.5 25V28', ink.soft, 4.2)}${circle(24.5, 34, 2.9, ink.soft)}`,
    ),
  refresh: () => picture(outlined('M38 18A16 16 0 1 0 40 27M39 8V19H28', 6)),
  pencil: () =>
    picture(
      solid('M9 39L12 28L31 9L39 17L20 36Z', '#FFD75E') +
        path('M9 39L12 28L20 36Z', '#FFF6D8') +
        path('M27 13L35 21L39 17L31 9Z', '#FF8A72'),
    ),
  video: () =>
    picture(rect(3, 8, 42, 32, 9, ink.dark) + rect(7, 12, 34, 24, 6, '#FF6A58') + path('M20 17L31 24L20 31Z', '#fff')),
  share: () =>
    picture(
      outlined('M15 24L33 13M15 24L33 35', 5) +
        [
          [14, 24],
          [34, 12],
          [34, 36],
        ]
          .map(([x, y]) => circle(x!, y!, 10, ink.dark) + circle(x!, y!, 6, '#fff'))
          .join(''),
    ),
};

/** A row of a list: lighter than a card, for many of them. */
export const row = (chosen: boolean): Picture => ({
  ...picture(
    rect(0, 3, 56, 53, 16, 'rgba(141,86,44,.25)') +
      rect(0, 0, 56, 53, 16, chosen ? '#FFE7A3' : '#FFF9E6') +
      (chosen
        ? `<rect x="2" y="2" width="52" height="49" rx="14" fill="none" stroke="#F0A92E" stroke-width="4"/>`
        : ''),
    56,
  ),
  slice: [22, 22, 22, 24],
});

/** The plate that bears the number of a level. */
export const medal = (light: string, full: string, edge: string): Picture => {
  const metal = fade(light, full, 5, 56);
  return picture(
    metal.defs +
      rect(0, 3, 84, 61, 30, 'rgba(90,46,18,.3)') +
      rect(0, 0, 84, 60, 30, edge) +
      rect(4, 4, 76, 52, 26, metal.fill) +
      rect(16, 8, 52, 9, 4.5, 'rgba(255,255,255,.45)'),
    84,
    64,
  );
};

/** The wooden bar at the foot of the main screen. */
export const dock = (): Picture => {
  const wood = fade('#9A5F35', '#7A4526', 14, 40);
  return {
    ...picture(
      wood.defs +
        rect(0, 0, 40, 60, 0, '#4E2A14') +
        rect(0, 5, 40, 55, 0, '#C98B55') +
        rect(0, 9, 40, 51, 0, wood.fill),
      40,
      60,
    ),
    slice: [8, 14, 8, 8],
  };
};

/** Cuts faces into circles. White, so that it can be tinted as well. */
export const roundMask = (): Picture => picture(circle(64, 64, 64, '#ffffff'), 128);

/** The paws that the fox lays on the edge of a window. */
export const paws = (): Picture => ({
  width: 132,
  height: 40,
  body: contoured(
    [24, 108].map(x => ellipse(x, 20, 17, 13, '#FF8A2B') + ellipse(x - 4, 15, 7, 4, '#FFB36B')).join(''),
    3,
  ),
  sheet: 'ui',
});
