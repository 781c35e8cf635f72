import { prefab } from '../../engine';
import { ListWell, PlaceHead, Popup } from '../../ui/kit';
import { WeatherRow } from './item_fish_weather';
import { UI_Fish_Weather } from './UI_Fish_Weather';

export default prefab(() => (
  <Popup name="UI_Fish_Weather" use={UI_Fish_Weather} title="天气说明" height={1044} closeOutside>
    <PlaceHead place="scenery/band_coast" keeper="Spine/Partner/captain" says="看天下钩，收获更多" />
    <ListWell name="list">
      <WeatherRow />
    </ListWell>
  </Popup>
));
