import { COMMON_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { CMD, serverproto } from '../../net/schema';
import { WS } from '../../net/WS';

/** Raises privilege cards. The cards themselves belong to `RoleData`, which hears of the new level. */
export class PrivilegeData {
  static readonly Instance = new PrivilegeData();

  /** Asks for the card's next level. Nobody waits for the reply. */
  RequstPrivilegeReq(pCardType: number): void {
    EventMgr.Instance.NetEvent.Register(CMD.SC_PRIVILEGE_RIGHT_UPGRADE_ACK, this.onUpgrade, this);
    void WS.sendMsg(CMD.CS_PRIVILEGE_RIGHT_UPGRADE_REQ, new serverproto.CSPrivilegeRightUpgradeReq({ pCardType }));
  }

  private onUpgrade(reply: serverproto.SCPrivilegeRightUpgradeAck): void {
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.PRIVILEGE_UPDATA, reply);
  }
}
