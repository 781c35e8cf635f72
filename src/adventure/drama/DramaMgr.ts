import { COMMON_MSG, ETransmitDataKey } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { UserTransmitData } from '../../core/UserTransmitData';
import { Config } from '../../data/store/Config';
import { Component, game, register } from '../../engine';
import { openWindow } from '../../ui/neighbours';
import { UIFramework } from '../../ui/page/UIFramework';
import { StoryMgr } from '../story/StoryMgr';
import { DramaScript1001 } from './1001/DramaScript1001';
import { Drama } from './Drama';
import type { DramaScriptBase } from './DramaScriptBase';

const { WATCHED_DRAMA } = ETransmitDataKey;

/** A drama from its preparation to its end. */
interface Showing {
  script: DramaScriptBase | undefined;
  drama?: Drama;
}

/** Stands on the main screen. At each login it starts the drama that the player has still to watch, and records it. */
export class DramaMgr extends Component {
  static {
    register(DramaMgr, 'DramaMgr');
  }

  static instance: DramaMgr | undefined;

  private readonly dramaScripts = new Map<number, DramaScriptBase>([[1001, new DramaScript1001(1001)]]);
  private showing: Showing | undefined;

  override onLoad(): void {
    DramaMgr.instance = this;
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.RE_LOGIN, this.breakOff, this);
    GameEvent.Register(COMMON_MSG.CLEAR_DATA, this.breakOff, this);
  }

  override onDestroy(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
    this.breakOff();
    if (DramaMgr.instance === this) DramaMgr.instance = undefined;
  }

  /** Starts the drama that is due, if any. */
  check(): void {
    const watched = UserTransmitData.get(WATCHED_DRAMA)?.split(',');
    if (!watched) {
      // The flag could not be read yet, and a player who knows the drama must not see it again.
      this.scheduleOnce(() => this.check(), 1);
      return;
    }
    const due = [...this.dramaScripts.values()].find(script => !watched.includes(`${script.id}`) && script._check());
    if (due) void this.play(due.id);
  }

  /** Ends when the drama is over. One drama at a time. */
  async play(id: number): Promise<void> {
    if (this.showing) return;
    const showing: Showing = { script: this.dramaScripts.get(id) };
    this.showing = showing;
    logger.log(`Drama start ${id}`);
    try {
      await this.perform(id, showing);
    } catch (error) {
      logger.error(`Drama ${id} failed`, error);
    }
    if (this.showing !== showing) return;
    this.leaveStage();
    this.saveDrama(id);
    showing.script?.onEnd();
    logger.log(`Drama end ${id}`);
  }

  private async perform(id: number, showing: Showing): Promise<void> {
    await showing.script?.preInit();
    // The login page lies over the main screen until that has its pictures, and below the drama.
    while (this.showing === showing && openWindow('UI_Login')) await game.nextFrame();
    if (this.showing !== showing) return;
    const page = await UIFramework.push('UI_Drama', id);
    const record = Config.Instance.loadLocalConfig('Drama')?.find(drama => drama.id === id);
    if (this.showing !== showing) page?.close();
    if (this.showing !== showing || !page || !record) return;
    showing.drama = new Drama(record, page.node);
    await showing.drama.play(showing.script);
  }

  /** Ends the present act. */
  skip(): void {
    this.showing?.drama?.skip();
  }

  /** The player leaves the game in the middle of a drama: it plays again at the next login. */
  private breakOff(): void {
    this.unscheduleAll();
    const { showing } = this;
    if (!showing) return;
    this.leaveStage();
    showing.script?.revertAll();
  }

  private leaveStage(): void {
    const drama = this.showing?.drama;
    this.showing = undefined;
    drama?.destroy();
    StoryMgr.Instance.closeStory();
    UIFramework.instance.getOpen('UI_Drama')?.close();
  }

  private saveDrama(id: number): void {
    const watched = UserTransmitData.get(WATCHED_DRAMA);
    UserTransmitData.save(WATCHED_DRAMA, watched ? `${watched},${id}` : `${id}`);
  }
}
