import { showTips } from '../../ui/feedback/tips';
import { FishData } from '../FishData';
import { FishPopup } from '../FishPopup';
import type { FishInfo } from '../FishRecord';
import { E_FISH_HANDLETYPE } from '../fishRules';

/** A popup that decides about the catch on the hook. However it closes, its opener hears exactly one outcome. */
export class CatchPopup extends FishPopup {
  item!: FishInfo;
  private outcome: { taskOver: (() => void) | undefined; taskBreak: (() => void) | undefined } | undefined;

  protected offer(fish: FishInfo, taskOver?: () => void, taskBreak?: () => void): void {
    this.breakOff();
    this.item = fish;
    this.outcome = { taskOver, taskBreak };
  }

  override OnDisable(): void {
    this.breakOff();
  }

  override _onDestroy(): void {
    this.breakOff();
  }

  /** Sends the decision. A failure closes the popup, and the catch stays as the server has it. */
  protected async send(type: E_FISH_HANDLETYPE, targetId = 0): Promise<boolean> {
    const refused = () => {
      void showTips('出错了~');
      this.close();
    };
    const data = FishData.Instance;
    // The pond shows the outcome also when the popup was closed before the reply came.
    const decide = async () => {
      await data.fish_handle(type, this.item.id, targetId);
      if (type !== E_FISH_HANDLETYPE.Fish_Handle_Type_Keep && !data.pendingCatch) data.view?.expFlyEffect();
      data.view?.setRodFish();
      return true;
    };
    return Boolean(await this.ask(decide, { refused }));
  }

  protected async breakDown(): Promise<void> {
    if (await this.send(E_FISH_HANDLETYPE.Fish_Handle_Type_Abandon)) this.finish();
  }

  /** The hook is empty. */
  protected finish(): void {
    this.outcome?.taskOver?.();
    this.outcome = undefined;
    this.close();
  }

  private breakOff(): void {
    this.outcome?.taskBreak?.();
    this.outcome = undefined;
  }
}
