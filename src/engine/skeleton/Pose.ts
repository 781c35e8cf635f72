import { type Animation, applyAnimation, applyPictures, BONE_SIZE, type Rig } from './Rig';

/** Numbers of a bone's place in the figure: a, b, c, d, x, y as in a matrix, y pointing up. */
export const MATRIX = 6;

/** How one figure stands: its bones in their own and in the figure's space, its slots' opacities and pictures. */
export class Pose {
  readonly numbers: Float32Array;
  readonly matrices: Float32Array;
  readonly pictures: Int16Array;
  /** What the figure looked like when a mixed change of animation began. */
  private readonly before: Float32Array;

  constructor(readonly rig: Rig) {
    this.numbers = rig.setup.slice();
    this.before = rig.setup.slice();
    this.matrices = new Float32Array(rig.parents.length * MATRIX);
    this.pictures = Int16Array.from(rig.slots, slot => slot.picture);
  }

  opacity(slot: number): number {
    return this.numbers[this.rig.parents.length * BONE_SIZE + slot]!;
  }

  remember(): void {
    this.before.set(this.numbers);
  }

  /** Takes the pose of an animation at a time; below 1, `share` leaves the rest to the remembered pose. */
  take(animation: Animation | null, time: number, share: number): void {
    const { numbers, before, pictures, rig } = this;
    numbers.set(rig.setup);
    for (let i = 0; i < pictures.length; i++) pictures[i] = rig.slots[i]!.picture;
    if (animation) {
      applyAnimation(animation, time, numbers);
      applyPictures(animation, time, pictures);
    }
    if (share < 1)
      for (let i = 0; i < numbers.length; i++) numbers[i] = before[i]! + (numbers[i]! - before[i]!) * share;
    this.place();
  }

  private place(): void {
    const { numbers, matrices, rig } = this;
    const { parents } = rig;
    for (let bone = 0; bone < parents.length; bone++) {
      const from = bone * BONE_SIZE;
      const to = bone * MATRIX;
      const x = numbers[from]!;
      const y = numbers[from + 1]!;
      const turn = (numbers[from + 2]! * Math.PI) / 180;
      const cos = Math.cos(turn);
      const sin = Math.sin(turn);
      const a = cos * numbers[from + 3]!;
      const b = sin * numbers[from + 3]!;
      const c = -sin * numbers[from + 4]!;
      const d = cos * numbers[from + 4]!;
      if (parents[bone]! < 0) {
        matrices[to] = a;
        matrices[to + 1] = b;
        matrices[to + 2] = c;
        matrices[to + 3] = d;
        matrices[to + 4] = x;
        matrices[to + 5] = y;
        continue;
      }
      const up = parents[bone]! * MATRIX;
      const pa = matrices[up]!;
      const pb = matrices[up + 1]!;
      const pc = matrices[up + 2]!;
      const pd = matrices[up + 3]!;
      matrices[to] = pa * a + pc * b;
      matrices[to + 1] = pb * a + pd * b;
      matrices[to + 2] = pa * c + pc * d;
      matrices[to + 3] = pb * c + pd * d;
      matrices[to + 4] = pa * x + pc * y + matrices[up + 4]!;
      matrices[to + 5] = pb * x + pd * y + matrices[up + 5]!;
    }
  }
}
