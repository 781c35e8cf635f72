import './environment';
import { type Arranger, arrangeLater, type Margins } from './arrange';
import { type Component, type ComponentClass, componentClass } from './Component';
import { type Attention, View } from './display/View';
import { Emitter } from './Emitter';
import { frame, guard } from './frame';
import { apply, invert, type Matrix, multiply, type Point } from './geometry';
import type { Element } from './jsx/element';
import type { TouchInfo } from './touch';

export interface NodeEvents {
  'touch-start': [TouchInfo];
  'touch-move': [TouchInfo];
  'touch-end': [TouchInfo];
  'touch-cancel': [TouchInfo];
  'child-added': [Node];
  'child-removed': [Node];
  /** Active in the hierarchy or no longer. */
  active: [boolean];
  size: [];
  transform: [];
}

export type TouchEventName = 'touch-start' | 'touch-move' | 'touch-end' | 'touch-cancel';

let nextId = 1;

/**
 * A thing in the scene: place, size, children and components. Coordinates are design units with y pointing up;
 * a node's origin is its anchor point, and its children are placed relative to that.
 */
export class Node {
  readonly id = nextId++;
  /** The PixiJS side of the node; only the engine's own components touch it. */
  readonly view = new View();
  /** Free for the game: whatever a feature wants to remember at a node. */
  extra: Record<string, unknown> = {};
  /** What a layout made the node from, see `buildAgain`. */
  element: Element | null = null;
  /** What the game's rectangle mask on this node cuts off takes no touches either. */
  clipsTouches = false;
  /** Share of the room that is left in the direction of the parent's layout; 0 keeps the node's own size. */
  grow = 0;
  /** Takes the whole room across the direction of the parent's layout. */
  stretch = false;
  /** The parent's layout passes over this node. */
  floating = false;

  private _parent: Node | null = null;
  private readonly _children: Node[] = [];
  private readonly _components: Component[] = [];
  private _active = true;
  private _inScene = false;
  private _running = false;
  private _valid = true;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private _z = 0;
  private _layer = 'DEFAULT';
  private events: Emitter<NodeEvents> | null = null;
  private captures: Emitter<NodeEvents> | null = null;
  private watched = false;
  private _margins: Margins | null = null;
  private _arranger: Arranger | null = null;
  /** Children that hold on to this node's edges. */
  private pinned = 0;
  private receivers: Component[] | null = null;

  constructor(public name = '') {}

  // Life

  /** False once destroyed. A destroyed node ignores everything. */
  get valid(): boolean {
    return this._valid;
  }

  get active(): boolean {
    return this._active;
  }

  set active(value: boolean) {
    if (value === this._active || !this._valid) return;
    this._active = value;
    this.view.visible = value;
    this.refreshRunning();
    if (this._parent?._arranger) arrangeLater(this._parent);
  }

  get activeInHierarchy(): boolean {
    return this._running;
  }

  /** Internal: marks a node as top of what the engine shows. */
  enterScene(): void {
    this._inScene = true;
    this.refreshRunning();
  }

  destroy(): void {
    if (!this._valid) return;
    this.removeFromParent();
    this.tearDown();
    this.view.destroy({ children: true });
  }

  private tearDown(): void {
    for (const child of [...this._children]) child.tearDown();
    for (const component of [...this._components]) this.dropComponent(component);
    this._children.length = 0;
    this._components.length = 0;
    this._valid = false;
    this._parent = null;
    this.events = null;
    this.captures = null;
  }

  // Tree

  get parent(): Node | null {
    return this._parent;
  }

  /** In the order of their sibling index. */
  get children(): readonly Node[] {
    return this._children;
  }

  /** Adds a node as the last child, or at a place among the children. It leaves its former parent. */
  addChild(child: Node, index = this._children.length): Node {
    if (!this._valid || !child._valid) return child;
    if (child._parent === this) {
      child.siblingIndex = index;
      return child;
    }
    child.removeFromParent();
    child._parent = this;
    const place = Math.max(0, Math.min(index, this._children.length));
    this._children.splice(place, 0, child);
    this.attachView(child, place);
    if (child._margins) this.pinned++;
    if (this._arranger || child._margins) arrangeLater(this);
    this.events?.emit('child-added', child);
    if (child._valid && child._parent === this) child.refreshRunning();
    return child;
  }

