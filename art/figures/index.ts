import type { SkeletonData } from '../../src/engine/assets/format';
import type { PictureTable } from '../picture';
import { heroes } from './cast/heroes';
import { bosses, monsters } from './cast/monsters';
import { mounts } from './cast/mounts';
import { others, partners } from './cast/partners';
import { pets } from './cast/pets';
import { buildFigure, type FigureLook } from './figure';
import { buildMount } from './mount';
import { Parts } from './parts';

/** Every two-legged figure by the path of its skeleton in the bundle "Spine". */
export const figures: Record<string, FigureLook> = {
  ...heroes,
  ...pets,
  ...monsters,
  ...bosses,
  ...partners,
  ...others,
};

let built: { skeletons: Record<string, SkeletonData>; pictures: PictureTable } | undefined;

/** All skeletons and the pictures of their parts. */
export function allSkeletons(): { skeletons: Record<string, SkeletonData>; pictures: PictureTable } {
  if (built) return built;
  const parts = new Parts();
  const skeletons: Record<string, SkeletonData> = {};
  for (const [path, look] of Object.entries(figures)) skeletons[path] = buildFigure(look, parts);
  for (const [path, look] of Object.entries(mounts)) skeletons[path] = buildMount(look, parts);
  built = { skeletons, pictures: parts.pictures };
  return built;
}

/** The same skeletons for the bundle file: equal sets of animations are written once and shared. */
export function sharedSkeletons(): Record<string, SkeletonData> {
  const first = new Map<string, string>();
  return Object.fromEntries(
    Object.entries(allSkeletons().skeletons).map(([path, skeleton]) => {
      const key = JSON.stringify([
        skeleton.animations,
        skeleton.bones.map(bone => bone.name),
        skeleton.slots.map(slot => slot.name),
      ]);
      const like = first.get(key);
      if (!like) first.set(key, path);
      return [`Spine/${path}`, like ? { ...skeleton, animations: {}, like } : skeleton];
    }),
  );
}
