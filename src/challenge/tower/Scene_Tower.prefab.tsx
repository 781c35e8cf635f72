import { type ClipData, Clips, type Element, prefab, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { TowerBox } from './item_towerBox';
import { Scene_Tower } from './Scene_Tower';

/** The shaft repeats at this distance, so it can jump back by it unseen. */
const storey = 600;
const wall = 1000;
const laps = 5;

const towerDown: ClipData = {
  duration: 1.3,
  tracks: {
    shaft: {
      y: [
        [0.1, 0, 'quadInOut'],
        [1.3, -storey],
      ],
    },
  },
};

const towerClean: ClipData = {
  duration: laps * 0.3,
  tracks: {
    shaft: {
      y: Array.from({ length: laps }, (_, lap) => lap * 0.3).flatMap((time): [number, number][] => [
        [time, 0],
        [time + 0.299, -storey],
      ]),
    },
  },
};

const towerStop: ClipData = {
  duration: 0.3,
  tracks: {
    shaft: {
      y: [
        [0, 0, 'quadOut'],
        [0.1, -14, 'quadInOut'],
        [0.3, 0],
      ],
    },
  },
};

const burn = (pause: number): ClipData => ({
  duration: pause + 1.4,
  loop: true,
  tracks: {
    fire: {
      scaleY: [
        [0, 1],
        [pause / 3, 1.12],
        [(pause * 2) / 3, 0.94],
        [pause, 1, 'quadOut'],
        [pause + 0.3, 1.4],
        [pause + 1.4, 1],
      ],
      angle: [
        [0, -4],
        [pause / 2, 5],
        [pause + 1.4, -4],
      ],
    },
    smoke: {
      y: [
        [pause, 100],
        [pause + 1.4, 210],
      ],
      opacity: [
        [pause, 0],
        [pause + 0.3, 110],
        [pause + 1.4, 0],
      ],
    },
  },
});

/** The two torches of a storey flare up at different times. */
const torches = [
  { x: -232, clips: { burn: burn(3) } },
  { x: 232, clips: { burn: burn(4.3) } },
];

function Storey({ y }: { y: number }): Element {
  return (
    <node y={y}>
      {/* On wide screens the wall goes on beside the tower, in the shade. */}
      {[-1, 1].map(side => (
        <sprite src="UIMainWin/UI_Tower/storey" w={wall} h={storey + 2} x={side * wall} color="#7A7893" />
      ))}
      <sprite src="UIMainWin/UI_Tower/storey" w={wall} h={storey + 2} />
      {torches.map(({ x, clips }) => (
        <node x={x} y={90} use={[Clips, { clips, playOnShow: true }]}>
          <sprite src="ui/halo" color="#FF9A3D" w={300} h={300} y={70} opacity={110} />
          <sprite name="smoke" src="UIMainWin/UI_Tower/smoke" opacity={0} />
          <sprite name="fire" src="UIMainWin/UI_Tower/flame" ay={0} y={36} />
          <sprite src="UIMainWin/UI_Tower/torch" />
        </node>
      ))}
    </node>
  );
}

export default prefab(() => (
  <node name="Scene_Tower" use={Scene_Tower}>
    <block name="root" margins={whole} use={[Clips, { clips: { towerDown, towerStop, towerClean } }]}>
      <shape color="#2A274D" margins={whole} />
      <node name="shaft">
        {[-2, -1, 0, 1, 2].map(index => (
          <Storey y={170 + index * storey} />
        ))}
      </node>
      <sprite src="UIMainWin/UI_Tower/platform" y={-116} />
      <sprite name="movingLight" src="ui/halo" color="#7CE3FF" w={900} h={520} y={-170} opacity={170} active={false} />
      <sprite name="standingLight" src="ui/halo" color="#FFE2A0" w={860} h={300} y={-10} opacity={70} />
      <row src="ui/ribbon_blue" gap={6} padding={{ left: 62, right: 62, top: 8, bottom: 20 }} y={350}>
        <Text role="button" text="第" />
        <Text role="title" letterSpacing={0} name="floor" />
        <Text role="button" text="层" />
      </row>
      <TowerBox x={170} y={-40} />
      <node name="field" />
    </block>
  </node>
));
