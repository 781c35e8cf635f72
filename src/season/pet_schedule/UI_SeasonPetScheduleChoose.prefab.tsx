import { prefab } from '../../engine';
import { EmptyState, OpenButton, Panel, Popup } from '../../ui/kit';
import { PetChoiceList } from '../pets/PetChoice';
import { UI_SeasonPetScheduleChoose } from './UI_SeasonPetScheduleChoose';

export default prefab(() => (
  <Popup
    name="UI_SeasonPetScheduleChoose"
    title="txt_season_petschedule_tips_06"
    height={940}
    use={UI_SeasonPetScheduleChoose}
  >
    <Panel kind="well" grow padding={10}>
      <PetChoiceList />
      <EmptyState name="root_pet_empty" text="txt_season_petschedule_tips_05" floating active={false} />
    </Panel>
    <OpenButton name="btn_pet_draw" text="txt_season_petschedule_tips_12" />
  </Popup>
));
