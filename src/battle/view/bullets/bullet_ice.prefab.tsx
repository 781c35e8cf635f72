import { bullet } from './bullet';

export default bullet('BattleWin/bullet_ice', '#BDEBFF');
