import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, register } from '../../engine';
import { mergeRewards, type Reward } from '../../ui/GameMgr';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { G_LootDropAdventureMgr } from '../field/LootDropAdventureMgr';

/** Seconds after which it closes by itself. */
const showTime = 3;

/** The items that a monster has left besides its equipment. */
export class UI_LootDropExtra extends MiddleWindow {
  static {
    register(UI_LootDropExtra, 'UI_LootDropExtra');
  }

  list: readonly Reward[] = [];

  override init(list: readonly Reward[], monsterId: number): void {
    playSound(Effect_Enum.getitem);
    this.list = list;
    void this.part('prizeList', RewardIcons).show(mergeRewards(list), { showName: true });
    const npc = TableHelper.getConfig('NpcCfg', monsterId)?.name ?? '';
    this.part('desc', Label).text = i18nLanguage('UI_DropItem_des02', { npc });
    this.unscheduleAll();
    this.countDown(showTime);
  }

  private countDown(time: number): void {
    this.part('tips', Label).text = i18nLanguage('UI_DropItem_des01', { time });
    if (time > 0) this.scheduleOnce(() => this.countDown(time - 1), 1);
    else this.close();
  }

  /** The automatic mode may have opened the next chest meanwhile, whose rewards are yet to be shown. */
  override OnDisable(): void {
    if (G_LootDropAdventureMgr.getExtraRewardList() === this.list) G_LootDropAdventureMgr.clearExtraRewardList();
  }
}