  removeFromParent(): void {
    const parent = this._parent;
    if (!parent) return;
    parent._children.splice(parent._children.indexOf(this), 1);
    parent.view.removeChild(this.view);
    this._parent = null;
    if (this._margins) parent.pinned--;
    if (parent._arranger) arrangeLater(parent);
    this.refreshRunning();
    parent.events?.emit('child-removed', this);
  }

  /** Destroys every child. */
  clear(): void {
    for (const child of [...this._children]) child.destroy();
  }

  get siblingIndex(): number {
    return this._parent ? this._parent._children.indexOf(this) : 0;
  }

  /** Later siblings are drawn above earlier ones and get touches first. */
  set siblingIndex(index: number) {
    const parent = this._parent;
    if (!parent) return;
    const siblings = parent._children;
    const from = siblings.indexOf(this);
    const to = Math.max(0, Math.min(index, siblings.length - 1));
    if (from === to) return;
    siblings.splice(from, 1);
    siblings.splice(to, 0, this);
    parent.arrangeViews();
    if (parent._arranger) arrangeLater(parent);
  }

  get z(): number {
    return this._z;
  }

  /** Siblings are drawn by rising z; equal ones by sibling index. Any number, fractions and negatives too. */
  set z(value: number) {
    if (value === this._z) return;
    this._z = value;
    this._parent?.arrangeViews();
  }

  /** The children as drawn, back to front. */
  drawOrder(): readonly Node[] {
    const children = this._children;
    return children.some(child => child._z !== 0) ? [...children].sort((a, b) => a._z - b._z) : children;
  }

  private attachView(child: Node, place: number): void {
    if (place === this._children.length - 1 && child._z === 0 && !this._children.some(c => c._z !== 0)) {
      this.view.addChild(child.view);
    } else {
      this.view.addChild(child.view);
      this.arrangeViews();
    }
  }

  /** Own pictures of the node's components stay behind its children. */
  private arrangeViews(): void {
    const order = this.drawOrder();
    const own = this.view.children.length - order.length;
    for (let i = 0; i < order.length; i++) {
      const view = order[i]!.view;
      if (this.view.children[own + i] !== view) this.view.setChildIndex(view, own + i);
    }
  }

  /** Follows child names separated by "/". */
  child(path: string): Node | null {
    let node: Node | null = this;
    for (const name of path.split('/')) {
      node = node._children.find(c => c.name === name) ?? null;
      if (!node) return null;
    }
    return node;
  }

  /** The first node of that name, this one included, depth first. */
  find(name: string): Node | null {
    if (this.name === name) return this;
    for (const child of this._children) {
      const found = child.find(name);
      if (found) return found;
    }
    return null;
  }

  isInside(ancestor: Node): boolean {
    for (let node: Node | null = this; node; node = node._parent) if (node === ancestor) return true;
    return false;
  }

  /** Calls for this node and all below it, parents first. */
  walk(visit: (node: Node) => void): void {
    visit(this);
    for (const child of [...this._children]) child.walk(visit);
  }

  // Components

  get components(): readonly Component[] {
    return this._components;
  }

  /** Adds a component, given by class or registered name, with fields to set before it loads. */
  add<T extends Component>(type: (new () => T) | string, fields?: Partial<T>): T {
    const cls = typeof type === 'string' ? (componentClass(type) as (new () => T) | undefined) : type;
    if (!cls) throw new Error(`No component is registered as "${type}"`);
    const component = new cls();
    (component as { node: Node }).node = this;
    if (fields) Object.assign(component, fields);
    this._components.push(component);
    if (component.onTouch) (this.receivers ??= []).push(component);
    if (this._running) {
      this.load(component);
      if (this._running) this.wake(component);
    }
    return component;
  }

  /** The first component of the class or of one derived from it. */
  get<T extends Component>(type: ComponentClass<T> | string): T | null {
    const cls = typeof type === 'string' ? componentClass(type) : type;
    if (!cls) return null;
    return (this._components.find(c => c instanceof cls) as T | undefined) ?? null;
  }

  /** The component of that class, added when missing. */
  need<T extends Component>(type: new () => T): T {
    return this.get(type) ?? this.add(type);
  }

