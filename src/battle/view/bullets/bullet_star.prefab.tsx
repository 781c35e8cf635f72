import { bullet } from './bullet';

export default bullet('BattleWin/bullet_star', '#FFE98A', true);
