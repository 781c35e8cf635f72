import { clickOf, prefab, whole } from '../../engine';
import { Chosen } from '../../ui/kit';
import { FishCardLayout } from './FishCard';
import { item_fish_oldfish } from './item_fish_oldfish';

export default prefab(() => (
  <FishCardLayout name="item_fish_oldfish" w={530} use={item_fish_oldfish}>
    <Chosen name="selected" />
    <button name="btn_chose" margins={whole} transition="none" click={clickOf(item_fish_oldfish, 'chose')} />
  </FishCardLayout>
));
