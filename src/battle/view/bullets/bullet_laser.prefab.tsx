import { bullet } from './bullet';

export default bullet('BattleWin/bullet_laser', '#6CF2E0');
