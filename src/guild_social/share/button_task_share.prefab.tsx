import { prefab } from '../../engine';
import { TaskShareButton } from './TaskShareButton';

export default prefab(() => <TaskShareButton />);
