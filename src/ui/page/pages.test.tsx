import { beforeEach, describe, expect, it, vi } from 'vitest';
import { COMMON_MSG, ViewDirection } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { trackRequest } from '../../core/pendingRequests';
import { build, EditBox, game, headlessHost, type Prefab, prefab, prefabs, setHost } from '../../engine';
import { WindowTitle, Popup as WindowWithTitle } from '../kit';
import { PopWindow } from '../window/PopWindow';
import { UIbase, UIType } from '../window/UIbase';
import { fullScreenNode } from './fullScreen';
import { openUI, openUINoTeam, openUITeam, openUITeamFirst } from './opening';
import { E_FUNCTION, E_PAGE_LAYER, E_PAGE_OP, PageConfigs, UICLEARTIME } from './PageConfigs';
import type { PageName } from './pageTable';
import { UIFramework } from './UIFramework';
import type { UIPage } from './UIPage';

const log: string[] = [];
const told = () => log.splice(0);
let framework: UIFramework;

/** As between two frames of the game: whatever follows through promises has happened. */
const allPromises = () => new Promise<void>(resolve => setImmediate(resolve));

/** Lets promises and frames go on for some seconds. */
async function run(seconds = 0.05): Promise<void> {
  for (let left = seconds; left > -1e-9; left -= 0.05) {
    await allPromises();
    game.step(0.05);
  }
  await allPromises();
}

class Popup extends PopWindow {
  override init(...args: unknown[]) {
    log.push(`${this.node.name} init ${args.join()}`);
  }
  override _beforeOpen() {
    log.push(`${this.node.name} before`);
  }
  override _afterOpen() {
    log.push(`${this.node.name} after`);
  }
}

class Middle extends UIbase {
  override direction = ViewDirection.Middle;
  override UItype = UIType.PopWin;
}

class Plain extends UIbase {}

/** Gives pages a layout with a panel of a size. */
function lay(type: new () => UIbase, names: PageName[], w = 400, h = 600): void {
  for (const name of names) {
    prefabs.define(
      name,
      prefab(() => (
        <node name={name} use={type}>
          <node name="bg" />
          <node name="root" w={w} h={h}>
            <node name="frame" w={w} h={h} />
            <node name="low" y={-h / 4} w={100} h={100} />
            <node name="wide" w={740} h={20} />
          </node>
        </node>
      )),
    );
  }
}

const page = (name: PageName) => framework.findCachedPage(name)!;
const names = (layer = E_PAGE_LAYER.NORMAL) =>
  framework.stacks
    .get(layer)!
    .pages.map(p => p.config.name)
    .join(' ');
const blocked = () => framework.node.child('LoadingMask')!.active;

beforeEach(async () => {
  setHost(headlessHost());
  game.root.clear();
  vi.spyOn(console, 'error').mockImplementation(message => void log.push(`error ${message}`));
  for (const config of PageConfigs.pages) Object.assign(config, { team: false, isFirst: false });
  framework?.clearAllTeam();
  const node = fullScreenNode('UIRoot');
  framework = node.add(UIFramework);
  game.root.addChild(node);
  lay(Popup, ['UI_Bag', 'UI_Bag_Tips', 'UI_Mail', 'UI_GetItem', 'UI_LevelUp', 'UI_Luck']);
  lay(Middle, ['UI_Hero', 'UI_Talent']);
  lay(Plain, ['UI_Main', 'UI_Pet', 'UI_PetSummon', 'UI_Toast'], 750, 1000);
  told();
});

describe('page registry', () => {
  it('knows every page once', () => {
    const { pages } = PageConfigs;
    const by = (test: (config: (typeof pages)[number]) => boolean) => pages.filter(test).map(({ name }) => name);
    expect(new Set(pages.map(({ name }) => name)).size).toBe(pages.length);
    expect(by(({ onPop }) => onPop === E_PAGE_OP.HIDE)).toEqual(
      expect.arrayContaining(['UI_GetItem', 'UI_NetTipDialog', 'UI_Login', 'UI_Equip_Wear', 'UI_Equip_Info']),
    );
    expect(by(({ clearTime }) => clearTime !== UICLEARTIME)).toEqual([
      'Scene_main',
      'UI_Main',
      'UI_Transfer_Animation',
      'UI_DrawHero',
      'UI_RoleInfo',
      'UI_RolePetInfo',
    ]);
  });
});

