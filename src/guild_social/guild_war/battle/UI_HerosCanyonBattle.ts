import { item_buffTips } from '../../../challenge/tower/item_buffTips';
import { getLocalPos2D } from '../../../core/common/nodes';
import { DATA_CHANGE, EHerosCanyonMatchGuildType as Side } from '../../../core/Enums';
import { TableHelper } from '../../../core/TableHelper';
import { type Node, register } from '../../../engine';
import { item_buff } from '../../../ui/widgets/item_buff';
import { PopWindow } from '../../../ui/window/PopWindow';
import type { BuffEntry } from '../ActivityHerosCanyonCFGUtils';
import { G_HerosCanyonData } from '../HerosCanyonData';
import { HerosCanyonGuildInfo, showChallenges } from '../parts';
import { areas } from '../sides';
import { HerosCanyonGuildArea } from './areaWidgets';

const halves = [
  ['root_target', Side.TARGET],
  ['root_self', Side.SELF],
] as const;

/** The map with both guilds' areas, and the bonuses of the enemy areas that have fallen. */
export class UI_HerosCanyonBattle extends PopWindow {
  static {
    register(UI_HerosCanyonBattle, 'UI_HerosCanyonBattle');
  }

  override _onLoad(): void {
    this.onChangeOf(DATA_CHANGE.HEROS_CANYON, () =>
      G_HerosCanyonData.getBattleEnable(true) ? this.init() : this.close(),
    );
  }

  override init(): void {
    for (const [name, side] of halves) {
      const half = this.part(name);
      void half.find('heros_canyon_guild_info')!.get(HerosCanyonGuildInfo)!.Show(side);
      for (const area of areas) {
        void half.find(`heros_canyon_guild_area_0${area}`)!.get(HerosCanyonGuildArea)!.Show(side, area);
      }
    }
    showChallenges(this);
    const buffs = G_HerosCanyonData.getBattleBuff();
    for (const [i, node] of this.part('root_buffs').children.entries()) {
      const buff = buffs[i];
      node.active = Boolean(buff);
      if (!buff) continue;
      const icon = node.get(item_buff)!;
      void icon.Show(buff.type, buff.icon);
      icon.CallBack = () => this.explain(buff, node);
    }
  }

  private explain({ type, value }: BuffEntry, icon: Node): void {
    const name = TableHelper.getConfig('AttributeCfg', type)?.NameCn;
    if (!name) return;
    const tip = this.part('item_buffTips', item_buffTips);
    const { x, y } = getLocalPos2D(tip.node.parent!, icon.worldPosition);
    tip.init(`${name} +${value / 10}%`, { x, y: y + 15 });
  }
}
