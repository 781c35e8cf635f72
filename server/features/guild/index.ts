import { EItemId, EUnlockId } from '../../../src/core/Enums';
import { isOfficer } from '../../../src/guild_social/guild/guildRules';
import { CMD, serverproto } from '../../../src/net/schema';
import { timesOf } from '../../game/events';
import type { Feature } from '../../game/Feature';
import { refuse } from '../../game/requests';
import type { World } from '../../game/World';
import { beginTasks, claimBoxes, contribute, mailEveryBox, showRoleGuild } from './activity';
import { bargainRequests, CLOSING_HOUR } from './bargain';
import { apply } from './membership';
import { type Guild, guildById, guildOf, guildRecords, jobOf, leaderOf, ownGuild, tellMembers } from './records';
import { managementRequests, membershipRequests, readRequests } from './requests';
import { foundResidentGuilds, residentJobs, residentVisits } from './residents';
import { guildBase, guildPower, rankedGuilds } from './views';

export type { Guild } from './records';

const { GuildEvent, TaskEvent } = serverproto;

/** What other features may know of guilds. The records are for reading only. */
export const guilds = {
  /** The guild of a role or resident of any zone. */
  of: guildOf,
  /** The guild of any zone with this id. */
  byId: guildById,
  /** The sender's guild; refuses without one, or with a job below the given one. */
  own: ownGuild,
  /** The guilds of the zone, best first. A zone that has had no player yet gets its guilds of residents now. */
  ranked(world: World): Guild[] {
    foundResidentGuilds(world);
    return rankedGuilds(world);
  },
  jobOf,
  leaderOf,
  power: guildPower,
  /** The `GuildBase` record of the protocol. */
  base: guildBase,
  /** Of that record, only what a flag with a name needs. */
  badge: ({ id, name, banner }: Guild) => ({ guildId: id, guildName: name, banner }),
};

function tellEveryGuild(world: World, ...events: serverproto.GuildEvent[]): void {
  for (const one of guildRecords.list(world)) for (const event of events) tellMembers(world, one, event);
}

/** Guilds with their members, daily tasks, activity boxes and the bargain shop. */
export const guild: Feature = {
  unlock: EUnlockId.guild,
  requests: [...readRequests, ...membershipRequests, ...managementRequests, claimBoxes, ...bargainRequests],

  commands: {
    // Joins the guild of the zone that has this place in the ranking, or applies to it.
    joinguild: (turn, [place = 1]) => apply(turn, rankedGuilds(turn)[place - 1] ?? refuse(), turn.role.id),
    guildexp: (turn, [exp = 0]) => contribute(turn, turn.role.id, { exp }),
    guildactive: (turn, [points = 0]) => contribute(turn, turn.role.id, { points }),
  },

  shows: { [EItemId.guildCoin]: showRoleGuild },
  receives: {
    [EItemId.guildExp]: (turn, exp) => contribute(turn, turn.role.id, { exp }),
    [EItemId.guildActivity]: (turn, points) => contribute(turn, turn.role.id, { points }),
  },
  // Over the whole life: a member must not have to leave for a task that begins later.
  measures: { [TaskEvent.Guild_Create_Or_Join]: role => timesOf(role, TaskEvent.Guild_Create_Or_Join) },

  detail(role, world) {
    const own = guildOf(world, role.id);
    if (!own) return {};
    return { guildName: own.name, guildNumber: own.members.length, guildLevel: own.level, guildBanner: own.banner };
  },

  afterStartup(turn, connection) {
    const own = guildOf(turn, turn.role.id);
    if (!own?.applicants.length || !isOfficer(jobOf(own, turn.role.id))) return;
    connection.push(CMD.SC_GUILD_EVENT_NTF, { guildId: own.id, event: GuildEvent.Guild_Event_New_Apply });
  },

  newDay: beginTasks,
  populate: foundResidentGuilds,
  live: residentVisits,

  jobs: {
    ...residentJobs,
    guildDayBegins: {
      at: { hour: 5 },
      run(world) {
        mailEveryBox(world);
        tellEveryGuild(world, GuildEvent.Guild_Event_Res_Change, GuildEvent.Guild_Event_Druid_Shop);
      },
    },
    guildBargainEnds: {
      at: { hour: CLOSING_HOUR },
      run: world => tellEveryGuild(world, GuildEvent.Guild_Event_Druid_Shop),
    },
  },
};
