import { prefab } from '../../../engine';
import { GuildFlag } from './GuildFlag';

export default prefab(() => <GuildFlag />);
