import { effects } from './effects';
import { toMp3 } from './mp3';
import { music } from './music';

/** All sounds by their paths in the bundle "Sound". Music comes first, since it takes longest to play. */
const sounds = { ...music, ...effects };
export const soundPaths = Object.keys(sounds);

/** The sound of a path as an MP3 file. */
export const recorded = (path: string): Uint8Array => toMp3(sounds[path]!(), path.startsWith('Music/') ? 56 : 48);
