/**
 * Texts on paper are painted in dark inks, whatever light colour a table, a text or a window names: the name stays,
 * and the hue, too.
 */
const inks = new Map(
  Object.entries({
    '8D562C': 0x6b3a17,
    BB7736: 0x965a22,
    // White has no hue to keep: as grey it would look locked.
    FFFFFF: 0x6b3a17,
    // Gain, lack, reward.
    '00AB65': 0x007a48,
    EE0404: 0xc81e0e,
    E58A00: 0xb45f00,
    // Qualities. The plainest lies on the darkest paper.
    CFCDCD: 0x5f5750,
    '1DA16B': 0x0a7f4e,
    '02C173': 0x0a7f4e,
    '588FBA': 0x2f6fbf,
    '5A90FF': 0x2f6fbf,
    C154C8: 0x9b2fa8,
    DE53E7: 0x9b2fa8,
    FAAC3D: 0xb45f00,
    FF9000: 0xb45f00,
    D95831: 0xb8401c,
  }).map(([color, ink]) => [Number.parseInt(color, 16), ink]),
);

/** Luminance of the lightest paper, and how much it must exceed an ink's. */
const PAPER = 0.96;
const CONTRAST = 4.4;

const linear = (part: number) => (part <= 10 ? part / 3295 : ((part / 255 + 0.055) / 1.055) ** 2.4);

function luminance(color: number): number {
  return 0.2126 * linear(color >> 16) + 0.7152 * linear((color >> 8) & 255) + 0.0722 * linear(color & 255);
}

/** What is painted for a colour on paper: its ink, or for any other colour a shade dark enough to be read. */
export function inkOnPaper(color: number): number {
  let ink = inks.get(color);
  if (ink === undefined) {
    ink = color;
    while ((PAPER + 0.05) / (luminance(ink) + 0.05) < CONTRAST) {
      ink = [16, 8, 0].reduce((sum, shift) => sum | (Math.floor(((ink! >> shift) & 255) * 0.96) << shift), 0);
    }
    inks.set(color, ink);
  }
  return ink;
}

/** Luminance of the dark plates, and how much a text on them must exceed it. */
const PLATE = 0.035;
const GLOW = 4.5;
const glowing = new Map<number, number>();

/** What is painted for a colour on a dark plate: full red and deep blues become lighter, all else stays. */
export function inkOnPlate(color: number): number {
  let ink = glowing.get(color);
  if (ink === undefined) {
    ink = color;
    while ((luminance(ink) + 0.05) / (PLATE + 0.05) < GLOW) {
      ink = [16, 8, 0].reduce((sum, shift) => {
        const part = (ink! >> shift) & 255;
        return sum | (Math.ceil(part + (255 - part) * 0.04) << shift);
      }, 0);
    }
    glowing.set(color, ink);
  }
  return ink;
}
