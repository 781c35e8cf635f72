import type { Content } from '../content';
import { DropCfg, ItemCfg } from './items';
import { ItemJump } from './jumps';

/** Everything that lies in a bag, and where it comes from. */
export const items: Content = { ItemCfg, DropCfg, ItemJump };
