import { finish } from './loudness';
import { drums, echo, pitch, play, seconds, type VoiceName, type Wave } from './synth';

/** Bars of notes written as "E5:1.5 -:.5": the note (or a rest) and its length in beats. */
type Bars = string[];

class Loop {
  readonly wave: Wave;
  private readonly beat: number;

  constructor(
    beatsPerMinute: number,
    private readonly bars: number,
  ) {
    this.beat = 60 / beatsPerMinute;
    this.wave = seconds(bars * 4 * this.beat);
  }

  tune(bars: Bars, voice: VoiceName, loud: number, legato = 0.92): void {
    bars.forEach((bar, index) => {
      let at = index * 4;
      for (const word of bar.split(' ')) {
        const [notes, length] = word.split(':');
        const beats = Number(length ?? 1);
        if (notes !== '-') {
          for (const note of notes!.split('+'))
            play(this.wave, at * this.beat, pitch(note), beats * this.beat * legato, voice, loud, true);
        }
        at += beats;
      }
    });
  }

  /** The same rhythm in every bar: a beat for each mark. */
  drum(
    pattern: string,
    hit: (to: Wave, at: number, loud?: number) => void,
    loud: number,
    from = 0,
    to = this.bars,
  ): void {
    const hits = seconds(this.bars * 4 * this.beat + 1);
    for (let bar = from; bar < to; bar++) {
      [...pattern].forEach((mark, i) => {
        if (mark !== '.')
          hit(hits, (bar * 4 + (i * 4) / pattern.length) * this.beat, mark === 'x' ? loud : loud * 0.55);
      });
    }
    // What rings past the end goes on at the beginning.
    for (let i = 0; i < hits.length; i++) this.wave[i % this.wave.length]! += hits[i]!;
  }
}

/** Root, third and fifth of each bar's chord, from which the accompaniment is spun. */
const triads: Record<string, [string, string, string]> = {
  C: ['C3', 'E4', 'G4'],
  Am: ['A2', 'C4', 'E4'],
  F: ['F2', 'A3', 'C4'],
  G: ['G2', 'B3', 'D4'],
  Dm: ['D3', 'F4', 'A4'],
  Em: ['E3', 'G4', 'B4'],
  E: ['E2', 'G#3', 'B3'],
};

/** A walk over the meadow. */
function field(): Wave {
  const chords = 'C Am F G C Am F G F C Dm G F Em Dm C'.split(' ');
  const loop = new Loop(100, chords.length);
  loop.tune(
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
  const second: Bars = [
    'A5:1.5 G5:.5 F5 A5',
    'G5:1.5 E5:.5 C5:2',
    'F5 E5:.5 D5:.5 F5 A5',
    'G5:2 D5 G5',
    'A5:1.5 G5:.5 F5:.5 G5:.5 A5',
    'G5 B4:.5 E5:.5 G5 E5',
    'D5:.5 E5:.5 F5 B4 D5',
    'C5:3 -',
  ];
  const silence = Array<string>(8).fill('-:4');
  loop.tune([...silence, ...second], 'flute', 0.2);
  loop.tune([...silence, ...second], 'kalimba', 0.12);
  loop.tune(
    chords.map(name => {
      const [root, third, fifth] = triads[name]!;
      const high = root.replace(/\d/, d => `${Number(d) + 1}`);
      return `${high}:.5 ${fifth}:.5 ${third}:.5 ${fifth}:.5 ${high}:.5 ${fifth}:.5 ${third}:.5 ${fifth}:.5`;
    }),
    'harp',
    0.1,
  );
  loop.tune(
    chords.map(name => `${triads[name]![0]}:1.5 ${triads[name]![0]}:.5 ${triads[name]![0]}:2`),
    'bass',
    0.3,
    0.8,
  );
  loop.tune(
    chords.map(name => `${triads[name]!.slice(1).join('+')}:4`),
    'pad',
    0.035,
    1,
  );
  loop.drum('x-x-x-x-', drums.shaker, 0.1);
  loop.drum('x...x...', drums.kick, 0.2);
  loop.drum('..x...x.', drums.clap, 0.035, 8);
  return finish(echo(loop.wave, 0.22, true), -20, { drive: 1.2, loops: true });
}

/** A duel at a run. */
function fight(): Wave {
  const chords = 'Am F G Am Am F G E Dm Am F G Dm Am E E'.split(' ');
  const loop = new Loop(152, chords.length);
  const theme: Bars = [
    'A4:1.5 C5:.5 E5 D5',
    'C5:1.5 A4:.5 F5 E5',
    'D5:1.5 B4:.5 G5 F5',
    'E5:2.5 -:.5 A4:.5 B4:.5',
    'C5:1.5 E5:.5 A5 G5',
    'F5:1.5 C5:.5 A5 G5',
    'B5:1 G5:.5 D5:.5 B4 D5',
    'E5:1 G#5:1 B5:2',
  ];
  const reply: Bars = [
    'A5:1.5 F5:.5 D5 F5',
    'E5:1.5 C5:.5 A4 C5',
    'F5:.5 E5:.5 F5:.5 G5:.5 A5 F5',
    'G5:1.5 D5:.5 B4 G5',
    'A5:.5 G5:.5 F5:.5 E5:.5 D5 F5',
    'E5:.5 D5:.5 C5:.5 B4:.5 A4 E5',
    'G#5:1 E5:1 B4 E5',
    'G#5:1 B5:1 E5:1 -',
  ];
  loop.tune([...theme, ...reply], 'brass', 0.16);
  loop.tune([...Array<string>(8).fill('-:4'), ...reply], 'strings', 0.12);
  loop.tune(
    chords.map(name => {
      const root = triads[name]![0];
      const high = root.replace(/\d/, d => `${Number(d) + 1}`);
      return `${root}:.5 ${root}:.5 ${high}:.5 ${root}:.5 ${root}:.5 ${high}:.5 ${root}:.5 ${high}:.5`;
    }),
    'bass',
    0.36,
    0.7,
  );
  loop.tune(
    chords.map(
      name => `-:.5 ${triads[name]!.slice(1).join('+')}:.5 -:1 -:.5 ${triads[name]!.slice(1).join('+')}:.5 -:1`,
    ),
    'strings',
    0.09,
    0.6,
  );
  loop.drum('x.....x.x.......', drums.kick, 0.62);
  loop.drum('....x.......x...', drums.snare, 0.34);
  loop.drum('x-x-x-x-', drums.hat, 0.13);
  loop.drum('............x-xx', drums.tom, 0.4, 7, 8);
  loop.drum('........x-x-xxxx', drums.tom, 0.4, 15, 16);
  return finish(echo(loop.wave, 0.16, true), -19, { drive: 1.4, loops: true });
}

/** Music by its path in the bundle "Sound". Both pieces are loops. */
export const music: Record<string, () => Wave> = {
  'Music/bgm_default_1': field,
  'Music/bgm_fight_1': fight,
};
