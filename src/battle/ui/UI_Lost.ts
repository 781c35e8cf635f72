import { AdventureCtrl } from '../../adventure/chapter/AdventureCtrl';
import { GuideData } from '../../adventure/guide/GuideData';
import { EUnlockId } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { player } from '../../data/player';
import { register } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { UIFramework } from '../../ui/page/UIFramework';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { BattleMode } from '../BattleMode';
import { battleSources } from '../battleSources';

/** A lost battle and ways to grow stronger. Closing it leaves the battle. Modes with more to tell derive from it. */
export class UI_Lost extends MiddleWindow {
  static {
    register(UI_Lost, 'UI_Lost');
  }

  static Instance: UI_Lost | undefined;

  override init(..._args: unknown[]): void {
    playSound(Effect_Enum.battlelose);
    this.part('pet').active = player.isFunUnlock(EUnlockId.pets);
    battleSources.tower.setAutoFight(false);
  }

  /** A defeat may open an offer. */
  override _afterOpen(): void {
    AdventureCtrl.instance.sendLevelFail().then(
      () => GameMgr.Instance.payToWin(),
      error => logger.log('No offer after the defeat', error),
    );
  }

  override _afterClose(): void {
    BattleMode.leave(false);
  }

  /** Back to the main screen, where the guide of that number shows the way. */
  onClickUpPower(_touch: unknown, guide: string): void {
    playSound(Effect_Enum.click);
    UIFramework.instance.closeAllPop();
    GuideData.Instance.run(Number(guide));
  }
}
