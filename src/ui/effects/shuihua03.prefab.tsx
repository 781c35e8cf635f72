import { splash } from './splash';

export default splash('shuihua03', 250);
