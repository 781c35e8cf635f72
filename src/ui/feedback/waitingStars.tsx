import type { Element } from '../../engine';
import { Text } from '../kit';
import { Hopping } from './Hopping';

/** Hopping stars over the words for what is awaited. */
export function WaitingStars({ name, text }: { name: string; text: string }): Element {
  return (
    <column name={name} gap={18}>
      <row gap={14} use={Hopping}>
        <sprite src="ui/star_on" w={46} h={46} />
        <sprite src="ui/star_on" w={46} h={46} />
        <sprite src="ui/star_on" w={46} h={46} />
      </row>
      <Text role="scene" text={text} />
    </column>
  );
}
