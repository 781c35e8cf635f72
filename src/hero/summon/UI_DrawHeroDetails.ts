import { TableHelper } from '../../core/TableHelper';
import { type Prefab, register } from '../../engine';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { item_detailsLayout } from './item_detailsLayout';

/** The odds of the hero summon. The server draws by the same rows. */
export class UI_DrawHeroDetails extends MiddleWindow {
  static {
    register(UI_DrawHeroDetails, 'UI_DrawHeroDetails');
  }

  /** The layout of one row of odds. */
  item_layout!: Prefab;

  override _onLoad(): void {
    const rows = TableHelper.getAllConfigs('HeroProCfg');
    const total = rows.reduce((sum, row) => sum + row.Probability, 0);
    for (const row of rows) {
      this.part('content').addChild(this.item_layout.create()).get(item_detailsLayout)!.bingData(row, total);
    }
  }
}
