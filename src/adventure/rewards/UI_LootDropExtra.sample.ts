import type { Sample } from '../../gallery/sample';

const rewards = [
  { key: 102, value: 1 },
  { key: 2, value: 5 },
];

export default {
  args: [rewards, 200001],
  backdrop: 'BattleBG/scene_meadow',
  // It would have closed by the time of the picture.
  after: node => node.get('UI_LootDropExtra')!.unscheduleAll(),
} satisfies Sample;
