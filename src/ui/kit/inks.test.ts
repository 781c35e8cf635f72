import { expect, it } from 'vitest';
import { inkOnPaper } from './inks';

const part = (color: number, shift: number) => {
  const value = ((color >> shift) & 255) / 255;
  return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
};
const luminance = (color: number) => 0.2126 * part(color, 16) + 0.7152 * part(color, 8) + 0.0722 * part(color, 0);
const contrast = (a: number, b: number) => (luminance(a) + 0.05) / (luminance(b) + 0.05);

it('every colour that a table may name can be read on a card and in a well', () => {
  const named = [0x8d562c, 0xbb7736, 0x00ab65, 0xe58a00, 0xfaac3d, 0xffd409, 0x0fe263, 0x6ccbe7, 0xde53e7, 0xffffff];
  for (const color of named) {
    expect(contrast(0xfffbea, inkOnPaper(color)), color.toString(16)).toBeGreaterThan(4.2);
    expect(contrast(0xf3d9a0, inkOnPaper(color)), color.toString(16)).toBeGreaterThan(3);
  }
});