describe('opening and closing', () => {
  it('shows a popup with its arguments, blocks touches meanwhile, and gives the result to the opener', async () => {
    const opening = UIFramework.push<Popup>('UI_Bag', 1, 2);
    expect(blocked()).toBe(true);
    await run();
    const ui = (await opening)!;
    expect(told()).toEqual(['UI_Bag init 1,2', 'UI_Bag before', 'UI_Bag after']);
    await run(0.3);
    expect(blocked()).toBe(false);
    expect(ui.node.child('root')!.scaleX).toBeCloseTo(1);
    const results: unknown[] = [];
    ui.CallBack = (...result) => results.push(...result);
    ui.Close(7);
    expect(results).toEqual([7]);
    expect(names()).toBe('');
    expect(ui.node.active).toBe(false);
  });

  it('brings the cells in the folder of its layout, but does not wait long for one that is stuck', async () => {
    const layout = await prefabs.load('UI_Mail');
    const cell = async () => ({ default: layout });
    prefabs.add({
      'arena/UI_ArenaMain.prefab.tsx': cell,
      'arena/item_rival.prefab.tsx': cell,
      'arena/item_stuck.prefab.tsx': () => new Promise(() => {}),
    });
    void UIFramework.push('UI_ArenaMain');
    await run(0.5);
    expect([page('UI_ArenaMain').loaded, prefabs.get('item_rival')]).toEqual([false, layout]);
    await run(1);
    expect(page('UI_ArenaMain').loaded).toBe(true);
  });

  it('opens one page when two buttons are touched at once', async () => {
    const pages = ['UI_Mail', 'UI_Bag'] as const;
    for (const [i, name] of pages.entries()) {
      game.root.addChild(
        build(<button x={100 + 200 * i} y={100} w={90} h={90} click={() => UIFramework.push(name)} />),
      );
    }
    for (const i of pages.keys()) game.touch.start(i, 100 + 200 * i, 100);
    for (const i of pages.keys()) game.touch.end(i, 100 + 200 * i, 100);
    await run(0.4);
    expect(names()).toBe('UI_Mail');
  });

  it('answers a tap with darkness, one picture before a popup is filled', async () => {
    const pictures: string[] = [];
    const parts = () => page('UI_Bag').node.children.map(({ name }) => name);
    game.display = { showing: true, render: () => pictures.push(parts().join()) };
    try {
      void UIFramework.push('UI_Bag');
      await run();
      expect(pictures).toEqual(['bg', 'UI_Bag']);
    } finally {
      game.display = null;
    }
  });

  it('shows that a page is on its way, until its window begins to appear', async () => {
    class Late extends Middle {
      override _beforeOpen = () => game.wait(1000);
    }
    lay(Late, ['UI_Hero']);
    void UIFramework.push('UI_Hero');
    const seen = new Set<string>();
    for (let time = 0; time < 1.4; time += 0.05) {
      await run(0);
      const waits = framework.node.find('sign')?.activeInHierarchy ? 'sign' : '';
      seen.add(`${waits}${page('UI_Hero').ui?.isClose ? '' : 'window'}`);
    }
    expect([...seen]).toEqual(['', 'sign', 'window']);
  });

  it('leaves the last picture of a closed popup for a moment, unless it is opened again', async () => {
    await UIFramework.push('UI_Bag');
    const { node } = page('UI_Bag');
    page('UI_Bag').ui!.close();
    game.step(0.05);
    game.step(0.05);
    expect([page('UI_Bag').uiNode!.active, node.attention]).toEqual([false, 'frozen']);
    expect(node.opacity).toBeLessThan(255);
    await UIFramework.push('UI_Bag');
    await run(0.3);
    expect([page('UI_Bag').uiNode!.active, node.attention, node.opacity]).toEqual([true, 'live', 255]);
  });

  it('closes a popup by a tap beside its panel, once it has opened, and not by one on the panel', async () => {
    const tap = (x: number, y: number) => {
      game.touch.start(1, x, y);
      game.touch.end(1, x, y);
    };
    void UIFramework.push('UI_Bag');
    await run();
    tap(20, 20);
    await run(0.4);
    tap(375, 812);
    expect(names()).toBe('UI_Bag');
    tap(20, 20);
    expect(names()).toBe('');
  });

  it('closes a centred popup by a tap beside it, too', async () => {
    class CentredPopup extends PopWindow {
      override direction = ViewDirection.Middle;
    }
    prefabs.define(
      'UI_Rank',
      prefab(() => (
        <node use={CentredPopup}>
          <node name="root">
            <node name="frame" w={400} h={600} />
          </node>
        </node>
      )),
    );
    void UIFramework.push('UI_Rank');
    await run(0.5);
    game.touch.start(1, 20, 20);
    game.touch.end(1, 20, 20);
    expect(names()).toBe('');
  });

  it('does not take a tap on the title that juts over the edge of its panel for one beside it', async () => {
    prefabs.define(
      'UI_Rank',
      prefab(() => <WindowWithTitle title="排行榜" height={600} use={Popup} />),
    );
    void UIFramework.push('UI_Rank');
    await run(0.5);
    const { x, y, width, height } = game.root.first(WindowTitle)!.node.worldRect();
    const tap = (above: number) => {
      game.touch.start(1, x + width / 2, y + height + above);
      game.touch.end(1, x + width / 2, y + height + above);
      return names();
    };
    expect(tap(-5)).toBe('UI_Rank');
    await run(0.5);
    expect(tap(30)).toBe('');
  });

  it('keeps quick further taps on a popup that has just closed from what lies below', async () => {
    const below = vi.fn();
    game.root.addChild(build(<button w={200} h={200} click={below} />), 0);
    const tap = () => {
      game.touch.start(1, 20, 20);
      game.touch.end(1, 20, 20);
    };
    void UIFramework.push('UI_Bag');
    await run(0.4);
    for (let i = 0; i < 3; i++) {
      tap();
      await run(0.05);
    }
    expect([names(), below.mock.calls.length]).toEqual(['', 0]);
    await run(0.2);
    tap();
    expect(below).toHaveBeenCalledOnce();
  });

  it('finds a page again that was closed a moment ago, and builds a new one later', async () => {
    void UIFramework.push('UI_Bag');
    await run(0.3);
    const first = page('UI_Bag').ui!;
    first.Close();
    await run(4);
    void UIFramework.push('UI_Bag');
    await run(0.3);
    expect(page('UI_Bag').ui).toBe(first);
    expect(told().filter(line => line === 'UI_Bag after')).toHaveLength(2);
    // It stays now, and hears of what happens until it goes.
    await run(2);
    const heard = vi.fn();
    first.on('anything', heard);
    first.emit('anything');
    first.Close();
    await run(5.2);
    expect(first.valid).toBe(false);
    EventMgr.Instance.GameEvent.Dispatch('anything');
    expect(heard).toHaveBeenCalledOnce();
    void UIFramework.push('UI_Bag');
    await run(0.3);
    expect(page('UI_Bag').ui).not.toBe(first);
  });

  it('tells who came to the top, and leaves an open popup alone', async () => {
    const tops: string[] = [];
    const target = {};
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.ON_TOPUI, (top: UIPage) => void tops.push(top.config.name), target);
    void UIFramework.push('UI_Bag', 1);
    await run();
    void UIFramework.push('UI_Pet');
    await run();
    void UIFramework.push('UI_Bag', 2);
    await run();
    expect(names()).toBe('UI_Pet UI_Bag');
    page('UI_Bag').close();
    await run();
    expect(tops).toEqual(['UI_Bag', 'UI_Pet', 'UI_Bag', 'UI_Pet']);
    expect(told().filter(line => line.includes('init'))).toEqual(['UI_Bag init 1']);
    EventMgr.Instance.GameEvent.UnRegisterAll(target);
  });

  it('gives a clear line for a page without a layout or unknown to the registry, and leaves nothing behind', async () => {
    const missing = UIFramework.push('UI_Fish');
    await run(0.3);
    expect(await missing).toBeNull();
    expect(await UIFramework.push('UI_Nowhere' as PageName)).toBeNull();
    expect(told()).toEqual([
      'error 加载预制体失败',
      'error Page UI_Fish cannot be opened',
      'error page=UI_Nowhere config not found',
    ]);
    expect([names(), blocked(), framework.findCachedPage('UI_Fish')]).toEqual(['', false, null]);
    expect(framework.rootNodes.get(E_PAGE_LAYER.NORMAL)!.find('Page_UI_Fish')).toBeNull();
  });

  it('keeps a page unseen that was closed while its layout was on the way', async () => {
    let arrive = (_: { default: Prefab }) => {};
    const layout = await prefabs.load('UI_Mail');
    prefabs.add({ 'x/UI_Mine.prefab.tsx': () => new Promise(resolve => (arrive = resolve as typeof arrive)) });
    const first = UIFramework.push('UI_Mine');
    const second = UIFramework.push('UI_Mine');
    await run();
    page('UI_Mine').close();
    arrive({ default: layout });
    await run(0.3);
    expect(page('UI_Mine').uiNode!.active).toBe(false);
    await Promise.all([first, second]);
    void UIFramework.push('UI_Mine');
    await run(0.3);
    expect(page('UI_Mine').uiNode!.active).toBe(true);
  });

  it('frees the screen when a window never gets ready', async () => {
    class Slow extends Plain {
      override UItype = UIType.PopWin;
      override _beforeOpen = () => new Promise(() => {});
    }
    lay(Slow, ['UI_Rank']);
    void UIFramework.push('UI_Rank');
    await run(9);
    expect(blocked()).toBe(true);
    await run(2);
    expect(blocked()).toBe(false);
    expect(told()).toEqual(['error Page UI_Rank takes too long to open']);
  });

  it('closes everything above the main screen, even what refuses', async () => {
    class Stubborn extends Plain {
      override close() {}
    }
    lay(Stubborn, ['UI_DrawHero']);
    for (const name of ['UI_Main', 'UI_Bag', 'UI_DrawHero', 'UI_Hero'] as const) {
      void UIFramework.push(name);
      await run();
    }
    expect(framework.isUImain()).toBe(false);
    framework.closeAllPop(true);
    expect(names()).toBe('UI_Main');
    await run();
    expect(framework.cachedPages.map(p => p.config.name)).toEqual(['UI_Main']);
    expect(PageConfigs.pages.find(({ name }) => name === 'UI_Bag')!.clearTime).toBe(UICLEARTIME);
  });

  it('closes the pages of one function', async () => {
    for (const name of ['UI_Pet', 'UI_Bag', 'UI_PetSummon', 'UI_Mail'] as const) {
      void UIFramework.push(name);
      await run();
    }
    await UIFramework.popGroup(E_FUNCTION.PET);
    expect(names()).toBe('UI_Bag UI_Mail');
    await UIFramework.popGroup(E_FUNCTION.FISH);
  });

  it('keeps a function in front that opens again while its last picture fades', async () => {
    for (const name of ['UI_Pet', 'UI_Bag', 'UI_PetSummon'] as const) {
      void UIFramework.push(name);
      await run();
    }
    const place = () => page('UI_PetSummon').node.parent!.siblingIndex;
    const front = place();
    await UIFramework.popGroup(E_FUNCTION.PET);
    expect(place()).toBe(front);
    void UIFramework.push('UI_PetSummon');
    await run(0.3);
    expect(place()).toBe(front);
    await UIFramework.popGroup(E_FUNCTION.PET);
    await run(0.3);
    expect(place()).toBe(0);
  });

  it('leaves the window on top that a page of an older function had covered for a while', async () => {
    for (const name of ['UI_Pet', 'UI_Bag', 'UI_PetSummon'] as const) {
      void UIFramework.push(name);
      await run();
    }
    UIFramework.pop();
    await run(0.3);
    expect(names()).toBe('UI_Pet UI_Bag');
    const place = (name: PageName) => page(name).node.parent!.siblingIndex;
    expect(place('UI_Bag')).toBeGreaterThan(place('UI_Pet'));
  });

  it('gives the result only to the caller that opened the popup this time', async () => {
    const results: unknown[] = [];
    for (const opener of ['first', 'second']) {
      const opening = UIFramework.push<Popup>('UI_Bag');
      await run(0.3);
      const ui = (await opening)!;
      if (opener === 'first') ui.CallBack = result => results.push(result);
      ui.Close(opener);
    }
    expect(results).toEqual(['first']);
  });

  it('opens a popup again that is asked for by its own result', async () => {
    void UIFramework.push('UI_GetItem', 'first');
    await run(0.3);
    const ui = page('UI_GetItem').ui!;
    ui.CallBack = () => {
      ui.CallBack = () => undefined;
      void UIFramework.push('UI_GetItem', 'second');
    };
    ui.Close();
    await run(0.3);
    expect(names()).toBe('UI_GetItem');
    expect(told().filter(line => line.includes('init'))).toEqual(['UI_GetItem init first', 'UI_GetItem init second']);
    ui.Close();
    expect(names()).toBe('');
  });
});

