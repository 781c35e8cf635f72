import { prefab } from '../../engine';
import { Tag } from '../../ui/kit';
import { item_hero_chose } from './item_hero_chose';
import { HeadTile } from './parts';

export default prefab(() => (
  <button name="item_hero_chose" w={96} h={96} use={item_hero_chose}>
    <HeadTile size={96} />
    <node name="lock">
      <shape color="#3A241266" radius={18} w={96} h={96} />
      <sprite src="ui/lock" w={30} h={34} x={-27} y={25} fit="inside" />
    </node>
    <node name="selectNode" />
    <Tag name="canActive" tone="green" text="可激活" y={-34} scale={0.9} />
  </button>
));
