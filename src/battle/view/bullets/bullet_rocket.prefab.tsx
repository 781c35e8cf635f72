import { bullet } from './bullet';

export default bullet('BattleWin/bullet_rocket', '#FFD75E');
