import { prefab } from '../../engine';
import { DropdownEntry } from './Dropdown';

export default prefab(() => <DropdownEntry />);
