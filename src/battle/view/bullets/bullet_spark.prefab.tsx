import { bullet } from './bullet';

export default bullet('BattleWin/bullet_spark', '#FFB13D');
