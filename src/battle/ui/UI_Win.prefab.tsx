import { prefab } from '../../engine';
import { UI_Win, WinLayout } from './resultWindows';

export default prefab(() => <WinLayout name="UI_Win" use={UI_Win} />);
