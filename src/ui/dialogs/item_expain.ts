import { logger } from '../../core/Logger';
import { Button, Component, clickOf, register } from '../../engine';
import { GameMgr } from '../GameMgr';
import { Effect_Enum, playSound } from '../sound/SoundMgr';

/** Lets a button explain the rules of its screen. */
export class item_expain extends Component {
  static {
    register(item_expain, 'item_expain');
  }

  /** Language key of the text. */
  expain_key = '';

  override onLoad(): void {
    this.node.get(Button)?.clickEvents.push({ ...clickOf(item_expain, 'onClick'), target: this.node });
  }

  onClick(): void {
    playSound(Effect_Enum.click);
    if (this.expain_key) GameMgr.Instance.showUIExpain(this.expain_key);
    else logger.log('没有配置玩法说明key');
  }
}
