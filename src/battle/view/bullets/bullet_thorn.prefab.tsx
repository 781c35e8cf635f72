import { bullet } from './bullet';

export default bullet('BattleWin/bullet_thorn', '#C4E88A');
