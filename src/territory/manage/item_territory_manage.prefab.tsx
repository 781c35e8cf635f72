import { prefab } from '../../engine';
import { RichText } from '../../ui/kit';
import { LevelRow } from '../../ui/widgets/LevelRow';
import { item_territory_manage } from './item_territory_manage';

export default prefab(() => (
  <LevelRow name="item_territory_manage" h={128} use={item_territory_manage} condition="title">
    <RichText role="note" name="desc" size={24} lineHeight={31} w={370} align="left" />
    <sprite name="bg" w={108} h={108} margins={{ right: -6, y: 0 }}>
      <sprite name="icon" w={104} h={104} fit="inside" />
      <node name="effect" scale={0.6} />
    </sprite>
  </LevelRow>
));
