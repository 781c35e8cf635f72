import { EFreeUse, EItemId } from '../../../src/core/Enums';
import { CMD, type Properties, type serverproto } from '../../../src/net/schema';
import type { Role } from '../../game/Role';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { holding } from '../items';
import { players } from '../players';
import { videosLeft } from '../share';
import {
  type Cart,
  estateOf,
  gathersToday,
  type Home,
  homes,
  idleWorkers,
  isRole,
  jobsOf,
  type LogEntry,
  refreshes,
  robotOf,
} from './state';

export const topicOf = (homeId: string) => `home/${homeId}`;

/** A robot has neither name nor head here: the client takes them from its table. */
function faceOf(world: World, uid: string) {
  if (!uid || robotOf(world, uid)) return { name: '', head: {} };
  const { nickName, headId, headUrl, headFrameId } = players.brief(world, uid);
  return { name: nickName ?? '', head: { headId, headUrl, headFrameId } };
}

function cartRecord(world: World, { crews, ...cart }: Cart): Properties<serverproto.HomeRes> {
  const gather = crews.map(({ uid, workers }) => {
    const { name, head } = faceOf(world, uid);
    return { homeId: uid || '0', gatherCount: workers, name, ...head };
  });
  return { ...cart, gather };
}

const cartRecords = (world: World, home: Home) => home.carts.map(cart => cartRecord(world, cart));

export function jobRecords(world: World, home: Home): Properties<serverproto.GatherAction>[] {
  return jobsOf(world, home).map(({ place, cart }) => {
    const { name, head } = faceOf(world, place);
    return { homeId: place, homeName: name, ...head, homeRes: cartRecord(world, cart) };
  });
}

function ownBase(turn: Turn, home: Home): Properties<serverproto.HomeBase> {
  const { harvest, exploreCd } = estateOf(turn.role);
  return {
    homeName: turn.role.name,
    level: home.level,
    gatherCount: home.workers,
    idleGatherCount: idleWorkers(turn, home),
    totalGatherCount: gathersToday(turn, home),
    upgradeItem: holding(turn, EItemId.homematerials),
    gatherItem: harvest,
    resRefresh: refreshes.made(turn),
    specialRefresh: videosLeft(turn, EFreeUse.cartRefresh),
    exploreCd,
  };
}

/** Visitors learn nothing of the owner's holdings and workers. */
export function homeRecord(turn: Turn, home: Home): Properties<serverproto.SCRoleHomeInfoAck> {
  const seen = { homeId: home.id, homeRes: cartRecords(turn, home) };
  if (home.id !== turn.role.id)
    return { ...seen, homeBase: { homeName: faceOf(turn, home.id).name, level: home.level } };
  return { ...seen, homeBase: ownBase(turn, home), gatherAction: jobRecords(turn, home) };
}

export function exploreRecord(world: World, home: Home): Properties<serverproto.HomeExploreInfo> {
  const { name, head } = faceOf(world, home.id);
  const robot = Boolean(robotOf(world, home.id));
  return { homeId: home.id, homeName: name, robot, ...head, homeRes: cartRecords(world, home) };
}

export function logRecord(world: World, entry: LogEntry): Properties<serverproto.HomeGatherRecord> {
  const { name, head } = faceOf(world, entry.owner);
  return {
    gatherId: entry.gatherer,
    gatherName: faceOf(world, entry.gatherer).name,
    resOwnId: entry.owner,
    resOwnName: name,
    resOwnHeadId: head.headId,
    resOwnHeadUrl: head.headUrl,
    resOwnHeadFrameId: head.headFrameId,
    itemId: entry.itemId,
    time: entry.time,
  };
}

export function goldmineRecord(role: Role): Properties<serverproto.RoleHome> {
  const { points, boughtTiers, claimedTiers } = estateOf(role);
  const cornucopiaList = [...new Set([...boughtTiers, ...claimedTiers])].map(tier => ({
    cornucopiaType: tier,
    active: true,
    rewarded: claimedTiers.includes(tier),
  }));
  return { cornucopiaList, point: points };
}

/** The role's counters or jobs have changed. */
export function showHome(turn: Turn): void {
  const home = homes.read(turn, turn.role.id);
  if (!home) return;
  turn.changed(CMD.SC_ROLE_HOME_INFO_NTF, () => ({
    homeBase: ownBase(turn, home),
    gatherAction: jobRecords(turn, home),
  }));
}

/** The role's level, workers or gold mine have changed. */
export function showProgress(turn: Turn): void {
  const home = homes.edit(turn, turn.role.id);
  turn.changed(CMD.SC_ROLE_HOME_CHANGE_NTF, () => ({
    level: home.level,
    gatherCount: home.workers,
    ...goldmineRecord(turn.role),
  }));
}

/** The turn of a role whose player is connected. */
const present = (world: World, uid: string) =>
  uid && world.isConnected(uid) && isRole(world, uid) ? world.other(uid) : undefined;

export function showWorkers(world: World, uids: readonly string[]): void {
  for (const uid of uids) {
    const turn = present(world, uid);
    if (turn) showHome(turn);
  }
}

/** The owner hears of the carts also without watching, since automatic gathering goes by them. */
export function showCarts(world: World, home: Home): void {
  const make = () => ({ homeId: home.id, homeRes: cartRecords(world, home) });
  world.tellWatchers(topicOf(home.id), CMD.SC_ROLE_HOME_RES_NTF, make);
  present(world, home.id)?.changed(CMD.SC_ROLE_HOME_RES_NTF, make, topicOf(home.id));
}
