import { finish } from './loudness';
import { drums, echo, hiss, pitch, play, seconds, sweep, type VoiceName, type Wave } from './synth';

type Make = () => Wave;

/** Notes one after the other, `gap` seconds apart. */
function run(wave: Wave, notes: string, gap: number, voice: VoiceName, loud = 0.5, at = 0): void {
  for (const [i, note] of notes.split(' ').entries()) play(wave, at + i * gap, pitch(note), 0.1, voice, loud);
}

function chord(wave: Wave, at: number, notes: string, length: number, voice: VoiceName, loud: number): void {
  for (const note of notes.split(' ')) play(wave, at, pitch(note), length, voice, loud);
}

/** Several blows meet in a fight, so their peaks are low. What that rounds off becomes tones that a phone can play. */
const blow = { drive: 4 };

const hit =
  (body: number, crack: [number, number], length: number, ring?: [string, VoiceName]): Make =>
  () => {
    const wave = seconds(length + (ring ? 0.25 : 0));
    sweep(wave, 0, body * 2.6, body, length * 0.7, 0.9, 'triangle', 0.4);
    hiss(wave, 0, length * 0.8, 1.2, [crack[0], crack[0] * 0.6], [crack[1], crack[1] * 0.5]);
    if (ring) play(wave, 0.01, pitch(ring[0]), 0.05, ring[1], 0.3);
    return finish(wave, -17, blow);
  };

