import { i18nLanguage } from '../../core/language';
import { type Children, type Element, RichText as Rich } from '../../engine';
import { RichText, Row, Tag } from '../../ui/kit';
import { PriceButton, PriceTag } from '../../ui/widgets/PriceButton';
import type { GuiWindow } from '../../ui/window/GuiWindow';
import { BannerTimer, bannerText, OverBanner } from '../shared/ActivityWindow';

/** The head of a page with a luxury track: its worth on the banner, and below it the children beside the price. */
export function LuxuryOffer({ children }: { children?: Children }): Element[] {
  return [
    <OverBanner>
      <RichText {...bannerText} name="txt_tips" />
      <BannerTimer />
    </OverBanner>,
    <Row src="ui/card" h={92} padding={{ left: 22, right: 16, bottom: 2 }}>
      <column grow w={10} align="start">
        {children}
      </column>
      <node w={170} h={62}>
        <PriceButton small name="btn_purchase" w={170} h={62} />
        <Tag name="root_purchase_actived" tone="green" text="已激活" />
      </node>
    </Row>,
  ];
}

/** `percent` is the track's worth, `yuan` its price. */
export function showLuxuryOffer(page: GuiWindow, percent: number, yuan: number, bought: boolean): void {
  page.part('txt_tips', Rich).text = i18nLanguage('txt_signin_tips_02', { num: percent });
  page.part('btn_purchase', PriceTag).show({ yuan });
  page.part('btn_purchase').active = !bought;
  page.part('root_purchase_actived').active = bought;
}

/** The heads of the two tracks, at the places of their columns in the cells. */
export function TrackHeads({ free, luxury }: { free: number; luxury: number }): Element {
  return (
    <node h={36} w={10} stretch>
      <Tag tone="blue" text="txt_fearless_01" x={free} />
      <Tag tone="gold" text="txt_fearless_02" x={luxury} />
    </node>
  );
}
