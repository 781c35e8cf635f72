import { AdventureCtrl } from '../../adventure/chapter/AdventureCtrl';
import { GuideData } from '../../adventure/guide/GuideData';
import { EUnlockId } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { trackRequest } from '../../core/pendingRequests';
import { player } from '../../data/player';
import { register } from '../../engine';
import { AnvilDta } from '../../equip/anvil/AnvilDta';
import { UIFramework } from '../../ui/page/UIFramework';
import { payToWin } from '../../ui/payToWin';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { BattleMode } from '../BattleMode';
import { battleSources } from '../battleSources';

/** A lost battle and ways to grow stronger. Closing it leaves the battle. Modes with more to tell derive from it. */
export class UI_Lost extends MiddleWindow {
  static {
    register(UI_Lost, 'UI_Lost');
  }
  private reported: Promise<unknown> | undefined;

  override init(..._args: unknown[]): void {
    playSound(Effect_Enum.battlelose);
    // Advice that leads to a padlock, or to something that is at its top, helps nobody.
    this.part('pet').active = player.isFunUnlock(EUnlockId.pets);
    this.part('train').active = player.isFunUnlock(EUnlockId.anvil) && !AnvilDta.Instance.judgeMax();
    battleSources.tower.setAutoFight(false);
  }

  override _afterOpen(): void {
    this.reported = AdventureCtrl.instance.sendLevelFail();
    this.reported.catch(error => logger.log('No offer after the defeat', error));
  }

  /** A defeat may open an offer, once its advice has been read. */
  override _afterClose(): void {
    BattleMode.leave(false);
    const { reported } = this;
    this.reported = undefined;
    // From here on the player waits on the screen that the battle has led back to.
    if (reported)
      trackRequest(reported).then(
        () => payToWin(),
        () => {},
      );
  }

  /** Back to the main screen, where the guide of that number shows the way. */
  onClickUpPower(_touch: unknown, guide: string): void {
    playSound(Effect_Enum.click);
    // A player who follows the advice is not held up by an offer.
    this.reported = undefined;
    UIFramework.instance.closeAllPop();
    GuideData.Instance.run(Number(guide));
  }
}
