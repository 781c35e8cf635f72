import type { Atlas } from '../assets/Atlas';
import { assets } from '../assets/assets';
import type { Picture } from '../assets/Bundle';
import { indicesFor, setSize } from '../display/quads';
import { effects, Part, type View } from '../display/View';
import { MATRIX, type Pose } from './Pose';
import type { Rig, RigSlot } from './Rig';

/** The contour: copies of the pictures behind the figure, each moved to another side, in a dark shade of their colours. */
const INK = 0x6b3a1e;
const WIDTH = 3.4;
const AROUND = Array.from({ length: 8 }, (_, i) => {
  const angle = (i * Math.PI) / 4;
  return [WIDTH * Math.cos(angle), WIDTH * Math.sin(angle)] as const;
});

/** Its copies lie over each other and under the figure, so what fades loses it first: it would show through. */
class Contour extends Part {
  override get color(): number {
    const color = super.color;
    const alpha = (color >>> 24) / 255;
    return (Math.round(255 * alpha ** 8) << 24) | (color & 0xffffff);
  }
}

/** Slots that follow each other in the draw order and share image and colour are drawn as one part. */
interface Run {
  part: Part;
  contour: Contour | undefined;
  first: number;
  last: number;
  /** Picture that each of its corners was laid out for; -2 for none yet. */
  laidOut: Int16Array;
}

/** Draws a posed skeleton: four corners a slot, moved by its bone. */
export class Figure {
  readonly parts: Part[] = [];
  /** The images that its pictures lie in. */
  readonly images: readonly Atlas[];
  private readonly runs: Run[] = [];
  private readonly pictures: (Picture | null)[];
  /** The four corners of each slot's picture in the space of its bone. */
  private readonly corners: Float32Array;
  /** Some of its images are still on their way. */
  private incomplete = false;

  constructor(
    private readonly rig: Rig,
    view: View,
  ) {
    this.corners = new Float32Array(rig.slots.length * 8);
    this.pictures = rig.pictures.map(path => assets.picture(path));
    this.images = [...new Set(this.pictures.flatMap(picture => picture?.atlas ?? []))];
    this.divide(view);
  }

  /**
   * A figure whose pictures lie in several images stays unseen until all have come or failed, since half of one
   * looks broken. `complete` runs then, if there was anything to wait for.
   */
  awaitImages(complete: () => void): void {
    if (this.images.length < 2 || this.images.every(image => image.loaded)) return;
    this.incomplete = true;
    void Promise.allSettled(this.images.map(image => image.load())).then(() => {
      this.incomplete = false;
      complete();
    });
  }

  private divide(view: View): void {
    const { slots } = this.rig;
    let before: RigSlot | undefined;
    slots.forEach((slot, index) => {
      const run = this.runs.at(-1);
      if (run && before && this.alike(before, slot)) run.last = index;
      else {
        const contour = slot.bare || this.pictures[slot.picture]?.light ? undefined : new Contour(view);
        this.runs.push({ part: new Part(view), contour, first: index, last: index, laidOut: new Int16Array(0) });
      }
      before = slot;
    });
    for (const run of this.runs) {
      const count = run.last - run.first + 1;
      run.laidOut = new Int16Array(count).fill(-2);
      run.part.indices = indicesFor(count);
      setSize(run.part, count * 4, count * 6);
      if (!run.contour) continue;
      run.contour.indices = indicesFor(count * AROUND.length);
      setSize(run.contour, count * AROUND.length * 4, count * AROUND.length * 6);
    }
    this.parts.push(...this.runs.flatMap(({ contour }) => contour ?? []), ...this.runs.map(({ part }) => part));
  }

  private alike(a: RigSlot, b: RigSlot): boolean {
    const looks = a.tint === b.tint && a.alpha === b.alpha && a.bare === b.bare;
    return looks && !a.changes && !b.changes && this.image(a) === this.image(b);
  }

  private image(slot: RigSlot): unknown {
    return this.pictures[slot.picture]?.atlas;
  }

