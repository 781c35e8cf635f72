import { splash } from './splash';

export default splash('shuihua01', 120);
