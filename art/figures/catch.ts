import type { SkeletonData } from '../../src/engine/assets/format';
import { animation } from './motion';

const wriggle = animation([
  [0, 'fish a-9 sy1', 'sineInOut'],
  [0.16, 'fish a8 sy0.94', 'sineInOut'],
  [0.34, 'fish a-7 sy1', 'sineInOut'],
  [0.5, 'fish a5 sy0.96', 'sineInOut'],
  [0.8, 'fish a-3', 'sineInOut'],
  [1.2, 'fish a-9 sy1'],
]);

/** What hangs on the hook by its mouth, one skeleton for each picture of the bundle "Fish". */
export function catches(pictures: string[]): Record<string, SkeletonData> {
  return Object.fromEntries(
    pictures.map((sprite, index): [string, SkeletonData] => [
      `Spine/${sprite}`,
      {
        bones: [{ name: 'root' }, { name: 'fish', parent: 'root' }],
        slots: [{ name: 'fish', bone: 'fish', sprite, x: 0, y: -46, angle: -90 }],
        ...(index ? { animations: {}, like: pictures[0]! } : { animations: { animation: wriggle } }),
      },
    ]),
  );
}
