import { register, Sprite } from '../../engine';
import { UIbase } from '../window/UIbase';

/** The icon of a buff. Its owner hears of taps by `CallBack`, with the buff's type. */
export class item_buff extends UIbase {
  static {
    register(item_buff, 'item_buff');
  }

  private m_buffType = 0;

  override _onLoad(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack(this.m_buffType));
  }

  override async Show(buffType: number, icon = ''): Promise<void> {
    this.m_buffType = buffType;
    this.part('sp_icon', Sprite).path = icon ? `Buff/${icon}` : 'Buff/ic_buff_001';
  }
}
