/*
 * Composes SVG markup for each pairing of a kind of face and a mood, once, when the module loads.
 * Small functions draw one eye, lid or brow at a given x, helpers such as both and pair repeat
 * them for the two eyes of a kind, and the tables join the pieces into whole faces. The eyes lie
 * on y 0 and y grows downward, so brows have negative y and mouths positive. SVG paints in the
 * order of the text, so a piece joined later covers an earlier one. A mood is a complete picture,
 * so closed eyes needn't hide open ones.
 */
import { circle, ellipse, group, line, path } from '../svg/draw';

/** Looks of a drawn face. They are pictures of their own over the head, so that a figure can blink and grimace. */
export type Mood = 'calm' | 'blink' | 'happy' | 'fierce' | 'hurt' | 'dizzy' | 'sleep' | 'sad' | 'eat';

/**
 * Outlines, pupils and brows of the living kinds share this colour, while machines use their lamp
 * colours instead.
 */
const ink = '#43261B';
/**
 * The middle between the eyes is 5, not 0, which turns the face to the right. Noses and mouths are
 * centred near the same x and have to move along if these change.
 */
const [left, right] = [-15, 25];

const eye = (x: number) =>
  ellipse(x, 0, 6.4, 9.2, ink) + circle(x + 2, -3.6, 2.7, '#fff') + circle(x - 2, 3.8, 1.4, '#fff', 'opacity=".75"');
/**
 * The curve sags to y 3.5 in its middle, so the eye looks shut. Frogs, birds, animals and plain
 * faces use it too.
 */
const lid = (x: number) => line(`M${x - 7} 1Q${x} 6 ${x + 7} 1`, ink, 3.6);
/**
 * The same kind of stroke as the lid but bent upward, to y -2.5 in the middle, which reads as
 * laughing.
 */
const smileEye = (x: number) => line(`M${x - 7.5} 3Q${x} -8 ${x + 7.5} 3`, ink, 4);
/**
 * A chevron whose tip points to the right for side 1 and to the left for -1. The left eye takes 1
 * and the right one -1, so that both point inward; this is why it is called per eye and not
 * through both or pair, which pass on x alone.
 */
const squeeze = (x: number, side: number) => line(`M${x - 6 * side} -6L${x + 5 * side} 0L${x - 6 * side} 6`, ink, 4);
/**
 * After the starting point the path is relative, so x moves the whole coil. The radii grow from
 * 2.6 to 8.4, winding it outward.
 */
const swirl = (x: number) =>
  line(`M${x} 0a2.6 2.6 0 0 1 -4.4 -1.6a5 5 0 0 1 9.4 -1.2a7 7 0 0 1 -5.4 9.2a8.4 8.4 0 0 1 -9 -7.6`, ink, 2.9);
/**
 * Begins 4 below the eye line and is 13 long. Callers shift x outward, as with left - 8, so that
 * it runs beside the eye and not across it.
 */
const tear = (x: number) => path(`M${x} 4q6 9 0 13q-6 -4 0 -13Z`, '#6FC8F5');

/**
 * The stroke is drawn around its own middle and moved afterwards, so the tilt doesn't shift it.
 * Positive degrees turn clockwise: on the left eye 20 lowers the inner end and looks angry, -22
 * raises it and looks sad. The right eye needs the opposite sign.
 */
const brow = (x: number, tilt: number, y = -17) =>
  group(`translate(${x} ${y}) rotate(${tilt})`, line('M-7 1Q0 -3 7 1', ink, 3.6));
/**
 * Placed outside the eyes, at -26 and 36. The fierce face goes without them.
 */
const cheeks =
  ellipse(left - 11, 13, 8, 5, '#FF7F6E', 'opacity=".42"') + ellipse(right + 11, 13, 8, 5, '#FF7F6E', 'opacity=".42"');
const nose = ellipse(6, 9, 3.4, 2.6, '#C9714B', 'opacity=".55"');

const both = (draw: (x: number) => string) => draw(left) + draw(right);
/**
 * Centred on x 6, under the middle of the eyes. They are shared by people and plain faces, so a
 * change here shows in both.
 */
