import { ELocalStorage } from '../../core/ELocalStorage';
import { RES } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { logger } from '../../core/Logger';
import {
  assets,
  Component,
  game,
  type HostVoice,
  hasHost,
  host,
  isRefusal,
  lineAtRest,
  Node,
  RETRY_MILLISECONDS,
  register,
  Toggle,
} from '../../engine';
import { Bgm_Enum, Effect_Enum, musicParts } from './sounds';

export { Bgm_Enum, Effect_Enum } from './sounds';

/** A path inside the bundle "Sound". Battles and stories take theirs from the tables. */
export type SoundPath = Bgm_Enum | Effect_Enum | (string & {});

/** Milliseconds after which an effect no longer fits to what is seen. */
const late = 300;

/** Milliseconds into a part of the music after which the next one is fetched. */
const nextAfter = 15_000;

/** Plays the music and the effects of the whole game, at the volumes that the player chose. */
export class SoundMgr extends Component {
  static {
    register(SoundMgr, 'SoundMgr');
  }

  private static instance: SoundMgr | undefined;

  /** The player of the main scene, or one of its own where there is no scene. */
  static get Instance(): SoundMgr {
    if (!SoundMgr.instance?.valid) {
      const node = new Node('SoundMgr');
      game.keep(node);
      node.add(SoundMgr);
    }
    return SoundMgr.instance!;
  }

  /** While a battle or the tower is open, equipment that is broken down makes no sound: callers ask before they play it. */
  shieldSound = false;
  /** The music last asked for. */
  nowMusic: SoundPath | undefined;

  private readonly audioSource = new Map<SoundPath, HostVoice[]>();
  private audioMusic: HostVoice | undefined;
  private pausedByHiding = false;
  /** Resolves once the platform has delivered the files; absent when it has failed to. */
  private delivered: Promise<void> | undefined;

  override onLoad(): void {
    SoundMgr.instance = this;
    this.audioMusic = audio()?.createVoice();
    game.events.on('hide', this.onHide, this);
    game.events.on('show', this.onShow, this);
    this.delivered = this.fetchPackage();
    this.delivered.catch(() => {});
    void this.preload();
  }

  override onDestroy(): void {
    logger.log('SoundManage onDestroy');
    game.events.offTarget(this);
    this.musicRetry();
    this.audioMusic?.stop();
  }

  /** 0 to 1. The switches of the settings store 0 or 1. */
  get musicVolume(): number {
    return volume(ELocalStorage.musicVolume);
  }

  get effectVolume(): number {
    return volume(ELocalStorage.effectVolume);
  }

  /** Takes back a further attempt at music whose file could not be had. */
  private musicRetry = () => {};

  /** By piece: the part that comes next, and the address of its file. */
  private readonly upNext = new Map<SoundPath, { part: SoundPath; url: string }>();

  /**
   * Plays a piece from the beginning of its next part. Of several requests in a row the last one is heard. Fails when
   * there is no such music.
   */
  async PlayMusic(path: SoundPath, loop = true): Promise<void> {
    this.nowMusic = path;
    this.musicRetry();
    try {
      await this.beginMusic(path, loop);
    } catch (error) {
      // It comes when the line is back.
      if (this.nowMusic === path && !isRefusal((error as Error).cause ?? error))
        this.musicRetry = game.after(RETRY_MILLISECONDS, () => playMusic(path, loop));
      throw error;
    }
  }

  private async beginMusic(path: SoundPath, loop: boolean): Promise<void> {
    const part = this.upNext.get(path)?.part ?? path;
    await lineAtRest();
    if (this.nowMusic !== path) return;
    const url = await this.loadSound(part);
    if (this.nowMusic !== path || !this.audioMusic || !this.valid) return;
    this.pausedByHiding = false;
    this.audioMusic.volume = this.musicVolume;
    if (!loop || !musicParts[path]) return this.audioMusic.play(url, loop);
    this.fetchNext(path, part, url);
    await this.audioMusic.play(url, loop, () => {
      const next = this.upNext.get(path)!;
      this.fetchNext(path, next.part, next.url);
      return next.url;
    });
  }

