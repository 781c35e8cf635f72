import type { Element } from '../../engine';
import { Text } from '../kit';
import { Hopping } from './Hopping';

/** Hopping stars over the words for what is awaited. */
export function WaitingStars({ name, text }: { name: string; text: string }): Element {
  return (
    <column name={name} gap={14}>
      <row gap={14} use={Hopping}>
        <sprite src="ui/star_on" w={46} h={46} />
        <sprite src="ui/star_on" w={46} h={46} />
        <sprite src="ui/star_on" w={46} h={46} />
      </row>
      <row src="ui/pill_night" padding={{ left: 24, right: 24, top: 8, bottom: 8 }}>
        <Text role="pill" text={text} />
      </row>
    </column>
  );
}
