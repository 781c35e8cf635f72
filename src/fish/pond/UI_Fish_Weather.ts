import { TableHelper } from '../../core/TableHelper';
import { register } from '../../engine';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { FishPopup } from '../FishPopup';

/** What each weather does. */
export class UI_Fish_Weather extends FishPopup {
  static {
    register(UI_Fish_Weather, 'UI_Fish_Weather');
  }

  override init(): void {
    const weathers = TableHelper.getAllRows('FishWeatherCfg');
    void this.part('list', InfiniteList).setRows(weathers.map(({ config }) => config));
  }
}
