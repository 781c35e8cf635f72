import { finish } from './loudness';
import { drums, echo, pitch, play, RATE, seconds, type VoiceName, type Wave } from './synth';

/** Bars of notes written as "E5:1.5 -:.5": the note (or a rest) and its length in beats. */
type Bars = readonly string[];

/** Root, third and fifth of a bar's chord, from which the accompaniment is spun. */
const triads: Record<string, [string, string, string]> = {
  C: ['C3', 'E4', 'G4'],
  Am: ['A2', 'C4', 'E4'],
  F: ['F2', 'A3', 'C4'],
  G: ['G2', 'B3', 'D4'],
  Dm: ['D3', 'F4', 'A4'],
  Em: ['E3', 'G4', 'B4'],
  E: ['E2', 'G#3', 'B3'],
};

const octaveUp = (note: string) => note.replace(/\d/, octave => `${Number(octave) + 1}`);

/** A piece of music that repeats. It is played part after part, each over chords of its own, one for each bar. */
class Piece {
  private readonly wave: Wave;
  private readonly hits: Wave;
  private readonly beat: number;
  /** The chords of the part under work, and its first bar. */
  private chords: string[] = [];
  private first = 0;
  private readonly cuts: number[] = [];

  constructor(
    beatsPerMinute: number,
    private readonly bars: number,
  ) {
    this.beat = 60 / beatsPerMinute;
    this.wave = seconds(bars * 4 * this.beat);
    this.hits = seconds(bars * 4 * this.beat + 1);
  }

  part(chords: string): void {
    this.first += this.chords.length;
    this.chords = chords.split(' ');
    this.cuts.push(Math.round(this.first * 4 * this.beat * RATE));
  }

  /** From a bar of the part on. */
  tune(bars: Bars, voice: VoiceName, loud: number, from = 0, legato = 0.92): void {
    bars.forEach((bar, index) => {
      const begin = (this.first + from + index) * 4;
      let at = 0;
      for (const word of bar.split(' ')) {
        const [notes, length] = word.split(':');
        const beats = Number(length ?? 1);
        if (notes !== '-') {
          for (const note of notes!.split('+'))
            play(this.wave, (begin + at) * this.beat, pitch(note), beats * this.beat * legato, voice, loud, true);
        }
        at += beats;
      }
      if (at !== 4) throw new Error(`"${bar}" has ${at} beats`);
    });
  }

  /** The same figure over each chord of the part. */
  accompany(
    figure: (root: string, third: string, fifth: string) => string,
    voice: VoiceName,
    loud: number,
    legato?: number,
  ): void {
    this.tune(
      this.chords.map(name => figure(...triads[name]!)),
      voice,
      loud,
      0,
      legato,
    );
  }

  /** The same rhythm in every bar of the part, or in some: a beat for each mark. */
  drum(
    pattern: string,
    hit: (to: Wave, at: number, loud?: number) => void,
    loud: number,
    from = 0,
    to = this.chords.length,
  ): void {
    for (let bar = this.first + from; bar < this.first + to; bar++) {
      [...pattern].forEach((mark, i) => {
        const at = (bar * 4 + (i * 4) / pattern.length) * this.beat;
        if (mark !== '.') hit(this.hits, at, mark === 'x' ? loud : loud * 0.55);
      });
    }
  }

  /** The parts one by one. What rings past the end of one goes on in the next, and the last one leads to the first. */
  finish(room: number, loud: number, drive: number): Wave[] {
    if (this.first + this.chords.length !== this.bars) throw new Error('The parts do not fill the piece');
    for (let i = 0; i < this.hits.length; i++) this.wave[i % this.wave.length]! += this.hits[i]!;
    const whole = finish(echo(this.wave, room, true), loud, { drive, loops: true });
    return this.cuts.map((cut, i) => whole.slice(cut, this.cuts[i + 1]));
  }
}

