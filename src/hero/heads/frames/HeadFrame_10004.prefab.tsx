import { frameLight } from './frameLight';

export default frameLight('HeadFrame_10004', '#9FE8FF');
