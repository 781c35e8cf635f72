import { EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import type { Feature } from '../../game/Feature';
import { part, type Role } from '../../game/Role';
import { refuse, request } from '../../game/requests';
import { amounts, give } from '../items';
import { isUnlocked } from '../unlocks';

const { ERROR_HERALD_CLAIMED, ERROR_HERALD_CONDITION } = serverproto.ErrorCode;

const stateOf = part('herald', () => ({ claimed: [] as number[] }));

const record = (role: Role) => ({ claimedList: stateOf(role).claimed.map(id => ({ id })) });

/** One reward for each announced function, once it is open. */
export const herald: Feature = {
  unlock: EUnlockId.functionHerald,
  requests: [
    request(CMD.CS_HERALD_CLAIM_REWARDS_REQ, CMD.SC_HERALD_CLAIM_REWARDS_ACK, (turn, { heraldClaimId }) => {
      const { role, game } = turn;
      const { FunUnloeckID, Reward } = game.tables.row('FunHeraldCfg', heraldClaimId) ?? refuse();
      if (!isUnlocked(role, FunUnloeckID)) refuse(ERROR_HERALD_CONDITION);
      if (stateOf(role).claimed.includes(heraldClaimId)) refuse(ERROR_HERALD_CLAIMED);
      stateOf(role).claimed.push(heraldClaimId);
      turn.changed(CMD.SC_HERALD_CHANGE_NTF, () => ({ data: record(role) }));
      return { rewardList: give(turn, amounts(Reward)) };
    }),
  ],

  startup: ({ role }) => ({ roleHerald: record(role) }),
};
