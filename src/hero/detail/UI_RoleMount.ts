import { TableHelper } from '../../core/TableHelper';
import { register, Skeleton } from '../../engine';
import type { serverproto } from '../../net/schema';
import { showSpine } from '../../ui/heroFigure';
import { showAttributeLines, sortedAttributes } from '../../ui/items/attributeLines';
import { showNamePlate } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { attributeText } from '../attributes/attributeText';
import { HeroData } from '../heroes/HeroData';

/** Another player on their mount, and what riding gives them. */
export class UI_RoleMount extends PopWindow {
  static {
    register(UI_RoleMount, 'UI_RoleMount');
  }

  override init(heroId: number, mountId: number, mountAttr: readonly serverproto.BattleAttrValue[] = []): void {
    const mount = TableHelper.getConfig('MountCfg', mountId);
    const npcId = HeroData.Instance.heroId2NpcId(heroId);
    showNamePlate(this.part('root_name'), mount?.Name ?? '', mount?.Quality);
    if (mount && npcId) void showSpine(this.part('root_avatar', Skeleton), npcId, mountId);
    showAttributeLines(this.part('attr_base'), sortedAttributes(mountAttr), ({ key, val }) => attributeText(key, val));
  }
}
