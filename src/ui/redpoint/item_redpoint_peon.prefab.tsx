import { prefab } from '../../engine';

export default prefab(() => <sprite src="ui/badge_worker" w={48} h={48} />);
