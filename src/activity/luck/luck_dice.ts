import { calculation } from '../../core/common/numbers';
import { DATA_CHANGE, EAcitivityType, EItemId, ERewardStatus, ESkipKey, LUCK_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { trackRequest } from '../../core/pendingRequests';
import { TableHelper } from '../../core/TableHelper';
import { game, Label, ProgressBar, register, Toggle } from '../../engine';
import { UserData } from '../../login/UserData';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { setTone, showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { G_ActivityData } from '../registry/ActivityData';
import { RewardSlot } from '../shared/RewardSlot';
import {
  ActivityDiceCFGUtils,
  ActivityDiceRewardCFGUtils,
  type DiceCellRow,
  type DiceRewardRow,
  shownReward,
} from './ActivityDiceCFGUtils';
import { InterruptedThrows, G_ActivityLuckData as luck, type Roll, type Throws } from './ActivityLuckData';
import { showCount } from './counts';
import { DiceResult } from './DiceResult';
import { item_luck_dice_reward } from './item_luck_dice_reward';

export const cellMax = 16;
export const MILESTONES = 5;
/** Throws after which the token's walk may be skipped. */
const THROWS_TO_SKIP = 10;

/** The board: throwing, the token's walk, the rewards for numbers of throws, and the free move. */
export class luck_dice extends UIbase {
  static {
    register(luck_dice, 'luck_dice');
  }

  /** In the order of the ring. */
  private cells: item_luck_dice_reward[] = [];
  private isJumpAnim = false;
  /** Throws or a free move wait for their reply. */
  private isReq = false;
  /** A throw is being shown. */
  private isRunning = false;
  /** The cells offer themselves for a free move. */
  private choosing = false;

  override InitUI(): void {
    this.cells = Array.from({ length: cellMax }, (_, index) => this.part(`cell_${index + 1}`, item_luck_dice_reward));
    for (const cell of this.cells) cell.CallBack = (row: DiceCellRow) => this.chooseCell(row);
    this.bindTouchEnd('btn_draw_single', () => this.runDice(1));
    this.bindTouchEnd('btn_draw_multiple', () => this.runDice(10));
    this.bindTouchEnd('btn_move', () => this.mayAct() && openUI('UI_Luck_Auto_Move'));

    const toggle = this.part('toggle', Toggle);
    this.isJumpAnim = UserData.Instance.isHaveSkipAnim(ESkipKey.luckDice) && luck.diceThrowNum >= THROWS_TO_SKIP;
    toggle.setSilently(this.isJumpAnim);
    toggle.turned = on => this.onClickjumpAnim(on);

    this.onChangeOf(DATA_CHANGE.ACTIVITY_UPDATE, () => this.refresh());
    this.on(LUCK_MSG.LUCK_DICE_THROW, () => {
      for (const cell of this.cells) cell._updateState();
    });
    for (const event of [LUCK_MSG.LUCK_FREE_MOVE_CHANGE, LUCK_MSG.LUCK_FREE_MOVE_RECEIVE, LUCK_MSG.LUCK_DICE_CHANGE]) {
      this.on(event, this._checkFreeMove);
    }
  }

  override async Show(): Promise<void> {
    this.refresh();
  }

  private get dice(): DiceResult {
    return this.part('dice_result_node', DiceResult);
  }

  private get isShown(): boolean {
    return this.valid && this.node.activeInHierarchy;
  }

  private get busy(): boolean {
    return this.isReq || this.isRunning;
  }

  /** Tells players who tap during a throw that it is still being shown. */
  private mayAct(): boolean {
    if (this.isRunning) void showTips('txt_luckydice_poptips02');
    return !this.busy;
  }

  /** The record is ahead of the token during a throw, so the cells wait for its end. */
  private refresh(): void {
    this._updateDiceInfo();
    if (!this.busy) this._initLuckDiceCell();
  }

  private _initLuckDiceCell(): void {
    ActivityDiceCFGUtils.getActivityDiceArray(luck.activityId).forEach((row, index) => {
      void this.cells[index]?.Show(row);
      this.cells[index]?.setChooseState(this.choosing);
    });
    this.putToken(luck.posIndex);
  }

  private putToken(position: number): void {
    for (const [index, cell] of this.cells.entries()) cell.setLight(index === position - 1);
    this.part('img_coordinate_start').parent!.active = position === 0;
  }

  // Counters

  private _updateDiceInfo(): void {
    const rows = ActivityDiceRewardCFGUtils.getActivityRewardArray(luck.activityId);
    for (let index = 0; index < MILESTONES; index++) this.showMilestone(index, rows[index]);
    const thresholds = rows.map(({ Num }) => Num);
    this.part('progressBar', ProgressBar).progress = calculation(thresholds, luck.diceThrowNum);
    this.part('lb_score', Label).text = String(luck.diceThrowNum);
    showCount(this.part('lb_dice_single', Label), luck.diceNum, 1);
    showCount(this.part('lb_dice_multiple', Label), luck.diceNum, 10);
    // As at the draws, the largest throw that the dice pay for is golden.
    setTone(this.part('btn_draw_single'), luck.diceNum > 0 && luck.diceNum < 10 ? 'gold' : 'blue');
    setTone(this.part('btn_draw_multiple'), luck.diceNum < 10 ? 'blue' : 'gold');
    this.updateScore();
  }

  private updateScore(): void {
    showCount(this.part('lb_dice_auto', Label), luck.score, luck.freeMoveScore);
    showRedPoint(this.part('btn_move'), luck.isHaveFreeMove(), 0, 0);
  }

  private showMilestone(index: number, row: DiceRewardRow | undefined): void {
    this.part(`milestone_${index}`).active = row !== undefined;
    if (!row) return;
    const open = luck.diceThrowNum >= row.Num ? ERewardStatus.CAN_RECIEVE : ERewardStatus.NONE;
    const slot = this.part(`reward_${index}`, RewardSlot);
    slot.show(shownReward(row), luck.luckDiceData?.progressReward.includes(row.Id) ? ERewardStatus.RECIEVED : open);
    slot.CallBack = async () => {
      const { activityId } = luck;
      const claim = () => G_ActivityData.requestOperationActivityReward(activityId, EAcitivityType.LUCK, row.Id);
      await this.ask(claim, { key: row.Id });
      if (this.valid) this._updateDiceInfo();
    };
    this.part(`score_${index}`, Label).text = String(row.Num);
  }

  // Throwing

  private async runDice(count: number): Promise<void> {
    if (!this.mayAct()) return;
    if (luck.diceNum < count) return GameMgr.Instance.showPropsGetWays(EItemId.luckDice, count);
    if (luck.isFreeMoving) {
      luck.isFreeMoving = false;
      void showTips('txt_luckydice_tips07');
      this._checkFreeMove();
    }
    this.isReq = true;
    this.showActionsReady(false);
    // Each throw waits for the answer to the last one: over a slow line ten of them take as many seconds.
    const thrown = luck.sendThrowDiceReq(count).catch(throwsBefore);
    const [throws] = await trackRequest(Promise.all([thrown, this.dice.tumble(count)]));
    this.isReq = false;
    if (throws?.posList.length) {
      this.isRunning = true;
      if (this.valid) await trackRequest(this.playDiceAnim(throws.posList));
      this.isRunning = false;
      showWinnings(throws);
    }
    if (!this.valid) return;
    this.dice.hideDicePoint();
    this.showActionsReady(true);
    this.refresh();
  }

  private showActionsReady(ready: boolean): void {
    for (const name of ['btn_move', 'btn_draw_single', 'btn_draw_multiple']) showReady(this.part(name), ready, 0);
  }

  /** Ends early when the window closes. */
  private async playDiceAnim(posList: readonly Roll[]): Promise<void> {
    this._updateDiceInfo();
    await this.dice.playDiceEffect(posList);
    // The checkbox also cuts a walk short that has begun.
    for (const roll of posList) if (this.isShown && !this.isJumpAnim) await this.playSingleDiceAnim(roll);
  }

  private async playSingleDiceAnim({ oldPos, curPos, step }: Roll): Promise<void> {
    await game.wait(100);
    for (let taken = 0; taken < step; taken++) {
      await game.wait(100);
      if (!this.isShown) return;
      this.putToken(((oldPos + taken) % cellMax) + 1);
    }
    await game.wait(100);
    if (this.valid) this.cells[curPos - 1]?.isActiveLight(true);
    await game.wait(300);
    if (this.valid) this.cells[curPos - 1]?.isActiveLight(false);
  }

  private onClickjumpAnim(on: boolean): void {
    const missing = THROWS_TO_SKIP - luck.diceThrowNum;
    this.isJumpAnim = on && missing <= 0;
    this.part('toggle', Toggle).setSilently(this.isJumpAnim);
    if (missing > 0) void showTips('txt_luckydice_poptips01', { 0: missing });
    else void UserData.Instance.saveSkipAnim(ESkipKey.luckDice, on);
  }

  // The free move

  private _checkFreeMove(): void {
    this.choosing = this.part('txt_choose').active = luck.isFreeMoving;
    this.refresh();
  }

  private chooseCell(row: DiceCellRow): void {
    if (!luck.isFreeMoving || this.busy) return;
    if (!luck.getCellLeft(row)) {
      void showTips('txt_luckydice_tips06');
      return;
    }
    GameMgr.Instance.showCommonDialog({
      title: i18nLanguage('txt_message_hint'),
      rich_desc: i18nLanguage('txt_luckydice_tips04', {
        0: TableHelper.getConfig('ItemCfg', shownReward(row).Id)?.Name ?? '',
      }),
      confimText: i18nLanguage('txt_confirm'),
      cancelText: i18nLanguage('txt_cancel'),
      confimCallback: () => void this.moveTo(row.Position),
      cancelCallback() {},
    });
  }

  private async moveTo(position: number): Promise<void> {
    if (!luck.isFreeMoving || this.busy) return;
    luck.isFreeMoving = false;
    this._checkFreeMove();
    this.isReq = true;
    this.showActionsReady(false);
    await luck.sendReceiveRewardReq(position).catch(error => logger.warn('The free move was not made', error));
    this.isReq = false;
    this.emit(LUCK_MSG.LUCK_FREE_MOVE_RECEIVE);
    if (this.valid) this.showActionsReady(true);
  }
}

/** What a failed batch had brought until then. */
function throwsBefore(error: unknown): Throws | undefined {
  if (error instanceof InterruptedThrows) return error.done;
  logger.error('The dice could not be thrown', error);
  return undefined;
}

/** Also after the window has closed, but not after a logout. */
function showWinnings({ rewardList }: Throws): void {
  if (!luck.luckDiceData) return;
  if (rewardList.length) GameMgr.Instance.showBought(rewardList);
  else void showTips('txt_luckydice_empty');
}
