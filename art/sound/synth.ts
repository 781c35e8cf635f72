/*
 * Makes sounds by adding samples into a shared buffer. A buffer is made first for the wanted
 * length; then notes, slides and noise are summed into it at their start times, so their order
 * does not matter. Echo comes last, because it reads the finished mix and returns a new buffer.
 * Nothing here limits the sum, so callers must choose the loudness of overlapping sounds with
 * care.
 */
import { randomRow } from '../svg/random';

export const RATE = 32000;

/** One channel of samples from -1 to 1. */
export type Wave = Float32Array<ArrayBuffer>;

export const seconds = (time: number): Wave => new Float32Array(Math.ceil(time * RATE));

const names: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Frequency of a note such as "A4" or "C#5". */
export function pitch(note: string): number {
  const [, letter, sharp, octave] = /^([A-G])([#b]?)(\d)$/.exec(note) ?? [];
  if (!letter) throw new Error(`"${note}" is no note`);
  // The key counts semitones with A4 at 69: 9 + 0 + 12 * 5 = 69 gives 440. C#5 is 0 + 1 + 12 * 6 =
  // 73, four semitones higher, about 554.
  const key = names[letter]! + (sharp === '#' ? 1 : sharp === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
  return 440 * 2 ** ((key - 69) / 12);
}

/** A partial tone: multiple of the frequency, loudness, and how fast it dies away. */
type Partial = [multiple: number, loud: number, decay: number];

/** How a note sounds: its partials and the shape of its loudness. */
export interface Voice {
  partials: Partial[];
  attack: number;
  /** Seconds that the note rings on after its length; plucked notes only ring. */
  release: number;
  vibrato?: number;
}

const voices = {
  kalimba: {
    partials: [
      [1, 1, 3.2],
      [2, 0.16, 6],
      [3.01, 0.22, 14],
      [5.4, 0.07, 30],
    ],
    attack: 0.003,
    release: 1.1,
  },
  bell: {
    partials: [
      [1, 0.8, 2.2],
      [2.76, 0.34, 5],
      [5.4, 0.16, 9],
      [8.9, 0.07, 16],
    ],
    attack: 0.002,
    release: 1.6,
  },
  harp: {
    partials: [
      [1, 1, 3.6],
      [2, 0.42, 5],
      [3, 0.2, 7],
      [4, 0.1, 10],
      [5, 0.05, 14],
    ],
    attack: 0.003,
    release: 0.9,
  },
  bass: {
    partials: [
      [1, 1, 2.4],
      [2, 0.34, 4],
      [3, 0.12, 7],
    ],
    attack: 0.008,
    release: 0.25,
  },
  flute: {
    partials: [
      [1, 1, 0.3],
      [2, 0.26, 0.4],
      [3, 0.06, 0.5],
    ],
    attack: 0.05,
    release: 0.18,
    vibrato: 0.006,
  },
  strings: {
    partials: [
      [1, 0.7, 0.1],
      [2, 0.4, 0.1],
      [3, 0.26, 0.1],
      [4, 0.16, 0.1],
      [5, 0.1, 0.1],
      [6, 0.06, 0.1],
    ],
    attack: 0.035,
    release: 0.16,
    vibrato: 0.004,
  },
  pad: {
    partials: [
      [1, 0.7, 0],
      [2, 0.22, 0],
      [3, 0.1, 0],
      [1.004, 0.5, 0],
      [0.996, 0.5, 0],
    ],
    attack: 0.4,
    release: 0.7,
  },
  brass: {
    partials: [
      [1, 0.6, 0.2],
      [2, 0.5, 0.4],
      [3, 0.4, 0.7],
      [4, 0.26, 1],
      [5, 0.16, 1.4],
      [6, 0.1, 2],
      [7, 0.06, 2.6],
    ],
    attack: 0.03,
    release: 0.14,
    vibrato: 0.003,
  },
} as const satisfies Record<string, Voice>;
export type VoiceName = keyof typeof voices;

/** An accompaniment strikes the same notes again and again. */
const notes = new Map<string, Wave>();

/**
 * The wave is kept under voice, frequency and length and handed out again as the same array, so
 * callers must only read it. Loudness is left to the caller and is no part of the key.
 */
function note(frequency: number, length: number, voice: VoiceName): Wave {
  const key = `${voice} ${frequency} ${length}`;
  const known = notes.get(key);
  if (known) return known;
  const { partials, attack, release, vibrato }: Voice = voices[voice];
  const wave = new Float32Array(Math.ceil((length + release) * RATE));
  for (let i = 0; i < wave.length; i++) {
    const time = i / RATE;
    // Rises in a straight line during the attack, then after the length falls as a square to zero,
    // just where the wave ends, so that it stops without a click.
    const shape = Math.min(1, time / attack) * (time > length ? Math.max(0, 1 - (time - length) / release) ** 2 : 1);
    // Vibrato shifts the time instead of the frequency. The slope of this shift is at most about
    // the vibrato value, so 0.006 sways the pitch by some 0.6 percent, 5.2 times a second, growing
    // in over the first quarter second.
    const bend = vibrato
      ? (vibrato / (2 * Math.PI * 5.2)) * Math.sin(2 * Math.PI * 5.2 * time) * Math.min(1, time * 4)
      : 0;
    let value = 0;
    for (const [multiple, part, decay] of partials) {
      // Partials above 14400 are left out: from half the rate, 16000, they would fold back as
      // false lower tones.
      if (frequency * multiple > RATE * 0.45) continue;
      value += part * Math.exp(-decay * time) * Math.sin(2 * Math.PI * frequency * multiple * (time + bend));
    }
    wave[i] = value * shape;
  }
  notes.set(key, wave);
  return wave;
}

/** Adds a note. What would ring past the end of a loop goes on at its beginning. */
export function play(
  to: Wave,
  at: number,
  frequency: number,
  length: number,
  voice: VoiceName,
  loud: number,
  loops = false,
): void {
  const begin = Math.round(at * RATE);
  const wave = note(frequency, length, voice);
  // A loop takes the whole wave and wraps its index. Otherwise the wave is cut at the end of the
  // buffer, and a start beyond it gives a negative count, so nothing is added.
  const end = loops ? wave.length : Math.min(wave.length, to.length - begin);
  for (let i = 0; i < end; i++) to[(begin + i) % to.length]! += wave[i]! * loud;
}

/** A tone that slides from one frequency to another. */
export function sweep(
  to: Wave,
  at: number,
  from: number,
  until: number,
  length: number,
  loud: number,
  shape: 'sine' | 'square' | 'triangle' = 'sine',
  curve = 1,
): void {
  let phase = 0;
  const total = Math.ceil(length * RATE);
  for (let i = 0; i < total; i++) {
    const share = i / total;
    // The phase is summed step by step, since multiplying a changing frequency by the time would
    // give wrong pitches. A curve below 1 slides fastest at the start.
    phase += (from + (until - from) * share ** curve) / RATE;
    const turn = phase % 1;
    const value =
      shape === 'sine'
        ? Math.sin(turn * 2 * Math.PI)
        : shape === 'square'
          ? turn < 0.5
            ? 0.6
            : -0.6
          : 4 * Math.abs(turn - 0.5) - 1;
    const place = Math.round(at * RATE) + i;
    if (place < to.length) to[place]! += value * loud * Math.min(1, i / (0.004 * RATE)) * (1 - share) ** 1.6;
  }
}

/** Noise between two frequencies, which may slide, with a soft or sharp beginning. */
export function hiss(
  to: Wave,
  at: number,
  length: number,
  loud: number,
  low: [number, number],
  high: [number, number],
  options: { attack?: number; curve?: number; seed?: string; loops?: boolean } = {},
): void {
  const next = randomRow(options.seed ?? `${at}${length}${low}`);
  const total = Math.ceil(length * RATE);
  let [above, below] = [0, 0];
  for (let i = 0; i < total; i++) {
    const share = i / total;
    const noise = next() * 2 - 1;
    // Turns a cutoff frequency into the step of a simple low-pass: 700 gives about 0.13, 7000
    // about 0.75. One filter keeps what is below the high edge, the second follows it up to the
    // low edge, and their difference is the band.
    const cut = (band: [number, number]) =>
      1 - Math.exp((-2 * Math.PI * (band[0] + (band[1] - band[0]) * share)) / RATE);
    above += (noise - above) * cut(high);
    below += (above - below) * cut(low);
    const shape = Math.min(1, i / ((options.attack ?? 0.002) * RATE)) * (1 - share) ** (options.curve ?? 2);
    let place = Math.round(at * RATE) + i;
    if (place >= to.length) {
      if (!options.loops) break;
      place %= to.length;
    }
    to[place]! += (above - below) * loud * shape;
  }
}

export const drums = {
  kick: (to: Wave, at: number, loud = 0.8) => sweep(to, at, 150, 42, 0.22, loud, 'sine', 0.4),
  snare: (to: Wave, at: number, loud = 0.4) => {
    hiss(to, at, 0.16, loud * 1.6, [700, 700], [7000, 5000]);
    sweep(to, at, 230, 150, 0.09, loud * 0.8);
  },
  hat: (to: Wave, at: number, loud = 0.14) => hiss(to, at, 0.05, loud, [6500, 6500], [15000, 15000], { curve: 3 }),
  shaker: (to: Wave, at: number, loud = 0.08) =>
    hiss(to, at, 0.08, loud, [4000, 4000], [11000, 11000], { attack: 0.025 }),
  tom: (to: Wave, at: number, loud = 0.6) => sweep(to, at, 130, 72, 0.28, loud, 'sine', 0.6),
  clap: (to: Wave, at: number, loud = 0.3) => {
    for (const late of [0, 0.011, 0.022]) hiss(to, at + late, 0.09, loud, [900, 900], [5200, 5200]);
  },
};

/** Room: a few soft echoes. Loops are heard as if they had already played once. */
export function echo(wave: Wave, amount: number, loops = false): Wave {
  const taps: [number, number][] = [
    [0.031, 0.7],
    [0.047, 0.6],
    [0.071, 0.5],
    [0.113, 0.42],
    [0.167, 0.32],
    [0.233, 0.24],
    [0.311, 0.16],
  ];
  const out = wave.slice();
  for (const [delay, share] of taps) {
    const shift = Math.round(delay * RATE);
    let soft = 0;
    // A loop starts 4000 samples early so that the filter has settled before anything is written.
    // With the longest delay of 9952 samples this reaches back 13952, so a loop must be at least
    // that long, or the index stays negative after wrapping.
    for (let i = loops ? -4000 : 0; i < wave.length; i++) {
      const from = i - shift;
      const value = from >= 0 ? wave[from]! : loops ? wave[(from + wave.length) % wave.length]! : 0;
      soft += (value - soft) * 0.35;
      if (i >= 0) out[i]! += soft * share * amount;
    }
  }
  return out;
}
