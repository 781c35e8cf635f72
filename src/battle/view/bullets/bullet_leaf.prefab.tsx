import { bullet } from './bullet';

export default bullet('BattleWin/bullet_leaf', '#9BE87A', true);
