import type { Sample } from '../../gallery/sample';
import { Scene_Fight } from './Scene_Fight';

export default { after: node => node.get(Scene_Fight)!.setBG('BattleBG/scene_temple') } satisfies Sample;
