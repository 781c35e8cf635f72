import type { AnimationData, BoneData, Key, SkeletonData, SlotData } from '../assets/format';
import { parseColor } from '../display/color';
import { type Curve, curveOf, valueAt } from '../motion/keys';
import type { Moment, Timeline } from '../motion/Playback';

/** Numbers that each bone keeps: x, y, angle, scale x, scale y. */
export const BONE_SIZE = 5;
const SCALE_X = 3;

/** How one number changes over an animation. */
interface Track {
  /** Index of the number in a pose. */
  at: number;
  /** Places and angles are added, scales are factors, an opacity takes the place of the set-up's. */
  kind: 'offset' | 'factor' | 'value';
  keys: readonly Key[];
  /** Made when it first plays: a figure has many more animations than a window shows. */
  curve?: Curve;
}

interface PictureTrack {
  slot: number;
  times: Float32Array;
  /** Index into `Rig.pictures`, -1 for none. */
  pictures: Int16Array;
}

export class Animation implements Timeline {
  constructor(
    readonly name: string,
    readonly duration: number,
    /** In the order of their time. */
    readonly events: readonly Moment[],
    readonly tracks: readonly Track[],
    readonly pictureTracks: readonly PictureTrack[],
  ) {}
}

export interface RigSlot {
  name: string;
  bone: number;
  /** Index into `Rig.pictures`, -1 for none. */
  picture: number;
  x: number;
  y: number;
  /** Radians. */
  angle: number;
  scaleX: number;
  scaleY: number;
  tint: number;
  alpha: number;
  bare: boolean;
  /** Some animation fades it or changes its picture. */
  changes: boolean;
}

const rigs = new WeakMap<SkeletonData, Rig>();

/**
 * A skeleton prepared for playing: names resolved to numbers, keys in flat arrays. One serves all figures.
 * A pose is a list of `BONE_SIZE` numbers a bone, followed by one opacity a slot.
 */
export class Rig {
  readonly boneNames: readonly string[];
  /** Index of each bone's parent, -1 for none. Parents come before their children. */
  readonly parents: Int16Array;
  readonly slots: readonly RigSlot[];
  /** Sprite paths of all pictures that slots can show. */
  readonly pictures: readonly string[];
  readonly setup: Float32Array;
  readonly animations: ReadonlyMap<string, Animation>;

  /** The prepared form of the data. Throws when something in it does not fit together. */
  static of(data: SkeletonData): Rig {
    const known = rigs.get(data);
    if (known) return known;
    const rig = new Rig(data);
    rigs.set(data, rig);
    return rig;
  }

  private constructor(readonly data: SkeletonData) {
    const { bones, slots, animations } = data;
    if (!Array.isArray(bones) || !Array.isArray(slots) || !animations)
      throw new Error('it lacks bones, slots or animations');
    const boneIndex = new Map(bones.map((bone, index) => [bone.name, index]));
    const slotIndex = new Map(slots.map((slot, index) => [slot.name, index]));
    const pictures: string[] = [];
    const pictureIndex = (path: string | undefined) => {
      if (!path) return -1;
      const known = pictures.indexOf(path);
      return known >= 0 ? known : pictures.push(path) - 1;
    };

    this.boneNames = bones.map(bone => bone.name);
    this.parents = Int16Array.from(bones, (bone, index) => {
      const parent = bone.parent === undefined ? -1 : (boneIndex.get(bone.parent) ?? index);
      if (parent >= index) throw new Error(`bone "${bone.name}" has no bone "${bone.parent}" before it`);
      return parent;
    });
    this.setup = Float32Array.from([...bones.flatMap(boneNumbers), ...slots.map(slot => slot.alpha ?? 1)]);
    if (this.setup.some(Number.isNaN)) throw new Error('a bone or slot holds something that is no number');

    const changing = new Set(Object.values(animations).flatMap(changedSlots));
    this.slots = slots.map(slot => {
      const bone = boneIndex.get(slot.bone);
      if (bone === undefined) throw new Error(`slot "${slot.name}" hangs on the missing bone "${slot.bone}"`);
      return { ...slotNumbers(slot), bone, picture: pictureIndex(slot.sprite), changes: changing.has(slot.name) };
    });

    const firstSlot = bones.length * BONE_SIZE;
    const find = (index: Map<string, number>, name: string, where: string) => {
      const found = index.get(name);
      if (found === undefined) throw new Error(`${where} moves the missing "${name}"`);
      return found;
    };
    this.animations = new Map(
      Object.entries(animations).map(([name, data]) => {
        const where = `animation "${name}"`;
        const tracks: Track[] = [];
        const pictureTracks: PictureTrack[] = [];
        for (const [bone, lines] of Object.entries(data.bones ?? {})) {
          const start = find(boneIndex, bone, where) * BONE_SIZE;
          BONE_LINES.forEach((line, i) => {
            const keys = lines[line];
            if (keys?.length) tracks.push({ at: start + i, kind: i >= SCALE_X ? 'factor' : 'offset', keys });
          });
        }
        for (const [slot, lines] of Object.entries(data.slots ?? {})) {
          const index = find(slotIndex, slot, where);
          if (lines.alpha?.length) tracks.push({ at: firstSlot + index, kind: 'value', keys: lines.alpha });
          if (!lines.sprite?.length) continue;
          pictureTracks.push({
            slot: index,
            times: Float32Array.from(lines.sprite, key => key.time),
            pictures: Int16Array.from(lines.sprite, key => pictureIndex(key.value)),
          });
        }
        if (!(data.duration >= 0)) throw new Error(`${where} has no duration`);
        const events = [...(data.events ?? [])].sort((a, b) => a.time - b.time);
        return [name, new Animation(name, data.duration, events, tracks, pictureTracks)];
      }),
    );
    this.pictures = pictures;
  }

  /** The bone's index, -1 when there is none. A path of bone names means its last one. */
  bone(name: string): number {
    return this.boneNames.indexOf(name.slice(name.lastIndexOf('/') + 1));
  }
}

const BONE_LINES = ['x', 'y', 'angle', 'scaleX', 'scaleY'] as const;

function boneNumbers({ x = 0, y = 0, angle = 0, scaleX = 1, scaleY = 1 }: BoneData): number[] {
  return [x, y, angle, scaleX, scaleY];
}

function slotNumbers({
  name,
  x = 0,
  y = 0,
  angle = 0,
  scaleX = 1,
  scaleY = 1,
  color,
  alpha = 1,
  bare = false,
}: SlotData) {
  const tint = color === undefined ? 0xffffff : parseColor(color);
  return { name, x, y, angle: (angle * Math.PI) / 180, scaleX, scaleY, tint, alpha, bare };
}

function changedSlots(animation: AnimationData): string[] {
  return Object.keys(animation.slots ?? {});
}

/** Puts a figure into the pose that the animation has at a time. */
export function applyAnimation(animation: Animation, time: number, pose: Float32Array): void {
  for (const line of animation.tracks) {
    line.curve ??= curveOf(line.keys);
    const value = valueAt(line.curve, time);
    if (line.kind === 'offset') pose[line.at]! += value;
    else if (line.kind === 'factor') pose[line.at]! *= value;
    else pose[line.at] = value;
  }
}

/** The pictures that slots show at a time, as indices into `Rig.pictures`. */
export function applyPictures(animation: Animation, time: number, shown: Int16Array): void {
  for (const { slot, times, pictures } of animation.pictureTracks) {
    for (let i = 0; i < times.length && times[i]! <= time; i++) shown[slot] = pictures[i]!;
  }
}
