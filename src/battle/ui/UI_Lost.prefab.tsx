import { prefab } from '../../engine';
import { LostLayout, UI_Lost } from './resultWindows';

export default prefab(() => <LostLayout name="UI_Lost" use={UI_Lost} />);
