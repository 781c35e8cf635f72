import { prefab } from '../../engine';
import { BuffIcon } from './CurrencyCounter';

export default prefab(() => <BuffIcon />);
