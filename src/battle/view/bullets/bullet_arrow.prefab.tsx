import { bullet } from './bullet';

export default bullet('BattleWin/bullet_arrow', '#C8F5FF');
