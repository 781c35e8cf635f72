import { sec2Time } from '../../core/common/durations';
import { E_SHARE_BEHAVIOR, SHARE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { Button, Component, Label, type Node, register } from '../../engine';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { ShareMgr } from './ShareMgr';
import { ShareRegister } from './ShareRegister';
import { SpeicalRight } from './SpeicalRight';

/** What the button does when no free use is left. */
export enum DisableBehavior {
  hide = 1,
  grey = 2,
}

/**
 * Offers a function's free use for a rewarded video or a share, whichever is next. Layouts place it as `ShareButton`;
 * the feature listens to `SHARE_MSG.ON_SHARE`.
 */
export class ButtonShare extends Component {
  static {
    register(ButtonShare, 'buttonShare');
  }

  /** An `AdvertisementCfg` id. */
  funcId = 0;
  disableBehavior = DisableBehavior.hide;
  /** Handed on with every attempt. */
  args: unknown;
  /** Asks the player before the video, where the use takes something away. */
  confirm: (() => Promise<boolean>) | undefined;

  adsNode!: Node;
  shareNode!: Node;
  /** Holds the count-down of the advert's cool-down. */
  adcdNode: Node | undefined;
  lable_adcd: Label | undefined;
  label_remains: Label | undefined;
  greyMask: Node | undefined;

  private root: Node | undefined;
  private behavior: E_SHARE_BEHAVIOR | undefined;
  /** The ad unit or share key of that behaviour. */
  private value = '';

  override onLoad(): void {
    const find = (name: string) => this.node.find(name) ?? undefined;
    this.root = this.node.children[0];
    this.adsNode = find('adsNode')!;
    this.shareNode = find('shareNode')!;
    this.adcdNode = find('adcdNode');
    this.greyMask = find('greyMask');
    this.lable_adcd = find('lable_adcd')?.get(Label) ?? undefined;
    this.label_remains = find('label_remains')?.get(Label) ?? undefined;
    if (this.lable_adcd) this.lable_adcd.text = '';
  }

  override onEnable(): void {
    const onChange = (funcId: number) => funcId === this.funcId && this.refresh();
    EventMgr.Instance.GameEvent.Register(SHARE_MSG.DATA_CHANGE, onChange, this);
    if (this.funcId) this.refresh();
  }

  override onDisable(): void {
    this.unscheduleAll();
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
  }

  setFuncId(funcId: number, args?: unknown): void {
    this.funcId = funcId;
    this.args = args;
    this.refresh();
  }

  /** Before the button has loaded this does nothing: it refreshes when it is enabled. */
  refresh(): void {
    if (!this.root) return;
    const row = TableHelper.getTableRow('AdvertisementCfg', this.funcId);
    const free = ShareRegister.getFuncFreeTime(this.funcId);
    if (this.label_remains) this.label_remains.text = String(Math.max(0, free));
    if (free > 0) {
      if (this.greyMask) this.greyMask.active = false;
      if (!row) return;
      const { length } = row.behaviors;
      const index = (((row.config.Count - free) % length) + length) % length;
      this.value = row.values[index] ?? '';
      this.showFace(row.behaviors[index]);
    } else if (this.disableBehavior === DisableBehavior.hide) this.hide();
    else if (this.greyMask) {
      this.showFace(row?.behaviors[0]);
      this.greyMask.active = true;
    }
  }

  hide(): void {
    if (this.root) this.root.active = false;
  }

  async onClick(): Promise<void> {
    if (this.adcdNode?.active || ShareRegister.getFuncFreeTime(this.funcId) <= 0) return;
    playSound(Effect_Enum.click);
    if (this.confirm && !(await this.confirm())) return;
    this.node.first(Button)?.handle(() => {
      if (this.behavior === E_SHARE_BEHAVIOR.AD) ShareMgr.viewAd(this.funcId, this.value, this.args);
      else if (this.behavior === E_SHARE_BEHAVIOR.SHARE) ShareMgr.share(this.funcId, this.value, this.args);
    });
  }

  private showFace(behavior: E_SHARE_BEHAVIOR | undefined): void {
    if (behavior !== E_SHARE_BEHAVIOR.AD && behavior !== E_SHARE_BEHAVIOR.SHARE) return;
    this.behavior = behavior;
    this.root!.active = true;
    this.adsNode.active = behavior === E_SHARE_BEHAVIOR.AD;
    this.shareNode.active = behavior === E_SHARE_BEHAVIOR.SHARE;
    this.unscheduleAll();
    if (this.showCooldown()) this.schedule(() => this.showCooldown() || this.unscheduleAll(), 1);
  }

  /** Gives whether the cool-down is running. It reads the clock each time, since timers rest in the background. */
  private showCooldown(): boolean {
    if (!this.adcdNode) return false;
    const seconds = SpeicalRight.lifeTimeRight ? 0 : ShareRegister.remainADCD(this.funcId);
    this.adcdNode.active = seconds > 0;
    if (this.lable_adcd && seconds > 0) this.lable_adcd.text = sec2Time(seconds);
    return seconds > 0;
  }
}
