import type { Content } from '../content';

/** Fighters, skills and everything that decides a battle. */
export const battle: Content = {};
