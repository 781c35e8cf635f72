import { SERVERCHOOSE_MSG } from '../../core/Enums';
import { register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';
import { EServerListType, ServerChooseTab } from './ServerChooseTab';
import { G_ServerListData } from './ServerListData';
import { ServerListRecommend, ServerListZoneList } from './ServerLists';

/** The window's greatest height, the part of it that is not the list, and a server's row in the list. */
export const highest = 860;
const aroundRows = 206;
const rowHeight = 120;
const leastRows = 3;
/** Height of a zone in the column beside the servers, as a part of a row. */
const zoneShare = 68 / rowHeight;

/** Where the player picks the game server. Any listed one can be picked; its state counts when it is entered. */
export class UI_ChooseServer extends PopWindow {
  static {
    register(UI_ChooseServer, 'UI_ChooseServer');
  }

  m_chooseTab = EServerListType.NONE;

  override _onLoad(): void {
    for (const tab of ['tab_1', 'tab_2']) {
      this.part(tab, ServerChooseTab).CallBack = (type: EServerListType) => this.switchTab(type);
    }
    this.on(SERVERCHOOSE_MSG.ON_SERVER_CHOOSE, () => this.node.activeInHierarchy && this.Close());
  }

  override async Show(...args: unknown[]): Promise<void> {
    await super.Show(...args);
    this.fitHeight();
    const played = G_ServerListData.isServerHasRole(G_ServerListData.__chooseServerId__ ?? 0);
    this.switchTab(played ? EServerListType.RECOMMEND : EServerListType.ALL);
  }

  /** Few servers need no high window; both tabs have the same height. */
  private fitHeight(): void {
    const zones = G_ServerListData.getZoneList();
    const lists = [
      G_ServerListData.getMyServerList(),
      ...zones.map(zone => G_ServerListData.getServerList(zone.groupId)),
    ];
    const rows = Math.max(leastRows, zones.length * zoneShare, ...lists.map(servers => servers.length));
    const frame = this.part('frame');
    frame.setSize(frame.width, Math.min(highest, aroundRows + rows * rowHeight));
  }

  private switchTab(type: EServerListType): void {
    this.m_chooseTab = type;
    const all = type === EServerListType.ALL;
    void this.part('tab_1', ServerChooseTab).Show(EServerListType.ALL, all);
    void this.part('tab_2', ServerChooseTab).Show(EServerListType.RECOMMEND, !all);
    this.part('serverlist_all').active = all;
    this.part('serverlist_recommend').active = !all;
    if (all) void this.part('serverlist_all', ServerListZoneList).Show();
    else void this.part('serverlist_recommend', ServerListRecommend).Show();
  }
}
