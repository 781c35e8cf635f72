import '../environment';
import {
  type Adapter,
  type Batch,
  Container,
  DOMAdapter,
  type RenderGroup,
  updateRenderGroupTransform,
  WebGLRenderer,
} from 'pixi.js';
import { Atlas, arrivals } from '../assets/Atlas';
import { type Display, game } from '../game';
import type { Node } from '../Node';
import { glyphs } from '../text/glyphs';
import { CONTEXT, MAX_PIXELS } from './page';
import { installShader, layLids, type StartOfPicture, uploadStretches } from './pipes';
import { CLEAR, indicesFor, plain, setQuad, setSize, WHITE } from './quads';
import { type Attention, epoch, Part, View } from './View';

/** Frames that a lost context may take to come back: some seconds. */
const PATIENT_FRAMES = 300;

/**
 * Milliseconds after which everything is brought up to date, however still the picture is. Until then PixiJS holds on
 * to what came and went unseen.
 */
const LONGEST_REST = 60_000;

/** Pixels of images that the GPU gets in one frame: more would be felt. A larger image has a frame to itself. */
const PIXELS_A_FRAME = 512 * 1024;

const RESTORED = 'webglcontextrestored';

/** Extensions that PixiJS asks for and the game has no use for. Each takes two round trips to the GPU. */
const UNUSED = /compress|anisotropic|float/i;

/** The device or its settings are the reason why there is no picture, and no fault of the program. */
export class NoWebGl extends Error {}

/** Draws the game's nodes with WebGL. A picture in which nothing changed is not drawn again. */
export class GlDisplay implements Display {
  private readonly renderer = new WebGLRenderer();
  private readonly stage = new Container();
  private seen = -1;
  private drawnEpoch = 0;
  /** When all was last brought up to date. */
  private renewed = 0;
  /** The picture under way is built anew from the ground up. */
  private renewing = false;
  showing = false;
  /** What was seen before the GPU lost it is on its way. */
  private returning = false;
  /** Pictures drawn and draw calls of the last one, for measurements. */
  readonly stats = { pictures: 0, drawCalls: 0 };

  async open(canvas: HTMLCanvasElement, background = 0x12262e, kinds = ['webgl2', 'webgl']): Promise<void> {
    const { width, height } = game.screenSize;
    const context = openContext(canvas, kinds);
    const getExtension = context.getExtension.bind(context);
    Reflect.set(context, 'getExtension', (name: string) => (UNUSED.test(name) ? null : getExtension(name)));
    const adapter = DOMAdapter.get();
    DOMAdapter.set(borrowing(adapter, context));
    const init = this.renderer.init({
      canvas,
      context: context as WebGL2RenderingContext,
      width,
      height,
      backgroundColor: background,
      autoDensity: false,
      // The default loads PixiJS's own input, accessibility and text, none of which is used.
      skipExtensionImports: true,
      hello: false,
      gcActive: false,
    });
    await init.finally(() => DOMAdapter.set(adapter));
    installShader(this.renderer);
    const run = () => {
      glyphs.upload(this.renderer);
      uploadStretches();
      layLids(this.renderer, this.stage.renderGroup!);
    };
    const start: StartOfPicture = { pipe: 'startOfPicture', priority: -1, run };
    this.stage.addEffect(start as never);
    canvas.addEventListener(RESTORED, () => this.renew());
    canvas.addEventListener('webglcontextlost', () => this.awaitContext(PATIENT_FRAMES));
    this.countDrawCalls();
    this.keepFrozen();
    this.warmUp();
  }

  /** Draws a speck, so that the shader is ready before the first picture is. */
  private warmUp(): void {
    const speck = new View();
    const part = new Part(speck);
    part.texture = plain;
    part.indices = indicesFor(1);
    setSize(part, 4, 6);
    setQuad(part, 0, 0, 0, 9, 9, CLEAR, 0.5, WHITE, 0.5);
    speck.addPainter({ parts: [part], paint() {} });
    this.stage.addChild(speck);
    this.renderer.render(this.stage);
    // The GPU begins now, while the scene is still being put together.
    this.renderer.gl.flush();
    speck.destroy();
  }

  /** Points of the screen per design unit. */
  get scale(): number {
    return game.screenSize.width / game.visibleSize.width;
  }

  /** The screen has a new size or density, or the design is fitted to it in a new way. */
  resize(pixelRatio: number): void {
    const { width, height } = game.screenSize;
    const resolution = Math.min(pixelRatio, Math.max(1, MAX_PIXELS / width));
    this.renderer.resize(width, height, resolution);
    this.stage.scale.set(this.scale);
    this.stage.position.set(0, height);
    glyphs.setScale(this.scale * resolution);
    epoch.value++;
  }

  /** The device has taken the picture away. */
  get isLost(): boolean {
    return this.renderer.gl.isContextLost();
  }

  /** Everything on the GPU was lost. The picture comes back as a whole. */
  async renew(): Promise<void> {
    // PixiJS has just forgotten how many images one draw call may use.
    installShader(this.renderer);
    glyphs.reset();
    this.showing = false;
    this.returning = true;
    await Atlas.renewAll();
    this.returning = false;
  }

  /** Frames pass only while the game is seen: in the background many phones take the context away for a while. */
  private awaitContext(frames: number): void {
    if (!this.isLost) return;
    if (frames > 0) requestAnimationFrame(() => this.awaitContext(frames - 1));
    else
      game.events.emit('blackout', new Promise(back => this.renderer.canvas.addEventListener(RESTORED, () => back())));
  }