describe('who owns an opening', () => {
  /** Like the confirmation dialog: a further question replaces the open one. */
  class Question extends Popup {
    override get __hasShowed__() {
      return false;
    }
  }
  const ask = async (who: string, name: PageName = 'UI_Rank') => {
    const window = await openUI(name, who);
    if (window) window.CallBack = answer => log.push(`${who} gets ${answer}`);
    else log.push(`${who} gets null`);
  };
  const answers = () => told().filter(line => line.includes('gets'));

  it('gives the answer to the caller whose question is shown, however closely two follow each other', async () => {
    lay(Question, ['UI_Rank']);
    for (let gap = 0; gap < 40; gap++) {
      void ask('first');
      for (let i = 0; i < gap; i++) await Promise.resolve();
      // Every other time the second caller wants no answer.
      void (gap % 2 ? ask('second') : UIFramework.push('UI_Rank', 'second'));
      await run(0.3);
      page('UI_Rank').ui!.Close(1);
      const expected = [expect.stringMatching(/first gets (null|false)/), ...(gap % 2 ? ['second gets 1'] : [])];
      expect(answers(), `after ${gap} microtasks`).toEqual(expected);
    }
  });

  it('leaves the answer of an open popup with its first caller', async () => {
    for (const who of ['first', 'second']) {
      void ask(who, 'UI_Bag');
      await run(0.3);
    }
    page('UI_Bag').ui!.Close(1);
    expect(answers()).toEqual(['second gets null', 'first gets 1']);
  });

  it('keeps the callback of a dialog that another page overtook', async () => {
    lay(Question, ['UI_Rank']);
    void ask('first');
    void openUI('UI_GetItem', []);
    await run(0.3);
    page('UI_GetItem').ui!.Close();
    await run(0.3);
    page('UI_Rank').ui!.Close(1);
    expect(answers()).toEqual(['first gets 1']);
  });

  class Centred extends Middle {
    override _afterOpen() {
      log.push('after');
    }
  }
  it.each<[string, new () => UIbase]>([
    [
      'in init',
      class extends Centred {
        override init = () => this.close();
      },
    ],
    [
      'in _beforeOpen of a popup',
      class extends Popup {
        override _beforeOpen = () => this.Close();
      },
    ],
    [
      'in Show of a popup',
      class extends Popup {
        override async Show() {
          void super.Show();
          this.Close();
        }
      },
    ],
    [
      'from outside while it waits',
      class extends Centred {
        override _beforeOpen() {
          game.after(100, () => framework.closeAllPop());
          return game.wait(300);
        }
      },
    ],
  ])('does not bring back a window that is closed %s', async (_, type) => {
    lay(type, ['UI_Rank']);
    void ask('first');
    await run(1);
    expect([names(), page('UI_Rank').uiNode!.active, blocked()]).toEqual(['', false, false]);
    expect(told().filter(line => /after|gets/.test(line))).toEqual(['first gets null']);
  });

  it.each<[string, () => void]>([
    ['closeAllPop', () => framework.closeAllPop()],
    ['pop', () => UIFramework.pop()],
    ['close', () => page('UI_Bag').ui!.close()],
  ])('opens a popup anew after %s', async (_, close) => {
    void ask('first', 'UI_Bag');
    await run(0.3);
    close();
    told();
    void UIFramework.push('UI_Bag', 'second');
    await run(0.3);
    page('UI_Bag').ui!.Close(1);
    expect(told()).toEqual(['UI_Bag init second', 'UI_Bag before', 'UI_Bag after']);
  });

  it('leaves a window its own callback', async () => {
    class Own extends Plain {
      override _onLoad() {
        this.CallBack = result => log.push(`own gets ${result}`);
      }
    }
    lay(Own, ['UI_Rank']);
    for (const _ of [1, 2]) {
      void openUI('UI_Rank');
      await run(0.3);
    }
    page('UI_Rank').ui!.CallBack(1);
    expect(answers()).toEqual(['own gets 1']);
  });
});

