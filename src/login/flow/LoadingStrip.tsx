import type { Element } from '../../engine';

const size = { w: 560, h: 44 };

/** How far the middle of the bar is above the lower edge of the screen, on the loading and login screens alike. */
export const loadingHeight = 150;

/** The bar of the loading and login screens. `text` names the label with the percentage. */
export function LoadingStrip({ name, text }: { name: string; text: string }): Element {
  return (
    <progress name={name} {...size}>
      <sprite src="ui/bar_back" {...size} />
      <sprite name="bar" src="ui/bar_gold" x={6 - size.w / 2} ax={0} w={size.w - 12} h={size.h - 12} />
      <label name={text} text="0%" size={27} y={1} outline={{ color: '#5A2E12', width: 3 }} />
    </progress>
  );
}