  /** The first such component here or below, inactive nodes included. */
  first<T extends Component>(type: ComponentClass<T> | string): T | null {
    const own = this.get(type);
    if (own) return own;
    for (const child of this._children) {
      const found = child.first(type);
      if (found) return found;
    }
    return null;
  }

  /** All such components here and below, inactive nodes included, parents first. */
  all<T extends Component>(type: ComponentClass<T> | string): T[] {
    const cls = typeof type === 'string' ? componentClass(type) : type;
    const found: T[] = [];
    if (cls) this.walk(node => found.push(...(node._components.filter(c => c instanceof cls) as T[])));
    return found;
  }

  /** Internal; use `remove` of the component. */
  removeComponent(component: Component): void {
    const place = this._components.indexOf(component);
    if (place < 0) return;
    this._components.splice(place, 1);
    this.receivers = this.receivers?.filter(receiver => receiver !== component) ?? null;
    this.dropComponent(component);
  }

  private dropComponent(component: Component): void {
    if (component.life.destroyed) return;
    this.rest(component);
    component.life.destroyed = true;
    frame.unscheduleAll(component);
    if (component.life.loaded) guard(component, component.onDestroy);
  }

  private load(component: Component): void {
    if (component.life.loaded || component.life.destroyed) return;
    component.life.loaded = true;
    guard(component, component.onLoad);
  }

  /** Internal: the component starts to run if it may. */
  wake(component: Component): void {
    const life = component.life;
    if (life.running || life.destroyed || !component.enabled || !this._running) return;
    this.load(component);
    if (life.destroyed || !this._running) return;
    life.running = true;
    frame.enter(component);
    guard(component, component.onEnable);
  }

  /** Internal: the component stops running. */
  rest(component: Component): void {
    if (!component.life.running) return;
    component.life.running = false;
    frame.leave(component);
    guard(component, component.onDisable);
  }

  /**
   * Brings the components in line with whether the node is shown. All of a tree load before the first is enabled.
   * A component may switch its own node off while it loads; enabling then waits until the node is active again.
   */
  private refreshRunning(): void {
    const running = this._valid && this._active && (this._inScene || (this._parent?._running ?? false));
    if (running === this._running) return;
    if (running) {
      this.loadTree();
      this.wakeTree();
    } else {
      this.restTree();
    }
  }

  private loadTree(): void {
    if (!this._active || !this._valid) return;
    this._running = true;
    // Its layer may have changed its state meanwhile.
    this.refreshDrawn();
    for (const component of [...this._components]) this.load(component);
    for (const child of [...this._children]) {
      if (!this._running) return;
      if (child._parent === this && !child._running) child.loadTree();
    }
  }

  private wakeTree(): void {
    if (!this._running) return;
    for (const component of [...this._components]) this.wake(component);
    this.events?.emit('active', true);
    for (const child of [...this._children]) {
      if (!this._running) return;
      if (child._parent === this) child.wakeTree();
    }
  }

  private restTree(): void {
    if (!this._running) return;
    this._running = false;
    // What stops may switch the node on again; then everything in it runs already.
    for (const child of [...this._children]) if (!this._running) child.restTree();
    for (const component of [...this._components]) if (!this._running) this.rest(component);
    if (!this._running) this.events?.emit('active', false);
  }

  // Place and size

  get x(): number {
    return this._valid ? this.view.x : 0;
  }

  set x(value: number) {
    if (!this._valid) return;
    this.view.x = value;
    if (this.watched) this.events?.emit('transform');
  }

  get y(): number {
    // A plain minus would turn 0 into -0.
    return this._valid ? 0 - this.view.y : 0;
  }

  set y(value: number) {
    if (!this._valid) return;
    this.view.y = 0 - value;
    if (this.watched) this.events?.emit('transform');
  }

  setPosition(x: number, y: number): void {
    if (!this._valid) return;
    this.view.position.set(x, 0 - y);
    if (this.watched) this.events?.emit('transform');
  }

  /** Degrees, counter-clockwise. */
  get angle(): number {
    return 0 - this.view.angle;
  }

  set angle(value: number) {
    if (!this._valid) return;
    this.view.angle = 0 - value;
    if (this.watched) this.events?.emit('transform');
  }

