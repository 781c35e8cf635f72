import { burst, effect } from '../../../ui/effects/lights';

/** Three claws tear the air. */
export default effect(() => ({
  name: 'skill_claws',
  duration: 0.5,
  lights: [
    burst({ src: 'ui/glow', size: 280, time: 0.3, color: '#FF6A55' }),
    ...[-1, 0, 1].map(i =>
      burst({
        src: 'ui/slash',
        size: 300,
        flat: 0.2,
        x: 42 * i,
        at: 0.04 * (i + 1),
        time: 0.35,
        from: 0.5,
        angle: -62,
        color: '#FFD9D0',
      }),
    ),
  ],
}));
