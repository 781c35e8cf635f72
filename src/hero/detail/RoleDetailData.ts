import { makeData } from '../../core/DataMgr';
import { SVR_DATA_ACK } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { SingleBase } from '../../core/SingleFactory';
import { UserData } from '../../login/UserData';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { read } from '../../ui/feedback/failure';

/** What the detail views get: the server's reply, or the same made from a record that the opener holds. */
export interface DetailAnswer {
  error: number;
  uid: string;
  detail: serverproto.OtherPlayerDetailInfo;
}

/** Asks for the details of players. It keeps nothing: the answer travels in an event. */
export class RoleDetailData extends SingleBase {
  async ReqPlayerDetailInfo(target: string): Promise<void> {
    const reply = await read(request('GET_PLAYER_DETAIL', { uid: UserData.Instance.id, targetUid: target }));
    if (!reply?.detail) return;
    const answer: DetailAnswer = { error: reply.error, uid: target, detail: reply.detail };
    EventMgr.Instance.GameEvent.Dispatch(SVR_DATA_ACK.PLAYER_DEATIL, answer);
  }
}

export const G_RoleDetailData = makeData('RoleDetailData', RoleDetailData);
