import { prefab } from '../../engine';
import { StatLine } from '../../ui/kit';
import { item_attributePackage } from './item_attributePackage';

export default prefab(() => (
  <StatLine name="item_attributePackage" use={item_attributePackage} w={420} textName="Name" gainName="num" />
));
