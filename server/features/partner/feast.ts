import { EGlobalId, EItemId, ERechargeMonthId, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { feastSeats, feastYield } from '../../../src/partner_talent/partner/feastRules';
import { pick } from '../../game/chance';
import { happen } from '../../game/events';
import type { Job } from '../../game/Jobs';
import { type Request, refuse, request, whenOpen } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import { growth } from '../growth';
import { give, summed } from '../items';
import { privilege } from '../privileges';
import { holdsCard } from '../shop/cards';
import { addAffection, feasts, feastsLeft, levelRow, ownPartner, showGrowth, showTeam, teamOf } from './team';

const { ErrorCode, Privilege, TaskEvent } = serverproto;

function openSeats(turn: Turn): number {
  const host = {
    level: growth(turn.role).level,
    lifeCard: holdsCard(turn, ERechargeMonthId.LIFE),
    teamLevel: teamOf(turn.role).level,
  };
  return feastSeats(turn.game.tables.global(EGlobalId.feastSeatConditions), host).filter(({ open }) => open).length;
}

function start(turn: Turn): undefined {
  const team = teamOf(turn.role);
  if (team.feastEnd || !team.lineup.length) refuse();
  if (!feastsLeft(turn)) refuse(ErrorCode.ERROR_CHALLENGE_TIME_LIMIT);
  feasts.count(turn);
  const seconds = turn.game.tables.globalNumber(EGlobalId.feastSeconds) - privilege(turn, Privilege.Partner_Feast_Time);
  team.feastStart = Math.floor(turn.now / 1000);
  team.feastEnd = team.feastStart + seconds;
  turn.schedule('feastEnds', turn.role.id, team.feastEnd * 1000);
  for (const event of [TaskEvent.Feast_Count, TaskEvent.Feast_Total_Count, TaskEvent.Feast_Count_No_Acc])
    happen(turn, event);
  return showTeam(turn);
}

/** Experience for the hero, affection for each guest, and tokens that turn into gifts for partners of the team. */
function reward(turn: Turn) {
  const { tables, random } = turn.game;
  const team = teamOf(turn.role);
  if (team.feastStart || !team.feastEnd) refuse();
  team.feastEnd = 0;
  const { heroExp, affection, tokens } = feastYield(id => tables.global(id), team.lineup.length);

  const gain = (
    id: number,
    state: { level: number; exp: number },
    base: number,
    bonus: number,
    add: (n: number) => void,
  ) => {
    const { level: oldLevel, exp: oldExp } = state;
    const addExp = Math.round(base * (1 + privilege(turn, bonus) / 100));
    add(addExp);
    return { id, oldLevel, oldExp, addExp, addLevel: state.level - oldLevel };
  };
  const exp = [
    gain(0, growth(turn.role), heroExp, Privilege.Partner_Feast_Reward_Role_Exp, value =>
      give(turn, [{ key: EItemId.exp, value }]),
    ),
    ...team.lineup.map(id => {
      const partner = ownPartner(turn.role, id);
      return gain(id, partner, affection, Privilege.Partner_Feast_Reward_Exp, points =>
        addAffection(tables, partner, points),
      );
    }),
  ];

  const rows = Object.values(team.partners).flatMap(({ configId, level }) => levelRow(tables, configId, level) ?? []);
  const growing = rows.filter(({ NeedExp }) => NeedExp > 0);
  const gifts = Array.from({ length: tokens }, () => ({
    key: pick(random, growing.length ? growing : rows)!.CostItem,
    value: 1,
  }));
  showGrowth(turn);
  return { reward: { item: give(turn, summed(gifts)), exp } };
}

export const feastRequests: Request[] = [
  request(CMD.CS_TEAM_FEAST_LINEUP_REQ, CMD.SC_TEAM_FEAST_LINEUP_ACK, (turn, { partnerId }) => {
    const team = teamOf(turn.role);
    const lineup = partnerId.map(id => ownPartner(turn.role, id).configId);
    // Until its reward is taken, the lineup says who was at the feast.
    if (team.feastEnd || !lineup.length || lineup.length > openSeats(turn) || new Set(lineup).size < lineup.length)
      refuse();
    team.lineup = lineup;
    showTeam(turn);
    return { partnerId: lineup };
  }),
  request(CMD.CS_TEAM_FEAST_START_REQ, CMD.SC_TEAM_FEAST_START_ACK, start),
  request(CMD.CS_TEAM_FEAST_REWARD_REQ, CMD.SC_TEAM_FEAST_REWARD_ACK, reward),
].map(one => whenOpen(EUnlockId.partnerFeast, one));

/** The reward waits from now on. */
export const feastEnds: Job = {
  run(world, roleId) {
    const turn = world.other(roleId);
    teamOf(turn.role).feastStart = 0;
    showTeam(turn);
  },
};
