import { ELocalStorage } from '../../core/ELocalStorage';
import { COMMON_MSG, EPAUSEREASON } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { type ComponentClass, componentName, register } from '../../engine';
import { AnvilDta } from '../../equip/anvil/AnvilDta';
import type { Reward } from '../../ui/GameMgr';
import { openWindow } from '../../ui/neighbours';
import { openUITeam } from '../../ui/page/opening';
import type { PageName } from '../../ui/page/pageTable';
import { UIFramework } from '../../ui/page/UIFramework';
import { UIbase } from '../../ui/window/UIbase';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { GuideData, idleGroup } from '../guide/GuideData';
import type { UI_LootDropExtra } from '../rewards/UI_LootDropExtra';

interface Request {
  page: PageName;
  args: unknown[];
}

/** Windows that show a new level hold back the picking of equipment until they close. */
const pauses: { readonly [page in PageName]?: EPAUSEREASON } = {
  UI_LevelUp: EPAUSEREASON.LVUP,
  UI_AnvilLevelUp: EPAUSEREASON.AnvilLevelUp,
};

/** Seconds on the main screen after which a function that waits is presented. */
const unlockDelay = 0.6;

/** Windows that want to be seen but must not interrupt: they open one by one when the main screen is on top. */
export class UI_MainPages extends UIbase {
  static {
    register(UI_MainPages, 'UI_MainPages');
  }

  /** Oldest first; one for each window. */
  private readonly m_queuePops: Request[] = [];
  /** Seconds for which the main screen has been on top. */
  private uncovered = 0;

  override onLoad(): void {
    this.on(COMMON_MSG.ROLE_LEVEL_UP, (level: number, before: number) => this.add('UI_LevelUp', [level, before]));
    this.on(COMMON_MSG.ANVIL_LEVEL_UP, (level: number) => this.addAnvil(level));
    this.on(COMMON_MSG.AUTO_POP_WIN, (window: PageName | ComponentClass<UIbase>, ...args: unknown[]) => {
      this.add(typeof window === 'string' ? window : (componentName(window) as PageName), args);
    });
    // The anvil may have risen before there was a main screen.
    const anvil = AnvilDta.Instance;
    if (anvil.originLevel && anvil.level > anvil.originLevel) this.addAnvil(anvil.level);
    const unseen = LocalStorage.get(ELocalStorage.boughtUnseen);
    if (unseen) this.add('UI_GetItem', [JSON.parse(String(unseen))]);
  }

  override onDestroy(): void {
    this.UnRegisterAll();
  }

  private addAnvil(level: number): void {
    const anvilShown = UIFramework.instance.getOpen('UI_Anvil') !== undefined;
    this.add('UI_AnvilLevelUp', [...(level ? [level] : []), anvilShown]);
  }

  /** An open window follows the events itself; a newer request takes the place of one that waits. Loot adds up. */
  private add(page: PageName, args: unknown[]): void {
    const open = UIFramework.instance.getOpen(page);
    // What the next monster leaves while another window covers this one is still to be shown.
    const isNewLoot = page === 'UI_LootDropExtra' && (open as UI_LootDropExtra | undefined)?.list !== args[0];
    if (open?.isClose === false && !isNewLoot) return;
    const waiting = this.drop(page);
    const isBought = page === 'UI_GetItem';
    // A chest whose reply was lost tells of the last one's loot again.
    if ((page === 'UI_LootDropExtra' || isBought) && waiting && waiting.args[0] !== args[0]) {
      (args[0] as Reward[]).unshift(...(waiting.args[0] as Reward[]));
      const whenClosed = [waiting.args[1], args[1]] as ((() => void) | undefined)[];
      if (isBought)
        args[1] = () => {
          for (const call of whenClosed) call?.();
        };
    }
    this.m_queuePops.push({ page, args });
    // A player who leaves the game before seeing what was paid for sees it on coming back.
    if (isBought) LocalStorage.set(ELocalStorage.boughtUnseen, JSON.stringify(args[0]));
  }

  private drop(page: PageName): Request | undefined {
    const place = this.m_queuePops.findIndex(request => request.page === page);
    return place >= 0 ? this.m_queuePops.splice(place, 1)[0] : undefined;
  }

  override update(seconds: number): void {
    const onTop = UIFramework.instance.isUImain();
    // That window shows all open packs, so one that has opened elsewhere meanwhile has shown those that wait.
    if (UIFramework.instance.getOpen('UI_ConditionGiftPack')) this.drop('UI_ConditionGiftPack');
    this.uncovered = onTop ? this.uncovered + seconds : 0;
    // A function that opened under a popup would otherwise wait for the next monster.
    if (this.uncovered > unlockDelay) G_FunUnlockMgr.check();
    if (!onTop) return;
    // The finger may show the free way that the player has chosen in place of an offer.
    const { nowGroup } = GuideData.Instance;
    const waits = ({ page }: Request) => page === 'UI_ConditionGiftPack' && nowGroup > 0 && nowGroup !== idleGroup;
    const place = this.m_queuePops.findIndex(request => !waits(request));
    if (place < 0) return;
    const [{ page, args }] = this.m_queuePops.splice(place, 1) as [Request];
    const pause = pauses[page];
    if (pause !== undefined) openWindow('Scene_main')?.changeEquipPause(pause);
    void openUITeam(page, ...args).then(() => {
      const shows = UIFramework.instance.getOpen(page) !== undefined;
      if (page === 'UI_GetItem' && shows) LocalStorage.set(ELocalStorage.boughtUnseen, undefined);
      // A window that could not be opened will not lift its pause.
      if (pause !== undefined && !shows) openWindow('Scene_main')?.changeEquipPause(pause, false);
    });
  }
}