describe('what an answer leads to', () => {
  /** Taps on the page that is on top for something that has to be asked for; `meanwhile` happens until it comes. */
  async function ask(meanwhile: () => unknown, asked: PageName = 'UI_Pet'): Promise<void> {
    let answer = () => {};
    const coming = trackRequest(new Promise<void>(resolve => (answer = resolve)));
    const window = (async () => {
      await coming;
      return UIFramework.push(asked);
    })();
    await run(0.3);
    await Promise.all([meanwhile(), run(0.3)]);
    await run(0.1);
    answer();
    await run(0.3);
    await window;
  }
  const open = (name: PageName) => () => void openUI(name);
  const close = (name: PageName) => () => page(name).close();

  beforeEach(async () => {
    for (const name of ['UI_Main', 'UI_Bag'] as const) await Promise.all([openUI(name), run(0.3)]);
  });

  it.each<[string, () => unknown, string]>([
    ['still there', () => {}, 'UI_Main UI_Bag UI_Pet'],
    ['back again', () => openUI('UI_Mail').then(close('UI_Mail')), 'UI_Main UI_Bag UI_Pet'],
    ['under what came by itself', () => void openUITeam('UI_Luck'), 'UI_Main UI_Bag UI_Luck UI_Pet'],
    ['under the rewards', open('UI_GetItem'), 'UI_Main UI_Bag UI_GetItem UI_Pet'],
    ['in the next window', open('UI_Mail'), 'UI_Main UI_Bag UI_Mail'],
    ['out of the window', close('UI_Bag'), 'UI_Main'],
  ])('opens while the player is where the tap was made: %s', async (_, meanwhile, open) => {
    await ask(meanwhile);
    expect(names()).toBe(open);
  });

  it('opens over a window that was asked for earlier and came meanwhile', async () => {
    const both = [ask(() => {}, 'UI_Hero'), ask(() => {})];
    await Promise.all(both);
    expect(names()).toBe('UI_Main UI_Bag UI_Hero UI_Pet');
  });

  it('is counted from where the tap itself has led', async () => {
    const asked = ask(() => {});
    page('UI_Bag').close();
    await asked;
    expect(names()).toBe('UI_Main UI_Pet');
  });

  it('always opens when it shows rewards, and waits for the main screen when it came through the queue', async () => {
    await ask(open('UI_Mail'), 'UI_GetItem');
    expect(names()).toBe('UI_Main UI_Bag UI_Mail UI_GetItem');
    const waiting: unknown[] = [];
    EventMgr.Instance.GameEvent.Register(COMMON_MSG.AUTO_POP_WIN, (...popup) => waiting.push(popup), waiting);
    PageConfigs.pages.find(({ name }) => name === 'UI_Luck')!.team = true;
    await ask(close('UI_GetItem'), 'UI_Luck');
    expect(waiting).toEqual([]);
    close('UI_Luck')();
    await ask(close('UI_Mail'), 'UI_Luck');
    expect([names(), waiting]).toEqual(['UI_Main UI_Bag', [['UI_Luck']]]);
    EventMgr.Instance.GameEvent.UnRegisterAll(waiting);
  });

  it('is left out even when another answer had to follow, and holds nothing up afterwards', async () => {
    const answer = () => trackRequest(game.wait(200));
    const opened = answer()
      .then(answer)
      .then(() => UIFramework.push('UI_Pet'));
    await run();
    void openUI('UI_Mail');
    await run(0.5);
    expect([await opened, names()]).toEqual([null, 'UI_Main UI_Bag UI_Mail']);
    void openUI('UI_Pet');
    await run(0.3);
    expect(names()).toBe('UI_Main UI_Bag UI_Mail UI_Pet');
  });
});

