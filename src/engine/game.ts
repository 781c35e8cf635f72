import { arrangeNow } from './arrange';
import { Emitter } from './Emitter';
import { frame } from './frame';
import { hasHost, host, type LaunchOptions, type Size, welcomeHosts } from './host/Host';
import { reportError } from './log';
import { hiddenLayers, Node } from './Node';
import { TouchDispatcher } from './touch';

export type FitPolicy = 'fixed-width' | 'fixed-height';

export interface Scene {
  /** Loads what the scene needs; reports progress from 0 to 1. */
  preload?(progress: (done: number) => void): Promise<void>;
  /** Fills the scene. `canvas` covers the visible screen, its origin is the middle. */
  build(canvas: Node): void;
}

interface GameEvents {
  /** Back in the foreground. */
  show: [LaunchOptions];
  hide: [];
  /** The visible size changed. */
  resize: [];
  /** The device took the picture away and keeps it. The promise ends should it come back after all. */
  blackout: [Promise<void>];
  /** A part of the program, a list or a picture cannot be had, although it was asked for again. */
  missing: [];
  /** A mouse wheel over a point of the world; the way is in screen points, down and right positive. */
  wheel: [{ x: number; y: number; dx: number; dy: number }];
}

interface Delay {
  due: number;
  run: () => void;
}

/** The most milliseconds that a frame adds to `watched`. */
const SLOW_FRAME = 100;

/** What draws the picture; absent without a screen. */
export interface Display {
  /** There is a picture. What comes from now on must not hold it up. */
  readonly showing: boolean;
  /** Draws what lies below the root. */
  render(root: Node): void;
}

/**
 * The running game: its clock, its scenes, its frames. A display drives it by the screen's frames;
 * without one, `step` moves everything on by a given time, and nothing else does.
 */
class Game {
  readonly events = new Emitter<GameEvents>();
  /** Top of everything that is shown. World coordinates are its own: origin lower left, y up. */
  readonly root = new Node('Root');
  readonly touch = new TouchDispatcher(() => this.root);
  display: Display | null = null;
  /** Frames a second: 60 or 30. */
  frameRate = 60;

  becomeUsable = () => {};
  /** Ends when players can do something for the first time. Whatever they do not need for that is loaded afterwards. */
  readonly usable = new Promise<void>(resolve => {
    this.becomeUsable = () => {
      performance.mark?.('usable');
      resolve();
    };
  });

  private readonly scenes = new Map<string, Scene>();
  private readonly ready = new Map<string, Promise<void>>();
  private sceneNode: Node | null = null;
  private delays: Delay[] = [];
  private stepped = 0;
  /**
   * Milliseconds that the player has had to look at the screen. While the device is busy with one long frame, there is
   * nothing new to see, and taps made meanwhile arrive after it.
   */
  watched = 0;
  private live = false;
  private screen: Size = { width: 750, height: 1624 };
  private design: Size = { width: 750, height: 1624 };
  private _policy: FitPolicy = 'fixed-width';
  private _sceneName = '';

  constructor() {
    this.root.setAnchor(0, 0);
    this.root.enterScene();
    this.layOut();
    welcomeHosts(host => {
      host.onHide(() => {
        this.touch.cancelAll();
        this.events.emit('hide');
      });
      host.onShow(options => this.events.emit('show', options));
    });
  }

  // Time

  /** Milliseconds since the start; goes on while the game is hidden. */
  get time(): number {
    return this.live ? host().now() : this.stepped;
  }

  /** Whether movements without hurry go on in this frame: thirty times a second, and all together. */
  get calmFrame(): boolean {
    return frame.calm;
  }

  /** Whether time passes by itself. */
  get isLive(): boolean {
    return this.live;
  }

  /** From now on the host's clock counts instead of the steps. */
  runLive(): void {
    this.live = true;
  }

  /** Moves everything on by one frame. */
  step(seconds: number): void {
    this.stepped += seconds * 1000;
    this.watched += Math.min(seconds * 1000, SLOW_FRAME);
    this.runDelays();
    frame.run(seconds);
    arrangeNow();
    this.display?.render(this.root);
  }

  /** Moves the clock on without a frame, as when the device sleeps. The next step runs what has become due. */
  skip(seconds: number): void {
    this.stepped += seconds * 1000;
  }

