import { EditBox, register } from '../../../engine';
import { showFailure } from '../../../ui/feedback/failure';
import { GameMgr } from '../../../ui/GameMgr';
import { GuildPopup } from '../GuildPopup';
import { filterInput } from '../textFields';

/** Edits the notice and the declaration. */
export class UI_GuildNoticeUpdate extends GuildPopup {
  static {
    register(UI_GuildNoticeUpdate, 'UI_GuildNoticeUpdate');
  }

  override InitUI(): void {
    super.InitUI();
    for (const name of ['editbox_notice', 'editbox_announce']) {
      filterInput(this.part(name, EditBox), this.guilds.checkGuildAnnounceNoticeValid);
    }
    this.bindTouchEnd('btn_update', () => this.ask(() => this.save()));
    this.bindTouchEnd('btn_cancel', () => this.Close(false));
  }

  override init(): void {
    this.part('editbox_notice', EditBox).text = this.guilds.getGuildNotice(this.ownId);
    this.part('editbox_announce', EditBox).text = this.guilds.getGuildAnnounce(this.ownId);
  }

  private async save(): Promise<void> {
    const { guilds, ownId: id = '' } = this;
    const notice = this.part('editbox_notice', EditBox).text.trim();
    const announce = this.part('editbox_announce', EditBox).text.trim();
    if (notice !== guilds.getGuildNotice(id) || announce !== guilds.getGuildAnnounce(id)) {
      if (!notice) throw 'Guild_GuildNoticeEmpty';
      if (!announce) throw 'Guild_GuildAnnounceEmpty';
      for (const text of [notice, announce]) if (!(await GameMgr.Instance.checkForbiddenWords(text))) return;
      await guilds.requestGuildNoticeUpdate(notice).catch(showFailure);
      await guilds
        .requestGuildInfoSet(id, guilds.getGuildJoinLevel(id), guilds.getGuildJoinType(id), announce)
        .catch(showFailure);
    }
    this.Close();
  }
}
