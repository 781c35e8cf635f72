import type { EServerState } from '../../core/Enums';
import { logger } from '../../core/Logger';

/** A game server. */
export interface ServerRecord {
  Ip: string;
  /** The first one counts. */
  Port: number[];
  ServerName: string;
  /** When it opened. */
  STimeStamp: number;
  GroupId: number;
  GroupName: string;
  /** Other than 0: only players who have a role there find it. */
  Invisible: number;
  State: EServerState;
  /** Above 0: the platform reviews the game on it. */
  VerifyTag: number;
}

/** A game server with what the account has there. */
export interface ServerEntry {
  ServerId: number;
  /** When the account last entered it; 0 for never. */
  RecordTime: number;
  /** The account's role: `HeadIcon` above 0 means that there is one to show. */
  HeadIcon: number;
  HeadFrame: number;
  Level: number;
  JobCfgId: number;
  NickName: string;
  Server: ServerRecord;
  HasRole: boolean;
  /** The newest server of the list. */
  NewServer: boolean;
}

type Fields = Record<string, unknown>;

/** The entries of an answer that are complete, in its order. Throws when a group has no list. */
export function readServerList(groups: unknown, openId: string): ServerEntry[] {
  return list(groups, 'groups of servers').flatMap(group => {
    const { GroupId, Regin, ServerList } = group;
    return list(ServerList, `servers of group ${GroupId}`).flatMap(entry => readEntry(entry, GroupId, Regin, openId));
  });
}

function readEntry(entry: Fields, groupId: unknown, groupName: unknown, openId: string): ServerEntry[] {
  const server = entry.Server as Fields | null | undefined;
  if (!entry.ServerId || server?.STimeStamp === undefined || server.STimeStamp === null) {
    logger.error('The server list has one without ServerId or STimeStamp, which nobody sees', entry);
    return [];
  }
  return [
    {
      ServerId: number(entry.ServerId),
      RecordTime: number(entry.RecordTime),
      HeadIcon: number(entry.HeadIcon),
      HeadFrame: number(entry.HeadFrame),
      Level: number(entry.Level),
      JobCfgId: number(entry.JobCfgId),
      NickName: text(entry.NickName),
      HasRole: text(entry.Openid) === openId,
      NewServer: false,
      Server: {
        Ip: text(server.Ip),
        Port: Array.isArray(server.Port) ? server.Port.map(number) : [],
        ServerName: text(server.ServerName),
        STimeStamp: number(server.STimeStamp),
        GroupId: number(server.GroupId ?? groupId),
        GroupName: text(server.GroupName ?? groupName),
        Invisible: number(server.Invisible ?? Number.NaN),
        State: number(server.State),
        VerifyTag: number(server.VerifyTag),
      },
    },
  ];
}

function list(value: unknown, what: string): Fields[] {
  if (!Array.isArray(value)) throw new Error(`Expected a list of ${what}, but got ${JSON.stringify(value)}`);
  return value as Fields[];
}

function number(value: unknown): number {
  return Number(value ?? 0);
}

function text(value: unknown): string {
  return String(value ?? '');
}
