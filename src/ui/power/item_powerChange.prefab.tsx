import { prefab } from '../../engine';
import { burst, Effect, sparks } from '../effects/lights';
import { colors, Text } from '../kit';
import { item_powerChange } from './item_powerChange';

/** Over the number, and below it. */
const around = () =>
  Effect({
    name: 'ani1',
    duration: 0.6,
    lights: sparks({ count: 12, reach: 260, time: 0.6, size: 34, color: colors.shine, fall: 20 }),
  });
const below = () =>
  Effect({
    name: 'ani2',
    duration: 0.5,
    lights: [burst({ src: 'ui/glow', size: 620, flat: 0.25, time: 0.5, color: '#FFE9A0', from: 0.3 })],
  });

export default prefab(() => (
  <node name="item_powerChange" use={item_powerChange}>
    <node name="panel" scale={1.25}>
      {below()}
      <column src="ui/strip" gap={2} padding={{ left: 90, right: 90, top: 8, bottom: 8 }}>
        <row gap={10}>
          <Text role="scene" text="战力" />
          <row name="power" fromRight h={37} />
        </row>
        <node w={240} h={34}>
          <Amount name="add" icon="ui/arrow_gain" color="#7DF0A6" />
          <Amount name="sub" icon="ui/arrow_loss" color="#FF9A83" />
        </node>
      </column>
      {around()}
    </node>
  </node>
));

function Amount({ name, icon, color }: { name: string; icon: string; color: string }) {
  return (
    <row name={name} gap={4}>
      <sprite src={icon} w={26} h={26} fit="inside" />
      <Text role="scene" color={color} text={name === 'add' ? '+' : '-'} />
      <Text role="scene" color={color} name={`${name}Num`} />
    </row>
  );
}
