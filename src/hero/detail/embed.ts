import type { Node } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { UIbase } from '../../ui/window/UIbase';

/** Layouts of other features that the detail views hold. */
export const widgets = {
  guildFlag: 'UI/mainPage/window/guild/guild_flag_item',
  petHead: 'UI/mainPage/window/pet/pet_head_item',
  petSkill: 'UI/mainPage/window/pet/pet_roleskill',
  petPassives: 'UI/mainPage/window/pet/pet_passive',
  petPassiveTip: 'UI/mainPage/window/pet/pet_passive_tips',
  skillTag: 'UI/common/item_skillTag',
} as const;

/** Adds a widget of another feature to a node. Nothing when it cannot be loaded, or the node has gone meanwhile. */
export async function embed<T extends UIbase = UIbase>(layout: string, parent: Node): Promise<T | undefined> {
  const prefab = await BundleMgr.loadPrefeb(layout);
  if (!prefab || !parent.valid) return undefined;
  return (parent.addChild(prefab.create()).get(UIbase) as T | null) ?? undefined;
}

/** The same in place of what the node held. */
export function embedOnly<T extends UIbase = UIbase>(layout: string, parent: Node): Promise<T | undefined> {
  parent.clear();
  return embed<T>(layout, parent);
}
