import type { RowOf } from '../../core/tables';
import { Label, parseColor, RichText, register, Sprite } from '../../engine';
import { colors } from '../../ui/kit';
import { inkOnPaper } from '../../ui/kit/inks';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { levelState, showLevel } from '../../ui/widgets/LevelRow';
import { celebrate } from '../looks';
import { TerritoryData } from '../TerritoryData';

const ink = inkOnPaper(parseColor(colors.ink));

/** One level of the home with what it brings. */
export class item_territory_manage extends InfiniteCell {
  static {
    register(item_territory_manage, 'item_territory_manage');
  }

  override UpdateContent({ config: { Id, Icon, Desc } }: RowOf<'HomeLvCfg'>): void {
    const { level } = TerritoryData.Instance.base;
    const unLock = level >= Id;
    const title = this.part('title', Label);
    title.text = unLock ? `${Id}级领地` : `${Id}级领地解锁`;
    title.color = unLock ? '#00ab65' : '#ee0b09';
    // What comes next is no alarm: the row says by itself what is reached.
    title.ink = () => ink;
    showLevel(this, levelState(Id, level));
    this.part('txt_level', Label).text = `${Id}级`;
    const house = this.part('icon', Sprite);
    house.path = `UIMainWin/UI_Territory_RES/${Icon}`;
    // The same house serves some levels; it grows with each.
    house.node.setScale(0.64 + 0.12 * ((Id - 1) % 4));
    this.part('desc', RichText).text = Desc;
  }

  playEffect(): void {
    celebrate(this.part('effect'));
  }
}
