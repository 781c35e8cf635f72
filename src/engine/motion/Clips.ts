import { assets } from '../assets/assets';
import { Component, register } from '../Component';
import { Emitter } from '../Emitter';
import { frame } from '../frame';
import { defineTag, type NodeProps } from '../jsx/element';
import { Clip, type ClipData, ClipRun } from './clip';
import { Playback, type PlaybackEvents } from './Playback';

const prepared = new WeakMap<ClipData, Clip | null>();

/** Holds the clips of a node tree and plays one at a time. */
export class Clips extends Component {
  static {
    register(Clips, 'Clips');
  }

  readonly events = new Emitter<PlaybackEvents>();
  /** By name; the first is the one that plays when none is named. */
  clips: Readonly<Record<string, ClipData>> = {};
  /** Plays the first clip whenever the node appears, as it does when it comes out of a pool. */
  playOnShow = false;
  /** The running clip's speed; may change while it plays. */
  speed = 1;
  private readonly playback = new Playback<Clip>(this.events, () => this.isCalm || this.run?.show(this.playback.time));
  private run: ClipRun | null = null;

  override onEnable(): void {
    if (this.playOnShow) this.play();
  }

  /** The data of a clip, of the first without a name: its duration and speed can be read there. */
  clip(name = this.first): ClipData | null {
    return Object.hasOwn(this.clips, name) ? this.clips[name]! : null;
  }

  private get first(): string {
    return Object.keys(this.clips)[0] ?? '';
  }

  /** Seconds that a clip takes at its own speed; 0 when there is none. */
  length(name?: string): number {
    const clip = this.clip(name);
    return clip ? clip.duration / (clip.speed ?? 1) : 0;
  }

  /** Plays a clip from its beginning, the first one without a name. False, and a line in the log, when it cannot. */
  play(name = this.first, loop?: boolean): boolean {
    const data = this.clip(name);
    const clip = data && this.prepare(name, data);
    if (!clip) {
      if (!data) this.tell(`"${this.node.name}" has no clip "${name}"`);
      return false;
    }
    this.run?.release();
    this.run = new ClipRun(clip, this.node, path => {
      this.tell(`Clip "${name}" moves "${path}", which is not below "${this.node.name}"`);
    });
    this.speed = clip.data.speed ?? 1;
    this.playback.begin(clip, loop ?? clip.data.loop ?? false);
    this.run.show(0);
    return true;
  }

  private tell(message: string): void {
    assets.tellOnce(message, message);
  }

  private prepare(name: string, data: ClipData): Clip | null {
    let clip = prepared.get(data);
    if (clip === undefined || (clip && clip.name !== name)) {
      try {
        clip = new Clip(name, data);
      } catch (error) {
        clip = null;
        this.tell(`Clip "${name}" of "${this.node.name}" is damaged: ${(error as Error).message}`);
      }
      prepared.set(data, clip);
    }
    return clip;
  }

  /** Plays a clip once. Resolves true at its end; false when it cannot play or something else took its place. */
  async playOnce(name?: string): Promise<boolean> {
    return this.play(name, false) && this.playback.end();
  }

  /** Name of the clip that runs; empty when none does. */
  get playing(): string {
    return this.playback.current && !this.playback.ended ? this.playback.current.name : '';
  }

  /** Seconds into the clip, at speed 1. Setting it shows that moment at once. */
  get time(): number {
    return this.playback.time;
  }

  set time(value: number) {
    this.playback.seek(value);
    this.run?.show(this.playback.time);
  }

  /** Ends the clip; everything stays as it is now. */
  stop(): void {
    this.playback.begin(null, false);
  }

  override update(seconds: number): void {
    const moved = this.playback.advance(seconds * this.speed);
    // The end has shown itself, and listeners may have tidied up after it.
    if (moved && !this.playback.ended && (frame.calm || !this.isCalm)) this.run?.show(this.playback.time);
  }

  private get isCalm(): boolean {
    return this.playback.loops && !this.playback.current?.data.quick;
  }

  override onDestroy(): void {
    this.playback.giveUp();
    this.events.clear();
  }
}

export interface ClipsProps extends NodeProps {
  of: Readonly<Record<string, ClipData>>;
  /** Play the first clip whenever the node appears. */
  play?: boolean;
}

declare module '../jsx/element' {
  interface IntrinsicTags {
    /** A node that moves itself and what is in it. */
    clips: ClipsProps;
  }
}

defineTag('clips', (node, { of, play }) => {
  node.add(Clips, { clips: of, playOnShow: play ?? false });
});
