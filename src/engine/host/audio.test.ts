import { expect, it, vi } from 'vitest';
import { game } from '..';
import { headlessHost } from './headless';
import { miniAudio } from './mini/parts';
import type { AudioPlayer, MiniPlatform } from './mini/platform';
import { webAudio } from './webAudio';

/** A player of a chat platform that does as its file tells it. */
class FakePlayer implements AudioPlayer {
  src = '';
  loop = false;
  volume = 1;
  readonly calls: string[] = [];
  private played = () => {};
  private failed = (_reason: { errMsg: string }) => {};
  end = () => {};

  play() {
    this.calls.push(`play ${this.src}`);
    if (this.src === 'missing.mp3') this.failed({ errMsg: 'no file' });
    else this.played();
  }
  pause() {
    this.calls.push('pause');
  }
  stop() {
    this.calls.push('stop');
  }
  onPlay(handler: () => void) {
    this.played = handler;
  }
  onEnded(handler: () => void) {
    this.end = handler;
  }
  onError(handler: (reason: { errMsg: string }) => void) {
    this.failed = handler;
  }
}

it('goes through the states of a sound by the clock of the game where nothing is heard', async () => {
  const voice = headlessHost().audio.createVoice();
  expect(voice.state).toBe('initial');
  await voice.play('click.mp3', false);
  game.step(0.9);
  expect(voice.state).toBe('playing');
  game.step(0.2);
  expect(voice.state).toBe('stopped');
  await voice.play('music.mp3', true);
  game.step(100);
  expect(voice.state).toBe('playing');
  voice.pause();
  expect(voice.state).toBe('paused');
});

/** The sound of a browser, whose device a call can take away. */
class FakeContext {
  static only: FakeContext;
  state = 'suspended';
  currentTime = 0;
  destination = {};
  /** Loops and short sounds that were begun. */
  readonly begun: string[] = [];
  readonly starts: number[] = [];
  private readonly waiting: (() => void)[] = [];
  inCall = false;

  constructor() {
    FakeContext.only = this;
  }
  resume() {
    return new Promise<void>(resolve => {
      this.waiting.push(resolve);
      this.wake();
    });
  }
  wake() {
    if (this.inCall) return;
    this.state = 'running';
    for (const resolve of this.waiting.splice(0)) resolve();
  }
  async suspend() {
    this.state = 'suspended';
  }
  createGain = () => ({
    gain: { value: 1, setTargetAtTime: () => {} },
    connect: () => {},
  });
  createDynamicsCompressor() {
    const [threshold, knee, ratio, attack, release] = Array.from({ length: 5 }, () => ({ value: 0 }));
    return { threshold, knee, ratio, attack, release, connect: () => {} };
  }
  createBufferSource() {
    const start = (when: number) => {
      this.begun.push(source.loop ? 'loop' : 'short');
      this.starts.push(when);
    };
    const source = { loop: false, start, stop: () => {}, connect: () => {}, disconnect: () => {} };
    return source;
  }
  decoded = 0;
  async decodeAudioData() {
    this.decoded++;
    return { duration: 100 };
  }
}

