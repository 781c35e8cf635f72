import { beforeEach, expect, it, vi } from 'vitest';
import { LocalStorage } from '../../core/LocalStorage';
import {
  assets,
  game,
  type HostVoice,
  headlessHost,
  host,
  type MiniGameHost,
  Node,
  Sprite,
  setHost,
} from '../../engine';
import { miniAudio } from '../../engine/host/mini/parts';
import type { AudioPlayer, MiniPlatform } from '../../engine/host/mini/platform';
import { Bgm_Enum, Effect_Enum, playMusic, SoundMgr } from '../sound/SoundMgr';
import { musicParts } from '../sound/sounds';
import { BundleMgr } from './BundleMgr';

const atlas = { file: 'a', width: 400, height: 400, scale: 1 };
const frame = { a: 0, x: 0, y: 0 };
let delay: Record<string, number> = {};
let isOffline = false;

const voices: (HostVoice & { url: string; next?: (() => string) | undefined })[] = [];

/** A voice that plays until the test stops it. */
function voice(): HostVoice {
  const made: (typeof voices)[number] = {
    url: '',
    state: 'initial',
    volume: 1,
    play: async (url, _loop, next) => void Object.assign(made, { url, next, state: 'playing' }),
    pause: () => void Object.assign(made, { state: 'paused' }),
    resume: () => void Object.assign(made, { state: 'playing' }),
    stop: () => void Object.assign(made, { state: 'stopped' }),
  };
  voices.push(made);
  return made;
}

async function later(): Promise<void> {
  for (let i = 0; i < 30; i++) await Promise.resolve();
  game.step(0.5);
  for (let i = 0; i < 30; i++) await Promise.resolve();
}

beforeEach(() => {
  delay = {};
  voices.length = 0;
  const load = async (url: string) => {
    if (isOffline) throw new Error('Failed to fetch');
    if (delay[url]) await game.wait(delay[url]);
  };
  const audio = { createVoice: voice, load };
  setHost({ ...headlessHost(), audio });
  LocalStorage.initStorage();
  assets.source = {
    image: async () => null,
    address: file => file,
    json: async () => ({
      atlases: [atlas],
      sprites: { wide: { ...frame, w: 200, h: 100 }, small: { ...frame, w: 50, h: 50 } },
      sounds: Object.fromEntries(
        [...Object.values(musicParts).flat(), ...Object.values(Effect_Enum)].map(path => [path, path]),
      ),
    }),
  };
});

it.each([
  ['wide', false, undefined, [200, 100]],
  ['wide', true, undefined, [80, 80]],
  ['wide', false, { width: 100, height: 100 }, [100, 50]],
  ['small', false, { width: 100, height: 100 }, [50, 50]],
] as const)('the picture %s gives its sprite the right size', async (name, keep, max, size) => {
  const node = new Node();
  node.setSize(80, 80);
  await BundleMgr.loadSpriteFrame(`Heads/${name}`, node.add(Sprite), keep, max);
  expect([node.width, node.height]).toEqual(size);
});

it('a sprite shows the picture that it was asked for last, and a destroyed one nothing', async () => {
  const sprite = new Node().add(Sprite);
  const first = BundleMgr.loadSpriteFrame('Later/wide', sprite);
  await BundleMgr.loadSpriteFrame('Heads/small', sprite);
  expect(await first).toBeUndefined();
  expect(sprite.picture?.path).toBe('Heads/small');
  const late = BundleMgr.loadSpriteFrame('Last/wide', sprite);
  sprite.path = 'Heads/wide';
  expect([await late, sprite.picture?.path]).toEqual([undefined, 'Heads/wide']);
  const gone = BundleMgr.loadSpriteFrame('Heads/wide', sprite);
  sprite.node.destroy();
  expect(await gone).toBeUndefined();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await expect(BundleMgr.loadSpriteFrame('Heads/none', new Node().add(Sprite))).rejects.toThrow(
    'Heads/none加载分包资源失败',
  );
});

it('of two pieces of music the one asked for last is heard, at the volume that was chosen', async () => {
  delay[Bgm_Enum.fight] = 2000;
  const sound = SoundMgr.Instance;
  void sound.PlayMusic(Bgm_Enum.fight);
  void sound.PlayMusic(Bgm_Enum.default);
  for (let i = 0; i < 6; i++) await later();
  const music = voices.filter(({ url }) => url.startsWith('Music'));
  expect(music.map(({ url, state }) => `${url} ${state}`)).toEqual([`${Bgm_Enum.default} playing`]);
  sound.toggleMusic(false);
  expect([music[0]!.state, music[0]!.volume]).toEqual(['playing', 0]);
  game.events.emit('hide');
  expect(music[0]!.state).toBe('paused');
  game.events.emit('show', { scene: 0, query: {} });
  expect(music[0]!.state).toBe('playing');
  sound.pauseMusic();
  game.events.emit('hide');
  game.events.emit('show', { scene: 0, query: {} });
  expect(music[0]!.state).toBe('paused');
  sound.node.destroy();
});

