import { CARD_MSG, COMMON_MSG, ConditionBagType } from '../../../core/Enums';
import { Clips, type Point, register, stopTweens, type Tween, tween } from '../../../engine';
import type { serverproto } from '../../../net/schema';
import { PayData } from '../../../shop/pay/PayData';
import { GameMgr } from '../../../ui/GameMgr';
import { UIbase, UIType } from '../../../ui/window/UIbase';
import { CardsData, type SummonProgress } from '../CardsData';
import { item_card_summon } from './item_card_summon';
import { showGuarantee, showTickets } from './parts';
import { UI_CardCall } from './UI_CardCall';

type Reply = serverproto.SCRoleSummonActionAck;

/** Slots for draws. The one behind them is for the guaranteed card. */
const DRAWS = 5;
/** Seconds after the bar's movement in which the cards turn over. Only then do the buttons act. */
const LOOK_TIME = 1;

const totalAt = (level?: number) => CardsData.Instance.poolRow(level)?.Total ?? 0;

/** What a card call has brought, and how it has moved the guarantee. Further calls go through the call window. */
export class UI_CardSummon extends UIbase {
  static {
    register(UI_CardSummon, 'UI_CardSummon');
  }

  static override Instance: UI_CardSummon | undefined;

  override UItype = UIType.PopWin;
  canClick = true;
  private cardsPos: Point[] = [];
  private nowTween: Tween<UI_CardSummon> | undefined;
  private ret: Reply | undefined;

  override InitUI(): void {
    this.cardsPos = this.part('cards').children.map(({ x, y }) => ({ x, y }));
    for (const event of [CARD_MSG.CHANGE, COMMON_MSG.PRIVILEGE_CHANGE]) this.on(event, () => showTickets(this));
  }

  override init(reply: Reply, progress = false): void {
    this.ret = reply;
    this.unscheduleAll();
    this.allowClicks(false);
    const call = UI_CardCall.Instance;
    call?.cardInfo();
    if (call) call.part('bottom').active = false;
    this.showCards(reply);
    showTickets(this);
    void this.play(reply, progress);
  }

  override OnDisable(): void {
    CardsData.Instance.calling = false;
    UI_CardCall.Instance?.cardInfo();
  }

  override _afterClose(): void {
    PayData.Instance.checkConditionBag(ConditionBagType.Type_SummonCard);
  }

  private showCards({ reward, guardReward }: Reply): void {
    const alone = reward.length === 1 && !guardReward.length;
    for (const [i, node] of this.part('cards').children.entries()) {
      const drawn = i < DRAWS ? reward[i] : undefined;
      stopTweens(node);
      node.active = drawn !== undefined;
      if (!drawn) continue;
      node.setPosition(0, 0);
      const target = alone ? { x: 0, y: 0 } : this.cardsPos[i]!;
      node.get(item_card_summon)!.init(drawn.key, drawn.value, target, 0, alone ? 1.5 : 1);
    }
  }

  private async play(reply: Reply, progress: boolean): Promise<void> {
    if (progress) await this.showProgress();
    if (!this.valid || this.ret !== reply) return;
    CardsData.Instance.calling = false;
    this.scheduleOnce(() => {
      this.allowClicks(true);
      if (progress) this.showConverted(reply);
    }, LOOK_TIME);
  }

  private async showProgress(): Promise<void> {
    const cards = CardsData.Instance;
    const entry = cards.team.shift();
    this.nowTween?.stop();
    if (entry) await this.showProgressAdd(entry);
    else showGuarantee(this, cards.roleCardInfo?.guardCount ?? 0, totalAt());
  }

  /** What came in place of pieces that no card needs any more. */
  private showConverted({ convertReward }: Reply): void {
    const converted = Object.entries(convertReward).map(([key, value]) => ({ key: Number(key), value }));
    if (converted.length) GameMgr.Instance.showReward(converted);
  }

  private async showProgressAdd({ before, after, beforeLv, afterLv }: SummonProgress): Promise<void> {
    const total = totalAt(beforeLv);
    if (after > before) {
      await this.runBar(0.5, before, after, total);
    } else if (await this.runBar(0.35, before, total, total)) {
      this.showGuaranteed();
      await this.runBar(0.35, 0, after, totalAt(afterLv));
    }
  }

  private runBar(seconds: number, from: number, to: number, total: number): Promise<boolean> {
    showGuarantee(this, from, total);
    this.nowTween = tween<UI_CardSummon>(this).run(seconds, from, to, count => showGuarantee(this, count, total));
    return this.nowTween.done;
  }

  /** The mark at the bar's end bursts, and the guaranteed card flies from there to the others. */
  private showGuaranteed(): void {
    const effect = this.part('minEffect', Clips);
    this.part('guardLight').active = true;
    effect.play();
    const sure = this.ret?.guardReward[0];
    if (!sure) return;
    const cards = this.part('cards');
    const { x, y } = this.part('guardCard').worldPosition;
    const slot = cards.children[DRAWS]!;
    slot.active = true;
    slot.setWorldPosition(x, y);
    slot.get(item_card_summon)!.init(sure.key, sure.value, this.cardsPos[DRAWS]!, effect.length());
    for (const i of [DRAWS - 2, DRAWS - 1]) {
      tween(cards.children[i]!)
        .delay(effect.length())
        .to(0.25, { x: 2 * this.cardsPos[i]!.x }, 'cubicOut');
    }
  }

  // Buttons

  private allowClicks(on: boolean): void {
    this.canClick = on;
    for (const name of ['buttons', 'btn_close']) this.part(name).opacity = on ? 255 : 110;
  }

  override _onClickBtn(event: unknown, name: string): void {
    if (this.canClick) super._onClickBtn(event, name);
  }

  B_call_1(): void {
    UI_CardCall.Instance?.call_1(CardsData.Instance._buySummon);
  }

  B_call_5(): void {
    UI_CardCall.Instance?.call_5(CardsData.Instance._buySummon);
  }
}
