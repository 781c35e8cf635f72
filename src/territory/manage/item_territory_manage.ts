import type { RowOf } from '../../core/tables';
import { Label, RichText, register, Sprite } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { celebrate } from '../looks';
import { TerritoryData } from '../TerritoryData';

/** One level of the home with what it brings. */
export class item_territory_manage extends InfiniteCell {
  static {
    register(item_territory_manage, 'item_territory_manage');
  }

  override UpdateContent({ config: { Id, Icon, Desc } }: RowOf<'HomeLvCfg'>): void {
    const unLock = TerritoryData.Instance.base.level >= Id;
    const title = this.part('title', Label);
    title.text = unLock ? `${Id}级领地` : `${Id}级领地解锁`;
    title.color = unLock ? '#00ab65' : '#ee0b09';
    this.part('icon', Sprite).path = `UIMainWin/UI_Territory_RES/${Icon}`;
    this.part('desc', RichText).text = Desc;
  }

  playEffect(): void {
    celebrate(this.part('effect'));
  }
}
