import { App } from '../core/App';
import { COMMON_MSG, EUnlockId } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { player } from '../data/player';
import { Button, type ClickEvent, Component, clickOf, Label, register, Sprite } from '../engine';
import { PayData } from '../shop/pay/PayData';
import { showTips } from '../ui/feedback/tips';
import { openUITeam } from '../ui/page/opening';
import { Effect_Enum, playSound } from '../ui/sound/SoundMgr';
import { FunUnlockCFGUtils } from './FunUnlockCFGUtils';
import { G_FunUnlockMgr } from './FunUnlockMgr';

/** What the button of a closed function does (`LockType`). */
enum Lock {
  /** It is grey and tells what is missing. */
  grey = 1,
  hidden = 2,
  /** It keeps its colours and tells what is missing. */
  hint = 3,
}

/** Keeps the button on its node in step with the function behind it. */
export class item_funUnlockCtr extends Component {
  static {
    register(item_funUnlockCtr, 'item_funUnlockCtr');
  }

  /** 0: the button needs no function. */
  unlockId = 0;
  /** Name of the label below that shows the function's name. */
  title = '';
  /** What the button does once its function is open. */
  private lastEvents: ClickEvent[] | undefined;

  override onLoad(): void {
    const { unlockId } = this;
    if (!unlockId) return;
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.FUN_UNLOCK, this.onUnlock, this);
    const row = FunUnlockCFGUtils.getCFGFunUnlockById(unlockId);
    const title = this.title && this.node.find(this.title)?.get(Label);
    if (title && row) title.text = row.FunName;
    if (!player.isFunUnlock(unlockId)) this.lock(row?.LockType);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  private lock(type?: Lock): void {
    if (App.instance.isBlockFunc(this.unlockId) || type === Lock.hidden) {
      this.node.active = false;
      return;
    }
    if (!type) return;
    this.setLook(true, type === Lock.grey);
    this.takeOver();
  }

  /** A tap tells what is missing instead of what it did. */
  private takeOver(): void {
    const button = this.node.get(Button);
    if (!button) return;
    this.lastEvents = button.clickEvents;
    button.clickEvents = [...button.clickEvents.slice(1), clickOf(item_funUnlockCtr, 'onClick', String(this.unlockId))];
  }

  onClick(): void {
    playSound(Effect_Enum.click);
    void showTips(G_FunUnlockMgr.getUnlockTip(this.unlockId));
    if (this.unlockId === EUnlockId.fasterFights && player.isFunUnlock(EUnlockId.firstPurchase)) {
      void openUITeam('UI_FirstPay');
    }
  }

  private onUnlock(id: number): void {
    if (id !== this.unlockId || App.instance.isBlockFunc(id)) return;
    // A gift pack has no button while there is none to open.
    this.node.active = id !== EUnlockId.conditionPacks || PayData.Instance.isCanOpenConditionGiftPack();
    const button = this.node.get(Button);
    if (button && this.lastEvents) button.clickEvents = this.lastEvents;
    this.lastEvents = undefined;
    this.setLook(false, false);
  }

  private setLook(locked: boolean, grey: boolean): void {
    const padlock = this.node.child('lock');
    const face = this.node.get(Button)?.face ?? this.node;
    for (const sprite of face.all(Sprite)) if (sprite.node !== padlock) sprite.grey = grey;
    if (padlock) padlock.active = locked;
  }
}
