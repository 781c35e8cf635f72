import { frameLight } from './frameLight';

export default frameLight('HeadFrame_10003', '#FFB36B');
