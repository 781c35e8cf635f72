import type { Sample } from '../../gallery/sample';

const drop = [200103, 100604, 100504, 100402, 100307, 100211, 26];

export default {
  args: [drop.map(key => ({ key, value: key === 26 ? 10 : 1 }))],
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
