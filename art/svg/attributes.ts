/*
 * Turns an ability into a white SVG sign with a dark shadow, by looking up the name of its glyph.
 * For resistance, a shield takes the place of the glyph, which then sits on it, small and dark.
 */
import type { BASE_ATTR } from '../../src/core/Enums';
import { glyph } from '../library';
import { path } from './draw';

type Attribute = keyof typeof BASE_ATTR;

/**
 * Checked against the attributes without widening the type, so the ability type below holds just
 * these keys.
 */
const marks = {
  multMaxHp: 'heart-plus',
  multAtk: 'broadsword',
  multDef: 'checked-shield',
  multAgi: 'wingfoot',
  vampRate: 'fangs',
  critRate: 'bullseye',
  avoidRate: 'dodging',
  comboRate: 'triple-scratches',
  counterRate: 'shield-reflect',
  stunRate: 'knocked-out-stars',
  damAddRate: 'crossed-swords',
  critDamAddRate: 'spiky-explosion',
  healAddRate: 'healing',
  partnerAddRate: 'paw-print',
} satisfies Partial<Record<Attribute, string>>;

/** What somebody can do more of. */
export type Ability = keyof typeof marks;

/** The white sign of an attribute, for coloured tiles. What withstands an ability bears its sign on a shield. */
export function attributeSign(ability: Ability, size: number, withstands = false): string {
  const draw = (x: number, y: number, colour: string) => {
    if (!withstands) return glyph(marks[ability], x, y, size, colour);
    const at = `transform="translate(${x} ${y}) scale(${size / 60})"`;
    return path('M30 1L56 9V29Q55 49 30 59Q5 49 4 29V9Z', colour, at);
  };
  const inner = size * 0.58;
  // The shadow must come first. At size 60 it lies at 2, 5 and the white shape at 2, 2, so 3 units
  // show below.
  return (
    draw(size / 30, size / 12, '#4A2410') +
    draw(size / 30, size / 30, '#ffffff') +
    (withstands ? glyph(marks[ability], size * 0.243, size * 0.2, inner, '#4A2410') : '')
  );
}
