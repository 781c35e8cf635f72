import { EditBox, register } from '../../../engine';
import { showFailure } from '../../../ui/feedback/failure';
import { Tip } from '../../../ui/feedback/Tip';
import { checkForbiddenWords } from '../../../ui/forbiddenWords';
import { GuildPopup } from '../GuildPopup';
import { filterInput } from '../textFields';

const boxes = ['editbox_notice', 'editbox_announce'];

/** Edits the notice and the declaration. */
export class UI_GuildNoticeUpdate extends GuildPopup {
  static {
    register(UI_GuildNoticeUpdate, 'UI_GuildNoticeUpdate');
  }

  /** The notice and the declaration as they were at the opening. */
  private found: string[] = [];

  override InitUI(): void {
    super.InitUI();
    for (const name of boxes) {
      filterInput(this.part(name, EditBox), this.guilds.checkGuildAnnounceNoticeValid);
    }
    this.bindTouchEnd('btn_update', async () => (await this.ask(() => this.save())) && this.Close());
    this.bindTouchEnd('btn_cancel', () => this.Close(false));
  }

  override init(): void {
    this.found = [this.guilds.getGuildNotice(this.ownId), this.guilds.getGuildAnnounce(this.ownId)];
    boxes.forEach((name, i) => {
      this.part(name, EditBox).text = this.found[i]!;
    });
  }

  /** The text of a box if it was edited. Others are not sent: another officer may have changed them. */
  private written(box: number): string | undefined {
    const text = this.part(boxes[box]!, EditBox).text.trim();
    return text === this.found[box]!.trim() ? undefined : text;
  }

  /** Whether it has come to an end. */
  private async save(): Promise<boolean> {
    const { guilds, ownId: id = '' } = this;
    const [notice, announce] = [this.written(0), this.written(1)];
    if (notice === '') throw new Tip('Guild_GuildNoticeEmpty');
    if (announce === '') throw new Tip('Guild_GuildAnnounceEmpty');
    for (const text of [notice, announce]) {
      if (text && !(await checkForbiddenWords(text))) return false;
    }
    if (notice) await guilds.requestGuildNoticeUpdate(notice).catch(showFailure);
    if (announce) {
      const [level, type] = [guilds.getGuildJoinLevel(id), guilds.getGuildJoinType(id)];
      await guilds.requestGuildInfoSet(id, level, type, announce).catch(showFailure);
    }
    return true;
  }
}
