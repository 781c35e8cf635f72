import { prefab } from '../../../engine';

/** The picture of the button that summons the dragon. */
export default prefab(() => (
  <node name="btnDragon">
    <sprite src="ui/halo" w={170} h={170} color="#E26BFF" />
    <sprite src="FunUnlock/demon" w={92} h={92} />
  </node>
));