const mouths = {
  smile: line('M-4 19Q6 27 16 19', ink, 3.4),
  open:
    path('M-7 17Q6 22 19 17Q17 34 6 34Q-5 34 -7 17Z', '#8E2B2B') +
    path('M-1 30Q6 25 13 30Q9 34 6 34Q2 34 -1 30Z', '#FF8F84'),
  shout:
    path('M-5 18Q6 13 17 18Q19 33 6 33Q-7 33 -5 18Z', '#8E2B2B') +
    path('M-2.5 18.4Q6 15 14.5 18.4L13 21.6Q6 19 -1 21.6Z', '#fff'),
  ouch: line('M-7 25Q-3 19 1 24T9 24T18 23', ink, 3.6),
  small: ellipse(6, 24, 4.4, 5.4, '#8E2B2B'),
  frown: line('M-3 26Q6 18 15 26', ink, 3.4),
  chew: ellipse(6, 22, 9, 6, '#8E2B2B') + ellipse(22, 20, 8, 6, '#FF9D7E', 'opacity=".5"'),
};

/** Whose features: people's; animals' with dots for eyes; plain ones, the same without a snout; frogs', wide apart and high up; dark or wild ones' with white eyes and fangs; machines'. */
export type FaceKind = 'person' | 'animal' | 'plain' | 'frog' | 'wild' | 'bird' | 'machine';

/** Features around 0,0, between the eyes. They look to the right, where the enemy stands. */
const person: Record<Mood, string> = {
  calm: cheeks + both(eye) + brow(left, -4) + brow(right, 4) + nose + mouths.smile,
  blink: cheeks + both(lid) + brow(left, -4, -15) + brow(right, 4, -15) + nose + mouths.smile,
  happy: cheeks + both(smileEye) + brow(left, -8, -19) + brow(right, 8, -19) + nose + mouths.open,
  fierce: both(eye) + brow(left, 20, -14) + brow(right, -20, -14) + nose + mouths.shout,
  hurt: cheeks + squeeze(left, 1) + squeeze(right, -1) + brow(left, -18) + brow(right, 18) + mouths.ouch,
  dizzy: cheeks + both(swirl) + brow(left, -16) + brow(right, 16) + mouths.small,
  sleep: cheeks + both(lid) + mouths.frown,
  sad: cheeks + both(eye) + brow(left, -22) + brow(right, 22) + tear(left - 8) + tear(right + 9) + nose + mouths.frown,
  eat: cheeks + both(smileEye) + brow(left, -8, -17) + brow(right, 8, -17) + mouths.chew,
};

/**
 * Eyes 48 apart instead of the 40 of people, with their middle at 4. Animals, plain faces, wild
 * ones, birds and machines are built on these.
 */
const [near, far] = [-20, 28];
const pair = (draw: (x: number) => string) => draw(near) + draw(far);
const dotEye = (x: number) => ellipse(x, 0, 6.6, 8.6, ink) + circle(x + 2, -3.2, 2.6, '#fff');
/**
 * Ends at y 21 in its middle, where the short stroke of several muzzles begins.
 */
const snout = path('M-5 12Q4 8 13 12Q13 19 4 21Q-5 19 -5 12Z', ink) + ellipse(2, 13, 3, 1.4, '#fff', 'opacity=".5"');
const blush =
  ellipse(near - 14, 14, 8, 5, '#FF7F6E', 'opacity=".4"') + ellipse(far + 12, 14, 8, 5, '#FF7F6E', 'opacity=".4"');
/**
 * The stroke from 21 to 25 at x 4 ties the mouth to the snout, so the two have to be moved
 * together. The growl has none, since its open mouth starts right below the snout.
 */
const muzzles = {
  calm: line('M-6 26Q-1 31 4 25Q9 31 14 26M4 21V25', ink, 3.2),
  open:
    path('M-7 25Q4 29 15 25Q13 41 4 41Q-5 41 -7 25Z', '#8E2B2B') +
    ellipse(4, 37, 5, 3.4, '#FF8F84') +
    line('M4 21V25', ink, 3),
  growl:
    path('M-10 25Q4 20 18 25Q18 38 4 38Q-10 38 -10 25Z', '#8E2B2B') +
    path('M-8 24.6L-4.6 32L-1 23.5ZM9 23.5L12.6 32L16 24.6Z', '#fff'),
  ouch: line('M-9 31Q-4 25 0 30T9 30T17 28', ink, 3.4),
  small: ellipse(4, 30, 4, 5, '#8E2B2B') + line('M4 21V25', ink, 3),
  frown: line('M-5 31Q4 24 13 31M4 21V25', ink, 3.2),
};

