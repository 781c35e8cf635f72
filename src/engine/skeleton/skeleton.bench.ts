import { game, Node, Skeleton, type SkeletonData } from '..';

const FIGURES = 50;
const FRAMES = 2000;

/** Ten bones and slots, as the game's creatures have, all of them in motion. */
const creature: SkeletonData = {
  bones: Array.from({ length: 10 }, (_, i) => ({ name: `b${i}`, ...(i && { parent: `b${i >> 1}` }), x: 10, angle: 5 })),
  slots: Array.from({ length: 10 }, (_, i) => ({ name: `s${i}`, bone: `b${i}` })),
  animations: {
    run: {
      duration: 1,
      bones: Object.fromEntries(
        Array.from({ length: 10 }, (_, i) => {
          const keys = [0, 0.25, 0.5, 0.75, 1].map(time => ({ time, value: time * 10, ease: 'sineInOut' }));
          return [`b${i}`, { angle: keys, y: keys }];
        }),
      ),
    },
  },
};

/** Script time of moving and laying out figures, without the renderer. */
export default async function bench() {
  const skeletons = Array.from({ length: FIGURES }, () => {
    const node = new Node();
    game.root.addChild(node);
    const skeleton = node.add(Skeleton);
    skeleton.data = creature;
    skeleton.play('run', true);
    return skeleton;
  });
  const run = (frames: number) => {
    const start = performance.now();
    for (let frame = 0; frame < frames; frame++) {
      game.step(1 / 60);
      for (const skeleton of skeletons) skeleton.paint();
    }
    return (performance.now() - start) / frames;
  };
  run(200);
  return [{ name: 'skeleton_50_figures', value: run(FRAMES), unit: 'ms per frame' }];
}
