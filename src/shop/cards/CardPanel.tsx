import { type Element, type NodeProps, whole } from '../../engine';
import { Dot, RichText, Row, SmallButton, Text } from '../../ui/kit';
import { Countdown } from '../../ui/widgets/Countdown';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { BuyButton, RebateSeal, StruckPrice } from '../parts';

export const cardSize = { w: 372, h: 850 };

export interface CardPanelProps extends NodeProps {
  title: string;
  /** The whole card with its figure. */
  picture: string;
  renewable?: boolean;
}

function Caption({ text, y }: { text: string; y: number }): Element {
  return (
    <shape color="#F3D9A1" radius={15} w={324} h={32} y={y}>
      <Text size={23} text={text} />
    </shape>
  );
}

/** The layout of an `item_valuePackMonthLife`. Its children, which say how long the card lasts, are below the title. */
export function CardPanel({ title, picture, renewable = false, children, ...props }: CardPanelProps): Element {
  return (
    <node {...cardSize} {...props}>
      <sprite src={picture} {...cardSize} />
      <Text role="title" letterSpacing={2} text={title} ax={0} x={-160} y={368} />
      <column gap={0} y={232}>
        {children}
      </column>
      <Caption text="value_pack_tips01" y={176} />
      <RewardRow name="root_reward_purchase" w={330} y={114} />
      <Caption text="value_pack_tips02" y={52} />
      <RewardRow name="root_reward_daily" w={330} y={-10} />
      <Caption text="value_pack_tips03" y={-72} />
      <RichText name="rtxt_des" size={24} lineHeight={32} align="left" w={280} ay={1} y={-94} />
      <node name="root_discount">
        <RebateSeal textName="txt_discount" caption="txt_gift_tips_03" scale={0.72} x={-122} y={300} />
        <StruckPrice textName="txt_origin_price" y={-274} />
        <Countdown name="txt_discount_timer" role="lack" size={22} template="value_pack_tips10" y={-302} />
      </node>
      <Row stretch={false} gap={8} y={-362}>
        <BuyButton name="btn_purchase" w={250} h={76} textName="txt_purchase_price" />
        {renewable && (
          <SmallButton name="btn_renewal" tone="gold" w={168} h={66} text="value_pack_tips06">
            <Text role="smallButton" size={24} name="txt_renewal_price" />
          </SmallButton>
        )}
        <SmallButton name="btn_daily_rewards" w={renewable ? 160 : 250} h={66} text="value_pack_tips04">
          <Dot />
        </SmallButton>
        <SmallButton
          name="root_daily_rewards_get"
          tone="grey"
          w={renewable ? 160 : 250}
          h={66}
          text="value_pack_tips05"
          interactable={false}
        />
      </Row>
      <button name="btn_choose" margins={whole} transition="none" />
    </node>
  );
}
