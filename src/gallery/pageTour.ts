import { DataMgr } from '../core/DataMgr';
import { COMMON_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { assets, type Display, game, host, Node, prefabs } from '../engine';
import { Atlas, arrivals } from '../engine/assets/Atlas';
import type { GlDisplay } from '../engine/display/GlDisplay';
import { rehearseMainScreen } from '../login/flow/mainScreen';
import { watchTextures } from '../ui/bench/counts';
import { UICLEARTIME } from '../ui/page/PageConfigs';
import type { PageName } from '../ui/page/pageTable';
import { UIFramework } from '../ui/page/UIFramework';
import type { Sample } from './sample';
import { equipStage, errors, openStage, sampleOf } from './stage';

// The page of `tools/windows.bench.ts` and `tools/memory.bench.ts`: opens and closes every page with its sample, on a
// clock that only it moves.

/** Seconds of a frame, and of a window's opening with its movement. */
const FRAME = 0.1;
const OPENING = 0.3;

/** Lets everything run that waits for a promise, without the idle time of a timer. */
function nextTask(): Promise<void> {
  const { port1, port2 } = new MessageChannel();
  return new Promise(resolve => {
    port1.onmessage = () => resolve(port1.close());
    port2.postMessage(0);
  });
}

class PageTour {
  readonly nodePrototype = Node.prototype;
  readonly textures = watchTextures();
  /** The sample of each page that has a layout. */
  private readonly samples = new Map<PageName, Sample | undefined>();
  private readonly step = game.step.bind(game);
  private display!: Display;
  private now = 0;
  private opening: Promise<unknown> = Promise.resolve();

  /** Fetches the code of all layouts. Gives the names of the pages. */
  async start(images: 'single' | 'all'): Promise<PageName[]> {
    window.requestAnimationFrame = () => 0;
    await openStage();
    this.display = game.display!;
    game.display = null;
    game.step = () => {};
    this.now = host().now();
    host().now = () => this.now;
    // Pixels are the GPU's work, and slow without one: none are filled, and all images may be the same single one.
    if (images === 'single') {
      const pixel = Object.assign(await createImageBitmap(new ImageData(1, 1)), { close() {} });
      assets.source.image = async () => pixel;
    }
    const gl = document.querySelector('canvas')!.getContext('webgl2')!;
    gl.enable(gl.RASTERIZER_DISCARD);
    await equipStage();
    // The first touch starts the sound, long before a window opens.
    dispatchEvent(new Event('pointerup'));
    await Promise.all(prefabs.names().map(name => prefabs.load(name)));
    const pages = [...UIFramework.instance.pageConfigs.values()].filter(({ resPath }) => prefabs.has(resPath));
    const samples = await Promise.all(pages.map(({ resPath }) => sampleOf(resPath.split('/').at(-1)!)));
    for (const [i, { name }] of pages.entries()) this.samples.set(name, samples[i]);
    // Players have seen the login screen before any other, and with it the engine's own first run. Behind it the game
    // gets the main screen ready.
    for (const step of ['prepare', 'open', 'close'] as const) await this[step]('UI_Login');
    await this.passUntil(rehearseMainScreen());
    return [...this.samples.keys()];
  }

  /** Gives the data objects what the page's sample says, and nothing else. */
  async prepare(name: PageName): Promise<void> {
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
    DataMgr.init();
    DataMgr.initAfterConfig();
    await this.passUntil(Promise.resolve(this.samples.get(name)?.before?.()));
    await this.pass(OPENING, OPENING);
    this.display.render(game.root);
  }

  /** The work that is measured: the page is built and filled, moves to its place and is drawn. */
  async open(name: PageName): Promise<void> {
    const sample = this.samples.get(name);
    this.opening = UIFramework.push(name, ...(sample?.args ?? [])).then(
      window => window && sample?.after?.(window.node),
    );
    await nextTask();
    await this.pass(OPENING, FRAME);
    this.display.render(game.root);
  }

  /** Lets the open page get its images. Gives the bytes of those that it shows, and its draw calls. */
  async settle(name: PageName): Promise<{ shown: number; drawCalls: number }> {
    await this.passUntil(this.opening);
    if (!UIFramework.instance.getUI(name)) throw new Error('It has not opened');
    for (; arrivals.awaited; this.display.render(game.root)) await new Promise(resolve => setTimeout(resolve));
    return { shown: Atlas.bytesShown, drawCalls: (this.display as GlDisplay).stats.drawCalls };
  }

  /** Pictures that the open page draws in a second in which nobody touches it. */
  async watch(): Promise<number> {
    await this.pass(3, FRAME);
    this.display.render(game.root);
    const { stats } = this.display as GlDisplay;
    const before = stats.pictures;
    for (let i = 0; i < 60; i++) {
      await this.pass(1 / 60, 1 / 60);
      this.display.render(game.root);
    }
    return stats.pictures - before;
  }

  /** Closes all pages and waits until they are destroyed. */
  async close(name: PageName): Promise<void> {
    await this.settle(name);
    // Closing one may open another.
    for (let i = 0; i < 3; i++) {
      for (const { pages } of UIFramework.instance.stacks.values())
        for (const page of [...pages].reverse()) page.close();
      await this.pass(1, 1);
    }
    await this.pass(UICLEARTIME / 1000, UICLEARTIME / 1000);
    if (errors.length) throw new Error(errors.splice(0).join('\n'));
  }

  /** Long enough for the pools to give up their idle nodes. */
  async rest(): Promise<void> {
    await this.pass(600, 10);
    this.display.render(game.root);
  }

  private async pass(seconds: number, frame: number): Promise<void> {
    for (let i = Math.round(seconds / frame); i > 0; i--) {
      this.now += frame * 1000;
      this.step(frame);
      await nextTask();
    }
  }

  private async passUntil(work: Promise<unknown>): Promise<void> {
    let done = false;
    const ended = work.finally(() => (done = true));
    await nextTask();
    while (!done) await this.pass(FRAME, FRAME);
    await ended;
  }
}

export type { PageTour };

Object.assign(globalThis, { tour: new PageTour() });
