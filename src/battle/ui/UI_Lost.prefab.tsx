import { prefab } from '../../engine';
import { UI_Lost, LostLayout } from './resultWindows';

export default prefab(() => <LostLayout name="UI_Lost" use={UI_Lost} />);
