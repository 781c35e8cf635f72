import { EGlobalId, ERechargeMonthId, ERewardStatus, PAY_MSG } from '../../core/Enums';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { Button, type Node, register, Sprite, stopTweens, type TouchInfo, tween } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { PayData } from '../pay/PayData';
import { item_valuePackMonthLife, showRewardState } from './item_valuePackMonthLife';

const { MONTH, LIFE, MONTH_DOUBLE } = ERechargeMonthId;

export enum ESwitchPos {
  LEFT = 0,
  RIGHT = 1,
  MIDDLE = 2,
}

const { LEFT, RIGHT, MIDDLE } = ESwitchPos;
type Side = typeof LEFT | typeof RIGHT;

/** Where the cards at left, right and middle go when the one at a side is brought to the middle. */
const SWITCH_PATH: Record<Side, readonly ESwitchPos[]> = {
  [LEFT]: [MIDDLE, LEFT, RIGHT],
  [RIGHT]: [RIGHT, MIDDLE, LEFT],
};

const SWITCH_MONTH_ID_PREFAB: Record<number, string> = {
  [MONTH]: 'item_valuePack_month',
  [MONTH_DOUBLE]: 'item_valuePack_month_double',
  [LIFE]: 'item_valuePack_life',
};

/** Places of the side cards: behind a middle one, and as a pair. */
const sides = { three: { x: 186, scale: 0.8 }, two: { x: 170, scale: 0.9 } };
/** Widths of the window and of the well in it: for the carousel, and for a card that shows alone. */
export const widths = { all: { frame: 724, well: 684 }, alone: { frame: 520, well: 440 } };
/** The mask lies between the side cards and the middle one. */
const layers = { side: 1, mask: 2, middle: 3 };
/** How far a finger moves before it is a swipe, not a tap. */
const SWIPE = 24;

const holds = (card: number) => PayData.Instance.getMonthPayItem(card) !== undefined;

/** Sells and serves the month, double-month and lifetime cards: all in a carousel, or the one that a feature asks for. */
export class UI_ValuePack_MonthLife extends PopWindow {
  static {
    register(UI_ValuePack_MonthLife, 'UI_ValuePack_MonthLife');
  }

