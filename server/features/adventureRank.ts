import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { part } from '../game/Role';
import { requestBy } from '../game/requests';
import { chaptersOf } from './chapters';
import { ranking, rankPage } from './rankings';

const PAGE_SIZE = 20;
/** A player who neither hurries nor dawdles gains this many role levels for each level of the adventure. */
const LEVELS_A_STEP = 1.6;

/** The score is the id of the last level that was passed. */
export const adventureBoard = ranking('adventure', ({ game }, { level, luck }) => {
  const levels = game.tables.rows('LevelCfg');
  return levels[Math.min(levels.length - 1, Math.floor((level / LEVELS_A_STEP) * (0.85 + 0.2 * luck)))]?.Id ?? 0;
});

const rankedOf = part('adventureRank', () => ({ levelId: 0 }));

/** The players who have come furthest in the adventure. */
export const adventureRank: Feature = {
  requests: [
    requestBy(
      CMD.CS_PLAYER_RANK_REQ,
      CMD.SC_PLAYER_RANK_ACK,
      'style',
      serverproto.RankType.Risk_Battle,
      (turn, { style, page }) => {
        const { total, ...places } = rankPage(turn, adventureBoard, page, PAGE_SIZE);
        // This ranking counts pages where the others count places.
        return { ...places, style, total: Math.ceil(total / PAGE_SIZE) };
      },
    ),
  ],

  conclude(turn) {
    const { levelId } = chaptersOf(turn.role);
    if (levelId === rankedOf(turn.role).levelId) return;
    rankedOf(turn.role).levelId = levelId;
    adventureBoard.set(turn, turn.role.id, levelId);
  },
};
