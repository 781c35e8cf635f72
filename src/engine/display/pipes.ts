import '../environment';
import {
  type Container,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  type Instruction,
  type InstructionSet,
  type Matrix,
  type RenderGroup,
  roundPixelsBitGl,
  type WebGLRenderer,
} from 'pixi.js';
import type { Rect } from '../host/Host';
import type { View } from './View';

/** Stretches of draw lists that changed since the last picture, in places of their buffers. */
const stretches = new Map<DefaultBatcher, { from: number; to: number }>();

function stretch(batcher: DefaultBatcher, from: number, length: number): void {
  const known = stretches.get(batcher);
  if (known) {
    known.from = Math.min(known.from, from);
    known.to = Math.max(known.to, from + length);
  } else {
    stretches.set(batcher, { from, to: from + length });
  }
}

/**
 * Brings the changed stretches to the GPU, right before the picture is drawn. PixiJS would send a whole draw
 * list for a single glyph.
 */
export function uploadStretches(): void {
  for (const [batcher, { from, to }] of stretches) {
    batcher.geometry?.buffers[0]?.update((to - from) * 4, from * 4);
  }
  stretches.clear();
}

/** Hands the parts of views to PixiJS's batcher. */
export class PartsPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'parts' };

  constructor(private readonly renderer: WebGLRenderer) {}

  addRenderable(view: View, set: InstructionSet): void {
    view.listed = view.refresh();
    const { batch } = this.renderer.renderPipes;
    for (const painter of view.painters) {
      for (const part of painter.parts) if (part.indexSize) batch.addToBatch(part, set);
    }
  }

  /** True when the draw list no longer fits what the view wants to draw. */
  validateRenderable(view: View): boolean {
    if (view.globalDisplayStatus < 7) return false;
    if (view.refresh() !== view.listed) return true;
    for (const painter of view.painters) {
      for (const part of painter.parts) {
        if (part.indexSize && !part._batcher?.checkAndUpdateTexture(part, part.texture)) return true;
      }
    }
    return false;
  }

  updateRenderable(view: View): void {
    for (const painter of view.painters) {
      for (const part of painter.parts) {
        if (!part.indexSize) continue;
        const batcher = part._batcher as DefaultBatcher;
        batcher.updateElement(part);
        batcher.dirty = false;
        stretch(batcher, part._attributeStart, part.attributeSize * batcher.vertexSize);
      }
    }
  }

  destroy(): void {}
}

/** What cuts off everything below a view outside a rectangle, given in the view's space with y down. */
export interface Clip {
  readonly pipe: 'clip';
  priority: number;
  view: View;
  rect(): Rect;
}

type Box = readonly [left: number, top: number, right: number, bottom: number];

/** The upright rectangle around one in the view's space, in pixels from the upper left corner. */
function pixels({ a, b, c, d, tx, ty }: Matrix, { x, y, width, height }: Rect, resolution: number): Box {
  const xs: number[] = [];
  const ys: number[] = [];
  for (const px of [x, x + width]) {
    for (const py of [y, y + height]) {
      xs.push((a * px + c * py + tx) * resolution);
      ys.push((b * px + d * py + ty) * resolution);
    }
  }
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
}

/** Whether a view or something below it is drawn. */
function hasPicture({ localDisplayStatus, renderPipeId, renderGroup, children }: Container): boolean {
  if (localDisplayStatus < 7) return false;
  return Boolean(renderPipeId || renderGroup) || children.some(hasPicture);
}

interface ClipInstruction extends Instruction {
  renderPipeId: 'clip';
  clip: Clip | null;
}

