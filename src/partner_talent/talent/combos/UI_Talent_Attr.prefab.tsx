import { prefab } from '../../../engine';
import { ListWell, PlaceHead, Popup } from '../../../ui/kit';
import { LevelRow } from '../../../ui/widgets/LevelRow';
import { item_talent_attr, UI_Talent_Attr } from './UI_Talent_Attr';

export default prefab(() => (
  <Popup name="UI_Talent_Attr" title="属性详情" use={UI_Talent_Attr} height="screen">
    <PlaceHead place="scenery/band_stars" keeper="Spine/Partner/scholar" says="同组专精一起升级，属性更高" />
    <ListWell name="scView">
      <LevelRow
        name="item_talent_attr"
        use={item_talent_attr}
        level="lv"
        condition="condition"
        progress="progress"
        caption="加成属性"
        bonus="attr"
      />
    </ListWell>
  </Popup>
));
