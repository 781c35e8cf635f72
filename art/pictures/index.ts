import { allSkeletons } from '../figures';
import type { PictureTable } from '../picture';
import { kitPictures } from './kit';
import { sceneryPictures } from './scenery';

/** Every picture of the game by its path. */
export function allPictures(): PictureTable {
  return { ...kitPictures, ...sceneryPictures, ...allSkeletons().pictures };
}
