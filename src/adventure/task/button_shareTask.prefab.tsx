import { prefab } from '../../engine';
import { ShareTaskButton } from './ButtonShareTask';

export default prefab(ShareTaskButton);