/** Rectangle masks by the GPU's scissor: no extra drawing, but always upright on the screen. */
class ClipPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'clip' };
  private readonly stack: Box[] = [];
  /** Masks with nothing to draw below them divide no draw call. */
  private readonly idle = new Set<Clip>();

  constructor(private readonly renderer: WebGLRenderer) {}

  push(clip: Clip, _view: unknown, set: InstructionSet): void {
    if (hasPicture(clip.view)) this.add(clip, set);
    else this.idle.add(clip);
  }

  pop(clip: Clip, _view: unknown, set: InstructionSet): void {
    if (!this.idle.delete(clip)) this.add(null, set);
  }

  private add(clip: Clip | null, set: InstructionSet): void {
    this.renderer.renderPipes.batch.break(set);
    set.add({ renderPipeId: 'clip', canBundle: false, clip } as ClipInstruction);
  }

  execute({ clip }: ClipInstruction): void {
    if (clip) this.stack.push(this.box(clip, this.stack.at(-1)));
    else this.stack.pop();
    const { gl } = this.renderer;
    const box = this.stack.at(-1);
    if (!box) {
      gl.disable(gl.SCISSOR_TEST);
      return;
    }
    const [left, top, right, bottom] = box;
    gl.enable(gl.SCISSOR_TEST);
    gl.scissor(left, this.renderer.canvas.height - bottom, Math.max(0, right - left), Math.max(0, bottom - top));
  }

  /** In pixels from the upper left corner, never larger than the mask around it. */
  private box(clip: Clip, outer: Box | undefined): Box {
    const [left, top, right, bottom] = pixels(clip.view.worldTransform, clip.rect(), this.renderer.resolution);
    return [
      Math.max(Math.round(left), outer?.[0] ?? Number.NEGATIVE_INFINITY),
      Math.max(Math.round(top), outer?.[1] ?? Number.NEGATIVE_INFINITY),
      Math.min(Math.round(right), outer?.[2] ?? Number.POSITIVE_INFINITY),
      Math.min(Math.round(bottom), outer?.[3] ?? Number.POSITIVE_INFINITY),
    ];
  }

  destroy(): void {}
}

/** A rectangle in a page that hides whatever was drawn before the page, so that nothing need be painted there. */
export interface Lid {
  readonly pipe: 'lid';
  priority: number;
  view: View;
  /** In the view's space with y down; nothing while something shines through. */
  rect(): Rect | null;
}

interface LidInstruction extends Instruction {
  renderPipeId: 'lid';
  lid: Lid;
  /** Its place among those of the picture, from 1. */
  level: number;
}

/** Lids lie in the stencil buffer by their level. Each page is drawn where no higher one lies. */
class LidPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'lid' };

  constructor(private readonly renderer: WebGLRenderer) {}

  push(lid: Lid, _view: unknown, set: InstructionSet): void {
    this.renderer.renderPipes.batch.break(set);
    set.add({ renderPipeId: 'lid', canBundle: false, lid, level: 0 } as LidInstruction);
  }

  pop(): void {}

  execute({ level }: LidInstruction): void {
    const { gl } = this.renderer;
    gl.stencilFunc(gl.GEQUAL, level, 0xff);
  }

  destroy(): void {}
}

function findLids({ instructionSet: { instructions, instructionSize } }: RenderGroup, found: LidInstruction[]): void {
  for (let i = 0; i < instructionSize; i++) {
    const instruction = instructions[i]!;
    if (instruction.renderPipeId === 'lid') found.push(instruction as LidInstruction);
    const group = instruction as unknown as RenderGroup;
    if (instruction.renderPipeId === 'renderGroup' && group.isRenderable) findLids(group, found);
  }
}

/** Lays the lids of a picture that is about to be drawn. */
export function layLids(renderer: WebGLRenderer, stage: RenderGroup): void {
  const { gl, resolution, canvas } = renderer;
  const lids: LidInstruction[] = [];
  findLids(stage, lids);
  if (!lids.length) {
    gl.disable(gl.STENCIL_TEST);
    return;
  }
  gl.enable(gl.STENCIL_TEST);
  gl.stencilFunc(gl.GEQUAL, 0, 0xff);
  gl.enable(gl.SCISSOR_TEST);
  lids.forEach((instruction, i) => {
    const { lid } = instruction;
    instruction.level = i + 1;
    const rect = lid.rect();
    const { worldTransform } = lid.view;
    if (!rect || worldTransform.b || worldTransform.c) return;
    const [left, top, right, bottom] = pixels(worldTransform, rect, resolution);
    const [x, y] = [Math.ceil(left), Math.ceil(top)];
    gl.scissor(
      x,
      canvas.height - Math.floor(bottom),
      Math.max(0, Math.floor(right) - x),
      Math.max(0, Math.floor(bottom) - y),
    );
    gl.clearStencil(i + 1);
    gl.clear(gl.STENCIL_BUFFER_BIT);
  });
  gl.disable(gl.SCISSOR_TEST);
  // PixiJS clears the whole buffer before each picture.
  gl.clearStencil(0);
}

