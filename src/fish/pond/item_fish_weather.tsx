import type { CellsOf } from '../../core/tables';
import { type Element, Label, register, Sprite, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { FishData } from '../FishData';

/** A weather with its effect. */
export class item_fish_weather extends InfiniteCell {
  static {
    register(item_fish_weather, 'item_fish_weather');
  }

  override UpdateContent(weather: CellsOf<'FishWeatherCfg'>): void {
    this.part('icon', Sprite).path = FishData.Instance.getWeatherIcon(weather);
    this.part('weather', Label).text = weather.Name;
    this.part('desc', Label).text = weather.Desc;
  }
}

export function WeatherRow(): Element {
  return (
    <node name="item_fish_weather" w={618} h={116} use={item_fish_weather}>
      <sprite src="ui/card" margins={whole} />
      <node margins={{ x: 0, y: 0 }}>
        <sprite src="ui/tile_blue" w={88} h={92} x={-246}>
          <sprite name="icon" w={68} h={68} y={3} />
        </sprite>
        <Text role="heading" name="weather" ax={0} x={-180} y={21} />
        <Text role="note" name="desc" size={25} ax={0} x={-180} y={-21} />
      </node>
    </node>
  );
}
