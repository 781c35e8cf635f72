import { makeData } from '../../core/DataMgr';
import { SVR_DATA_ACK } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import { UserData } from '../../login/UserData';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { showFailure } from '../../ui/feedback/failure';

/** What the detail views get: the server's reply, or the same made from a record that the opener holds. */
export interface DetailAnswer {
  error: number;
  uid: string;
  detail: serverproto.OtherPlayerDetailInfo;
}

/** Asks for the details of players. It keeps nothing: the answer travels in an event. */
export class RoleDetailData extends SingleBase {
  async ReqPlayerDetailInfo(target: string): Promise<void> {
    try {
      const { error, detail } = await request('GET_PLAYER_DETAIL', { uid: UserData.Instance.id, targetUid: target });
      if (!detail) return;
      const answer: DetailAnswer = { error, uid: target, detail };
      EventMgr.Instance.GameEvent.Dispatch(SVR_DATA_ACK.PLAYER_DEATIL, answer);
    } catch (reason) {
      showFailure(reason);
    }
  }
}

export const G_RoleDetailData = makeData('RoleDetailData', RoleDetailData);
