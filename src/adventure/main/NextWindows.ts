import { EUnlockId } from '../../core/Enums';
import { player } from '../../data/player';
import { Component, game, prefabs, register, rehearse } from '../../engine';
import { arrivals } from '../../engine/assets/Atlas';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';

/** What the buttons of the main screen open, the likeliest first, with the functions that must be open. */
const windows: readonly (readonly [PageName, EUnlockId?])[] = [
  ['UI_Equip_Wear'],
  ['UI_Hero', EUnlockId.heroes],
  ['UI_Pet', EUnlockId.pets],
  ['UI_Mail', EUnlockId.mail],
  ['UI_ArenaMain', EUnlockId.arena],
  ['UI_Card', EUnlockId.cards],
  ['UI_Talent', EUnlockId.talents],
  ['UI_ShopMain'],
  ['UI_AdventureAFK', EUnlockId.idleFight],
  ['UI_Anvil'],
  ['UI_Chapter', EUnlockId.chapters],
  ['UI_Leader', EUnlockId.bossChallenge],
  ['UI_Bag', EUnlockId.bag],
  ['UI_MountInfo', EUnlockId.mounts],
  ['UI_Fish', EUnlockId.fishing],
  ['UI_Territory', EUnlockId.territory],
  ['UI_Guild', EUnlockId.guild],
  ['UI_Mine', EUnlockId.mine],
  ['UI_Settings'],
];

/** This many get their letters and images, too. Those of all would push each other out of the memory. */
const rehearsed = 8;

/** Seconds without a touch after which the player is looking, not playing. */
const calm = 1.5;

/** Gets windows ready while the player looks at the main screen, so that the first tap on a button is answered at once. */
export class NextWindows extends Component {
  static {
    register(NextWindows, 'NextWindows');
  }

  private readonly waiting = [...windows];
  private left = rehearsed;
  private untouched = 0;
  private busy = false;
  private stopListening = () => {};

  override onLoad(): void {
    this.stopListening = game.touch.observe(() => (this.untouched = 0));
  }

  override onDestroy(): void {
    this.stopListening();
  }

  override update(seconds: number): void {
    // On a slow line the screen's own pictures come first.
    const calmly = UIFramework.instance.isUImain() && !arrivals.lacking;
    this.untouched = calmly ? this.untouched + seconds : 0;
    if (this.untouched < calm || this.busy || !game.display) return;
    const next = this.waiting.findIndex(([, unlock]) => !unlock || player.isFunUnlock(unlock));
    if (next < 0) return;
    const [[page]] = this.waiting.splice(next, 1) as [(typeof windows)[number]];
    this.busy = true;
    void this.prepare(page).finally(() => (this.busy = false));
  }

  /** What the network refuses is loaded at the tap, which also reports a failure. */
  private async prepare(page: PageName): Promise<void> {
    const letters = this.left-- > 0;
    for (const layout of [page, ...BundleMgr.cellsOf(page)])
      await (letters ? rehearse(layout) : prefabs.load(layout)).catch(() => {});
  }
}
