import { game } from '../game';
import type { HostVoice, VoiceState } from '../host/Host';

/** How long an unheard sound lasts that does not loop, in milliseconds: its true length would have to be decoded. */
const LENGTH = 1000;

/** Goes through the states of a voice by the game's clock. */
export class SilentVoice implements HostVoice {
  volume = 1;
  private now: VoiceState = 'initial';
  private loop = false;
  private since = 0;

  get state(): VoiceState {
    if (this.now === 'playing' && !this.loop && game.time - this.since >= LENGTH) this.now = 'stopped';
    return this.now;
  }

  async play(_url: string, loop: boolean): Promise<void> {
    this.now = 'playing';
    this.loop = loop;
    this.since = game.time;
  }

  pause(): void {
    if (this.state === 'playing') this.now = 'paused';
  }

  resume(): void {
    if (this.now !== 'paused') return;
    this.now = 'playing';
    this.since = game.time;
  }

  stop(): void {
    this.now = 'stopped';
  }
}
