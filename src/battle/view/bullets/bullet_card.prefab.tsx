import { bullet } from './bullet';

export default bullet('BattleWin/bullet_card', '#FF9CC8', true);
