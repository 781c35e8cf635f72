import { itemFrame } from './itemFrame';

export default itemFrame('itemframe2', '#FF9B85', true);
