import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { Component, type Node, register } from '../../engine';
import { setTone } from '../../ui/kit';
import { BattleData, type Fight } from '../BattleData';

/** Follows the player's power. */
class Chance extends Component {
  static {
    register(Chance, 'Chance');
  }

  private fight: Fight = '';

  override onLoad(): void {
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.DATA_CHANGE, this.paint, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  show(fight: Fight): void {
    this.fight = fight;
    this.paint();
  }

  private paint(): void {
    setTone(this.node, BattleData.Instance.isHopeless(this.fight) ? 'blue' : 'gold');
  }
}

/** The button of a fight is golden, but blue for a player who would only lose again. */
export function showChance(button: Node, fight: Fight): void {
  (button.get(Chance) ?? button.add(Chance)).show(fight);
}
