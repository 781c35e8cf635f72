import { prefab } from '../../engine';
import { ChatStrip } from './ChatStrip';

export default prefab(() => <ChatStrip />);
