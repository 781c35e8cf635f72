import { RATE, type Wave } from './synth';

type Filter = [b0: number, b1: number, b2: number, a1: number, a2: number];

/** The ear hears high tones louder and deep rumble less: the two filters of ITU-R BS.1770 at our rate. */
const ear: Filter[] = (() => {
  const shelf = Math.tan((Math.PI * 1681.97) / RATE);
  const [high, middle] = [1.58489, 1.25872];
  const s = 1 + shelf / 0.70718 + shelf ** 2;
  const pass = Math.tan((Math.PI * 38.1355) / RATE);
  const p = 1 + pass / 0.50033 + pass ** 2;
  return [
    [
      (high + (middle * shelf) / 0.70718 + shelf ** 2) / s,
      (2 * (shelf ** 2 - high)) / s,
      (high - (middle * shelf) / 0.70718 + shelf ** 2) / s,
      (2 * (shelf ** 2 - 1)) / s,
      (1 - shelf / 0.70718 + shelf ** 2) / s,
    ],
    [1, -2, 1, (2 * (pass ** 2 - 1)) / p, (1 - pass / 0.50033 + pass ** 2) / p],
  ];
})();

function filter(wave: Wave, [b0, b1, b2, a1, a2]: Filter): Wave {
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  return wave.map(x => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    return y;
  });
}

/** Loudness of the loudest 0.4 seconds in decibels (LUFS). What is shorter counts as silent for the rest of them. */
export function loudness(wave: Wave): number {
  const heard = ear.reduce(filter, wave);
  const window = 0.4 * RATE;
  let [energy, most] = [0, 0];
  for (let i = 0; i < heard.length; i++) {
    energy += heard[i]! ** 2;
    if (i >= window) energy -= heard[i - window]! ** 2;
    most = Math.max(most, energy);
  }
  return -0.691 + 10 * Math.log10(most / window);
}

/** Encoding adds a little to the peaks, and several sounds may meet. */
const highest = 0.8;

/**
 * Rounds off single peaks and brings a sound to its loudness in decibels. What does not loop fades out at its end.
 * Taps are about -22, the field's music and small signs -20, blows -17, celebrations -14.
 */
export function finish(wave: Wave, loud: number, { drive = 1.3, loops = false } = {}): Wave {
  const peak = (of: Wave) => of.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  const scale = drive / (peak(wave) || 1);
  const rounded = wave.map(value => Math.tanh(value * scale));
  const fade = loops ? 0 : Math.min(0.08 * RATE, wave.length / 3);
  for (let i = 0; i < fade; i++) rounded[wave.length - 1 - i]! *= i / fade;
  const gain = Math.min(10 ** ((loud - loudness(rounded)) / 20), highest / peak(rounded));
  return rounded.map(value => value * gain);
}
