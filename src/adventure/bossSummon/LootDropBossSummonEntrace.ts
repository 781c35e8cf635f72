import { COMMON_MSG, DATA_CHANGE, EUnlockId, GUIDE_KEY } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, ProgressBar, register } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { openUI } from '../../ui/page/opening';
import { RedPoint } from '../../ui/redpoint/RedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import { FunUnlockCFGUtils } from '../FunUnlockCFGUtils';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { GuideData } from '../guide/GuideData';
import { TaskData } from '../TaskData';

const summoning = EUnlockId.bossSummon;

/** The main screen's button for summoning bosses: the way to its opening at first, then the keys. */
export class LootDropBossSummonEntrace extends UIbase {
  static {
    register(LootDropBossSummonEntrace, 'LootDropBossSummonEntrace');
  }

  override _onLoad(): void {
    this.onChangeOf([DATA_CHANGE.ROLE, DATA_CHANGE.ROLE_CHEST], () => this.showKeys());
    this.on(COMMON_MSG.TASK_CHANGE, this.refresh);
    this.on(COMMON_MSG.FUN_UNLOCK, (id: EUnlockId) => {
      if (id !== summoning) return;
      this.refresh();
      this.node.get(RedPoint)?.rdpCheck();
    });
  }

  override onEnable(): void {
    this.refresh();
  }

  onTap(): void {
    playSound(Effect_Enum.click);
    GuideData.Instance.setDelay(GUIDE_KEY.homeBoss);
    if (G_FunUnlockMgr.checkUnlockAndTip(summoning)) void openUI('UI_LootDropBossSummon');
  }

  private refresh(): void {
    const open = player.isFunUnlock(summoning);
    const step = FunUnlockCFGUtils.getCFGFunUnlockCond(summoning)?.need ?? 0;
    const { completed, total } = TaskData.Instance.getMainTaskCompletedProgress(step);
    const bar = this.part('pb_boss_summon', ProgressBar);
    bar.node.active = !open && completed < total;
    if (bar.node.active) {
      bar.progress = completed / total;
      this.part('txt_boss_summon_pb', Label).text = `${(bar.progress * 100).toFixed(0)}%`;
    }
    this.part('root_dragon_summon_num').active = open;
    this.showKeys();
  }

  private showKeys(): void {
    const { bossKey, bossKeyMax } = RoleData.Instance.roleChest;
    const open = player.isFunUnlock(summoning);
    const keys = open ? bossKey : 0;
    const label = this.part('txt_dragon_summon_num', Label);
    label.text = String(keys);
    label.color = keys > 0 ? '#02c173' : '#EE0404';
    this.part('anim').active = open && keys >= bossKeyMax;
  }
}
