import { CMD, serverproto } from '../../../net/schema';

const { ErrorCode } = serverproto;

/** What the client asks for although the server may refuse it. */
const EXPECTED: readonly [request: CMD, code: number][] = [
  // Every login asks for them, even where the role has no guild or no arena yet.
  [CMD.CS_GET_SELF_GUILD_INFO_REQ, ErrorCode.ERROR_GUILD_NOT_IN_GUILD],
  [CMD.CS_ARENA_REQ, ErrorCode.ERROR_FAIL],
  // The server's answer is the only check, and tells the player why.
  [CMD.CS_GIFT_REWARD_REQ, ErrorCode.ERROR_GIFT_CODE_NOT_FOUND],
  [CMD.CS_RENAME_REQ, ErrorCode.ERROR_RENAME_NAME_REPEAT],
  [CMD.CS_SEARCH_GUILD_REQ, ErrorCode.ERROR_GUILD_NOT_FOUND],
  [CMD.CS_HANGING_REWARD_REQ, ErrorCode.ERROR_HANGING_TIME_NOT_ENOUGH],
  [CMD.CS_SEND_CHAT_MESSAGE_REQ, ErrorCode.ERROR_CHAT_WORLD_ROLE_LEVEL_LIMIT],
  [CMD.CS_TEAM_LEVEL_UP_REQ, ErrorCode.ERROR_FAIL],
  [CMD.CS_GUILD_APPLY_REQ, ErrorCode.ERROR_GUILD_LEAVE_GUILD_CD],
  [CMD.CS_GUILD_APPLY_HANDLE_REQ, ErrorCode.ERROR_GUILD_APPLYLIST_EMPTY],
  [CMD.CS_USE_ITEM_REQ, ErrorCode.ERROR_DRAWSYSTEM_PET_BAG_FULL],
];

export function isExpected(request: CMD, code: number): boolean {
  return EXPECTED.some(([id, expected]) => id === request && expected === code);
}
