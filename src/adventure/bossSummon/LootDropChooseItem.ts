import { i18nLanguage } from '../../core/language';
import { Label, register, Sprite } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { ChallengeBossCFGUtils } from './ChallengeBossCFGUtils';

export interface BossChoice {
  Id: number;
  isChoosed: boolean;
  isUnlock: boolean;
}

/** A boss in the strip of the summon window. */
export class LootDropChooseItem extends InfiniteCell {
  static {
    register(LootDropChooseItem, 'LootDropChooseItem');
  }

  private choice: BossChoice | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_choose', () => this.CallBack(this.choice));
  }

  override UpdateContent(choice: BossChoice): void {
    this.choice = choice;
    const boss = ChallengeBossCFGUtils.getCFGBossById(choice.Id);
    for (const name of ['sp_frame', 'sp_frame_lock']) {
      this.part(name, Sprite).path = boss?.InPath ? `UIMain/${boss.InPath}` : '';
    }
    this.part('txt_name', Label).text = ChallengeBossCFGUtils.getCFGNPCById(choice.Id)?.name ?? '';
    const title = this.part('txt_title', Label);
    title.text = boss?.Name ?? '';
    title.color = boss?.NameColor || '#ffffff';
    this.part('sp_selected').active = choice.isChoosed;
    this.part('root_unlock').active = choice.isUnlock;
    this.part('root_lock').active = !choice.isUnlock;
    const level = boss?.UnlockCond?.need;
    this.part('txt_lock', Label).text = level ? i18nLanguage('LootDropSummon_Tips09', { level }) : '';
  }
}
