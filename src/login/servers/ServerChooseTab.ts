import { register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';

export enum EServerListType {
  NONE = 0,
  /** All servers by zone. */
  ALL = 1,
  /** Those on which the account has a role. */
  RECOMMEND = 2,
}

/** One of the two tabs of the server choice. */
export class ServerChooseTab extends UIbase {
  static {
    register(ServerChooseTab, 'ServerChooseTab');
  }

  private type = EServerListType.NONE;

  override InitUI(): void {
    this.bindTouchEnd('btn_off', () => this.CallBack(this.type));
  }

  override async Show(type = EServerListType.NONE, current = false): Promise<void> {
    this.type = type;
    this.part('btn_on').active = current;
    this.part('btn_off').active = !current;
  }
}
