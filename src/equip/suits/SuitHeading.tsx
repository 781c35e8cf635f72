import type { Element } from '../../engine';
import { Text, Vista } from '../../ui/kit';

/** The badge of a suit on show, with its name and the count of its pieces. The window names the three. */
export function SuitHeading({ names: [badge, title, count] }: { names: [string, string, string] }): Element {
  return (
    <Vista picture="scenery/armoury" w={568} h={230}>
      <sprite name={badge} w={112} h={112} y={-22} />
      <row gap={8} y={74}>
        <Text role="sceneLarge" size={36} name={title} />
        <Text role="scene" color="#8CF5B0" name={count} />
      </row>
    </Vista>
  );
}