/** A walk over the meadow. */
function field(): Wave[] {
  const piece = new Piece(100, 64);
  const harp = (loud: number) =>
    piece.accompany(
      (root, third, fifth) => {
        const high = octaveUp(root);
        return `${high}:.5 ${fifth}:.5 ${third}:.5 ${fifth}:.5 ${high}:.5 ${fifth}:.5 ${third}:.5 ${fifth}:.5`;
      },
      'harp',
      loud,
    );
  const slowHarp = (loud: number) =>
    piece.accompany((root, third, fifth) => `${octaveUp(root)} ${third} ${fifth} ${third}`, 'harp', loud);
  const bass = (loud: number) => piece.accompany(root => `${root}:1.5 ${root}:.5 ${root}:2`, 'bass', loud, 0.8);
  const longBass = (loud: number) => piece.accompany(root => `${root}:4`, 'bass', loud);
  const pad = (loud: number) => piece.accompany((_, third, fifth) => `${third}+${fifth}:4`, 'pad', loud, 1);

  // Setting out.
  piece.part('C Am F G C Am F G F C Dm G F Em Dm C');
  piece.tune(
    [
      'E5 G5:.5 A5:.5 G5 E5',
      'C5 D5:.5 E5:.5 A4:2',
      'C5:.5 D5:.5 F5 E5:.5 D5:.5 C5',
      'D5:1.5 E5:.5 D5 -',
      'E5 G5:.5 A5:.5 C6 G5',
      'A5:.5 G5:.5 E5 D5:.5 E5:.5 C5',
      'F5:.5 E5:.5 D5 C5:.5 D5:.5 E5',
      'D5 B4 C5:2',
    ],
    'kalimba',
    0.34,
  );
  const answer: Bars = [
    'A5:1.5 G5:.5 F5 A5',
    'G5:1.5 E5:.5 C5:2',
    'F5 E5:.5 D5:.5 F5 A5',
    'G5:2 D5 G5',
    'A5:1.5 G5:.5 F5:.5 G5:.5 A5',
    'G5 B4:.5 E5:.5 G5 E5',
    'D5:.5 E5:.5 F5 B4 D5',
    'C5:3 -',
  ];
  piece.tune(answer, 'flute', 0.2, 8);
  piece.tune(answer, 'kalimba', 0.12, 8);
  harp(0.1);
  bass(0.3);
  pad(0.035);
  piece.drum('x-x-x-x-', drums.shaker, 0.1);
  piece.drum('x...x...', drums.kick, 0.2);
  piece.drum('..x...x.', drums.clap, 0.035, 8);

  // A rest by the brook: the flute alone, then with echoes of the kalimba.
  piece.part('Am Em F C Dm Am F G Am Em F C F G C C');
  piece.tune(
    [
      'A4:1.5 B4:.5 C5 E5',
      'G5 E5 B4:2',
      'A4:1.5 C5:.5 F5 E5',
      'E5 D5:.5 C5:.5 G4:2',
      'F5:1.5 E5:.5 D5 A4',
      'C5:1.5 D5:.5 E5:2',
      'F5 E5:.5 D5:.5 C5 A4',
      'B4 D5 G5:2',
      'A5:1.5 G5:.5 E5 C5',
      'E5 G5 B5:2',
      'A5:1.5 G5:.5 F5 C5',
      'E5 G5:.5 E5:.5 C5:2',
      'A4:.5 C5:.5 F5 E5:.5 D5:.5 C5',
      'D5:1.5 E5:.5 D5 B4',
      'C5 E5 G5 E5',
      'C5:3 -',
    ],
    'flute',
    0.24,
  );
  piece.tune(
    [
      '-:2 E5:.5 A5:.5 C6',
      '-:2 B5:.5 G5:.5 E5',
      '-:2 C6:.5 A5:.5 F5',
      '-:2 G5:.5 E5:.5 G5',
      '-:4',
      '-:2 G5:.5 D5:.5 G5',
    ],
    'kalimba',
    0.2,
    8,
  );
  slowHarp(0.15);
  longBass(0.3);
  pad(0.045);
  piece.drum('..-...-.', drums.shaker, 0.1, 8);

  // Uphill, with a spring in the step.
  piece.part('C G Am F C G F G Am F C G F G C C');
  piece.tune(
    [
      'G4:.5 C5:.5 E5 G5:.5 E5:.5 C5',
      'D5:.5 G5 D5:.5 B4:2',
      'A4:.5 C5:.5 E5 A5:.5 G5:.5 E5',
      'F5:.5 A5 F5:.5 C5:2',
      'E5:.5 G5:.5 C6 B5:.5 A5:.5 G5',
      'B5:.5 A5:.5 G5 D5:2',
      'A5 G5:.5 F5:.5 E5 F5',
      'G5:1.5 D5:.5 G5 -',
    ],
    'kalimba',
    0.34,
  );
  const view: Bars = [
    'C6:1.5 B5:.5 A5 E5',
    'A5:1.5 G5:.5 F5 C5',
    'G5:1.5 E5:.5 C5 E5',
    'D5:.5 E5:.5 D5:.5 B4:.5 G4:2',
    'F5:.5 G5:.5 A5 C6 A5',
    'B5:.5 A5:.5 G5 D5 F5',
    'E5:.5 F5:.5 E5:.5 D5:.5 C5 G4',
    'C5:3 -',
  ];
  piece.tune(view, 'bell', 0.13, 8);
  piece.tune(view, 'kalimba', 0.24, 8);
  harp(0.1);
  piece.accompany((root, _, fifth) => `${root} ${fifth}:.5 ${root}:.5 ${root} ${fifth}`, 'bass', 0.26, 0.7);
  pad(0.03);
  piece.drum('x-x-x-x-', drums.shaker, 0.12);
  piece.drum('x..-x...', drums.kick, 0.24);
  piece.drum('..x...x.', drums.clap, 0.045);

  // Evening: long notes under the first stars.
  piece.part('F G Em Am Dm G C C F G Em Am Dm G C C');
  const evening: Bars = [
    'C5:2 A5:2',
    'G5:1.5 F5:.5 D5:2',
    'B4:2 G5:2',
    'E5:1.5 D5:.5 C5:2',
    'D5 F5 A5:2',
    'G5 D5 B4:2',
    'E5:2 D5 C5',
    'G4:3 -',
    'A5:1.5 C6:.5 A5:2',
    'B5:1.5 A5:.5 G5:2',
    'G5:1.5 F5:.5 E5 B4',
    'C5 E5 A5:2',
    'F5:1.5 E5:.5 D5:2',
    'D5 B4 G4:2',
    'C5 E5 G5:2',
    'C5:3 -',
  ];
  piece.tune(evening, 'bell', 0.2);
  piece.tune(evening.slice(8), 'flute', 0.13, 8);
  slowHarp(0.15);
  longBass(0.3);
  pad(0.05);
  piece.drum('..-...-.', drums.shaker, 0.09);

  return piece.finish(0.22, -20, 1.2);
}