  get scaleX(): number {
    return this._valid ? this.view.scale.x : 1;
  }

  set scaleX(value: number) {
    this.setScale(value, this.scaleY);
  }

  get scaleY(): number {
    return this._valid ? this.view.scale.y : 1;
  }

  set scaleY(value: number) {
    this.setScale(this.scaleX, value);
  }

  /** A negative scale mirrors. */
  setScale(x: number, y = x): void {
    if (!this._valid) return;
    this.view.scale.set(x, y);
    if (this.watched) this.events?.emit('transform');
  }

  get width(): number {
    return this._width;
  }

  set width(value: number) {
    this.setSize(value, this._height);
  }

  get height(): number {
    return this._height;
  }

  set height(value: number) {
    this.setSize(this._width, value);
  }

  /** `by` is the node that finds the places of its children just now: it need not be told. */
  setSize(width: number, height: number, by?: Node): void {
    if (!this._valid || (width === this._width && height === this._height)) return;
    this._width = width;
    this._height = height;
    this.tellSize(by);
  }

  get anchorX(): number {
    return this._anchorX;
  }

  get anchorY(): number {
    return this._anchorY;
  }

  /** Where in its own rectangle the node's origin lies: 0, 0 is the lower left corner. */
  setAnchor(x: number, y: number): void {
    if (!this._valid || (x === this._anchorX && y === this._anchorY)) return;
    this._anchorX = x;
    this._anchorY = y;
    this.tellSize();
  }

  private tellSize(by?: Node): void {
    for (const component of this._components) component.onSize();
    if (this !== by && (this._arranger || this.pinned)) arrangeLater(this);
    const parent = this._parent;
    if (parent && parent !== by && (parent._arranger || this._margins)) arrangeLater(parent);
    this.events?.emit('size');
  }

  /** Keeps the node at edges of its parent, whatever their sizes. */
  get margins(): Margins | null {
    return this._margins;
  }

  set margins(value: Margins | null) {
    const parent = this._parent;
    if (parent) parent.pinned += (value ? 1 : 0) - (this._margins ? 1 : 0);
    this._margins = value;
    if (parent && value) arrangeLater(parent);
  }

  /** What gives the children their places: set by layout components. */
  get arranger(): Arranger | null {
    return this._arranger;
  }

  set arranger(value: Arranger | null) {
    this._arranger = value;
    if (value) arrangeLater(this);
  }

  /** 0 to 255; children fade with their parents. A node at 0 still gets touches. */
  get opacity(): number {
    return Math.round(this.view.alpha * 255);
  }

  set opacity(value: number) {
    if (!this._valid) return;
    this.view.alpha = Math.max(0, Math.min(255, value)) / 255;
    this.refreshDrawn();
  }

  /**
   * Keeps a list of its own of what to draw: for windows, and wherever things come and go all the time, so that the
   * rest of the screen need not be gone through again. Costs a draw call.
   */
  get apart(): boolean {
    return this.view.isRenderGroup;
  }

  set apart(value: boolean) {
    if (this._valid) this.view.isRenderGroup = value;
  }

  /** How soon the picture shows what happens below a node that is `apart`. Whatever it shows, everything goes on. */
  get attention(): Attention {
    return this.view.attention;
  }

  /** What comes back to life shows at once where it is by now. */
  set attention(value: Attention) {
    if (!this._valid || value === this.view.attention) return;
    this.view.attention = value;
    if (value === 'live') this.view.redraw();
  }

  /** Name of the layer that `game.showLayer` shows or hides. */
  get layer(): string {
    return this._layer;
  }

  set layer(value: string) {
    this._layer = value;
    this.refreshDrawn();
  }

  /** Internal: what nobody can see costs no drawing. */
  refreshDrawn(): void {
    this.view.renderable = this.view.alpha > 0 && !hiddenLayers.has(this._layer);
  }

  // Spaces

  private matrix(): Matrix {
    const turn = (this.angle * Math.PI) / 180;
    const cos = Math.cos(turn);
    const sin = Math.sin(turn);
    return [cos * this.scaleX, sin * this.scaleX, -sin * this.scaleY, cos * this.scaleY, this.x, this.y];
  }

