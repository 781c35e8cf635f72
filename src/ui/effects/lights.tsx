import {
  type ClipData,
  type ClipKey,
  type ClipTrack,
  type Color,
  type Element,
  type Prefab,
  prefab,
} from '../../engine';

/** The colour of lights that have none of their own. */
export const goldenLight = '#FFD06A';

/** A picture of an effect and how it moves. Effects are put together from a few of them. */
export interface Light {
  /** For a part that code looks up. */
  name?: string;
  element: Element;
  track: ClipTrack;
}

interface Timing {
  /** Seconds after the beginning of the effect. */
  at?: number;
  /** Seconds that it can be seen. */
  time: number;
}

interface Look {
  color?: Color;
  size: number;
  x?: number;
  y?: number;
}

/** Unseen before its time, bright at once, then gone by the end. */
function flash(at: number, time: number, hold = 0.3): readonly ClipKey[] {
  const unseen: ClipKey[] = at > 0 ? [[0, 0, 'step']] : [];
  return [...unseen, [at, 255], [at + time * hold, 255, 'quadIn'], [at + time, 0]];
}

/** Sparks that fly apart from a point and slow down. */
export function sparks({
  count,
  reach,
  at = 0,
  time,
  size,
  color,
  x = 0,
  y = 0,
  towards = 90,
  spread = 360,
  fall = 0,
  src = 'ui/spark',
}: Timing &
  Look & {
    count: number;
    /** How far the farthest fly. */
    reach: number;
    /** Middle of their direction and its width, in degrees counter-clockwise from the right. */
    towards?: number;
    spread?: number;
    /** How far they sink on their way. */
    fall?: number;
    src?: string;
  }): Light[] {
  return Array.from({ length: count }, (_, i) => {
    // Evenly around, near and far by turns, so that a handful looks like many.
    const angle = ((towards + spread * ((i + 0.5) / count - 0.5)) * Math.PI) / 180;
    const far = reach * (i % 2 ? 0.65 : 1);
    const big = size * (i % 3 ? 0.7 : 1);
    const rise = y + Math.sin(angle) * far;
    return {
      element: <sprite src={src} w={big} h={big} color={color} x={x} y={y} opacity={0} />,
      track: {
        opacity: flash(at, time, 0.5),
        x: [
          [at, x, 'cubicOut'],
          [at + time, x + Math.cos(angle) * far],
        ],
        y: fall
          ? [
              [at, y, 'quadOut'],
              [at + time * 0.5, rise, 'quadIn'],
              [at + time, rise - fall],
            ]
          : [
              [at, y, 'cubicOut'],
              [at + time, rise],
            ],
        scale: [
          [at, 0.4],
          [at + time * 0.3, 1],
          [at + time, 0.3],
        ],
      },
    };
  });
}

/** A picture that grows and fades. */
export function burst({
  src,
  at = 0,
  time,
  size,
  color,
  x = 0,
  y = 0,
  from = 0.2,
  flat = 1,
  angle,
}: Timing &
  Look & {
    src: string;
    /** Scale at the beginning. */
    from?: number;
    /** Height by width: below 1 it lies on the ground. */
    flat?: number;
    angle?: number;
  }): Light {
  return {
    element: <sprite src={src} w={size} h={size * flat} color={color} x={x} y={y} angle={angle} opacity={0} />,
    track: {
      opacity: flash(at, time),
      scale: [
        [at, from, 'cubicOut'],
        [at + time, 1],
      ],
    },
  };
}

/** A light that swells and ebbs without end. */
export function pulse({
  src,
  size,
  color,
  x = 0,
  y = 0,
  time,
  low = 90,
  high = 220,
  grow = 1.12,
}: Look & { src: string; time: number; low?: number; high?: number; grow?: number }): Light {
  return {
    element: <sprite src={src} w={size} h={size} color={color} x={x} y={y} />,
    track: {
      opacity: [
        [0, low, 'sineInOut'],
        [time / 2, high, 'sineInOut'],
        [time, low],
      ],
      scale: [
        [0, 1, 'sineInOut'],
        [time / 2, grow, 'sineInOut'],
        [time, 1],
      ],
    },
  };
}

/** A wheel of light that turns without end, clockwise or `back`; `time` is one round. */
export function wheel({
  size,
  color = goldenLight,
  time,
  back = false,
}: Look & { time: number; back?: boolean }): Light {
  return {
    element: <sprite src={size > 150 ? 'ui/rays' : 'ui/rays_small'} w={size} h={size} color={color} />,
    track: {
      angle: [
        [0, 0],
        [time, back ? 360 : -360],
      ],
    },
  };
}

export interface EffectProps {
  name: string;
  duration: number;
  loop?: boolean;
  lights: readonly Light[];
}

/** The layout of an effect: one clip that plays whenever its node appears. */
export function Effect({ name, duration, loop = false, lights }: EffectProps): Element {
  const tracks: Record<string, ClipTrack> = {};
  const children = lights.map(({ element, track, name: given }, i) => {
    const part = given ?? `light${i}`;
    tracks[part] = track;
    return { ...element, props: { ...element.props, name: part } };
  });
  const clip: ClipData = { duration, loop, tracks };
  return (
    <clips name={name} of={{ [name]: clip }} play>
      {children}
    </clips>
  );
}

/** An effect as a layout of its own. */
export function effect(make: () => EffectProps): Prefab {
  return prefab(() => Effect(make()));
}
