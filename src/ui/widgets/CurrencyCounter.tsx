import { type Element, type LayoutProps, whole } from '../../engine';
import { Text } from '../kit';
import { item_buff } from './item_buff';
import { item_currency } from './item_currency';

/** An amount of money in a pill, all of which is a button where more can be bought. Its component is `item_currency`. */
export function CurrencyCounter({ name = 'item_currency', ...props }: LayoutProps): Element {
  return (
    <row {...props} name={name} use={item_currency} src="ui/pill_brown" h={46} gap={8} padding={{ left: 6, right: 16 }}>
      <button name="btn_buy" margins={whole} transition="none" />
      <sprite name="sp_icon" w={38} h={38} fit="inside" />
      <Text role="pill" name="txt_num" />
      <sprite name="sp_buy" src="ui/plus" w={30} h={30} active={false} />
    </row>
  );
}

/** The icon of a buff that tells on a tap what it does. Its component is `item_buff`. */
export function BuffIcon({ name = 'item_buff', ...props }: LayoutProps): Element {
  return (
    <node w={64} h={64} {...props} name={name} use={item_buff}>
      <button name="btn_click" w={64} h={64}>
        <sprite name="sp_icon" w={60} h={60} fit="inside" />
      </button>
    </node>
  );
}
