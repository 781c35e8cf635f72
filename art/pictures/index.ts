import type { PictureTable } from '../picture';
import { kitPictures } from './kit';

/** Every picture of the game by its path. */
export function allPictures(): PictureTable {
  return { ...kitPictures };
}
