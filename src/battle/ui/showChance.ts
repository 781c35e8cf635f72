import type { Node } from '../../engine';
import { setTone } from '../../ui/kit';
import { BattleData } from '../BattleData';

/** The button of a fight is golden, but blue for who would only lose again. `fight` is that of `isHopeless`. */
export function showChance(button: Node, fight: Parameters<BattleData['isHopeless']>[0]): void {
  setTone(button, BattleData.Instance.isHopeless(fight) ? 'blue' : 'gold');
}
