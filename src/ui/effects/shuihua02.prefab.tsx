import { splash } from './splash';

export default splash('shuihua02', 180);
