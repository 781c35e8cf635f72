import { assets } from '../assets/assets';
import { game } from '../game';
import { type HostVoice, hasHost, host, type VoiceState } from '../host/Host';
import { SilentVoice } from './SilentVoice';

const players: SoundPlayer[] = [];
let hidden = false;

game.events.on('hide', () => {
  hidden = true;
  for (const player of players) player.rest();
});
game.events.on('show', () => {
  hidden = false;
  for (const player of players) player.goOn();
});

/** Brings a sound ("Sound/Effect/UI/ui_click") into memory so that it starts without delay. Rejects when it cannot. */
export async function loadSound(path: string): Promise<void> {
  const address = await addressOf(path);
  if (hasHost()) await host().audio?.load(address);
}

async function addressOf(path: string): Promise<string> {
  const address = await assets.findSound(path);
  if (address === null) throw new Error(`There is no sound "${path}"`);
  return address;
}

/**
 * Plays one sound at a time; several players sound together. They fall silent while the game is hidden and go on
 * afterwards. Where nothing can be heard they go through the same states.
 */
export class SoundPlayer {
  private readonly voice: HostVoice = (hasHost() && host().audio?.createVoice()) || new SilentVoice();
  /** The sound is being looked up: the player is taken already. */
  private starting = false;
  private pausedAtStart = false;
  /** Silent only because the game is hidden. */
  private resting = false;
  private turn = 0;

  constructor() {
    players.push(this);
  }

  get state(): VoiceState {
    if (this.starting) return this.pausedAtStart ? 'paused' : 'playing';
    return this.voice.state;
  }

  /** 0 to 1; heard at once. */
  get volume(): number {
    return this.voice.volume;
  }

  set volume(value: number) {
    this.voice.volume = Math.max(0, Math.min(1, value));
  }

  /** Starts a sound from its beginning. Rejects when it cannot be had; a later call wins over an earlier one. */
  async play(path: string, loop = false): Promise<void> {
    const turn = ++this.turn;
    this.voice.stop();
    this.starting = true;
    this.resting = false;
    this.pausedAtStart = false;
    if (hidden) this.rest();
    let address: string;
    try {
      address = await addressOf(path);
    } finally {
      if (turn === this.turn) this.starting = false;
    }
    if (turn !== this.turn) return;
    const playing = this.voice.play(address, loop);
    if (this.pausedAtStart) this.voice.pause();
    await playing;
  }

  pause(): void {
    this.resting = false;
    if (this.starting) this.pausedAtStart = true;
    else this.voice.pause();
  }

  resume(): void {
    this.resting = false;
    if (this.starting) this.pausedAtStart = false;
    else this.voice.resume();
  }

  stop(): void {
    this.turn++;
    this.starting = false;
    this.resting = false;
    this.voice.stop();
  }

  /** Internal: the game was hidden. */
  rest(): void {
    if (this.state !== 'playing') return;
    this.pause();
    this.resting = true;
  }

  /** Internal: the game is back. */
  goOn(): void {
    if (this.resting) this.resume();
  }
}
