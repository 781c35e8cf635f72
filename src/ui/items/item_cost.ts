import { formatNumber } from '../../core/common/numbers';
import { DATA_CHANGE, EItemId } from '../../core/Enums';
import { player } from '../../data/player';
import { type Color, Label, register } from '../../engine';
import { colors } from '../kit';
import { item_resType } from '../widgets/item_resType';
import { UIbase } from '../window/UIbase';
import { resTips } from './icons';

export interface Cost {
  Id: number;
  num?: number;
}

/** What a cost line writes. */
export enum ECostShow {
  /** What is needed. */
  need = 0,
  /** What the player has, and what is needed. */
  both = 1,
  /** What the player has. */
  own = 2,
}

const shortOnPaper = '#EC0000';

/**
 * A small icon with a number: what something costs, what the player has of it, or both. Red when that is too little.
 */
export class item_cost extends UIbase {
  static {
    register(item_cost, 'item_cost');
  }

  private cost: Cost | undefined;
  private type = ECostShow.need;
  private color: Color | undefined;

  override _onLoad(): void {
    this.onChangeOf([DATA_CHANGE.ROLE, DATA_CHANGE.BAG], () => this.update_cost());
  }

  override async Show(cost: Cost, type = ECostShow.need, add = false): Promise<void> {
    this.cost = cost;
    this.type = type;
    const mark = this.get('add');
    if (mark) mark.active = add;
    this.update_cost();
  }

  enableIconClick(on: boolean): void {
    this.part('sp_icon').need(item_resType).enableIconClick(on);
  }

  /** The plus mark leads where the icon does. */
  showSources(): void {
    this.part('sp_icon').need(item_resType).click();
  }

  private update_cost(): void {
    if (!this.cost) return;
    const { Id, num = 0 } = this.cost;
    resTips(this.part('sp_icon'), Id);
    const label = this.part('txt_num', Label);
    this.color ??= label.color;
    const count = player.ownNum(Id);
    const money = Id === EItemId.coin || Id === EItemId.spar;
    const own = money ? formatNumber(count, 5, 2, true) : String(count);
    label.text = { [ECostShow.need]: num ? String(num) : '', [ECostShow.both]: `${own}/${num}`, [ECostShow.own]: own }[
      this.type
    ];
    const short = this.color === colors.white ? colors.lackOnButton : shortOnPaper;
    label.color = this.type === ECostShow.own || count >= num ? this.color : short;
  }
}
