import { effect, pulse, sparks } from './lights';

/** Flames on a chest that holds something good. */
export default effect(() => {
  const flames = [
    [-34, -4, 52, 0.5],
    [34, -2, 56, 0.62],
    [0, 10, 74, 0.8],
  ] as const;
  return {
    name: 'chestfire',
    duration: 4,
    loop: true,
    lights: [
      pulse({ src: 'ui/glow', size: 200, color: '#FF9B45', time: 4, low: 120, high: 200 }),
      ...flames.map(([x, y, size, time]) => {
        const flame = pulse({ src: 'ui/flame', size, x, y, time: 4, low: 235, high: 255 });
        return { ...flame, track: { scaleY: flicker(time), scaleX: flicker(time * 1.3, 0.06) } };
      }),
      ...sparks({ count: 3, reach: 110, spread: 50, time: 1.4, size: 20, color: '#FFD75E' }),
    ],
  };
});

/** Up and down in the rhythm of `time`, back at the start after four seconds. */
function flicker(time: number, strength = 0.14) {
  const beats = Math.round(4 / time) * 2;
  return Array.from({ length: beats + 1 }, (_, i) => {
    const value = i % 2 ? 1 + strength * (i % 4 === 1 ? 1 : 0.6) : 1;
    return [(i * 4) / beats, value, 'sineInOut'] as const;
  });
}
