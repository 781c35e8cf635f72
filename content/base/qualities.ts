import type { ContentRow } from '../content';

/** The families of equipment quality. Later ones have several steps, shown by stars before the name. */
const families: [name: string, colour: string, band: string, steps: number, frame?: string][] = [
  ['普通', '#cfcdcd', 'gray', 1],
  ['优秀', '#02c173', 'green', 1],
  ['精良', '#5a90ff', 'blue', 1],
  ['史诗', '#de53e7', 'purple', 1],
  ['传说', '#ff9000', 'orange', 1],
  ['神话', '#ee0404', 'red', 1, '#ff6060'],
  ['完美', '#ffd800', 'gold', 1],
  ['勇者', '#6ccbe7', 'tehran', 1],
  ['传承', '#d99cff', 'pinkpurple', 2],
  ['传奇', '#fd96ad', 'pink', 3],
  ['英雄', '#fcea74', 'yellow', 4],
  ['泰坦', '#a1fd7d', 'lightgreen', 5],
];

/** 22 qualities, the names by which players know them and their colours. */
export const EquipQualityCfg: ContentRow<'EquipQualityCfg'>[] = families
  .flatMap(([name, StrColor, band, steps, UIColor1 = StrColor]) =>
    Array.from({ length: steps }, (_, star) => ({
      Bg: `frame_bg_${band}`,
      Des: star ? `${star}★${name}` : name,
      StrColor,
      UIColor1,
    })),
  )
  .map((row, index) => ({ Id: index + 1, ...row }));
