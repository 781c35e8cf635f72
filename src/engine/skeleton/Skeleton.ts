import { assets } from '../assets/assets';
import type { SkeletonData } from '../assets/format';
import { HeldImages } from '../assets/HeldImages';
import { Component, register } from '../Component';
import { type Color, parseColor } from '../display/color';
import type { Painter, Part } from '../display/View';
import { Emitter } from '../Emitter';
import { frame } from '../frame';
import type { Point } from '../geometry';
import { defineTag, type NodeProps } from '../jsx/element';
import { type Moment, Playback, type PlaybackEvents } from '../motion/Playback';
import { Node } from '../Node';
import { Figure } from './Figure';
import { MATRIX, Pose } from './Pose';
import { type Animation, Rig } from './Rig';

const NO_EVENTS: readonly Moment[] = [];
const NO_PARTS: readonly Part[] = [];
/** How much faster a figure moves after it was held, until it has caught up. */
const CATCH_UP = 0.6;

/** A figure of bones and pictures that plays one animation at a time. */
export class Skeleton extends Component implements Painter {
  static {
    register(Skeleton, 'Skeleton');
  }

  readonly events = new Emitter<PlaybackEvents>();
  timeScale = 1;
  private readonly playback = new Playback<Animation>(this.events);
  /** Nodes that follow bones. */
  private followers: { bone: string; node: Node }[] = [];
  private _path = '';
  private _tint = 0xffffff;
  private _grey = false;
  private rig: Rig | null = null;
  private pose: Pose | null = null;
  private figure: Figure | null = null;
  private readonly images = new HeldImages();
  /** Name of what plays, or of what shall play once the data is there. */
  private wanted = '';
  private loading = false;
  /** The animation was taken away; the pose it left stays. */
  private frozen = false;
  /** The moment of the animation that is held, for how many seconds yet, and how. */
  private held = { at: 0, ahead: 0, left: 0, white: false, drawn: true };
  /** Seconds by which the picture is behind the animation after that; below 0 where it is ahead. */
  private behind = 0;
  private stale = true;

  // Data

  /** Skeleton as "Bundle/path"; empty: none. */
  get path(): string {
    return this._path;
  }

  set path(path: string) {
    void this.load(path);
  }

  /** Shows a skeleton by its path. Resolves false when there is none or when another one was asked for meanwhile. */
  async load(path: string): Promise<boolean> {
    this._path = path;
    this.loading = path !== '';
    if (!path) {
      this.show(null);
      return true;
    }
    const data = await assets.findSkeleton(path);
    const rig = data && this.prepare(data);
    const missing = rig ? await openPictures(rig) : [path];
    const isWanted = () => this._path === path && !this.life.destroyed;
    if (!isWanted()) return false;
    for (const name of missing.slice(0, 1)) assets.askAgain(name, () => isWanted() && void this.load(path));
    this.loading = false;
    if (rig) this.show(rig);
    else this.playback.giveUp();
    return rig !== null;
  }

  /** What is shown. An animation goes on if the new skeleton has one of the same name. */
  get data(): SkeletonData | null {
    return this.rig?.data ?? null;
  }

  set data(data: SkeletonData | null) {
    this._path = '';
    this.loading = false;
    const rig = data && this.prepare(data);
    this.show(rig);
    // Pictures whose bundle is still on the way appear as soon as it is there.
    if (!rig?.pictures.some(path => !assets.picture(path))) return;
    void openPictures(rig).then(() => {
      if (this.rig === rig && !this.life.destroyed) this.show(rig);
    });
  }

  private prepare(data: SkeletonData): Rig | null {
    try {
      return Rig.of(data);
    } catch (error) {
      const name = this._path || this.node.name;
      assets.tellOnce(`${name} damaged`, `Skeleton "${name}" is damaged: ${(error as Error).message}`);
      return null;
    }
  }

  private show(rig: Rig | null): void {
    if (this.life.destroyed) return;
    this.rig = rig;
    this.pose = rig && new Pose(rig);
    this.figure = rig && new Figure(rig, this.node.view);
    this.keepImages();
    if (rig) this.node.view.addPainter(this);
    else this.node.view.removePainter(this);
    this.frozen = false;
    const next = rig?.animations.get(this.wanted) ?? null;
    // An animation that was only wished for so far has to be there.
    if (rig && this.wanted && !next && !this.playback.current) this.missing(this.wanted);
    if (!next) this.wanted = '';
    this.playback.swap(next);
    this.touch();
  }

