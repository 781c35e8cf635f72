import { prefab } from '../../engine';
import { HelpPopup } from './PetHelp';
import { UI_PetHelp } from './UI_PetHelp';

export default prefab(() => <HelpPopup name="UI_PetHelp" use={UI_PetHelp} rules />);
