import type { CellsOf } from '../../core/tables';
import { Label, type Prefab, register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { RoleData } from '../RoleData';
import { item_heroHead } from './item_heroHead';

/** One row of the odds: its share, and what it can bring. */
export class item_detailsLayout extends UIbase {
  static {
    register(item_detailsLayout, 'item_detailsLayout');
  }

  /** The layout of a head. */
  head!: Prefab;

  bingData(row: CellsOf<'HeroProCfg'>, total: number): void {
    const percent = Math.floor((row.Probability * 10000) / total) / 100;
    Object.assign(this.part('lb_tips', Label), { text: `${row.Desc}:${percent}%`, color: row.StrColor });
    const ids = String(row.HeroShow).split(';').map(Number);
    if (row.LifeCard && RoleData.Instance.lifeCard) ids.push(Number(row.LifeCard));
    const layout = this.part('layout');
    layout.clear();
    for (const id of ids) layout.addChild(this.head.create()).get(item_heroHead)!.bingData(id);
  }
}
