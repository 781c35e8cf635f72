import type { AnimationData, BoneTimelines, Key, SlotTimelines } from '../../src/engine/assets/format';
import type { Mood } from './face';

/** Where a bone is at a moment, against its set-up pose. Scales are factors. */
export interface Bend {
  x?: number;
  y?: number;
  angle?: number;
  scaleX?: number;
  scaleY?: number;
}

export type Pose<B extends string = string> = Partial<Record<B, Bend>>;
/**
 * A moment of an animation: seconds, the pose, and how it goes on from here. A pose can be written as text, bone by
 * bone: "figure x-8 a9 sy1.03, head a5" moves the figure 8 back, leans it by 9 degrees and stretches it a little.
 */
export type Frame<B extends string = string> = [time: number, pose: Pose<B> | string, ease?: string];

export interface Extras {
  /** Features of the face from each time on; as text: "0.1 happy, 1.65 calm". */
  moods?: [time: number, mood: Mood][] | string;
  /** Visibility of slots. */
  alpha?: Record<string, [time: number, value: number, ease?: string][]>;
  events?: [time: number, name: string][];
}

const rounded = (value: number) => Math.round(value * 1000) / 1000;
const neutral = { x: 0, y: 0, angle: 0, scaleX: 1, scaleY: 1 } as const;

export const allMoods: Mood[] = ['calm', 'blink', 'happy', 'fierce', 'hurt', 'dizzy', 'sleep', 'sad', 'eat'];

const letters: Record<string, keyof Bend> = { x: 'x', y: 'y', a: 'angle', sx: 'scaleX', sy: 'scaleY' };

/** Reads a pose written as text. */
export function pose(text: string): Pose {
  const read: Pose = {};
  for (const part of text.split(', ').filter(Boolean)) {
    const [bone, ...moves] = part.split(' ') as [string, ...string[]];
    const bend: Bend = (read[bone] = {});
    for (const move of moves) {
      const [, letter, value] = /^(sx|sy|x|y|a)(-?[\d.]+)$/.exec(move) ?? [];
      if (!letter) throw new Error(`"${move}" in the pose "${text}" is not a letter with a number`);
      bend[letters[letter]!] = Number(value);
    }
  }
  return read;
}

function moodsOf(text: string): [number, Mood][] {
  return text.split(', ').map(part => {
    const [time, mood] = part.split(' ');
    if (!allMoods.includes(mood as Mood)) throw new Error(`"${mood}" in "${text}" is no mood`);
    return [Number(time), mood as Mood];
  });
}

/** Turns moments into timelines. What a moment does not name has its set-up value then. */
export function animation(moments: Frame[], extras: Extras = {}): AnimationData {
  const frames = moments.map(([time, at, ease]) => [time, typeof at === 'string' ? pose(at) : at, ease] as const);
  const duration = frames.at(-1)![0];
  const bones: Record<string, BoneTimelines> = {};
  const used = new Map<string, Set<keyof Bend>>();
  for (const [, at] of frames) {
    for (const [bone, bend] of Object.entries(at)) {
      if (!used.has(bone)) used.set(bone, new Set());
      for (const key of Object.keys(bend!)) used.get(bone)!.add(key as keyof Bend);
    }
  }
  for (const [bone, properties] of used) {
    for (const property of properties) {
      const keys: Key[] = frames.map(([time, at, ease]) => ({
        time: rounded(time),
        value: rounded(at[bone]?.[property] ?? neutral[property]),
        ...(ease && { ease }),
      }));
      // A key between two equal ones says nothing.
      const telling = keys.filter(
        (key, i) =>
          i === 0 || i === keys.length - 1 || key.value !== keys[i - 1]!.value || key.value !== keys[i + 1]!.value,
      );
      (bones[bone] ??= {})[property] = telling;
    }
  }
  const slots: Record<string, SlotTimelines> = {};
  const moods = typeof extras.moods === 'string' ? moodsOf(extras.moods) : (extras.moods ?? []);
  if (moods.some(([, mood]) => mood !== 'calm')) {
    const shown = new Set<Mood>(['calm', ...moods.map(([, mood]) => mood)]);
    const steps = moods[0]![0] > 0 ? [[0, 'calm'] as [number, Mood], ...moods] : moods;
    for (const mood of shown) {
      const keys = steps.map(([time, now]) => ({ time: rounded(time), value: now === mood ? 1 : 0, ease: 'step' }));
      slots[`face_${mood}`] = { alpha: keys.filter((key, i) => i === 0 || key.value !== keys[i - 1]!.value) };
    }
  }
  for (const [slot, keys] of Object.entries(extras.alpha ?? {})) {
    slots[slot] = { alpha: keys.map(([time, value, ease]) => ({ time: rounded(time), value, ...(ease && { ease }) })) };
  }
  return {
    duration: rounded(duration),
    bones,
    ...(Object.keys(slots).length && { slots }),
    ...(extras.events && { events: extras.events.map(([time, name]) => ({ time, name })) }),
  };
}
