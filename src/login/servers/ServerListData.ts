import { App } from '../../core/App';
import { httpRequest } from '../../core/common/http';
import { makeData } from '../../core/DataMgr';
import { GAME_VERSION, serverListUrl } from '../../core/Define';
import { EServerState } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { SingleBase } from '../../core/SingleFactory';
import { host } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { readServerList, type ServerEntry, type ServerRecord } from './serverEntries';

/** Servers that are together in the list. */
interface Group {
  GroupId: number;
  GroupName: string;
  /** The newest first. */
  ServerIds: number[];
}

export interface Zone {
  groupId: number;
  groupName: string;
}

/** Milliseconds that the list may take. */
const timeLimit = 10_000;

/** The kind of client, as the list's service knows it. */
const clientType = 22;

/** The game servers that the account can choose from, and the one that is chosen. */
export class ServerListData extends SingleBase {
  m_serverData = new Map<number, ServerEntry>();
  m_groupData = new Map<number, Group>();
  m_myServerIds: number[] = [];
  m_chooseServerId: number | undefined;
  /** The request whose answer counts. */
  private latest: object | undefined;

  override clear(): void {
    super.clear();
    this.m_serverData.clear();
    this.m_groupData.clear();
    this.m_myServerIds = [];
    this.m_chooseServerId = undefined;
    this.latest = undefined;
  }

  /** Fetches the list and chooses a server. Rejects with "openid" while no account is known, otherwise after a tip. */
  async requestServerList(openId: string): Promise<void> {
    if (!openId) return Promise.reject('openid');
    this.clear();
    const asked = {};
    this.latest = asked;
    const query = { type: clientType, openid: openId, resver: GAME_VERSION, timesamp: host().wallClock() };
    let problem = 'txt_server_choose_08';
    let groups: unknown;
    try {
      const text = await httpRequest(serverListUrl, query, 'GET', undefined, timeLimit);
      problem = 'txt_server_choose_09';
      groups = JSON.parse(text);
      problem = 'txt_server_choose_08';
      if (this.latest !== asked) throw new Error('replaced by a newer request');
      this.build(readServerList(groups, openId));
    } catch (error) {
      if (this.latest === asked) {
        logger.warn('No server list', error);
        void showTips(problem);
      }
      return Promise.reject();
    }
  }

  /** Takes a list over and chooses a server: the one played last, or the newest that can be entered. */
  build(entries: ServerEntry[]): void {
    let last: ServerEntry | undefined;
    for (const entry of entries) {
      this.m_serverData.set(entry.ServerId, entry);
      if (!entry.HasRole) continue;
      this.m_myServerIds.push(entry.ServerId);
      if (entry.RecordTime > (last?.RecordTime ?? 0)) last = entry;
    }
    const listed = [...this.m_serverData.values()]
      .filter(({ Server }) => Server.Invisible === 0)
      .sort((a, b) => b.Server.STimeStamp - a.Server.STimeStamp || b.ServerId - a.ServerId);
    if (listed[0]) listed[0].NewServer = true;
    for (const { ServerId, Server } of listed) {
      const { GroupId, GroupName } = Server;
      const group = this.m_groupData.get(GroupId);
      if (group) group.ServerIds.push(ServerId);
      else this.m_groupData.set(GroupId, { GroupId, GroupName, ServerIds: [ServerId] });
    }
    const usable = last ?? listed.find(({ ServerId }) => this.checkServerState(ServerId)) ?? listed[0];
    this.setChooseServerId(usable?.ServerId);
  }

  // The choice

  get __chooseServerId__(): number | undefined {
    return this.m_chooseServerId;
  }

  /** The address of the chosen server's socket. Only servers of the local network are reached without encryption. */
  get __chooseServerUrl__(): string | undefined {
    const server = this.getServerDataByServerId(this.m_chooseServerId);
    if (!server) return undefined;
    return `${server.Ip.split('.')[0] === '192' ? 'ws' : 'wss'}://${server.Ip}:${server.Port[0]}`;
  }

