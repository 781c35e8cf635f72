/*
 * Turns a FigureLook into skeleton data: a common set of bones, a fixed list of slots and the
 * animations for the chosen gait and fight. buildFigure first lets headOf bring people's and
 * beasts' heads into one shape, then draws the parts through parts.slot and finally adjusts single
 * bones to the look. A part that the look lacks still gets an empty slot, so figures share the
 * same slot names and order. Drawings count y downward and bones upward, which is why signs flip
 * where a drawn position becomes a slot's.
 */
import type { BoneData, SkeletonData, SlotData } from '../../src/engine/assets/format';
import type { Sheet } from '../picture';
import { glow, group, path, star } from '../svg/draw';
import { acts, type Fight, type Gait } from './acts';
import { type Beast, type BeastHead, beasts, crownOn } from './beasts';
import {
  type BodyLook,
  boot,
  cape,
  drawBody,
  hand,
  hidesFeet,
  shadow,
  type Tail,
  tail,
  type Wings,
  wing,
} from './body';
import { type FaceKind, faces } from './face';
import { glasses, hairBehind, headFromBehind, type PersonHead, peach, personHead } from './head';
import { allMoods } from './motion';
import type { Parts } from './parts';
import { type Weapon, weapons } from './weapons';

/** How a two-legged figure looks and moves. Colours are "#rrggbb". */
export interface FigureLook {
  /**
   * The presence of the key beast decides which of the two forms it is. A beast's fur also colours
   * the hands if none are given.
   */
  head: PersonHead | { beast: Beast; fur?: string; light?: string; crown?: boolean };
  body: BodyLook;
  /** Skin or fur of the hands; that of the head if absent. */
  hands?: string;
  /** Absent for those who float. */
  boots?: string;
  cape?: string;
  /**
   * Shares its slot with the cape and is left out when there is one.
   */
  tail?: [kind: Tail, colour: string, tip?: string];
  wings?: [kind: Wings, colour: string];
  weapon?: [kind: Weapon, colour?: string, trim?: string];
  /** In the hand that is farther from the enemy. */
  second?: [kind: Weapon, colour?: string, trim?: string];
  /** Degrees that the resting weapon leans to the front. */
  lean?: number;
  fight: Fight;
  gait: Gait;
  /** 1 for people. */
  size?: number;
  /** Seen from behind. */
  away?: boolean;
  /** Further names for animations. */
  also?: Record<string, string>;
  sheet: Sheet;
}

/**
 * The rest pose of a figure of size 1, with parents listed before their children. buildFigure
 * copies the entries and replaces single fields by bone name, so this list stays as it is.
 */
const bones: BoneData[] = [
  { name: 'root' },
  { name: 'shadow', parent: 'root', y: 2 },
  { name: 'figure', parent: 'root' },
  { name: 'foot_b', parent: 'figure', x: -23, y: 4 },
  { name: 'foot_f', parent: 'figure', x: 18, y: 4 },
  { name: 'torso', parent: 'figure', y: 15 },
  { name: 'cape', parent: 'torso', x: -8, y: 68 },
  { name: 'wing_b', parent: 'torso', x: 24, y: 54 },
  { name: 'wing_f', parent: 'torso', x: -24, y: 54 },
  { name: 'hand_b', parent: 'figure', x: -42, y: 54 },
  { name: 'second', parent: 'hand_b', angle: 14 },
  { name: 'hand_f', parent: 'figure', x: 44, y: 54 },
  { name: 'weapon', parent: 'hand_f' },
  { name: 'head', parent: 'torso', y: 74 },
  { name: 'hair', parent: 'head' },
  { name: 'face', parent: 'head' },
  { name: 'top_point', parent: 'head', y: 124 },
  { name: 'star_1', parent: 'top_point', y: -14 },
  { name: 'star_2', parent: 'top_point', y: -14 },
  { name: 'star_3', parent: 'top_point', y: -14 },
  { name: 'hurtpoint', parent: 'torso', y: 44 },
  { name: 'firepoint', parent: 'figure', x: 86, y: 74 },
  { name: 'flash', parent: 'figure', x: 92, y: 74 },
  { name: 'swoosh', parent: 'figure', x: 36, y: 72 },
  { name: 'ride_point', parent: 'root', y: 18 },
];

