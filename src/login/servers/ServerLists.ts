import { SERVERCHOOSE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { Label, register } from '../../engine';
import { Sleeper } from '../../ui/kit/heights';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { UIbase } from '../../ui/window/UIbase';
import { G_ServerListData, type Zone } from './ServerListData';
import type { ServerEntry } from './serverEntries';

interface ZoneRow extends Zone {
  isChoose: boolean;
}

/** A group of servers in the column of zones. */
export class ServerListZoneItem extends InfiniteCell {
  static {
    register(ServerListZoneItem, 'ServerListZoneItem');
  }

  private zone: ZoneRow | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_choose', () => this.zone && this.CallBack(this.zone));
  }

  override UpdateContent(zone: ZoneRow): void {
    this.zone = zone;
    for (const root of ['root_normal', 'root_selected']) {
      this.part(root).child('txt_zone')!.get(Label)!.text = zone.groupName;
    }
    this.part('root_normal').active = !zone.isChoose;
    this.part('btn_choose').active = !zone.isChoose;
    this.part('root_selected').active = zone.isChoose;
  }
}

/** The column of zones. The marked one decides which servers show beside it. */
export class ServerListZoneList extends UIbase {
  static {
    register(ServerListZoneList, 'ServerListZoneList');
  }

  m_chooseGroupId = -1;
  private zones: ZoneRow[] = [];

  override InitUI(): void {
    this.list.CallBack = (zone: ZoneRow) => this.mark(zone.groupId);
  }

  private get list(): InfiniteList {
    return this.part('root_zone_list', InfiniteList);
  }

  /** Takes the zones afresh and marks that of the chosen server. */
  override async Show(): Promise<void> {
    this.zones = G_ServerListData.getZoneList().map(zone => ({ ...zone, isChoose: false }));
    const own = G_ServerListData.getServerGroupByServerId(G_ServerListData.__chooseServerId__)?.groupId;
    const marked = this.zones.find(zone => zone.groupId === own) ?? this.zones[0];
    this.list.setRows(this.zones);
    if (!marked) return;
    this.mark(marked.groupId);
    const place = this.zones.indexOf(marked);
    if (place > 5) this.list.ShowRow(place);
  }

  private mark(groupId: number): void {
    if (!this.zones.some(zone => zone.groupId === groupId)) return;
    this.m_chooseGroupId = groupId;
    for (const zone of this.zones) zone.isChoose = zone.groupId === groupId;
    this.list.Refresh();
    this.emit(SERVERCHOOSE_MSG.SWITCH_ZONE, groupId);
  }
}

/** The player has decided: everybody who shows the server hears it. */
function choose({ ServerId }: ServerEntry): void {
  G_ServerListData.setChooseServerId(ServerId);
  EventMgr.Instance.GameEvent.Dispatch(SERVERCHOOSE_MSG.ON_SERVER_CHOOSE);
}

/** The servers of the marked zone, the newest first. */
export class ServerListAll extends UIbase {
  static {
    register(ServerListAll, 'ServerListAll');
  }

  override InitUI(): void {
    const list = this.part('root_server_list', InfiniteList);
    list.CallBack = choose;
    this.on(SERVERCHOOSE_MSG.SWITCH_ZONE, (groupId?: number) => {
      if (!groupId || !this.node.activeInHierarchy) return;
      const servers = G_ServerListData.getServerList(groupId);
      list.setRows(servers);
      const place = servers.findIndex(({ ServerId }) => G_ServerListData.isCurrentChooseServerId(ServerId));
      list.ShowRow(place > 3 ? place : 0);
    });
  }
}

/** The servers on which the account has a role, the last played first. */
export class ServerListRecommend extends UIbase {
  static {
    register(ServerListRecommend, 'ServerListRecommend');
  }

  override InitUI(): void {
    const list = this.part('root_recommend_list', InfiniteList);
    list.CallBack = choose;
    list.measured = length => list.node.need(Sleeper).below(length);
  }

  override async Show(): Promise<void> {
    const servers = G_ServerListData.getMyServerList();
    this.part('root_recommend_list', InfiniteList).setRows(servers);
    this.part('empty').active = servers.length === 0;
  }
}
