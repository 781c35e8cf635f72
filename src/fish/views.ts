import type { FishInfo, FishRow } from './FishRecord';

// What the casting loop plays on the screen. The windows hand themselves to `FishData`, which cannot import them.

export interface RodView {
  playLoop(animation: string): void;
  playOnceAsync(animation: string, onEvent: (name: string) => void): Promise<string>;
  setSpeed(): void;
}

/** The fishing window. */
export interface PondView {
  readonly rodComp: RodView;
  fishEffect(): void;
  preLoadFish(): void;
  waterEffect(row: FishRow): void;
  setRodFish(): void;
  clearRodFish(): void;
  expFlyEffect(count?: number): void;
  idle(): void;
  showAutoMode(): void;
  /** Rejects when the catch's popup closes without a decision. */
  showGet(fish: FishInfo): Promise<void>;
}

/** The fishing button of the main screen. */
export interface EntryView {
  showRedPoint(): void;
  toggleAni(on: boolean): void;
}
