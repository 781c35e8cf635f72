import { EGlobalId, EUnlockId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { part, type Role } from '../game/Role';
import { refuse, request } from '../game/requests';
import type { Turn } from '../game/Turn';
import { amounts, give } from './items';

const { ErrorCode, WelfareType } = serverproto;

/** The global value with the reward of each kind that can be claimed. */
const rewards: Record<number, number> = {
  [WelfareType.WelfareTypeGameCircle]: EGlobalId.gameCircleReward,
  [WelfareType.WelfareTypeDesktop]: EGlobalId.desktopIconReward,
  [WelfareType.WelfareTypeShareToGroup]: EGlobalId.groupShareReward,
};

const stateOf = part('welfare', () => ({
  claimed: [] as number[],
  /** The role that each invited account has made first. */
  friends: [] as { account: string; uid: string }[],
  claimedTiers: [] as number[],
  /** The code that this role was made with has been looked at. */
  inviterTold: false,
}));

const welfareRecord = (role: Role) => ({
  welfare: Object.fromEntries(stateOf(role).claimed.map(type => [type, { claim: 1 }])),
});

/** A role's invitation code is its id. */
const invitationRecord = (role: Role) => ({
  invitationCode: role.id,
  roleInvitation: Object.fromEntries(stateOf(role).friends.map(({ uid }) => [uid, 1])),
  claimReward: stateOf(role).claimedTiers,
});

function showInvitations(turn: Turn): void {
  turn.changed(CMD.SC_INVITATION_CHANG_NTF, () => ({ data: invitationRecord(turn.role) }));
}

/** An account counts once for an inviter, in however many zones it plays, and never for itself. */
function creditInviter(turn: Turn): void {
  const { id, openId, invitationCode = '' } = turn.role;
  if (!/^\d+$/.test(invitationCode) || !turn.game.roles.json(invitationCode)) return;
  const inviter = turn.other(invitationCode);
  const { friends } = stateOf(inviter.role);
  if (inviter.role.openId === openId || friends.some(({ account }) => account === openId)) return;
  friends.push({ account: openId, uid: id });
  showInvitations(inviter);
}

/** One-off rewards for what players do on the chat platform. Only invitations can be verified here. */
export const welfare: Feature = {
  unlock: EUnlockId.welfare,

  requests: [
    request(CMD.CS_WELFARE_REWARD_GET_REQ, CMD.SC_WELFARE_REWARD_GET_ACK, (turn, { welfareType }) => {
      const { claimed } = stateOf(turn.role);
      const reward = rewards[welfareType];
      if (!reward || claimed.includes(welfareType)) refuse();
      claimed.push(welfareType);
      turn.changed(CMD.SC_WELFARE_CHANGE_NTF, () => ({ data: welfareRecord(turn.role) }));
      return { reward: give(turn, amounts(turn.game.tables.global(reward))) };
    }),

    request(CMD.CS_INVITATION_REWARD_GET_REQ, CMD.SC_INVITATION_REWARD_GET_ACK, (turn, { id }) => {
      const { tables } = turn.game;
      const { friends, claimedTiers } = stateOf(turn.role);
      if (id < 1 || id > tables.globalNumber(EGlobalId.maxInvitedFriends)) refuse(ErrorCode.ERROR_INVITE_MAX);
      if (claimedTiers.includes(id)) refuse(ErrorCode.ERROR_INVITE_REWARD_CLAIMED);
      if (friends.length < id) refuse(ErrorCode.ERROR_INVITE_COUNT_NOT_ENOUGH);
      claimedTiers.push(id);
      showInvitations(turn);
      return { reward: give(turn, amounts(tables.global(EGlobalId.invitedFriendReward))) };
    }),
  ],

  startup: ({ role }) => ({ roleWelfare: welfareRecord(role), roleInvitation: invitationRecord(role) }),

  online(turn) {
    const state = stateOf(turn.role);
    if (!state.inviterTold) creditInviter(turn);
    state.inviterTold = true;
  },
};
