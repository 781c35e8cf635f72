import type { Element } from '../../engine';
import { RoundButton, Text } from '../../ui/kit';
import { item_changeNum } from './item_changeNum';

/** Minus, count and plus of an option; `size` is the side of a button. */
export function Stepper({ size }: { size: number }): Element {
  return (
    <row name="itemChange" gap={4} use={item_changeNum}>
      <RoundButton name="sub" tone="blue" w={size} icon="ui/minus" />
      <row src="ui/pill_brown" w={size * 1.3} h={42} justify="center">
        <Text role="pill" name="num" maxWidth={size * 1.15} />
      </row>
      <RoundButton name="add" tone="blue" w={size} icon="ui/plus" />
    </row>
  );
}
