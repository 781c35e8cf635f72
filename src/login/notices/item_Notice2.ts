import { Label, type Node, RichText, register, tween } from '../../engine';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import type { Notice } from './notices';

const closedAngle = -90;

/** A notice in the list: its title opens and closes the text below. */
export class item_Notice2 extends UIbase {
  static {
    register(item_Notice2, 'item_Notice2');
  }

  get layout_info(): Node {
    return this.part('layout_info');
  }

  bindData({ title, beginTime, text }: Notice): void {
    this.part('lb_title', Label).text = title;
    this.part('lb_time', Label).text = beginTime.replace('00:00:00', '');
    this.part('richtxt', RichText).text = `<color=#93683E>${text}</color>`;
  }

  open(open: boolean): void {
    this.layout_info.active = open;
    tween(this.part('arrow')).to(0.12, { angle: open ? 0 : closedAngle }, 'cubicOut');
  }

  /** The owner closes the notice that was opened before. */
  onClickArrow(): void {
    playSound(Effect_Enum.click);
    this.CallBack(this);
    this.open(!this.layout_info.active);
  }
}
