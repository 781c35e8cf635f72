import { COMMON_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { G_RoleHeadData } from '../hero/heads/RoleHeadData';
import { RoleData } from '../hero/RoleData';
import { serverproto } from '../net/schema';
import { showSampleServers } from './servers/sampleServers';
import { UserData } from './UserData';

/** A role that is in the game, as the windows of the settings show it. */
export function showSamplePlayer(): void {
  showSampleServers();
  UserData.Instance.userBase = { id: '281474976710657', nick_name: '星野的小旅人' };
  Object.assign(RoleData.Instance.rolebase, { baseLevel: 160, jobStage: 12 });
  G_RoleHeadData.setRoleHeadData(
    serverproto.RoleHead.create({ headInfo: { headId: 404 }, frameInfo: { headFrameId: 305 } }) as serverproto.RoleHead,
  );
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ROLE_AVATAR_UPDATE);
}