  get __chooseServerName__(): string | undefined {
    return this.getServerDataByServerId(this.m_chooseServerId)?.ServerName;
  }

  /** Chooses a server; without an id nothing changes. A server that the platform is reviewing shows nothing paid. */
  setChooseServerId(id: number | undefined): void {
    if (!id) return;
    this.m_chooseServerId = id;
    App.instance.isAudit = (this.getServerDataByServerId(id)?.VerifyTag ?? 0) > 0;
    logger.log('setChooseServerId', id);
  }

  clearChooseServerId(): void {
    this.m_chooseServerId = undefined;
  }

  isCurrentChooseServerId(id: number): boolean {
    return id === this.m_chooseServerId;
  }

  // Lists

  /** The groups, the newest first. */
  getZoneList(): Zone[] {
    return [...this.m_groupData.values()]
      .map(({ GroupId, GroupName }) => ({ groupId: GroupId, groupName: GroupName }))
      .sort((a, b) => b.groupId - a.groupId);
  }

  getServerIds(groupId: number): number[] {
    return this.m_groupData.get(groupId)?.ServerIds ?? [];
  }

  getServerList(groupId: number): ServerEntry[] {
    return this.getServerIds(groupId).map(id => this.m_serverData.get(id)!);
  }

  /** The servers on which the account has a role, the last played first. */
  getMyServerList(): ServerEntry[] {
    return this.m_myServerIds.map(id => this.m_serverData.get(id)!).sort((a, b) => b.RecordTime - a.RecordTime);
  }

  // One server. Callers that have its entry at hand may give it.

  getServerInfoByServerId(id: number | undefined): ServerEntry | undefined {
    return id === undefined ? undefined : this.m_serverData.get(id);
  }

  getServerDataByServerId(id: number | undefined): ServerRecord | undefined {
    return this.getServerInfoByServerId(id)?.Server;
  }

  isServerVisible(id: number, entry = this.getServerInfoByServerId(id)): boolean {
    return entry?.Server.Invisible === 0;
  }

  isServerHasRole(id: number, entry = this.getServerInfoByServerId(id)): boolean {
    return entry?.HasRole ?? false;
  }

  getServerState(id: number, entry = this.getServerInfoByServerId(id)): EServerState | undefined {
    return entry?.Server.State;
  }

  getServerLoginRecordTime(id: number, entry = this.getServerInfoByServerId(id)): number | undefined {
    return entry?.RecordTime;
  }

  getServerGroupByServerId(id: number | undefined): Zone | undefined {
    const server = this.getServerDataByServerId(id);
    return server && { groupId: server.GroupId, groupName: server.GroupName };
  }

  /** The account's role there. */
  getServerLoginRoleInfo(
    id: number,
    entry = this.getServerInfoByServerId(id),
  ): Pick<ServerEntry, 'HeadIcon' | 'HeadFrame' | 'Level' | 'JobCfgId' | 'NickName'> | undefined {
    if (!entry) return undefined;
    const { HeadIcon, HeadFrame, Level, JobCfgId, NickName } = entry;
    return { HeadIcon, HeadFrame, Level, JobCfgId, NickName };
  }

  /** Whether the account may enter the server now; a tip tells why not. */
  checkServerState(id: number, tellsWhy = false): boolean {
    const state = this.getServerState(id);
    if (state === EServerState.NONE || (state === EServerState.FULL && this.isServerHasRole(id))) return true;
    const reason = state === undefined ? undefined : refusals[state];
    if (tellsWhy && reason) void showTips(reason);
    return false;
  }

  /** Whether a new role can be made there without asking the player anything. */
  checkAutoCreateRole(id: number | undefined): boolean {
    if (!id || !this.__chooseServerUrl__ || !this.checkServerState(id)) return false;
    return !this.isServerHasRole(id);
  }
}

const refusals: Record<number, string> = {
  [EServerState.FULL]: 'txt_server_choose_10',
  [EServerState.MAINTAIN]: 'txt_server_choose_07',
  [EServerState.TEST]: 'txt_server_choose_11',
};

export const G_ServerListData = makeData('ServerListData', ServerListData);
