import { prefab } from '../../engine';
import { OpenButton, Popup } from '../../ui/kit';
import { PetInfoPanel } from '../collection/PetInfo';
import { PetSkillPanel } from '../collection/PetSkill';
import { PassiveLine } from '../passives/PetPassive';
import { UI_RolePet } from './UI_RolePet';

export default prefab(() => (
  <Popup name="UI_RolePet" use={UI_RolePet} title="UI_Title_Pet">
    <PetInfoPanel />
    <PetSkillPanel />
    <PassiveLine gap={14} />
    <OpenButton name="btn_pet_help" text="txt_battle_help" />
  </Popup>
));
