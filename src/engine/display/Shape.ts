import { Component, register } from '../Component';
import { defineTag, type NodeProps } from '../jsx/element';
import { properties } from '../properties';
import { glyphs } from '../text/glyphs';
import { type Color, opacityOf, parseColor } from './color';
import { CLEAR, plain, setSize, WHITE } from './quads';
import { type Painter, Part } from './View';

export interface Border {
  color: Color;
  width: number;
}

/** A rectangle in the node's space, y up, given by its middle. */
export interface Hole {
  x: number;
  y: number;
  w: number;
  h: number;
  radius?: number;
}

interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
  radius: number;
}

/**
 * A plate as large as its node: corners, border, a hole to look through.
 * Edges are soft by a pixel at any size.
 */
export class Shape extends Component implements Painter {
  values: Record<string, unknown> = {};
  /** Null: only the border. */
  declare color: Color | null;
  /** Rounds the corners; anything large makes a disc or a pill. */
  declare radius: number;
  declare border: Border | null;
  declare hole: Hole | null;

  static {
    register(Shape, 'Shape');
    properties(Shape, { color: 0xffffff, radius: 0, border: null, hole: null }, 'changed');
  }

  parts: Part[] = [];

  changed(): void {
    if (this.life.destroyed) return;
    this.node.view.addPainter(this);
    this.node.view.repaint();
  }

  override onSize(): void {
    this.node.view.repaint();
  }

  override onDestroy(): void {
    if (this.node.valid) this.node.view.removePainter(this);
  }

  paint(): void {
    this.parts.length = 0;
    const { color, border, node, hole } = this;
    const left = 0 - node.anchorX * node.width;
    const top = (node.anchorY - 1) * node.height;
    const whole = box(left, top, left + node.width, top + node.height, this.radius);
    const inner = hole
      ? box(hole.x - hole.w / 2, -hole.y - hole.h / 2, hole.x + hole.w / 2, -hole.y + hole.h / 2, hole.radius ?? 0)
      : null;
    if (color !== null) band(this.part(color), whole, inner);
    if (border && border.width > 0) band(this.part(border.color), whole, inset(whole, border.width));
  }

  private part(color: Color): Part {
    const part = new Part(this.node.view);
    part.texture = plain;
    part.tint = parseColor(color);
    part.alpha = opacityOf(color);
    this.parts.push(part);
    return part;
  }
}

function box(left: number, top: number, right: number, bottom: number, radius: number): Box {
  return { left, top, right, bottom, radius: Math.max(0, Math.min(radius, (right - left) / 2, (bottom - top) / 2)) };
}

function inset({ left, top, right, bottom, radius }: Box, by: number): Box {
  return box(
    Math.min(left + by, (left + right) / 2),
    Math.min(top + by, (top + bottom) / 2),
    Math.max(right - by, (left + right) / 2),
    Math.max(bottom - by, (top + bottom) / 2),
    radius - by,
  );
}

/** The corners' places around a box, `steps` + 1 for each of its four corners. */
function contour(shape: Box, steps: number, to: Float32Array, at: number): void {
  const { left, top, right, bottom, radius } = shape;
  let i = at;
  for (let corner = 0; corner < 4; corner++) {
    const x = corner === 0 || corner === 3 ? left + radius : right - radius;
    const y = corner < 2 ? top + radius : bottom - radius;
    for (let step = 0; step <= steps; step++) {
      const angle = ((corner + 2 + step / steps) * Math.PI) / 2;
      to[i++] = x + Math.cos(angle) * radius;
      to[i++] = y + Math.sin(angle) * radius;
    }
  }
}

/** Fills what lies between two boxes, or a whole one. Four rings of corners: soft edge, body, soft edge. */
function band(part: Part, outer: Box, inner: Box | null): void {
  const pixel = 1 / glyphs.pixelsPerUnit;
  const middle = inset(outer, Number.POSITIVE_INFINITY);
  const rings: [Box, number][] = [
    [inset(outer, -pixel / 2), CLEAR],
    [inset(outer, pixel / 2), WHITE],
    inner ? [inset(inner, -pixel / 2), WHITE] : [middle, WHITE],
  ];
  if (inner) rings.push([inset(inner, pixel / 2), CLEAR]);
  const radius = Math.max(outer.radius, inner?.radius ?? 0);
  const steps = Math.max(1, Math.min(24, Math.ceil(Math.sqrt(radius * glyphs.pixelsPerUnit))));
  const around = 4 * (steps + 1);
  setSize(part, rings.length * around, (rings.length - 1) * around * 6);
  part.uvs.fill(0.5);
  rings.forEach(([shape, u], ring) => {
    contour(shape, steps, part.positions, ring * around * 2);
    for (let i = 0; i < around; i++) part.uvs[(ring * around + i) * 2] = u;
  });
  part.indices = new Uint16Array(part.indexSize);
  let at = 0;
  for (let ring = 0; ring < rings.length - 1; ring++) {
    for (let i = 0; i < around; i++) {
      const a = ring * around + i;
      const b = ring * around + ((i + 1) % around);
      part.indices.set([a, b, b + around, a, b + around, a + around], at);
      at += 6;
    }
  }
}

export interface ShapeProps extends NodeProps {
  color?: Color | null;
  radius?: number;
  border?: Border | null;
  hole?: Hole | null;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    shape: ShapeProps;
  }
}

const KEYS = ['color', 'radius', 'border', 'hole'] as const;

defineTag('shape', (node, props) => {
  const shape = node.add(Shape);
  for (const key of KEYS) if (props[key] !== undefined) shape.values[key] = props[key];
  shape.changed();
});
