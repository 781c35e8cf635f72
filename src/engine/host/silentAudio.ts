import { game } from '../game';
import type { HostAudio, HostVoice, VoiceState } from './Host';

/** How long an unheard sound lasts that does not loop, in milliseconds: its true length would have to be decoded. */
const LENGTH = 1000;

/** Where nothing can be heard, voices still go through their states, by the clock of the game. */
export const silentAudio: HostAudio = { createVoice: () => new SilentVoice(), load: async () => {} };

class SilentVoice implements HostVoice {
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
