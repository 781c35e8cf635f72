import { type ClipData, type Element, prefab } from '../../engine';
import { SkillBanner } from '../../ui/kit';
import { LootDropAdventureCtrl } from '../field/LootDropAdventureCtrl';
import { fieldWidth, widest } from './measures';
import { Scene_main } from './Scene_main';
import { FieldFrame, ground, Stage } from './Stage';

const sceneHeight = 1624;
const edge = (widest - fieldWidth) / 2;
/** The places of the land, side by side: as many as the widest screens need. */
const lands = [-2, -1, 0, 1, 2];

/** What screens show beside the field lies in the shade. */
const shade = '#12252DB8';
const beside = 2 * widest;

/** Places and sizes in radii of the moon. */
const craters = [
  [-0.35, 0.2, 0.18],
  [0.3, -0.35, 0.24],
  [0.28, 0.45, 0.1],
] as const;

interface DiscProps {
  r: number;
  color: string;
  /** How far each reaches, in radii, and its opacity. */
  halos: readonly (readonly [reach: number, opacity: number])[];
  craters?: readonly (readonly [x: number, y: number, r: number])[];
}

/** Sun or moon, above the castle: plain shapes are sharp on every screen and need no picture. */
function Disc({ r, color, halos, craters = [] }: DiscProps): Element {
  return (
    <node x={-20} y={490}>
      {halos.map(([reach, opacity]) => (
        <shape color={color} radius={r * reach} w={2 * r * reach} h={2 * r * reach} opacity={opacity} />
      ))}
      <shape color={color} radius={r} w={2 * r} h={2 * r} />
      {craters.map(([x, y, size]) => (
        <shape color="#EADBB3" radius={r * size} w={2 * r * size} h={2 * r * size} x={x * r} y={y * r} />
      ))}
    </node>
  );
}

/** A cloud that crosses the sky; `y` above the ground. */
function Cloud({ y, size, time, from }: { y: number; size: number; time: number; from: number }): Element {
  const end = widest / 2 + 160;
  const start = -end + 2 * end * from;
  const drift: ClipData = {
    duration: time,
    loop: true,
    tracks: {
      cloud: {
        x: [
          [0, start],
          [time * (1 - from), end, 'step'],
          [time * (1 - from), -end],
          [time, start],
        ],
      },
    },
  };
  return (
    <clips of={{ drift }} play y={y}>
      <sprite name="cloud" src="start/cloud" scale={size} opacity={190} />
    </clips>
  );
}

/** Something small that floats over the grass and glows by turns. */
function Mote({
  x,
  y,
  time,
  color,
  size,
}: {
  x: number;
  y: number;
  time: number;
  color: string;
  size: number;
}): Element {
  const float: ClipData = {
    duration: time,
    loop: true,
    tracks: {
      mote: {
        x: [
          [0, 0, 'sineInOut'],
          [time / 2, 60, 'sineInOut'],
          [time, 0],
        ],
        y: [
          [0, 0, 'sineInOut'],
          [time * 0.3, 46, 'sineInOut'],
          [time * 0.7, -14, 'sineInOut'],
          [time, 0],
        ],
        opacity: [
          [0, 0, 'sineInOut'],
          [time * 0.3, 230, 'sineInOut'],
          [time * 0.5, 60, 'sineInOut'],
          [time * 0.75, 230, 'sineInOut'],
          [time, 0],
        ],
      },
    },
  };
  return (
    <clips of={{ float }} play x={x} y={y}>
      <sprite name="mote" src="ui/glow" w={size} h={size} color={color} opacity={0} />
    </clips>
  );
}

const fireflies = [
  [-330, 70, 7],
  [-210, 180, 9],
  [-60, 130, 8],
  [90, 210, 11],
  [220, 90, 7.5],
  [330, 170, 10],
  [-130, -30, 9.5],
  [280, -20, 8.5],
] as const;

export default prefab(() => (
  <node name="Scene_main" use={Scene_main}>
    <node name="stage" use={Stage}>
      <node name="field" use={FieldFrame}>
        <node name="adventure" use={LootDropAdventureCtrl}>
          {/* On screens wider than the field the land goes on beside it, and then mirrored. */}
          <node name="sides">
            {lands.map(place => (
              <node x={place * widest} y={-ground} scaleX={place % 2 ? -1 : 1}>
                <sprite name="_left" w={edge} h={sceneHeight} ay={0} x={(edge - widest) / 2} />
                {place !== 0 && <sprite name="" w={fieldWidth} h={sceneHeight} ay={0} />}
                <sprite name="_right" w={edge} h={sceneHeight} ay={0} x={(widest - edge) / 2} />
              </node>
            ))}
          </node>
          <sprite name="bg" w={fieldWidth} h={sceneHeight} ay={0} y={-ground} />
          <node name="day">
            <Disc
              r={79}
              color="#FFF3C4"
              halos={[
                [1.75, 41],
                [1.35, 71],
              ]}
            />
            <Cloud y={610} size={1} time={90} from={0.2} />
            <Cloud y={470} size={0.6} time={140} from={0.7} />
            <Cloud y={730} size={0.8} time={110} from={0.5} />
          </node>
          <shape name="dusk" color="#0A0F2A" w={lands.length * widest} h={sceneHeight * 2} opacity={0} />
          <node name="figures" apart>
            <skeleton name="root_battle_flag" layer="LOOT_NPC" x={-26} y={52} scale={0.72} active={false} />
            <node name="root_npc_pet_0" x={-244} y={-12} />
            <node name="root_npc_boss" x={140} y={4} />
            <node name="root_npc_1" x={150} />
            <node name="root_npc_0" x={-122} y={-2} />
            <node name="stakeNode" x={110} y={56} />
            <SkillBanner enemy name="boss_banner" textName="txt_boss" margins={{}} y={95} active={false} />
          </node>
          <node name="night" active={false}>
            <Disc
              r={77}
              color="#FBF1CF"
              halos={[
                [1.6, 26],
                [1.28, 41],
              ]}
              craters={craters}
            />
            {fireflies.map(([x, y, time]) => (
              <Mote x={x} y={y} time={time} color="#F6F3A0" size={26} />
            ))}
          </node>
          <sprite name="front" w={widest} h={sceneHeight} ay={0} y={-ground} />
        </node>
      </node>
      <shape color={shade} w={beside} margins={{ left: -beside, top: 0, bottom: 0 }} />
      <shape color={shade} w={beside} margins={{ right: -beside, top: 0, bottom: 0 }} />
    </node>
    <node name="drops" />
  </node>
));
