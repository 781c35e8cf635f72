import { expect, it, vi } from 'vitest';
import { assets, game, headlessHost, type Prefab, prefab, prefabs, setHost } from '../../engine';
import { PopWindow } from '../window/PopWindow';
import { UIbase } from '../window/UIbase';
import { fullScreenNode } from './fullScreen';
import { openUI, openUINoTeam, openUITeam, openUITeamFirst } from './opening';
import { E_FUNCTION, E_PAGE_LAYER, PageConfigs } from './PageConfigs';
import type { PageName } from './pageTable';
import { UIFramework } from './UIFramework';

const steps = 10_000;

/** The same numbers in every run. */
function dice(seed: number): (sides: number) => number {
  let state = seed;
  return sides => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return Math.floor((state / 2 ** 32) * sides);
  };
}

/** Shows the number of its opening, and answers with it. */
class Popup extends PopWindow {
  shown: unknown;
  override init(step: unknown) {
    this.shown = step;
  }
  override Close() {
    super.Close({ shown: this.shown });
  }
}
class Question extends Popup {
  override get __hasShowed__() {
    return false;
  }
}
class Leaving extends PopWindow {
  override init() {
    this.Close();
  }
}
class Plain extends UIbase {}
class Stubborn extends PopWindow {
  override Close() {}
}
class Resting extends PopWindow {
  override init() {
    this.__closeCD__ = 1;
  }
}
class Failing extends PopWindow {
  override init() {
    throw new Error('init');
  }
  override _beforeOpen() {
    return Promise.reject(new Error('open'));
  }
  override _beforeClose() {
    throw new Error('close');
  }
}
class Slow extends PopWindow {
  override _beforeOpen() {
    return game.wait(700);
  }
}

function layout(name: string, use: new () => UIbase): Prefab {
  return prefab(() => (
    <node name={name} use={use}>
      <node name="root" w={500} h={700}>
        <node name="frame" w={500} h={700} />
      </node>
    </node>
  ));
}

it('ten thousand random openings, closings and failures never block the screen or mix up answers', async () => {
  setHost(headlessHost());
  assets.source = { json: async () => ({}), image: async () => null, address: file => file };
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // With a screen, a popup's darkness comes before the popup.
  game.display = { showing: true, render() {} };
  const kinds: [new () => UIbase, PageName[]][] = [
    [Popup, ['UI_Bag', 'UI_Bag_Tips', 'UI_GetItem', 'UI_Mail', 'UI_PetHelp']],
    [Plain, ['UI_Main', 'UI_Pet', 'UI_PetSummon', 'UI_Hero']],
    [Stubborn, ['UI_DrawHero']],
    [Resting, ['UI_LevelUp', 'UI_PetAwakenResult']],
    [Failing, ['UI_Luck']],
    [Slow, ['UI_Rank']],
    [Question, ['UI_ConfirmDialog']],
    [Leaving, ['UI_Explain']],
  ];
  for (const [use, names] of kinds) for (const name of names) prefabs.define(name, layout(name, use));
  // Code that comes late, that never comes at the first try, and that does not exist.
  const late = layout('UI_Mine', Popup);
  prefabs.add({ 'a/UI_Mine.prefab.tsx': () => game.wait(300).then(() => ({ default: late })) });
  prefabs.add({ 'a/UI_Talent.prefab.tsx': () => Promise.reject(new Error('no network')) });
  const pages = [...kinds.flatMap(([, names]) => names), 'UI_Mine', 'UI_Talent', 'UI_Fish'] as PageName[];

  const root = fullScreenNode('UIRoot');
  const framework = root.add(UIFramework);
  game.root.addChild(root);
  const stack = framework.stacks.get(E_PAGE_LAYER.NORMAL)!;
  const mask = root.child('LoadingMask')!;
  const roll = dice(7);
  let waiting = 0;
  const wait = (promise: Promise<unknown>) => {
    waiting++;
    void promise.then(() => waiting--);
  };
  const faults: string[] = [];
  let answers = 0;
  let closingGroup = false;
  const ask = async (page: PageName, step: number) => {
    // A page that went through the queue once keeps doing so, and gives no window.
    PageConfigs.pages.find(({ name }) => name === page)!.team = false;
    const window = await openUI(page, step);
    if (!(window instanceof Popup)) return;
    let calls = 0;
    window.CallBack = result => {
      if (++calls > 1) faults.push(`${step} was answered twice`);
      // Closing a function's pages gives no answer of the player's.
      if (!result || closingGroup) return;
      const { shown } = result as { shown: unknown };
      if (shown === step) answers++;
      else faults.push(`${step} got the answer to ${shown}`);
    };
  };
  const run = async (seconds: number) => {
    for (let left = seconds; left > 0; left -= 0.1) {
      for (let i = 0; i < 12; i++) await Promise.resolve();
      game.step(0.1);
    }
  };

  for (let step = 1; step <= steps; step++) {
    const page = pages[roll(pages.length)]!;
    const open = stack.pages[roll(stack.pages.length)];
    switch (roll(14)) {
      case 0:
      case 1:
      case 2:
        wait(ask(page, step));
        break;
      case 3:
        wait(openUITeam(page, step));
        break;
      case 4:
        wait(openUITeamFirst(page));
        break;
      case 5:
        wait(openUINoTeam(page));
        break;
      case 6:
        wait(UIFramework.addTeamFun(`step ${roll(5)}`, () => (roll(2) ? game.wait(200) : Promise.reject(0)), !roll(3)));
        break;
      case 7:
        closingGroup = true;
        wait(UIFramework.popGroup(E_FUNCTION.PET));
        closingGroup = false;
        break;
      case 8:
        UIFramework.teamPause = !UIFramework.teamPause;
        UIFramework.teamNext();
        break;
      case 9:
        if (!roll(10)) framework.closeAllPop(!!roll(2));
        if (!roll(20)) framework.clearAllTeam();
        break;
      case 10:
        open?.close();
        break;
      default:
        // The player can answer only the top page, and only when taps get through.
        if (!(open?.ui instanceof Popup)) open?.ui?.Close(step);
        else {
          await run(0.4);
          if (!mask.active) stack.getTop()?.ui?.Close(step);
        }
    }
    if (roll(3) === 0) await run(0.1);
    for (const { stack, uiNode, config } of framework.cachedPages) {
      if (!stack && uiNode?.active) faults.push(`${config.name} is shown on no stack at ${step}`);
    }
    if (step % 250) continue;

    // Let the player close everything: then nothing may be left that blocks, waits or shows.
    UIFramework.teamPause = false;
    UIFramework.teamNext();
    for (let i = 0; i < 2000 && (waiting || stack.pages.length || UIFramework.teamRun); i++) {
      framework.closeAllPop();
      UIFramework.pop();
      await run(0.1);
    }
    await run(0.5);
    expect({ step, waiting, open: stack.pages.length, run: UIFramework.teamRun, blocked: mask.active }).toEqual({
      step,
      waiting: 0,
      open: 0,
      run: false,
      blocked: false,
    });
    await run(6);
    // Only pages that are kept for the next time are left.
    expect(framework.cachedPages.map(({ config }) => config.name).filter(name => name !== 'UI_GetItem')).toEqual([]);
    let nodes = 0;
    root.walk(() => nodes++);
    expect(nodes).toBeLessThan(40);
  }
  expect(faults).toEqual([]);
  expect(answers).toBeGreaterThan(50);
});
