import { COMMON_MSG, EPAUSEREASON } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import type { Cells } from '../../data/store/cells';
import { game } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { isPowerRolling } from '../../ui/feedback/tips';
import { openWindow } from '../../ui/neighbours';
import { UIFramework } from '../../ui/page/UIFramework';

export type StoryLine = Cells<'StoryCfg'>;

const pages = ['UI_Story', 'UI_DramaStory'] as const;

/** Milliseconds that a dialogue waits at most for the fight power. */
const powerPatience = 5000;

/** Plays dialogues, one after the other. Dropped equipment waits while one is on the screen. */
export class StoryMgr {
  static readonly Instance = new StoryMgr();

  /** The lines of the present dialogue that have not begun. The window takes them off. */
  storyList: StoryLine[] = [];
  /** Ends when the last dialogue that was asked for is over. */
  private last: Promise<void> = Promise.resolve();
  /** Counts `closeStory`, which also ends the dialogues that wait. */
  private closings = 0;

  private constructor() {
    const { GameEvent } = EventMgr.Instance;
    GameEvent.Register(COMMON_MSG.RE_LOGIN, this.closeStory, this);
    GameEvent.Register(COMMON_MSG.CLEAR_DATA, this.closeStory, this);
  }

  /** Ends when the dialogue has left the screen, in whatever way. Those of a drama lie above the drama's page. */
  runStory(storyId: number, opened?: () => void, drama = false): Promise<void> {
    const lines = TableHelper.getTableRows('StoryCfg', storyId, 'StoryId').map(row => row.config);
    if (!lines.length) {
      logger.error('有个剧情没配置！！！', storyId);
      return Promise.resolve();
    }
    const { closings } = this;
    this.last = this.last.then(() => (closings === this.closings ? this.play(lines, opened, drama) : undefined));
    return this.last;
  }

  /** Breaks off the dialogue on the screen and those that wait for it. */
  closeStory(): void {
    this.closings++;
    for (const name of pages) UIFramework.instance?.getOpen(name)?.close();
  }

  private async play(lines: StoryLine[], opened: (() => void) | undefined, drama: boolean): Promise<void> {
    const name = drama ? 'UI_DramaStory' : 'UI_Story';
    const { closings } = this;
    this.storyList = lines;
    openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.STORY);
    try {
      let end = () => {};
      const ended = new Promise<void>(resolve => {
        end = resolve;
      });
      await this.seePower();
      if (closings !== this.closings) return;
      await UIFramework.push(name, lines, end);
      // Broken off while its layout was on the way.
      if (closings !== this.closings) UIFramework.instance.getOpen(name)?.close();
      if (!UIFramework.instance.getOpen(name)) return;
      opened?.();
      await ended;
    } catch (error) {
      logger.error('A dialogue failed', error);
    } finally {
      this.storyList = [];
      openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.STORY, false);
    }
  }

  /** The player first sees a piece that was just put on fly to its slot, and the fight power rise. */
  private async seePower(): Promise<void> {
    const end = game.time + powerPatience;
    while (game.time < end && (!RoleData.Instance.showPowerChange || isPowerRolling())) await game.nextFrame();
  }
}
