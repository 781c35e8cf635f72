/** Music, as paths inside the bundle "Sound". */
export enum Bgm_Enum {
  default = 'Music/bgm_default_1',
  fight = 'Music/bgm_fight_1',
}

const parts = (piece: Bgm_Enum, count: number) =>
  Array.from({ length: count }, (_, i) => piece.replace('1', `${i + 1}`));

/** The parts of a piece, which follow each other without a pause: the same minute over and over wears out. */
export const musicParts: Readonly<Record<string, readonly string[]>> = {
  [Bgm_Enum.default]: parts(Bgm_Enum.default, 4),
  [Bgm_Enum.fight]: parts(Bgm_Enum.fight, 4),
};

/** Effects that code plays by name, as paths inside the bundle "Sound". */
export enum Effect_Enum {
  /** Every button. */
  click = 'Effect/UI/ui_click',
  battlewin = 'Effect/UI/ui_battlewin',
  battlelose = 'Effect/UI/ui_battlelose',
  chesthurt = 'Effect/UI/ui_chesthurt',
  /** Something is paid for that shows no reward. */
  coin = 'Effect/UI/ui_coin',
  /** A piece of equipment is put on. */
  wear = 'Effect/UI/ui_wear',
  /** Rewards, unlocks and level-ups that open a popup. */
  getitem = 'Effect/UI/ui_getitem',
  /** Whatever gains a level. */
  levelup = 'Effect/UI/ui_levelup',
  /** Equipment that is broken down; not while `shieldSound` is set. */
  resolve = 'Effect/UI/ui_resolve',
  transfer = 'Effect/UI/ui_transfer',
  tower = 'Effect/UI/ui_tower',
  avoid = 'Effect/Fight/fight_avoid',
  crit = 'Effect/Fight/fight_crit',
  heal = 'Effect/Fight/fight_heal',
  /** The float goes into the water. */
  fish_water_1 = 'Effect/Fish/water1',
  fish_water_2 = 'Effect/Fish/water2',
}
