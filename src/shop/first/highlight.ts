import { prefabs } from '../../engine';
import type { RewardIcons } from '../../ui/widgets/RewardRow';

const NAME = 'item_effect_first';

/** Puts a light on the first of some rewards, or takes it away. The icons must be there: await `show` first. */
export async function highlightFirst(rewards: RewardIcons, on = true): Promise<void> {
  await prefabs.load(NAME);
  if (!rewards.valid) return;
  // On the row, not on the icon, which goes back to its pool.
  rewards.node.child(NAME)?.destroy();
  const [first] = rewards.icons;
  if (!on || !first) return;
  const light = rewards.node.addChild(prefabs.create(NAME));
  light.setPosition(first.x, first.y);
  light.setScale(rewards.iconScale * 1.1);
}
