// Numbers of the talents that the client and the local server share.

export enum TALENT_TYPE {
  TYPE_1 = 1,
  TYPE_2 = 2,
  TYPE_3 = 3,
  TYPE_4 = 4,
}

export const TALENT_TYPES = [TALENT_TYPE.TYPE_1, TALENT_TYPE.TYPE_2, TALENT_TYPE.TYPE_3, TALENT_TYPE.TYPE_4];
export const GLYPH_SLOTS = [1, 2, 3, 4];

/** The summon's pool, its row of `SummonCfg`, and the row of `AdvertisementCfg` for its free draws. */
export const TALENT_POOL = 4;
export const SUMMON_ROW = 6;

/** The chance in percent that a draw is of the quality 1, 2, 3 or 4. */
export const QUALITY_ODDS = [60, 28, 10, 2];