/**
 * Open mouths are joined before the snout so that the snout stays on top where they touch; with
 * the thin closed ones the order makes no difference to speak of.
 */
const animal: Record<Mood, string> = {
  calm: blush + pair(dotEye) + snout + muzzles.calm,
  blink: blush + pair(lid) + snout + muzzles.calm,
  happy: blush + pair(smileEye) + muzzles.open + snout,
  fierce: pair(dotEye) + brow(near, 22, -13) + brow(far, -22, -13) + muzzles.growl + snout,
  hurt: blush + squeeze(near, 1) + squeeze(far, -1) + snout + muzzles.ouch,
  dizzy: blush + pair(swirl) + snout + muzzles.small,
  sleep: blush + pair(lid) + snout + muzzles.frown,
  sad:
    pair(dotEye) + brow(near, -20, -15) + brow(far, 20, -15) + tear(near - 9) + tear(far + 9) + snout + muzzles.frown,
  eat: blush + pair(smileEye) + muzzles.small + snout,
};

/** Plants, ghosts and insects. */
const plain: Record<Mood, string> = {
  calm: blush + pair(dotEye) + mouths.smile,
  blink: blush + pair(lid) + mouths.smile,
  happy: blush + pair(smileEye) + mouths.open,
  fierce: pair(dotEye) + brow(near, 22, -13) + brow(far, -22, -13) + mouths.shout,
  hurt: blush + squeeze(near, 1) + squeeze(far, -1) + mouths.ouch,
  dizzy: blush + pair(swirl) + mouths.small,
  sleep: blush + pair(lid) + mouths.frown,
  sad: pair(dotEye) + brow(near, -20, -15) + brow(far, 20, -15) + tear(near - 9) + tear(far + 9) + mouths.frown,
  eat: blush + pair(smileEye) + mouths.small,
};

/**
 * Pupil and highlight sit 3 and 5 to the right of the white's centre, which gives the look toward
 * the enemy.
 */
const wildEye = (x: number) =>
  circle(x, 0, 12.5, '#fff') + ellipse(x + 3, 0, 5.2, 7.4, ink) + circle(x + 5, -3, 2.2, '#fff');
/**
 * Tilts by the same rule as brow, but is a straight bar of nearly double thickness. The fierce
 * frog borrows it.
 */
const heavyBrow = (x: number, tilt: number, y = -14) =>
  group(`translate(${x} ${y}) rotate(${tilt})`, line('M-11 0H11', ink, 6.5));
/**
 * A faint dark disc as large as the white of wildEye lets the head's colour show through, so the
 * shut eye keeps its size on dark fur.
 */
const paleLid = (x: number) =>
  circle(x, 0, 12.5, '#000', 'opacity=".18"') + line(`M${x - 11} 1Q${x} 8 ${x + 11} 1`, ink, 4.4);
/**
 * The coil reaches farther to the left of its starting point than to the right, so it starts 1 to
 * the right to sit in the middle of the white.
 */
const paleSwirl = (x: number) => circle(x, 0, 12.5, '#fff') + swirl(x + 1);
/**
 * The same chevron twice: 8 wide in dark, then 4 wide in white on top, which leaves a rim of 2 on
 * both sides and keeps it visible on a dark head.
 */
const paleSqueeze = (x: number, side: number) =>
  line(`M${x - 9 * side} -8L${x + 7 * side} 0L${x - 9 * side} 8`, ink, 8) +
  line(`M${x - 9 * side} -8L${x + 7 * side} 0L${x - 9 * side} 8`, '#fff', 4);
/**
 * The white fangs follow the dark mouth in the text because they have to be painted over it. The
 * hurt mouth is the reverse, white teeth first and then the dark lines between them.
 */
