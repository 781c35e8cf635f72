import type { Key, SkeletonData } from '../../src/engine/assets/format';
import { easingNamed } from '../../src/engine/motion/easing';
import type { PictureTable } from '../picture';
import { n } from '../svg/draw';

/** What a timeline says at a moment. */
export function valueAt(keys: Key[], time: number): number {
  const next = keys.findIndex(key => key.time > time);
  if (next < 0) return keys.at(-1)!.value;
  if (next === 0) return keys[0]!.value;
  const [from, to] = [keys[next - 1]!, keys[next]!];
  if (from.ease === 'step') return from.value;
  const share = (time - from.time) / (to.time - from.time);
  return from.value + (to.value - from.value) * easingNamed(from.ease ?? 'linear')!(share);
}

/** A figure at a moment of an animation as SVG around 0,0, for contact sheets and still pictures. */
export function posed(skeleton: SkeletonData, pictures: PictureTable, name = '', time = 0): string {
  const animation = skeleton.animations[name];
  const places = new Map<string, string>();
  for (const bone of skeleton.bones) {
    const lines = animation?.bones?.[bone.name];
    const get = (line: 'x' | 'y' | 'angle' | 'scaleX' | 'scaleY', neutral: number) =>
      lines?.[line] ? valueAt(lines[line], time) : neutral;
    const x = (bone.x ?? 0) + get('x', 0);
    const y = (bone.y ?? 0) + get('y', 0);
    const angle = (bone.angle ?? 0) + get('angle', 0);
    const [sx, sy] = [(bone.scaleX ?? 1) * get('scaleX', 1), (bone.scaleY ?? 1) * get('scaleY', 1)];
    places.set(
      bone.name,
      `${places.get(bone.parent ?? '') ?? ''}translate(${n(x)} ${n(-y)})rotate(${n(-angle)})scale(${sx.toFixed(3)} ${sy.toFixed(3)})`,
    );
  }
  return skeleton.slots
    .map(slot => {
      const lines = animation?.slots?.[slot.name];
      const alpha = lines?.alpha ? valueAt(lines.alpha, time) : (slot.alpha ?? 1);
      const sprite = lines?.sprite
        ? (lines.sprite.filter(key => key.time <= time).at(-1)?.value ?? slot.sprite)
        : slot.sprite;
      if (!sprite || alpha <= 0) return '';
      const { width, height, body } = pictures[sprite]!();
      const place = `${places.get(slot.bone)}translate(${n(slot.x ?? 0)} ${n(-(slot.y ?? 0))})rotate(${n(-(slot.angle ?? 0))})scale(${slot.scaleX ?? 1} ${slot.scaleY ?? 1})translate(${-width / 2} ${-height / 2})`;
      return `<g transform="${place}"${alpha < 1 ? ` opacity="${n(alpha)}"` : ''}>${body}</g>`;
    })
    .join('');
}
