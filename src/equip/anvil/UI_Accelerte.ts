import { secToClock3 } from '../../core/common/durations';
import { ANVIL_ACC_TYPE, COMMON_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { Button, Label, register } from '../../engine';
import { showFailure } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';
import { item_tools } from '../../ui/items/item_tools';
import { setUsable } from '../../ui/kit';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { AnvilDta } from './AnvilDta';

/** Spends speed-up items on the anvil's upgrade, by default as many as are of use. */
export class UI_Accelerte extends MiddleWindow {
  static {
    register(UI_Accelerte, 'UI_Accelerte');
  }

  static override Instance: UI_Accelerte | undefined;

  private choseNum = 1;

  override _onLoad(): void {
    this.on(COMMON_MSG.ANVIL_LEVEL_UP, () => this.showTime(0));
    this.bindTouchEnd('leftNode', this.clickReduce);
    this.bindTouchEnd('rightNode', this.clickAdd);
    this.bindTouchEnd('confirm', this.confirm);
  }

  override init(): void {
    this.part('spNode', item_tools).init(undefined, AnvilDta.Instance.getReduceTime().key, 0, true, 1, false);
    this.initData();
  }

  /** The anvil's window tells the seconds left; the count follows them down. Without an item there is nothing to do here. */
  showTime(left: number): void {
    if (this.isClose) return;
    if (left > 0 && AnvilDta.Instance.judgeAcc()) this.initData(this.choseNum);
    else this.close();
  }

  private initData(wanted = Number.POSITIVE_INFINITY): void {
    const anvil = AnvilDta.Instance;
    const { own, need } = anvil.getNeedItem();
    const total = Math.min(own, need);
    const count = Math.min(Math.max(wanted, 1), total);
    this.choseNum = count;
    this.part('numLbl', Label).text = `${count}/${total}`;
    this.part('needLbl', Label).text = `升级时间：${secToClock3(anvil.secondsLeft)}`;
    this.part('reduceLbl', Label).text = `(${secToClock3(count * anvil.getReduceTime().time)})`;
    setUsable(this.part('leftNode', Button), count > 1);
    setUsable(this.part('rightNode', Button), count < total);
  }

  private clickAdd(): void {
    this.initData(this.choseNum + 1);
  }

  private clickReduce(): void {
    this.initData(this.choseNum - 1);
  }

  /** Players who come back before the answer still see the old time, and would pay for it again. */
  private confirm(): void {
    if (this.asking) return;
    void this.ask(() => this.accelerate(this.choseNum));
    this.close();
  }

  private async accelerate(count: number): Promise<void> {
    const anvil = AnvilDta.Instance;
    const before = anvil.getNeedItem().own;
    try {
      await anvil.acclerateAnvil(ANVIL_ACC_TYPE.TYPE_USE, count);
    } catch (failure) {
      logger.log('加速失败:', failure);
      showFailure(failure);
      return;
    }
    // The server takes no more items than the wait needs.
    const minutes = Math.floor(((before - anvil.getNeedItem().own) * anvil.getReduceTime().time) / 60);
    void showTips('txt_accelerate_time', { 0: `${minutes}分钟` });
  }
}