  /** Starts what came into the scene since the last frame. Otherwise the next frame does so, which may be far. */
  startNow(): void {
    frame.startAll();
  }

  /** Calls `run` once the game's clock has gone on by `milliseconds`. The result takes the call back. */
  after(milliseconds: number, run: () => void): () => void {
    const delay = { due: this.time + Math.max(0, milliseconds), run };
    this.delays.push(delay);
    return () => {
      this.delays = this.delays.filter(d => d !== delay);
    };
  }

  wait(milliseconds: number): Promise<void> {
    return new Promise(resolve => this.after(milliseconds, resolve));
  }

  nextFrame(): Promise<void> {
    return this.wait(0);
  }

  private runDelays(): void {
    const now = this.time;
    if (!this.delays.some(d => d.due <= now)) return;
    const due = this.delays.filter(d => d.due <= now).sort((a, b) => a.due - b.due);
    for (const delay of due) {
      // An earlier one may have taken it back.
      if (!this.delays.includes(delay)) continue;
      this.delays.splice(this.delays.indexOf(delay), 1);
      try {
        delay.run();
      } catch (error) {
        reportError('delayed call', error);
      }
    }
  }

  // Screen

  /** Design units that are visible. One side is always the design's, the other follows the screen's shape. */
  get visibleSize(): Size {
    const { width, height } = this.screen;
    return this._policy === 'fixed-width'
      ? { width: this.design.width, height: (this.design.width * height) / width }
      : { width: (this.design.height * width) / height, height: this.design.height };
  }

  get designSize(): Size {
    return this.design;
  }

  get policy(): FitPolicy {
    return this._policy;
  }

  /** The screen's size in its own points. */
  get screenSize(): Size {
    return this.screen;
  }

  fit(design: Size, policy: FitPolicy): void {
    this.design = design;
    this._policy = policy;
    this.layOut();
  }

  resize(screen: Size): void {
    if (screen.width <= 0 || screen.height <= 0) return;
    this.screen = screen;
    this.layOut();
  }

  private layOut(): void {
    const { width, height } = this.visibleSize;
    this.root.setSize(width, height);
    const canvas = this.sceneNode;
    if (canvas) {
      canvas.setPosition(width / 2, height / 2);
      canvas.setSize(width, height);
    }
    this.events.emit('resize');
  }

  /** Has the camera show a layer of nodes or leave it out. At first it shows all. */
  showLayer(layer: string, shown: boolean): void {
    if (shown) hiddenLayers.delete(layer);
    else hiddenLayers.add(layer);
    this.root.walk(node => node.refreshDrawn());
  }

  // Scenes

  defineScene(name: string, scene: Scene): void {
    this.scenes.set(name, scene);
  }

  get sceneName(): string {
    return this._sceneName;
  }

  /** The node "Canvas" of the present scene. */
  get canvas(): Node {
    if (!this.sceneNode) throw new Error('No scene is loaded yet');
    return this.sceneNode;
  }

  /** Loads what a scene needs without showing it. A failed attempt can be repeated. */
  preloadScene(name: string, progress: (done: number) => void = () => {}): Promise<void> {
    const scene = this.scenes.get(name);
    if (!scene) return Promise.reject(new Error(`There is no scene "${name}"`));
    let ready = this.ready.get(name);
    if (!ready) {
      ready = scene.preload?.(progress) ?? Promise.resolve();
      this.ready.set(name, ready);
      ready.catch(() => this.ready.delete(name));
    }
    return ready;
  }

  /** Shows a scene in place of the present one. Nodes given to `keep` stay. */
  async loadScene(name: string): Promise<void> {
    await this.preloadScene(name);
    this.sceneNode?.destroy();
    const canvas = new Node('Canvas');
    this.sceneNode = canvas;
    this._sceneName = name;
    this.root.addChild(canvas, 0);
    this.layOut();
    this.scenes.get(name)!.build(canvas);
  }

  /** The node outlives changes of scene and is drawn above them until it is destroyed or moved elsewhere. */
  keep(node: Node): void {
    const { x, y } = node.worldPosition;
    this.root.addChild(node);
    node.setPosition(x, y);
  }

  /** Ends every wait and starts the program again. */
  restart(): void {
    if (hasHost()) host().restart();
  }

  end(): void {
    if (hasHost()) host().end();
  }
}

export const game = new Game();