const jaws = {
  grin:
    path('M-13 21Q4 29 21 21Q19 36 4 36Q-11 36 -13 21Z', '#5A1B2B') +
    path('M-10 22.4L-6.5 30L-2.4 24.5ZM10.4 24.5L14.5 30L18 22.4Z', '#fff'),
  roar:
    path('M-15 18Q4 12 23 18Q25 43 4 43Q-17 43 -15 18Z', '#5A1B2B') +
    path('M-12 17L-7 28L-1 15ZM9 15L15 28L20 17Z', '#fff') +
    ellipse(4, 38, 9, 4, '#FF7F84'),
  ouch:
    path('M-11 24Q4 19 19 24L17 35Q4 39 -9 35Z', '#fff') +
    line('M-11 24Q4 19 19 24L17 35Q4 39 -9 35ZM-3 22L-2 37M11 22L10 37', ink, 2.8),
  flat: line('M-9 30Q4 23 17 30', ink, 4.4),
};

const wild: Record<Mood, string> = {
  calm: pair(wildEye) + heavyBrow(near, 12) + heavyBrow(far, -12) + jaws.grin,
  blink: pair(paleLid) + heavyBrow(near, 6, -12) + heavyBrow(far, -6, -12) + jaws.grin,
  happy: pair(wildEye) + heavyBrow(near, -8, -19) + heavyBrow(far, 8, -19) + jaws.roar,
  fierce: pair(wildEye) + heavyBrow(near, 26, -10) + heavyBrow(far, -26, -10) + jaws.roar,
  hurt: paleSqueeze(near, 1) + paleSqueeze(far, -1) + jaws.ouch,
  dizzy: pair(paleSwirl) + heavyBrow(near, -16, -18) + heavyBrow(far, 16, -18) + jaws.flat,
  sleep: pair(paleLid) + jaws.flat,
  sad: pair(wildEye) + heavyBrow(near, -24, -18) + heavyBrow(far, 24, -18) + jaws.flat,
  eat: pair(wildEye) + heavyBrow(near, -6, -19) + heavyBrow(far, 6, -19) + jaws.grin,
};

/**
 * Points to the right. Open, it is two separate halves; closed, the darker lower half is painted
 * over the bottom of a full beak.
 */
const beak = (open: boolean) =>
  open
    ? path('M-8 12Q4 5 16 12L26 18Q12 22 -8 20Z', '#F59B23') + path('M-6 21Q8 24 20 21Q10 34 0 31Z', '#D97F1B')
    : path('M-8 14Q4 6 16 13L25 19Q14 25 -8 23Z', '#F59B23') + path('M-8 19Q8 20 25 19Q14 25 -8 23Z', '#D97F1B');

/**
 * The beak knows two states, so eyes and brows carry the rest of the expression. Blink and sleep
 * therefore give the same markup, as do happy and eat.
 */
const bird: Record<Mood, string> = {
  calm: blush + pair(dotEye) + beak(false),
  blink: blush + pair(lid) + beak(false),
  happy: blush + pair(smileEye) + beak(true),
  fierce: pair(dotEye) + brow(near, 22, -13) + brow(far, -22, -13) + beak(true),
  hurt: blush + squeeze(near, 1) + squeeze(far, -1) + beak(true),
  dizzy: blush + pair(swirl) + beak(false),
  sleep: blush + pair(lid) + beak(false),
  sad: pair(dotEye) + brow(near, -20, -15) + brow(far, 20, -15) + beak(false),
  eat: blush + pair(smileEye) + beak(true),
};

/**
 * These eyes have their middle at 3, and so do the mouth and cheeks of the frog, which are laid
 * out around that x by hand.
 */
const [west, east] = [-18, 24];
const popEye = (x: number) =>
  circle(x, 0, 12.5, '#fff') + ellipse(x + 2, 0.5, 7, 8.6, ink) + circle(x + 4.4, -3.2, 2.8, '#fff');
const popEyes = (draw: (x: number) => string) => draw(west) + draw(east);
const nostrils = circle(-2, 20, 1.8, ink) + circle(9, 20, 1.8, ink);
const glow = ellipse(-33, 24, 8, 5, '#FF7F6E', 'opacity=".4"') + ellipse(39, 24, 8, 5, '#FF7F6E', 'opacity=".4"');
/**
 * Up to 79 wide and reaching down to about y 47, so there is hardly room left in the face box of
 * faceSlots, which ends at 48.
 */
