import { Button, build, Label, type Node, prefab, Skeleton, type SkeletonData } from '../../engine';
import { TestDIce, TestMount, TestSpine } from '../../login/debug/testScenes';
import { entry, type GalleryPage } from '../page';

/** A node with parts that the scene's component wants to know before it begins. */
function scene(parts: Node, prepare: (root: Node) => void): Node {
  prepare(parts);
  return parts;
}

const cell = prefab(() => (
  <node>
    <shape color="#F3D9A0" radius={10} w={92} h={92} />
    <label size={18} color="#8D562C" />
  </node>
));

/** Bones alone: an arm that swings. */
const arm: SkeletonData = {
  bones: [
    { name: 'zhixin' },
    { name: 'shenti', parent: 'zhixin' },
    { name: 'shenti2', parent: 'shenti' },
    { name: 'shou2', parent: 'shenti2', x: 110, y: -60 },
  ],
  slots: [],
  animations: {
    swing: {
      duration: 3,
      bones: {
        shenti2: {
          angle: [
            { time: 0, value: -50, ease: 'sineInOut' },
            { time: 1.5, value: 50, ease: 'sineInOut' },
            { time: 3, value: -50 },
          ],
        },
      },
    },
  },
};

export default {
  title: 'Test scenes',
  entries: [
    entry('A ring of dice cells', () =>
      scene(
        build(
          <node w={560} h={560}>
            <node name="corner" x={-250} y={-250} />
          </node>,
        ),
        root => root.add(TestDIce, { leftButtom: root.find('corner')!, dicePrefab: cell }),
      ),
    ),
    entry('All animations of a figure', () =>
      scene(
        build(
          <node w={500} h={460}>
            <skeleton name="actor" src="Spine/Hero/aye" play="idle" />
            <button name="speed" w={160} h={60} x={-100} y={-90}>
              <shape color="#4798EA" radius={16} w={160} h={60} />
              <label name="speedText" text="X 1" />
            </button>
            <button name="next" w={160} h={60} x={100} y={-90}>
              <shape color="#4798EA" radius={16} w={160} h={60} />
              <label name="nextText" text="idle" />
            </button>
          </node>,
        ),
        root =>
          root.add(TestSpine, {
            ActorSpine: root.find('actor')!.get(Skeleton)!,
            IsPlay: root.find('speed')!.get(Button)!,
            AnimChange: root.find('next')!.get(Button)!,
            btnText: root.find('speedText')!.get(Label)!,
            AnimText: root.find('nextText')!.get(Label)!,
          }),
      ),
    ),
    entry('A figure in the hand of another', () =>
      scene(
        build(
          <node w={500} h={460}>
            <skeleton name="rider" play="swing" y={60} />
            <skeleton name="actor" src="Spine/Pet/fox" play="idle" scale={0.7} />
          </node>,
        ),
        root => {
          const riderSP = root.find('rider')!.get(Skeleton)!;
          riderSP.data = arm;
          root.add(TestMount, { riderSP, actorSP: root.find('actor')!.get(Skeleton)! });
        },
      ),
    ),
  ],
} satisfies GalleryPage;
