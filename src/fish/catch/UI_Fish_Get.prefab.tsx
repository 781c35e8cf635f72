import { prefab } from '../../engine';
import { Popup, PrimaryButton } from '../../ui/kit';
import { NewFishCard } from './item_fish_newfish';
import { TrophyLayout } from './Trophy';
import { UI_Fish_Get } from './UI_Fish_Get';

export default prefab(() => (
  <Popup name="UI_Fish_Get" use={UI_Fish_Get} title="上钩啦" gap={18}>
    <TrophyLayout />
    <NewFishCard />
    <PrimaryButton name="btn_confirm" text="放入水族箱" w={300} h={88} />
  </Popup>
));
