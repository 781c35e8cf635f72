import { prefab } from '../../engine';
import { HelpPopup } from '../help/PetHelp';
import { UI_RolePetHelp } from './UI_RolePetHelp';

export default prefab(() => <HelpPopup name="UI_RolePetHelp" use={UI_RolePetHelp} />);
