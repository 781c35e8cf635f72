import { strToServerKv } from '../../core/cellText';
import { GUIDE_KEY } from '../../core/Enums';
import { neighbour } from '../../core/neighbour';
import { nodeChildrenBackToPool } from '../../core/pool/ObjectPool';
import { Clips, game, Layout, type Node, register, ScrollView, stopTweens } from '../../engine';
import { appear } from '../effects/movements';
import { bindItems, type ItemEntry, joyOf, lightOf, piecesApart } from '../items/bindItems';
import { Festivity, Joy } from '../kit';
import { Effect_Enum, playSound } from '../sound/SoundMgr';
import { MiddleWindow } from '../window/MiddleWindow';

import { sendRewards } from './arrivals';

/** Seconds for which the automatic climb of the tower shows its rewards. */
const climbPause = 0.5;

/** The largest scale of the icons, when there are only a few. */
const largest = 1.6;

/** Up to ten are in one or two lines of about equal length. */
const columnsFor = (count: number): number => (count > 10 ? 5 : Math.ceil(count / Math.ceil(count / 5)));

/** Seconds after which a tap on an icon tells what it is, rather than closing the window. */
const readingTime = 1.5;

/** Shows what the player got. `GameMgr.showReward` opens it. A tap closes it, later only one beside the icons. */
export class UI_GetItem extends MiddleWindow {
  static {
    register(UI_GetItem, 'UI_GetItem');
  }

  /** Rewards that come while it is open join those before. */
  private shown: ItemEntry[] = [];
  private callbacks: (() => void)[] = [];

  /** The guide points at its first child. */
  get closeBtn(): Node {
    return this.part('closeBtn');
  }

  override InitUI(): void {
    super.InitUI();
    // A tap between the rewards closes as well.
    this.part('scView').on('touch-start', touch => touch.pass());
  }

  /** The callback runs once, when the window closes. `joy` is for rewards to celebrate whatever they hold. */
  override init(items: string | readonly ItemEntry[], closed?: () => void, joy = joyOf(items)): void {
    playSound(Effect_Enum.getitem);
    this.part('cover').active = true;
    this.scheduleOnce(this.uncover, readingTime);
    if (closed) this.callbacks.push(closed);
    this.shown.push(...piecesApart(typeof items === 'string' ? strToServerKv(items) : items));
    const all = [...this.shown];
    const revealed = this.part('aniNode', Festivity).celebrate(joy, lightOf(all));
    const list = this.part('prizeList');
    const columns = columnsFor(all.length);
    list.get(Layout)!.columns = columns;
    this.part('scView').setScale(Math.min(largest, 6 / columns));
    // The icons spring up together, whichever picture comes first.
    list.opacity = 0;
    void Promise.all([bindItems(list, all), revealed]).then(() => {
      if (!list.activeInHierarchy) return;
      list.opacity = 255;
      this.part('scView', ScrollView).scrollToTop();
      for (const icon of list.children) {
        // It may still be springing up with the rewards before.
        stopTweens(icon);
        icon.setScale(1);
      }
      void appear(list.children, joy === Joy.huge ? 2.2 : 0);
    });
    const climb = neighbour('AutoTowerMgr')?.nextClimb();
    this.closeBtn.active = climb === undefined;
    if (!climb) return;
    game.after(climbPause * 1000, () => {
      if (this.valid && !this.isClose) this.close();
      climb();
    });
  }

  private readonly uncover = () => {
    this.part('cover').active = false;
  };

  override _afterOpen(): void {
    // The ribbon has begun to open with the window.
    game.after(this.part('aniNode', Clips).length() * 1000, () => neighbour('GuideData')?.runDelay(GUIDE_KEY.mainTask));
  }

  override _beforeClose(): void {
    const list = this.part('prizeList');
    list.children.forEach(stopTweens);
    sendRewards(list.children);
    nodeChildrenBackToPool(list);
    const { callbacks } = this;
    this.forget();
    try {
      for (const closed of callbacks) closed();
    } finally {
      neighbour('GuideData')?.doGuide(GUIDE_KEY.taskClose);
    }
  }

  override OnDisable(): void {
    this.forget();
  }

  private forget(): void {
    this.shown = [];
    this.callbacks = [];
  }
}
