import type { Sample } from '../../gallery/sample';

const rewards = [
  { key: 9, value: 32 },
  { key: 1, value: 2500 },
];

export default { args: ['init', { rewards, addScore: 18 }], backdrop: 'BattleBG/bg_arena' } satisfies Sample;