/** A duel at a run. */
function fight(): Wave[] {
  const piece = new Piece(152, 80);
  const run = (loud: number) =>
    piece.accompany(
      root => {
        const high = octaveUp(root);
        return `${root}:.5 ${root}:.5 ${high}:.5 ${root}:.5 ${root}:.5 ${high}:.5 ${root}:.5 ${high}:.5`;
      },
      'bass',
      loud,
      0.7,
    );
  const offBeat = (loud: number) =>
    piece.accompany(
      (_, third, fifth) => `-:.5 ${third}+${fifth}:.5 - -:.5 ${third}+${fifth}:.5 -`,
      'strings',
      loud,
      0.6,
    );
  const beat = (from?: number, to?: number) => {
    piece.drum('x.....x.x.......', drums.kick, 0.62, from, to);
    piece.drum('....x.......x...', drums.snare, 0.34, from, to);
    piece.drum('x-x-x-x-', drums.hat, 0.13, from, to);
  };
  const fill = (bar: number) => piece.drum('........x-x-xxxx', drums.tom, 0.4, bar, bar + 1);
  const theme: Bars = [
    'A4:1.5 C5:.5 E5 D5',
    'C5:1.5 A4:.5 F5 E5',
    'D5:1.5 B4:.5 G5 F5',
    'E5:2.5 -:.5 A4:.5 B4:.5',
    'C5:1.5 E5:.5 A5 G5',
    'F5:1.5 C5:.5 A5 G5',
    'B5 G5:.5 D5:.5 B4 D5',
    'E5 G#5 B5:2',
  ];
  const reply: Bars = [
    'A5:1.5 F5:.5 D5 F5',
    'E5:1.5 C5:.5 A4 C5',
    'F5:.5 E5:.5 F5:.5 G5:.5 A5 F5',
    'G5:1.5 D5:.5 B4 G5',
    'A5:.5 G5:.5 F5:.5 E5:.5 D5 F5',
    'E5:.5 D5:.5 C5:.5 B4:.5 A4 E5',
    'G#5 E5 B4 E5',
    'G#5 B5 E5 -',
  ];
  const opening = 'Am F G Am Am F G E Dm Am F G Dm Am E E';

  // Blades drawn.
  piece.part(opening);
  piece.tune([...theme, ...reply], 'brass', 0.16);
  piece.tune(reply, 'strings', 0.12, 8);
  run(0.36);
  offBeat(0.09);
  beat();
  piece.drum('............x-xx', drums.tom, 0.4, 7, 8);
  fill(15);

  // Blow for blow: quick strings, then the brass above them.
  piece.part('Am Am F G Am Am F E F G Em Am F G Am Am Dm Am F E Dm E Am Am');
  piece.tune(
    [
      'A4:.5 A4:.5 C5:.5 E5:.5 A5 E5',
      'G5:.5 E5:.5 C5:.5 E5:.5 A4:2',
      'A4:.5 C5:.5 F5:.5 A5:.5 C6 A5',
      'B5:.5 G5:.5 D5:.5 G5:.5 B4:2',
      'A4:.5 A4:.5 C5:.5 E5:.5 A5 B5',
      'C6:1.5 B5:.5 A5 E5',
      'F5:.5 A5:.5 C6 A5:.5 F5:.5 C5',
      'E5 G#5 B5:2',
    ],
    'strings',
    0.2,
  );
  piece.tune(
    [
      'C5:1.5 F5:.5 A5:2',
      'B4:1.5 D5:.5 G5:2',
      'G5:1.5 E5:.5 B4:2',
      'C5:1.5 E5:.5 A5:2',
      'A5:1.5 G5:.5 F5 C5',
      'G5:1.5 F5:.5 D5 B4',
      'A4 C5 E5 A5',
      'A5:2 - E5',
      'F5:.5 E5:.5 D5 A5:.5 F5:.5 D5',
      'E5:.5 D5:.5 C5 A5:.5 E5:.5 C5',
      'F5:.5 E5:.5 F5 C6:.5 A5:.5 F5',
      'B4:.5 E5:.5 G#5 B5 G#5',
      'A5:1.5 F5:.5 D5 F5',
      'G#5:1.5 E5:.5 B4 D5',
      'C5 E5 A5 C6',
      'A5:2 -:2',
    ],
    'brass',
    0.16,
    8,
  );
  run(0.36);
  offBeat(0.08);
  beat();
  fill(7);
  fill(15);
  fill(23);

  // Both catch their breath and circle, until one attacks again.
  piece.part('Am G F E Am G F E F G Am Am F G E E Am Dm G C F Dm E E');
  piece.tune(
    ['A4:3 B4', 'B4:3 C5', 'C5:3 D5', 'B4:2 G#4:2', 'E5:3 D5', 'D5:2 B4:2', 'C5 A4 F4:2', 'G#4 B4 E5:2'],
    'strings',
    0.2,
  );
  piece.tune(
    [
      'A4:.5 C5:.5 F5 A5:2',
      'B4:.5 D5:.5 G5 B5:2',
      'C6:1.5 B5:.5 A5 E5',
      'A5:2 E5 C5',
      'F5:1.5 A5:.5 C6 A5',
      'G5:1.5 B5:.5 D6 B5',
      'B5 G#5 E5 G#5',
      'B5:3 -',
    ],
    'brass',
    0.15,
    8,
  );
  const chase: Bars = [
    'A5:.5 E5:.5 C5:.5 E5:.5 A5:.5 B5:.5 C6',
    'A5:.5 F5:.5 D5:.5 F5:.5 A5:.5 G5:.5 F5',
    'G5:.5 D5:.5 B4:.5 D5:.5 G5:.5 A5:.5 B5',
    'G5:.5 E5:.5 C5:.5 E5:.5 G5:.5 F5:.5 E5',
    'F5:.5 C5:.5 A4:.5 C5:.5 F5:.5 G5:.5 A5',
    'F5:.5 D5:.5 A4:.5 D5:.5 F5:.5 E5:.5 D5',
    'E5:.5 G#5:.5 B5 G#5:.5 E5:.5 B4',
    'E5 G#5 B5:2',
  ];
  piece.tune(chase, 'strings', 0.19, 16);
  run(0.34);
  piece.accompany((_, third, fifth) => `${third}+${fifth}:4`, 'strings', 0.05, 1);
  piece.drum('x.......x.......', drums.kick, 0.6, 0, 8);
  piece.drum('....-...x...-.x.', drums.tom, 0.34, 0, 8);
  piece.drum('x...x...', drums.hat, 0.12, 0, 8);
  beat(8);
  fill(7);
  fill(15);
  fill(23);

  // The first theme again, against a call of the brass.
  piece.part(opening);
  piece.tune(theme, 'strings', 0.19);
  piece.tune(['E5:4', 'C5:4', 'D5:2 G5:2', 'E5:4', 'C5:2 E5:2', 'A5:4', 'G5:2 B5:2', 'G#5:4'], 'brass', 0.09);
  piece.tune(reply, 'brass', 0.16, 8);
  piece.tune(reply, 'strings', 0.13, 8);
  run(0.36);
  offBeat(0.08);
  beat();
  piece.drum('............x-xx', drums.tom, 0.4, 7, 8);
  fill(15);

  return piece.finish(0.16, -19, 1.4);
}

/** The parts of a piece by their paths in the bundle "Sound". All of them are played when one is first asked for. */
function partsOf(name: string, count: number, compose: () => Wave[]): [string, () => Wave][] {
  let parts: Wave[] | undefined;
  return Array.from({ length: count }, (_, i) => [
    `Music/${name}_${i + 1}`,
    () => {
      parts ??= compose();
      return parts[i]!;
    },
  ]);
}

/** Music by its path in the bundle "Sound". The parts of a piece follow each other and then begin again. */
export const music: Record<string, () => Wave> = Object.fromEntries([
  ...partsOf('bgm_default', 4, field),
  ...partsOf('bgm_fight', 4, fight),
]);
