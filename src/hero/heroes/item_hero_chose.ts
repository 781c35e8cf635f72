import { GuideData } from '../../adventure/guide/GuideData';
import { GUIDE_KEY } from '../../core/Enums';
import type { RowOf } from '../../core/tables';
import { Button, type Node, register, Sprite } from '../../engine';
import { itemLooks } from '../../ui/items/itemLooks';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { HeroData } from './HeroData';
import { heroHead } from './heroLooks';

/** A hero in the list of the hero window. */
export class item_hero_chose extends UIbase {
  static {
    register(item_hero_chose, 'item_hero_chose');
  }

  row!: RowOf<'HeroCfg'>;
  private clickFun: ((cell: item_hero_chose) => void) | undefined;

  /** Where the window puts its selection frame. */
  get selectNode(): Node {
    return this.part('selectNode');
  }

  override InitUI(): void {
    this.bindTouchEndByBtn(this.node.get(Button)!, this.click);
  }

  override init(row: RowOf<'HeroCfg'>, clickFun: (cell: item_hero_chose) => void): void {
    const heroes = HeroData.Instance;
    const { Id, Quality } = row.config;
    const owned = heroes.isActive(Id);
    const ready = !owned && heroes.canActive(row);
    this.row = row;
    this.clickFun = clickFun;
    this.part('img_quality', Sprite).path = itemLooks.getBgUrl(Quality);
    this.part('img_head', Sprite).path = heroHead(Id);
    this.part('border', Sprite).path = itemLooks.getBorderUrl(Quality);
    this.part('lock').active = !owned;
    this.part('canActive').active = ready;
    showCornerHint(this.node, ready || heroes.canLvUp(row) || heroes.canStageUp(row));
  }

  click(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.heroFirst);
    this.clickFun?.(this);
  }
}
