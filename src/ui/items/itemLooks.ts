import { SMALL_EFFECT } from '../../core/Enums';

/** Colours of the light behind precious things, by quality from 1 to 5. */
const lights = ['#9CFFB9', '#8FD0FF', '#D9A6FF', '#FFD06A', '#FF9B85'];

/** Background, border and glow of an item by its quality from 1 to 5. */
const looks = [
  { background: 'green', border: 'green' },
  { background: 'blue', border: 'blue' },
  { background: 'purple', border: 'purple' },
  { background: 'orange', border: 'yellow', glow: SMALL_EFFECT.itemframe1 },
  { background: 'red', border: 'red', glow: SMALL_EFFECT.itemframe2 },
];

const look = (quality: number) => looks[quality - 1] ?? looks[0]!;

/** How items of a quality from 1 to 5 look everywhere. */
export const itemLooks = {
  getBgUrl(quality: number): string {
    return `UIMain/frame_bg_${look(quality).background}`;
  },

  getLight(quality: number): string {
    return lights[quality - 1] ?? lights[0]!;
  },

  getBorderUrl(quality: number): string {
    return `frame/frame_card_${look(quality).border}`;
  },

  /** Layouts of the lights behind and on the border of an icon, empty for none. */
  getEffect(quality: number): { effect1: string; effect2: string } {
    return {
      effect1: quality >= 3 ? SMALL_EFFECT.itembackground : '',
      effect2: looks[quality - 1]?.glow ?? '',
    };
  },
};
