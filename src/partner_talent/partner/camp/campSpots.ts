import type { Point } from '../../../engine';

// Places in the camp scene, from the middle of its left edge.

export const CAMP = { width: 1200, height: 640 };
export const FIRE: Point = { x: 320, y: -184 };

/** Where the hero and the partners stand, these in table order. No figure or gift bubble covers a seat. */
export const heroHome: Point = { x: 215, y: -282 };
export const partnerHomes: readonly Point[] = [
  { x: 560, y: -128 },
  { x: 76, y: -66 },
  { x: 64, y: -298 },
  { x: 690, y: -262 },
  { x: 785, y: -140 },
  { x: 880, y: -262 },
  { x: 1010, y: -160 },
  { x: 1120, y: -250 },
];

/** Where they sit at a feast. */
export const role_pos: Point = { x: 176, y: -196 };
export const posList: readonly Point[] = [
  { x: 464, y: -196 },
  { x: 400, y: -122 },
  { x: 240, y: -122 },
];
