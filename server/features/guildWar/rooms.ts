import { BASE_ATTR } from '../../../src/core/Enums';
import type { Properties, serverproto } from '../../../src/net/schema';
import { zoneOf } from '../../game/Role';
import { shared } from '../../game/shared';
import type { World } from '../../game/World';
import { guilds } from '../guild';
import { players } from '../players';
import { eventOf } from './schedule';

export interface Fighter {
  uid: string;
  /** A row of `ActivityHerosCanyonCfg`. */
  area: number;
  /** The share of hit points that is left, not their number, since the fighter may grow during the war. */
  health: number;
  lives: number;
  flag: number;
  challenges: number;
}

/** A guild as it was when the war was matched: later members have no part in it, former ones can only be attacked. */
export interface Side {
  guildId: string;
  name: string;
  banner: number;
  fighters: Fighter[];
}

export interface Room {
  id: number;
  /** Two, or one that has found no opponent. */
  sides: Side[];
  /** Oldest first. */
  history: Properties<serverproto.CrossGuildBattleRoomHistory>[];
}

/** The zone's latest war. */
export const wars = shared('guildWar', () => ({ round: 0, signedUp: [] as string[], matched: false }));
/** By room id, from the match until the settlement. */
export const rooms = shared<Room>('guildWarRooms', id => ({ id: Number(id), sides: [], history: [] }));

/** The record of the war that is running; an older one is emptied. */
export function currentWar(world: World) {
  const war = wars.edit(world);
  const { round } = eventOf(world);
  return war.round === round ? war : Object.assign(war, { round, signedUp: [], matched: false });
}

export const fighterOf = (side: Side | undefined, uid: string): Fighter | undefined =>
  side?.fighters.find(fighter => fighter.uid === uid);

/** Where a member fights for the guild. */
export function roomOf(world: World, uid: string): Room | undefined {
  const guildId = guilds.of(world, uid)?.id;
  return rooms.list(world).find(({ sides }) => sides.some(side => side.guildId === guildId && fighterOf(side, uid)));
}

export const living = ({ fighters }: Side): Fighter[] => fighters.filter(({ lives }) => lives > 0);

export function hitPoints(world: World, { uid, health }: Fighter): { hp: number; maxhp: number } {
  const attributes = players.fight(world, uid).battleAttrList ?? [];
  const maxhp = Math.max(1, Number(attributes.find(({ key }) => key === BASE_ATTR.maxHp)?.value ?? 0));
  return { hp: health && Math.max(1, Math.round(health * maxhp)), maxhp };
}

/** Fight notices go without the members' summaries, which the client has. */
export function guildData(world: World, room: Room, withMembers: boolean) {
  return room.sides.map(({ guildId, name, banner, fighters }): Properties<serverproto.CrossGuildBattleGuildData> => {
    const slot = (area: number) => ({
      members: fighters
        .filter(fighter => fighter.area === area)
        .map(fighter => {
          const { uid, lives, flag, challenges } = fighter;
          return { uid, lives, flag, battlesNumber: challenges, ...hitPoints(world, fighter) };
        }),
    });
    return {
      guildId,
      guildName: name,
      guildFlag: banner,
      serviceName: world.game.zones.get(zoneOf(fighters[0]!.uid))?.name,
      members: withMembers ? fighters.map(({ uid }) => ({ uid, briefInfo: players.brief(world, uid) })) : [],
      fieldData: { Captain: slot(1), Iron: slot(2), Horse: slot(3), Outpost: slot(4) },
    };
  });
}
