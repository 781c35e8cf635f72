import type { Element, NodeProps } from '../engine';
import { Text } from '../ui/kit';
import { item_resType } from '../ui/widgets/item_resType';

const ARROW = 'UIMainWin/UI_Territory/arrow';

/** An arrow that points up, in a colour. */
export function Arrow({ color, ...props }: NodeProps & { color: string }): Element {
  return <sprite src={ARROW} w={44} h={44} color={color} {...props} />;
}

/** The arrows "arrow_l" and "arrow_r" between two sides. The first child of each is its lit look. */
export function LeaderArrows({ gap, ...props }: NodeProps & { gap: number }): Element {
  const side = (name: string, sign: number) => (
    <node name={name} x={(sign * gap) / 2} angle={-90 * sign}>
      <Arrow color="#FFC93B" scale={1.15} z={1} active={false} />
      <Arrow color="#E3CFA6" opacity={110} />
    </node>
  );
  return (
    <node {...props}>
      {side('arrow_l', -1)}
      {side('arrow_r', 1)}
    </node>
  );
}

/** Stands for the player in place of a head. */
export function MeMark({ size, ...props }: NodeProps & { size: number }): Element {
  return (
    <sprite name="me" src="ui/round_blue" w={size} h={size} {...props}>
      <Text role="count" size={size * 0.5} text="我" y={size * 0.05} />
    </sprite>
  );
}

/** A number of workers in a pill; its label is the first of the node. */
export function WorkerCount({ textName = '', ...props }: NodeProps & { textName?: string }): Element {
  return (
    <row src="ui/pill_brown" h={38} gap={4} padding={{ left: 8, right: 14 }} {...props}>
      <sprite src="UIMainWin/UI_Territory/ic_peon" w={30} h={30} />
      <Text role="pill" size={24} name={textName} />
    </row>
  );
}

/** The small icon of an item, for `resTips`. */
export function ResIcon({ resId = 0, ...props }: NodeProps & { resId?: number }): Element {
  return (
    <node w={38} h={38} {...props} use={[item_resType, { resId }]}>
      <sprite w={38} h={38} fit="inside" />
    </node>
  );
}

/** An amount on a dark pill, on which the pale and the red colour of prices can be read. */
export function PricePill({ icon, textName, ...props }: NodeProps & { icon: Element; textName: string }): Element {
  return (
    <row src="ui/pill_brown" h={46} gap={8} padding={{ left: 8, right: 18 }} {...props}>
      {icon}
      <Text role="pill" name={textName} />
    </row>
  );
}
