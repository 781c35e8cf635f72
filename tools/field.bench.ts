import type { Button, game as Game, Node } from '../src/engine';
import { type Inspector, inspector } from '../src/game/testing/inspector';
import type { UIbase } from '../src/ui/window/UIbase';
import { openBuiltGame } from './browser/builtGame';
import { Driver } from './browser/Driver';
import type { Remote } from './browser/remote';

/** How much faster the field runs with a month card; a frame here moves it on by as much. */
const TOP_SPEED = 1.6;
const FRAMES = 400;
const HOURS = 8;

/** A player in the page who lets the automatic mode run and taps away what it stops for. Gets there as source text. */
function autoPlayer(game: typeof Game, remote: Remote, screen: Inspector) {
  const main = game.root.find('UI_Main')!.get('UI_Main') as unknown as { startAutoMode(): void };
  const count = (node: Node): number => node.children.reduce((sum, child) => sum + count(child), 1);
  const turn = new MessageChannel();
  const nextTask = () =>
    new Promise(resolve => {
      turn.port1.onmessage = resolve;
      turn.port2.postMessage(0);
    });

  let calls = 0;
  const card = WebGL2RenderingContext.prototype;
  for (const name of ['drawElements', 'drawArrays'] as const) {
    const draw = card[name] as (...args: number[]) => void;
    card[name] = function (this: WebGL2RenderingContext, ...args: number[]) {
      calls++;
      draw.apply(this, args);
    };
  }

  // The game's clock runs far ahead of the network, so it waits for the answer to whatever is sent.
  let answer: Promise<unknown> | undefined;
  const { send } = WebSocket.prototype;
  WebSocket.prototype.send = function (data) {
    answer = new Promise(resolve => {
      this.addEventListener('message', resolve, { once: true });
      setTimeout(resolve, 200);
    });
    send.call(this, data);
  };

  const press = (path: string) => screen.findAll(path)[0]?.get<Button>('Button')?.click(undefined);
  let replaced = false;

  function attend(): void {
    // Without a server the last monster gets up again and again, which looks like play.
    if (remote.isShown('UI_NetTipDialog')) throw new Error('The connection to the game server is lost for good');
    if (remote.isShown('UI_CheckboxTips')) {
      press('UI_CheckboxTips/btn_confirm');
    } else if (remote.isShown('UI_Equip_Wear')) {
      // A piece that was replaced is offered next.
      const button = remote.isShown('Btn_wear') ? 'Btn_wear' : replaced ? 'Btn_cancel' : 'Btn_confirm';
      replaced = button === 'Btn_confirm';
      press(button);
    } else {
      replaced = false;
    }
    for (const name of ['UI_LevelUp', 'UI_Equip_SuitTips']) screen.findAll(name)[0]?.get<UIbase>(name)?.close();
    main.startAutoMode();
  }

  let monsters = 0;
  game.root.find('root_npc_1')!.on('child-added', (child: Node) => child.name === 'npc_role' && monsters++);

  // From now on the game's clock follows the steps.
  remote.freeze(true);
  return {
    async play(seconds: number) {
      let before = -1;
      for (let i = 0; i < seconds * 10; i++) {
        if (i % 1200 === 0) {
          if (monsters === before) throw new Error(`The automatic mode is stuck at ${remote.describe()}`);
          before = monsters;
          // The renderer lets go of destroyed nodes when it draws.
          remote.draw();
        }
        if (i % 10 === 0) attend();
        remote.step(0.1);
        await answer;
        await nextTask();
      }
    },
    /** Script time and draw calls of frames that are drawn as the screen asks for them, with no window open. */
    async frames(wanted: number, seconds: number) {
      const frames: { ms: number; calls: number }[] = [];
      for (let i = 0; frames.length < wanted; i++) {
        if (i > 3 * wanted) throw new Error(`The automatic mode is stuck at ${remote.describe()}`);
        if (i % 30 === 0) attend();
        await new Promise(resolve => requestAnimationFrame(resolve));
        calls = 0;
        const begun = performance.now();
        remote.step(seconds);
        remote.draw();
        const ms = performance.now() - begun;
        if (!['UI_Equip_Wear', 'UI_LevelUp'].some(remote.isShown)) frames.push({ ms, calls });
      }
      return frames;
    },
    /** The fewest nodes on the screen within some seconds, so that coins in flight do not count. */
    async nodes() {
      let fewest = Number.POSITIVE_INFINITY;
      for (let i = 0; i < 60; i++) {
        await this.play(0.5);
        fewest = Math.min(fewest, count(game.root));
      }
      return fewest;
    },
    monsters: () => monsters,
  };
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!;

/** The built game in the automatic mode: what a frame costs, and what hours of it leave behind. */
export default async function bench() {
  const built = await openBuiltGame('out/bench/field');
  try {
    const driver = await Driver.open(built, { width: 375, height: 667 });
    const { page } = driver;
    await driver.signIn({ level: 60, unlocked: 'all', items: { stamina: 90_000 } });
    await page.evaluate(`void (globalThis.player = (${autoPlayer})(game, remote, (${inspector})(game)))`);
    const tools = await page.context().newCDPSession(page);
    const measure = async () => {
      const nodes = await page.evaluate<number>('player.nodes()');
      await page.evaluate('remote.draw()');
      await tools.send('HeapProfiler.collectGarbage');
      const monsters = await page.evaluate<number>('player.monsters()');
      return { nodes, monsters, heap: (await tools.send('Runtime.getHeapUsage')).usedSize };
    };

    await page.evaluate('player.play(600)');
    const frames = await page.evaluate<{ ms: number; calls: number }[]>(`player.frames(${FRAMES}, ${TOP_SPEED / 60})`);
    const early = await measure();
    await page.evaluate(`player.play(${HOURS * 3600 - 600})`);
    const late = await measure();
    return [
      { name: 'field_frame_ms', value: median(frames.map(({ ms }) => ms)), unit: 'ms' },
      { name: 'field_draw_calls', value: median(frames.map(({ calls }) => calls)), unit: 'a frame' },
      { name: 'field_draw_calls_peak', value: Math.max(...frames.map(({ calls }) => calls)), unit: 'a frame' },
      { name: 'field_growth_nodes', value: late.nodes / early.nodes, unit: `x of ${early.nodes}` },
      {
        name: 'field_growth_heap',
        value: late.heap / early.heap,
        unit: `x of ${(early.heap / 2 ** 20).toFixed(1)} MB`,
      },
      { name: 'field_growth_rounds', value: late.monsters - early.monsters, unit: 'played meanwhile' },
    ];
  } finally {
    await built.close();
  }
}
