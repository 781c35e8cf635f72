import { type Font, fonts } from './fonts';

/** A character in the names of equipment. The game's fonts lack it, so the game draws it as round as their letters. */
export const STAR = '★';
/** How wide it is, how far its points reach from the middle, and how round they are: parts of the font size. */
export const STAR_WIDTH = 0.88;
const REACH = 0.38;
const ROUNDNESS = 0.08;

/** How far it reaches from the pen's place, as `measureText` tells it of letters. */
export function measureStar(font: Font, size: number) {
  const middle = fonts.middle(font);
  const reach = REACH + ROUNDNESS / 2;
  return { left: 0, right: STAR_WIDTH * size, above: (middle + reach) * size, below: (reach - middle) * size };
}

/** Draws it with the pen at a place on the baseline, `outline` pixels thicker on all sides. */
export function drawStar(
  context: CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D,
  x: number,
  y: number,
  font: Font,
  size: number,
  outline: number,
): void {
  context.beginPath();
  for (let corner = 0; corner < 10; corner++) {
    const reach = (corner % 2 ? REACH / 2 : REACH) * size;
    const angle = (corner * Math.PI) / 5;
    const middle = y - fonts.middle(font) * size;
    context.lineTo(x + (STAR_WIDTH / 2) * size + reach * Math.sin(angle), middle - reach * Math.cos(angle));
  }
  context.closePath();
  context.lineWidth = ROUNDNESS * size + outline * 2;
  context.lineJoin = 'round';
  context.stroke();
  context.fill();
}
