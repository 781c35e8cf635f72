import type { TableBodies } from '../../src/data/store/cells';
import type { SkeletonData } from '../../src/engine/assets/format';
import type { PictureTable } from '../picture';
import { heroes } from './cast/heroes';
import { bosses, monsters } from './cast/monsters';
import { mounts } from './cast/mounts';
import { others, partners } from './cast/partners';
import { pets } from './cast/pets';
import { buildDevices } from './devices';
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

/** The figures that the tables name and nobody has described. */
export function missingFigures({ NpcCfg, MountCfg }: Pick<TableBodies, 'NpcCfg' | 'MountCfg'>): string[] {
  const named = [...NpcCfg.map(row => row.spinePath), ...MountCfg.map(row => row.Spine)];
  return named.filter(path => path && !figures[path] && !mounts[path]);
}

let built: { skeletons: Record<string, SkeletonData>; pictures: PictureTable } | undefined;

/** All skeletons and the pictures of their parts. */
export function allSkeletons(): { skeletons: Record<string, SkeletonData>; pictures: PictureTable } {
  if (built) return built;
  const parts = new Parts('Spine');
  const skeletons: Record<string, SkeletonData> = {};
  for (const [path, look] of Object.entries(figures)) skeletons[path] = buildFigure(look, parts);
  for (const [path, look] of Object.entries(mounts)) skeletons[path] = buildMount(look, parts);
  Object.assign(skeletons, buildDevices(parts, 'figures'));
  built = { skeletons, pictures: parts.pictures };
  return built;
}

/** The party that waits on the login screen. It comes with that screen's few pictures, long before all others. */
const welcome: Record<string, string> = { hero: 'Hero/aye', mage: 'Hero/xiaoman', fox: 'Pet/fox' };

export function startSkeletons(): { skeletons: Record<string, SkeletonData>; pictures: PictureTable } {
  const parts = new Parts('start');
  const skeletons = Object.entries(welcome).map(([name, path]) => {
    const { bones, slots, animations } = buildFigure({ ...figures[path]!, sheet: 'start' }, parts);
    const kept = ['idle', 'ui_idle2', 'ui_show'].map(act => [act, animations[act]!] as const);
    const faded = new Set(kept.flatMap(([, act]) => Object.keys(act.slots ?? {})));
    const seen = slots.filter(slot => slot.sprite && (slot.alpha === undefined || faded.has(slot.name)));
    return [`start/${name}`, { bones, slots: seen, animations: Object.fromEntries(kept) }] as const;
  });
  const used = new Set(skeletons.flatMap(([, { slots }]) => slots.map(slot => slot.sprite)));
  const pictures = Object.entries(parts.pictures).filter(([path]) => used.has(path));
  return { skeletons: Object.fromEntries(skeletons), pictures: Object.fromEntries(pictures) };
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
