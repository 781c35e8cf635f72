import { frameLight } from './frameLight';

export default frameLight('HeadFrame_10006', '#D2B8FF');
