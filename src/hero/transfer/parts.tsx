import type { Element, NodeProps } from '../../engine';
import { TurningLight } from '../../ui/effects/shine';
import { Text } from '../../ui/kit';

/**
 * A rank with its badge, name and level cap; `showRankCard` fills it. The next one, with `aim`, is large in the light.
 */
export function RankCard({ aim = false, ...props }: NodeProps & { aim?: boolean }): Element {
  return (
    <sprite w={aim ? 380 : 190} h={aim ? 264 : 190} {...props}>
      {aim && (
        <node y={40}>
          <TurningLight size={250} />
        </node>
      )}
      <sprite name="ic_icon" w={104} h={104} scale={aim ? 1.6 : 0.9} y={aim ? 42 : 36} fit="inside" />
      <Text role="scene" name="name" size={aim ? 38 : 26} fit="line" maxWidth={aim ? 340 : 170} y={aim ? -56 : -26} />
      <row name="layout" src="ui/pill_light" h={38} gap={4} padding={{ left: 12, right: 12 }} y={aim ? -98 : -64}>
        <Text role="note" name="label" text="等级上限:" />
        <Text role="note" name="val" />
      </row>
    </sprite>
  );
}
