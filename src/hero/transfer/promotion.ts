import { EPAUSEREASON } from '../../core/Enums';
import { game } from '../../engine';
import { openWindow } from '../../ui/neighbours';
import { popupsGone } from '../../ui/page/opening';
import { item_attribute } from '../level/item_attribute';
import { RoleData } from '../RoleData';

/** Milliseconds after the reply for which changes of experience are still queued. */
const experienceDelay = 2000;

const showPages = ['UI_GetItem', 'UI_Transfer_Animation'] as const;

let held = false;

/** What a promotion holds back on the main screen until its show is over: drops, experience and fight power. */
export const promotion = {
  begin(): void {
    held = true;
    openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.TRANSFER);
    RoleData.Instance.Transfering = true;
    RoleData.Instance.showPowerChange = false;
  },

  /** The request has ended, with or without success. */
  answered(): void {
    game.after(experienceDelay, () => {
      RoleData.Instance.Transfering = false;
    });
  },

  /** The show may be lost: another reward can take the place of the gifts, or all popups can be closed at once. */
  async endWithShow(): Promise<void> {
    await popupsGone(showPages, () => held);
    if (held) promotion.end();
  },

  /** Shows what has changed meanwhile and lets the idle fight go on. */
  end(): void {
    held = false;
    RoleData.Instance.showPowerChange = true;
    openWindow('UI_Main')?.showAddPower();
    item_attribute.Instance?.clearLevelUpAni(true);
    openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.TRANSFER, false);
  },
};
