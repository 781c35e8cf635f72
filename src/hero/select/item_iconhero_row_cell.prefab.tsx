import { prefab, whole } from '../../engine';
import { Chosen } from '../../ui/kit';
import { item_iconhero_row_cell, slots } from './item_iconhero_row_cell';

export default prefab(() => (
  <node name="item_iconhero_row_cell" w={618} h={140} use={item_iconhero_row_cell}>
    <node margins={whole}>
      {slots.map(slot => (
        <button name={`idx${slot}`} w={118} h={118} x={(slot - 2.5) * 148}>
          <sprite name={`framebg${slot}`} w={118} h={118} />
          <sprite name={`head${slot}`} w={100} h={100} fit="inside" />
          <sprite name={`frame${slot}`} w={118} h={118} />
          <Chosen name={`selectNode${slot}`} />
          <sprite name={`Up${slot}`} src="ui/arrow_gain" w={40} h={46} x={44} y={-38} fit="inside" />
        </button>
      ))}
    </node>
  </node>
));
