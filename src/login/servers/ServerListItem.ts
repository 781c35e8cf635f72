import { EServerState } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register, Sprite } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { G_ServerListData } from './ServerListData';
import { stateColor } from './serverColors';
import type { ServerEntry } from './serverEntries';

/** A server with the account's role on it. A tap hands the server to the owner of the list. */
export class ServerListItem extends InfiniteCell {
  static {
    register(ServerListItem, 'ServerListItem');
  }

  private entry: ServerEntry | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_choose', () => this.entry && this.CallBack(this.entry));
  }

  override UpdateContent(entry: ServerEntry): void {
    this.entry = entry;
    const { Server, ServerId, NewServer } = entry;
    const current = G_ServerListData.isCurrentChooseServerId(ServerId);
    this.part('txt_server', Label).text = Server.ServerName;
    this.part('frame_server', Sprite).color = stateColor(Server.State);
    this.part('tag_maintain').active = Server.State === EServerState.MAINTAIN;
    this.part('tag_new').active = NewServer;
    this.part('tag_current').active = current;
    this.part('root_selected').active = current;
    this.showRole(entry);
  }

  private showRole(entry: ServerEntry): void {
    const role = G_ServerListData.getServerLoginRoleInfo(entry.ServerId, entry);
    const there = (role?.HeadIcon ?? 0) > 0;
    const head = this.part('item_role_head', item_role_head);
    head.node.parent!.active = there;
    if (role && there) void head.Show('', role.HeadIcon, undefined, role.HeadFrame);
    this.part('txt_role_name', Label).text = (there && role?.NickName) || '';
    this.part('txt_role_level', Label).text = `${(there && role?.Level) || 1}${i18nLanguage('txt_level_2')}`;
    this.part('txt_role_level').active = there;
  }
}

/** The same among the servers on which the account has played. */
export class ServerListRecommendItem extends ServerListItem {
  static {
    register(ServerListRecommendItem, 'ServerListRecommendItem');
  }
}
