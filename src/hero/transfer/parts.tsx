import type { Element, NodeProps } from '../../engine';
import { Text } from '../../ui/kit';

/** A rank with its badge, name and level cap; `showRankCard` fills it. */
export function RankCard(props: NodeProps): Element {
  return (
    <sprite w={276} h={200} {...props}>
      <sprite name="ic_icon" w={104} h={104} y={38} fit="inside" />
      <Text role="scene" name="name" y={-28} />
      <row name="layout" src="ui/pill_light" h={38} gap={4} padding={{ left: 16, right: 16 }} y={-66}>
        <Text role="note" name="label" text="等级上限:" />
        <Text role="note" name="val" />
      </row>
    </sprite>
  );
}
