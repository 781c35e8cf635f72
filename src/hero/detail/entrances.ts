import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { EUnlockId } from '../../core/Enums';
import { Button, register } from '../../engine';
import type { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { item_card_roleinfo } from './item_card_roleinfo';
import type { DetailAnswer } from './RoleDetailData';

/** A button of the player details. It does nothing until it has been shown a player. */
class Entrance extends UIbase {
  protected onTap(open: () => unknown): void {
    this.bindTouchEndByBtn(this.node.get(Button)!, open);
  }
}

const nothingLinedUp = () => showTips('ErrorCode_100');

export class PetEntrace extends Entrance {
  static {
    register(PetEntrace, 'PetEntrace');
  }

  override async Show(answer: DetailAnswer): Promise<void> {
    this.onTap(() => (answer.detail.battlePet ? openUI('UI_RolePetInfo', answer) : nothingLinedUp()));
  }
}

export class CardEntrace extends Entrance {
  static {
    register(CardEntrace, 'CardEntrace');
  }

  override async Show(answer: DetailAnswer): Promise<void> {
    const [first] = answer.detail.battleCard;
    void this.part('item_card_roleinfo', item_card_roleinfo).Show(first);
    this.part('root_card').active = first !== undefined;
    this.onTap(() => {
      if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.pets)) return;
      void (first ? openUI('UI_RoleCard', answer) : nothingLinedUp());
    });
  }
}

export class MountEntrace extends Entrance {
  static {
    register(MountEntrace, 'MountEntrace');
  }

  override async Show(heroId: number, mountId: number, mountAttr: serverproto.BattleAttrValue[]): Promise<void> {
    this.onTap(() =>
      heroId && mountId ? openUI('UI_RoleMount', heroId, mountId, mountAttr) : showTips('RoleInfo_Tips01'),
    );
  }
}
