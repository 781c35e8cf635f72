import { cssFont, fonts, type Ruler } from './fonts';
import { glyphs } from './glyphs';
import { renewFonts } from './TextBase';

const SIZE = 100;

/** Texts are measured and drawn by the page's canvas from now on. */
export function useCanvasText(): void {
  glyphs.createContext = size => {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = size;
    const context = canvas.getContext('2d', { willReadFrequently: true });
    if (!context) throw new Error('The page gives no 2D canvas for texts');
    return context;
  };
  const context = glyphs.createContext(1);
  const ruler: Ruler = {
    width(letter, font) {
      context.font = cssFont(font, SIZE);
      return context.measureText(letter).width / SIZE;
    },
    middle(font) {
      context.font = cssFont(font, SIZE);
      const box = context.measureText('国');
      return (box.actualBoundingBoxAscent - box.actualBoundingBoxDescent) / 2 / SIZE;
    },
  };
  fonts.setRuler(ruler);
  renewFonts();
}

/** Which letters of a text a font file is for. */
const LETTERS = { latin: 'U+0-7F', others: 'U+80-10FFFF' };

/** Loads a font file and makes it the first choice for its letters; texts on screen change at once. */
export async function loadGameFont(
  name: string,
  address: string,
  letters: keyof typeof LETTERS = 'others',
): Promise<void> {
  const face = await new FontFace(name, `url(${address})`, { unicodeRange: LETTERS[letters] }).load();
  document.fonts.add(face);
  fonts.family = `"${name}", ${fonts.family}`;
  glyphs.reset();
  renewFonts();
}
