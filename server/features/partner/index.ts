import { EItemId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { timesOf } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { refuse, request } from '../../game/requests';
import type { Tables } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import { growth } from '../growth';
import { unlockHeroHead } from '../heads';
import { type Amount, give, pay, summed } from '../items';
import { feastEnds, feastRequests } from './feast';
import {
  addAffection,
  levelRow,
  newPartner,
  ownPartner,
  record,
  showGrowth,
  showTeam,
  teamAttributes,
  teamOf,
  teamPrivileges,
  totalLevel,
} from './team';

const { ErrorCode, TaskEvent } = serverproto;

/** What a partner has ready for the player from time to time. */
const GIFT: Amount = { key: EItemId.spar, value: 20 };
/** The role level at which residents invite their first partner. */
const FIRST_PARTNER = 22;
/** The highest level of their partners, which every partner has. */
const RESIDENT_AFFECTION = 200;

const nextGift = ({ now, game }: Turn, partnerId: number) => now + 1000 * levelRow(game.tables, partnerId, 0)!.GiftTime;

/** A partner's first row. An id that is no partner's must not find a level of another. */
const partnerRow = (tables: Tables, PartnerID: number) =>
  tables.find('TeamMemberCfg', { PartnerID, Level: 0 }) ?? refuse();

/** Empties a list of waiting rewards into the role's hands. */
function collect(turn: Turn, waiting: Amount[]) {
  if (!waiting.length) refuse();
  showTeam(turn);
  return { reward: give(turn, summed(waiting.splice(0))) };
}

/** The partner team: invitations, affection, gifts, the team level and the feast. */
export const partners: Feature = {
  unlock: EUnlockId.partners,

  requests: [
    request(CMD.CS_PARTNER_UNLOCK_REQ, CMD.SC_PARTNER_UNLOCK_ACK, (turn, { partnerId }) => {
      const team = teamOf(turn.role);
      const row = partnerRow(turn.game.tables, partnerId);
      if (team.partners[partnerId]) refuse();
      if (growth(turn.role).jobStage < row.UnlockCondition) refuse(ErrorCode.ERROR_ROLE_LEVEL_NOT_ENOUGH);
      team.partners[partnerId] = newPartner(partnerId, 0, nextGift(turn, partnerId));
      unlockHeroHead(turn, row.NPCID);
      return showGrowth(turn);
    }),

    request(CMD.CS_PARTNER_LEVEL_UP_REQ, CMD.SC_PARTNER_LEVEL_UP_ACK, (turn, { partnerId, count }) => {
      const partner = ownPartner(turn.role, partnerId);
      const { NeedExp, CostItem } = levelRow(turn.game.tables, partnerId, partner.level) ?? refuse();
      if (count < 1 || count > NeedExp - partner.exp) refuse();
      pay(turn, [{ key: CostItem, value: count }]);
      addAffection(turn.game.tables, partner, count);
      return showGrowth(turn);
    }),

    request(CMD.CS_TEAM_LEVEL_UP_REQ, CMD.SC_TEAM_LEVEL_UP_ACK, turn => {
      const team = teamOf(turn.role);
      const next = turn.game.tables.row('TeamLvCfg', team.level + 1);
      if (!next || totalLevel(turn.role) < next.Condition) refuse();
      team.level++;
      return showGrowth(turn);
    }),

    request(CMD.CS_PARTNER_GIFT_REWARD_REQ, CMD.SC_PARTNER_GIFT_REWARD_ACK, (turn, { partnerId }) => {
      const partner = ownPartner(turn.role, partnerId);
      partner.giftAt = nextGift(turn, partnerId);
      return collect(turn, partner.giftReward);
    }),

    request(CMD.CS_PARTNER_LV_EXTRA_REWARD_REQ, CMD.SC_PARTNER_LV_EXTRA_REWARD_ACK, (turn, { partnerId }) =>
      collect(turn, ownPartner(turn.role, partnerId).levelExtra),
    ),

    ...feastRequests,
  ],

  commands: {
    /** Partner id and affection level. */
    setpartner(turn, [partnerId = 0, level = 0]) {
      if (levelRow(turn.game.tables, partnerId, level)?.PartnerID !== partnerId) refuse();
      teamOf(turn.role).partners[partnerId] = newPartner(partnerId, level, nextGift(turn, partnerId));
      showGrowth(turn);
    },
    setteam(turn, [level = 0]) {
      if (level && !turn.game.tables.row('TeamLvCfg', level)) refuse();
      teamOf(turn.role).level = level;
      showGrowth(turn);
    },
  },

  jobs: { feastEnds },

  settle(turn) {
    for (const partner of Object.values(teamOf(turn.role).partners)) {
      if (partner.giftReward.length || turn.now < partner.giftAt) continue;
      partner.giftReward.push({ ...GIFT });
      showTeam(turn);
    }
  },

  // The day's feasts are back.
  newDay: showTeam,

  startup: turn => ({ rolePartner: record(turn) }),
  attributes: teamAttributes,
  privileges: teamPrivileges,

  measures: {
    [TaskEvent.Partner_Level]: totalLevel,
    [TaskEvent.Feast_Total_Count]: role => timesOf(role, TaskEvent.Feast_Total_Count),
  },

  resident(role, { tables, level, random }) {
    if (level < FIRST_PARTNER) return;
    const team = teamOf(role);
    for (let id = 101; levelRow(tables, id, 0); id++) {
      // A job stage lasts about ten role levels.
      const since = level - Math.max(FIRST_PARTNER, 10 * (levelRow(tables, id, 0)!.UnlockCondition - 1));
      if (since < 0) continue;
      const affection = Math.floor((Math.sqrt(since) + since / 12) * (1.5 + 2 * random()));
      team.partners[id] = newPartner(id, Math.min(affection, RESIDENT_AFFECTION));
    }
    const total = totalLevel(role);
    team.level = tables.rows('TeamLvCfg').filter(({ Condition }) => Condition <= total).length;
  },
};
