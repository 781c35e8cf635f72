import { download } from '../assets/source';
import type { HostAudio, HostVoice, VoiceState } from './Host';
import { silentAudio } from './silentAudio';

/**
 * Sound by the browser's audio graph: any number of voices, each file decoded once.
 * A browser makes no sound before the first touch. Loops that were started earlier begin then. While the page is
 * hidden or a call has taken the device, everything pauses. Short sounds from such times are left out: they would
 * pile up and all be heard at once afterwards.
 */
export function webAudio(): HostAudio {
  if (typeof AudioContext === 'undefined') return silentAudio;
  let context: AudioContext | undefined;
  let speaker: AudioNode | undefined;
  const buffers = new Map<string, Promise<AudioBuffer>>();
  let touched = false;
  /** Takes a while, so it waits for the first sound. */
  const open = (): AudioContext => {
    if (context) return context;
    context = new AudioContext();
    touched ||= context.state === 'running';
    return context;
  };

  // On some phones only the end of a touch counts, and a phone call ends the sound until the next one.
  const unlock = () => {
    touched = true;
    if (open().state !== 'running' && !document.hidden)
      open()
        .resume()
        .catch(() => {});
  };
  for (const type of ['pointerdown', 'pointerup', 'touchend', 'keydown']) addEventListener(type, unlock, true);
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) void context?.suspend();
    else if (touched) void context?.resume();
  });

  const load = (url: string) => {
    const known = buffers.get(url);
    const buffer = known ?? decode(open, url);
    // Those that were used last come last.
    buffers.delete(url);
    buffers.set(url, buffer);
    if (!known) buffer.then(({ duration }) => makeRoom(url, duration)).catch(() => buffers.delete(url));
    return buffer;
  };
  const lengths = new Map<string, number>();
  const makeRoom = (newest: string, length: number) => {
    lengths.set(newest, length);
    let total = 0;
    for (const url of [...buffers.keys()].reverse()) {
      total += lengths.get(url) ?? 0;
      if (total <= KEPT || url === newest) continue;
      buffers.delete(url);
      lengths.delete(url);
    }
  };
  /** Whether a short sound is heard now. After a touch the device may take a moment to wake up. */
  const audible = async () => {
    if (!touched || document.hidden) return false;
    const device = open();
    if (device.state !== 'running') await Promise.race([device.resume(), patience()]).catch(() => {});
    return device.state === 'running';
  };
  return {
    load: async url => void (await load(url)),
    createVoice: () => new WebVoice(open, () => (speaker ??= limiter(open())), load, audible),
  };
}

/** Seconds of decoded sound that stay in memory: every effect and one piece of music. Each takes about 190 KB. */
const KEPT = 180;

/**
 * Blows and their effects meet in the same instant, above the music. The speaker would cut off what is beyond full
 * volume, and crackle.
 */
function limiter(context: AudioContext): AudioNode {
  const limiter = context.createDynamicsCompressor();
  const { threshold, knee, ratio, attack, release } = limiter;
  [threshold.value, knee.value, ratio.value, attack.value, release.value] = [-6, 0, 20, 0.001, 0.1];
  // Browsers make everything louder by 0.6 of what a limiter takes from full volume: here 3.4 dB.
  const level = context.createGain();
  level.gain.value = 0.675;
  limiter.connect(level);
  level.connect(context.destination);
  return limiter;
}

const patience = () => new Promise(resolve => setTimeout(resolve, 200));

async function decode(open: () => AudioContext, url: string): Promise<AudioBuffer> {
  const file = await download(url);
  try {
    return await open().decodeAudioData(await file.arrayBuffer());
  } catch {
    throw new Error(`sound ${url} is damaged or of an unknown kind`);
  }
}

/** A file that sounds, or is about to: it begins at a time of the context, so far into the file. */
interface Strand {
  source: AudioBufferSourceNode;
  buffer: AudioBuffer;
  offset: number;
  since: number;
}

/** Seconds before the end of a part in which the next one is made ready, so that no pause lies between them. */
const AHEAD = 1;

/** Seconds in which a sound comes or goes in the middle of a wave: at once, it would click. Loops begin in one. */
const FADE = 0.04;

function fade({ gain }: GainNode, volume: number, now: number): void {
  gain.setTargetAtTime(volume, now, FADE / 8);
}

