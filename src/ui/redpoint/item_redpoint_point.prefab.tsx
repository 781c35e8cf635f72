import { prefab } from '../../engine';

export default prefab(() => <sprite src="ui/dot" w={34} h={34} />);
