import { itemFrame } from './itemFrame';

export default itemFrame('itemframe1', '#FFD75E', false);