/** Work between the layout of a picture and its drawing: the last moment to bring images to the GPU. */
export interface StartOfPicture {
  readonly pipe: 'startOfPicture';
  priority: number;
  run(): void;
}

class StartOfPicturePipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'startOfPicture' };

  push(work: StartOfPicture, _view: unknown, set: InstructionSet): void {
    set.add({ renderPipeId: 'startOfPicture', canBundle: false, work } as Instruction);
  }

  pop(): void {}

  execute({ work }: Instruction & { work: StartOfPicture }): void {
    work.run();
  }

  destroy(): void {}
}

extensions.add(PartsPipe, ClipPipe, LidPipe, StartOfPicturePipe);

/**
 * Grey, dissolving and white pictures in the shader that draws everything, so that they share its draw calls.
 * The number comes in the half-word in which PixiJS keeps its rounding bit: 2 for grey, above that 4 times
 * how far the picture has burnt away, in 255ths, and 1024 for white. Phones count exactly up to 2048.
 */
const effectsBit = {
  name: 'effects-bit',
  vertex: { header: 'out float vEffect;', main: 'vEffect = aTextureIdAndRound.x;' },
  fragment: {
    header: `
      in float vEffect;
      float speck(vec2 p) { return fract(sin(dot(mod(p, 256.0), vec2(12.9898, 78.233))) * 4375.85); }
      float cloud(vec2 p) {
        vec2 cell = floor(p);
        vec2 f = fract(p);
        f = f * f * (3.0 - 2.0 * f);
        return mix(mix(speck(cell), speck(cell + vec2(1.0, 0.0)), f.x),
          mix(speck(cell + vec2(0.0, 1.0)), speck(cell + vec2(1.0, 1.0)), f.x), f.y);
      }`,
    end: `
      if (vEffect > 1.5) {
        float code = floor(vEffect + 0.5);
        if (mod(code, 4.0) > 1.5) finalColor.rgb = vec3(dot(finalColor.rgb, vec3(0.3, 0.59, 0.11)));
        if (code > 1023.5) {
          code -= 1024.0;
          finalColor.rgb = mix(finalColor.rgb, vec3(finalColor.a), 0.8);
        }
        if (mod(code, 8.0) > 3.5) finalColor *= vec4(0.72, 0.72, 0.72, 0.4);
        float burnt = floor(code / 8.0) / 127.0;
        if (burnt > 0.0) {
          float left = 0.1 + 0.9 * (0.65 * cloud(vUV * 90.0) + 0.35 * cloud(vUV * 260.0)) - burnt * 1.1;
          finalColor.rgb = mix(vec3(1.0, 0.55, 0.1) * finalColor.a, finalColor.rgb, smoothstep(0.0, 0.1, left));
          finalColor *= smoothstep(0.0, 0.02, left);
        }
      }`,
  },
};

/** Images that one draw call may use: as many as phones have room for. */
const MOST_TEXTURES = 16;

/** Takes the pixel from its image, which is found by halving: PixiJS would ask for one image after the other. */
function sample(from: number, to: number): string {
  if (to - from === 1) return `outColor = texture(uTextures[${from}], vUV);`;
  const middle = (from + to) >> 1;
  return `if (vTextureId < ${middle - 1}.5) { ${sample(from, middle)} } else { ${sample(middle, to)} }`;
}

/** Puts the effects into the shader that all batches of the renderer share. */
export function installShader(renderer: WebGLRenderer): void {
  const textures = Math.min(renderer.limits.maxBatchableTextures, MOST_TEXTURES);
  renderer.limits.maxBatchableTextures = textures;
  const { fragment, ...rest } = generateTextureBatchBitGl(textures);
  const textureBit = { ...rest, fragment: { ...fragment, main: sample(0, textures) } };
  new DefaultBatcher({ maxTextures: textures }).shader.glProgram = compileHighShaderGlProgram({
    name: 'batch',
    bits: [colorBitGl, textureBit, roundPixelsBitGl, effectsBit],
  });
}