  /**
   * A part begins. The one after it is fetched when whatever opened with the music has got its pictures; until its file
   * is there, the present part comes once more.
   */
  private fetchNext(piece: SoundPath, part: SoundPath, url: string): void {
    const parts = musicParts[piece]!;
    const next = parts[(parts.indexOf(part) + 1) % parts.length]!;
    this.upNext.set(piece, { part, url });
    game.after(nextAfter, () => {
      this.loadSound(next)
        .then(url => this.upNext.set(piece, { part: next, url }))
        .catch(tell(next));
    });
  }

  stopMusic(): void {
    this.musicRetry();
    this.audioMusic?.stop();
  }

  pauseMusic(): void {
    this.audioMusic?.pause();
  }

  resumeMusic(): void {
    this.audioMusic?.resume();
  }

  /**
   * Plays an effect, even while it still sounds. One whose file comes too late for what it belongs to is left
   * out. Fails when there is no such sound.
   */
  async PlaySound(path: SoundPath, loop = false): Promise<void> {
    const asked = game.time;
    const url = await this.loadSound(path);
    if (!loop && game.time - asked > late) return;
    const voice = this.freeVoice(path);
    if (!voice) return;
    voice.volume = this.effectVolume;
    await voice.play(url, loop);
  }

  /** The address of a sound whose file is ready to play. */
  async loadSound(path: SoundPath): Promise<string> {
    try {
      await (this.delivered ??= this.fetchPackage());
      const url = await assets.findSound(`${RES.Sound}/${path}`);
      if (url === null) throw new Error('no such sound');
      await audio()?.load(url);
      return url;
    } catch (error) {
      throw new Error(`${path}音效加载失败`, { cause: error });
    }
  }

  toggleMusic(on = true): void {
    LocalStorage.set(ELocalStorage.musicVolume, on ? '1' : '0', true);
    if (this.audioMusic) this.audioMusic.volume = this.musicVolume;
  }

  toggleEffect(on = true): void {
    LocalStorage.set(ELocalStorage.effectVolume, on ? '1' : '0', true);
    for (const voice of [...this.audioSource.values()].flat()) voice.volume = this.effectVolume;
  }

  private freeVoice(path: SoundPath): HostVoice | undefined {
    let voices = this.audioSource.get(path);
    if (!voices) this.audioSource.set(path, (voices = []));
    const free = voices.find(({ state }) => state !== 'playing' && state !== 'paused');
    if (free) return free;
    const made = audio()?.createVoice();
    if (made) voices.push(made);
    return made;
  }

  /** The chat platforms deliver sounds as a package of their own. */
  private async fetchPackage(): Promise<void> {
    if (!hasHost()) return;
    try {
      await host().miniGame?.loadSubPackage(RES.Sound);
    } catch (error) {
      this.delivered = undefined;
      throw error;
    }
  }

  /** Effects must come without delay from the first time on: on a slow line the first blow of a kind was silent. */
  private async preload(): Promise<void> {
    if (!audio()) return;
    await game.usable;
    const bundle = await assets.open(RES.Sound).catch(() => undefined);
    for (const path of bundle?.paths('sounds', 'Effect') ?? []) {
      await lineAtRest();
      await this.loadSound(path).catch(() => {});
    }
  }

  private onHide(): void {
    if (this.audioMusic?.state !== 'playing') return;
    this.pausedByHiding = true;
    this.audioMusic.pause();
  }

  private onShow(): void {
    if (!this.pausedByHiding) return;
    this.pausedByHiding = false;
    this.audioMusic?.resume();
  }
}

/** Plays an effect without waiting for it. A missing sound keeps nobody from anything. */
export function playSound(path: SoundPath): void {
  SoundMgr.Instance.PlaySound(path).catch(tell(path));
}

/** The same for music. */
export function playMusic(path: SoundPath = Bgm_Enum.default, loop = true): void {
  SoundMgr.Instance.PlayMusic(path, loop).catch(tell(path));
}

Toggle.sound = () => playSound(Effect_Enum.click);

/** One line for each sound that is missing. */
function tell(path: SoundPath): (error: Error) => void {
  return ({ message, cause }) => assets.tellOnce(`${RES.Sound}/${path}`, message, cause);
}

function audio() {
  return hasHost() ? host().audio : undefined;
}

function volume(key: string): number {
  const stored = hasHost() ? LocalStorage.get(key, true) : undefined;
  return stored === undefined || stored === '' ? 1 : Number(stored);
}