describe('pages below others', () => {
  it('are hidden under a solid page, and only the topmost popup darkens the screen', async () => {
    const visible = () =>
      framework.stacks
        .get(E_PAGE_LAYER.NORMAL)!
        .pages.filter(p => p.node.opacity)
        .map(p => p.config.name)
        .join(' ');
    const dark = () =>
      framework.stacks
        .get(E_PAGE_LAYER.NORMAL)!
        .pages.filter(
          p => (p.uiNode?.child('UI_Mask') ?? ((p.ui instanceof Middle && p.uiNode?.child('bg')) || null))?.opacity,
        )
        .map(p => p.config.name)
        .join(' ');
    for (const name of ['UI_Main', 'UI_Bag', 'UI_PetSummon', 'UI_Hero', 'UI_Mail'] as const) {
      void UIFramework.push(name);
      await run();
    }
    expect(visible()).toBe('UI_PetSummon UI_Hero UI_Mail');
    expect(dark()).toBe('UI_Mail');
    page('UI_Mail').ui!.Close();
    expect(dark()).toBe('UI_Hero');
    page('UI_Hero').close();
    page('UI_PetSummon').close();
    expect(visible()).toBe('UI_Main UI_Bag');
    expect(dark()).toBe('UI_Bag');
  });

  it('get no taps beside a popup, however wide the screen becomes', async () => {
    const { screenSize } = game;
    void UIFramework.push('UI_Bag');
    await run(0.3);
    game.resize({ width: screenSize.height * 3, height: screenSize.height });
    const { width, height } = game.visibleSize;
    const hit = [5, width - 5].map(x => game.touch.hit(x, height / 2)?.parent?.name);
    game.resize(screenSize);
    expect(hit).toEqual(['UI_Mask', 'UI_Mask']);
  });

  it('close at a tap beside them, but not at one that only ends the writing', async () => {
    void UIFramework.push('UI_Bag');
    await run(0.3);
    const box = build(<edit w={200} h={60} />).get(EditBox)!;
    page('UI_Bag').uiNode!.addChild(box.node);
    const tapBeside = async () => {
      game.touch.start(1, 5, 5);
      game.touch.end(1, 5, 5);
      await run();
    };
    box.focus();
    box.enter('晨星');
    await tapBeside();
    expect([names(), box.focused, box.text]).toEqual(['UI_Bag', false, '晨星']);
    await tapBeside();
    expect(names()).toBe('');
  });

  it('leave out what a panel covers, and only that', async () => {
    void UIFramework.push('UI_Main');
    await run();
    const root = page('UI_Main').uiNode!.child('root')!;
    for (const name of ['frame', 'low']) root.child(name)!.opacity = 100;
    const opacities = () => ['frame', 'low', 'wide'].map(name => root.child(name)!.opacity);
    void UIFramework.push('UI_Bag');
    await run();
    expect(opacities()).toEqual([100, 100, 255]);
    await run(0.3);
    expect(opacities()).toEqual([100, 0, 255]);
    void UIFramework.push('UI_GetItem');
    await run(0.4);
    page('UI_Bag').ui!.Close();
    expect(opacities()).toEqual([100, 100, 255]);
  });

  it('stand still in the darkness behind a window that does, but for a fight', async () => {
    lay(Plain, ['Scene_main', 'UI_Battle']);
    const attention = () =>
      (['Scene_main', 'UI_Main', 'UI_Battle', 'UI_Pet'] as const).map(name => page(name).node.attention).join(' ');
    for (const name of ['Scene_main', 'UI_Main', 'UI_Battle', 'UI_Pet'] as const) {
      void UIFramework.push(name);
      await run(0.4);
    }
    expect(attention()).toBe('live live live live');
    void UIFramework.push('UI_Bag');
    await run();
    expect(attention()).toBe('live live live live');
    await run(0.3);
    expect(attention()).toBe('frozen idle live idle');
    page('UI_Bag').ui!.Close();
    expect(attention()).toBe('live live live live');
  });

  it('give way to messages about a failed login, none of which waits for another', async () => {
    lay(Plain, ['UI_Login']);
    lay(Popup, ['UI_BuyDialog']);
    void UIFramework.push('UI_Login');
    await run();
    void UIFramework.push('UI_BuyDialog');
    void UIFramework.push('UI_Toast', 'x');
    await run();
    expect(names(E_PAGE_LAYER.TIPS)).toBe('UI_BuyDialog');
    expect([page('UI_BuyDialog'), page('UI_Toast')].map(({ ui }) => ui!.node.activeInHierarchy)).toEqual([true, true]);
  });
});