it.each(['file', 'package'])('music whose %s breaks off comes when the line is back, if still wanted', async broken => {
  if (broken === 'package') {
    const loadSubPackage = async () => {
      if (isOffline) throw new Error('network error');
    };
    const audio = { ...host().audio, load: async () => {} };
    setHost({ ...host(), audio, miniGame: { loadSubPackage } as unknown as MiniGameHost });
  }
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard = () => voices.flatMap(({ url }) => (url.startsWith('Music') ? [url] : []));
  isOffline = true;
  playMusic(Bgm_Enum.fight);
  for (let i = 0; i < 4; i++) await later();
  playMusic();
  for (let i = 0; i < 24; i++) await later();
  expect(heard()).toEqual([]);
  isOffline = false;
  for (let i = 0; i < 12; i++) await later();
  expect(heard()).toEqual([Bgm_Enum.default]);
  SoundMgr.Instance.node.destroy();
});

it.each([
  'hide show',
  'begin end',
  'hide begin end show',
  'hide begin show end',
  'begin hide show end',
  'begin hide end show',
])('on a chat platform the music sounds again after "%s"', async events => {
  // While the game is hidden or a call goes on, the platform silences all players and starts none.
  const reasons = new Set<string>();
  const heard: Record<string, () => void> = {};
  let sounding = false;
  const player: AudioPlayer = {
    ...{ src: '', loop: false, volume: 1 },
    play: () => void (sounding = reasons.size === 0),
    pause: () => void (sounding = false),
    stop: () => void (sounding = false),
    ...{ onPlay() {}, onEnded() {}, onError() {} },
  };
  const platform = {
    createInnerAudioContext: () => player,
    onShow: (handler: () => void) => void (heard['show'] = handler),
    onAudioInterruptionBegin: (handler: () => void) => void (heard['begin'] = handler),
    onAudioInterruptionEnd: (handler: () => void) => void (heard['end'] = handler),
  };
  setHost({ ...headlessHost(), audio: miniAudio(platform as unknown as MiniPlatform) });
  const sound = SoundMgr.Instance;
  void sound.PlayMusic(Bgm_Enum.fight);
  for (let i = 0; i < 6; i++) await later();
  expect(sounding).toBe(true);
  for (const event of events.split(' ')) {
    const reason = event === 'hide' || event === 'show' ? 'hidden' : 'call';
    if (event === 'hide' || event === 'begin') reasons.add(reason);
    else reasons.delete(reason);
    sounding &&= reasons.size === 0;
    heard[event]?.();
    if (event === 'hide') game.events.emit('hide');
    if (event === 'show') game.events.emit('show', { scene: 0, query: {} });
  }
  expect(sounding).toBe(true);
  sound.node.destroy();
});

it('music goes on with its next part once that is there, and takes up where it was after a fight', async () => {
  const [first, second, third] = musicParts[Bgm_Enum.default]!;
  delay[second!] = 10_000;
  const sound = SoundMgr.Instance;
  const playing = () => voices.find(({ url }) => url.startsWith('Music'))!;
  void sound.PlayMusic(Bgm_Enum.default);
  for (let i = 0; i < 40; i++) await later();
  expect([playing().url, playing().next!()]).toEqual([first, first]);
  for (let i = 0; i < 60; i++) await later();
  expect(playing().next!()).toBe(second);
  for (let i = 0; i < 40; i++) await later();
  void sound.PlayMusic(Bgm_Enum.fight);
  await later();
  void sound.PlayMusic(Bgm_Enum.default);
  await later();
  expect(playing().url).toBe(third);
  sound.node.destroy();
});

it('effects overlap, use voices again that have ended, can be switched off, and are left out when late', async () => {
  const sound = SoundMgr.Instance;
  delay[Effect_Enum.crit] = 1000;
  void sound.PlaySound(Effect_Enum.crit);
  const clicks = () => voices.filter(({ url }) => url === Effect_Enum.click);
  void sound.PlaySound(Effect_Enum.click);
  void sound.PlaySound(Effect_Enum.click);
  for (let i = 0; i < 4; i++) await later();
  expect(clicks()).toHaveLength(2);
  for (const ended of clicks()) ended.stop();
  sound.toggleEffect(false);
  void sound.PlaySound(Effect_Enum.click);
  for (let i = 0; i < 4; i++) await later();
  expect(clicks().map(({ state, volume }) => [state, volume])).toEqual([
    ['playing', 0],
    ['stopped', 0],
  ]);
  expect(voices.filter(({ url }) => url === Effect_Enum.crit)).toEqual([]);
  sound.node.destroy();
});
