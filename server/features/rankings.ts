import type { Properties, serverproto } from '../../src/net/schema';
import type { Resident } from '../game/Resident';
import { refuse } from '../game/requests';
import { shared } from '../game/shared';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import type { World } from '../game/World';
import { amounts } from './items';
import { sendMail } from './mail';
import { players, residentsOf } from './players';

export interface Place {
  /** A player's id, or whatever else the board ranks, such as a guild's. */
  uid: string;
  score: number;
  /** From 1; no two are equal. */
  rank: number;
}

/** The score of a resident who has no stored one; 0 keeps them off the board. `period` is that of `during`. */
type ResidentScore = (world: World, resident: Resident, period: number) => number;

/** Best first; of equal scores, the one that was reached first. */
type Scores = { scores: [uid: string, score: number][] };

/** A rank board of each zone. */
export interface Ranking {
  all(world: World): Place[];
  /** Nothing for somebody who is not on the board. */
  placeOf(world: World, uid: string): Place | undefined;
  /** `page` counts from 1. */
  page(world: World, page: number, size: number): Place[];
  set(world: World, uid: string, score: number): void;
  /** Gives the new score, which never falls below 0. */
  add(world: World, uid: string, points: number): number;
  remove(world: World, uid: string): void;
  clear(world: World): void;
  /** The board of one day, week or season, by its number or start. */
  during(period: number): Ranking;
}

/** With `residentScore`, residents fill the board without anything being stored for them. */
export function ranking(name: string, residentScore?: ResidentScore): Ranking {
  const records = shared<Scores>(`ranking/${name}`, () => ({ scores: [] }));

  const during = (period: number): Ranking => {
    const board: Ranking = {
      all(world) {
        const scores = records.read(world, period)?.scores ?? [];
        const stored = new Set(scores.map(([uid]) => uid));
        const computed = (residentScore ? residentsOf(world) : [])
          .filter(({ uid }) => !stored.has(uid))
          .map(resident => [resident.uid, Math.floor(residentScore!(world, resident, period))] as const)
          .filter(([, score]) => score > 0);
        return [...scores, ...computed]
          .sort((a, b) => b[1] - a[1])
          .map(([uid, score], i) => ({ uid, score, rank: i + 1 }));
      },
      placeOf: (world, uid) => board.all(world).find(place => place.uid === uid),
      page: (world, page, size) => (page >= 1 ? board.all(world).slice((page - 1) * size, page * size) : refuse()),
      set(world, uid, score) {
        if (!Number.isSafeInteger(score) || score < 0) refuse();
        const record = records.edit(world, period);
        if (record.scores.some(entry => entry[0] === uid && entry[1] === score)) return;
        record.scores = record.scores.filter(([other]) => other !== uid);
        record.scores.splice(record.scores.findLastIndex(([, other]) => other >= score) + 1, 0, [uid, score]);
      },
      add(world, uid, points) {
        const score = Math.max(0, (board.placeOf(world, uid)?.score ?? 0) + points);
        board.set(world, uid, score);
        return score;
      },
      remove(world, uid) {
        const record = records.read(world, period);
        if (record) record.scores = record.scores.filter(([other]) => other !== uid);
      },
      clear: world => records.remove(world, period),
      during,
    };
    return board;
  };
  return during(0);
}

/** A place as clients get it. */
export function rankEntry(world: World, { uid, rank, score }: Place): Properties<serverproto.PlayerRankInfo> {
  return { rank, score, briefInfo: players.brief(world, uid) };
}

/** One page of a board, with the asker's own place; `total` is the number of places. */
export function rankPage(turn: Turn, board: Ranking, page: number, size: number) {
  const { id: uid } = turn.role;
  return {
    total: board.all(turn).length,
    rank: board.page(turn, page, size).map(place => rankEntry(turn, place)),
    self: rankEntry(turn, board.placeOf(turn, uid) ?? { uid, rank: 0, score: 0 }),
  };
}

/** The reward of a rank in a table whose `Rank` is the first and last rank, as "4:10". Without a last, one rank. */
export function rankReward(rows: readonly { Rank: string; Reward: string }[], rank: number) {
  const row = rows.find(({ Rank }) => {
    const [first = 0, last = first] = numberGroups(Rank).flat();
    return rank >= first && (rank <= last || last < 0);
  });
  return amounts(row?.Reward ?? '');
}

/** Mails every role on a board the reward of its rank. The rank is the last value of the text. Call it in a job. */
export function settleRanks(
  world: World,
  board: Ranking,
  rows: readonly { Rank: string; Reward: string }[],
  template: number,
  args: readonly (string | number)[] = [],
): void {
  for (const { uid, rank } of board.all(world)) {
    const items = rankReward(rows, rank);
    if (items.length) sendMail(world, uid, { template, args: [...args, rank], items });
  }
}
