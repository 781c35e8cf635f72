import { prefab } from '../../engine';
import { List, Panel, Popup } from '../../ui/kit';
import { WeatherRow } from './item_fish_weather';
import { UI_Fish_Weather } from './UI_Fish_Weather';

export default prefab(() => (
  <Popup name="UI_Fish_Weather" use={UI_Fish_Weather} title="天气说明" height={882} closeOutside>
    <Panel kind="inset" grow padding={10}>
      <List name="list">
        <WeatherRow />
      </List>
    </Panel>
  </Popup>
));
