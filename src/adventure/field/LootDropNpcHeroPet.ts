import { COMMON_MSG, type EForward, ELootDropNPCType } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { Button, game } from '../../engine';
import { openWindow } from '../../ui/neighbours';
import { LootDropNpc } from './LootDropNpc';
import { ELoopDropNpcStatus, LootDropNpcAct, type LootDropNpcTimer, roundRuns } from './LootDropNpcAct';

const { IDLE } = ELoopDropNpcStatus;

/** Milliseconds between two looks for the main screen. */
const lookInterval = 100;
/** Seconds between two shows: at least `least`, and up to `more` on top. */
const showPause = { least: 10, more: 5 };

/** The battle pet beside the hero. It only watches, shows off now and then, and speaks when it is tapped. */
export class LootDropNpcHeroPet extends LootDropNpc {
  private waitingClock: (() => void) | undefined;

  constructor(id: number, configId: number, forward: EForward) {
    super(id, configId, ELootDropNPCType.HERO_PET, forward);
    this.waitForMainScreen();
  }

  protected makeAct(): LootDropNpcAct {
    return new LootDropNpcHeroPetAct(this);
  }

  protected makeTimer(): LootDropNpcTimer {
    return new LootDropNpcPetTimer(this);
  }

  private waitForMainScreen(): void {
    this.waitingClock = game.after(lookInterval, () => {
      if (this.m_spine && openWindow('UI_Main')) this.addTextBubble();
      else this.waitForMainScreen();
    });
  }

  /** Tells the main screen where the pet's head is, and makes the pet a button. */
  addTextBubble(): void {
    const { m_node: node } = this;
    if (!node?.parent || !this.m_spine) return;
    const { parent } = node;
    const top = this.m_spine.boneAt('top_point');
    if (top) {
      // Seen from the root: the figure may still be hopping onto it.
      const head = { x: top.x * node.scaleX, y: top.y * node.scaleY };
      this.keepInPlace(() =>
        EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.ON_MAIN_PET_INIT, parent.toWorld(head.x, head.y)),
      );
    }
    if (node.get(Button)) return;
    node.add(Button, { transition: 'none', clickEvents: [{ handler: () => openWindow('UI_Main')?.onClickPet() }] });
  }

  override clear(): void {
    this.waitingClock?.();
    super.clear();
  }
}

export class LootDropNpcHeroPetAct extends LootDropNpcAct {
  protected override animationCompleteDelegate(animation: string): void {
    super.animationCompleteDelegate(animation);
    if (animation === 'ui_show') this.switchStatus(IDLE, 'idle');
  }
}

export class LootDropNpcPetTimer implements LootDropNpcTimer {
  /** Seconds until the next show. */
  private m_timer: number | undefined;

  constructor(private readonly m_npc: LootDropNpcHeroPet) {}

  update(seconds: number): void {
    const act = this.m_npc.__act__;
    if (!act || !roundRuns()) return;
    if (this.m_timer === undefined) {
      if (act.getCurrentAnim() === 'idle') this.m_timer = Math.round(showPause.more * Math.random() + showPause.least);
      return;
    }
    this.m_timer -= seconds;
    if (this.m_timer > 0) return;
    this.m_timer = undefined;
    act.switchStatus(IDLE, 'ui_show');
  }
}