const wide = {
  smile: line('M-37 29Q3 47 42 29', ink, 3.4),
  open: path('M-32 29Q3 38 37 29Q31 47 3 47.4Q-25 47 -32 29Z', '#8E2B2B') + ellipse(3, 43, 14, 4, '#FF8F84'),
  wavy: line('M-28 37Q-18 29 -8 36T12 36T33 34', ink, 3.4),
  flat: line('M-26 39Q3 31 32 39', ink, 3.4),
};

const frog: Record<Mood, string> = {
  calm: glow + popEyes(popEye) + nostrils + wide.smile,
  blink: glow + popEyes(lid) + nostrils + wide.smile,
  happy: glow + popEyes(smileEye) + nostrils + wide.open,
  fierce: popEyes(popEye) + heavyBrow(west, 22, -11) + heavyBrow(east, -22, -11) + nostrils + wide.open,
  hurt: glow + squeeze(west, 1) + squeeze(east, -1) + nostrils + wide.wavy,
  dizzy: glow + popEyes(x => circle(x, 0, 12.5, '#fff') + swirl(x + 1)) + nostrils + wide.wavy,
  sleep: glow + popEyes(lid) + nostrils + wide.flat,
  sad: popEyes(popEye) + tear(west - 6) + tear(east + 6) + nostrils + wide.flat,
  eat: glow + popEyes(smileEye) + nostrils + wide.open,
};

/**
 * The outline in the same colour rounds the corners and adds 2.5 on each side, so a lamp is 23
 * wide and h + 5 high. With h 22 it is 27 high, with 12 it looks half shut at 17, and with 2 a bar
 * of 7 remains for the blink.
 */
const lamp = (x: number, colour: string, h = 22) =>
  path(`M${x - 9} ${-h / 2}h18v${h}h-18Z`, colour, `stroke="${colour}" stroke-width="5" stroke-linejoin="round"`);
const grille = (colour: string, d: string) => line(d, colour, 4.6);

/**
 * Colour carries the mood as well as shape: red for fierce, yellow for hurt and dizzy, a dimmer
 * blue for sleep. The fierce lamps are cut lower on their inner side, like lowered brows.
 */
const machine: Record<Mood, string> = {
  calm: pair(x => lamp(x, '#5FE3F5')) + grille('#5FE3F5', 'M-10 28H18'),
  blink: pair(x => lamp(x, '#5FE3F5', 2)) + grille('#5FE3F5', 'M-10 28H18'),
  happy: pair(x => grille('#5FE3F5', `M${x - 10} 5L${x} -7L${x + 10} 5`)) + grille('#5FE3F5', 'M-10 24Q4 36 18 24'),
  fierce:
    path(
      `M${near - 13} -13L${near + 12} -3V10H${near - 13}ZM${far + 13} -13L${far - 12} -3V10H${far + 13}Z`,
      '#FF6A58',
    ) + grille('#FF6A58', 'M-12 30L-5 24L3 30L11 24L19 30'),
  hurt: grille(
    '#FFD75E',
    `M${near - 9} -9L${near + 9} 9M${near + 9} -9L${near - 9} 9M${far - 9} -9L${far + 9} 9M${far + 9} -9L${far - 9} 9M-10 30L-3 25L4 30L11 25L18 30`,
  ),
  dizzy: grille('#FFD75E', `M${near - 9} 0H${near + 9}M${far - 9} 0H${far + 9}M-6 29H14`),
  sleep: grille('#3C7F8C', `M${near - 9} 4H${near + 9}M${far - 9} 4H${far + 9}M-6 29H14`),
  sad: pair(x => lamp(x, '#5FE3F5', 12)) + grille('#5FE3F5', 'M-10 32Q4 22 18 32'),
  eat: pair(x => lamp(x, '#5FE3F5')) + grille('#5FE3F5', 'M-4 28H12'),
};

/**
 * The two Record types make the compiler demand an entry for each kind and mood, so faceSlots can
 * index without a check.
 */
export const faces: Record<FaceKind, Record<Mood, string>> = { person, animal, plain, frog, wild, bird, machine };
