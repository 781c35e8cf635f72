import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { n, uniqueId } from './svg/draw';

interface IconSet {
  width?: number;
  height?: number;
  icons: Record<string, { body: string }>;
  aliases?: Record<string, { parent: string }>;
}

/** Read as data: a module of this size takes a second to import. */
const load = (name: string): IconSet =>
  JSON.parse(readFileSync(fileURLToPath(import.meta.resolve(`@iconify-json/${name}/icons.json`)), 'utf8'));
const emojiSet = load('fluent-emoji-flat');
const glyphSet = load('game-icons');

const used = { emoji: new Set<string>(), glyph: new Set<string>() };

/** Names of the emoji and glyphs taken so far, for the credits. */
export function usedIllustrations(): { emoji: string[]; glyph: string[] } {
  return { emoji: [...used.emoji].sort(), glyph: [...used.glyph].sort() };
}

function bodyOf(set: IconSet, name: string, kind: string): string {
  const icon = set.icons[name] ?? set.icons[set.aliases?.[name]?.parent ?? ''];
  if (!icon) throw new Error(`There is no ${kind} named "${name}"`);
  if (!icon.body.includes(' id="')) return icon.body;
  // Two copies in one drawing must not share ids.
  const suffix = uniqueId();
  return icon.body.replace(/ id="([^"]+)"/g, ` id="$1${suffix}"`).replace(/#(SVG[\w-]+)/g, `#$1${suffix}`);
}

export function hasGlyph(name: string): boolean {
  return name in glyphSet.icons;
}

/** A colour illustration in a square of `size` with its upper left corner at x, y. */
export function emoji(name: string, x: number, y: number, size: number, flip = false): string {
  used.emoji.add(name);
  const scale = size / 32;
  const place = flip
    ? `translate(${n(x + size)} ${n(y)}) scale(${-scale} ${scale})`
    : `translate(${n(x)} ${n(y)}) scale(${scale})`;
  return `<g transform="${place}">${bodyOf(emojiSet, name, 'emoji')}</g>`;
}

/** A glyph in one colour in a square of `size`. */
export function glyph(name: string, x: number, y: number, size: number, colour: string): string {
  used.glyph.add(name);
  const place = `translate(${n(x)} ${n(y)}) scale(${size / 512})`;
  return `<g color="${colour}" transform="${place}">${bodyOf(glyphSet, name, 'glyph')}</g>`;
}
