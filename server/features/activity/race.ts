import { EAcitivityType } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import type { ActivityRun } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { requestBy } from '../../game/requests';
import { shared } from '../../game/shared';
import type { Turn } from '../../game/Turn';
import { adventureBoard } from '../adventureRank';
import { mailUnclaimed } from '../mail';
import { rankPage, settleRanks } from '../rankings';
import { retireTasks, startTasks } from '../tasks';
import { activityBase, activityTaskIds, requireActivity } from './registry';

const { OPENING } = EAcitivityType;
const { ServerOpening } = serverproto.TaskType;

const PAGE_SIZE = 50;
const RANK_MAIL = 15;

/** Each run of the zone, by its start. */
const races = shared('openingRaces', () => ({ activityId: 0, settled: false }));

function record(turn: Turn) {
  const base = activityBase(turn, OPENING);
  return base && { base };
}

/** Shows the run and sets the time of its settlement, which comes early when the debug command ends it. */
function onRunChange(turn: Turn, { id, start }: ActivityRun, end: number): void {
  const race = races.edit(turn, start);
  race.activityId = id;
  if (!race.settled) turn.schedule('openingRaceEnds', String(start), end);
  turn.changed(CMD.SC_OPERATION_ACTIVITY_NTF, () => ({ serverOpeningRush: record(turn) }), OPENING);
}

/** The race of a new zone: who has come furthest in the adventure when it ends. */
export const openingRace: Feature = {
  requests: [
    requestBy(
      CMD.CS_PLAYER_RANK_REQ,
      CMD.SC_PLAYER_RANK_ACK,
      'style',
      serverproto.RankType.Activity_Opening,
      (turn, { style, page }) => {
        requireActivity(turn, OPENING);
        return { ...rankPage(turn, adventureBoard, page, PAGE_SIZE), style };
      },
    ),
  ],

  startup: turn => ({ roleOperaActivity: { serverOpeningRush: record(turn) } }),

  on: {
    activityBegan(turn, run) {
      if (run.type !== OPENING) return;
      startTasks(turn, ServerOpening, activityTaskIds(turn.game.tables, run.id));
      onRunChange(turn, run, run.end);
    },

    activityEnded(turn, run) {
      if (run.type !== OPENING) return;
      mailUnclaimed(turn, retireTasks(turn, ServerOpening, activityTaskIds(turn.game.tables, run.id)), '开荒竞速');
      onRunChange(turn, run, turn.now);
    },
  },

  jobs: {
    openingRaceEnds: {
      run(world, start) {
        const race = races.edit(world, start);
        race.settled = true;
        const rewards = world.game.tables
          .rows('ActivityRankCfg')
          .filter(({ ActivityId }) => ActivityId === race.activityId)
          .map(({ Rank, RankReward }) => ({ Rank, Reward: RankReward }));
        settleRanks(world, adventureBoard, rewards, RANK_MAIL);
      },
    },
  },
};