  /** Only what is on screen keeps its images in memory, or has them loaded. */
  private keepImages(): void {
    const { figure } = this;
    const seen = this.life.running && figure;
    this.images.keep(seen ? figure.images : []);
    if (seen) figure.awaitImages(() => this.touch());
  }

  override onEnable(): void {
    this.keepImages();
  }

  override onDisable(): void {
    this.keepImages();
  }

  private missing(animation: string): void {
    const name = this._path || this.node.name;
    assets.tellOnce(`${name}:${animation}`, `Skeleton "${name}" has no animation "${animation}"`);
  }

  // Animations

  get animations(): string[] {
    return [...(this.rig?.animations.keys() ?? [])];
  }

  has(animation: string): boolean {
    return this.rig?.animations.has(animation) ?? false;
  }

  /** Seconds at time scale 1; 0 for an unknown animation. */
  length(animation: string): number {
    return this.rig?.animations.get(animation)?.duration ?? 0;
  }

  /** How far the present animation has come, in seconds at time scale 1. */
  get time(): number {
    return this.playback.time;
  }

  /** The moments that an animation marks, in their order. */
  eventsOf(animation: string): readonly Moment[] {
    return this.rig?.animations.get(animation)?.events ?? NO_EVENTS;
  }

  /** Name of the animation that was played last, even after its end; empty after `stop`. */
  get animation(): string {
    return this.wanted;
  }

  get loops(): boolean {
    return this.playback.loops;
  }

  /**
   * Plays an animation from its beginning, blending into it over `mix` seconds. While the skeleton is on its way,
   * the wish is kept. False, and a line in the log, when there is no such animation: the present one goes on.
   */
  play(animation: string, loop = false, mix = 0): boolean {
    const next = this.rig?.animations.get(animation) ?? null;
    if (!next && this.rig && !this.loading) {
      this.missing(animation);
      return false;
    }
    const blend = mix > 0 && (this.playback.current !== null || this.frozen);
    if (blend) {
      this.settle();
      this.pose?.remember();
    }
    this.begin(animation, next, loop, blend ? mix : 0);
    return true;
  }

  /** Plays an animation once. Resolves true at its end; false when it is missing or something else took its place. */
  async playOnce(animation: string, mix = 0): Promise<boolean> {
    return this.play(animation, false, mix) && this.playback.end();
  }

  /** Ends the animation; the figure stays as it stands. */
  stop(): void {
    this.settle();
    this.begin('', null, false, 0, true);
  }

  /** Ends the animation and puts every bone back to where the skeleton was built. */
  reset(): void {
    this.begin('', null, false, 0);
  }

  private begin(name: string, animation: Animation | null, loop: boolean, mix: number, frozen = false): void {
    this.wanted = name;
    this.frozen = frozen;
    // Whatever begins meanwhile is held at its beginning.
    this.held.at = this.behind = 0;
    this.playback.begin(animation, loop, mix);
    this.touch();
  }

  /**
   * The picture stands still for some seconds, `ahead` of the present moment, and then catches up, or waits until the
   * animation has. That goes on meanwhile: its events and its end come at their times.
   */
  hold(seconds: number, { ahead = 0, white = false } = {}): void {
    this.held = { at: this.playback.time + ahead, ahead, left: seconds, white, drawn: false };
    this.behind = 0;
    this.touch();
  }

  /** The moment of the animation that is seen. */
  private get shownTime(): number {
    const { time } = this.playback;
    return this.held.left > 0 ? this.held.at : Math.max(0, time - this.behind);
  }

  override update(seconds: number): void {
    // Listeners may ask where a bone is at their moment.
    this.stale = true;
    const { held } = this;
    const moved = this.playback.advance(seconds * this.timeScale);
    if (held.left > 0) {
      // However short it is, one picture shows it.
      if (held.drawn) held.left -= seconds;
      held.drawn = true;
      if (held.left > 0) return;
      // What loops may have begun anew.
      const behind = Math.max(-held.ahead, this.playback.time - held.at);
      // What was left of a long frame was no longer held.
      this.behind = behind < 0 ? behind : Math.max(0, behind + held.left * this.timeScale * (1 + CATCH_UP));
    } else if (this.behind > 0) {
      this.behind = Math.max(0, this.behind - seconds * this.timeScale * CATCH_UP);
    } else if (this.behind < 0) {
      this.behind = Math.min(0, this.behind + seconds * this.timeScale);
    } else if (!moved || (this.stands && !frame.calm)) {
      return;
    }
    this.touch();
  }

  /** A figure that only breathes does so without hurry. */
  private get stands(): boolean {
    return !this.playback.ended && this.playback.share === 1 && this.wanted.includes('idle');
  }