  /** From the node's own space to the world: origin in the lower left corner of the screen. */
  worldMatrix(): Matrix {
    let matrix = this.matrix();
    for (let node = this._parent; node; node = node._parent) matrix = multiply(node.matrix(), matrix);
    return matrix;
  }

  toWorld(x = 0, y = 0): Point {
    return apply(this.worldMatrix(), x, y);
  }

  toLocal(worldX: number, worldY: number): Point {
    return apply(invert(this.worldMatrix()), worldX, worldY);
  }

  get worldPosition(): Point {
    return this.toWorld();
  }

  setWorldPosition(x: number, y: number): void {
    const local = this._parent ? this._parent.toLocal(x, y) : { x, y };
    this.setPosition(local.x, local.y);
  }

  get worldScale(): Point {
    const [a, b, c, d] = this.worldMatrix();
    const mirrored = a * d - b * c < 0 ? -1 : 1;
    return { x: Math.hypot(a, b) * mirrored, y: Math.hypot(c, d) };
  }

  /** The node's rectangle around its origin, in its own space. */
  get rect(): { x: number; y: number; width: number; height: number } {
    return {
      x: 0 - this._anchorX * this._width,
      y: 0 - this._anchorY * this._height,
      width: this._width,
      height: this._height,
    };
  }

  /** The upright rectangle that holds the node's own one, in the world. */
  worldRect(): { x: number; y: number; width: number; height: number } {
    const { x, y, width, height } = this.rect;
    const matrix = this.worldMatrix();
    const corners = [
      apply(matrix, x, y),
      apply(matrix, x + width, y),
      apply(matrix, x, y + height),
      apply(matrix, x + width, y + height),
    ];
    const xs = corners.map(p => p.x);
    const ys = corners.map(p => p.y);
    const left = Math.min(...xs);
    const bottom = Math.min(...ys);
    return { x: left, y: bottom, width: Math.max(...xs) - left, height: Math.max(...ys) - bottom };
  }

  // Events

  on<K extends keyof NodeEvents>(type: K, handler: (...args: NodeEvents[K]) => void, target?: unknown): void {
    if (!this._valid) return;
    this.events ??= new Emitter();
    this.events.on(type, handler, target);
    this.watched ||= type === 'transform';
  }

  once<K extends keyof NodeEvents>(type: K, handler: (...args: NodeEvents[K]) => void, target?: unknown): void {
    if (!this._valid) return;
    this.events ??= new Emitter();
    this.events.once(type, handler, target);
    this.watched ||= type === 'transform';
  }

  off<K extends keyof NodeEvents>(type: K, handler?: (...args: NodeEvents[K]) => void, target?: unknown): void {
    this.events?.off(type, handler, target);
  }

  /** Hears a touch before the touched node below does; `TouchInfo.target` tells which one that is. */
  capture(type: TouchEventName, handler: (touch: TouchInfo) => void, target?: unknown): void {
    if (!this._valid) return;
    this.captures ??= new Emitter();
    this.captures.on(type, handler, target);
  }

  uncapture(type: TouchEventName, handler?: (touch: TouchInfo) => void, target?: unknown): void {
    this.captures?.off(type, handler, target);
  }

  /** Internal: delivers a touch to the listeners of one phase. */
  deliver(type: TouchEventName, touch: TouchInfo, phase: 'capture' | 'bubble'): void {
    if (phase === 'capture') {
      this.captures?.emit(type, touch);
      return;
    }
    const afterwards = this.receivers?.map(c => (c.life.running ? c.onTouch!(type, touch) : undefined));
    this.events?.emit(type, touch);
    for (const run of afterwards ?? []) run?.();
  }

  /** That of its controls, see `Component.fingerRoom`. */
  get fingerRoom(): number {
    return this.receivers?.reduce((most, { fingerRoom }) => Math.max(most, fingerRoom), 0) ?? 0;
  }

  listensToTouches(): boolean {
    const events = this.events;
    if (this.receivers?.some(component => component.life.running)) return true;
    return (
      events !== null &&
      (events.has('touch-start') || events.has('touch-end') || events.has('touch-move') || events.has('touch-cancel'))
    );
  }
}

/** What the camera leaves out, see `game.showLayer`. */
export const hiddenLayers = new Set<string>();
