import { clickOf, type Element, prefab, whole } from '../../engine';
import { RichText, Text } from '../../ui/kit';
import { UI_Story } from './UI_Story';

/** The speaker looks out of the panel, beside the words. */
function Speaker({ side }: { side: 'left' | 'right' }): Element {
  const out = side === 'left' ? -1 : 1;
  return (
    <node name={`${side}_node`} x={out * 240}>
      <mask w={220} h={210} y={8}>
        <sprite name={`${side}RoleImg`} w={250} h={290} fit="inside" y={-42} scaleX={-out} />
      </mask>
      <row src="ui/ribbon_blue" y={-98} padding={{ left: 78, right: 74, top: 14, bottom: 26 }} scale={0.7}>
        <Text role="button" size={34} name={`${side}RoleName`} />
      </row>
    </node>
  );
}

export default prefab(() => (
  <node name="UI_Story" use={UI_Story}>
    <button name="bg" margins={whole} transition="none" click={clickOf(UI_Story, 'onClickContent')}>
      <shape name="shade" color="#0B1F2750" margins={whole} />
    </button>
    <node name="root" margins={{ x: 0, bottom: 190 }}>
      <sprite name="panel" src="ui/panel" w={720} h={230} />
      <Speaker side="left" />
      <Speaker side="right" />
      <node name="words">
        <RichText name="richtext" size={30} w={460} align="left" ay={1} y={80} />
        <sprite name="arrow" src="ui/arrow_next" w={40} h={40} x={205} y={-72} />
      </node>
    </node>
  </node>
));
