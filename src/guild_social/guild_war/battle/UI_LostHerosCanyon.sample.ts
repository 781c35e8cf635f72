import type { Sample } from '../../../gallery/sample';

const rewards = [
  { key: 10, value: 10 },
  { key: 9, value: 2000 },
];

export default {
  args: [{ rewards, targetHp: { hp: 400, maxhp: 1000 } }],
  backdrop: 'BattleBG/scene_swamp',
} satisfies Sample;