  /** Card ids by `ESwitchPos`. */
  private m_switchOptions: (number | undefined)[] = [];
  private m_isSwitching = false;
  private m_certainId: number | undefined;

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this._onPayShopChange);
    this.on(PAY_MSG.ON_PAY_MONTH_SPECIAL_DATA_CHANGE, this._setExtraRewards);
    this.bindTouchEnd('btn_extra_rewards', this.claimBonus);
    const area = this.part('scrollview');
    area.on('touch-move', this._onScrolling, this);
    area.capture('touch-move', this._onScrolling, this);
  }

  /** With a card id the window closes once that card is held; a tip first tells why it opened. */
  override init(cardId?: number, showTip = true, tipKey?: string): void {
    this.m_certainId = cardId;
    const { frame, well } = cardId ? widths.alone : widths.all;
    this.part('frame').width = frame;
    this.part('scrollview').width = well;
    if (cardId && showTip) {
      const forLife = holds(MONTH) ? 'value_pack_tips16' : 'value_pack_tips14';
      void showTips(tipKey ?? (cardId === LIFE ? forLife : 'value_pack_tips15'));
    }
    this._updateContent();
  }

  private _initSwitchOptions(): void {
    const double = holds(MONTH_DOUBLE) ? undefined : MONTH_DOUBLE;
    // While the double-month card is for sale, it is offered in place of the month card.
    if (this.m_certainId)
      this.m_switchOptions = [undefined, undefined, this.m_certainId === LIFE ? LIFE : (double ?? MONTH)];
    else this.m_switchOptions = [MONTH, LIFE, double];
  }

  private get turns(): boolean {
    return this.m_switchOptions.every(Boolean);
  }

  private _updateContent(): void {
    this._initSwitchOptions();
    this.m_isSwitching = false;
    for (const name of Object.values(SWITCH_MONTH_ID_PREFAB)) {
      stopTweens(this.part(name));
      this.part(name).active = false;
    }
    this.placeCards();
    this._setExtraRewards();
  }

  private placeOf(place: ESwitchPos): { x: number; scale: number } {
    const { x, scale } = this.turns ? sides.three : sides.two;
    return place === MIDDLE ? { x: 0, scale: 1 } : { x: place === LEFT ? -x : x, scale };
  }

  private panelAt(place: ESwitchPos): Node | undefined {
    const card = this.m_switchOptions[place];
    return card ? this.part(SWITCH_MONTH_ID_PREFAB[card]!) : undefined;
  }

  private placeCards(): void {
    Object.assign(this.part('item_mask'), { active: this.turns, z: layers.mask });
    for (const place of [LEFT, RIGHT, MIDDLE]) {
      const node = this.panelAt(place);
      if (!node) continue;
      const { x, scale } = this.placeOf(place);
      Object.assign(node, { x, z: place === MIDDLE ? layers.middle : layers.side, active: true });
      node.setScale(scale);
      const panel = node.get(item_valuePackMonthLife)!;
      panel.updateContent();
      panel.choosable = this.turns && place !== MIDDLE;
      panel.CallBack = () => place !== MIDDLE && this._switchNode(place);
    }
  }

  /** The two cards that change front and back first step apart, so that they do not pass through each other. */
  private async _switchNode(from: Side): Promise<void> {
    if (!this.turns || this.m_isSwitching) return;
    this.m_isSwitching = true;
    this.part('item_mask').z = 0;
    const next: (number | undefined)[] = [];
    const moves = SWITCH_PATH[from].map((target, place) => {
      const node = this.panelAt(place)!;
      next[target] = this.m_switchOptions[place];
      const side = place === MIDDLE ? target : target === MIDDLE ? place : undefined;
      const step = side === undefined ? 0 : side === LEFT ? -50 : 50;
      const z = target === MIDDLE ? layers.middle : place === MIDDLE ? layers.mask : layers.side;
      return tween(node)
        .to(0.1, { x: node.x + step })
        .set({ z })
        .to(0.5, this.placeOf(target), 'cubicOut').done;
    });
    if (!(await Promise.all(moves)).every(Boolean)) return;
    this.m_switchOptions = next;
    this.m_isSwitching = false;
    this.placeCards();
  }

  private _onScrolling({ x, startX, dx }: TouchInfo): void {
    if (dx && Math.abs(x - startX) >= SWIPE) void this._switchNode(dx > 0 ? LEFT : RIGHT);
  }

  private _onPayShopChange(): void {
    if (this.m_certainId) {
      if (holds(this.m_certainId)) this.Close();
    } else if (holds(MONTH_DOUBLE) && this.turns) this._updateContent();
    else this._setExtraRewards();
  }

  private _setExtraRewards(): void {
    const state = PayData.Instance.getMonthPaySpecialRewardStatus();
    // A bonus that was claimed stays away, also when the month card has run out since.
    const claimed = PayData.Instance.rolePay?.specialData?.specialReward;
    const block = this.part('root_purchase_extra_rewards');
    block.active = !this.m_certainId && !claimed;
    if (!block.active) return;
    const waits = state === ERewardStatus.CAN_RECIEVE;
    const button = this.part('btn_extra_rewards', Button).node;
    button.first(Sprite)!.grey = !waits;
    showRedPoint(button, waits, 0, -5);
    const icons = this.part('root_extra_rewards', RewardIcons);
    void showRewardState(icons, GlobalCFGUtils.get(EGlobalId.bothCardsReward), state);
  }

  private claimBonus(): void {
    const missing = holds(MONTH)
      ? !holds(LIFE) && 'value_pack_tips16'
      : holds(LIFE)
        ? 'value_pack_tips15'
        : 'value_pack_tips14';
    if (missing) void showTips(missing);
    else if (PayData.Instance.getMonthPaySpecialRewardStatus() === ERewardStatus.CAN_RECIEVE) {
      void this.ask(() => PayData.Instance.requestMonthPaySpecialReward());
    }
  }
}
