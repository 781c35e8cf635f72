import { type Element, type NodeProps, whole } from '../../engine';
import { BuyButton, Hovering, Poster } from '../../shop/parts';
import { TurningLight } from '../../ui/effects/shine';
import { Popup, RichText, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { rewardCell } from './cells';
import { UI_TimeLimitedGift } from './UI_TimeLimitedGift';

/** What the pack is about, in turning light. */
export function Figure({ size = 280, ...props }: NodeProps & { size?: number }): Element {
  return (
    <node {...props}>
      <TurningLight size={size * 1.25} />
      <Hovering>
        <sprite name="_GiftBanner" w={size} h={size} fit="inside" />
      </Hovering>
    </node>
  );
}

/** A line at the foot of the poster. */
export function Description(): Element {
  return <RichText role="scene" name="_GiftDesc" margins={{ x: 0, bottom: 16 }} />;
}

/** What all presets share. The children lie on the poster; `plain` has no picture behind the rewards. */
export function GiftWindow({ name = '', plain = false, children }: NodeProps & { plain?: boolean }): Element {
  return (
    <Popup name={name} use={UI_TimeLimitedGift} title="限时礼包" gap={10}>
      <column gap={0}>
        <row name="root_tabs" gap={8} h={64} active={false} />
        <Poster pictureName="_GiftBG_01" h={440}>
          {children}
          <sprite name="_GiftName" w={400} h={84} margins={{ x: 0, top: 14 }}>
            <Text role="button" size={38} name="txt_gift_name" y={6} w={300} h={52} />
          </sprite>
        </Poster>
      </column>
      <column stretch gap={8} padding={{ top: 14, bottom: 16 }}>
        <sprite name={plain ? '' : '_GiftBG_02'} src={plain ? 'ui/inset' : ''} floating margins={whole} />
        <RichText name="_GiftTips" />
        <grid name="root_reward_list" w={450} gap={rewardCell.gap} justify="center" />
      </column>
      <RichText name="_GiftLimit" size={25} />
      <BuyButton name="btn_buy" textName="txt_price" />
      <Countdown rich role="note" size={25} name="rtxt_leftTime" template="txt_timelimit_gift_01" />
    </Popup>
  );
}
