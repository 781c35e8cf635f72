import type { ClipData, Element } from '../../engine';
import { Effect, pulse, wheel } from './lights';

/** The wheel of light that turns behind rewards, new figures and level-ups. */
export function TurningLight({ size = 480 }: { size?: number }): Element {
  const time = 12;
  return Effect({
    name: 'turning_light',
    duration: time,
    loop: true,
    lights: [
      wheel({ size, time }),
      wheel({ size: size * 0.72, time, back: true }),
      pulse({ src: 'ui/halo', size: size * 0.7, time: time / 4, low: 200, high: 255, grow: 1.06 }),
    ],
  });
}

/** A strip of light that runs over a button every few seconds. `w` and `h` are the button's. */
export function Gleam({ w, h, every = 3 }: { w: number; h: number; every?: number }): Element {
  const run = 0.7;
  const edge = w / 2 - h * 0.4;
  const sweep: ClipData = {
    duration: every,
    loop: true,
    quick: true,
    tracks: {
      strip: {
        x: [
          [0, -edge, 'sineInOut'],
          [run, edge],
        ],
        opacity: [
          [0, 0],
          [run * 0.3, 210],
          [run * 0.7, 210],
          [run, 0],
        ],
      },
    },
  };
  return (
    <clips name="gleam" of={{ sweep }} play>
      <sprite name="strip" src="ui/gleam" w={h * 0.75} h={h * 0.86} />
    </clips>
  );
}
