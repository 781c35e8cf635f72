import { equipPositionNames, SMALL_EFFECT } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';

/** How a quality looks, from the plainest: a colour band, with stars and a light for its later steps. */
interface Quality {
  band: string;
  stars: number;
  /** Which light a dropped piece lies in, 1 to 12. */
  light: number;
}

const bands: readonly (readonly [band: string, steps: number])[] = [
  ['gray', 1],
  ['green', 1],
  ['blue', 1],
  ['purple', 1],
  ['orange', 1],
  ['red', 1],
  ['gold', 1],
  ['tehran', 1],
  ['pinkpurple', 2],
  ['pink', 3],
  ['yellow', 4],
  ['lightgreen', 5],
];

const qualities: readonly Quality[] = bands.flatMap(([band, steps], index) =>
  Array.from({ length: steps }, (_, stars) => ({ band, stars, light: index + 1 })),
);

/** Bands whose border is that of cards, with its name. */
const cardBorders: Readonly<Record<string, string>> = {
  green: 'green',
  blue: 'blue',
  purple: 'purple',
  orange: 'yellow',
  red: 'red',
};

/** Rows of the anvil's odds: the colours of the present and of the next level. */
const anvilColors: readonly (readonly [now: string, next: string])[] = [
  ['#ffffff', '#eee3d2'],
  ['#1da16b', '#61bd98'],
  ['#588fba', '#8ab1cf'],
  ['#c154c8', '#d488d9'],
  ['#faac3d', '#fcc578'],
  ['#d95831', '#e48a6f'],
  ['#ffde00', '#ffeb66'],
  ['#80f1ed', '#d3fffe'],
];

const anvil = 'UIMainWin/UI_Anvil/';

function look(quality: number): Quality | undefined {
  return qualities[quality - 1];
}

/** How equipment of a quality from 1 to 22 looks everywhere, and the names of its slots. */
export const equipLooks = {
  getBgUrl(quality: number): string {
    return `UIMain/frame_bg_${look(quality)?.band ?? 'gray'}`;
  },

  getBorderUrl(quality: number): string {
    const band = look(quality)?.band ?? 'gray';
    const card = cardBorders[band];
    return `frame/${card ? `frame_card_${card}` : `frame_item_${band}`}`;
  },

  /** The frame of a panel that compares pieces. */
  getBgBorderUrl(quality: number): string {
    const band = look(quality)?.band;
    return `UIMainWin/UI_Equip/${band ? `frame_equip_replace_${band}` : 'frame_bg_gray'}`;
  },

  getQualityLabel(quality: number): string {
    return TableHelper.getConfig('EquipQualityCfg', quality)?.Des ?? '';
  },

  getQualityColor(quality: number): string {
    return TableHelper.getConfig('EquipQualityCfg', quality)?.StrColor || '#93683e';
  },

  getQualityStar({ quality }: { quality: number }): number {
    return look(quality)?.stars ?? 0;
  },

  /** Which of the twelve lights a dropped piece lies in. */
  lightQuality(quality: number): number {
    return look(quality)?.light ?? quality;
  },

  /** Layouts of the lights behind and on the border of an icon, empty for none. */
  getEffect(quality: number): { effect1: string; effect2: string } {
    const frame = quality >= 9 ? SMALL_EFFECT.itemframe2 : quality >= 7 ? SMALL_EFFECT.itemframe1 : '';
    return { effect1: quality >= 5 ? SMALL_EFFECT.itembackground : '', effect2: frame };
  },

  /** Present and next odds in the anvil's list. */
  getAnvilInfo(
    quality: number,
  ): { leftSp: string; rightSp: string; leftColor: string; rightColor: string } | undefined {
    const band = look(quality)?.band;
    if (!band) return undefined;
    const colors = anvilColors[quality - 1];
    if (!colors) {
      const leftSp = `${anvil}bg_rank_${band}`;
      return { leftSp, rightSp: `${leftSp}_promote`, leftColor: '#ffffff', rightColor: '#ffffff' };
    }
    const [leftColor, rightColor] = colors;
    return { leftSp: `${anvil}bg_rank_blank`, rightSp: `${anvil}bg_main_box_r5`, leftColor, rightColor };
  },

  /** The same for an anvil at its top level, which has no next odds. */
  getAnvilMaxInfo(quality: number): { bgSP: string; bgColor: string } | undefined {
    const band = look(quality)?.band;
    if (!band) return undefined;
    const color = anvilColors[quality - 1]?.[0];
    return { bgSP: `${anvil}bg_rank_${color ? 'blank' : `${band}_max`}`, bgColor: color ?? '#ffffff' };
  },

  getEquipType(slot: number | string): string {
    return equipPositionNames[Number(slot)] ?? '未知';
  },
};
