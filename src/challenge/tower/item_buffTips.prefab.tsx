import { prefab } from '../../engine';
import { BuffTips } from './item_buffTips';

export default prefab(() => <BuffTips />);
