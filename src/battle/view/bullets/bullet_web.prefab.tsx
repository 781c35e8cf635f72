import { bullet } from './bullet';

export default bullet('BattleWin/bullet_web', '#E8E4F5', true);
