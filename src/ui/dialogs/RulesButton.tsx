import type { ButtonProps, Element } from '../../engine';
import { Text } from '../kit';
import { item_expain } from './item_expain';

/** Explains the rules of a screen: `rule` is the language key of their text. */
export function RulesButton({ rule, text = '玩法', ...props }: ButtonProps & { rule: string; text?: string }): Element {
  return (
    <button w={110} h={56} {...props} use={[item_expain, { expain_key: rule }]}>
      <row gap={8}>
        <sprite src="ui/info" w={36} h={36} />
        <Text role="note" size={26} text={text} />
      </row>
    </button>
  );
}
