import { LocalStorage } from '../../core/LocalStorage';

export enum ESeasonSkipAnimation {
  OFF = 0,
  ON = 1,
}

/** The player's choice under a key of the local store. Anything else there is replaced by `OFF`. */
export function storedSkipAnimation(key: string): ESeasonSkipAnimation {
  const stored = LocalStorage.get(key);
  if (stored === ESeasonSkipAnimation.ON || stored === ESeasonSkipAnimation.OFF) return stored;
  LocalStorage.set(key, ESeasonSkipAnimation.OFF);
  return ESeasonSkipAnimation.OFF;
}
