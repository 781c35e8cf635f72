import type { FishAutoMode } from '../core/autoMode';
import { ConditionBagType, GUIDE_KEY } from '../core/Enums';
import { logger } from '../core/Logger';
import { neighbour } from '../core/neighbour';
import { game } from '../engine';
import { Refusal } from '../net/Refusal';
import { PayData } from '../shop/pay/PayData';
import { holdPower, showTips } from '../ui/feedback/tips';
import { GameMgr } from '../ui/GameMgr';
import { Effect_Enum, playSound } from '../ui/sound/SoundMgr';
import { keeps } from './auto/keepRule';
import { type FishInfo, fishRow } from './FishRecord';
import { FishRequests } from './FishRequests';
import { E_FISH_HANDLETYPE, E_Rod_Animaions } from './fishRules';
import type { EntryView, PondView } from './views';

/** Seconds that a bite takes at least, and that the catch hangs on the hook before it is handed on. */
const shortestWait = 1;
const pause = 0.5;
/** Milliseconds after which the popup of a catch is open, and news find their place beside its title. */
const popupTime = 500;
const reels: readonly string[] = [E_Rod_Animaions.end1, E_Rod_Animaions.end2, E_Rod_Animaions.end3];

/** Ends a cast. Whatever the player has to know of the reason has been shown. */
export class CastBroken extends Error {}

/** The part of `FishData` that casts, hands catches on, and fishes automatically. It runs with or without the window. */
export class FishLoop extends FishRequests {
  /** The speed of automatic fishing with the speed-up. */
  speedAdd = 1;
  /** Seconds of the cast and of the three reel animations. */
  fishSpineTime: readonly number[] = [];
  /** What the player has chosen for automatic fishing; there from the login on. */
  autoMode!: FishAutoMode;
  autoModeStart = false;
  /** The filter has let the pending catch pass, and it waits for the player. */
  fishChecked = false;
  /** The main screen's button, while it exists. */
  entry: EntryView | undefined;
  /** The fishing window, while it exists. */
  pond: PondView | undefined;

  private busy = false;
  private active = false;
  private releaseWait: (() => void) | undefined;
  /** Tells what the last cast was worth, if that has not happened yet. */
  private tellPower: (() => void) | undefined;
  /** Counts the logouts: a cast of the former player ends at its next step. */
  private session = 0;

  /** A cast or the handling of its catch is under way. */
  get fishing(): boolean {
    return this.busy;
  }

  set fishing(on: boolean) {
    this.busy = on;
    if (!on) this.entry?.showRedPoint();
  }

  /** The fishing window is open. Its coming and going both end a wait for it. */
  get fishUIActive(): boolean {
    return this.active;
  }

  set fishUIActive(on: boolean) {
    this.active = on;
    this.releaseWait?.();
    this.releaseWait = undefined;
  }

  /** The fishing window while it is on screen. */
  get view(): PondView | undefined {
    return this.active ? this.pond : undefined;
  }

  get isUIShow(): boolean {
    return this.view !== undefined;
  }

  get fishSpeed(): number {
    return this.autoModeStart && this.autoMode.addSpeed ? this.speedAdd : 1;
  }

  /** A catch waits to be seen, or there is bait for a cast. */
  get canFish(): boolean {
    return this.pendingCatch !== undefined || this.curBaitNum > 0 || (this.autoMode.otherBait && this.haveBait);
  }

  startAutoMode(): void {
    this.autoModeStart = true;
    this.showAutoMode();
  }

  stopAutoMode(): void {
    this.autoModeStart = false;
    this.showAutoMode();
  }

  /**
   * One cast and the handling of its catch, and further ones while automatic fishing runs. A call during a cast starts
   * no other; with `interrupts` it stops automatic fishing. Never rejects.
   */
  async getFish(interrupts = true): Promise<void> {
    if (this.fishing) {
      if (interrupts) this.stopAutoMode();
      return;
    }
    const { session } = this;
    this.fishing = true;
    neighbour('GuideData')?.doGuide(GUIDE_KEY.fishFishbtn);
    try {
      do {
        await this.step(this.decided);
        const fish = this.pendingCatch ?? (await this.castInSecret());
        if (fish) await this.step(this.showFish(fish));
      } while (this.autoModeStart);
    } catch (error) {
      if (!(error instanceof CastBroken)) logger.error('A cast failed', error);
      if (session === this.session) this.stopAutoMode();
    }
    if (session === this.session) this.fishing = false;
  }

  /** Switches to the first bait in stock: 1 when that succeeded, 0 when there is none, −1 when it was refused. */
  async changeBait(): Promise<number> {
    let result = 0;
    for (const id of this.baitIds) {
      if (this.baitNum(id) <= 0) continue;
      if (!((await this.answer(this.fish_setBait(id))) instanceof Refusal)) return 1;
      result = -1;
    }
    return result;
  }

  /** Hands a catch to the filter or the player. Ends when it is dealt with or put off; rejects when that broke off. */
  async showFish(fish: FishInfo): Promise<void> {
    if (await this.autoCheck(fish)) return;
    const { view } = this;
    if (!view) {
      this.entry?.showRedPoint();
      await this.fishUIShow();
      return;
    }
    try {
      await this.step(view.showGet(fish));
      this.fishChecked = false;
    } finally {
      // Also after a lost reply the hook shows what the server holds.
      this.view?.setRodFish();
      this.entry?.showRedPoint();
    }
  }

