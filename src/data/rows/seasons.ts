import { type KeyVal, strToKv, strToPair, toNumber } from '../../core/cellText';
import type { Cells } from '../store/cells';
import { Row_Base } from '../store/Row_Base';

export class Row_SeasonPetBossCfg extends Row_Base<Cells<'SeasonPetBossCfg'>> {
  /** The item, and how much of it the player must hold, to unlock the boss. */
  get bossUnlock(): KeyVal {
    return this.once('bossUnlock', () => strToPair(this.config.BossUnLock));
  }

  /** The same for each pet position; key 0 is open from the start. */
  get petUnlock(): KeyVal[] {
    return this.once('petUnlock', () => strToKv(this.config.PositionUnLock));
  }
}

export class Row_SeasonPetPriceCfg extends Row_Base<Cells<'SeasonPetPriceCfg'>> {
  /** The bands in which the price may lie. */
  get prices(): { min: number; max: number }[] {
    return this.once('prices', () =>
      this.config.Num.split(';').map(band => {
        const [, min, max] = band.split(':');
        return { min: toNumber(min), max: toNumber(max) };
      }),
    );
  }
}

export class Row_SeasonPetDrawCfg extends Row_Base<Cells<'SeasonPetDrawCfg'>> {
  get reward(): KeyVal | undefined {
    return this.once('reward', () => strToKv(this.config.Reward)[0]);
  }
}