/** The bright arc behind a swung blade, open to the left. */
const swoosh =
  path('M-40 -112Q70 -120 112 -30Q138 36 84 94Q112 20 82 -28Q46 -92 -40 -112Z', '#ffffff', 'opacity=".7"') +
  path('M12 -108Q82 -92 106 -22Q122 30 88 82Q108 20 84 -26Q60 -76 12 -108Z', '#FFF3B0');
const flash =
  glow(0, 0, 52, '#FFE98A', 0.95, 0.08) +
  path(star(0, 0, 40, 8, 4, 0), '#FFF6C4') +
  path(star(0, 0, 22, 7, 4, 45), '#ffffff');
const dizzy = path(star(0, 0, 14), '#FFD93B', 'stroke="#C77E10" stroke-width="4" stroke-linejoin="round"');

/**
 * Hands take the look's own colour first, then that of the fur or skin, then a default.
 */
function headOf(look: FigureLook): BeastHead & { hand: string; glasses?: boolean } {
  const { head } = look;
  if ('beast' in head) {
    const made: BeastHead = beasts[head.beast](head.fur, head.light);
    const top = made.top ?? 120;
    // The crown may sit lower than the top, for instance between ears, but the height must cover
    // both. With a top of 120 and no crownAt it is drawn at -110 and the height becomes 158.
    const crowned = head.crown
      ? { draw: made.draw + crownOn(10 - (made.crownAt ?? top)), top: Math.max(top, (made.crownAt ?? top) + 38) }
      : {};
    return { ...made, ...crowned, hand: look.hands ?? head.fur ?? '#FFD9AE' };
  }
  // Heights above the head's bone for hats that stick out; other hats and bare heads count as 134.
  // They decide where top_point goes, so a new tall hat needs an entry here.
  const tall: Partial<Record<string, number>> = {
    wizard: 176,
    cook: 168,
    crown: 148,
    ice: 146,
    feather: 150,
    firework: 150,
  };
  return {
    draw: look.away ? headFromBehind(head) : personHead(head),
    behind: hairBehind(head),
    face: 'person',
    top: tall[head.hat ?? ''] ?? 134,
    hand: look.hands ?? head.skin ?? peach,
    over: head.glasses ? glasses : '',
  };
}

/** The features of a face, one slot for each; all but the calm ones wait unseen. */
export function faceSlots(parts: Parts, kind: FaceKind, at: [number, number], scale: number, sheet: Sheet): SlotData[] {
  return allMoods.map(mood => {
    const slot = parts.slot(`face_${mood}`, 'face', 'face', [-52, -34, 60, 48], faces[kind][mood], sheet);
    // Scaling happens around the face's own origin, so the slot's offset shrinks along with the
    // picture. The place comes in drawing coordinates and is negated: with [0, -50], a slot offset
    // of 10 and scale 0.8, y becomes 58.
    return {
      ...slot,
      bare: true,
      x: at[0] + slot.x! * scale,
      y: -at[1] + slot.y! * scale,
      ...(scale !== 1 && { scaleX: scale, scaleY: scale }),
      ...(mood !== 'calm' && { alpha: 0 }),
    };
  });
}

