import { clickOf, type Element, prefab, whole } from '../../engine';
import { RichText, Text } from '../../ui/kit';
import { UI_Story } from './UI_Story';

const panelHeight = 230;

/** The portrait looks over the edge of the panel; the name stands on that edge beside it. */
function Speaker({ side }: { side: 'left' | 'right' }): Element {
  const out = side === 'left' ? -1 : 1;
  return (
    <node name={`${side}_node`} y={panelHeight / 2}>
      <sprite name={`${side}RoleImg`} w={250} h={290} fit="inside" x={out * 225} y={136} scaleX={-out} />
      <row src="ui/ribbon_blue" x={out * 200} padding={{ left: 78, right: 74, top: 14, bottom: 26 }} scale={0.8}>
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
      <sprite src="ui/panel" w={720} h={panelHeight} />
      <Speaker side="left" />
      <Speaker side="right" />
      <RichText name="richtext" size={30} w={620} align="left" ay={1} y={66} />
      <sprite name="arrow" src="ui/arrow_next" w={40} h={40} x={310} y={-72} />
    </node>
  </node>
));
