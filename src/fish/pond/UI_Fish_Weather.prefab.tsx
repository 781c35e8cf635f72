import { prefab } from '../../engine';
import { ListWell, Popup } from '../../ui/kit';
import { WeatherRow } from './item_fish_weather';
import { UI_Fish_Weather } from './UI_Fish_Weather';

export default prefab(() => (
  <Popup name="UI_Fish_Weather" use={UI_Fish_Weather} title="天气说明" height={882} closeOutside>
    <ListWell name="list">
      <WeatherRow />
    </ListWell>
  </Popup>
));
