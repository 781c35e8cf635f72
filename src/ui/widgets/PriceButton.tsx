import { formatNumber } from '../../core/common/numbers';
import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { i18nLanguage } from '../../core/language';
import { player } from '../../data/player';
import { Button, Component, type Element, Label, register, Sprite } from '../../engine';
import { GameMgr } from '../GameMgr';
import { showItemIcon } from '../items/icons';
import type { Cost } from '../items/item_cost';
import {
  type ButtonTone,
  colors,
  LabelledButton,
  type LabelledButtonProps,
  SmallButton,
  setTone,
  setUsable,
  Text,
  toneOf,
} from '../kit';

/** Some of an item, or real money. A price of 0 reads "免费". */
export type Price = Cost | { yuan: number };

/**
 * Shows a price on its button. What is free is green, what costs money blue. While the player owns too little the price
 * is red and its button blue: it leads to where to get more.
 */
export class PriceTag extends Component {
  static {
    register(PriceTag, 'PriceTag');
  }

  private cost: Required<Cost> | undefined;
  /** The layout's, for what costs something. */
  private tone: ButtonTone | undefined;

  override onLoad(): void {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.tint, this);
    GameEvent.Register(COMMON_MSG.RES_CHANGE, this.tint, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  show(price: Price): void {
    this.tone ??= toneOf(this.node);
    const free = !('yuan' in price ? price.yuan : price.num);
    setTone(this.node, free ? 'green' : 'yuan' in price ? 'blue' : this.tone);
    if ('yuan' in price) this.write(price.yuan ? `${GameMgr.Instance.getCurrencyUnit()}${price.yuan}` : '免费', true);
    else if (price.num) this.write(formatNumber(price.num, 5, 2, true), true, { Id: price.Id, num: price.num });
    else this.write('免费', true);
  }

  /** Greys the button out with a text such as "已售罄" in place of the price, until the next `show`. */
  disable(text: string): void {
    this.write(i18nLanguage(text), false);
  }

  /** For the tap: whether the player can pay. If not, a popup tells where to get what is missing. */
  checkEnough(): boolean {
    return !this.cost || GameMgr.Instance.checkItemEnough(this.cost.Id, this.cost.num, true);
  }

  private get label(): Label {
    return this.node.find('price_text')!.get(Label)!;
  }

  private write(text: string, usable: boolean, cost?: Required<Cost>): void {
    const icon = this.node.find('price_icon')!;
    this.cost = cost;
    icon.active = cost !== undefined;
    if (cost) showItemIcon(cost.Id, icon.get(Sprite), null, true);
    this.label.text = text;
    setUsable(this.node.get(Button)!, usable);
    this.tint();
  }

  private tint(): void {
    const { cost, tone } = this;
    const short = cost !== undefined && player.ownNum(cost.Id) < cost.num;
    this.label.color = short ? colors.lackOnButton : colors.white;
    if (cost && tone) setTone(this.node, short ? 'blue' : tone);
  }
}

/**
 * A button with what it costs, after its `text` if it has one: `this.part('btn_buy', PriceTag).show({ Id, num })`.
 * `small` is for rows and cards.
 */
export function PriceButton({
  small = false,
  children,
  ...props
}: Omit<LabelledButtonProps, 'use'> & { small?: boolean }): Element {
  const Kind = small ? SmallButton : LabelledButton;
  const icon = small ? 32 : 40;
  const width = (small ? 160 : 210) + (props.text || props.textName ? 80 : 0);
  return (
    <Kind tone="gold" w={width} {...props} use={PriceTag}>
      <sprite name="price_icon" w={icon} h={icon} fit="inside" active={false} />
      <Text role={small ? 'smallButton' : 'button'} name="price_text" />
      {children}
    </Kind>
  );
}
