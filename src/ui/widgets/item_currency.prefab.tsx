import { prefab } from '../../engine';
import { CurrencyCounter } from './CurrencyCounter';

export default prefab(() => <CurrencyCounter />);
