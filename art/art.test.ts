import { describe, expect, it } from 'vitest';
import { buildTables } from '../content';
import { tablePictures } from '../content/pictures';
import type { SkeletonData } from '../src/engine/assets/format';
import { easingNamed } from '../src/engine/motion/easing';
import { draw } from './build/pixels';
import { allSkeletons, missingFigures, sharedSkeletons } from './figures';
import { groupPictures, readPictures } from './groups';
import { allPictures, drawingOf, rows, sourcePictures } from './pictures';

describe('pictures', () => {
  it('are drawn for every path that tables, layouts and code name', () => {
    const missing = [...tablePictures().keys(), ...sourcePictures()].filter(path => !drawingOf(path));
    expect(missing, 'give these a row in art/pictures').toEqual([]);
  });

  it('lie with those that are seen beside them', () => {
    const groups = groupPictures(readPictures(allPictures()));
    const of = (...paths: string[]) => paths.map(path => groups.get(path));
    expect(of('start/petal', 'ui/panel', 'start/cloud')).toEqual(['start', 'first', 'first']);
    expect(of('ui/glow', 'UIMain/frame_bg_orange', 'frame/frame_card_yellow')).toEqual(['kit', 'kit', 'kit']);
    expect(of('UIMain/ic_chat', 'FunUnlock/mail')).toEqual(['main', 'main']);
    expect(of('UIMainWin/UI_Pet/arrow', 'Equip/ic_equip07_01')).toEqual(['UIMainWin/UI_Pet', 'Equip']);
    expect(new Set(of('BattleBG/scene_meadow', 'UIMain/demon_scene_1'))).toHaveLength(1);
    const face = sharedSkeletons()['Spine/Hero/aye']!.slots.find(({ name }) => name === 'face_calm')!;
    expect(of(face.sprite!)[0]).toMatch(/^figures/);
  });

  it('keep room between the borders of those that stretch', () => {
    const broken = Object.entries(rows).filter(([, make]) => {
      const { slice, width, height } = make();
      return slice && (slice[0] + slice[2] >= width || slice[1] + slice[3] >= height);
    });
    expect(broken.map(([path]) => path)).toEqual([]);
  });

  it('leave no hole in the panel of windows, behind which nothing is painted', () => {
    const panel = rows['ui/panel']!();
    const [left, top, right, bottom] = panel.slice!;
    const { width, height, data } = draw(panel, 1);
    const holes: string[] = [];
    for (let y = top; y < height - bottom; y++)
      for (let x = left; x < width - right; x++) if (data[(y * width + x) * 4 + 3] !== 255) holes.push(`${x}, ${y}`);
    expect(holes).toEqual([]);
  });
});

const { skeletons, pictures } = allSkeletons();
const paths = (pattern: RegExp) => Object.keys(skeletons).filter(path => pattern.test(path));

/** What does not fit together in a skeleton: bones, slots and pictures that are named but missing, unknown curves. */
function faults({ bones, slots, animations }: SkeletonData): string[] {
  const found: string[] = [];
  const boneNames = new Set(bones.map(bone => bone.name));
  const slotNames = new Set(slots.map(slot => slot.name));
  for (const slot of slots) {
    if (!boneNames.has(slot.bone)) found.push(`${slot.name} hangs on ${slot.bone}`);
    if (slot.sprite && !pictures[slot.sprite]) found.push(`${slot.name} shows ${slot.sprite}`);
  }
  for (const [name, { bones: moved = {}, slots: shown = {}, duration }] of Object.entries(animations)) {
    for (const bone of Object.keys(moved)) if (!boneNames.has(bone)) found.push(`${name} moves ${bone}`);
    for (const slot of Object.keys(shown)) if (!slotNames.has(slot)) found.push(`${name} shows ${slot}`);
    const lines = [...Object.values(moved), ...Object.values(shown)].flatMap(line => Object.values(line));
    for (const { ease, time } of lines.flat() as { ease?: string; time: number }[]) {
      if (ease && ease !== 'step' && !easingNamed(ease)) found.push(`${name} eases by ${ease}`);
      if (time > duration + 0.001) found.push(`${name} has a key after its end`);
    }
  }
  return [...new Set(found)];
}

describe('figures', () => {
  it('fit together', () => {
    const broken = Object.entries(skeletons).map(([path, skeleton]) => [path, faults(skeleton)] as const);
    expect(broken.filter(([, found]) => found.length)).toEqual([]);
  });

  it('exist for everybody and every skill of the tables', () => {
    const { NpcCfg, MountCfg, SkillCfg } = buildTables();
    expect(missingFigures({ NpcCfg, MountCfg })).toEqual([]);
    expect(missingFigures({ NpcCfg: [{ ...NpcCfg[0]!, spinePath: 'Pet/nobody' }], MountCfg })).toEqual(['Pet/nobody']);
    const acts = new Set(SkillCfg.map(row => `${row['Act']}`).filter(Boolean));
    expect([...acts].filter(act => !skeletons['Hero/aye']!.animations[act])).toEqual([]);
  });

  it('can do all that battles and windows ask of them', () => {
    const asked = ['idle', 'run', 'hurt', 'stun', 'die', 'attack', 'attack2', 'attack3', 'finish', 'skill'];
    const shown = ['ui_idle2', 'ui_show', 'sit_eat'];
    const points = ['top_point', 'hurtpoint', 'firepoint', 'ride_point'];
    for (const path of paths(/^(Hero|Pet|Monster|Boss|Partner)\//)) {
      const { animations, bones } = skeletons[path]!;
      expect(Object.keys(animations), path).toEqual(
        expect.arrayContaining([...asked, ...shown, ...asked.map(name => `ride_${name}`)]),
      );
      expect(
        bones.map(bone => bone.name),
        path,
      ).toEqual(expect.arrayContaining(points));
    }
    for (const path of paths(/^Mount\//)) {
      expect(Object.keys(skeletons[path]!.animations), path).toEqual(
        expect.arrayContaining(asked.map(name => `ride_${name}`)),
      );
    }
  });

  it('tell when a blow can be followed by the next, well before its end', () => {
    for (const path of paths(/^Hero\//)) {
      for (const [name, { events, duration }] of Object.entries(skeletons[path]!.animations)) {
        if (!/attack|finish|skill/.test(name)) continue;
        const combo = events?.find(event => event.name === 'comboframe');
        expect(combo?.time, `${path} ${name}`).toBeLessThan(duration - 0.1);
      }
    }
  });

  it('lose nothing when they share animations', () => {
    const shared = sharedSkeletons();
    for (const [path, skeleton] of Object.entries(skeletons)) {
      const written = shared[`Spine/${path}`]!;
      const animations = written.like ? shared[`Spine/${written.like}`]!.animations : written.animations;
      expect(Object.keys(animations).sort(), path).toEqual(Object.keys(skeleton.animations).sort());
    }
  });
});
