import { Label, register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_ActivityPvpArenaData } from './ActivityPvpArenaData';

export class ActivityPvpArenaServersCell extends InfiniteCell {
  static {
    register(ActivityPvpArenaServersCell, 'ActivityPvpArenaServersCell');
  }

  override UpdateContent({ serverName = '' }: { serverName?: string }): void {
    this.part('txt_name', Label).text = serverName;
  }
}

/** The servers that take part. */
export class UI_ActivityPvpArenaServers extends PopWindow {
  static {
    register(UI_ActivityPvpArenaServers, 'UI_ActivityPvpArenaServers');
  }

  override init(): void {
    const servers = G_ActivityPvpArenaData.getServiceName().map(serverName => ({ serverName }));
    this.part('root_list', InfiniteList).setRows(servers);
  }
}
