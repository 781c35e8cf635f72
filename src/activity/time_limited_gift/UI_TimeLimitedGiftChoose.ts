import { register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { item_tools } from '../../ui/items/item_tools';
import { showReady } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { choiceLayout, showEntries } from './cells';
import { optionsOf } from './giftRewards';

/** Chooses one item of a group. However it closes, `CallBack` gets the index that was last confirmed, if any. */
export class UI_TimeLimitedGiftChoose extends PopWindow {
  static {
    register(UI_TimeLimitedGiftChoose, 'UI_TimeLimitedGiftChoose');
  }

  private m_optionalGiftId = 0;
  private m_choosedIndex: number | undefined;
  /** Highlighted, but not confirmed yet. */
  private m_tmpChoosedIndex: number | undefined;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_confirm', this.confirm);
  }

  override init(groupId: number, chosen?: number): void {
    this.m_optionalGiftId = groupId;
    this.m_choosedIndex = chosen;
    this.highlight(chosen);
  }

  override Close(): void {
    super.Close(this.m_choosedIndex);
  }

  private highlight(chosen: number | undefined): void {
    this.m_tmpChoosedIndex = chosen;
    const options = optionsOf(this.m_optionalGiftId);
    showEntries(this.part('content'), choiceLayout, options, (cell, option, index) => {
      void cell.Show(option, index === chosen);
      cell.CallBack = () => this.highlight(index);
    });
    const item = options[chosen ?? -1];
    const icon = this.part('item_tools', item_tools);
    icon.node.active = item !== undefined;
    showReady(this.part('btn_confirm'), item !== undefined, this.m_optionalGiftId);
    if (item) icon.init(undefined, item.Id, item.num, true);
  }

  private confirm(): void {
    if (this.m_tmpChoosedIndex === undefined) {
      void showTips('txt_timelimit_gift_03');
      return;
    }
    this.m_choosedIndex = this.m_tmpChoosedIndex;
    this.Close();
  }
}
