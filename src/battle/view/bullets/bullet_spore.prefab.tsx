import { bullet } from './bullet';

export default bullet('BattleWin/bullet_spore', '#C9A6FF', true);
