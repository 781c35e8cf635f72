import { type ButtonProps, clickOf, type Element, type LayoutProps, whole } from '../../engine';
import { Text } from '../kit';
import { item_li } from './item_li';
import { item_ul } from './item_ul';

/** A box to choose one of several things. Its component is `item_ul`. */
export function Dropdown({ name = 'item_ul', w = 260, ...props }: ButtonProps): Element {
  return (
    <button {...props} name={name} w={w} h={62} transition="none" use={item_ul} click={clickOf(item_ul, 'select')}>
      <sprite src="ui/input" margins={whole} />
      <Text name="chose" w={w - 86} h={40} align="left" fit="shrink" x={-23} />
      <sprite name="icon" src="ui/arrow_down" w={36} h={36} margins={{ right: 16, y: 0 }} />
      <sprite name="lock" src="ui/lock" w={38} h={38} active={false} />
      <node name="li_list" w={w} h={200} active={false}>
        <block margins={whole}>
          <sprite src="ui/sheet" margins={whole} />
        </block>
        <scroll margins={{ left: 8, right: 8, top: 8, bottom: 8 }}>
          <column name="li_layout" w={w - 16} />
        </scroll>
      </node>
    </button>
  );
}

/** An entry of the list of a dropdown. */
export function DropdownEntry(props: LayoutProps): Element {
  return (
    <button
      {...props}
      name="item_li"
      h={72}
      w={100}
      stretch
      transition="none"
      use={item_li}
      click={clickOf(item_li, 'click')}
    >
      <Text name="label" w={100} h={40} align="left" fit="shrink" />
      <sprite name="selected" src="ui/tick" w={34} h={34} margins={{ right: 16, y: 0 }} active={false} />
      <shape name="line" color="#D9A86280" h={2} margins={{ left: 18, right: 18, bottom: 0 }} />
    </button>
  );
}