it('leaves out short sounds that a browser would play later, and takes up what loops', async () => {
  vi.useFakeTimers();
  const page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('AudioContext', FakeContext);
  vi.stubGlobal('document', page);
  vi.stubGlobal('fetch', async () => new Response('x'));
  const taps = new EventTarget();
  vi.stubGlobal('addEventListener', taps.addEventListener.bind(taps));
  const audio = webAudio();
  const play = async (loop: boolean) => {
    const voice = audio.createVoice();
    void voice.play('a.mp3', loop);
    await vi.advanceTimersByTimeAsync(300);
    return voice.state;
  };
  const hide = (hidden: boolean) => {
    page.hidden = hidden;
    page.dispatchEvent(new Event('visibilitychange'));
  };
  expect([await play(false), await play(true)]).toEqual(['stopped', 'playing']);
  const device = FakeContext.only;
  taps.dispatchEvent(new Event('pointerdown'));
  expect([device.state, await play(false)]).toEqual(['running', 'playing']);
  hide(true);
  expect([device.state, await play(false)]).toEqual(['suspended', 'stopped']);
  hide(false);
  expect([device.state, await play(false)]).toEqual(['running', 'playing']);
  Object.assign(device, { inCall: true, state: 'interrupted' });
  expect(await play(false)).toBe('stopped');
  device.inCall = false;
  device.wake();
  expect([await play(false), device.begun]).toEqual(['playing', ['loop', 'short', 'short', 'short']]);

  // The parts of a piece follow each other to the sample, even after a pause.
  const parts: string[] = [];
  const music = audio.createVoice();
  const next = () => `${parts.push('next')}.mp3`;
  device.starts.length = 0;
  void music.play('a.mp3', true, next);
  await vi.advanceTimersByTimeAsync(60_000);
  device.currentTime = 60;
  music.pause();
  await vi.advanceTimersByTimeAsync(60_000);
  device.currentTime = 120;
  music.resume();
  await vi.advanceTimersByTimeAsync(38_000);
  expect(parts).toEqual([]);
  await vi.advanceTimersByTimeAsync(1500);
  expect([parts.length, device.starts]).toEqual([1, [0, 120, 160]]);
  music.stop();
  await vi.advanceTimersByTimeAsync(200_000);
  expect([parts.length, music.state]).toEqual([1, 'stopped']);

  // Two pieces of music are too much for the memory of a phone.
  device.decoded = 0;
  for (const url of ['c.mp3', 'd.mp3', 'd.mp3', 'c.mp3']) await audio.load(url);
  expect(device.decoded).toBe(3);

  // A part that cannot be had does not end the music, and a pause while it is on its way does not double it.
  await audio.load('a.mp3');
  device.starts.length = 0;
  let network = (): Promise<Response> => Promise.reject(new Error('offline'));
  vi.stubGlobal('fetch', () => network());
  const begun = () => device.starts.splice(0).map(start => start - 120);
  void music.play('a.mp3', true, () => 'e.mp3');
  await vi.advanceTimersByTimeAsync(99_500);
  expect([begun(), music.state]).toEqual([[0, 100], 'playing']);
  let arrive = () => {};
  network = () => new Promise(resolve => (arrive = () => resolve(new Response('x'))));
  void music.play('a.mp3', true, () => 'e.mp3');
  await vi.advanceTimersByTimeAsync(99_500);
  music.pause();
  music.resume();
  arrive();
  await vi.advanceTimersByTimeAsync(1000);
  expect(begun()).toEqual([0, 0]);
  music.stop();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('plays through the players of a chat platform', async () => {
  const players: FakePlayer[] = [];
  const call = { begins: () => {}, ends: () => {} };
  const audio = miniAudio({
    createInnerAudioContext: () => players[players.push(new FakePlayer()) - 1]!,
    onShow: () => {},
    onAudioInterruptionBegin: (handler: () => void) => void (call.begins = handler),
    onAudioInterruptionEnd: (handler: () => void) => void (call.ends = handler),
  } as unknown as MiniPlatform);
  const [music, effect] = [audio.createVoice(), audio.createVoice()];
  await music.play('music.mp3', true);
  await effect.play('click.mp3', false);
  expect([players[0]!.calls, players[0]!.loop]).toEqual([['play music.mp3'], true]);

  // A phone call takes all sound away; afterwards only what loops goes on.
  call.begins();
  expect([music.state, effect.state]).toEqual(['interrupted', 'interrupted']);
  call.ends();
  expect([music.state, effect.state]).toEqual(['playing', 'stopped']);

  await effect.play('click.mp3', false);
  players[1]!.end();
  expect(effect.state).toBe('stopped');
  await music.play('part1.mp3', true, () => 'part2.mp3');
  players[0]!.end();
  expect([players[0]!.calls.at(-1), players[0]!.loop, music.state]).toEqual(['play part2.mp3', false, 'playing']);
  // Its next part cannot be had: the first one comes again.
  await music.play('part1.mp3', true, () => 'missing.mp3');
  players[0]!.end();
  expect(players[0]!.calls.slice(-2)).toEqual(['play missing.mp3', 'play part1.mp3']);
  await expect(effect.play('missing.mp3', false)).rejects.toThrow('no file');
  expect(effect.state).toBe('stopped');
});

it.each([
  'hide show',
  'call over',
  'hide call over show',
  'hide call show over',
  'call hide over show',
  'call hide show over',
])('goes on with the music after: %s', async order => {
  const player = new FakePlayer();
  const turns: Record<string, () => void> = {};
  const platform = {
    createInnerAudioContext: () => player,
    onShow: (handler: () => void) => void (turns['show'] = handler),
    onAudioInterruptionBegin: (handler: () => void) => void (turns['call'] = handler),
    onAudioInterruptionEnd: (handler: () => void) => void (turns['over'] = handler),
  };
  const music = miniAudio(platform as unknown as MiniPlatform).createVoice();
  await music.play('music.mp3', true);
  // The platform ends all sound when either begins, and plays nothing before both are over.
  const obstacles = new Set<string>();
  let sounds = true;
  player.play = () => void (sounds = obstacles.size === 0);
  for (const turn of order.split(' ')) {
    if (turn === 'hide' || turn === 'call') {
      obstacles.add(turn);
      sounds = false;
    } else obstacles.delete(turn === 'show' ? 'hide' : 'call');
    turns[turn]?.();
  }
  expect(sounds).toBe(true);
});