describe('queue of popups', () => {
  it('opens one after another; a hurried one passes those that wait', async () => {
    const opened: string[] = [];
    const note = (name: PageName, opening: Promise<unknown>) => opening.then(() => opened.push(name));
    void note('UI_Bag', openUITeam('UI_Bag'));
    void note('UI_Mail', openUITeam('UI_Mail'));
    void note('UI_LevelUp', openUITeamFirst('UI_LevelUp', 2, 1));
    void openUINoTeam('UI_GetItem', []);
    await run(0.3);
    expect(names()).toBe('UI_Bag UI_GetItem');
    page('UI_GetItem').ui!.Close();
    page('UI_Bag').ui!.Close();
    await run(0.3);
    expect(names()).toBe('UI_LevelUp');
    page('UI_LevelUp').ui!.Close();
    await run(0.3);
    expect(names()).toBe('UI_Mail');
    expect(opened).toEqual(['UI_Bag', 'UI_LevelUp', 'UI_Mail']);
  });

  it('goes on after layouts that are missing, steps that fail and popups closed while they open', async () => {
    void openUITeam('UI_Fish');
    const failed = UIFramework.addTeamFun('bad', () => Promise.reject(new Error('no')));
    void openUITeam('UI_Bag');
    void openUITeam('UI_Mail');
    await run();
    await failed;
    page('UI_Bag').close();
    await run(0.3);
    expect(names()).toBe('UI_Mail');
  });

  it('runs an urgent step at once, waits while paused, and ends every promise', async () => {
    const done: string[] = [];
    const step = (name: string, first = false) =>
      UIFramework.addTeamFun(name, () => game.wait(1000), first).then(() => done.push(name));
    void step('a');
    void step('b');
    void step('b');
    void step('urgent', true);
    await run(0.05);
    expect(done).toEqual(['b']);
    await run(1);
    expect(done).toEqual(['b', 'a', 'urgent']);
    UIFramework.teamPause = true;
    void openUITeam('UI_Bag').then(() => done.push('bag'));
    await run(1.1);
    expect([names(), done.length]).toEqual(['', 4]);
    framework.clearAllTeam();
    await run();
    expect(done).toEqual(['b', 'a', 'urgent', 'b', 'bag']);
    expect(names()).toBe('');
  });
});
