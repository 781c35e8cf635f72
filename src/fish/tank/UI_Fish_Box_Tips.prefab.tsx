import { prefab } from '../../engine';
import { Popup, space } from '../../ui/kit';
import { FishCardLayout } from '../catch/FishCard';
import { UI_Fish_Box_Tips } from './UI_Fish_Box_Tips';

export default prefab(() => (
  <Popup name="UI_Fish_Box_Tips" use={UI_Fish_Box_Tips} closeOutside>
    <FishCardLayout name="card" w={space.inner} />
  </Popup>
));