  render(root: Node): void {
    if (root.view.parent !== this.stage) this.stage.addChild(root.view);
    if (this.showing) this.takeImages();
    if (this.returning || !this.changed()) return;
    // The first picture needs them all, and rather later: the GPU still builds the shader.
    if (!this.showing) this.takeImages();
    this.draw();
    // Texts that came late in the picture may have pushed earlier ones out of the shared image.
    for (let i = 0; i < 3 && this.drawnEpoch !== epoch.value; i++) this.draw();
    this.stats.pictures++;
    // Until there is something to see, the page shows through.
    if (this.showing || !this.stats.drawCalls) return;
    this.showing = true;
    this.renderer.canvas.style.visibility = '';
    performance.mark?.('first-picture');
  }

  /** Gives the GPU images that have come: a few a frame while there is a picture, else all. */
  private takeImages(): void {
    let atlas = Atlas.next;
    if (!atlas || this.isLost) return;
    let pixels = 0;
    do {
      pixels += atlas.width * atlas.height;
      atlas.bring(source => this.renderer.texture.initSource(source));
      atlas = Atlas.next;
    } while (atlas && (!this.showing || pixels + atlas.width * atlas.height <= PIXELS_A_FRAME));
  }

  private draw(): void {
    const group = this.stage.renderGroup;
    const outdated = this.drawnEpoch !== epoch.value;
    if (group && outdated) rebuild(group);
    this.renewing = outdated || this.isDue;
    if (this.renewing) this.renewed = game.time;
    this.drawnEpoch = epoch.value;
    this.stats.drawCalls = 0;
    this.renderer.render(this.stage);
  }

  private changed(): boolean {
    const group = this.stage.renderGroup;
    const fresh = this.seen === arrivals.count && this.drawnEpoch === epoch.value;
    if (fresh && !this.isDue && group && !hasChanges(group)) return false;
    this.seen = arrivals.count;
    return true;
  }

  private get isDue(): boolean {
    return game.time - this.renewed > LONGEST_REST;
  }

  /** What is hidden is not brought up to date, and what is frozen is drawn from the buffers that it has on the GPU. */
  private keepFrozen(): void {
    const system = this.renderer.renderGroup as unknown as { _updateRenderGroups(group: RenderGroup): void };
    const update = system._updateRenderGroups.bind(system);
    system._updateRenderGroups = group => {
      const frozen = attentionOf(group) === 'frozen' && isWhole(group, this.renderer.uid);
      if (this.renewing || (isSeen(group.root) && !frozen)) update(group);
      else if (frozen) place(group);
    };
  }

  private countDrawCalls(): void {
    const { geometry } = this.renderer;
    const draw = geometry.draw.bind(geometry);
    geometry.draw = (...args) => {
      this.stats.drawCalls++;
      return draw(...args);
    };
  }
}

/** The first kind that there is. The page may already have opened it. */
function openContext(canvas: HTMLCanvasElement, kinds: readonly string[]): WebGLRenderingContext {
  for (const kind of kinds) {
    const context = canvas.getContext(kind, CONTEXT);
    if (context) return context as WebGLRenderingContext;
  }
  throw new NoWebGl('This browser has no WebGL');
}

/**
 * PixiJS opens a second context only to ask how exactly shaders calculate, which takes as long as the whole rest of
 * its start. While it starts, this one answers.
 */
function borrowing(adapter: Adapter, context: WebGLRenderingContext): Adapter {
  const answers = {
    getShaderPrecisionFormat: () => context.getShaderPrecisionFormat(context.FRAGMENT_SHADER, context.HIGH_FLOAT),
    // Anything that needs a context later gets a real one.
    isContextLost: () => true,
  };
  return { ...adapter, createCanvas: () => ({ getContext: () => answers }) as never };
}

/** As a whole, what is frozen may still move and fade. */
function place(group: RenderGroup): void {
  updateRenderGroupTransform(group);
  group.renderGroupChildren.forEach(place);
}

function rebuild(group: RenderGroup): void {
  group.structureDidChange = true;
  for (const child of group.renderGroupChildren) rebuild(child);
}

/**
 * Whether something changed that is seen. What is hidden may move as it likes; when it appears or disappears, the
 * structure of its group changes.
 */
function hasChanges(group: RenderGroup): boolean {
  if (group.structureDidChange) return true;
  const { childrenToUpdate, childrenRenderablesToUpdate } = group;
  if (holdsSeen(childrenRenderablesToUpdate)) return true;
  for (const depth in childrenToUpdate) if (holdsSeen(childrenToUpdate[depth]!)) return true;
  return group.renderGroupChildren.some(
    inner => attentionOf(inner) === 'live' && isSeen(inner.root) && hasChanges(inner),
  );
}

function attentionOf({ root }: RenderGroup): Attention {
  return root instanceof View ? root.attention : 'live';
}

/** Whether the GPU still has all that the group drew last, down to the images. */
function isWhole({ instructionSet: { instructions, instructionSize } }: RenderGroup, renderer: number): boolean {
  return instructions.slice(0, instructionSize).every(instruction => {
    if (instruction.renderPipeId === 'renderGroup') {
      const inner = instruction as unknown as RenderGroup;
      return inner.root !== null && isWhole(inner, renderer);
    }
    if (instruction.renderPipeId !== 'batch') return true;
    const { textures, count } = (instruction as Batch).textures;
    return textures.slice(0, count).every(source => source._gpuData[renderer]);
  });
}

function holdsSeen({ list, index }: { list: Container[]; index: number }): boolean {
  for (let i = 0; i < index; i++) if (isSeen(list[i]!)) return true;
  return false;
}

/** Within its group, and as of the last picture. */
function isSeen(view: Container): boolean {
  return view.globalDisplayStatus === 7;
}
