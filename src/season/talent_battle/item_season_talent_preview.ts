import type { Row_TalentCfg } from '../../data/rows/talents';
import { Label, register } from '../../engine';
import { item_tools } from '../../ui/items/item_tools';
import { colors } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';

/** A talent of the pool with its attack; grey once it has struck. */
export class item_season_talent_preview extends UIbase {
  static {
    register(item_season_talent_preview, 'item_season_talent_preview');
  }

  override init({ config, seasonAttack, Lv }: Row_TalentCfg): void {
    const used = seasonAttack === 0;
    this.part('item_tools', item_tools).init(
      undefined,
      config.Id,
      1,
      true,
      0.9,
      false,
      used,
      true,
      false,
      false,
      !used,
    );
    Object.assign(this.part('attack', Label), { text: String(seasonAttack), color: used ? colors.red : '#0fe263' });
    this.part('lv', Label).text = `${Lv}级`;
  }
}
