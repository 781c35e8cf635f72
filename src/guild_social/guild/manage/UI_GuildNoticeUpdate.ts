import { EditBox, register } from '../../../engine';
import { showFailure } from '../../../ui/feedback/failure';
import { GameMgr } from '../../../ui/GameMgr';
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

  private get current(): string[] {
    return [this.guilds.getGuildNotice(this.ownId), this.guilds.getGuildAnnounce(this.ownId)];
  }

  override InitUI(): void {
    super.InitUI();
    for (const name of boxes) {
      filterInput(this.part(name, EditBox), this.guilds.checkGuildAnnounceNoticeValid);
    }
    this.bindTouchEnd('btn_update', async () => (await this.ask(() => this.save())) && this.Close());
    this.bindTouchEnd('btn_cancel', () => this.Close(false));
  }

  override init(): void {
    this.found = this.current;
    boxes.forEach((name, i) => {
      this.part(name, EditBox).text = this.found[i]!;
    });
  }

  /** What a box holds. One that he has left alone does not undo what another officer has written meanwhile. */
  private written(box: number): string {
    const text = this.part(boxes[box]!, EditBox).text.trim();
    return text === this.found[box]!.trim() ? this.current[box]! : text;
  }

  /** Whether it has come to an end. */
  private async save(): Promise<boolean> {
    const { guilds, ownId: id = '' } = this;
    const [notice, announce] = [this.written(0), this.written(1)];
    if (notice !== this.current[0] || announce !== this.current[1]) {
      if (!notice) throw 'Guild_GuildNoticeEmpty';
      if (!announce) throw 'Guild_GuildAnnounceEmpty';
      for (const text of [notice, announce]) if (!(await GameMgr.Instance.checkForbiddenWords(text))) return false;
      await guilds.requestGuildNoticeUpdate(notice).catch(showFailure);
      await guilds
        .requestGuildInfoSet(id, guilds.getGuildJoinLevel(id), guilds.getGuildJoinType(id), announce)
        .catch(showFailure);
    }
    return true;
  }
}
