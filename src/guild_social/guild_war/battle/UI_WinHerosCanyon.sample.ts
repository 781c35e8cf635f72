import type { Sample } from '../../../gallery/sample';

const rewards = [
  { key: 622, value: 1 },
  { key: 10, value: 20 },
  { key: 9, value: 4000 },
];

export default {
  args: ['init', { rewards, selfFlag: { origin: 3, now: 10 } }],
  backdrop: 'BattleBG/scene_swamp',
} satisfies Sample;
