import { frameLight } from './frameLight';

export default frameLight('headAni2', '#C9FFB0');
