import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { Button, Label, RichText, register, Slider, Sprite } from '../../engine';
import { type DialogData, GameMgr } from '../GameMgr';
import { resTips } from '../items/icons';
import type { Cost } from '../items/item_cost';
import { showPayable } from '../items/showAffordable';
import { setUsable } from '../kit';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import { onItemChange } from '../window/itemChanges';
import { MiddleWindow } from '../window/MiddleWindow';

/** Numbers on the dark pill of the price. */
const enough = '#FFFFFF';
const short = '#FF7A6B';

/**
 * The common dialog: a text, where wanted with a price and a count to choose, whose price follows the count.
 * `GameMgr.showCommonDialog` opens it.
 */
export class UI_BuyDialog extends MiddleWindow {
  static {
    register(UI_BuyDialog, 'UI_BuyDialog');
  }

  static override Instance: UI_BuyDialog | undefined;

  /** It is there at once. */
  override startScale = 1;

  private buyData: DialogData | undefined;
  /** Runs once while the dialog closes. */
  private answer: (() => void) | undefined;

  override _onLoad(): void {
    this.bindTouchEnd('btn_close', () => this.cancel());
    // A player who was short of the price may come back with enough.
    onItemChange(this, () => this.choose(this.buyData?.slider?.currNum ?? 1));
  }

  override init(data?: DialogData): this {
    this.buyData = data;
    if (data) this.fill(data);
    return this;
  }

  /** Every button and the cross come here. */
  override _onClickBtn(_event: unknown, name: string): void {
    playSound(Effect_Enum.click);
    if (name === 'confim') this.confim();
    else if (name === 'close') this.cancel();
    else if (name === 'jia') this.choose((this.buyData?.slider?.currNum ?? 0) + 1);
    else if (name === 'jian') this.choose((this.buyData?.slider?.currNum ?? 0) - 1);
  }

  onDragSliger(slider: Slider): void {
    this.choose(Math.round(slider.progress * (this.buyData?.slider?.maxNum ?? 0)));
  }

  private fill(data: DialogData): void {
    this.part('lb_title', Label).text = i18nLanguage(data.title || 'txt_message_hint');
    this.part('lb_confim', Label).text = i18nLanguage(data.confimText || 'txt_confirm');
    this.part('lb_cancel', Label).text = i18nLanguage(data.cancelText || 'txt_cancel');
    this.part('btn_cancel').active = data.cancelCallback !== undefined;

    const rich = this.part('richtext_desc', RichText);
    rich.node.active = Boolean(data.rich_desc);
    rich.text = data.rich_desc ?? '';
    const plain = this.part('lb_desc', Label);
    plain.node.active = !data.rich_desc && Boolean(data.desc);
    plain.text = data.desc ?? '';

    const { desObj, costId, slider } = data;
    this.part('layout_desc').active = desObj !== undefined;
    if (desObj) {
      this.part('desc1', Label).text = desObj.des1 ?? '';
      this.part('desc2', Label).text = desObj.des2 ?? '';
      const item = TableHelper.getConfig('ItemCfg', desObj.des_icon);
      this.part('desc_icon').active = item !== undefined;
      this.part('desc_icon', Sprite).path = item?.MiniIcon || item?.Icon || '';
    }

    this.part('layout_cost').active = costId !== undefined;
    const cost = this.part('lb_costnum', Label);
    cost.color = enough;
    if (costId !== undefined) {
      resTips(this.part('item_icon'), costId);
      cost.text = String(data.costNum || player.ownNum(costId));
    }
    this.part('lb_num', Label).text = String(data.propNum ?? 1);
    this.part('layout_slide').active = slider !== undefined;
    if (slider) this.choose(slider.currNum);
    else this.showPrice(data.price ? [data.price] : []);
  }

  /** Takes a count between 1 and the most that there is, and shows it with its price. */
  private choose(count: number): void {
    const { slider, costId } = this.buyData ?? {};
    if (!slider) return;
    const { maxNum, ratio } = slider;
    slider.currNum = Math.min(Math.max(count, 1), Math.max(maxNum, 0));
    const { currNum } = slider;
    this.part('lb_num', Label).text = String(currNum);
    this.part('lb_num_max', Label).text = `/${maxNum}`;
    const bar = this.part('slider', Slider);
    bar.progress = maxNum > 0 ? currNum / maxNum : 0;
    bar.interactable = maxNum > 1;
    setUsable(this.part('btn_jian', Button), currNum > 1);
    setUsable(this.part('btn_jia', Button), currNum < maxNum);

    const cost = currNum * ratio;
    const isEnough = costId === undefined || player.ownNum(costId) >= cost;
    const label = this.part('lb_costnum', Label);
    label.text = String(cost);
    label.color = isEnough ? enough : short;
    this.showPrice(costId === undefined ? [] : [{ Id: costId, num: cost }], maxNum > 0);
  }

  private showPrice(price: readonly Cost[], possible = true): void {
    const confirm = this.part('btn_confim', Button);
    confirm.interactable = possible;
    showPayable(confirm.node, () => price, possible);
  }

  private confim(): void {
    const { confimCallback, slider, costId } = this.buyData ?? {};
    if (slider && costId && !GameMgr.Instance.checkItemEnough(costId, slider.currNum * slider.ratio, true)) return;
    this.answer = () => (slider ? confimCallback?.(slider.currNum) : confimCallback?.());
    this.close();
  }

  private cancel(): void {
    this.answer = () => this.buyData?.cancelCallback?.(1);
    this.close();
  }

  override _beforeClose(): void {
    const { answer } = this;
    this.answer = undefined;
    answer?.();
  }
}
