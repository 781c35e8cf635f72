import { frameLight } from './frameLight';

export default frameLight('HeadFrame_10005', '#FFE68A');
