import { EGuildJob, EGuildSettingJoinVerify, EUnlockId } from '../../../src/core/Enums';
import { DAY, SECOND } from '../../game/calendar';
import { pick, randomInt } from '../../game/chance';
import type { Job } from '../../game/Jobs';
import type { Resident } from '../../game/Resident';
import type { World } from '../../game/World';
import { players, residentsOf } from '../players';
import { addExp, contribute } from './activity';
import { cutPrice, offerOf } from './bargain';
import { apply, join } from './membership';
import {
  founded,
  freeSeats,
  type Guild,
  guildById,
  guildOf,
  guildRecords,
  leaderOf,
  newGuild,
  standings,
} from './records';

const { NEED, NONE } = EGuildSettingJoinVerify;

/** The guilds that residents found: one of two names, by the zone, then declaration, approval and lowest level. */
const charters: [names: string[], slogan: string, joinType: EGuildSettingJoinVerify, joinLevel: number][] = [
  [['晨星骑士团', '破晓之刃'], '每日任务必做，公会战必到，目标只有第一！', NEED, 35],
  [['远山旅团', '云海行者'], '山高路远，结伴同行。欢迎每一位爱冒险的朋友。', NONE, 1],
  [['麦田守望', '萤火之森'], '休闲养老，上线记得砍一刀就好。', NONE, 1],
  [['月下酒馆', '篝火营地'], '打完怪来喝一杯，故事和酒都管够。', NEED, 1],
  [['风暴之翼', '雷霆之心'], '活跃的来，一起把宝箱全部打开！', NONE, 30],
  [['猫爪冒险社', '橡果小队'], '新人友好，有问必答，大家一起慢慢变强。', NONE, 1],
];

/** Residents stop coming at this size, so that seats stay free for players. */
const FULL_ENOUGH = 16;
/** Every fourth resident waits for a guild that a player leads. */
const waitsForPlayers = ({ number }: Resident) => number % 4 === 3;
/** What a guild task brings. */
const TASK = { exp: 100, points: 10 };
const TASKS_PER_DAY = 5;
/** The chance that a resident cuts the bargain price on each of the four visits a day. */
const CUT_CHANCE = 0.25;

function welcomes(guild: Guild, { uid, level }: Resident): boolean {
  const { members, applicants, turnedAway, joinLevel } = guild;
  if (members.length + applicants.length >= FULL_ENOUGH || level < joinLevel) return false;
  return !applicants.includes(uid) && !turnedAway.includes(uid);
}

/** A member does some tasks, and perhaps cuts the price. */
function act(world: World, guild: Guild, uid: string, cutChance: number): void {
  const { random } = world.game;
  const tasks = randomInt(random, 1, 2);
  contribute(world, uid, { exp: TASK.exp * tasks, points: TASK.points * tasks });
  const offer = offerOf(world, guild);
  if (!offer) return;
  const cut = offer.cutLog.find(entry => entry.uid === uid);
  if (cut) cut.buy ||= offer.price < 300;
  else if (random() < cutChance) cutPrice(world, guild, offer, uid);
}

/** Gives the zone its guilds of residents, as far on as the zone's age suggests. Does nothing the second time. */
export function foundResidentGuilds(world: World): void {
  const state = founded.edit(world);
  if (state.byResidents) return;
  state.byResidents = true;
  const settlers = residentsOf(world, EUnlockId.guild).filter(one => !waitsForPlayers(one) && !guildOf(world, one.uid));
  const days = Math.max(0.5, (world.now - world.openTime) / DAY);
  const flags = world.game.tables.rows('GuildFlagCfg');
  for (const [index, [names, slogan, joinType, joinLevel]] of charters.entries()) {
    const members = settlers.filter((_, place) => place % charters.length === index).slice(0, FULL_ENOUGH);
    if (!members.length) return;
    const name = names[world.zone % names.length]!;
    const banner = flags[(index * 3 + world.zone) % flags.length]!.Id;
    const guild = newGuild(world, { name, banner, slogan, joinType, joinLevel });
    for (const [place, { uid, luck }] of members.entries()) {
      join(world, guild, uid, [EGuildJob.LEADER, EGuildJob.VICE_LEADER][place]);
      const earned = Math.round(days * TASKS_PER_DAY * (0.5 + luck)) * TASK.exp;
      standings.edit(world, uid).contribution = earned;
      addExp(world, guild, earned);
      act(world, guild, uid, CUT_CHANCE);
    }
  }
}

/** One of a resident's visits. */
export function residentVisits(world: World, resident: Resident): void {
  const own = guildOf(world, resident.uid);
  if (own) {
    act(world, own, resident.uid, CUT_CHANCE);
    return;
  }
  const suits = (guild: Guild) => !waitsForPlayers(resident) || !players.isResident(world, leaderOf(guild));
  const guild = pick(
    world.game.random,
    guildRecords.list(world).filter(one => welcomes(one, resident) && suits(one)),
  );
  if (guild) apply(world, guild, resident.uid);
}

/** Residents notice a guild that is new or has changed its conditions, and come one after the other. */
export function attractResidents(world: World, guild: Guild): void {
  world.schedule('guildAttracts', guild.id, world.now + randomInt(world.game.random, 20, 60) * SECOND);
}

export const residentJobs: Record<string, Job> = {
  guildAttracts: {
    run(world, id) {
      const guild = guildById(world, id);
      if (!guild) return;
      const free = residentsOf(world, EUnlockId.guild).filter(one => welcomes(guild, one) && !guildOf(world, one.uid));
      const resident = pick(world.game.random, free);
      if (!resident) return;
      apply(world, guild, resident.uid);
      attractResidents(world, guild);
    },
  },

  guildNewcomerActs: {
    run(world, uid) {
      const guild = guildOf(world, uid);
      if (guild) act(world, guild, uid, 2 * CUT_CHANCE);
    },
  },

  guildLeaderAccepts: {
    run(world, id) {
      const guild = guildById(world, id);
      if (!guild || !players.isResident(world, leaderOf(guild))) return;
      for (const uid of guild.applicants.slice(0, freeSeats(world, guild))) join(world, guild, uid);
      guild.applicants = [];
    },
  },
};