/** Puts a figure together. It looks to the right and stands on 0,0; people are about 210 high. */
export function buildFigure(look: FigureLook, parts: Parts): SkeletonData {
  const { sheet, body, gait, fight } = look;
  const head = headOf(look);
  const size = look.size ?? 1;
  const none = (name: string, bone: string): SlotData => ({ name, bone });
  // Missing or empty markup gives a slot with just a name and a bone, and parts.slot isn't called
  // for it.
  const part = (
    name: string,
    bone: string,
    kind: string,
    box: [number, number, number, number],
    draw: string | undefined,
    light = false,
  ) => (draw ? parts.slot(name, bone, kind, box, draw, sheet, light) : none(name, bone));
  const held = (item: FigureLook['weapon']) => item && weapons[item[0]](item[1] as never, item[2] as never);
  const feet = look.boots && !hidesFeet(body.dress) ? boot(look.boots) : undefined;
  // From back to front: wings, hair and cape lie behind the body, the face over the head. Seen
  // from behind, the face slots keep name and bone but lose their pictures. Swoosh, flash and
  // stars start at alpha 0.
  const slots: SlotData[] = [
    { ...part('shadow', 'shadow', 'base', [-64, -13, 64, 13], shadow), bare: true },
    part('wing_b', 'wing_b', 'wing', [-14, -76, 86, 30], look.wings && group('scale(-1 1)', wing(...look.wings))),
    part('wing_f', 'wing_f', 'wing', [-86, -76, 14, 30], look.wings && wing(...look.wings)),
    part('hair', 'hair', 'hair', [-110, -150, 110, 74], head.behind),
    part(
      'cape',
      'cape',
      'cape',
      [-80, -70, 40, 80],
      look.cape ? cape(look.cape) : look.tail && group('translate(-16 50)', tail(...look.tail)),
    ),
    part('second', 'second', 'weapon', [-60, -140, 60, 70], held(look.second)),
    { ...part('swoosh', 'swoosh', 'base', [-44, -122, 136, 98], swoosh, true), alpha: 0 },
    part('foot_b', 'foot_b', 'foot', [-22, -28, 30, 6], feet),
    part('foot_f', 'foot_f', 'foot', [-22, -28, 30, 6], feet),
    part('torso', 'torso', 'body', [-62, -92, 62, 30], drawBody(body)),
    part('weapon', 'weapon', 'weapon', [-60, -140, 60, 70], held(look.weapon)),
    part('hand_f', 'hand_f', 'hand', [-20, -20, 20, 20], hand(head.hand)),
    part('head', 'head', 'head', [-92, -194, 92, 30], head.draw),
    ...faceSlots(parts, head.face, head.at ?? [0, -50], head.scale ?? 1, sheet).map(slot =>
      look.away ? { name: slot.name, bone: slot.bone } : slot,
    ),
    part('over', 'face', 'over', [-60, -80, 60, 20], head.over),
    part('hand_b', 'hand_b', 'hand', [-20, -20, 20, 20], hand(head.hand)),
    ...[1, 2, 3].map(i => ({ ...part(`star_${i}`, `star_${i}`, 'base', [-17, -17, 17, 17], dizzy), alpha: 0 })),
    { ...part('flash', 'flash', 'base', [-52, -52, 52, 52], flash, true), alpha: 0 },
  ];
  // An explicit lean of 0 is kept, as ?? replaces only a missing one. The angle is negated below
  // because positive angles turn to the left, away from the enemy.
  const lean = look.lean ?? { strike: 38, cast: 20, shoot: 6, punch: 0, pounce: 30 }[fight];
  // Size is set on the root so that everything below it grows together. top_point sits 4 above the
  // head: 180 for a wizard's hat.
  const own: Record<string, Partial<BoneData>> = {
    root: size === 1 ? {} : { scaleX: size, scaleY: size },
    weapon: lean ? { angle: -lean } : {},
    top_point: { y: (head.top ?? 124) + 4 },
    ...(fight === 'cast' && { hand_f: { x: 52 } }),
    ...(gait === 'float' && { figure: { y: 16 } }),
  };
  const animations = acts(gait, fight);
  // A further name points to the same animation object, not to a copy. The known name must come
  // from acts or from an earlier entry of also.
  for (const [name, known] of Object.entries(look.also ?? {})) animations[name] = animations[known]!;
  return { bones: bones.map(bone => ({ ...bone, ...own[bone.name] })), slots, animations };
}
