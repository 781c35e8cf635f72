import type { SkeletonData } from '../../src/engine/assets/format';
import type { PictureTable } from '../picture';
import { clipped, ellipse } from '../svg/draw';
import { posed } from './pose';

/** Slots that belong to the head. */
const ofHead = /^(hair|head|face_|over)/;

/** Long hair ends in a bow below the chin, so that the face stays large. */
const bust = ellipse(110, 70, 118, 90, '#fff');

/** Only the head, as it looks at rest. `person`: what hangs behind it is hair. */
export function headOnly(skeleton: SkeletonData, pictures: PictureTable, person = false): string {
  const slots = skeleton.slots.filter(slot => ofHead.test(slot.name));
  const hair = person && slots.find(slot => slot.name === 'hair')?.sprite;
  const cut = hair ? { [hair]: () => ({ ...pictures[hair]!(), body: clipped(bust, pictures[hair]!().body) }) } : {};
  return posed({ ...skeleton, slots }, { ...pictures, ...cut });
}

/** The whole figure without its shadow, at a moment of an animation. */
export function wholeFigure(skeleton: SkeletonData, pictures: PictureTable, animation = '', time = 0): string {
  return posed(
    { ...skeleton, slots: skeleton.slots.filter(slot => slot.name !== 'shadow') },
    pictures,
    animation,
    time,
  );
}
