import { prefab } from '../../engine';
import { HelpPopup } from '../help/PetHelp';
import { UI_RolePetHelpInfo } from './UI_RolePetHelpInfo';

export default prefab(() => <HelpPopup name="UI_RolePetHelpInfo" use={UI_RolePetHelpInfo} />);
