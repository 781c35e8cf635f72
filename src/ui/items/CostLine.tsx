import { clickOf, type Element, type LayoutProps } from '../../engine';
import { Text, type TextRole } from '../kit';
import { item_cost } from './item_cost';

interface Props extends LayoutProps {
  pill?: boolean;
  /** Style of the number: "pill" on dark grounds. */
  role?: TextRole;
}

/** A small icon with what something costs. Its component is `item_cost`. */
export function CostLine({ name = 'item_cost', pill = false, role = 'body', ...props }: Props): Element {
  return (
    <row
      gap={8}
      h={46}
      {...(pill && { src: 'ui/pill_light', padding: { left: 8, right: 18 } })}
      {...props}
      name={name}
      use={item_cost}
    >
      <sprite name="sp_icon" w={42} h={42} fit="inside" />
      <Text role={role} name="txt_num" />
      <button name="add" w={30} h={46} active={false} click={clickOf(item_cost, 'showSources')}>
        <sprite src="ui/plus" w={30} h={30} />
      </button>
    </row>
  );
}