  // Bones

  /** The names from the first bone down to this one, joined by "/"; the name itself when there is no such bone. */
  bonePath(name: string): string {
    const { rig } = this;
    const names: string[] = [];
    for (let bone = rig?.bone(name) ?? -1; bone >= 0; bone = rig!.parents[bone]!) names.unshift(rig!.boneNames[bone]!);
    return names.join('/') || name;
  }

  /** Where a bone is now, in the space of the node. Null when there is none. */
  boneAt(name: string): Point | null {
    const bone = this.rig?.bone(name) ?? -1;
    if (bone < 0) return null;
    this.settle();
    const { matrices } = this.pose!;
    return { x: matrices[bone * MATRIX + 4]!, y: matrices[bone * MATRIX + 5]! };
  }

  /**
   * Lets a node follow a bone, given by name or path: place, turn and scale. The node becomes a child of this one.
   * Without such a bone it stays at the origin.
   */
  follow(bone: string, node = new Node(bone)): Node {
    this.unfollow(node);
    if (node.parent !== this.node) this.node.addChild(node);
    this.followers.push({ bone, node });
    this.lead();
    return node;
  }

  /** The node stays where it is. Without a node, all stop following. */
  unfollow(node?: Node): void {
    this.followers = node ? this.followers.filter(follower => follower.node !== node) : [];
  }

  private lead(): void {
    if (!this.followers.length || !this.rig) return;
    this.settle();
    const { matrices } = this.pose!;
    for (const { bone, node } of this.followers) {
      const index = this.rig.bone(bone);
      if (index < 0) continue;
      const m = index * MATRIX;
      const a = matrices[m]!;
      const b = matrices[m + 1]!;
      const scaleX = Math.hypot(a, b);
      const area = a * matrices[m + 3]! - b * matrices[m + 2]!;
      node.setPosition(matrices[m + 4]!, matrices[m + 5]!);
      node.angle = (Math.atan2(b, a) * 180) / Math.PI;
      node.setScale(scaleX, scaleX ? area / scaleX : 0);
    }
  }

  // Look

  get color(): Color {
    return this._tint;
  }

  /** Multiplied with every picture. */
  set color(value: Color) {
    this._tint = parseColor(value);
    this.touch();
  }

  get grey(): boolean {
    return this._grey;
  }

  set grey(value: boolean) {
    this._grey = value;
    this.touch();
  }

  get parts(): readonly Part[] {
    return this.figure?.parts ?? NO_PARTS;
  }

  /** The figure has to be posed anew; bones are only moved when somebody looks at them. */
  private touch(): void {
    this.stale = true;
    if (!this.node.valid) return;
    this.node.view.repaint();
    this.lead();
  }

  private settle(): void {
    if (!this.stale || !this.pose) return;
    this.stale = false;
    const { current, share } = this.playback;
    if (!this.frozen) this.pose.take(current, this.shownTime, share);
  }

  paint(): void {
    this.settle();
    this.figure!.draw(this.pose!, this._tint, this._grey, this.held.left > 0 && this.held.white);
  }

  override onDestroy(): void {
    this.figure = null;
    this.playback.giveUp();
    this.events.clear();
    if (this.node.valid) this.node.view.removePainter(this);
  }
}

/** Opens the bundles of all pictures. One that cannot be had leaves its pictures out; gives the names of those. */
async function openPictures(rig: Rig): Promise<string[]> {
  const bundles = [...new Set(rig.pictures.map(path => path.split('/')[0]!))];
  await Promise.allSettled(bundles.map(name => assets.open(name)));
  return bundles.filter(name => !assets.bundle(name));
}

/** The same skeleton with another picture, in place of one given by its path or of every one. */
export function withPicture(data: SkeletonData, path: string, instead?: string): SkeletonData {
  const change = (sprite: string | undefined) => (sprite && (!instead || sprite === instead) ? path : sprite);
  return { ...data, slots: data.slots.map(slot => ({ ...slot, sprite: change(slot.sprite) })) };
}

export interface SkeletonProps extends NodeProps {
  /** Skeleton as "Bundle/path". */
  src?: string;
  /** Animation to begin with, looping. */
  play?: string;
  speed?: number;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    skeleton: SkeletonProps;
  }
}

defineTag('skeleton', (node, { src, play, speed }) => {
  const skeleton = node.add(Skeleton);
  if (speed !== undefined) skeleton.timeScale = speed;
  if (play) skeleton.play(play, true);
  if (src) skeleton.path = src;
});
