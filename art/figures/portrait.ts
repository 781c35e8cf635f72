import type { SkeletonData } from '../../src/engine/assets/format';
import type { PictureTable } from '../picture';
import { posed } from './pose';

/** Slots that belong to the head. */
const ofHead = /^(hair|head|face_|over)/;

/** Only the head, as it looks at rest. */
export function headOnly(skeleton: SkeletonData, pictures: PictureTable): string {
  return posed({ ...skeleton, slots: skeleton.slots.filter(slot => ofHead.test(slot.name)) }, pictures);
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