  draw(pose: Pose, tint: number, grey: boolean, white: boolean): void {
    for (const run of this.runs) {
      const { part, first, last } = run;
      const slot = this.rig.slots[first]!;
      part.alpha = this.incomplete ? 0 : pose.opacity(first);
      part.tint = tint === 0xffffff ? slot.tint : multiply(slot.tint, tint);
      part.roundPixels = effects(grey, 0, white, this.pictures[slot.picture]?.light);
      for (let index = first; index <= last; index++) this.place(run, index, pose);
      if (run.contour) surround(run.contour, part, effects(grey));
    }
  }

  private place({ part, first, laidOut }: Run, index: number, pose: Pose): void {
    const { positions } = part;
    const to = (index - first) * 8;
    const shown = pose.pictures[index]!;
    if (shown !== laidOut[index - first]) {
      laidOut[index - first] = shown;
      this.layOut(part, to, index, this.pictures[shown] ?? null);
    }
    const { corners } = this;
    const { matrices } = pose;
    const m = this.rig.slots[index]!.bone * MATRIX;
    const a = matrices[m]!;
    const b = matrices[m + 1]!;
    const c = matrices[m + 2]!;
    const d = matrices[m + 3]!;
    const tx = matrices[m + 4]!;
    const ty = matrices[m + 5]!;
    for (let i = 0; i < 8; i += 2) {
      const x = corners[index * 8 + i]!;
      const y = corners[index * 8 + i + 1]!;
      positions[to + i] = a * x + c * y + tx;
      // The picture's y points down.
      positions[to + i + 1] = -(b * x + d * y + ty);
    }
  }

  /** Corners in the order upper left, upper right, lower right, lower left. A slot without a picture has no area. */
  private layOut(part: Part, to: number, index: number, picture: Picture | null): void {
    const { corners } = this;
    const at = index * 8;
    if (!picture) {
      corners.fill(0, at, at + 8);
      return;
    }
    const slot = this.rig.slots[index]!;
    const cos = Math.cos(slot.angle);
    const sin = Math.sin(slot.angle);
    const left = picture.x - picture.width / 2;
    const top = picture.height / 2 - picture.y;
    const { uvs } = part;
    for (let i = 0; i < 4; i++) {
      const right = i === 1 || i === 2;
      const lower = i > 1;
      const x = (right ? left + picture.w : left) * slot.scaleX;
      const y = (lower ? top - picture.h : top) * slot.scaleY;
      corners[at + i * 2] = slot.x + cos * x - sin * y;
      corners[at + i * 2 + 1] = slot.y + sin * x + cos * y;
      uvs[to + i * 2] = right ? picture.u1 : picture.u0;
      uvs[to + i * 2 + 1] = lower ? picture.v1 : picture.v0;
    }
    part.texture = picture.atlas.texture;
  }
}

function surround(contour: Contour, { texture, alpha, tint, positions, uvs, attributeSize }: Part, look: number): void {
  contour.texture = texture;
  contour.alpha = alpha;
  contour.tint = multiply(tint, INK);
  contour.roundPixels = look;
  const count = attributeSize * 2;
  for (let copy = 0; copy < AROUND.length; copy++) {
    const [dx, dy] = AROUND[copy]!;
    const to = copy * count;
    for (let i = 0; i < count; i += 2) {
      contour.positions[to + i] = positions[i]! + dx;
      contour.positions[to + i + 1] = positions[i + 1]! + dy;
      contour.uvs[to + i] = uvs[i]!;
      contour.uvs[to + i + 1] = uvs[i + 1]!;
    }
  }
}

function multiply(a: number, b: number): number {
  const red = ((a >> 16) * (b >> 16)) / 255;
  const green = (((a >> 8) & 255) * ((b >> 8) & 255)) / 255;
  const blue = ((a & 255) * (b & 255)) / 255;
  return (red << 16) | (green << 8) | blue;
}