  /** In automatic mode, breaks a catch down unless the filter keeps it. True when it is gone. */
  async autoCheck(fish: FishInfo): Promise<boolean> {
    if (!this.autoModeStart) return false;
    this.fishChecked = this.autoCheckData(fish);
    if (this.fishChecked) return false;
    const reply = await this.answer(this.fish_handle(E_FISH_HANDLETYPE.Fish_Handle_Type_Abandon, fish.id));
    if (!(reply instanceof Refusal)) this.view?.expFlyEffect();
    this.view?.setRodFish();
    if (reply instanceof Refusal) this.fail('出错了~');
    return true;
  }

  /** True keeps a catch for the player to see, false has it broken down. */
  autoCheckData(fish: FishInfo): boolean {
    const kind = fishRow(fish)?.config ?? this.fail('出错了~');
    const { variation, attrList, exAttrList } = fish;
    const candidate = { Type: kind.Type, Quality: kind.Quality, variation, attrList, exAttrList };
    return keeps(this.autoMode, candidate, this.getQualitys()[0] ?? 1, () => this.raisesPower(fish));
  }

  /** Ends at once when the window is on screen, else when it next opens. */
  fishUIShow(): Promise<void> {
    if (this.isUIShow) return Promise.resolve();
    return new Promise(resolve => {
      this.releaseWait = resolve;
    });
  }

  /** The throw ends with its animation or its time, whichever is first. */
  flshing_attack(): Promise<unknown> {
    return this.animate(E_Rod_Animaions.attack, this.fishSpineTime[0], event => {
      if (event === 'inwater') playSound(Effect_Enum.fish_water_1);
    });
  }

  /** The same for reeling a catch in. */
  async flshing_end(fish: FishInfo): Promise<void> {
    const row = fishRow(fish) ?? this.fail('出错了~');
    const { FishAnim } = row.config;
    let landed = false;
    const land = () => {
      if (landed) return;
      landed = true;
      this.view?.waterEffect(row);
      this.view?.setRodFish();
    };
    const reel = reels.indexOf(FishAnim);
    await this.animate(FishAnim, reel < 0 ? 1 : this.fishSpineTime[reel + 1], event => event === 'chushui' && land());
    // With the speed-up the time may be over before the animation has lifted the fish.
    land();
  }

  /** Ends what the former player has begun. */
  protected endSession(): void {
    this.session++;
    this.autoModeStart = this.fishChecked = this.busy = false;
    this.fishUIActive = false;
  }

  /** The album counts a new kind before it has bitten. A player who watches is told what that adds on seeing the fish. */
  private async castInSecret(): Promise<FishInfo | undefined> {
    // Automatic fishing casts again before a popup would have opened.
    this.tellPower?.();
    const tell = this.view && holdPower();
    this.tellPower = tell;
    try {
      return await this.cast();
    } finally {
      if (tell) game.after(popupTime, tell);
    }
  }

  /** From the bait to the catch on the hook. Nothing when the record does not hold the catch yet. */
  private async cast(): Promise<FishInfo | undefined> {
    // The mark of a catch whose reply was lost must not pass to the next one.
    this.fishChecked = false;
    await this.takeBait();
    this.view?.clearRodFish();
    this.view?.fishEffect();
    try {
      await this.flshing_attack();
      this.view?.rodComp.playLoop(E_Rod_Animaions.wait);
      const [reply] = await Promise.all([this.answer(this.fish_get()), this.wait(shortestWait / this.fishSpeed)]);
      if (reply instanceof Refusal) this.fail(reply.code ? `钓鱼出错:${reply.code}` : '');
      const fish = this.roleFishing?.base?.curFishInfo.find(({ id }) => id === reply.id);
      if (!fish) return undefined;
      this.view?.preLoadFish();
      await this.flshing_end(fish);
      this.view?.idle();
      await this.wait(pause);
      return fish;
    } finally {
      this.view?.idle();
    }
  }

  /** Goes on only with bait to cast. */
  private async takeBait(): Promise<void> {
    if (this.baitNum(this.curBaitId) > 0) return;
    if (this.autoMode.otherBait && (await this.changeBait()) === 1) return;
    if (!this.isUIShow) this.fail('鱼饵用完了');
    GameMgr.Instance.showPropsGetWays(this.curBaitId, 1);
    PayData.Instance.checkConditionBag(ConditionBagType.Type_Bait);
    this.fail();
  }

  private animate(animation: string, seconds = 1, onEvent: (name: string) => unknown): Promise<unknown> {
    const timer = game.wait((seconds / this.fishSpeed) * 1000);
    return this.step(this.view ? Promise.race([this.view.rodComp.playOnceAsync(animation, onEvent), timer]) : timer);
  }

  private wait(seconds: number): Promise<unknown> {
    return this.step(game.wait(seconds * 1000));
  }

  /** The reply of a request, or its refusal. */
  private answer<T>(request: Promise<T>): Promise<T | Refusal> {
    return this.step(
      request.catch(error => {
        if (error instanceof Refusal) return error;
        throw error;
      }),
    );
  }

  /** Every wait of a cast goes through here, so that none goes on for the next player. */
  private async step<T>(work: Promise<T>): Promise<T> {
    const { session } = this;
    const result = await work;
    if (session !== this.session) throw new CastBroken();
    return result;
  }

  private fail(tip = ''): never {
    if (tip) void showTips(tip);
    throw new CastBroken(tip);
  }

  private showAutoMode(): void {
    this.view?.showAutoMode();
    this.view?.rodComp.setSpeed();
    this.entry?.toggleAni(this.autoModeStart);
  }
}
