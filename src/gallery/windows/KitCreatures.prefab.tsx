import { type Element, prefab, whole } from '../../engine';

type Place = [figure: string, act: string, size?: number, enemy?: boolean];

const rows: Place[][] = [
  [
    ['Spine/Hero/aye', 'idle'],
    ['Spine/Hero/aye', 'attack'],
    ['Spine/Hero/aye', 'hurt'],
  ],
  [
    ['Spine/Hero/xiaoman', 'idle'],
    ['Spine/Hero/xiaoman', 'skill'],
    ['Spine/Pet/fox', 'idle', 0.8],
  ],
  [
    ['Spine/Monster/ogre', 'idle', 1.1, true],
    ['Spine/Monster/ogre', 'attack', 1.1, true],
    ['Spine/NPC/skeleton', 'idle', 1, true],
  ],
  [
    ['Spine/Boss/ancient_dragon', 'idle', 1.15],
    ['Spine/Pet/bear', 'stun', 0.85],
    ['Spine/Pet/fox', 'run', 0.8],
  ],
  [
    ['Spine/Mount/lion', 'ride_idle', 0.9],
    ['Spine/Hero/canglan', 'ui_show'],
    ['Spine/Monster/pumpkin', 'die', 1, true],
  ],
];

const rowHeight = 300;

/** Heroes, pets, monsters and bosses beside each other, each in a movement of its own. */
export default prefab(() => (
  <node name="KitCreatures" margins={whole}>
    <shape color="#8FD468" margins={whole} />
    <node y={(rowHeight * (rows.length - 1)) / 2 - 100}>
      {rows.flatMap((row, y) => row.map((place, x) => Creature(place, (x - 1) * 240, -y * rowHeight)))}
    </node>
  </node>
));

function Creature([figure, act, size = 1, enemy]: Place, x: number, y: number): Element {
  return (
    <node x={x} y={y}>
      <skeleton src={figure} play={act} scale={size} scaleX={enemy ? -size : size} />
    </node>
  );
}
