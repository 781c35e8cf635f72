import type { Frame } from '../motion';

/** How a figure carries itself. */
export type Gait = 'walk' | 'heavy' | 'hop' | 'float';
/** How it fights: with a blade or club, bow or gun, staff, fists, or by leaping at its prey. */
export type Fight = 'strike' | 'shoot' | 'cast' | 'punch' | 'pounce';

export type Bone =
  | 'figure'
  | 'torso'
  | 'head'
  | 'hair'
  | 'cape'
  | 'wing_b'
  | 'wing_f'
  | 'hand_b'
  | 'hand_f'
  | 'weapon'
  | 'second'
  | 'foot_b'
  | 'foot_f'
  | 'swoosh'
  | 'flash'
  | 'shadow'
  | 'star_1'
  | 'star_2'
  | 'star_3';
export type Moment = Frame<Bone>;

export const sine = 'sineInOut';
