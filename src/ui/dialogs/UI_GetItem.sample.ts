import type { Sample } from '../../gallery/sample';

const rewards = [
  [1, 12000],
  [2, 50],
  [9, 200],
  [102, 5],
  [154, 1],
  [100504, 1],
  [11001, 10],
];

export default {
  args: [rewards.map(([key, value]) => ({ key, value }))],
  backdrop: 'BattleBG/scene_meadow',
} satisfies Sample;
