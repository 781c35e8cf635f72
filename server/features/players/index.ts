import { CMD } from '../../../src/net/schema';
import { DAY, MINUTE } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { request } from '../../game/requests';
import { outfitBasics } from './outfit';
import { players, presenceOf } from './players';
import { residentOf, residentsOf } from './residents';

export { battleTablesOf, players } from './players';
export { hoursSince, residentOf, residentsOf, unlockLevel } from './residents';

/**
 * Residents come by in groups, one group every ten minutes, so that each has four visits a day. Groups come between the
 * full ten minutes: nobody acts at the moment when a day is settled.
 */
const VISIT_INTERVAL = 10 * MINUTE;
const GROUPS = DAY / VISIT_INTERVAL / 4;

/** The players of a zone: when real players were last seen, and the residents' visits. */
export const population: Feature = {
  requests: [
    request(CMD.CS_GET_PLAYER_DETAIL_REQ, CMD.SC_GET_PLAYER_DETAIL_ACK, (turn, { targetUid }) => ({
      uid: targetUid,
      detail: players.detail(turn, String(targetUid)),
    })),
  ],

  resident: outfitBasics,

  populate(world) {
    const { names } = world.game;
    for (const { name, uid } of residentsOf(world)) {
      if (!names.get(`${world.zone}/${name}`)) names.set(`${world.zone}/${name}`, uid);
    }
  },

  settle(turn) {
    // To the minute, so that a request that changes nothing else seldom writes the role.
    if (turn.isOnline(turn.role.id)) presenceOf(turn.role).lastSeen = turn.now - (turn.now % MINUTE);
  },

  jobs: {
    residentsVisit: {
      at: ({ now }) => now + VISIT_INTERVAL - ((now + VISIT_INTERVAL / 2) % VISIT_INTERVAL),
      catchUp: DAY,
      // A unit of work for each resident and feature, so that one refusal undoes nothing else.
      mayRefuse: true,
      keys(world) {
        const group = Math.floor(world.now / VISIT_INTERVAL) % GROUPS;
        return Object.entries(world.game.featuresByName)
          .flatMap(([name, { live, unlock }]) =>
            (live ? residentsOf(world, unlock) : [])
              .filter(({ number }) => number % GROUPS === group)
              .map(({ uid }) => `${uid}/${name}`),
          )
          .sort();
      },
      run(world, key) {
        const [uid = '', name = ''] = key.split('/');
        const resident = residentOf(world, uid);
        if (resident) world.game.featuresByName[name]?.live?.(world, resident);
      },
    },
  },
};
