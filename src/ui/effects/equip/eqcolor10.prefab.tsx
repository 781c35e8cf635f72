import { equipLight } from '../equipLight';

export default equipLight(10);
