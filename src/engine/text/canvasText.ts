import { published } from '../assets/published';
import { cssFont, fonts, type Ruler, roughRuler } from './fonts';
import { glyphs, MEASURED } from './glyphs';
import { STAR, STAR_WIDTH } from './star';

/** Texts are measured and drawn by canvases from now on, by default those of the page. */
export function useCanvasText(createCanvas = () => document.createElement('canvas')): void {
  glyphs.createContext = size => {
    const canvas = createCanvas();
    canvas.width = canvas.height = size;
    const context = canvas.getContext('2d', { willReadFrequently: true });
    if (!context) throw new Error('There is no 2D canvas for texts');
    return context;
  };
  const context = glyphs.createContext(1);
  // The first thing drawn on any canvas takes a while, and much longer once the GPU is busy.
  context.fillRect(0, 0, 1, 1);
  const ruler: Ruler = {
    width(letter, font) {
      if (letter === STAR) return STAR_WIDTH;
      context.font = cssFont(font, MEASURED);
      return context.measureText(letter).width / MEASURED;
    },
    middle(font) {
      context.font = cssFont(font, MEASURED);
      const box = context.measureText('国');
      // Some platforms measure nothing but widths.
      return (box.actualBoundingBoxAscent - box.actualBoundingBoxDescent) / 2 / MEASURED || roughRuler.middle(font);
    },
  };
  fonts.setRuler(ruler);
}

/** Which characters of a text a font file is for. */
const LETTERS = { latin: 'U+0-7F, U+A5, U+2039-203A', others: 'U+80-A4, U+A6-2038, U+203B-10FFFF' };

/** Loads a font of the game and makes it the first choice for its characters; texts on screen change at once. */
export async function loadGameFont(
  name: string,
  letters: keyof typeof LETTERS = 'others',
  folder = 'font/',
): Promise<void> {
  const address = `url(${folder}${published(`${name}.woff2`)})`;
  const face = await new FontFace(name, address, { unicodeRange: LETTERS[letters] }).load();
  document.fonts.add(face);
  preferFont(name);
}

/** A font that is there becomes the first choice; texts on screen change at once. */
export function preferFont(name: string): void {
  fonts.family = `"${name}", ${fonts.family}`;
  glyphs.reset();
  fonts.renew();
}
