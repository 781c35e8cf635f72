import { windowSample } from '../samples';

export default windowSample();
