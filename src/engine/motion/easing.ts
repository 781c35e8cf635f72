/** Maps how much of the time has passed to how much of the way is done; both from 0 to 1. */
export type EasingFunction = (t: number) => number;

/** The same curve backwards: fast first. */
const out =
  (ease: EasingFunction): EasingFunction =>
  t =>
    1 - ease(1 - t);

const inOut =
  (ease: EasingFunction): EasingFunction =>
  t =>
    t < 0.5 ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;

const quad: EasingFunction = t => t * t;
const cubic: EasingFunction = t => t * t * t;
const quint: EasingFunction = t => t * t * t * t * t;
const circ: EasingFunction = t => 1 - Math.sqrt(1 - t * t);
const sine: EasingFunction = t => 1 - Math.cos((t * Math.PI) / 2);
/** Draws back by a tenth of the way first. */
const back: EasingFunction = t => t * t * (2.70158 * t - 1.70158);

export const easings = {
  linear: (t: number) => t,
  smooth: (t: number) => t * t * (3 - 2 * t),
  quadIn: quad,
  quadOut: out(quad),
  quadInOut: inOut(quad),
  cubicIn: cubic,
  cubicOut: out(cubic),
  cubicInOut: inOut(cubic),
  quintIn: quint,
  quintOut: out(quint),
  quintInOut: inOut(quint),
  circIn: circ,
  circOut: out(circ),
  circInOut: inOut(circ),
  sineIn: sine,
  sineOut: out(sine),
  sineInOut: inOut(sine),
  backIn: back,
  backOut: out(back),
  backInOut: inOut(back),
} satisfies Record<string, EasingFunction>;

export type EasingName = keyof typeof easings;
/** A curve by name or a function of one's own. */
export type Easing = EasingName | EasingFunction;

export function easing(ease: Easing): EasingFunction {
  return typeof ease === 'function' ? ease : easings[ease];
}

/** For names from data files: undefined when there is no such curve. */
export function easingNamed(name: string): EasingFunction | undefined {
  return Object.hasOwn(easings, name) ? easings[name as EasingName] : undefined;
}
