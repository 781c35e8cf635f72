import { prefab } from '../../engine';
import { RoleHead } from './RoleHead';

export default prefab(() => <RoleHead />);
