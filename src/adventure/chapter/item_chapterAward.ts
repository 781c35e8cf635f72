import { BtnStatus } from '../../core/Enums';
import type { Row_LevelCfg } from '../../data/rows/heroes';
import { Label, register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { AdventureCtrl } from './AdventureCtrl';
import { AdventureData } from './AdventureData';

/** A chapter reward with its state. The list draws itself anew when the server's notice of a claim arrives. */
export class item_chapterAward extends InfiniteCell {
  static {
    register(item_chapterAward, 'item_chapterAward');
  }

  private bindItem!: Row_LevelCfg;

  override InitUI(): void {
    this.bindTouchEnd('btnGet', this.clickGet);
  }

  override UpdateContent(level: Row_LevelCfg): void {
    this.bindItem = level;
    const { status, config } = level;
    this.part('chapterName', Label).text = `通关${AdventureData.Instance.getChapterNameById(config.Id)}`;
    this.part('btnGet').active = status === BtnStatus.CAN_RECIEVE;
    this.part('btnUncomplete').active = status === BtnStatus.UNCOMPLETE;
    this.part('received').active = status === BtnStatus.RECIEVED;
    void this.part('itemRoot', RewardIcons).show(config.ChapReward, { got: status === BtnStatus.RECIEVED });
  }

  async clickGet(): Promise<void> {
    const { status, config } = this.bindItem;
    if (status !== BtnStatus.CAN_RECIEVE) return;
    if (await this.ask(() => AdventureCtrl.instance.sendGetChapterReward(config.Id))) playSound(Effect_Enum.getitem);
  }
}
