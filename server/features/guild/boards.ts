import type { World } from '../../game/World';
import { type Letter, sendMail } from '../mail';
import type { Ranking } from '../rankings';
import { type Guild, guildById } from './records';

export interface GuildPlace {
  guild: Guild;
  rank: number;
  score: number;
}

/** The places of a board that ranks guilds. Those that have been dissolved are left out, and the others move up. */
export function guildPlaces(world: World, board: Ranking): GuildPlace[] {
  return board
    .all(world)
    .flatMap(({ uid, score }) => {
      const guild = guildById(world, uid);
      return guild ? [{ guild, score }] : [];
    })
    .map((place, index) => ({ ...place, rank: index + 1 }));
}

export function mailMembers(world: World, { members }: Guild, letter: Letter): void {
  for (const { uid } of members) sendMail(world, uid, letter);
}
