import { beforeEach, describe, expect, it } from 'vitest';
import { assets, type BundleFile, game, headlessHost, setErrorSink, setHost } from '..';
import { miniAudio } from '../host/mini/parts';
import type { AudioPlayer, MiniPlatform } from '../host/mini/platform';
import { loadSound, SoundPlayer } from './SoundPlayer';

const bundle: BundleFile = { sounds: { click: 'sound/click.mp3', field: 'sound/field.mp3' } };

/** The platform's players, as far as a test can hear them. */
class FakePlayer implements AudioPlayer {
  src = '';
  loop = false;
  volume = 1;
  readonly calls: string[] = [];
  private handlers: Record<string, (reason: { errMsg: string }) => void> = {};
  play() {
    this.calls.push(`play ${this.src}`);
    if (this.src.includes('missing')) this.handlers['error']?.({ errMsg: 'no file' });
    else this.handlers['play']?.({ errMsg: '' });
  }
  pause() {
    this.calls.push('pause');
  }
  stop() {
    this.calls.push('stop');
  }
  end() {
    this.handlers['ended']?.({ errMsg: '' });
  }
  onPlay(handler: () => void) {
    this.handlers['play'] = handler;
  }
  onEnded(handler: () => void) {
    this.handlers['ended'] = handler;
  }
  onError(handler: (reason: { errMsg: string }) => void) {
    this.handlers['error'] = handler;
  }
}

beforeEach(() => {
  setErrorSink(() => {});
  assets.source = { json: async () => bundle, image: async () => null, address: file => `bundles/${file}` };
});

describe('sound players without a loudspeaker', () => {
  it('go through the states of a sound by the clock of the game', async () => {
    setHost(headlessHost());
    const player = new SoundPlayer();
    expect(player.state).toBe('initial');
    const started = player.play('Sound/click');
    expect(player.state).toBe('playing');
    await started;
    game.step(0.5);
    expect(player.state).toBe('playing');
    game.step(0.6);
    expect(player.state).toBe('stopped');
    await player.play('Sound/field', true);
    game.step(100);
    expect(player.state).toBe('playing');
    await expect(player.play('Sound/none')).rejects.toThrow('There is no sound "Sound/none"');
    expect(player.state).toBe('stopped');
    await expect(loadSound('Sound/none')).rejects.toThrow();
  });
});

describe('sound players on a platform', () => {
  let made: FakePlayer[];
  let interrupt: { begin(): void; end(): void };

  beforeEach(() => {
    made = [];
    interrupt = { begin: () => {}, end: () => {} };
    const platform = {
      createInnerAudioContext: () => made[made.push(new FakePlayer()) - 1]!,
      onAudioInterruptionBegin: (handler: () => void) => void (interrupt.begin = handler),
      onAudioInterruptionEnd: (handler: () => void) => void (interrupt.end = handler),
    } as unknown as MiniPlatform;
    setHost({ ...headlessHost(), audio: miniAudio(platform) });
  });

  it('play files of the bundle, the last one asked for', async () => {
    const player = new SoundPlayer();
    player.volume = 0.5;
    await Promise.all([player.play('Sound/click'), player.play('Sound/field', true)]);
    expect([made[0]!.calls.filter(c => c !== 'stop'), made[0]!.loop, made[0]!.volume]).toEqual([
      ['play bundles/sound/field.mp3'],
      true,
      0.5,
    ]);
  });

  it('are silent while the game is hidden and go on afterwards, but only those that played', async () => {
    const [music, paused, effect] = [new SoundPlayer(), new SoundPlayer(), new SoundPlayer()];
    await music.play('Sound/field', true);
    await paused.play('Sound/field', true);
    await effect.play('Sound/click');
    made[2]!.end();
    paused.pause();
    game.events.emit('hide');
    const late = new SoundPlayer();
    await late.play('Sound/field', true);
    expect([music, paused, effect, late].map(p => p.state)).toEqual(['paused', 'paused', 'stopped', 'paused']);
    game.events.emit('show', { scene: 0, query: {} });
    expect([music, paused, effect, late].map(p => p.state)).toEqual(['playing', 'paused', 'stopped', 'playing']);
  });

  it('lose short sounds to a phone call and take music up again', async () => {
    const [music, effect] = [new SoundPlayer(), new SoundPlayer()];
    await music.play('Sound/field', true);
    await effect.play('Sound/click');
    interrupt.begin();
    expect([music.state, effect.state]).toEqual(['interrupted', 'interrupted']);
    interrupt.end();
    expect([music.state, effect.state]).toEqual(['playing', 'stopped']);
  });
});