class WebVoice implements HostVoice {
  state: VoiceState = 'initial';
  private gain: GainNode | undefined;
  /** The file that is heard, and the one that follows it. */
  private strands: Strand[] = [];
  private loop = false;
  private next: (() => string) | undefined;
  private following: ReturnType<typeof setTimeout> | undefined;
  /** What is left to play of a paused sound; null while its file is still on the way. */
  private rest: { buffer: AudioBuffer; offset: number } | null = null;
  private _volume = 1;
  /** Counts the calls that change what is heard: a file that arrives after a later one is not played. */
  private turn = 0;

  constructor(
    private readonly open: () => AudioContext,
    private readonly speaker: () => AudioNode,
    private readonly load: (url: string) => Promise<AudioBuffer>,
    private readonly audible: () => Promise<boolean>,
  ) {}

  get volume(): number {
    return this._volume;
  }

  set volume(value: number) {
    this._volume = value;
    if (this.gain) fade(this.gain, value, this.open().currentTime);
  }

  async play(url: string, loop: boolean, next?: () => string): Promise<void> {
    this.silence();
    const turn = ++this.turn;
    this.state = 'playing';
    this.loop = loop;
    this.next = next;
    try {
      const buffer = await this.load(url);
      const silent = !loop && !(await this.audible());
      if (turn !== this.turn) return;
      if (silent) this.state = 'stopped';
      else if (this.isPaused()) this.rest = { buffer, offset: 0 };
      else this.begin(buffer, 0);
    } catch (error) {
      if (turn === this.turn) this.state = 'stopped';
      throw error;
    }
  }

  private isPaused(): boolean {
    return this.state === 'paused';
  }

  pause(): void {
    if (this.state !== 'playing') return;
    const now = this.open().currentTime;
    const heard = this.strands.findLast(({ since }) => since <= now) ?? this.strands[0];
    this.silence();
    if (heard) {
      const { buffer, offset, since } = heard;
      const played = offset + now - since;
      this.rest = { buffer, offset: this.loop ? played % buffer.duration : played };
    }
    this.state = 'paused';
  }

  resume(): void {
    if (this.state !== 'paused') return;
    if (this.rest) this.begin(this.rest.buffer, this.rest.offset);
    else this.state = 'playing';
  }

  stop(): void {
    this.turn++;
    this.silence();
    this.state = 'stopped';
  }

  private begin(buffer: AudioBuffer, offset: number, since = this.open().currentTime): void {
    const context = this.open();
    const source = context.createBufferSource();
    const strand = { source, buffer, offset, since };
    source.buffer = buffer;
    source.loop = this.loop && !this.next;
    source.connect(this.output(context, this.loop || offset > 0));
    source.onended = () => {
      if (!this.strands.includes(strand)) return;
      this.strands = this.strands.filter(other => other !== strand);
      if (!this.strands.length && !this.next) this.stop();
    };
    source.start(since, offset);
    this.strands.push(strand);
    this.rest = null;
    this.state = 'playing';
    if (!this.next) return;
    const end = since + buffer.duration - offset;
    this.following = setTimeout(() => this.follow(buffer, end), (end - context.currentTime - AHEAD) * 1000);
  }

  /** The next file begins exactly where the present one ends. If it cannot be had, the present one plays again. */
  private async follow(present: AudioBuffer, end: number): Promise<void> {
    const { following } = this;
    const buffer = await this.load(this.next!()).catch(() => present);
    if (following === this.following) this.begin(buffer, 0, Math.max(end, this.open().currentTime));
  }

  private output(context: AudioContext, softly: boolean): GainNode {
    if (this.gain) return this.gain;
    this.gain = context.createGain();
    this.gain.gain.value = softly ? 0 : this._volume;
    if (softly) fade(this.gain, this._volume, context.currentTime);
    this.gain.connect(this.speaker());
    return this.gain;
  }

  private silence(): void {
    const { strands, gain } = this;
    clearTimeout(this.following);
    this.following = undefined;
    this.strands = [];
    this.rest = null;
    if (!strands.length || !gain) return;
    // What is played next has a volume of its own.
    this.gain = undefined;
    const now = this.open().currentTime;
    fade(gain, 0, now);
    for (const { source } of strands) source.stop(now + FADE);
  }
}
