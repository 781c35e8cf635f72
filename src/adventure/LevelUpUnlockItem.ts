import { Label, register, Sprite } from '../engine';
import { BundleMgr } from '../ui/assets/BundleMgr';
import { UIbase } from '../ui/window/UIbase';
import { FunUnlockCFGUtils } from './FunUnlockCFGUtils';
import { G_FunUnlockMgr } from './FunUnlockMgr';

const most = { width: 100, height: 100 };

/** A function that opens soon, with what is still missing. */
export class LevelUpUnlockItem extends UIbase {
  static {
    register(LevelUpUnlockItem, 'LevelUpUnlockItem');
  }

  override async Show(funUnlockId: number): Promise<void> {
    const row = FunUnlockCFGUtils.getCFGFunUnlockById(funUnlockId);
    if (!row) return;
    this.part('txt_unlock_name', Label).text = row.FunName;
    this.part('txt_unlock_des', Label).text = row.Desc;
    this.part('txt_unlock_tips', Label).text = G_FunUnlockMgr.getUnlockTip(funUnlockId);
    if (row.FunIcon) {
      await BundleMgr.loadSpriteFrame(row.FunIcon, this.part('sp_unlock_icon', Sprite), false, most).catch(() => {});
    }
  }
}