/** Short sounds by their path in the bundle "Sound". They are fetched in this order, and blows are heard first. */
export const effects: Record<string, Make> = {
  // A soft wooden tap: heard a thousand times a day, so it must not tire.
  'Effect/UI/ui_click': () => {
    const wave = seconds(0.13);
    sweep(wave, 0, 760, 520, 0.07, 0.7, 'sine', 0.5);
    sweep(wave, 0.012, 1500, 1180, 0.04, 0.2);
    hiss(wave, 0, 0.018, 0.4, [900, 900], [4200, 3000]);
    return finish(wave, -22);
  },
  'Effect/Fight/fight_hit_1': hit(150, [1400, 8200], 0.2, ['A6', 'bell']),
  'Effect/Fight/fight_hit_2': hit(180, [300, 2200], 0.26),
  'Effect/Fight/fight_hit_3': () => {
    const wave = seconds(0.6);
    sweep(wave, 0, 900, 260, 0.22, 0.5, 'triangle', 0.6);
    hiss(wave, 0, 0.3, 0.6, [900, 400], [6000, 2000]);
    run(wave, 'E6 B5', 0.04, 'bell', 0.2);
    return finish(echo(wave, 0.3), -17);
  },
  'Effect/Fight/fight_hit_4': () => {
    const wave = seconds(0.2);
    sweep(wave, 0, 620, 250, 0.15, 0.9, 'triangle', 0.5);
    hiss(wave, 0, 0.09, 1.1, [900, 700], [6000, 2600]);
    return finish(wave, -17.5, blow);
  },
  'Effect/Fight/fight_crit': () => {
    const wave = seconds(0.7);
    sweep(wave, 0, 300, 60, 0.24, 1, 'triangle', 0.4);
    hiss(wave, 0, 0.28, 1.3, [700, 300], [9000, 3000]);
    chord(wave, 0.01, 'E6 B6', 0.05, 'bell', 0.3);
    drums.kick(wave, 0.02, 0.7);
    return finish(echo(wave, 0.25), -14.5, blow);
  },
  'Effect/Fight/fight_avoid': () => {
    const wave = seconds(0.28);
    hiss(wave, 0, 0.24, 0.9, [500, 1600], [2200, 8000], { attack: 0.1, curve: 1.2 });
    return finish(wave, -19);
  },
  'Effect/Fight/fight_heal': () => {
    const wave = seconds(1.1);
    run(wave, 'G5 B5 D6 G6', 0.07, 'kalimba', 0.34);
    hiss(wave, 0.05, 0.6, 0.1, [4000, 6000], [9000, 13000], { attack: 0.2 });
    return finish(echo(wave, 0.4), -22);
  },
  'Effect/UI/ui_wear': () => {
    const wave = seconds(0.55);
    hiss(wave, 0, 0.2, 0.5, [300, 900], [1400, 5200], { attack: 0.08, curve: 1.4 });
    run(wave, 'G5 C6', 0.055, 'kalimba', 0.34, 0.03);
    return finish(wave, -20);
  },
  'Effect/UI/ui_getitem': () => {
    const wave = seconds(1.3);
    run(wave, 'C5 E5 G5 C6', 0.075, 'kalimba', 0.5);
    run(wave, 'E6 G6', 0.09, 'bell', 0.2, 0.3);
    hiss(wave, 0.28, 0.5, 0.1, [5000, 7000], [12000, 14000], { attack: 0.1 });
    return finish(echo(wave, 0.3), -15);
  },
  'Effect/UI/ui_coin': () => {
    const wave = seconds(0.8);
    run(wave, 'B5 E6', 0.06, 'bell', 0.5);
    return finish(wave, -18);
  },
  'Effect/UI/ui_levelup': () => {
    const wave = seconds(1.9);
    run(wave, 'C5 E5 G5 C6 E6', 0.085, 'harp', 0.44);
    chord(wave, 0.43, 'C5 E5 G5 C6', 0.5, 'brass', 0.13);
    chord(wave, 0.43, 'G6 C7', 0.2, 'bell', 0.16);
    hiss(wave, 0.3, 0.9, 0.12, [4000, 7000], [11000, 14500], { attack: 0.15 });
    return finish(echo(wave, 0.34), -14);
  },
  'Effect/UI/ui_battlewin': () => {
    const wave = seconds(2.6);
    const brass = (at: number, notes: string, length: number) => chord(wave, at, notes, length, 'brass', 0.16);
    brass(0, 'G4 C5 E5', 0.12);
    brass(0.17, 'G4 C5 E5', 0.1);
    brass(0.32, 'G4 C5 E5', 0.1);
    brass(0.47, 'A4 D5 F5', 0.22);
    brass(0.76, 'B4 D5 G5', 0.2);
    brass(1.03, 'C5 E5 G5 C6', 0.85);
    run(wave, 'C6 E6 G6 C7', 0.07, 'bell', 0.14, 1.05);
    for (const at of [0, 0.47, 1.03]) drums.tom(wave, at, 0.5);
    drums.snare(wave, 1.03, 0.3);
    return finish(echo(wave, 0.36), -14);
  },
  'Effect/UI/ui_battlelose': () => {
    const wave = seconds(2.2);
    for (const [i, notes] of ['E5 C5', 'D5 B4', 'C5 A4'].entries()) chord(wave, i * 0.34, notes, 0.26, 'flute', 0.26);
    chord(wave, 1.02, 'A4 F4 C4', 0.7, 'strings', 0.16);
    return finish(echo(wave, 0.4), -16);
  },
  'Effect/UI/ui_chesthurt': () => {
    const wave = seconds(0.4);
    sweep(wave, 0, 320, 150, 0.12, 0.9, 'triangle', 0.5);
    hiss(wave, 0, 0.09, 0.9, [400, 400], [2600, 1500]);
    play(wave, 0.02, pitch('E5'), 0.03, 'bell', 0.12);
    return finish(wave, -18);
  },
  'Effect/UI/ui_resolve': () => {
    const wave = seconds(0.7);
    sweep(wave, 0, 1900, 1500, 0.06, 0.3);
    hiss(wave, 0, 0.12, 0.9, [1800, 900], [9000, 4000]);
    run(wave, 'D6 A5', 0.05, 'bell', 0.22, 0.03);
    return finish(wave, -19);
  },
  'Effect/UI/ui_transfer': () => {
    const wave = seconds(3);
    hiss(wave, 0, 1.2, 0.35, [200, 2200], [800, 9000], { attack: 0.9, curve: 0.6 });
    run(wave, 'C4 G4 C5 E5 G5 C6 E6 G6', 0.12, 'harp', 0.3);
    chord(wave, 1.05, 'C4 G4 C5 E5 G5', 1, 'brass', 0.13);
    run(wave, 'C7 G6 E6 C7', 0.1, 'bell', 0.14, 1.08);
    drums.kick(wave, 1.05, 0.9);
    return finish(echo(wave, 0.4), -14);
  },
  'Effect/UI/ui_tower': () => {
    const wave = seconds(1.6);
    sweep(wave, 0, 70, 52, 1.1, 0.6, 'triangle');
    hiss(wave, 0, 1.1, 0.8, [60, 60], [420, 240], { attack: 0.2, curve: 1 });
    // The rumble is below what a phone can play: there the chain and the lock are heard.
    for (let at = 0.04; at < 1; at += 0.12) hiss(wave, at, 0.09, 1.1, [500, 400], [2600, 1400]);
    sweep(wave, 1.06, 120, 44, 0.3, 0.9, 'sine', 0.4);
    sweep(wave, 1.06, 620, 300, 0.14, 0.7, 'triangle', 0.5);
    hiss(wave, 1.06, 0.24, 1.4, [300, 300], [2600, 1000]);
    return finish(wave, -16, { drive: 2.5 });
  },
  'Effect/Fish/water1': () => {
    const wave = seconds(0.8);
    sweep(wave, 0, 360, 900, 0.07, 0.5, 'sine', 2);
    sweep(wave, 0.1, 420, 1100, 0.05, 0.3, 'sine', 2);
    hiss(wave, 0.01, 0.4, 0.9, [500, 300], [3800, 1300], { attack: 0.02 });
    return finish(wave, -18);
  },
  'Effect/Fish/water2': () => {
    const wave = seconds(1.2);
    hiss(wave, 0, 0.7, 1.1, [400, 250], [5200, 1500], { attack: 0.03, curve: 1.6 });
    for (const [i, at] of [0.12, 0.24, 0.33, 0.47, 0.6].entries()) {
      sweep(wave, at, 500 + i * 90, 1100 + i * 130, 0.05, 0.26, 'sine', 2);
    }
    return finish(wave, -17);
  },
};
